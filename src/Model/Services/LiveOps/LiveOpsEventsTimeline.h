#pragma once

#include "Model/Services/LiveOps/LiveOpsEvent.h"

#include <memory>
#include <vector>

namespace vtl {

// Every event that isn't over, the earliest start first.
class LiveOpsEventsTimeline {
public:
    using Events = std::vector<std::shared_ptr<LiveOpsEvent>>;

    explicit LiveOpsEventsTimeline(Events events);
    void Release();

    engine::Event<const std::shared_ptr<LiveOpsEvent>&> LiveOpsEventAddedEvent;
    engine::Event<const std::shared_ptr<LiveOpsEvent>&> LiveOpsEventRemovedEvent;

    const Events& GetLiveOpsEvents() const { return _events; }
    std::shared_ptr<LiveOpsEvent> TryGetLiveOpsEventOfID(std::int64_t id) const; // null if there is none

    struct Admission {
        bool isAdded = false;
        std::shared_ptr<LiveOpsEvent> replaced; // still in the timeline, for the caller to remove
    };
    // An event of the same id is replaced as long as it is pending; later it only takes over what may still change.
    Admission TryAddLiveOpsEvent(const std::shared_ptr<LiveOpsEvent>& event);
    void RemoveLiveOpsEvent(const std::shared_ptr<LiveOpsEvent>& event);

private:
    void SortChronologically();

    Events _events;
};

} // namespace vtl
