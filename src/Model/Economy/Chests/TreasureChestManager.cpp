#include "Model/Economy/Chests/TreasureChestManager.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Engine/Base/Log.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Collections/Queries.h"
#include "Foundation/Currencies/CurrencyCategories.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Ads/AdEnums.h"
#include "Model/Core/Ads/RewardedAdsManager.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/IconSettings.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/RewardDistributor.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Economy/Chests/TreasureChestPopupRequests.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"
#include "Model/Services/Notifications/NotificationsManager.h"

#include <algorithm>

namespace vtl {
namespace {

constexpr std::int64_t MostChestsAtOnce = 100; // each is filled, and a damaged wallet may hold any number

} // namespace

TreasureChestManager::TreasureChestManager(StorageDictionary storage, const Dependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _generator(dependencies.balance, dependencies.xpLevel, dependencies.buildings),
      _lastWoodenChestCollectTime(_storage, "LastWoodenChestCollectTime", AntiCheatDateTime::GetUtcNow()),
      _unconsumedRewards(_storage.GetModels("UnconsumedRewards", [&](const StorageDictionary& stored) {
          return std::make_shared<TreasureChestRewards>(stored, dependencies.rewardedAds, dependencies.buildings);
      })) {
    for (const auto& properties : _dependencies.properties.allTreasureChestProperties) {
        TreasureChest& chest = *_treasureChests.emplace_back(std::make_unique<TreasureChest>(properties, *this));
        chest.UnlockedEvent.Subscribe(this, &TreasureChestManager::OnChestUnlocked);
        _dependencies.features.RegisterFeature(chest);
    }
    UpdatePaidOpenableChests();
    UpdateOpenableWoodenChest();
    _dependencies.runner.StartRoutine(FollowWoodenCooldown());
    _dependencies.notifications.RegisterNotificationProvider(*this);
    _dependencies.balance.BalanceChangedEvent.Subscribe(this, &TreasureChestManager::OnBalanceChanged);
    _dependencies.rewardedAds.AvailabilityChangedEvent.Subscribe(this,
                                                                 &TreasureChestManager::UpdateOpenableWoodenChest);
    _dependencies.tutorial.TutorialFinishedEvent.Subscribe(this, &TreasureChestManager::OnTutorialFinished);
    PresentUnconsumedRewards();
}

StorageDictionary TreasureChestManager::Serialize() {
    _lastWoodenChestCollectTime.Write(_storage, "LastWoodenChestCollectTime");
    _storage.Set("UnconsumedRewards", _unconsumedRewards);
    return _storage;
}

void TreasureChestManager::Release() {
    QuorLinq::ForEach(_treasureChests, &TreasureChest::Release);
}

TreasureChest& TreasureChestManager::GetTreasureChest(TreasureChestType type) const {
    const auto* chest = QuorLinq::FindBy(_treasureChests, &TreasureChest::GetType, type);
    return chest ? **chest : throw engine::Error("There is no chest of the kind " + engine::ToText(type) + ".");
}

TreasureChest* TreasureChestManager::TryGetTreasureChest(const Currency& currency) const {
    const CurrencyType type = TryParseCurrencyType(currency.GetName()).value_or(CurrencyType::Unknown);
    const bool isChest = ToCurrencyCategoryType(type) == CurrencyCategoryType::TreasureChest;
    return isChest ? &GetTreasureChest(FromCurrencyType(type)) : nullptr;
}

const std::string& TreasureChestManager::GetIAPGameProductNameFromChestType(TreasureChestType type) const {
    return GetTreasureChest(type).GetProperties().iapGameProductName;
}

std::shared_ptr<LiveOpsEvent> TreasureChestManager::TryGetActiveChestSale() const {
    for (const auto& chest : _treasureChests) {
        if (const auto& bundle = chest->GetShopProductBundle(); bundle && bundle->IsOnSale()) {
            return bundle->GetSaleEvent();
        }
    }
    return nullptr;
}

bool TreasureChestManager::HasOpenablePaidChest() const {
    return QuorLinq::Any(PaidChestTypes, [this](TreasureChestType type) { return CanOpenChest(type); });
}

engine::DateTime TreasureChestManager::GetWoodenChestRefreshTime() const {
    return _lastWoodenChestCollectTime.Get().AddHours(_dependencies.properties.woodenChestRefreshTimerHours);
}

engine::TimeSpan TreasureChestManager::GetWoodenChestTimeRemaining() const {
    return GetWoodenChestRefreshTime() - AntiCheatDateTime::GetUtcNow();
}

void TreasureChestManager::ShowTreasureChestInfo(TreasureChestType type) {
    _dependencies.popups.RequestInActiveSequence(
        std::make_shared<TreasureChestContentsPopupRequest>(GetTreasureChest(type)));
}

bool TreasureChestManager::TryOpenWoodenChest() {
    UpdateOpenableWoodenChest(); // nobody tells of videos that were held back for less than a frame
    if (!HasOpenableWoodenChest()) {
        engine::Log::Error("Cannot open wooden chest with video");
        return false;
    }
    ChestOpenIntentEvent.Raise();
    return _dependencies.rewardedAds.ShowAd({this, &TreasureChestManager::OpenWoodenChest},
                                            VideoSource::OpenWoodenChest,
                                            IIconSettings::TreasureChest(TreasureChestType::Wooden), true);
}

void TreasureChestManager::BuyChestWithKeysWithConfirmation(const TreasureChest& chest) {
    const Currency& cost = chest.GetProperties().cost;
    const engine::Callback<> buy(this, [this, &chest] { BuyChestWithKeys(chest); });
    if (!_dependencies.balance.CanAfford(cost)) {
        _dependencies.popups.RequestInActiveSequence(std::make_shared<NotEnoughCurrencyPopupRequest>(cost, 0, buy));
        return;
    }
    auto question = std::make_shared<GenericPopupRequest>("buy_chest_confirm");
    question->SetTexts(chest.GetName(), Localization::Format(Localization::Key("buy_chest_confirm"), {chest.GetName()}))
        .SetIcon(IIconSettings::TreasureChest(chest.GetType()))
        .SetLeftButton(cost, buy)
        .SetRightCancelButton();
    _dependencies.popups.RequestInActiveSequence(question);
}

void TreasureChestManager::BuyChestWithKeys(const TreasureChest& chest) {
    ChestOpenIntentEvent.Raise();
    const engine::Callback<bool> onPaid(this, [this, &chest](bool isPaid) {
        if (isPaid) {
            Open(chest, chest.GetProperties().cost, true);
            ChestPurchasedWithKeysEvent.Raise(chest.GetType());
        }
    });
    _dependencies.balance.SpendCurrencies(chest.GetProperties().cost, ToSpentReason(chest.GetType()),
                                          GameContext::Default, onPaid);
}

void TreasureChestManager::EarnTreasureChest(TreasureChestType type, std::int64_t amount) {
    for (std::int64_t i = 0; i < std::min(amount, MostChestsAtOnce); ++i) {
        Open(GetTreasureChest(type), {}, i == 0);
    }
}

void TreasureChestManager::ConsumeRewards(const std::shared_ptr<TreasureChestRewards>& rewards) {
    if (std::erase(_unconsumedRewards, rewards) > 0) {
        _dependencies.rewards.AddPendingReward(
            rewards->GetReward(), {.buildingObtainSource = BuildingObtainSource::Chest,
                                   .currenciesEarnedReason = ToEarnedReason(rewards->GetTreasureChestType()),
                                   .xpMultiplier = _dependencies.liveOps.GetXPMultiplier()});
    }
}

std::optional<ISpecialRewards::Spending> TreasureChestManager::FindSpending(const Currency& held) const {
    return TryGetTreasureChest(held) ? std::optional(Spending{held}) : std::nullopt;
}

void TreasureChestManager::EarnReward(const Currency& spent) {
    EarnTreasureChest(FromCurrencyType(spent.ToCurrencyType()), spent.GetValue());
}

std::vector<NotificationData> TreasureChestManager::GetNotifications() {
    if (IsWoodenChestTimeExpired()) {
        return {};
    }
    return {NotificationData(NotificationId::TreasureChests, NotificationChannelId::FreeRewards,
                             GetWoodenChestTimeRemaining().GetTotalSeconds(),
                             Localization::Key("notification_wooden_chest"))};
}

void TreasureChestManager::PresentUnconsumedRewards() {
    for (const auto& rewards : std::vector(_unconsumedRewards)) {
        if (engine::IsDefined(rewards->GetTreasureChestType())) {
            _dependencies.popups.RequestSinglePopup(std::make_shared<TreasureChestPopupRequest>(rewards));
        } else {
            ConsumeRewards(rewards); // there is no chest to show it in
        }
    }
}

void TreasureChestManager::Open(const TreasureChest& chest, const Currency& price, bool inActiveSequence) {
    _dependencies.stats.TreasureChestOpened(chest.GetType(), price);
    _unconsumedRewards.push_back(std::make_shared<TreasureChestRewards>(
        chest.GetType(), _generator.GenerateTreasureChest(chest.GetProperties()), _dependencies.rewardedAds));

    const auto request = std::make_shared<TreasureChestPopupRequest>(_unconsumedRewards.back());
    _dependencies.popups.RequestPopup(request, inActiveSequence);
    if (inActiveSequence) {
        _dependencies.popups.CloseAllPopupsBelow(request, false,
                                                 std::not_fn(PopupsOfType<TreasureChestPopupRequest>()));
    }
}

void TreasureChestManager::OpenWoodenChest() {
    _lastWoodenChestCollectTime = AntiCheatDateTime::GetUtcNow();
    Open(GetTreasureChest(TreasureChestType::Wooden), {}, true);
    UpdateOpenableWoodenChest();
    OpenedWoodenChestEvent.Raise();
}

// Nobody waits for the very first one.
void TreasureChestManager::TryGiveFreeWoodenChest() {
    if (_dependencies.stats.NumberOfWoodenChestsOpened.GetValue() == 0 &&
        _dependencies.tutorial.IsInitialTutorialFinished() &&
        GetTreasureChest(TreasureChestType::Wooden).GetLevelRequirement().IsUnlocked()) {
        _lastWoodenChestCollectTime =
            AntiCheatDateTime::GetUtcNow().AddHours(-_dependencies.properties.woodenChestRefreshTimerHours);
        UpdateOpenableWoodenChest();
    }
}

engine::Routine TreasureChestManager::FollowWoodenCooldown() {
    while (true) {
        const bool wasExpired = IsWoodenChestTimeExpired();
        co_yield engine::WaitUntil([this, wasExpired] { return IsWoodenChestTimeExpired() != wasExpired; });
        UpdateOpenableWoodenChest();
        if (!HasOpenableWoodenChest()) {
            ChestOpenableChangedEvent.Raise(TreasureChestType::Wooden);
        }
    }
}

void TreasureChestManager::UpdateOpenableChest(TreasureChestType type) {
    const TreasureChest& chest = GetTreasureChest(type);
    const bool canOpen = chest.GetLevelRequirement().IsUnlocked() &&
                         (chest.IsPaid() ? _dependencies.balance.CanAfford(chest.GetProperties().cost)
                                         : IsWoodenChestTimeExpired() && _dependencies.rewardedAds.IsReady());
    if (canOpen ? _openable.insert(type).second : _openable.erase(type) > 0) {
        ChestOpenableChangedEvent.Raise(type);
    }
}

void TreasureChestManager::UpdatePaidOpenableChests() {
    for (const TreasureChestType type : PaidChestTypes) {
        UpdateOpenableChest(type);
    }
}

void TreasureChestManager::OnChestUnlocked(TreasureChestType type) {
    UpdateOpenableChest(type);
    if (type == TreasureChestType::Wooden) {
        TryGiveFreeWoodenChest();
    }
}

} // namespace vtl
