/*
 * Works out what the city's shop offers, at which price, and what is locked. Copies owned come
 * from the ownership cache and the allowance for cash from the player's level; together they
 * decide between the cash and the gold price. Rare decorations wait in a sorted list whose front
 * is the only one that can be unlocked next, and Unlock moves its key to the saved list. Changes
 * of level and balance are passed on as events, and the balance is told whether shovels are still
 * of use.
 */
#include "Model/World/Ownership/BuildingsManager.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Model/Core/Balance/LatePayment.h"
#include "Model/Core/XPLevel/XPLevel.h"

#include <algorithm>
#include <tuple>

namespace vtl {

// The storage has been moved into the base class, so the saved keys are read through GetStorage.
// _ownership has to be declared before _urbs, which is built from it.
BuildingsManager::BuildingsManager(StorageDictionary storage, const Dependencies& dependencies)
    : BuildingsManagerBase(std::move(storage), dependencies.constructionGoldCosts),
      _dependencies(dependencies),
      _ownership(dependencies.islands, dependencies.warehouse),
      _urbs(_ownership, dependencies.buildings),
      _currencyUnlockedBuildings(GetStorage().GetList<std::string>("CurrencyUnlockedBuildingList")),
      _rareDecorationUnlockOrder(dependencies.buildings.GetRareDecorations()) {
    std::erase_if(_rareDecorationUnlockOrder, [this](const auto* kind) {
        return std::ranges::count(_currencyUnlockedBuildings, kind->baseKey) > 0;
    });
    // The key settles ties, so two decorations with the same unlockIndex have a fixed order
    // between them.
    std::ranges::sort(_rareDecorationUnlockOrder, {},
                      [](const auto* kind) { return std::tie(kind->unlockIndex, kind->baseKey); });
    // The history itself doesn't change here, but a new level can change which kinds IsNew
    // accepts.
    dependencies.xpLevel.LevelUpEvent.Subscribe(this, [this](int) { ViewedShopBuildingHistoryChangedEvent.Raise(); });
    dependencies.balance.BalanceChangedEvent.Subscribe(
        this, [this](const Currencies& before, const Currencies& now, const auto&) { OnBalanceChanged(before, now); });
    // Needs the list without the unlocked decorations, so it comes after the erasing above.
    TellWhetherShovelsAreNeeded();
}

StorageDictionary BuildingsManager::Serialize() {
    GetStorage().Set("CurrencyUnlockedBuildingList", _currencyUnlockedBuildings);
    return BuildingsManagerBase::Serialize();
}

int BuildingsManager::GetTotalBuildingCount(const AnyBuildingProperties& kind, BuildingObtainSource source) const {
    return _ownership.GetOwnershipStats(kind).GetCount(source);
}

// With levels 1, 5 and 9, a player at level 5 has 2 copies unlocked. A level named twice counts
// twice, and a kind without levels has one copy.
int BuildingsManager::GetTotalUnlockedCount(int level, std::span<const std::int32_t> unlockLevels) {
    return unlockLevels.empty()
               ? 1
               : int(std::ranges::count_if(unlockLevels, [level](int unlockLevel) { return unlockLevel <= level; }));
}

// Copies bought for gold don't use up the allowance: with 2 unlocked, one cash copy leaves
// another, however many were bought for gold.
bool BuildingsManager::HasCashCopyLeft(const BuildingProperties& kind) const {
    return GetTotalBuildingCount(kind, BuildingObtainSource::ShopCash) <
           GetTotalUnlockedCount(_dependencies.xpLevel.GetLevel(), kind.unlockLevels);
}

Currency BuildingsManager::GetConstructionCost(const AnyBuildingProperties& anyKind) const {
    const auto* kind = dynamic_cast<const BuildingProperties*>(&anyKind);
    if (!kind) {
        throw engine::Error("Cannot build event buildings on a regular island!");
    }
    const Currency& price = kind->baseConstructionCost;
    const bool isGold = price.IsMatchingName(CurrencyType::Gold);
    // These keep their plain price: kinds without unlock levels, prices that aren't valid,
    // decorations, and kinds with a cash copy left. A kind priced in gold skips the last test and
    // always goes on to the increase.
    if (kind->unlockLevels.empty() || !price.IsValid() || IsDecoration(kind->buildingType) ||
        (!isGold && HasCashCopyLeft(*kind))) {
        return price;
    }
    // Only gold copies raise the price. With goldCostAtMax 100, an increment of 20 and a maximum
    // of 50, the first gold copy costs 100, the third 140, and from the fourth on it stays at 150.
    const std::int64_t increase =
        kind->goldCostIncrement * GetTotalBuildingCount(*kind, BuildingObtainSource::ShopGold);
    return Currency::GoldCurrency((isGold ? price.GetValue() : kind->goldCostAtMax) +
                                  std::min(std::max<std::int64_t>(increase, 0), kind->goldCostMaxIncrementValue));
}

// Only a common building that is no decoration can be refused, and only while gold purchases
// beyond the allowance are switched off.
bool BuildingsManager::CanBeBought(const BuildingProperties& kind) const {
    return IsDecoration(kind.buildingType) || kind.rarity != BuildingRarity::Common ||
           _dependencies.flags.cashBuildingsForGoldAfterMaxEnabled || HasCashCopyLeft(kind);
}

// The order of the tests matters. The level is checked before the product is handed out, so a kind
// sold in the store waits for its level too, but a product skips the limit on copies.
BuildingUnlockStatus BuildingsManager::GetBuildingUnlockStatus(const BuildingProperties& kind) const {
    const StoreProduct* product = _dependencies.findStoreProduct(kind);
    if (!product && EnumExtensions::Contains(kind.availability, BuildingAvailability::BuildingOffer)) {
        return {BuildingUnlockStatusType::StoreLocked};
    }
    const int level = _dependencies.xpLevel.GetLevel();
    if (!kind.IsUnlocked(level) || (!product && !CanBeBought(kind))) {
        return {BuildingUnlockStatusType::LevelLocked, kind.GetNextUnlockLevel(level)};
    }
    if (product) {
        return {.storeProduct = product};
    }
    if (!IsLocked(kind)) {
        return {};
    }
    // The list is searched by address, so kind has to be the object from the definitions and not a
    // copy. The cast holds because IsLocked finds nothing but rare decorations.
    return {.unlockStatusType = &kind == TryGetFirstLockedRareDecoration() ? BuildingUnlockStatusType::CurrencyLocked
                                                                           : BuildingUnlockStatusType::PreviousLocked,
            .unlockCurrency = static_cast<const RareDecorationBuildingProperties&>(kind).unlockCurrency};
}

std::optional<BuildingUnlockStatus>
BuildingsManager::TryGetNextBuildingUnlockStatus(const BuildingProperties& kind) const {
    const int nextLevel = kind.GetNextUnlockLevel(_dependencies.xpLevel.GetLevel());
    // A next level beyond the highest one means that no further copy comes; one equal to the
    // highest still counts.
    if (nextLevel > _dependencies.xpLevel.GetMaxLevel()) {
        return std::nullopt;
    }
    return BuildingUnlockStatus{BuildingUnlockStatusType::LevelLocked, nextLevel};
}

int BuildingsManager::GetNewBuildingCount(BuildingType types) const {
    const auto isNew = [this](const BuildingProperties& kind) { return IsNew(kind); };
    return int(_dependencies.buildings.GetBuildings(BuildingAvailability::Shop, types, isNew).size());
}

bool BuildingsManager::IsNew(const BuildingProperties& kind) const {
    const bool isPlain = kind.buildingType == BuildingType::Decoration || kind.buildingType == BuildingType::Fence;
    const bool isHidden =
        kind.buildingType == BuildingType::RareDecoration && !_dependencies.flags.rareDecorationsEnabled;
    if (isPlain || isHidden || !kind.IsUnlocked(_dependencies.xpLevel.GetLevel()) || HasViewedShopBuilding(kind)) {
        return false;
    }
    const BuildingUnlockStatus status = GetBuildingUnlockStatus(kind);
    // A decoration that waits for an earlier one is not new, even if the player could pay for it.
    return status.unlockStatusType == BuildingUnlockStatusType::Unlocked ||
           (status.unlockStatusType == BuildingUnlockStatusType::CurrencyLocked &&
            _dependencies.balance.CanAfford(status.unlockCurrency));
}

const RareDecorationBuildingProperties* BuildingsManager::TryGetFirstLockedRareDecoration() const {
    return _rareDecorationUnlockOrder.empty() ? nullptr : _rareDecorationUnlockOrder.front();
}

bool BuildingsManager::IsLocked(const BuildingProperties& kind) const {
    return std::ranges::count(_rareDecorationUnlockOrder, &kind) > 0;
}

void BuildingsManager::SpendCurrencyToUnlockRareDecoration(const RareDecorationBuildingProperties& kind,
                                                           const Currency& price) {
    if (IsLocked(kind)) {
        // The lock is tested again when the payment goes through, so a late one can't unlock the
        // same decoration twice. The callbacks hold kind by reference, so it must outlive the
        // wait.
        SpendOn(_dependencies.balance, price, CurrenciesSpentReason::UnlockBuilding, GameContext::Default,
                {this, [this, &kind] { return IsLocked(kind); }, [this, &kind] { Unlock(kind); }});
    }
}

void BuildingsManager::Unlock(const RareDecorationBuildingProperties& kind) {
    _currencyUnlockedBuildings.push_back(kind.baseKey);
    // Done before the calls below, so the shovels are summed without this decoration and listeners
    // already find the next one at the front.
    std::erase(_rareDecorationUnlockOrder, &kind);
    TellWhetherShovelsAreNeeded();
    BuildingUnlockedWithCurrencyEvent.Raise(kind);
}

// Adds up all locked decorations, not just the next. With prices of 10 and 15 shovels, a player
// with 20 can use more and one with 25 can't; prices in other currencies add 0.
bool BuildingsManager::CanCollectShovels() const {
    std::int64_t shovels = 0;
    for (const auto* kind : _rareDecorationUnlockOrder) {
        shovels += kind->unlockCurrency.IsMatchingName(CurrencyType::Shovel) ? kind->unlockCurrency.GetValue() : 0;
    }
    return _dependencies.flags.rareDecorationsEnabled && _dependencies.balance.GetValue(CurrencyType::Shovel) < shovels;
}

void BuildingsManager::TellWhetherShovelsAreNeeded() const {
    _dependencies.balance.GetRewardWorth().SetNeedsShovels(CanCollectShovels());
}

void BuildingsManager::OnBalanceChanged(const Currencies& before, const Currencies& now) {
    // True if the balance crosses the limit in either direction. For a limit of 10, going from 8
    // to 10 or from 10 to 9 counts, but from 12 to 15 doesn't.
    const auto isPassed = [&](const Currency& limit) {
        return (before.GetValue(limit.GetName()) < limit.GetValue()) !=
               (now.GetValue(limit.GetName()) < limit.GetValue());
    };
    if (const auto* next = TryGetFirstLockedRareDecoration(); next && isPassed(next->unlockCurrency)) {
        AvailableBuildingAmountChangedEvent.Raise();
    }
    TellWhetherShovelsAreNeeded();
}

} // namespace vtl
