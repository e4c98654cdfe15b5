/*
 * Keeps a list of running events that give buildings and searches it on request. The managers feed
 * the list through their started and ended events, while announced live events come from a
 * separate query that is set up once.
 */
#include "Model/Services/EventRewards/EventFinder.h"

#include "Foundation/Collections/QuorLinq.h"

#include <algorithm>

namespace vtl {

EventFinder::EventFinder(const LiveOpsEventQueryManager& queries,
                         const std::vector<IEventManagerWithBuildingReward*>& managers)
    : _liveOpsEvents(queries.GetQuery([](const LiveOpsEvent& event) {
          // This filter is why the cast to a reference in GetLiveOpsEventsWithBuildingReward can't
          // throw.
          return dynamic_cast<const ILiveOpsEventWithBuildingReward*>(&event) != nullptr;
      })) {
    for (auto* manager : managers) {
        manager->EventStartedEvent.Subscribe(this, &EventFinder::OnEventStarted);
        manager->EventEndedEvent.Subscribe(this, &EventFinder::OnEventEnded);
        // Takes over an event that started before the subscription.
        OnEventStarted(manager->GetActiveEvent());
    }
    // What can be won comes before what can be bought.
    std::ranges::stable_partition(_events, [](const auto& event) { return event->GetGameplayContext().has_value(); });
}

void EventFinder::OnEventStarted(const RunningEvent& event) {
    // Null comes from a manager without an active event. Later events join at the end, because the
    // list is partitioned only in the constructor.
    if (event && !QuorLinq::Contains(_events, event)) {
        _events.push_back(event);
    }
}

EventFinder::RunningEvent EventFinder::TryGetEventWithBuildingReward(const BuildingProperties& building) const {
    const auto found = std::ranges::find_if(_events, [&](const auto& event) {
        // Buildings are compared by address, so the caller must pass the same object that the
        // event lists.
        return event->IsActive() && QuorLinq::Contains(event->GetBuildingRewards(), &building);
    });
    return found == _events.end() ? nullptr : *found;
}

EventFinder::RunningEvent EventFinder::TryGetEventForContext(GameContext context) const {
    // Searches from the back: of two events for one context, the one added later is returned.
    const auto latest = std::find_if(_events.rbegin(), _events.rend(),
                                     [&](const auto& event) { return event->GetGameplayContext() == context; });
    return latest == _events.rend() ? nullptr : *latest;
}

std::vector<std::shared_ptr<LiveOpsEvent>>
EventFinder::GetLiveOpsEventsWithBuildingReward(const BuildingProperties& building) const {
    return _liveOpsEvents->FindTrackedEvents<LiveOpsEvent>([&](const LiveOpsEvent& event) {
        return QuorLinq::Contains(dynamic_cast<const ILiveOpsEventWithBuildingReward&>(event).GetBuildingRewards(),
                                  &building);
    });
}

} // namespace vtl
