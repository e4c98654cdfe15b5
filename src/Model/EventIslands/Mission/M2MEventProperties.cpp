#include "Model/EventIslands/Mission/M2MEventProperties.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Buildings/PropertyDictionaryExtensions.h"
#include "Definitions/Properties/Properties.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <algorithm>

namespace vtl {
namespace {

M2MMilestoneProperties ReadMilestone(const PropertyDictionary& step, const IBuildingPropertiesList& buildings) {
    M2MMilestoneProperties read{step.GetProperty<std::int32_t>("milestone"),
                                PropertyDictionaryExtensions::GetRewardList(step, "rewardChoices", buildings),
                                Currency::GoldCurrency(step.GetProperty<std::int64_t>("lastChanceGoldCost"))};
    if (read.milestone <= 0) {
        step.Refuse("milestone", "It must be above 0.");
    }
    if (read.rewardChoices.empty()) {
        step.Refuse("rewardChoices", "There is nothing to choose.");
    }
    return read;
}

std::vector<M2MMilestoneProperties> ReadMilestones(const PropertyDictionary& section,
                                                   const IBuildingPropertiesList& buildings) {
    std::vector<M2MMilestoneProperties> milestones;
    for (const PropertyDictionary* step : section.GetAllNestedWithType("m2mMilestone")) {
        milestones.push_back(ReadMilestone(*step, buildings));
    }
    constexpr auto Amount = &M2MMilestoneProperties::milestone;
    std::ranges::sort(milestones, {}, Amount);
    if (milestones.empty() || std::ranges::adjacent_find(milestones, {}, Amount) != milestones.end()) {
        section.Refuse("m2mMilestone", "A mission needs milestones, each with an amount of its own.");
    }
    return milestones;
}

} // namespace

M2MLaunchProperties::M2MLaunchProperties(const PropertyDictionary& section)
    : target(section.GetProperty<std::int64_t>("target")),
      skipPrice(section.GetProperty<Currency>("skipPrice")),
      currencyConversion(CurrencyConversionProperties::Create(section.GetNested("currencyConversion"))) {}

M2MEventProperties::M2MEventProperties(const PropertyDictionary& root, const Properties& main)
    : PlayableEventIslandProperties(root, main, GameContext::MissionToMarsEvent),
      milestones(ReadMilestones(root.GetNested(props.sectionKey), buildings)),
      milestoneCurrencyType(root.GetNested(props.sectionKey).GetProperty<CurrencyType>("milestoneCurrencyType")),
      helpPanelRewardBuilding(*PropertyDictionaryExtensions::GetBuildingProperties(
          root.GetNested(props.sectionKey), "helpPanelRewardBuilding", main.Get<BuildingPropertiesList>())),
      launch(root.GetNested("launch")) {}

BuildingKinds M2MEventProperties::GetBuildingRewards() const {
    BuildingKinds kinds;
    for (const M2MMilestoneProperties& step : milestones) {
        for (const Reward& choice : step.rewardChoices) {
            for (const auto& building : choice.GetBuildings()) {
                AddCityBuilding(kinds, building->buildingProperties);
            }
        }
    }
    return kinds;
}

} // namespace vtl
