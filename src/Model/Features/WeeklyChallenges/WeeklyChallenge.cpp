/*
 * Adds three things to a quest: a score for the weekly event, a way to skip it for a price, and
 * analytics of its own. Create restores or draws the target and builds the quest around it.
 * Collecting pays through EarnRewards. Skipping goes from SkipChallenge through the payment to
 * OnSkipPaid, which collects the challenge by force.
 */
#include "Model/Features/WeeklyChallenges/WeeklyChallenge.h"

#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Balance/LatePayment.h"
#include "Model/Features/Quests/QuestFactory.h"
#include "Model/Services/LiveOps/LiveOpsAnalyticsEvents.h"
#include "Model/Services/LiveOps/LiveOpsEvent.h"

#include <utility>

namespace vtl {
namespace {

class ChallengeAnalytics : public IQuestAnalytics {
public:
    explicit ChallengeAnalytics(const LiveOpsEvent& event) : _event(event) {}

    // The amount and the reward are left out, as the event's analytics take just the event's data
    // and the identifier.
    void QuestAchieved(const std::string& identifier, std::int64_t, const Currency&) override {
        LiveOpsAnalyticsEvents::ChallengeAchieved(_event.GetLiveOpsAnalyticsData(), identifier);
    }
    void RewardCollected(const std::string& identifier, const Currencies& reward) override {
        LiveOpsAnalyticsEvents::ChallengeCollected(_event.GetLiveOpsAnalyticsData(), identifier, ToText(reward));
    }

private:
    // The event is held by reference and read at each report, so it has to outlive the challenge.
    const LiveOpsEvent& _event;
};

} // namespace

std::shared_ptr<WeeklyChallenge> WeeklyChallenge::Create(const StorageDictionary& storage,
                                                         const WeeklyChallengeQuestProperties& properties,
                                                         const Dependencies& dependencies) {
    const QuestFactory& factory = dependencies.factory;
    const auto settings = factory.GetRewardSettings(VideoSource::DoubleWeeklyChallengeReward);
    std::unique_ptr<QuestTarget> target;
    // A saved target wins over a new draw, so a challenge keeps its amount and rewards across a
    // restart even if the balance has changed.
    if (const auto stored = storage.TryGetStorageDict("Target")) {
        target = std::make_unique<WeeklyChallengeQuestTarget>(*stored, settings);
    } else if (const auto drawn = factory.DrawTarget(properties)) {
        // One index picks from both lists: a draw with index 2 takes randomRewards.at(2) and
        // eventReward.at(2). The lists must therefore match in length and order.
        target = std::make_unique<WeeklyChallengeQuestTarget>(
            settings, drawn->amount, properties.randomRewards.at(drawn->index),
            Currency(CurrencyType::WeeklyChallengeEventScore, properties.eventReward.at(drawn->index)));
    } else {
        return nullptr;
    }
    return std::make_shared<WeeklyChallenge>(
        storage, factory.CreateParts(storage, properties, std::move(target), QuestProgressOriginType::Current),
        dependencies);
}

WeeklyChallenge::WeeklyChallenge(const StorageDictionary& storage, QuestParts parts, const Dependencies& dependencies)
    : Quest(storage, dependencies.factory.GetQuestDependencies(), std::move(parts),
            std::make_unique<ChallengeAnalytics>(dependencies.liveOpsEvent), GameContext::ChallengesEvent,
            CurrenciesEarnedReason::WeeklyChallengesEventChallenge),
      _event(dependencies) {}

void WeeklyChallenge::Release() {
    // Set before the base releases, so that CanSkip already refuses while that runs and for any
    // payment that finishes later.
    _isReleased = true;
    Quest::Release();
}

const Currency& WeeklyChallenge::GetSkipPrice() const {
    // The cast checks nothing. It relies on the quest having been built from weekly challenge
    // properties, as Create does; the same goes for the target in GetEventReward.
    return static_cast<const WeeklyChallengeQuestProperties&>(GetProperties()).skipPrice;
}

const Currency& WeeklyChallenge::GetEventReward() const {
    return static_cast<const WeeklyChallengeQuestTarget&>(GetTarget()).GetEventReward();
}

// The base pays the quest's own reward, and the event score is paid separately here. The score is
// then added to the result so that the caller sees the whole sum: a reward of 50 coins and a score
// of 10 come back together.
Currencies WeeklyChallenge::EarnRewards() {
    Currencies earned = Quest::EarnRewards();
    _event.balance.EarnCurrencies(GetEventReward(), CurrenciesEarnedReason::WeeklyChallengesEventChallenge,
                                  GameContext::ChallengesEvent, {.earnSource = this});
    earned += GetEventReward();
    return earned;
}

bool WeeklyChallenge::CanSkip() const {
    return !_isReleased && GetState() != QuestState::Completed && _event.liveOpsEvent.IsActive();
}

void WeeklyChallenge::SkipChallenge() {
    if (!CanSkip()) {
        return;
    }
    // CanSkip is handed along as a condition because the challenge may be completed or released,
    // or the event may end, before the payment is through.
    SpendOn(_event.balance, GetSkipPrice(), CurrenciesSpentReason::SkipQuest, GameContext::ChallengesEvent,
            {this, [this] { return CanSkip(); }, [this] { OnSkipPaid(); }});
}

void WeeklyChallenge::OnSkipPaid() {
    const auto self = shared_from_this(); // its slot lets go of it when it is collected
    LiveOpsAnalyticsEvents::ChallengeSkipped(_event.liveOpsEvent.GetLiveOpsAnalyticsData(), GetIdentifier(),
                                             GetSkipPrice());
    ForceCollect();
}

} // namespace vtl
