/*
 * Turns what happens in a live event into analytics events. Each function picks a name and its own
 * parameters and hands them to one helper, which puts the event's id, type and remaining time in
 * front and logs the whole. Nothing is kept between calls, so a repeated call is reported again.
 */
#include "Model/Services/LiveOps/LiveOpsAnalyticsEvents.h"

#include "Foundation/Currencies/Currency.h"
#include "Model/Core/Analytics/Analytics.h"

#include <fmt/format.h>

namespace vtl::LiveOpsAnalyticsEvents {
namespace {

void Report(const std::string& name, Data data, const AnalyticsParameters& further = {}) {
    AnalyticsParameters parameters{{"event_id", data.id},
                                   {"event_type", engine::ToText(data.liveOpsEventType)},
                                   {"time_remaining_seconds", data.timeRemainingSeconds}};
    // Further keys join the three shared ones, so they should differ from event_id, event_type and
    // time_remaining_seconds.
    for (const auto& [key, value] : further) {
        parameters.Add(key, value);
    }
    Analytics::LogEvent(name, parameters);
}

std::string GetMilestoneName(int index) {
    // Counts from 1 and pads to at least two digits: index 0 gives milestone01, 9 gives
    // milestone10 and 99 gives milestone100.
    return fmt::format("milestone{:02}", index + 1);
}

} // namespace

void GameplayEventStarted(Data data) {
    Report("gameplay_event_started", data);
}

void GameplayEventExpired(Data data) {
    Report("gameplay_event_expired", data);
}

void GameplayEventEnded(Data data) {
    Report("gameplay_event_ended", data);
}

void MilestoneReached(Data data, int milestone) {
    Report("event_milestone_reached", data, {{"milestone", GetMilestoneName(milestone)}});
}

// Logged as completed, not collected, so look for that name in the reports. MilestoneReached has a
// name of its own.
void MilestoneCollected(Data data, int milestone, bool isLastChance) {
    Report("event_milestone_completed", data,
           {{"milestone", GetMilestoneName(milestone)}, {"last_chance", isLastChance}});
}

void EventIAPBought(Data data, const std::string& productName, const Currency& reward) {
    Report("event_iap_bought", data, {{"iap", productName}, {"reward", ToText(reward)}});
}

void GoldPassPurchased(Data data, const std::string& productName) {
    Report("gold_pass_purchased", data, {{"iap", productName}});
}

void ChallengeAchieved(Data data, const std::string& challengeId) {
    Report("event_challenge_achieved", data, {{"challenge_id", challengeId}});
}

void ChallengeCollected(Data data, const std::string& challengeId, const std::string& reward) {
    Report("event_challenge_collected", data, {{"challenge_id", challengeId}, {"reward", reward}});
    // A collected challenge sends two events, the second being the general one for rewards. A
    // caller that also called RewardCollected would count the reward twice.
    RewardCollected(data, reward);
}

void ChallengeDiscarded(Data data, const std::string& challengeId) {
    Report("event_challenge_discarded", data, {{"challenge_id", challengeId}});
}

// The price goes out as text, not as a number.
void ChallengeSkipped(Data data, const std::string& challengeId, const Currency& price) {
    Report("event_challenge_skipped", data, {{"challenge_id", challengeId}, {"price", ToText(price)}});
}

void RewardCollected(Data data, const std::string& reward) {
    Report("event_reward_collected", data, {{"reward", reward}});
}

} // namespace vtl::LiveOpsAnalyticsEvents
