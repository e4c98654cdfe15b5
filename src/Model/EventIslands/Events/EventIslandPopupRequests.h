/*
 * Requests for the popup with an event's buildings, as a warehouse or as a shop. The kind is fixed
 * by the template argument and compared with the event's properties whenever validity is asked, so
 * a request of the kind that the mode doesn't use is never valid.
 */
#pragma once

#include "Model/EventIslands/Events/EventIslandEventBase.h"
#include "Model/Services/GameplayEvents/GameplayEventPopupRequests.h"

#include <optional>

namespace vtl {

// The popup from which an event's buildings come. A mode has one of the two.
template <EventIslandBuildType BuildType>
class EventIslandBuildPopupRequest : public GameplayEventPopupRequest<EventIslandEventBase> {
public:
    explicit EventIslandBuildPopupRequest(EventIslandEventBase& event)
        : GameplayEventPopupRequest(event, {.hiddenHudRegions = HUDRegionFlags::All}) {}

    bool IsValid() const override {
        // The base is asked first, so the event's properties are read only for a request that the
        // base accepts.
        return GameplayEventPopupRequest::IsValid() && GetGameplayEvent().GetProps().buildType == BuildType;
    }
};

using EventIslandBuildingWarehousePopupRequest = EventIslandBuildPopupRequest<EventIslandBuildType::Warehouse>;

class EventIslandShopPopupRequest : public EventIslandBuildPopupRequest<EventIslandBuildType::Shop> {
public:
    explicit EventIslandShopPopupRequest(EventIslandEventBase& event, std::optional<EventIslandShopTabs> tab = {})
        : EventIslandBuildPopupRequest(event),
          _tab(tab) {}

    std::optional<EventIslandShopTabs> GetTab() const { return _tab; } // none: the one shown last

private:
    std::optional<EventIslandShopTabs> _tab;
};

} // namespace vtl
