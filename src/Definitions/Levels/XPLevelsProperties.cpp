#include "Definitions/Levels/XPLevelsProperties.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Economy/MultiplierProperties.h"

#include <algorithm>

namespace vtl {

XPLevelProperties::XPLevelProperties(const PropertyDictionary& properties, const MultiplierProperties& multipliers,
                                     const BuildingPropertiesList& buildings)
    : _level(properties.GetProperty<int>("level")),
      _xpNeeded(properties.GetProperty<std::int64_t>("xpNeeded")),
      _reward(properties.GetProperty<Currencies>("reward").Multiply(
          CurrencyType::Cash, multipliers.GetMultiplier(MultiplierType::LevelUpCashReward))),
      _buildings(buildings.GetBuildings(BuildingAvailability::Shop, BuildingType::All,
                                        [this](const BuildingProperties& building) {
                                            const auto& levels = building.unlockLevels;
                                            return std::ranges::find(levels, _level) != levels.end();
                                        })) {}

XPLevelsProperties::XPLevelsProperties(const PropertyDictionary& section, const MultiplierProperties& multipliers,
                                       const BuildingPropertiesList& buildings)
    : _bonusCashRewardAdEnabled(section, "levelUpBonusCashRewardAdEnabled", false),
      _bonusCashRewardAdMultiplier(section, "levelUpBonusCashRewardAdMultiplier") {
    for (const auto* level : section.GetAllNestedWithType("xpLevel")) {
        _levels.emplace_back(*level, multipliers, buildings);
    }
    if (_levels.empty()) {
        throw engine::Error("The table of levels is empty.");
    }
    std::ranges::sort(_levels, {}, &XPLevelProperties::GetLevel);
}

const XPLevelProperties* XPLevelsProperties::GetLevelProperties(int level) const {
    return level >= 0 && std::size_t(level) < _levels.size() ? &_levels[std::size_t(level)] : nullptr;
}

std::int64_t XPLevelsProperties::GetXpRequiredForLevel(int level) const {
    return _levels[std::size_t(std::clamp(level, 0, int(_levels.size()) - 1))].GetXpNeeded();
}

} // namespace vtl
