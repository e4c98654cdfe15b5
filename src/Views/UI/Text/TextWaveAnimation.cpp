/*
 * Moves the vertices of a text up and down so that a wave runs through its letters. OnUpdate
 * advances one clock and marks the mesh dirty, and the rebuild comes back through ModifyMesh,
 * which turns the clock into a height per letter.
 */
#include "Views/UI/Text/TextWaveAnimation.h"

#include "Engine/Base/Text.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>

namespace vtl {

engine::UIText* TextWaveAnimation::FindText() const {
    return GetObject().GetComponent<engine::UIText>();
}

void TextWaveAnimation::Reset(bool plays) {
    _playOnEnable = plays;
    _totalAnimatedTime = 0;
    if (engine::UIText* text = FindText()) {
        text->SetVerticesDirty();
    }
}

void TextWaveAnimation::OnUpdate() {
    engine::UIText* text = _playOnEnable ? FindText() : nullptr;
    if (!text) {
        return;
    }
    // With the defaults, 5 characters take 0.1 * 5 + 1 = 1.5 seconds, and the next wave starts at
    // 4.5. The last one lands at 1.4, which leaves a moment to draw them at rest.
    const float wave = _delayBetweenCharacters * float(engine::LengthInUtf16(text->GetText())) + _animationDuration;
    if (_totalAnimatedTime >= wave + _loopDelay) {
        _totalAnimatedTime = 0;
    }
    if (_totalAnimatedTime <= wave) { // between two waves the mesh stays as it is
        text->SetVerticesDirty();
    }
    _totalAnimatedTime += engine::Application::Get().GetTime().scaledDelta;
}

void TextWaveAnimation::ModifyMesh(engine::Mesh& mesh) {
    const std::size_t letters = FindText() ? FindText()->GetLetterCount() : 0;
    auto& vertices = mesh.ChangeVertices();
    // Rims and shadows are further rounds of all letters, and jump with them.
    for (std::size_t i = 0; letters > 0 && i < vertices.size(); ++i) {
        // Letter 3 starts after 0.3 seconds; before that its time is negative and the clamp holds
        // it at the start of the curve.
        const float time = _totalAnimatedTime - _delayBetweenCharacters * float(i / 4 % letters);
        vertices[i].position.y +=
            _characterYOffset * _curve.Evaluate(std::clamp(time / _animationDuration, 0.0f, 1.0f));
    }
}

} // namespace vtl
