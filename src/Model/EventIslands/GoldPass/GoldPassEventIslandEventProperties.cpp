/*
 * Reads the settings of a reward-track event out of the event's own section of the balance data.
 * The base is built first, and its section key and building list are then used to read the
 * milestones, the advertised rewards, the points currency and the product of the pass. Afterwards
 * the rewards of the whole track can be added up to tell which buildings it holds for the city.
 */
#include "Model/EventIslands/GoldPass/GoldPassEventIslandEventProperties.h"

#include "Definitions/Buildings/PropertyDictionaryExtensions.h"
#include "Definitions/Rewards/BuildingReward.h"
#include "Model/EventIslands/Events/ReadMilestones.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {
namespace {

GPEIMilestoneProperties ReadMilestone(const PropertyDictionary& step, const IBuildingPropertiesList& buildings) {
    const auto amount = step.GetProperty<std::int32_t>("milestone");
    const auto gold = step.GetProperty<std::int64_t>("skipCostGold");
    // Zero is accepted, so a milestone may be reached with no points at all.
    if (amount < 0) {
        step.Refuse("milestone", "It can't be below 0.");
    }
    // Gold below 1 gives a default Currency, which marks the step as one that can't be skipped: 0
    // means no skipping, 1 means a price of one gold.
    return {amount, PropertyDictionaryExtensions::GetOptionalReward(step, "freeReward", buildings),
            PropertyDictionaryExtensions::GetReward(step, "goldPassReward", buildings),
            gold < 1 ? Currency() : Currency::GoldCurrency(gold)};
}

} // namespace

GPEIGoldPassInfoProperties::GPEIGoldPassInfoProperties(const PropertyDictionary& section,
                                                       const IBuildingPropertiesList& buildings)
    : finalReward(PropertyDictionaryExtensions::GetReward(section, "finalReward", buildings)),
      rewards(PropertyDictionaryExtensions::GetRewardList(section, "rewards", buildings)) {}

GoldPassEventIslandEventProperties::GoldPassEventIslandEventProperties(const PropertyDictionary& root,
                                                                       const Properties& main)
    : PlayableEventIslandProperties(root, main, GameContext::GoldPassEventIslandEvent),
      milestones(ReadMilestones(root.GetNested(props.sectionKey), "gpeiMilestone", ReadMilestone, buildings)),
      goldPassInfo(root.GetNested(props.sectionKey).GetNested("goldPassInfo"), buildings),
      milestoneCurrencyType(root.GetNested(props.sectionKey).GetProperty<CurrencyType>("milestoneCurrencyType")),
      goldPassIAPGameProductName(root.GetNested(props.sectionKey)
                                     .GetProperty<std::string>("goldPassIAP", {BalanceValidation::ProductReference})) {}

// Counts both rewards of a milestone whether or not the player owns the pass, so two milestones
// add up to as many as four rewards.
Reward GoldPassEventIslandEventProperties::GetAllRewards() const {
    Reward all;
    for (const GPEIMilestoneProperties& step : milestones) {
        all += step.freeReward + step.goldPassReward;
    }
    return all;
}

BuildingKinds GoldPassEventIslandEventProperties::GetBuildingRewards() const {
    BuildingKinds kinds;
    AddCityBuildings(kinds, GetAllRewards());
    return kinds;
}

} // namespace vtl
