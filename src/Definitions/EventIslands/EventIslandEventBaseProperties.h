#pragma once

#include "Definitions/Ads/AdsProperties.h"
#include "Definitions/Buildings/BuildingPreviewBadgeProperties.h"
#include "Definitions/Economy/CurrencyConversionsProperties.h"
#include "Definitions/Economy/GoldCostBuckets.h"
#include "Definitions/EventIslands/EventIslandBuildingPropertiesList.h"
#include "Definitions/EventIslands/EventIslandEventProps.h"
#include "Definitions/EventIslands/EventIslandSections.h"

namespace vtl {

class Properties;

// The balance that an event with an island brings along. A mode derives from it and reads its own keys. Nothing
// points into the root afterwards.
struct EventIslandEventBaseProperties {
    // An error if anything that is required is missing or makes no sense.
    EventIslandEventBaseProperties(const PropertyDictionary& root, const Properties& main,
                                   const EventIslandEventProps& mode);
    virtual ~EventIslandEventBaseProperties() = default;

    const EventIslandEventProps& props;
    MultiplierProperties multipliers; // none: what servers scale in the city doesn't reach events
    EventIslandBuildingPropertiesList buildings;
    EventIslandEventBaseEventProperties event;
    EventIslandFeatureFlagsProperties featureFlags;
    EventIslandExpansionCostProperties expansionCost;
    EventIslandCutTimeInHalfProperties cutTimeInHalf;
    EventIslandCraneManagerProperties craneManager;
    RewardedAdsProperties rewardedAds;
    BuildingGoldCostBuckets goldCostBuckets; // those of the city, unless the event has its own
    CurrencyConversionsProperties currencyConversions;
    BuildingPreviewBadgeProperties buildingPreviewBadges; // none in a mode without a shop
    std::vector<PreBuiltBuildingProperties> preBuiltBuildings;
};

} // namespace vtl
