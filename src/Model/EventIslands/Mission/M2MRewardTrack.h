#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/EventIslands/Mission/M2MEventProperties.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <utility>
#include <vector>

namespace vtl {

class Balance;
class BuildingOwnershipCache;
class LiveOpsEvent;
class M2MRewardTrack;
class RewardWorth;
struct FlyingCurrenciesData;

// One step of the track. It is reached for as long as the player holds its amount, and then worth one of its choices.
class M2MMilestone : public IStorable {
public:
    M2MMilestone(StorageDictionary storage, int index, const M2MRewardTrack& track);
    StorageDictionary Serialize() override;

    int GetIndex() const { return _index; }
    std::int64_t GetMilestoneAmount() const { return _properties.milestone; }
    std::int64_t GetPreviousAmount() const; // 0 for the first
    bool IsReached() const;
    engine::Decimal GetProgressPercentage() const; // of the way from the one before: 0 to 1
    Currency GetLastChanceCost() const;            // the nearer, the cheaper

    int GetRewardChoiceCount() const { return int(_properties.rewardChoices.size()); }
    Reward GetRewardChoice(int index) const;
    std::optional<int> GetChosenRewardIndex() const { return _chosenRewardIndex; }
    void SetChosenRewardIndex(int index); // beyond either end it wraps around
    // The indices of the most tempting ones: legendary buildings, else looks that the player lacks, else any building.
    std::vector<int> GetSwappingRewardChoices() const;

private:
    StorageDictionary _storage;
    const M2MRewardTrack& _track;
    const M2MMilestoneProperties& _properties;
    int _index;
    std::optional<std::int32_t> _chosenRewardIndex;
};

// The milestones of a mission, along what the player holds of one currency. Nothing is paid before the mission ends.
class M2MRewardTrack : public engine::Subscriber, public IStorable {
public:
    struct Dependencies {
        const M2MEventProperties& properties;
        const LiveOpsEvent& liveOpsEvent;
        Balance& balance;
        const BuildingOwnershipCache& ownership;
    };

    M2MRewardTrack(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;

    void StartTracking() { _isTracking = true; }
    void StopTracking() { _isTracking = false; }

    const M2MEventProperties& GetProperties() const { return _dependencies.properties; }
    CurrencyType GetCurrencyType() const { return GetProperties().milestoneCurrencyType; }
    const RewardWorth& GetRewardWorth() const;
    const std::vector<std::unique_ptr<M2MMilestone>>& GetMilestones() const { return _milestones; }
    M2MMilestone* GetCurrentMilestone() const {
        return FindMilestoneBeyond(GetProgressAmount());
    } // null after the last
    bool HasReachedAnyMilestone() const { return _milestones.front()->IsReached(); }
    bool HasReachedAllMilestone() const { return _milestones.back()->IsReached(); }
    std::int64_t GetProgressAmount() const;
    std::int64_t GetMaxProgress() const { return _milestones.back()->GetMilestoneAmount(); }

    // On a bar with the milestones at equal distances: where the last one stands that the amount reaches, and the
    // amount.
    std::pair<float, float> CalcEvenlyDistProgressPercent(std::int64_t amount) const;

    // How far its popup has got in showing the progress.
    std::optional<std::int64_t> GetLastShownProgressAmount() const { return _lastShownProgressAmount; }
    void SetProgressShown(std::int64_t amount) { _lastShownProgressAmount = amount; }
    bool CanShowNewProgress() const;

    bool IsOwned(const BuildingReward& building) const; // in that look
    void PurchaseLastChance();                          // the rest of the way to the current milestone

private:
    M2MMilestone* FindMilestoneBeyond(std::int64_t amount) const;
    void OnBalanceChanged(const Currencies& before, const Currencies& now, const FlyingCurrenciesData& flying);

    StorageDictionary _storage;
    Dependencies _dependencies;
    std::vector<std::unique_ptr<M2MMilestone>> _milestones;
    std::optional<std::int64_t> _lastShownProgressAmount;
    bool _isTracking = false;
};

} // namespace vtl
