#pragma once

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Rewards/Reward.h"
#include "Foundation/Utilities/Range.h"

#include <optional>
#include <utility>
#include <vector>

namespace vtl {

class IBuildingPropertiesList;

// A chest that new land may hold, with what can be in it.
struct ExpansionChestProperties : GridTileProperties {
    static constexpr std::string_view PropertiesBaseKey = "expansionChest"; // also the type of those of event islands
    ExpansionChestProperties(const PropertyDictionary& section, const IBuildingPropertiesList& buildings);

    // The currency, if the chest holds one and nothing else.
    std::optional<CurrencyType> TryGetOnlyCurrencyType() const;
    Reward GenerateRandomReward() const;

    ExpansionChestType expansionChestType;
    std::vector<std::pair<CurrencyType, Range<std::int32_t>>> currencyRewards; // an amount of each is drawn
    std::vector<const AnyBuildingProperties*> buildingRewards;                 // all of them are given
    bool canPreviewContent;
};

} // namespace vtl
