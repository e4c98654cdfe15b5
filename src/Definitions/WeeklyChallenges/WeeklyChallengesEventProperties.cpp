/*
 * Reads the weekly challenges event from three places under the root: the rewarded ads, the
 * event's own section and any number of weeklyChallenge sections. Each challenge checks itself
 * while it is built, and the event checks its totals once everything is read. Problems go to
 * Refuse together with the key they concern.
 */
#include "Definitions/WeeklyChallenges/WeeklyChallengesEventProperties.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Buildings/PropertyDictionaryExtensions.h"
#include "Definitions/Properties/Properties.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

WeeklyChallengeQuestProperties::WeeklyChallengeQuestProperties(const PropertyDictionary& section)
    : SingleQuestProperties(section),
      skipPrice(section.GetProperty<Currency>("skipPrice")),
      eventReward(section.GetPropertyList<std::int64_t>("eventRewardAmount")) {
    // Targets, rewards and scores belong together by index. Three targets with four rewards and
    // three scores pass, but three targets with two scores are refused. Surplus entries are
    // accepted.
    if (eventReward.size() < randomTargets.size() || randomRewards.size() < randomTargets.size()) {
        section.Refuse("randomTargets", "each target needs a reward and a score");
    }
    if (!skipPrice.IsValid()) {
        section.Refuse("skipPrice", "skipping needs a price");
    }
}

WeeklyChallengesEventProperties::WeeklyChallengesEventProperties(const PropertyDictionary& root, const Properties& main)
    : rewardedAdsProperties(root.GetNested("rewardedAds")) {
    const PropertyDictionary& section = root.GetNested("challengesEvent");
    target = section.GetProperty<std::int64_t>("target");
    cooldownDurationsHours = section.GetPropertyList<double>("cooldownDurationsHours");
    // Points into the building list held by main, so main's list must outlive this object.
    buildingReward = static_cast<const BuildingProperties*>(PropertyDictionaryExtensions::GetBuildingProperties(
        section, "buildingReward", main.Get<BuildingPropertiesList>()));
    for (const PropertyDictionary* challenge : root.GetAllNestedWithType("weeklyChallenge")) {
        challengeProperties.emplace_back(*challenge);
    }
    if (cooldownDurationsHours.empty()) {
        section.Refuse("cooldownDurationsHours", "there must be at least one");
    }
    // A lack of challenges is also reported under the key "target", since no score could then be
    // reached.
    if (target <= 0 || challengeProperties.empty()) {
        section.Refuse("target", "it takes a score above 0, and challenges to reach it with");
    }
}

} // namespace vtl
