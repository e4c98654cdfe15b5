#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Currencies/Currency.h"

namespace vtl {

class StoreProduct;
struct AnyBuildingProperties;

// Whether a kind of building can be bought now for cash or gold, and if not, what it takes.
struct BuildingUnlockStatus {
    bool operator==(const BuildingUnlockStatus&) const = default;
    bool IsForSale() const { return unlockStatusType == BuildingUnlockStatusType::Unlocked && !storeProduct; }

    BuildingUnlockStatusType unlockStatusType = BuildingUnlockStatusType::Unlocked;
    std::int32_t unlockLevel = 0;               // of the next copy
    Currency unlockCurrency;                    // of a rare decoration
    const StoreProduct* storeProduct = nullptr; // if it is sold for money
};

// What a shop of buildings asks, that of the city or that of an event.
class IBuildingsManager {
public:
    virtual ~IBuildingsManager() = default;

    engine::Event<> ViewedShopBuildingHistoryChangedEvent; // or a new level has brought new buildings
    engine::Event<> AvailableBuildingAmountChangedEvent;

    // Of the next copy, without any discount.
    virtual Currency GetConstructionCost(const AnyBuildingProperties& kind) const = 0;
    virtual Currency GetInstantConstructionCost(const AnyBuildingProperties& kind) const = 0;
    virtual Currency GetConstructionTimeSpeedupCost(const AnyBuildingProperties& kind) const = 0;

    virtual bool AddViewedShopBuilding(const AnyBuildingProperties& kind) = 0; // whether it was new
    virtual bool HasViewedShopBuilding(const AnyBuildingProperties& kind) const = 0;
    // Kinds that the player could get now and has never looked at.
    virtual int GetNewBuildingCount(BuildingType types) const = 0;
};

} // namespace vtl
