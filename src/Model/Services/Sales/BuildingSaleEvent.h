/*
 * Declares the two kinds of building sales over a common base that holds the discount. A caller
 * can ask an event whether it concerns a building, which of the prices it lowers and by what
 * multiplier. The enums are made for combination, so one event may cover several prices or
 * rarities. Both classes can be made from a schedule with values or from storage, and none of
 * their fields has a setter.
 */
#pragma once

#include "Foundation/Buildings/BuildingEnums.h"
#include "Model/Services/LiveOps/LiveOpsEvent.h"
#include "Model/Services/Sales/IDiscountEvent.h"

namespace vtl {

struct AnyBuildingProperties;

// Which prices of a building are lowered.
ENUM(BuildingDiscountType, All = -1, None = 0, PurchasePrice = 1, InstantPrice = 2, PurchaseAndInstantPrice = 3)
// Cash stands for common buildings, gold for rare ones, landmark for legendary ones.
ENUM(BuildingCostType, None, Cash, Gold, CashAndGold)
ENUM(UpgradeSaleBuildingType, Invalid, Cash, Gold, CashAndGold, Landmark, CashAndLandmark, GoldAndLandmark,
     CashAndGoldAndLandmark)

// What the sales of buildings and of their upgrades share.
class BuildingLiveOpsEvent : public LiveOpsEvent, public IDiscountEvent {
public:
    using DiscountType = BuildingDiscountType;

    DiscountType GetActiveDiscountType() const { return _discountType; }
    // All bits of the asked price must be present: PurchaseAndInstantPrice (3) lowers InstantPrice
    // (2), but PurchasePrice (1) doesn't lower the combination 3. All is -1, with every bit set,
    // and so lowers each of them. None needs its own case, because a test against 0 would hold for
    // every discount.
    bool Lowers(DiscountType price) const { // None only by None
        return price == DiscountType::None ? _discountType == price : (int(_discountType) & int(price)) == int(price);
    }
    engine::Decimal GetDiscountMultiplier() const override { return _discountMultiplier; }
    // Each kind of sale decides by its own fields, so callers can test a building without knowing
    // which kind they hold.
    virtual bool IsRelevantForBuilding(const AnyBuildingProperties& building) const = 0;
    bool Equals(const LiveOpsEvent& other) const override;

protected:
    // Protected, as only the derived sales are to be created.
    BuildingLiveOpsEvent(const LiveOpsEventSchedule& schedule, const LiveOpsEventDependencies& dependencies,
                         DiscountType discountType, const engine::Decimal& multiplier);
    BuildingLiveOpsEvent(const StorageDictionary& storage, const LiveOpsEventDependencies& dependencies);
    void SerializeTo(StorageDictionary& storage) const override;

private:
    DiscountType _discountType;
    // Limited when the event is made from values, and saved in that form.
    engine::Decimal _discountMultiplier;
};

// Buildings of one type are cheaper.
class BuildingSaleEvent final : public BuildingLiveOpsEvent {
public:
    // Lets code that knows only the class get the type without an object; the getter below returns
    // the same value.
    static constexpr auto Type = LiveOpsEventType::Building;

    BuildingSaleEvent(const LiveOpsEventSchedule& schedule, const LiveOpsEventDependencies& dependencies,
                      BuildingCostType costType, BuildingType buildingType, DiscountType discountType,
                      const engine::Decimal& multiplier);
    BuildingSaleEvent(const StorageDictionary& storage, const LiveOpsEventDependencies& dependencies);
    static std::shared_ptr<LiveOpsEvent> FromJson(const LiveOpsJsonDictionary& json,
                                                  const LiveOpsEventSchedule& schedule,
                                                  const LiveOpsEventDependencies& dependencies);

    LiveOpsEventType GetLiveOpsEventType() const override { return Type; }
    BuildingCostType GetActiveBuildingCostType() const { return _costType; }
    BuildingType GetActiveBuildingType() const { return _buildingType; }
    bool IsRelevantForBuilding(const AnyBuildingProperties& building) const override;
    // Static, so a cost type can be matched with a rarity without an event.
    static bool MatchCostType(BuildingCostType costType, BuildingRarity rarity);
    bool Equals(const LiveOpsEvent& other) const override;

private:
    void SerializeTo(StorageDictionary& storage) const override;

    // Stands for rarities, not for a price; it is compared with the building's rarity.
    BuildingCostType _costType;
    BuildingType _buildingType;
};

// Upgrades are cheaper.
class UpgradeSaleEvent final : public BuildingLiveOpsEvent {
public:
    static constexpr auto Type = LiveOpsEventType::Upgrade;

    UpgradeSaleEvent(const LiveOpsEventSchedule& schedule, const LiveOpsEventDependencies& dependencies,
                     UpgradeSaleBuildingType buildingType, DiscountType discountType,
                     const engine::Decimal& multiplier);
    UpgradeSaleEvent(const StorageDictionary& storage, const LiveOpsEventDependencies& dependencies);
    static std::shared_ptr<LiveOpsEvent> FromJson(const LiveOpsJsonDictionary& json,
                                                  const LiveOpsEventSchedule& schedule,
                                                  const LiveOpsEventDependencies& dependencies);

    LiveOpsEventType GetLiveOpsEventType() const override { return Type; }
    UpgradeSaleBuildingType GetActiveBuildingType() const { return _buildingType; }
    bool IsRelevantForBuilding(const AnyBuildingProperties& building) const override;
    // Unlike MatchCostType, this can also match legendary buildings, through Landmark.
    static bool MatchBuildingType(UpgradeSaleBuildingType types, BuildingRarity rarity);
    bool Equals(const LiveOpsEvent& other) const override;

private:
    void SerializeTo(StorageDictionary& storage) const override;

    // May combine several groups, whereas BuildingSaleEvent is compared with exactly one building
    // type.
    UpgradeSaleBuildingType _buildingType;
};

} // namespace vtl
