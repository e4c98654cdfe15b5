#pragma once

#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Scene/Component.h"
#include "Engine/Scene/Routine.h"
#include "Views/UI/Tweens/Tweener.h"

#include <vector>

namespace vtl {

class Timing;

// One thing that a kind of weather brings: rain, clouds, a grey light.
class WeatherStateComponentView : public engine::Component {
public:
    FIELDS(engine::Component, _fadeTweener, _activeTweener, _particleSystem)

    float GetAnimationTime() const { return _fadeTweener->GetAnimationTime(); }
    bool CanHide() const { return !_particleSystem || !_particleSystem->HasParticles(); }

    void FadeIn(float offset); // so many seconds into the fade
    void FadeOut();
    void Show();
    void Hide();
    void FillSky(); // as if it had been going on for long

private:
    void StopActiveTweener();

    engine::Ref<Tweener> _fadeTweener;
    engine::OptionalRef<Tweener> _activeTweener; // plays between the fades
    engine::OptionalRef<engine::ParticleSystem> _particleSystem;
};

// A kind of weather, made of the components on and below its object, which is active while any of them can be seen.
class WeatherStateView : public engine::Component {
public:
    FIELDS(engine::Component, _minDuration, _maxDuration, _weight)

    void Initialize(const Timing& timing);

    float GetWeight() const { return _weight; }
    float GetDuration() const; // another one each time

    void EnterStateAnimated(double startTime); // on the game clock; may be long ago
    void ExitStateAnimated();

private:
    engine::Routine FadeIn(double elapsed);
    engine::Routine FadeOut();
    void ExitAtOnce();
    void ForEach(void (WeatherStateComponentView::*action)());

    float _minDuration = 0, _maxDuration = 0; // seconds
    float _weight = 1;

    const Timing* _timing = nullptr;
    std::vector<WeatherStateComponentView*> _components;
    double _fadeDuration = 0; // of the slowest one
};

} // namespace vtl
