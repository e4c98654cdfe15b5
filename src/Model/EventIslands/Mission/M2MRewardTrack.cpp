/*
 * Places the player's balance of one currency on a row of milestones and remembers the reward
 * chosen at each. Milestones keep no progress of their own: they ask the track, which asks the
 * balance, so a milestone can become unreached again when currency is spent. While tracking is on,
 * changes of the balance report the milestones passed and pull back the mark of what the popup has
 * shown. PurchaseLastChance sells the rest of the way to the next milestone and delivers it as
 * currency.
 */
#include "Model/EventIslands/Mission/M2MRewardTrack.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Base/Log.h"
#include "Model/Core/Balance/LatePayment.h"
#include "Model/Services/LiveOps/LiveOpsAnalyticsEvents.h"
#include "Model/Services/LiveOps/LiveOpsEvent.h"
#include "Model/World/Ownership/BuildingOwnershipCache.h"

#include <algorithm>
#include <functional>
#include <numeric>

namespace vtl {

M2MMilestone::M2MMilestone(StorageDictionary storage, int index, const M2MRewardTrack& track)
    : _storage(std::move(storage)),
      _track(track),
      _properties(track.GetProperties().milestones.at(std::size_t(index))),
      _index(index),
      _chosenRewardIndex(_storage.Get<std::int32_t>("ChosenRewardIndex")) {
    // Drops a saved index that the present list of choices no longer has. An empty optional
    // compares as less than 0 and lands here too, where the reset changes nothing.
    if (_chosenRewardIndex < 0 || _chosenRewardIndex >= GetRewardChoiceCount()) {
        _chosenRewardIndex.reset();
    }
}

StorageDictionary M2MMilestone::Serialize() {
    _storage.SetOrRemove("ChosenRewardIndex", _chosenRewardIndex);
    return _storage;
}

std::int64_t M2MMilestone::GetPreviousAmount() const {
    return _index == 0 ? 0 : _track.GetProperties().milestones[std::size_t(_index - 1)].milestone;
}

bool M2MMilestone::IsReached() const {
    return _track.GetProgressAmount() >= GetMilestoneAmount();
}

engine::Decimal M2MMilestone::GetProgressPercentage() const {
    const std::int64_t from = GetPreviousAmount(), to = GetMilestoneAmount();
    // The clamp keeps the result between 0 and 1 for milestones already passed or not yet begun.
    // From 100 to 300, an amount of 150 gives 50 / 200 = 0.25. The amounts must rise, or the
    // divisor would be 0.
    return engine::Decimal(std::clamp(_track.GetProgressAmount(), from, to) - from) / engine::Decimal(to - from);
}

Currency M2MMilestone::GetLastChanceCost() const {
    // Passes on the share of the way that is left: at 0.25 of the way, 0.75.
    return ApplyDiscount(_properties.lastChanceGoldCost, engine::Decimal(1) - GetProgressPercentage());
}

Reward M2MMilestone::GetRewardChoice(int index) const {
    return _track.GetRewardWorth().Exchange(_properties.rewardChoices.at(std::size_t(index)));
}

void M2MMilestone::SetChosenRewardIndex(int index) {
    const int count = GetRewardChoiceCount();
    // In C++ the remainder of a negative number is negative or 0, hence the added count. With 3
    // choices, -1 becomes (-1 + 3) % 3 = 2, and 3 becomes 0.
    _chosenRewardIndex = (index % count + count) % count;
}

std::vector<int> M2MMilestone::GetSwappingRewardChoices() const {
    // Ordered from the most tempting to the least; the first rule that some choice meets decides.
    const std::function<bool(const BuildingReward&)> rules[] = {
        [](const BuildingReward& building) { return building.buildingProperties.rarity == BuildingRarity::Legendary; },
        [this](const BuildingReward& building) {
            return building.buildingProperties.context == GameContext::Default && !_track.IsOwned(building);
        },
        [](const BuildingReward&) { return true; }};

    std::vector<int> all(_properties.rewardChoices.size());
    std::iota(all.begin(), all.end(), 0);
    for (const auto& isTempting : rules) {
        std::vector<int> tempting = all;
        // Removes choices without a building that meets the rule. A choice with no buildings fails
        // even the last rule, so currency alone is offered just when no choice holds a building.
        std::erase_if(tempting, [&](int index) {
            return std::ranges::none_of(GetRewardChoice(index).GetBuildings(),
                                        [&](const auto& building) { return isTempting(*building); });
        });
        if (!tempting.empty()) {
            return tempting;
        }
    }
    return all;
}

M2MRewardTrack::M2MRewardTrack(StorageDictionary storage, const Dependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _lastShownProgressAmount(_storage.Get<std::int64_t>("LastShownProgressAmount")) {
    const std::size_t count = GetProperties().milestones.size();
    auto stored = _storage.GetModels("Milestones", [](StorageDictionary entry) { return entry; });
    if (stored.size() != count) { // those choices were made on another track
        stored.clear();
        stored.resize(count);
    }
    // The index is the size before the insertion, so it equals the position in the vector. The
    // milestones are held by pointer, which keeps their addresses stable while the vector grows.
    for (const StorageDictionary& entry : stored) {
        _milestones.push_back(std::make_unique<M2MMilestone>(entry, int(_milestones.size()), *this));
    }
    dependencies.balance.BalanceChangedEvent.Subscribe(this, &M2MRewardTrack::OnBalanceChanged);
}

StorageDictionary M2MRewardTrack::Serialize() {
    _storage.SetOrRemove("LastShownProgressAmount", _lastShownProgressAmount);
    _storage.Set("Milestones", _milestones);
    return _storage;
}

const RewardWorth& M2MRewardTrack::GetRewardWorth() const {
    return _dependencies.balance.GetRewardWorth();
}

std::int64_t M2MRewardTrack::GetProgressAmount() const {
    return _dependencies.balance.GetValue(GetCurrencyType());
}

M2MMilestone* M2MRewardTrack::FindMilestoneBeyond(std::int64_t amount) const {
    // Finds the first amount strictly above the given one by binary search, which relies on rising
    // amounts. With milestones at 100 and 300, an amount of 100 already yields the second.
    const auto found = std::ranges::upper_bound(_milestones, amount, {}, &M2MMilestone::GetMilestoneAmount);
    return found == _milestones.end() ? nullptr : found->get();
}

std::pair<float, float> M2MRewardTrack::CalcEvenlyDistProgressPercent(std::int64_t amount) const {
    const M2MMilestone* next = FindMilestoneBeyond(amount);
    if (!next) {
        return {1, 1};
    }
    const std::int64_t from = next->GetPreviousAmount();
    // With milestones at 100, 300, 600 and 1000, an amount of 150 is a quarter of the way to index
    // 1, giving {0.25, 0.3125}. The maximum matters for a negative amount, which then counts as 0.
    const float part = float(std::max(amount, from) - from) / float(next->GetMilestoneAmount() - from);
    const auto index = float(next->GetIndex()), count = float(_milestones.size());
    return {index / count, (index + part) / count};
}

bool M2MRewardTrack::CanShowNewProgress() const {
    // Progress beyond the last milestone isn't new: with a maximum of 1000 already shown, holding
    // 1200 gives false. If nothing was ever shown, the answer is true even at 0.
    return !_lastShownProgressAmount || *_lastShownProgressAmount < std::min(GetMaxProgress(), GetProgressAmount());
}

bool M2MRewardTrack::IsOwned(const BuildingReward& building) const {
    return _dependencies.ownership.GetOwnershipStats(building.buildingProperties)
        .IsVariationOwned(building.accessoryIndex);
}

void M2MRewardTrack::OnBalanceChanged(const Currencies& before, const Currencies& now, const FlyingCurrenciesData&) {
    if (!_isTracking) {
        return;
    }
    const std::int64_t from = before.GetValue(GetCurrencyType()), to = now.GetValue(GetCurrencyType());
    // One gain can pass several milestones: from 50 to 350 reports both 100 and 300. A milestone
    // lost by spending and then regained is reported again.
    for (const auto& milestone : _milestones) {
        if (from < milestone->GetMilestoneAmount() && milestone->GetMilestoneAmount() <= to) {
            LiveOpsAnalyticsEvents::MilestoneReached(_dependencies.liveOpsEvent.GetLiveOpsAnalyticsData(),
                                                     milestone->GetIndex());
        }
    }
    // Without this, progress regained after spending would not count as new. If 200 was shown and
    // the balance falls to 80, the mark becomes 80, and a later 120 can be shown. An empty mark
    // compares as less and stays empty.
    if (to <= from && _lastShownProgressAmount > to) {
        _lastShownProgressAmount = to;
    }
}

void M2MRewardTrack::PurchaseLastChance() {
    const M2MMilestone* milestone = GetCurrentMilestone();
    if (!milestone) {
        engine::Log::Error("Last chance is unavailable: No milestone available");
        return;
    }
    // The milestone's amount is fixed at the purchase, but what is missing is counted on delivery:
    // for 300 with 250 held, 50 are earned. The mark is set before the earning, so that listeners
    // to the balance don't take the bought progress for something still to be shown.
    const auto deliver = [this, amount = milestone->GetMilestoneAmount()] {
        SetProgressShown(amount);
        _dependencies.balance.EarnCurrencies(Currency(GetCurrencyType(), amount - GetProgressAmount()),
                                             CurrenciesEarnedReason::M2M_LastChance, GameContext::MissionToMarsEvent,
                                             FlyingCurrenciesData::None());
    };
    // The price is taken now, from the present progress. The condition guards against paying for a
    // milestone that has meanwhile been reached, or after tracking has stopped.
    SpendOn(_dependencies.balance, milestone->GetLastChanceCost(), CurrenciesSpentReason::LastChance,
            GameContext::MissionToMarsEvent,
            {this, [this, milestone] { return _isTracking && !milestone->IsReached(); }, deliver});
}

} // namespace vtl
