/*
 * Defines a live-ops event that adds no data of its own to the base class, only its type and a
 * factory.
 */
#pragma once

#include "Model/Services/LiveOps/LiveOpsEvent.h"

namespace vtl {

// Has nothing but its times.
class AnnouncementLiveOpsEvent final : public LiveOpsEvent {
public:
    static constexpr auto Type = LiveOpsEventType::Announcement;

    using LiveOpsEvent::LiveOpsEvent;
    // The JSON stays unnamed because no field is read from it, so none can be missing.
    static std::shared_ptr<LiveOpsEvent> FromJson(const LiveOpsJsonDictionary&, const LiveOpsEventSchedule& schedule,
                                                  const LiveOpsEventDependencies& dependencies) {
        return std::make_shared<AnnouncementLiveOpsEvent>(schedule, dependencies);
    }

    LiveOpsEventType GetLiveOpsEventType() const override { return Type; }
};

} // namespace vtl
