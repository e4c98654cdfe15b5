/*
 * Follows a player along the milestones of a gold-pass event and pays out their rewards. Progress
 * is read from the wallet, so a change of balance is what reaches a milestone, and skipping one
 * earns the missing points. A collected reward comes back through Pay, which hands it to the
 * distributor and raises the event that the owner listens to. After expiry the first unreached
 * milestone can be bought without earning points. Release drops the wallet subscription and
 * releases the watcher of the pass.
 */
#include "Model/EventIslands/GoldPass/GPEIRewardTrack.h"

#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Balance/LatePayment.h"
#include "Model/Core/Rewards/RewardDistributor.h"
#include "Model/EventIslands/Events/EventIslandEventBase.h"
#include "Model/Services/Store/IAPStore.h"

#include <algorithm>
#include <utility>

namespace vtl {

// The order of the fields matters: ReadMilestones needs _storage and _dependencies, because each
// reward asks this track for GetRewardWorth while it is being built.
GPEIRewardTrack::GPEIRewardTrack(StorageDictionary storage, const Dependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _milestones(ReadMilestones()),
      _goldPassIAPWatcher(
          IAPWatcher::FindWithCategoryAndGameProductName(dependencies.store, StoreProductCategory::GoldPassEventIsland,
                                                         dependencies.properties.goldPassIAPGameProductName)),
      _lastShownProgressAmount(_storage.Get<std::int64_t>("LastShownProgressAmount")),
      _hasPurchasedGoldPass(_storage.Get("HasPurchasedGoldPass", false)),
      _hasShownGoldPassUnlock(_storage.Get("HasShownGoldPassUnlock", false)),
      _hasIgnoredLastChance(_storage.Get("HasIgnoredLastChance", false)) {
    _whileTracking.Add(dependencies.balance.BalanceChangedEvent, [this](const auto& before, const auto& now, auto&) {
        OnProgressChanged(before.GetValue(GetCurrencyType()), now.GetValue(GetCurrencyType()));
    });
}

// What was collected is known by its place alone, and so is forgotten if the track has another length now.
GPEIRewardTrack::Milestones GPEIRewardTrack::ReadMilestones() {
    const auto& steps = _dependencies.properties.milestones;
    const auto stored = _storage.GetModels("Milestones", [](const StorageDictionary& entry) { return entry; });
    Milestones milestones;
    // With five stored entries and six steps, every milestone starts from an empty dictionary, as
    // flags matched by index could land on the wrong steps.
    for (std::size_t index = 0; index < steps.size(); ++index) {
        milestones.push_back(std::make_shared<GPEIMilestone>(
            stored.size() == steps.size() ? stored[index] : StorageDictionary(), *this, steps[index], int(index)));
    }
    return milestones;
}

StorageDictionary GPEIRewardTrack::Serialize() {
    _storage.SetOrRemove("LastShownProgressAmount", _lastShownProgressAmount);
    _storage.Set("HasPurchasedGoldPass", _hasPurchasedGoldPass);
    _storage.Set("HasShownGoldPassUnlock", _hasShownGoldPassUnlock);
    _storage.Set("Milestones", _milestones);
    _storage.Set("HasIgnoredLastChance", _hasIgnoredLastChance);
    return _storage;
}

void GPEIRewardTrack::Release() {
    _goldPassIAPWatcher->Release();
    _whileTracking.Clear();
}

bool GPEIRewardTrack::IsEligibleToParticipate() const {
    return _dependencies.event.GetLevelRequirement().IsUnlocked();
}

const RewardWorth& GPEIRewardTrack::GetRewardWorth() const {
    return _dependencies.balance.GetRewardWorth();
}

bool GPEIRewardTrack::IsExpired() const {
    return _dependencies.event.GetCurrentState() == GameplayEventState::Expired;
}

std::int64_t GPEIRewardTrack::GetProgressAmount() const {
    return _dependencies.balance.GetValue(GetCurrencyType());
}

std::int64_t GPEIRewardTrack::GetAmountBefore(const GPEIMilestone& milestone) const {
    return milestone.GetIndex() == 0 ? 0 : _milestones[std::size_t(milestone.GetIndex() - 1)]->GetMilestoneAmount();
}

float GPEIRewardTrack::GetProgressPercent(const GPEIMilestone& milestone, std::optional<std::int64_t> progress) const {
    const std::int64_t from = GetAmountBefore(milestone), to = milestone.GetMilestoneAmount();
    // With milestones at 100 and 250 and a progress of 160, this is (160 - 100) / (250 - 100) =
    // 0.4. A milestone at 0 counts as full, which avoids dividing 0 by 0. Clamping gives 1 for
    // milestones already passed and 0 for those further ahead.
    return to == 0 ? 1
                   : std::clamp(float(progress.value_or(GetProgressAmount()) - from) / float(to - from), 0.0f, 1.0f);
}

GPEIMilestone* GPEIRewardTrack::GetCurrentMilestone() const {
    // Relies on the milestones being in rising order, as the first one not reached is taken for
    // the current one.
    const auto next = std::ranges::find_if_not(_milestones, &GPEIMilestone::IsReached);
    return next == _milestones.end() ? nullptr : next->get();
}

void GPEIRewardTrack::OnProgressChanged(std::int64_t before, std::int64_t now) {
    // A change of another currency in the wallet comes here too, and leaves the points equal.
    if (before == now) {
        return;
    }
    for (const auto& milestone : _milestones) {
        // Going from 80 to 260 points reports both 100 and 250. Starting at exactly 100 doesn't
        // report 100 again, and a drop reports nothing.
        if (before < milestone->GetMilestoneAmount() && milestone->GetMilestoneAmount() <= now) {
            LiveOpsAnalyticsEvents::MilestoneReached(_dependencies.event.GetAnalyticsData(), milestone->GetIndex());
        }
    }
    ProgressChangedEvent.Raise();
    // The price of the last chance depends on progress, so a late change of points alters it.
    if (IsExpired()) {
        LastChanceChangedEvent.Raise();
    }
}

int GPEIRewardTrack::GetPendingTotalRewardCount() const {
    int count = 0;
    for (const auto& milestone : _milestones) {
        count += milestone->GetPendingRewardCount();
    }
    return count;
}

bool GPEIRewardTrack::HasCollectedAllRewards() const {
    return std::ranges::all_of(_milestones, [](const auto& milestone) { return milestone->IsCollected(true); });
}

std::vector<CurrencyType> GPEIRewardTrack::GetUncollectedCurrencies() const {
    Currencies left;
    for (const auto& milestone : _milestones) {
        for (const auto* reward : {&milestone->GetFreePassReward(), &milestone->GetGoldPassReward()}) {
            // Adding everything up first merges equal currencies. Pass rewards count even if the
            // player has no pass.
            left += reward->IsCollected() ? Currencies() : reward->GetReward().GetCurrencies();
        }
    }
    std::vector<CurrencyType> types;
    for (const Currency& currency : left.ToCurrencyList()) {
        types.push_back(currency.ToCurrencyType());
    }
    return types;
}

bool GPEIRewardTrack::HasCollectedAllFreePassRewards() const {
    return std::ranges::all_of(_milestones,
                               [](const auto& milestone) { return milestone->GetFreePassReward().IsCollected(); });
}

void GPEIRewardTrack::ClaimUnclaimedRewards() {
    std::ranges::for_each(_milestones, &GPEIMilestone::TryCollect);
}

Reward GPEIRewardTrack::GetWorthOf(const GPEIMilestoneReward& reward) const {
    const EventIslandEventBase& event = _dependencies.event;
    // Once the event isn't active, the payout can be smaller than the reward that the milestone
    // holds.
    return event.IsActive() ? reward.GetReward() : event.WithoutWorthlessThings(reward.GetReward());
}

void GPEIRewardTrack::Pay(GPEIMilestone& milestone, GPEIMilestoneReward& reward) {
    const EventIslandEventBase& event = _dependencies.event;
    _dependencies.rewards.AddPendingReward(GetWorthOf(reward),
                                           {.context = event.GetGameContext(),
                                            .buildingObtainSource = event.GetProps().buildingObtainSource,
                                            .currenciesEarnedReason = CurrenciesEarnedReason::GPEI_Milestone,
                                            .flyingCurrenciesData = {.earnSource = &reward}});
    // The comparison still works after paying, as buying the last chance adds no points and its
    // milestone stays the current one. Before expiry the pointer is null and the flag false.
    LiveOpsAnalyticsEvents::MilestoneCollected(event.GetAnalyticsData(), milestone.GetIndex(),
                                               &milestone == GetLastChanceMilestone());
    MilestoneIsCollectedChangedEvent.Raise(milestone, reward);
}

bool GPEIRewardTrack::HasPaidGoldPass() const {
    const auto isPass = [](const Purchase& purchase) {
        return purchase.product->GetIdentity().category == StoreProductCategory::GoldPassEventIsland;
    };
    // A purchase that the store still holds unconsumed counts as paid, but the pass rewards are
    // owed only once _hasPurchasedGoldPass is set.
    return _hasPurchasedGoldPass || std::ranges::any_of(_dependencies.store.GetUnconsumedPurchases(), isPass);
}

void GPEIRewardTrack::SetGoldPassPurchased() {
    _hasPurchasedGoldPass = true;
    GoldPassPurchasedEvent.Raise();
}

Reward GPEIRewardTrack::GetTotalPendingGoldPassReward() const {
    Reward total;
    for (const auto& milestone : _milestones) {
        // Collected rewards aren't left out, which makes no difference before the purchase, when
        // no pass reward can have been paid yet.
        if (milestone->IsReached()) {
            total += milestone->GetGoldPassReward().GetReward();
        }
    }
    return total;
}

Currency GPEIRewardTrack::GetCurrentMilestoneSkipCost() const {
    const GPEIMilestone* milestone = GetCurrentMilestone();
    // With a full price of 50 and 0.4 of the way done, 50 * (1 - 0.4) = 30 is left to pay.
    return milestone && milestone->GetSkipCost().IsValid()
               ? (milestone->GetSkipCost() * engine::Decimal(1 - GetProgressPercent(*milestone))).MaxValue(1)
               : Currency();
}

void GPEIRewardTrack::SkipCurrentMilestone() {
    const Currency price = GetCurrentMilestoneSkipCost();
    if (!price.IsValid()) {
        return;
    }
    // Can't be null here, since a valid price needs a current milestone. It is captured so that
    // the points lead to the milestone that the price was worked out for, even if the payment is
    // completed later.
    const GPEIMilestone* milestone = GetCurrentMilestone();
    SpendOn(_dependencies.balance, price, CurrenciesSpentReason::GPEI_SkipMilestone,
            _dependencies.event.GetGameContext(),
            {this, [=, this] { return _dependencies.event.IsActive() && !milestone->IsReached(); },
             [=, this] { EarnPointsUpTo(*milestone); }});
}

void GPEIRewardTrack::EarnPointsUpTo(const GPEIMilestone& milestone) {
    // Counted only once the payment is done, so points earned meanwhile are taken off: for a
    // milestone at 250 with 160 in the wallet, 90 are missing.
    const std::int64_t missing = milestone.GetMilestoneAmount() - GetProgressAmount();
    auto flying = FlyingCurrenciesData::WithIcons(int(missing));
    flying.earnSource = this;
    _dependencies.balance.EarnCurrencies(Currency(GetCurrencyType(), missing),
                                         CurrenciesEarnedReason::GPEI_SkipMilestone,
                                         _dependencies.event.GetGameContext(), flying);
}

GPEIMilestone* GPEIRewardTrack::GetLastChanceMilestone() const {
    return IsExpired() && IsEligibleToParticipate() ? GetCurrentMilestone() : nullptr;
}

bool GPEIRewardTrack::HoldsWhatLasts(GPEIMilestone& milestone) const {
    const auto lasts = [this](const GPEIMilestoneReward& reward) {
        // IsOwed rules out the pass reward for a player without the pass, so a milestone that
        // holds lasting things only there can't be bought.
        return reward.IsOwed() && !_dependencies.event.WithoutWorthlessThings(reward.GetReward()).IsEmpty();
    };
    return lasts(milestone.GetFreePassReward()) || lasts(milestone.GetGoldPassReward());
}

bool GPEIRewardTrack::CanBuyLastChanceReward() const {
    GPEIMilestone* milestone = GetLastChanceMilestone();
    return milestone && milestone->GetSkipCost().IsValid() && HoldsWhatLasts(*milestone);
}

void GPEIRewardTrack::CollectLastChanceReward(const engine::Callback<>& onPaid) {
    if (!CanBuyLastChanceReward()) {
        return;
    }
    GPEIMilestone* milestone = GetLastChanceMilestone();
    // The milestone is compared again for the payment, because late points may have moved the last
    // chance on to the next one, for which this price wasn't meant.
    SpendOn(_dependencies.balance, GetCurrentMilestoneSkipCost(), CurrenciesSpentReason::LastChance,
            _dependencies.event.GetGameContext(),
            {this, [=, this] { return CanBuyLastChanceReward() && GetLastChanceMilestone() == milestone; },
             [=] {
                 // Pays both rewards that are owed, though the milestone stays unreached. With
                 // nothing owed any more, CanBuyLastChanceReward is false from then on.
                 milestone->ForceCollect();
                 onPaid();
             }});
}

bool GPEIRewardTrack::HasPendingLastChanceRewards() const {
    GPEIMilestone* next = GetCurrentMilestone();
    // Without the pass something is left even if every milestone is reached. With it, a reached
    // reward must be waiting, or the next milestone must hold something that lasts.
    return IsEligibleToParticipate() && !_hasIgnoredLastChance &&
           (!_hasPurchasedGoldPass || HasPendingRewards() || (next && HoldsWhatLasts(*next)));
}

void GPEIRewardTrack::IgnoreLastChanceReward() {
    if (IsExpired()) {
        // Set before raising, as the owner's handler asks HasPendingLastChanceRewards, which this
        // flag turns false.
        _hasIgnoredLastChance = true;
        LastChanceChangedEvent.Raise();
    }
}

} // namespace vtl
