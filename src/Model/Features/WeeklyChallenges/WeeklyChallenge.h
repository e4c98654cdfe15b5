#pragma once

#include "Definitions/WeeklyChallenges/WeeklyChallengesEventProperties.h"
#include "Model/Features/Quests/Quest.h"

#include <memory>

namespace vtl {

class Balance;
class LiveOpsEvent;
class QuestFactory;

// A quest that also scores for its event, and can be skipped for a price.
class WeeklyChallenge : public Quest, public std::enable_shared_from_this<WeeklyChallenge> {
public:
    struct Dependencies {
        const QuestFactory& factory;
        Balance& balance;
        const LiveOpsEvent& liveOpsEvent;
    };

    // As it was saved, or with a new target. Null if none of its targets can be reached any more.
    static std::shared_ptr<WeeklyChallenge> Create(const StorageDictionary& storage,
                                                   const WeeklyChallengeQuestProperties& properties,
                                                   const Dependencies& dependencies);
    WeeklyChallenge(const StorageDictionary& storage, QuestParts parts, const Dependencies& dependencies);
    void Release() override;

    const Currency& GetSkipPrice() const;
    const Currency& GetEventReward() const;
    void SkipChallenge();

private:
    Currencies EarnRewards() override;
    void OnSkipPaid();
    bool CanSkip() const;

    Dependencies _event;
    bool _isReleased = false;
};

} // namespace vtl
