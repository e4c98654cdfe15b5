#pragma once

#include "Engine/Animation/AnimationCurve.h"
#include "Engine/Interface/UIText.h"

namespace vtl {

// Lets the letters of the text beside it jump one after the other, again and again.
class TextWaveAnimation : public engine::Component, public engine::IMeshModifier {
public:
    FIELDS(engine::Component, _playOnEnable, _curve, _characterYOffset, _delayBetweenCharacters, _animationDuration,
           _loopDelay)

    void Play() { Reset(true); }
    void Stop() { Reset(false); }

    void ModifyMesh(engine::Mesh& mesh) override;

protected:
    void OnDisabled() override { Reset(_playOnEnable); }
    void OnUpdate() override;

private:
    engine::UIText* FindText() const;
    void Reset(bool plays);

    bool _playOnEnable = false;
    engine::AnimationCurve _curve{{{0, 0}, {0.5f, 1}, {1, 0}}}; // of one jump
    float _characterYOffset = 100;
    float _delayBetweenCharacters = 0.1f;
    float _animationDuration = 1;
    float _loopDelay = 3;
    float _totalAnimatedTime = 0;
};

} // namespace vtl
