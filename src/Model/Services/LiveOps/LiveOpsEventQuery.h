#pragma once

#include "Model/Services/LiveOps/LiveOpsEvent.h"

#include <functional>
#include <memory>
#include <vector>

namespace vtl {

class LiveOpsEventsTimeline;

// A live view of the timeline: tracks the valid events that pass a test, and knows which of them counts now.
class LiveOpsEventQuery : public engine::Subscriber {
public:
    using Predicate = std::function<bool(const LiveOpsEvent&)>;

    LiveOpsEventQuery(LiveOpsEventsTimeline& timeline, Predicate predicate);
    LiveOpsEventQuery(const LiveOpsEventQuery&) = delete;
    LiveOpsEventQuery& operator=(const LiveOpsEventQuery&) = delete;

    engine::Event<const std::shared_ptr<LiveOpsEvent>&> ActiveEventChangedEvent; // null if none is active now
    engine::Event<const std::shared_ptr<LiveOpsEvent>&> TrackedEventAddedEvent;
    engine::Event<const std::shared_ptr<LiveOpsEvent>&> TrackedEventRemovedEvent;

    // Of several active ones that which began first. Null if there is none, or if it is of another class.
    template <class T = LiveOpsEvent>
    std::shared_ptr<T> GetActiveEvent() const {
        return _activeEvent && _activeEvent->IsActive() ? std::dynamic_pointer_cast<T>(_activeEvent) : nullptr;
    }

    // Also finds one that isn't tracked because it was invalid.
    std::shared_ptr<LiveOpsEvent> TryGetEventWithId(std::int64_t id) const;

    template <class T = LiveOpsEvent>
    std::vector<std::shared_ptr<T>> FindTrackedEvents(const std::function<bool(const T&)>& test = {}) const {
        std::vector<std::shared_ptr<T>> found;
        for (const auto& event : _trackedEvents) {
            if (auto typed = std::dynamic_pointer_cast<T>(event); typed && (!test || test(*typed))) {
                found.push_back(std::move(typed));
            }
        }
        return found;
    }

    template <class T = LiveOpsEvent>
    std::shared_ptr<T> TryGetEvent(const std::function<bool(const T&)>& test = {}) const {
        const auto found = FindTrackedEvents<T>(test);
        return found.empty() ? nullptr : found.front();
    }

private:
    void OnLiveOpsEventAdded(const std::shared_ptr<LiveOpsEvent>& event);
    void OnLiveOpsEventRemoved(const std::shared_ptr<LiveOpsEvent>& event);
    void OnLiveOpsEventStateChanged(LiveOpsEvent&, LiveOpsEventState) { EvaluateTrackedEvents(); }
    void EvaluateTrackedEvents();
    void Select(std::shared_ptr<LiveOpsEvent> event);

    LiveOpsEventsTimeline& _timeline;
    Predicate _eventPredicate;
    std::vector<std::shared_ptr<LiveOpsEvent>> _trackedEvents; // in the order in which they came
    std::shared_ptr<LiveOpsEvent> _activeEvent;
};

} // namespace vtl
