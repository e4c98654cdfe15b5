#pragma once

#include "Model/Services/LiveOps/LiveOpsEventsTimeline.h"

#include <set>
#include <vector>

namespace vtl {

class LiveOpsEventFactory;

// Lets events into the timeline, takes them out when they end, and remembers those that are over: they never return.
class LiveOpsEventsManager : public engine::Subscriber, public IStorable {
public:
    LiveOpsEventsManager(StorageDictionary storage, const LiveOpsEventFactory& factory);
    StorageDictionary Serialize() override;
    void Release() { _timeline.Release(); }

    engine::Event<> TimelineUpdatedEvent; // after each answer of the server

    LiveOpsEventsTimeline& GetTimeline() { return _timeline; }
    bool IsUpdatingTimeline() const { return _isUpdatingTimeline; }

    void AddLiveOpsEvents(const LiveOpsEventsTimeline::Events& events, const std::vector<std::int64_t>& cancelledIds,
                          bool force = false);
    // Forced, it is let in although an event of its id has ended.
    void AddLiveOpsEvent(const std::shared_ptr<LiveOpsEvent>& event, bool force = false);
    void CancelEvent(std::int64_t id);

private:
    void OnLiveOpsEventEnded(LiveOpsEvent& event);
    void Drop(const std::shared_ptr<LiveOpsEvent>& event);

    StorageDictionary _storage;
    LiveOpsEventsTimeline _timeline;
    std::set<std::int64_t> _endedEvents;
    bool _isUpdatingTimeline = false;
};

} // namespace vtl
