/*
 * Builds the table of levels and answers questions about it by level number. Nodes are sorted
 * first, then turned into levels and checked one by one, so that a level's number is also its
 * place in the vector.
 */
#include "Definitions/Levels/XPLevelsProperties.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Economy/MultiplierProperties.h"

#include <algorithm>
#include <map>

namespace vtl {

XPLevelProperties::XPLevelProperties(const PropertyDictionary& properties, const MultiplierProperties& multipliers,
                                     const BuildingPropertiesList& buildings)
    : _level(properties.GetProperty<int>("level")),
      _xpNeeded(properties.GetProperty<std::int64_t>("xpNeeded")),
      _reward(properties.GetProperty<Currencies>("reward").Multiply(
          CurrencyType::Cash, multipliers.GetMultiplier(MultiplierType::LevelUpCashReward))),
      _buildings(buildings.GetBuildings(BuildingAvailability::Shop, BuildingType::All,
                                        [this](const BuildingProperties& building) {
                                            // A building may have several unlock levels and is
                                            // listed at each. The lambda can use _level because
                                            // that member is declared, and so set, before
                                            // _buildings.
                                            const auto& levels = building.unlockLevels;
                                            return std::ranges::find(levels, _level) != levels.end();
                                        })) {}

XPLevelsProperties::XPLevelsProperties(const PropertyDictionary& section, const MultiplierProperties& multipliers,
                                       const BuildingPropertiesList& buildings)
    : _rewardAtLastLevel(section.GetProperty<Currency>("rewardAtLastLevel")),
      _bonusCashRewardAdEnabled(section, "levelUpBonusCashRewardAdEnabled", false),
      _bonusCashRewardAdMultiplier(section, "levelUpBonusCashRewardAdMultiplier") {
    // Sorts the nodes, so their order in the section is free. Duplicates are kept for the check
    // below: with 0, 1, 1 the third node has number 1 at place 2 and is refused.
    std::multimap<int, const PropertyDictionary*> nodes;
    for (const auto* node : section.GetAllNestedWithType("xpLevel")) {
        nodes.emplace(node->GetProperty<int>("level"), node);
    }
    for (const auto& [number, node] : nodes) {
        const auto& level = _levels.emplace_back(*node, multipliers, buildings);
        if (number != int(_levels.size()) - 1) {
            node->Refuse("level", "the levels must count up by one, from 0");
        }
        // For level 0 this asks for level -1, which is clamped to 0, so the level is compared with
        // itself and passes.
        if (level.GetXpNeeded() < GetXpRequiredForLevel(number - 1)) {
            node->Refuse("xpNeeded", "must not be less than for the level before");
        }
    }
    // GetMaxLevel, GetMaxXP and the clamping below need at least one level.
    if (_levels.empty()) {
        throw engine::Error("The table of levels is empty.");
    }
}

const XPLevelProperties* XPLevelsProperties::GetLevelProperties(int level) const {
    return level >= 0 && std::size_t(level) < _levels.size() ? &_levels[std::size_t(level)] : nullptr;
}

std::int64_t XPLevelsProperties::GetXpRequiredForLevel(int level) const {
    // With levels 0 to 50, a request for 60 gives the experience of level 50.
    return _levels[std::size_t(std::clamp(level, 0, int(_levels.size()) - 1))].GetXpNeeded();
}

} // namespace vtl
