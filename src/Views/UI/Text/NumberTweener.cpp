/*
 * Counts from one number to another over unscaled time. StartTweening only records the count;
 * OnUpdate works out each value from the clock, so the frame rate doesn't change the pace and time
 * spent disabled counts too.
 */
#include "Views/UI/Text/NumberTweener.h"

#include "Engine/Scene/Application.h"

namespace vtl {

using engine::Decimal;

void NumberTweener::StartTweening(const Decimal& from, const Decimal& to, float duration, SetValueDelegate callback) {
    if (duration <= 0) {
        callback(to);
        return;
    }
    _callback = std::move(callback);
    _fromValue = from;
    _toValue = to;
    _startTime = engine::Application::Get().GetTime().unscaled;
    _duration = duration;
    _isTweening = true;
}

void NumberTweener::StartTweening(const Decimal& from, const Decimal& to, SetValueDelegate callback) {
    StartTweening(from, to, _defaultDuration, std::move(callback));
}

void NumberTweener::StartTweening(const Decimal& to, SetValueDelegate callback) {
    StartTweening(_fromValue, to, std::move(callback));
}

void NumberTweener::StopTweening() {
    _callback = {};
    _isTweening = false;
}

void NumberTweener::OnUpdate() {
    if (!_isTweening) {
        return;
    }
    const auto getShare = [this] { return (engine::Application::Get().GetTime().unscaled - _startTime) / _duration; };
    const auto callback = _callback; // it may stop this count or begin another
    // From 100 to 200, a curve value of 0.5 gives 100 + 0.5 * 100 = 150. Once the time is over the
    // curve is read at 1.
    callback(_fromValue + Decimal(_curve.Evaluate(getShare() < 1 ? float(getShare()) : 1)) * (_toValue - _fromValue));
    // Asked anew after the callback: a count begun there has its own start time and isn't ended
    // here.
    if (_isTweening && getShare() >= 1) {
        // Stopped before the event, so that a listener can begin the next count without having it
        // cleared.
        StopTweening();
        FinishedTweeningEvent.Raise();
    }
}

} // namespace vtl
