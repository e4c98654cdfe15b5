#pragma once

#include "Engine/Animation/AnimationCurve.h"
#include "Engine/Base/Math.h"
#include "Engine/Scene/Component.h"
#include "Engine/Scene/Routine.h"
#include "Foundation/Styles/StyleTypes.h"

#include <optional>

namespace vtl {

class GridObjectRendererGroup;
class IGridObject;
class Timing;

// Lets a building glow up in a colour and fade again.
class BuildingPulseAnimation : public engine::Component {
public:
    void Initialize(GridObjectRendererGroup& rendererGroup, const Timing& timing);

    // It takes twice the duration, and reaches the whole colour only if that is 2 or more. A building that glows
    // already finishes that first.
    void Play(engine::Color color, float duration);
    void Stop() { SetEnabled(false); }
    bool IsPlaying() const { return _pulse.has_value(); }

    // What the building is drawn with when it doesn't pulse. Only one in its own colours does.
    void SetRestingMaterial(MaterialType material);

protected:
    void OnUpdate() override; // it is enabled only while it plays
    void OnDisabled() override;

private:
    struct Pulse {
        engine::Color color;
        float duration = 0;
        float time = 0;
    };

    float GetStrength() const; // of the pulse, from 0 to 1
    void Rest();

    engine::Ref<GridObjectRendererGroup> _rendererGroup;
    engine::Ref<const Timing> _timing;
    MaterialType _restingMaterial = MaterialType::Sprite_Transparent;
    std::optional<Pulse> _pulse;
};

// Lets its object bounce once.
class BuildingScaleAnimation : public engine::Component {
public:
    FIELDS(engine::Component, _scaleCurve)

    void Initialize(const IGridObject& gridObject, const Timing& timing);

    void Play();
    void Stop();

protected:
    void OnDisabled() override { Stop(); }

private:
    engine::Routine Bounce();
    void SetScale(float scale);

    engine::AnimationCurve _scaleCurve;
    engine::Ref<const IGridObject> _gridObject;
    engine::Ref<const Timing> _timing;
    engine::Routine _routine;
};

} // namespace vtl
