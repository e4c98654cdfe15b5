/*
 * Turns the settings of the mission into typed values: milestones with their reward choices, and
 * the target, skip price and conversion recipe of the rocket. ReadMilestones gets
 * ReadMissionMilestone as its reader for a step, so checks on a single step belong there. The
 * launch settings come from a section of their own beside the one with the milestones.
 */
#include "Model/EventIslands/Mission/M2MEventProperties.h"

#include "Definitions/Buildings/PropertyDictionaryExtensions.h"
#include "Definitions/Properties/Properties.h"
#include "Model/EventIslands/Events/ReadMilestones.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {
namespace {

M2MMilestoneProperties ReadMissionMilestone(const PropertyDictionary& step, const IBuildingPropertiesList& buildings) {
    M2MMilestoneProperties read{step.GetProperty<std::int32_t>("milestone"),
                                PropertyDictionaryExtensions::GetRewardList(step, "rewardChoices", buildings),
                                Currency::GoldCurrency(step.GetProperty<std::int64_t>("lastChanceGoldCost"))};
    // The track counts the way to the first milestone from 0 and divides by its length, so an
    // amount of 0 would divide by zero.
    if (read.milestone <= 0) {
        step.Refuse("milestone", "It must be above 0.");
    }
    // M2MMilestone wraps a chosen index modulo the number of choices, which needs at least one.
    if (read.rewardChoices.empty()) {
        step.Refuse("rewardChoices", "There is nothing to choose.");
    }
    return read;
}

} // namespace

M2MLaunchProperties::M2MLaunchProperties(const PropertyDictionary& section)
    : target(section.GetProperty<std::int64_t>("target")),
      skipPrice(section.GetProperty<Currency>("skipPrice")),
      currencyConversion(CurrencyConversionProperties::Create(section.GetNested("currencyConversion"))) {}

M2MEventProperties::M2MEventProperties(const PropertyDictionary& root, const Properties& main)
    : PlayableEventIslandProperties(root, main, GameContext::MissionToMarsEvent),
      milestones(ReadMilestones(root.GetNested(props.sectionKey), "m2mMilestone", ReadMissionMilestone, buildings)),
      milestoneCurrencyType(root.GetNested(props.sectionKey).GetProperty<CurrencyType>("milestoneCurrencyType")),
      helpPanelRewardBuilding(ReadHelpPanelRewardBuilding(root, main)),
      launch(root.GetNested("launch")) {}

BuildingKinds M2MEventProperties::GetBuildingRewards() const {
    BuildingKinds kinds;
    // Goes through the choices of all milestones, since the player's pick isn't known here.
    for (const M2MMilestoneProperties& step : milestones) {
        for (const Reward& choice : step.rewardChoices) {
            AddCityBuildings(kinds, choice);
        }
    }
    return kinds;
}

} // namespace vtl
