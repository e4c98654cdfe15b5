#pragma once

#include "Model/EventIslands/Events/PlayableEventIslandProperties.h"

#include <cstdint>
#include <string>
#include <vector>

namespace vtl {

struct GPEIMilestoneProperties {
    std::int32_t milestone; // points
    Reward freeReward;      // may be empty
    Reward goldPassReward;
    Currency skipCost; // of the whole way from the one before; invalid if it can't be skipped
};

// What the pass is advertised with.
struct GPEIGoldPassInfoProperties {
    GPEIGoldPassInfoProperties(const PropertyDictionary& section, const IBuildingPropertiesList& buildings);

    Reward finalReward;
    std::vector<Reward> rewards;
};

struct GoldPassEventIslandEventProperties : PlayableEventIslandProperties {
    GoldPassEventIslandEventProperties(const PropertyDictionary& root, const Properties& main);

    BuildingKinds GetBuildingRewards() const; // what its track holds for the city

    std::vector<GPEIMilestoneProperties> milestones; // at least one, and each further than the one before
    GPEIGoldPassInfoProperties goldPassInfo;
    CurrencyType milestoneCurrencyType;
    std::string goldPassIAPGameProductName;

private:
    Reward GetAllRewards() const;
};

} // namespace vtl
