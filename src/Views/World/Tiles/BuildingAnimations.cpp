/*
 * Runs two short effects on the animation clock: a colour glow advanced in OnUpdate, and a bounce
 * in size that runs as a routine. Both need Initialize before Play. The glow ends by disabling its
 * component, which clears the pulse and restores the resting material and white; the bounce ends
 * at scale 1, whether it runs out or is stopped.
 */
#include "Views/World/Tiles/BuildingAnimations.h"

#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Waits.h"
#include "Model/Core/Time/Timing.h"
#include "Model/World/Grid/IGridObject.h"
#include "Views/World/Renderers/GridObjectRendererGroup.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace vtl {

void BuildingPulseAnimation::Initialize(GridObjectRendererGroup& rendererGroup, const Timing& timing) {
    _rendererGroup = &rendererGroup;
    _timing = &timing;
}

void BuildingPulseAnimation::Play(engine::Color color, float duration) {
    constexpr float Faded = 0.1f;
    // A glow at 0.1 or less, whether rising or falling, may be replaced by a new one.
    if (_pulse && GetStrength() > Faded) {
        return;
    }
    Stop();
    if (GetObject().IsActiveInHierarchy() && _restingMaterial == MaterialType::Sprite_Transparent) {
        _pulse = Pulse{color, duration};
        _rendererGroup->SetMaterial(MaterialType::Sprite_AddColor);
        SetEnabled(true);
        // Sets the first tint at once, or the additive material would keep the resting white until
        // the next update.
        OnUpdate();
    }
}

void BuildingPulseAnimation::OnDisabled() {
    // Clearing the pulse in the same step means that a component disabled without one leaves the
    // renderers alone.
    if (std::exchange(_pulse, std::nullopt)) {
        Rest();
    }
}

void BuildingPulseAnimation::SetRestingMaterial(MaterialType material) {
    if (std::exchange(_restingMaterial, material) != material) {
        // Stop rests the building only if a pulse was playing, so Rest is called as well to apply
        // the new material.
        Stop();
        Rest();
    }
}

void BuildingPulseAnimation::OnUpdate() {
    if (!_pulse || _pulse->time >= _pulse->duration) {
        Stop();
        return;
    }
    _pulse->time += _timing->GetDeltaTime(DeltaTimeType::Animation) / 2;
    const engine::Color color = _pulse->color;
    const float strength = GetStrength();
    _rendererGroup->SetColor({color.r * strength, color.g * strength, color.b * strength, color.a * strength});
}

float BuildingPulseAnimation::GetStrength() const {
    // A ramp up and down again: with a duration of 3, times 0.5 and 2.5 give 0.5, while 1.5 is cut
    // from 1.5 to 1. With a duration of 1 the peak is 0.5. There must be a pulse.
    const float half = _pulse->duration / 2;
    return std::clamp(half - std::abs(std::fmod(_pulse->time, _pulse->duration) - half), 0.0f, 1.0f);
}

void BuildingPulseAnimation::Rest() {
    if (_rendererGroup && !IsDestroyed()) {
        _rendererGroup->SetMaterial(_restingMaterial);
        _rendererGroup->SetColor(engine::Color::White);
    }
}

void BuildingScaleAnimation::Initialize(const IGridObject& gridObject, const Timing& timing) {
    _gridObject = &gridObject;
    _timing = &timing;
}

void BuildingScaleAnimation::Play() {
    Stop();
    if (IsActiveAndEnabled()) {
        _routine = Bounce();
        StartRoutine(_routine);
    }
}

void BuildingScaleAnimation::Stop() {
    // The routine may be cut off in mid-bounce, so the scale has to be put back here.
    if (const engine::Routine routine = std::exchange(_routine, {})) {
        StopRoutine(routine);
        SetScale(1);
    }
}

engine::Routine BuildingScaleAnimation::Bounce() {
    constexpr float Duration = 0.4f, Growth = 0.1f;
    for (float time = 0; time < Duration; time += _timing->GetDeltaTime(DeltaTimeType::Animation)) {
        SetScale(1 + Growth * std::clamp(_scaleCurve.Evaluate(time / Duration), 0.0f, 1.0f));
        co_yield engine::NextFrame();
    }
    SetScale(1);
}

void BuildingScaleAnimation::SetScale(float scale) {
    // A flipped object is mirrored by a negative x, which each step of the bounce must keep.
    GetTransform().SetLocalScale({_gridObject && _gridObject->IsFlipped() ? -scale : scale, scale, 1});
}

} // namespace vtl
