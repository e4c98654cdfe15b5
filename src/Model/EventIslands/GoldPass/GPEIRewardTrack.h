#pragma once

#include "Engine/Base/Callback.h"
#include "Foundation/Utilities/Subscriptions.h"
#include "Model/EventIslands/GoldPass/GPEIMilestone.h"
#include "Model/Services/Store/IAPWatcher.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace vtl {

class Balance;
class EventIslandEventBase;
class RewardDistributor;
class RewardWorth;

// The milestones of a gold-pass event. The points in the wallet tell how far the player is; none are ever spent. Once
// the time is up, the first milestone that wasn't reached is the last chance, whose rewards can be had for gold.
class GPEIRewardTrack : public engine::Subscriber, public IStorable {
public:
    using Milestones = std::vector<std::shared_ptr<GPEIMilestone>>;

    struct Dependencies {
        const EventIslandEventBase& event;
        const GoldPassEventIslandEventProperties& properties;
        Balance& balance;
        RewardDistributor& rewards;
        IAPStore& store;
    };

    GPEIRewardTrack(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;
    void Release();

    engine::Event<GPEIMilestone&, GPEIMilestoneReward&> MilestoneIsCollectedChangedEvent;
    engine::Event<> ProgressChangedEvent;
    engine::Event<> GoldPassPurchasedEvent;
    engine::Event<> LastChanceChangedEvent; // its milestone or its price, or it was given up

    const Milestones& GetMilestones() const { return _milestones; } // never empty
    bool IsEligibleToParticipate() const;
    const RewardWorth& GetRewardWorth() const;

    CurrencyType GetCurrencyType() const { return _dependencies.properties.milestoneCurrencyType; }
    std::int64_t GetProgressAmount() const;
    std::int64_t GetMaxProgress() const { return _milestones.back()->GetMilestoneAmount(); }
    std::int64_t GetAmountBefore(const GPEIMilestone& milestone) const; // where the way to it begins
    float GetProgressPercent(const GPEIMilestone& milestone, std::optional<std::int64_t> progress = {}) const;
    GPEIMilestone* GetCurrentMilestone() const; // null once all are reached
    std::optional<std::int64_t> GetLastShownProgressAmount() const { return _lastShownProgressAmount; }
    void SetProgressShown(std::int64_t amount) { _lastShownProgressAmount = amount; }

    int GetPendingTotalRewardCount() const;
    bool HasPendingRewards() const { return GetPendingTotalRewardCount() > 0; }
    bool HasCollectedAllRewards() const; // those of the pass too, bought or not
    bool HasCollectedAllFreePassRewards() const;
    std::vector<CurrencyType> GetUncollectedCurrencies() const; // each once
    void ClaimUnclaimedRewards();

    IAPWatcher& GetGoldPassIAPWatcher() const { return *_goldPassIAPWatcher; }
    bool HasPurchasedGoldPass() const { return _hasPurchasedGoldPass; }
    bool HasPaidGoldPass() const; // also if it is still in its box
    void SetGoldPassPurchased();
    bool HasShownGoldPassUnlock() const { return _hasShownGoldPassUnlock; }
    void SetHasShownGoldPassUnlock() { _hasShownGoldPassUnlock = true; }
    Reward GetTotalPendingGoldPassReward() const; // what the pass would give at once

    // For the rest of the way, and also the price of the last chance. Invalid if that can't be bought.
    Currency GetCurrentMilestoneSkipCost() const;
    // The player may have to get the gold first. If it comes too late, it is given back.
    void SkipCurrentMilestone();
    void CollectLastChanceReward(const engine::Callback<>& onPaid);

    GPEIMilestone* GetLastChanceMilestone() const;              // null unless the event has expired
    bool CanBuyLastChanceReward() const;                        // not if all that it holds would go with the island
    Reward GetWorthOf(const GPEIMilestoneReward& reward) const; // after the end, only what lasts
    bool HasPendingLastChanceRewards() const;                   // to buy the pass is one
    bool HasIgnoredLastChance() const { return _hasIgnoredLastChance; }
    void IgnoreLastChanceReward();

private:
    friend class GPEIMilestoneReward;

    Milestones ReadMilestones();
    bool IsExpired() const;
    bool HoldsWhatLasts(GPEIMilestone& milestone) const; // beyond the event, and is still owed
    void OnProgressChanged(std::int64_t before, std::int64_t now);
    void EarnPointsUpTo(const GPEIMilestone& milestone);
    void Pay(GPEIMilestone& milestone, GPEIMilestoneReward& reward);

    StorageDictionary _storage;
    Dependencies _dependencies;
    Milestones _milestones;
    std::unique_ptr<IAPWatcher> _goldPassIAPWatcher;
    std::optional<std::int64_t> _lastShownProgressAmount;
    bool _hasPurchasedGoldPass;
    bool _hasShownGoldPassUnlock;
    bool _hasIgnoredLastChance;
    Subscriptions _whileTracking;
};

} // namespace vtl
