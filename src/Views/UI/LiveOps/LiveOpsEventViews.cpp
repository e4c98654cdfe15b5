/*
 * Keeps timers and root objects in step with live events by subscription. The timer view follows
 * the one event it is given and runs ShowTime on each state change. The elements follow a query
 * instead, which hands its active event, or null, to the virtual ShowEvent. An old subscription is
 * undone while the old pointer is still held, and only then is the new one stored.
 */
#include "Views/UI/LiveOps/LiveOpsEventViews.h"

#include "Engine/Scene/SceneObject.h"
#include "Model/Services/LiveOps/LiveOpsEventQuery.h"

namespace vtl {

void LiveOpsEventTimerView::TryInitialize(const std::shared_ptr<LiveOpsEvent>& event, bool mayShow) {
    Initialize(mayShow ? event : nullptr);
}

void LiveOpsEventTimerView::Initialize(const std::shared_ptr<LiveOpsEvent>& event) {
    if (_liveOpsEvent) {
        _liveOpsEvent->StateChangedEvent.Unsubscribe(this, &LiveOpsEventTimerView::OnStateChanged);
    }
    // A null event only detaches, and ShowTime then hides the root.
    _liveOpsEvent = event;
    if (event) {
        event->StateChangedEvent.Subscribe(this, &LiveOpsEventTimerView::OnStateChanged);
    }
    ShowTime();
}

void LiveOpsEventTimerView::Deinitialize() {
    Initialize(nullptr);
}

void LiveOpsEventTimerView::ShowTime() {
    const bool isRunning = _liveOpsEvent && !_liveOpsEvent->HasExpired() && !_liveOpsEvent->HasEnded();
    _root->SetActive(isRunning);
    if (isRunning) {
        _timerView->StartTimer(_liveOpsEvent->GetEndDateTime());
    }
}

void LiveOpsEventUIElement::Initialize(LiveOpsEventQuery& query) {
    // Has to come before the new query is stored, since HideInternal unsubscribes from whatever
    // `_query` holds. On the first call that is null and nothing happens.
    HideInternal();
    _query = &query;
    if (IsShowing() && IsActiveAndEnabled()) {
        ShowInternal();
    }
}

void LiveOpsEventUIElement::ShowInternal() {
    if (_query) {
        // Showing twice in a row would otherwise subscribe twice.
        HideInternal();
        _query->ActiveEventChangedEvent.Subscribe(this, &LiveOpsEventUIElement::ShowEvent);
        // The subscription reports later changes only, so the present event is fetched here.
        ShowEvent(_query->GetActiveEvent());
    }
}

void LiveOpsEventUIElement::HideInternal() {
    if (_query) {
        _query->ActiveEventChangedEvent.Unsubscribe(this, &LiveOpsEventUIElement::ShowEvent);
    }
}

void LiveOpsEventUIElement::ShowEvent(const std::shared_ptr<LiveOpsEvent>& event) {
    _root->SetActive(event != nullptr);
}

void LiveOpsEventUIElementWithTimer::ShowEvent(const std::shared_ptr<LiveOpsEvent>& event) {
    LiveOpsEventUIElement::ShowEvent(event);
    if (_liveOpsEvent) {
        _liveOpsEvent->TimingChangedEvent.Unsubscribe(this, &LiveOpsEventUIElementWithTimer::StartTimer);
    }
    // Kept so that the next call can unsubscribe from it. Given the same event again, it ends up
    // with one subscription still.
    _liveOpsEvent = event;
    if (!event) {
        return _timerView->StopTimer();
    }
    event->TimingChangedEvent.Subscribe(this, &LiveOpsEventUIElementWithTimer::StartTimer);
    StartTimer(*event);
}

void LiveOpsEventUIElementWithTimer::StartTimer(LiveOpsEvent& event) {
    _timerView->StartTimer(event.GetEndDateTime());
}

} // namespace vtl
