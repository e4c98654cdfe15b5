#pragma once

#include "Model/EventIslands/Events/PlayableEventIslandProperties.h"

#include <cstdint>
#include <vector>

namespace vtl {

struct M2MMilestoneProperties {
    std::int32_t milestone; // the amount at which it is reached
    std::vector<Reward> rewardChoices;
    Currency lastChanceGoldCost; // for the whole way from the milestone before
};

struct M2MLaunchProperties {
    explicit M2MLaunchProperties(const PropertyDictionary& section);

    std::int64_t target; // of rocket parts; with 0 the rocket is ready from the start
    Currency skipPrice;  // however many are missing
    CurrencyConversionProperties currencyConversion;
};

struct M2MEventProperties : PlayableEventIslandProperties {
    M2MEventProperties(const PropertyDictionary& root, const Properties& main);

    BuildingKinds GetBuildingRewards() const; // among the choices

    std::vector<M2MMilestoneProperties> milestones; // at least one; their amounts rise, and each has a choice
    CurrencyType milestoneCurrencyType;
    const AnyBuildingProperties& helpPanelRewardBuilding;
    M2MLaunchProperties launch;
};

} // namespace vtl
