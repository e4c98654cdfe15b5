/*
 * Keeps the events sorted by start and decides whether a newcomer is added, replaces a pending
 * event of its id or just passes its settings on. Listeners are told after the list has changed,
 * so they find it up to date.
 */
#include "Model/Services/LiveOps/LiveOpsEventsTimeline.h"

#include "Engine/Base/Log.h"
#include "Foundation/Collections/Queries.h"

#include <algorithm>

namespace vtl {

LiveOpsEventsTimeline::LiveOpsEventsTimeline(Events events) : _events(std::move(events)) {
    SortChronologically();
}

void LiveOpsEventsTimeline::Release() {
    for (const auto& event : _events) {
        event->Release();
    }
}

std::shared_ptr<LiveOpsEvent> LiveOpsEventsTimeline::TryGetLiveOpsEventOfID(std::int64_t id) const {
    return QuorLinq::Find(_events, [id](const auto& event) { return event->GetId() == id; });
}

LiveOpsEventsTimeline::Admission LiveOpsEventsTimeline::TryAddLiveOpsEvent(const std::shared_ptr<LiveOpsEvent>& event) {
    const auto known = TryGetLiveOpsEventOfID(event->GetId());
    if (known && (known->HasPreStarted() || known->Equals(*event))) {
        known->TryUpdateEventConfig(*event);
        return {};
    }
    // Being over keeps out only an unknown event. One that replaces a pending event is still let
    // in, so that the outdated version goes.
    if (!known && event->HasEnded()) {
        return {};
    }
    _events.push_back(event);
    SortChronologically();
    engine::RaiseGuarded("LiveOpsEventAddedEvent", LiveOpsEventAddedEvent, event);
    return {true, known};
}

void LiveOpsEventsTimeline::RemoveLiveOpsEvent(const std::shared_ptr<LiveOpsEvent>& event) {
    // Removing an event a second time finds nothing and raises nothing.
    if (std::erase(_events, event) > 0) {
        engine::RaiseGuarded("LiveOpsEventRemovedEvent", LiveOpsEventRemovedEvent, event);
    }
}

// The start of an event never changes.
void LiveOpsEventsTimeline::SortChronologically() {
    // Stable, so events with the same start keep their order.
    std::ranges::stable_sort(_events, {}, &LiveOpsEvent::GetStartDateTime);
}

} // namespace vtl
