#pragma once

#include "Definitions/Tutorials/TutorialType.h"
#include "Engine/Base/DateTime.h"
#include "Engine/Scene/Routine.h"
#include "Model/Core/Rewards/ISpecialRewards.h"
#include "Model/Core/Time/Moment.h"
#include "Model/Economy/Chests/TreasureChest.h"
#include "Model/Economy/Chests/TreasureChestGenerator.h"
#include "Model/Economy/Chests/TreasureChestRewards.h"
#include "Model/Services/Notifications/NotificationData.h"

#include <array>
#include <memory>
#include <set>
#include <vector>

namespace vtl {

class GameplayFeaturesCollection;
class GameplayFeaturesUnlockManager;
class GameStats;
class IAPStore;
class NotificationsManager;
class PopupManager;
class RewardDistributor;
class RoutineRunner;
class TutorialIntermediary;
struct FlyingCurrenciesData;

// Opens chests: the wooden one for a video every few hours, the others for keys, and any that the player earns as a
// currency. What a chest held stays in the save until it is collected, and is shown again after a restart.
class TreasureChestManager : public engine::Subscriber,
                             public IStorable,
                             public ISpecialRewards,
                             public INotificationProvider {
public:
    static constexpr std::array PaidChestTypes = {TreasureChestType::Silver, TreasureChestType::Gold,
                                                  TreasureChestType::Diamond};

    struct Dependencies {
        const TreasureChestManagerProperties& properties;
        const BuildingPropertiesList& buildings;
        Balance& balance;
        const XPLevel& xpLevel;
        GameStats& stats;
        PopupManager& popups;
        RoutineRunner& runner;
        NotificationsManager& notifications;
        RewardedAdsManager& rewardedAds;
        TutorialIntermediary& tutorial;
        LiveOpsEventQueryManager& liveOps;
        IAPStore& store;
        RewardDistributor& rewards;
        GameplayFeaturesCollection& features;
        const GameplayFeaturesUnlockManager& unlocks;
    };

    TreasureChestManager(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;
    void Release();

    engine::Event<TreasureChestType> ChestOpenableChangedEvent; // also when the wooden one's wait begins or ends
    engine::Event<> ChestOpenIntentEvent;                       // before the video or the payment
    engine::Event<TreasureChestType> ChestPurchasedWithKeysEvent;
    engine::Event<> OpenedWoodenChestEvent;

    const Dependencies& GetDependencies() const { return _dependencies; }
    RewardedAdsManager& GetRewardedAdsManager() const { return _dependencies.rewardedAds; }
    TreasureChest& GetTreasureChest(TreasureChestType type) const;
    TreasureChest* TryGetTreasureChest(const Currency& currency) const; // null unless the currency is a chest
    const std::string& GetIAPGameProductNameFromChestType(TreasureChestType type) const;
    std::shared_ptr<LiveOpsEvent> TryGetActiveChestSale() const; // null if no chest is on sale

    bool CanOpenChest(TreasureChestType type) const { return _openable.contains(type); } // without money
    bool HasOpenableWoodenChest() const { return CanOpenChest(TreasureChestType::Wooden); }
    bool HasOpenablePaidChest() const;
    int GetOpenableChestCount() const { return int(_openable.size()); }

    engine::DateTime GetWoodenChestRefreshTime() const;
    engine::TimeSpan GetWoodenChestTimeRemaining() const; // negative once it is over
    bool IsWoodenChestTimeExpired() const { return GetWoodenChestTimeRemaining() <= engine::TimeSpan(); }

    void ShowTreasureChestInfo(TreasureChestType type);
    bool TryOpenWoodenChest(); // whether the video was accepted to be shown
    void BuyChestWithKeysWithConfirmation(const TreasureChest& chest);
    void BuyChestWithKeys(const TreasureChest& chest);
    void EarnTreasureChest(TreasureChestType type, std::int64_t amount);
    // Hands out what a chest held. Nothing happens a second time.
    void ConsumeRewards(const std::shared_ptr<TreasureChestRewards>& rewards);

    std::optional<Spending> FindSpending(const Currency& held) const override;
    void EarnReward(const Currency& spent) override;
    std::vector<NotificationData> GetNotifications() override;

private:
    void PresentUnconsumedRewards();
    void Open(const TreasureChest& chest, const Currency& price, bool inActiveSequence);
    void OpenWoodenChest();
    void TryGiveFreeWoodenChest();
    engine::Routine FollowWoodenCooldown();

    void UpdateOpenableChest(TreasureChestType type);
    void UpdateOpenableWoodenChest() { UpdateOpenableChest(TreasureChestType::Wooden); }
    void UpdatePaidOpenableChests();
    void OnChestUnlocked(TreasureChestType type);
    void OnBalanceChanged(const Currencies&, const Currencies&, const FlyingCurrenciesData&) {
        UpdatePaidOpenableChests();
    }
    void OnTutorialFinished(TutorialType) { TryGiveFreeWoodenChest(); }

    StorageDictionary _storage;
    Dependencies _dependencies;
    TreasureChestGenerator _generator;
    Moment _lastWoodenChestCollectTime;
    std::vector<std::shared_ptr<TreasureChestRewards>> _unconsumedRewards; // the oldest first
    std::vector<std::unique_ptr<TreasureChest>> _treasureChests;
    std::set<TreasureChestType> _openable;
};

} // namespace vtl
