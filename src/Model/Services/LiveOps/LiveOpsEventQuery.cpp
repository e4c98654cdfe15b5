/*
 * Keeps a filtered list of the timeline's events and picks the active one that started first.
 * Additions, removals and state changes lead to a new evaluation, and subscribers hear of it only
 * if the choice differs.
 */
#include "Model/Services/LiveOps/LiveOpsEventQuery.h"

#include "Foundation/Collections/Queries.h"
#include "Model/Services/LiveOps/LiveOpsEventsTimeline.h"

namespace vtl {

LiveOpsEventQuery::LiveOpsEventQuery(LiveOpsEventsTimeline& timeline, Predicate predicate)
    : _timeline(timeline),
      _eventPredicate(std::move(predicate)) {
    timeline.LiveOpsEventAddedEvent.Subscribe(this, &LiveOpsEventQuery::OnLiveOpsEventAdded);
    timeline.LiveOpsEventRemovedEvent.Subscribe(this, &LiveOpsEventQuery::OnLiveOpsEventRemoved);
    // Events already there take the same path as later ones. Nobody can have subscribed to this
    // query yet, so its owner must ask for them.
    for (const auto& event : timeline.GetLiveOpsEvents()) {
        OnLiveOpsEventAdded(event);
    }
}

std::shared_ptr<LiveOpsEvent> LiveOpsEventQuery::TryGetEventWithId(std::int64_t id) const {
    return QuorLinq::Find(_timeline.GetLiveOpsEvents(),
                          [&](const auto& event) { return event->GetId() == id && _eventPredicate(*event); });
}

void LiveOpsEventQuery::OnLiveOpsEventAdded(const std::shared_ptr<LiveOpsEvent>& event) {
    // Another query may have heard of it first, and its owner have ended it.
    if (event->IsValid() && _eventPredicate(*event) && QuorLinq::Contains(_timeline.GetLiveOpsEvents(), event)) {
        _trackedEvents.push_back(event);
        event->StateChangedEvent.Subscribe(this, &LiveOpsEventQuery::OnLiveOpsEventStateChanged);
        // Raised before the evaluation, so subscribers know the event before it can become the
        // active one.
        TrackedEventAddedEvent.Raise(event);
        EvaluateTrackedEvents();
    }
}

void LiveOpsEventQuery::OnLiveOpsEventRemoved(const std::shared_ptr<LiveOpsEvent>& event) {
    if (std::erase(_trackedEvents, event) == 0) {
        return;
    }
    event->StateChangedEvent.Unsubscribe(this, &LiveOpsEventQuery::OnLiveOpsEventStateChanged);
    TrackedEventRemovedEvent.Raise(event);
    if (_activeEvent == event) {
        // Subscribers first hear null, then the successor if another tracked event is active.
        Select(nullptr);
        EvaluateTrackedEvents();
    }
}

void LiveOpsEventQuery::EvaluateTrackedEvents() {
    std::shared_ptr<LiveOpsEvent> first;
    for (const auto& event : _trackedEvents) {
        // On equal starts the one tracked earlier stays.
        if (event->IsActive() && (!first || event->GetStartDateTime() < first->GetStartDateTime())) {
            first = event;
        }
    }
    Select(std::move(first));
}

void LiveOpsEventQuery::Select(std::shared_ptr<LiveOpsEvent> event) {
    if (_activeEvent != event) {
        // Set before the raise, so handlers that call GetActiveEvent already see the new choice.
        _activeEvent = event;
        ActiveEventChangedEvent.Raise(event);
    }
}

} // namespace vtl
