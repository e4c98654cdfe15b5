/*
 * Reads the parts of an event's balance that are common to all modes, from the root, the main
 * properties and the description of the mode.
 */
#include "Definitions/EventIslands/EventIslandEventBaseProperties.h"

#include "Definitions/Properties/Properties.h"

namespace vtl {

// Members are initialised in the order in which the header declares them. The multipliers must
// precede the costs that use them, and the buildings must precede the event section and the
// pre-built buildings, which look up base keys in them. The badge section is required just in
// modes with a shop.
EventIslandEventBaseProperties::EventIslandEventBaseProperties(const PropertyDictionary& root, const Properties& main,
                                                               const EventIslandEventProps& mode)
    : props(mode),
      buildings(root, main.Get<BuildingPropertiesList>(), mode),
      event(root.GetNested(mode.sectionKey), buildings),
      featureFlags(EventIslandFeatureFlagsProperties::Create(root)),
      expansionCost(root.GetNested("expansionCost"), multipliers),
      cutTimeInHalf(root.GetNested("cutTimeInHalf")),
      craneManager(root.GetNested("craneManager")),
      rewardedAds(root.GetNested("rewardedAds")),
      goldCostBuckets(root.HasNestedProperties("speedupGoldCost")
                          ? BuildingGoldCostBuckets(root.GetNested("speedupGoldCost"), multipliers)
                          : static_cast<const BuildingGoldCostBuckets&>(main.Get<GoldCostBucketsProperties>())),
      currencyConversions(root.GetNested("currencyConversions")),
      buildingPreviewBadges(BuildingPreviewBadgeProperties::ForEventIsland(
          mode.buildType == EventIslandBuildType::Shop ? &root.GetNested("buildingPreviewBadges") : nullptr)),
      preBuiltBuildings(PreBuiltBuildingProperties::CreateAll(root, buildings)) {}

} // namespace vtl
