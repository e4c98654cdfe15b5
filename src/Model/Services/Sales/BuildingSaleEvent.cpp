/*
 * Builds, saves, compares and matches the sales of buildings and of upgrades. An event comes
 * either from JSON through FromJson or from saved storage, and the shared base handles the
 * discount's type and multiplier in both cases. The derived classes add which buildings are meant
 * and answer IsRelevantForBuilding from a building's rarity, and for building sales also from its
 * type. The storage constructors and SerializeTo must use the same keys, or saved sales would come
 * back with default values.
 */
#include "Model/Services/Sales/BuildingSaleEvent.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Model/Services/LiveOps/LiveOpsJsonDictionary.h"

namespace vtl {

// The multiplier passes through LimitMultiplier here; the storage constructor takes the saved
// value as it is.
BuildingLiveOpsEvent::BuildingLiveOpsEvent(const LiveOpsEventSchedule& schedule,
                                           const LiveOpsEventDependencies& dependencies, DiscountType discountType,
                                           const engine::Decimal& multiplier)
    : LiveOpsEvent(schedule, dependencies),
      _discountType(discountType),
      _discountMultiplier(LimitMultiplier(multiplier)) {}

// Missing entries fall back to a purchase discount with the multiplier 1, a factor that changes
// nothing in a multiplication.
BuildingLiveOpsEvent::BuildingLiveOpsEvent(const StorageDictionary& storage,
                                           const LiveOpsEventDependencies& dependencies)
    : LiveOpsEvent(storage, dependencies),
      _discountType(storage.GetEnum("ActiveDiscountType", DiscountType::PurchasePrice)),
      _discountMultiplier(storage.Get("DiscountMultiplier", engine::Decimal(1))) {}

void BuildingLiveOpsEvent::SerializeTo(StorageDictionary& storage) const {
    storage.SetEnum("ActiveDiscountType", _discountType);
    storage.Set("DiscountMultiplier", _discountMultiplier);
}

bool BuildingLiveOpsEvent::Equals(const LiveOpsEvent& other) const {
    const auto* sale = dynamic_cast<const BuildingLiveOpsEvent*>(&other);
    // The cast gives null for an object of another class, so the base comparison has to come first
    // and sale is read only if it holds.
    return LiveOpsEvent::Equals(other) && _discountType == sale->_discountType &&
           _discountMultiplier == sale->_discountMultiplier;
}

BuildingSaleEvent::BuildingSaleEvent(const LiveOpsEventSchedule& schedule, const LiveOpsEventDependencies& dependencies,
                                     BuildingCostType costType, BuildingType buildingType, DiscountType discountType,
                                     const engine::Decimal& multiplier)
    : BuildingLiveOpsEvent(schedule, dependencies, discountType, multiplier),
      _costType(costType),
      _buildingType(buildingType) {}

BuildingSaleEvent::BuildingSaleEvent(const StorageDictionary& storage, const LiveOpsEventDependencies& dependencies)
    : BuildingLiveOpsEvent(storage, dependencies),
      _costType(storage.GetEnum("ActiveBuildingCostType", BuildingCostType::Cash)),
      _buildingType(storage.GetEnum("ActiveBuildingType", BuildingType::Residential)) {}

std::shared_ptr<LiveOpsEvent> BuildingSaleEvent::FromJson(const LiveOpsJsonDictionary& json,
                                                          const LiveOpsEventSchedule& schedule,
                                                          const LiveOpsEventDependencies& dependencies) {
    // The values are passed in the order of the constructor's parameters after schedule and
    // dependencies; the two must be changed together.
    return MakeIfComplete<BuildingSaleEvent>(
        schedule, dependencies, json.TryGet<BuildingCostType>("building_cost_type"),
        json.TryGet<BuildingType>("building_type"), json.TryGet<DiscountType>("discount_type"),
        json.TryGet<engine::Decimal>("discount_multiplier"));
}

// The base part is written first, then the two fields that narrow the sale to certain buildings.
void BuildingSaleEvent::SerializeTo(StorageDictionary& storage) const {
    BuildingLiveOpsEvent::SerializeTo(storage);
    storage.SetEnum("ActiveBuildingCostType", _costType);
    storage.SetEnum("ActiveBuildingType", _buildingType);
}

bool BuildingSaleEvent::Equals(const LiveOpsEvent& other) const {
    const auto* sale = dynamic_cast<const BuildingSaleEvent*>(&other);
    return BuildingLiveOpsEvent::Equals(other) && _costType == sale->_costType && _buildingType == sale->_buildingType;
}

// Both conditions must hold: a common building of the right type is still left out of a sale meant
// for gold buildings only.
bool BuildingSaleEvent::IsRelevantForBuilding(const AnyBuildingProperties& building) const {
    return building.buildingType == _buildingType && MatchCostType(_costType, building.rarity);
}

// Common goes with Cash and rare with Gold, so CashAndGold covers both. Any other rarity,
// legendary included, gives false whatever the cost type is.
bool BuildingSaleEvent::MatchCostType(BuildingCostType costType, BuildingRarity rarity) {
    return (rarity == BuildingRarity::Common && EnumExtensions::Contains(costType, BuildingCostType::Cash)) ||
           (rarity == BuildingRarity::Rare && EnumExtensions::Contains(costType, BuildingCostType::Gold));
}

UpgradeSaleEvent::UpgradeSaleEvent(const LiveOpsEventSchedule& schedule, const LiveOpsEventDependencies& dependencies,
                                   UpgradeSaleBuildingType buildingType, DiscountType discountType,
                                   const engine::Decimal& multiplier)
    : BuildingLiveOpsEvent(schedule, dependencies, discountType, multiplier),
      _buildingType(buildingType) {}

UpgradeSaleEvent::UpgradeSaleEvent(const StorageDictionary& storage, const LiveOpsEventDependencies& dependencies)
    : BuildingLiveOpsEvent(storage, dependencies),
      _buildingType(storage.GetEnum("ActiveBuildingType", UpgradeSaleBuildingType::Cash)) {}

std::shared_ptr<LiveOpsEvent> UpgradeSaleEvent::FromJson(const LiveOpsJsonDictionary& json,
                                                         const LiveOpsEventSchedule& schedule,
                                                         const LiveOpsEventDependencies& dependencies) {
    // There is no cost type here; building_type itself names the groups of rarities.
    return MakeIfComplete<UpgradeSaleEvent>(
        schedule, dependencies, json.TryGet<UpgradeSaleBuildingType>("building_type"),
        json.TryGet<DiscountType>("discount_type"), json.TryGet<engine::Decimal>("discount_multiplier"));
}

void UpgradeSaleEvent::SerializeTo(StorageDictionary& storage) const {
    BuildingLiveOpsEvent::SerializeTo(storage);
    storage.SetEnum("ActiveBuildingType", _buildingType);
}

bool UpgradeSaleEvent::Equals(const LiveOpsEvent& other) const {
    return BuildingLiveOpsEvent::Equals(other) &&
           _buildingType == static_cast<const UpgradeSaleEvent&>(other)._buildingType;
}

bool UpgradeSaleEvent::IsRelevantForBuilding(const AnyBuildingProperties& building) const {
    // Only the rarity counts; the building's own type plays no part in upgrade sales.
    return MatchBuildingType(_buildingType, building.rarity);
}

// The single values are the bits 1, 2 and 4 and the others their sums: CashAndLandmark is 5, so it
// covers common and legendary buildings but not rare ones. A rarity outside the three cases is
// never matched.
bool UpgradeSaleEvent::MatchBuildingType(UpgradeSaleBuildingType types, BuildingRarity rarity) {
    switch (rarity) {
    case BuildingRarity::Common:
        return EnumExtensions::Contains(types, UpgradeSaleBuildingType::Cash);
    case BuildingRarity::Rare:
        return EnumExtensions::Contains(types, UpgradeSaleBuildingType::Gold);
    case BuildingRarity::Legendary:
        return EnumExtensions::Contains(types, UpgradeSaleBuildingType::Landmark);
    }
    return false;
}

} // namespace vtl
