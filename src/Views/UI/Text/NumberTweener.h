#pragma once

#include "Engine/Animation/AnimationCurve.h"
#include "Engine/Base/Decimal.h"
#include "Engine/Base/Event.h"
#include "Engine/Scene/Component.h"

namespace vtl {

// Counts from one number to another in real time, and hands each step to whoever shows it.
class NumberTweener : public engine::Component {
public:
    using SetValueDelegate = engine::Callback<const engine::Decimal&>;

    FIELDS(engine::Component, _curve, _defaultDuration)

    // Without a duration it only hands over the goal, and a count that runs goes on.
    void StartTweening(const engine::Decimal& from, const engine::Decimal& to, float duration,
                       SetValueDelegate callback);
    void StartTweening(const engine::Decimal& from, const engine::Decimal& to, SetValueDelegate callback);
    void StartTweening(const engine::Decimal& to, SetValueDelegate callback); // from where the last one began
    void StopTweening();
    bool IsTweening() const { return _isTweening; }

    engine::Event<> FinishedTweeningEvent;

protected:
    void OnEnabled() override { OnUpdate(); }
    void OnUpdate() override;

private:
    engine::AnimationCurve _curve = engine::AnimationCurve::EaseInOut(0, 0, 1, 1);
    float _defaultDuration = 1;

    SetValueDelegate _callback;
    engine::Decimal _fromValue, _toValue;
    double _startTime = 0;
    float _duration = 0;
    bool _isTweening = false;
};

} // namespace vtl
