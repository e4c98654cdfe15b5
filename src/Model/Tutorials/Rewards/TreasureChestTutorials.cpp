/*
 * Points the player to a chest that can be opened: the wooden one, or a paid one for which enough
 * new keys have been collected. The shared base picks the chest in the start check and finishes on
 * the intent to open a chest or when the contents of the picked one are shown. The paid variant
 * remembers the key balance at which it last finished for each chest. It lowers that balance with
 * each purchase made with keys, and saves it between sessions.
 */
#include "Model/Tutorials/Rewards/TreasureChestTutorials.h"

#include "Definitions/Chests/TreasureChestProperties.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/Economy/Chests/TreasureChest.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Economy/Chests/TreasureChestPopupRequests.h"
#include "Model/Services/Store/IAPShopPopupRequest.h"

#include <algorithm>
#include <fmt/format.h>
#include <ranges>
#include <string>

namespace vtl {

namespace {

constexpr auto ShownForCurrencyBalancesKey = "ShownForCurrencyBalancesKey";

// Both enums enter the key as numbers, such as 2_5 for chest 2 and currency 5, so renumbering
// either would detach the saved balances from their chests.
std::string GetShownBalanceKey(TreasureChestType chest, CurrencyType currency) {
    return fmt::format("{}_{}", int(chest), int(currency));
}

} // namespace

bool TreasureChestTutorial::HasMetHardStartRequirements() {
    const auto type = TryGetTreasureChestType();
    // The later steps compare popups with this type. When no chest qualifies, the old type stays
    // and the start fails.
    _chestType = type.value_or(_chestType);
    return type && Tutorial::HasMetHardStartRequirements();
}

void TreasureChestTutorial::OnBegin() {
    TreasureChestManager& chests = GetDependencies().chests;
    _whileRunning.AddPlain(chests.ChestOpenIntentEvent, [this] { Finish(); });
    _whileRunning.Add(chests.ChestOpenableChangedEvent, [this, &chests](TreasureChestType type) {
        if (!chests.CanOpenChest(type)) {
            Stop();
        }
    });
    SetCurrentState(TutorialState::Intro);
}

void TreasureChestTutorial::TextDismissed() {
    IsIn(TutorialState::OpenChest) ? Finish() : ShopPopupOpened();
}

void TreasureChestTutorial::OnPopupClosed(const PopupRequest& request) {
    // Leaving the shop without opening a chest brings back the first step.
    if (IsRequest<IAPShopPopupRequest>(request)) {
        SetCurrentState(TutorialState::Intro);
    }
}

void TreasureChestTutorial::OnPopupOpened(const PopupRequest& request) {
    const auto* contents = dynamic_cast<const TreasureChestContentsPopupRequest*>(&request);
    if (contents && contents->GetTreasureChest().GetType() == _chestType) {
        Finish();
    }
}

std::optional<TreasureChestType> WoodenTreasureChestTutorial::TryGetTreasureChestType() const {
    const TreasureChestManager& chests = GetDependencies().chests;
    const bool isUnlocked = chests.GetTreasureChest(TreasureChestType::Wooden).GetLevelRequirement().IsUnlocked();
    return isUnlocked && chests.HasOpenableWoodenChest() ? std::optional(TreasureChestType::Wooden) : std::nullopt;
}

PaidTreasureChestTutorial::PaidTreasureChestTutorial(TutorialSetup setup) : TreasureChestTutorial(setup) {
    const StorageDictionary saved = setup.storage.GetStorageDict(ShownForCurrencyBalancesKey);
    for (const TreasureChestType chest : TreasureChestManager::PaidChestTypes) {
        for (const CurrencyType currency : GetCurrencyTypes()) {
            // Only saved pairs enter the map. A missing entry means that the tutorial has not yet
            // finished for that chest, and IsDue then counts from zero.
            if (const auto key = GetShownBalanceKey(chest, currency); saved.Contains(key)) {
                _shownForCurrencyBalances[{chest, currency}] = saved.Get<std::int64_t>(key, 0);
            }
        }
    }
    // Subscribed for the whole lifetime, not just for a run, because purchases between runs must
    // lower the remembered balances too.
    GetDependencies().chests.ChestPurchasedWithKeysEvent.Subscribe(
        this, &PaidTreasureChestTutorial::OnChestPurchasedWithKeys);
}

StorageDictionary PaidTreasureChestTutorial::Serialize() {
    StorageDictionary balances;
    for (const auto& [shown, amount] : _shownForCurrencyBalances) {
        balances.Set(GetShownBalanceKey(shown.first, shown.second), amount);
    }
    StorageDictionary storage = Tutorial::Serialize();
    storage.Set(ShownForCurrencyBalancesKey, balances);
    return storage;
}

const Currency& PaidTreasureChestTutorial::GetCost(TreasureChestType type) const {
    return GetDependencies().chests.GetTreasureChest(type).GetProperties().cost;
}

PaidTreasureChestTutorial::ChestAndKey PaidTreasureChestTutorial::WithKey(TreasureChestType type) const {
    // The currency comes from the cost of the chest, so an entry made for one currency no longer
    // applies if the chest is priced in another.
    return {type, GetCost(type).ToCurrencyType()};
}

bool PaidTreasureChestTutorial::IsDue(TreasureChestType type) const {
    if (!GetDependencies().chests.CanOpenChest(type)) {
        return false;
    }
    const auto shown = _shownForCurrencyBalances.find(WithKey(type));
    const std::int64_t keys = GetDependencies().balance.GetValue(GetCost(type).GetName());
    // Only keys gained since the last showing count. With a cost of 10 and a showing at 12 keys,
    // it is due again at 22, not at each start in between. A negative remembered balance counts as
    // 0, so it cannot make up for missing keys.
    return keys - (shown == _shownForCurrencyBalances.end() ? 0 : std::max<std::int64_t>(shown->second, 0)) >=
           GetCost(type).GetValue();
}

std::optional<TreasureChestType> PaidTreasureChestTutorial::TryGetTreasureChestType() const {
    // Goes backwards, so if several chests are due, the one listed last in PaidChestTypes wins.
    for (const TreasureChestType type : TreasureChestManager::PaidChestTypes | std::views::reverse) {
        if (IsDue(type)) {
            return type;
        }
    }
    return std::nullopt;
}

void PaidTreasureChestTutorial::OnFinished() {
    const TreasureChestType type = GetTreasureChestType();
    // Remembers the whole balance, not just the cost, so keys left unspent do not trigger the
    // tutorial again.
    _shownForCurrencyBalances[WithKey(type)] = GetDependencies().balance.GetValue(GetCost(type).GetName());
}

void PaidTreasureChestTutorial::OnChestPurchasedWithKeys(TreasureChestType type) {
    if (const auto shown = _shownForCurrencyBalances.find(WithKey(type)); shown != _shownForCurrencyBalances.end()) {
        // Keys that were spent must not have to be collected twice. Shown at 12 with a cost of 10,
        // a purchase leaves 2, and the next showing is due at 12 keys instead of 22. Keys gained
        // after the showing can push this below zero: two purchases leave -8, which IsDue treats
        // as 0.
        shown->second -= GetCost(type).GetValue();
    }
}

} // namespace vtl
