#pragma once

#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/World/Ownership/BuildingsManagerBase.h"
#include "Model/World/Ownership/UrbQuestTracker.h"

#include <functional>
#include <optional>
#include <span>

namespace vtl {

class Balance;
class Currencies;
class GoldCostBuckets;
class XPLevel;
struct FeatureFlagProperties;
struct RareDecorationBuildingProperties;

// The rules of the city's shop. Each level that a kind names brings one more copy for cash; further ones cost gold,
// each more than the last. Rare decorations are unlocked one after the other.
class BuildingsManager : public BuildingsManagerBase {
public:
    struct Dependencies {
        Balance& balance;
        XPLevel& xpLevel;
        IslandsManager& islands;
        BuildingWarehouse& warehouse;
        const BuildingPropertiesList& buildings;
        const GoldCostBuckets& constructionGoldCosts;
        const FeatureFlagProperties& flags;
        std::function<const StoreProduct*(const BuildingProperties&)> findStoreProduct;
    };
    BuildingsManager(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;

    engine::Event<const BuildingProperties&> BuildingUnlockedWithCurrencyEvent;

    BuildingOwnershipCache& GetBuildingOwnershipCache() { return _ownership; }
    UrbQuestTracker& GetUrbQuestTracker() { return _urbs; }
    int GetTotalBuildingCount(const AnyBuildingProperties& kind, BuildingObtainSource source) const;
    static int GetTotalUnlockedCount(int level, std::span<const std::int32_t> unlockLevels);

    Currency GetConstructionCost(const AnyBuildingProperties& kind) const override; // an error for that of an event

    bool CanBeBought(const BuildingProperties& kind) const;
    // The answer for every list that sells buildings.
    BuildingUnlockStatus GetBuildingUnlockStatus(const BuildingProperties& kind) const;
    // Of the copy that comes with a later level, if one does.
    std::optional<BuildingUnlockStatus> TryGetNextBuildingUnlockStatus(const BuildingProperties& kind) const;

    int GetNewBuildingCount(BuildingType types) const override;
    // It came, or can now be unlocked, since the player last saw the shop. Plain decorations are never new.
    bool IsNew(const BuildingProperties& kind) const;

    const RareDecorationBuildingProperties* TryGetFirstLockedRareDecoration() const; // null if all are unlocked
    void SpendCurrencyToUnlockRareDecoration(const RareDecorationBuildingProperties& kind, const Currency& price);

private:
    bool HasCashCopyLeft(const BuildingProperties& kind) const;
    bool IsLocked(const BuildingProperties& kind) const;
    void Unlock(const RareDecorationBuildingProperties& kind);
    bool CanCollectShovels() const; // the player has fewer than all locked decorations take
    void TellWhetherShovelsAreNeeded() const;
    void OnBalanceChanged(const Currencies& before, const Currencies& now);

    Dependencies _dependencies;
    BuildingOwnershipCache _ownership;
    UrbQuestTracker _urbs;
    std::vector<std::string> _currencyUnlockedBuildings;
    std::vector<const RareDecorationBuildingProperties*> _rareDecorationUnlockOrder; // those that are still locked
};

} // namespace vtl
