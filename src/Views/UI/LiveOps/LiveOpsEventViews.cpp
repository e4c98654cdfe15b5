#include "Views/UI/LiveOps/LiveOpsEventViews.h"

#include "Engine/Scene/SceneObject.h"
#include "Model/Services/LiveOps/LiveOpsEventQuery.h"

namespace vtl {
namespace {

// The handler hears of the next event's end at once and whenever it moves, and no more of the one before.
void FollowEnd(std::shared_ptr<LiveOpsEvent>& followed, const std::shared_ptr<LiveOpsEvent>& next,
               const engine::Callback<LiveOpsEvent&>& handler) {
    if (followed) {
        followed->TimingChangedEvent.Unsubscribe(handler);
    }
    followed = next;
    if (followed) {
        followed->TimingChangedEvent.Subscribe(handler);
        handler(*followed);
    }
}

} // namespace

void LiveOpsEventTimerView::TryInitialize(const std::shared_ptr<LiveOpsEvent>& event, bool mayShow) {
    Initialize(mayShow ? event : nullptr);
}

void LiveOpsEventTimerView::Initialize(const std::shared_ptr<LiveOpsEvent>& event) {
    ToggleVisibility(event != nullptr);
    FollowEnd(_liveOpsEvent, event, {this, &LiveOpsEventTimerView::StartTimer});
}

void LiveOpsEventTimerView::Deinitialize() {
    Initialize(nullptr);
}

void LiveOpsEventTimerView::ToggleVisibility(bool visible) {
    _root->SetActive(visible);
}

void LiveOpsEventTimerView::StartTimer(LiveOpsEvent& event) {
    _timerView->StartTimer(event.GetEndDateTime());
}

void LiveOpsEventUIElement::Initialize(LiveOpsEventQuery& query) {
    HideInternal();
    _query = &query;
    if (IsShowing() && IsActiveAndEnabled()) {
        ShowInternal();
    }
}

void LiveOpsEventUIElement::ShowInternal() {
    if (_query) {
        HideInternal();
        _query->ActiveEventChangedEvent.Subscribe(this, &LiveOpsEventUIElement::ShowEvent);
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
    FollowEnd(_liveOpsEvent, event, {this, &LiveOpsEventUIElementWithTimer::StartTimer});
    if (!event) {
        _timerView->StopTimer();
    }
}

void LiveOpsEventUIElementWithTimer::StartTimer(LiveOpsEvent& event) {
    _timerView->StartTimer(event.GetEndDateTime());
}

} // namespace vtl
