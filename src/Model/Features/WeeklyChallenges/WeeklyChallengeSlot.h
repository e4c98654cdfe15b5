#pragma once

#include "Engine/Base/DateTime.h"
#include "Foundation/Routines/RestartableRoutine.h"
#include "Foundation/Utilities/Subscriptions.h"
#include "Model/Core/Time/Moment.h"
#include "Model/Features/WeeklyChallenges/WeeklyChallenge.h"

#include <functional>
#include <memory>
#include <optional>

namespace vtl {

class RewardedAdsManager;
class WeeklyChallengesPool;

// Holds one challenge after the other. One that is collected is replaced at once, one that is discarded after a while.
class WeeklyChallengeSlot : public engine::Subscriber, public IStorable {
public:
    struct Dependencies {
        RoutineRunner& runner;
        RewardedAdsManager& rewardedAds;
        WeeklyChallengesPool& pool;
        const LiveOpsEvent& liveOpsEvent;
        std::function<bool()> isTargetReached; // then nothing is drawn any more
    };

    WeeklyChallengeSlot(StorageDictionary storage, Dependencies dependencies);
    StorageDictionary Serialize() override;
    void Release();

    engine::Event<> ChallengeChangedEvent;
    engine::Event<QuestState, QuestState> ChallengeStateChangedEvent; // old, new

    const std::shared_ptr<WeeklyChallenge>& GetCurrentChallenge() const { return _challenge; } // may be null
    bool IsAchieved() const { return _challenge && _challenge->GetState() == QuestState::Achieved; }
    void TryCollectChallenge() const;
    void TrySkipChallenge() const;
    void DiscardChallenge();

    bool IsOnCooldown() const;
    engine::DateTime GetCooldownEndTime() const; // now if there is none
    bool BringsAnotherChallenge() const;         // after the cooldown, if the event still runs then
    RewardedAdsManager& GetRewardedAdsManager() const { return _dependencies.rewardedAds; }
    bool SpeedupCooldown(); // whether the video began

private:
    void SetChallenge(std::shared_ptr<WeeklyChallenge> challenge);
    void RefreshChallenge();
    engine::Routine CoolDown();
    void EndCooldown();

    Dependencies _dependencies;
    std::shared_ptr<WeeklyChallenge> _challenge;
    Subscriptions _whileHeld;
    std::optional<Moment> _cooldownEnd;
    RestartableRoutine _cooldownRoutine;
};

} // namespace vtl
