#pragma once

#include "Definitions/Islands/ExpansionCostProperties.h"
#include "Definitions/Islands/IslandEnums.h"
#include "Definitions/Rewards/Reward.h"
#include "Foundation/Grid/GridIndex.h"
#include "Storage/Properties/PersistentProperty.h"

#include <string>
#include <vector>

namespace vtl {

// The sections of an event's balance that all modes share.

class EventIslandBuildingPropertiesList;
struct EventIslandBuildingProperties;

struct EventIslandEventBaseEventProperties {
    EventIslandEventBaseEventProperties(const PropertyDictionary& section,
                                        const EventIslandBuildingPropertiesList& buildings);

    IslandId eventIslandId;
    std::int32_t unlockLevel;
    std::int32_t baseHappiness;
    Reward startReward; // the copies of a kind of building take its looks in turn
    ExpansionDiscountType allowedExpansionSaleDiscountType;
    // Below 1: no such notification.
    std::int32_t notificationHoursBeforeEvent;
    std::int32_t notification1HoursBeforeEventEnd;
    std::int32_t notification2HoursBeforeEventEnd;
};

struct EventIslandCraneManagerProperties {
    explicit EventIslandCraneManagerProperties(const PropertyDictionary& section);

    Currency extraCraneCost; // for one piece of work; invalid if none can be hired
};

struct EventIslandCutTimeInHalfProperties {
    explicit EventIslandCutTimeInHalfProperties(const PropertyDictionary& section);

    PersistentProperty<bool> constructingEnabled;
    PersistentProperty<bool> constructingPopupEnabled; // the offer opens by itself when the work begins
    PersistentProperty<bool> upgradingEnabled;
    PersistentProperty<bool> upgradingPopupEnabled;
    PersistentProperty<int> maximumTimesPerProcess;
    PersistentProperty<double> minimumDurationSeconds;
};

struct EventIslandFeatureFlagsProperties {
    static EventIslandFeatureFlagsProperties Create(const PropertyDictionary& root); // which may lack the section

    bool cranesOverviewEnabled;
    bool buildingDemolishEnabled;
    bool buildingDemolishCraneEnabled;
    bool buildingMovableWhileConstructingEnabled;
    bool cacheExpansionCostWhenViewedEnabled;
};

struct EventIslandExpansionCostProperties : ExpansionCostProperties {
    EventIslandExpansionCostProperties(const PropertyDictionary& section, const MultiplierProperties& multipliers);

    std::vector<std::int64_t> goldCosts; // block after block
};

// A building that stands on the island when the event begins.
struct PreBuiltBuildingProperties {
    static std::vector<PreBuiltBuildingProperties> CreateAll(const PropertyDictionary& root,
                                                             const EventIslandBuildingPropertiesList& buildings);

    const EventIslandBuildingProperties& buildingProperties;
    std::string anchor; // of the island's setup
    GridIndex offset;   // is taken away from the anchor's tile
    bool isMirrored;
    bool isUnlocked; // otherwise the player has to pay for it
};

} // namespace vtl
