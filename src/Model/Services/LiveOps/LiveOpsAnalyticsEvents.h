#pragma once

#include "Model/Services/LiveOps/LiveOpsEventType.h"

#include <cstdint>
#include <string>

namespace vtl {

class Currency;

// By which every report knows its event.
struct LiveOpsAnalyticsData {
    std::int64_t id;
    LiveOpsEventType liveOpsEventType;
    double timeRemainingSeconds; // negative after its end
};

// What is reported of live events. Rewards come in their text form; milestones count from 0.
namespace LiveOpsAnalyticsEvents {

using Data = const LiveOpsAnalyticsData&;

void GameplayEventStarted(Data data);
void GameplayEventExpired(Data data);
void GameplayEventEnded(Data data);
void MilestoneReached(Data data, int milestone);
void MilestoneCollected(Data data, int milestone, bool isLastChance);
void EventIAPBought(Data data, const std::string& productName, const Currency& reward);
void GoldPassPurchased(Data data, const std::string& productName);
void ChallengeAchieved(Data data, const std::string& challengeId);
void ChallengeCollected(Data data, const std::string& challengeId, const std::string& reward);
void ChallengeDiscarded(Data data, const std::string& challengeId);
void ChallengeSkipped(Data data, const std::string& challengeId, const Currency& price);
void RewardCollected(Data data, const std::string& reward);

} // namespace LiveOpsAnalyticsEvents

} // namespace vtl
