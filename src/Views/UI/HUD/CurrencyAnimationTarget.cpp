/*
 * Counts what is in flight to a display and joins that count with the pulse into one answer,
 * ShouldBeVisible. A start and a finish both raise VisibilityChangedEvent, on which HUDRegion asks
 * again, and so does the end of the pulse.
 */
#include "Views/UI/HUD/CurrencyAnimationTarget.h"

#include "Engine/Interface/RectTransform.h"
#include "Engine/Scene/SceneObject.h"
#include "Views/UI/Tweens/Tweener.h"

#include <algorithm>

namespace vtl {

void CurrencyAnimationTarget::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _destination, _tweener);
}

void CurrencyAnimationTarget::OnCreated() {
    if (_tweener) {
        _tweener->FinishedPlayingEvent.Subscribe(this, &CurrencyAnimationTarget::OnPulseFinished);
    }
}

void CurrencyAnimationTarget::FlyingCurrencyStartedPlaying(const FlyingObjectData& data) {
    ++_flyingCurrencyCount;
    FlyingCurrencyStartedPlayingEvent.Raise(data);
    VisibilityChangedEvent.Raise();
}

void CurrencyAnimationTarget::FlyingCurrencyFinishedPlaying(const FlyingObjectData& data) {
    // Stops at zero, so a finish without a start can't make the count negative and hide the next
    // flight.
    _flyingCurrencyCount = std::max(0, _flyingCurrencyCount - 1);
    // Comes before the events: after the last flight the count is 0, and only a playing tweener
    // keeps ShouldBeVisible true for those who ask then.
    if (_tweener) {
        _tweener->PlayOrStop(GetObject().IsActiveInHierarchy());
    }
    FlyingCurrencyFinishedPlayingEvent.Raise(data);
    VisibilityChangedEvent.Raise();
}

bool CurrencyAnimationTarget::ShouldBeVisible() const {
    return _flyingCurrencyCount > 0 || (_tweener && _tweener->IsPlaying());
}

} // namespace vtl
