#pragma once

#include "Definitions/Ads/AdsProperties.h"
#include "Definitions/Quests/QuestProperties.h"

#include <cstdint>
#include <vector>

namespace vtl {

class Properties;
struct BuildingProperties;

struct WeeklyChallengeQuestProperties : SingleQuestProperties {
    explicit WeeklyChallengeQuestProperties(const PropertyDictionary& section);

    Currency skipPrice;
    std::vector<std::int64_t> eventReward; // the score for each of the targets
};

// The lines of a week of challenges.
struct WeeklyChallengesEventProperties {
    WeeklyChallengesEventProperties(const PropertyDictionary& root, const Properties& main);

    std::vector<const BuildingProperties*> GetBuildingRewards() const { return {buildingReward}; }

    std::int64_t target = 0;                    // the score that wins the building
    std::vector<double> cooldownDurationsHours; // the last is for discarding the only challenge left
    const BuildingProperties* buildingReward = nullptr;
    std::vector<WeeklyChallengeQuestProperties> challengeProperties;
    RewardedAdsProperties rewardedAdsProperties;
};

} // namespace vtl
