/*
 * Turns the tweener's time into the progress of one track and hands it to the kind's own
 * UpdateComponentValue.
 */
#include "Views/UI/Tweens/TweenerTrack.h"

namespace vtl {

void TweenerTrackBase::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _name, _delay, _duration, _ease, _curve, _dynamicFrom);
}

void TweenerTrackBase::ResetTrack() {
    _initialized = false;
    ResetComponentValue();
}

void TweenerTrackBase::ResetComponentValue() {
    if (_dynamicFrom) {
        ResetDynamicFromValue();
    } else {
        UpdateComponentValue(_curve.Evaluate(0));
    }
}

void TweenerTrackBase::ApplyAt(float time, bool isReversed) {
    if (time < _delay) {
        if (isReversed) {
            UpdateComponentValue(0);
        }
        return;
    }
    // A dynamic start is read once more when the delay is over, since other tracks may have
    // changed the property after ResetTrack.
    if (!_initialized) {
        ResetComponentValue();
        _initialized = true;
    }
    // With a delay of 0.5 and a duration of 2, time 1.5 gives 0.5. The exact end gives 1 without
    // rounding, and a duration of 0 goes straight there without a division.
    const float normalized = _duration > 0 && time != GetEndTime() ? (time - _delay) / _duration : 1;
    UpdateComponentValue(_ease ? EaseUtilities::GetEvaluatedTime(*_ease, normalized)
                               : CurveUtilities::EvaluateCurve(_curve, normalized));
}

} // namespace vtl
