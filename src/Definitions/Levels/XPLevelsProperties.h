#pragma once

#include "Engine/Base/Decimal.h"
#include "Foundation/Currencies/Currencies.h"
#include "Storage/Properties/PersistentProperty.h"

#include <cstdint>
#include <vector>

namespace vtl {

class BuildingPropertiesList;
class MultiplierProperties;
class PropertyDictionary;
struct BuildingProperties;

// One level of the player.
class XPLevelProperties {
public:
    XPLevelProperties(const PropertyDictionary& properties, const MultiplierProperties& multipliers,
                      const BuildingPropertiesList& buildings);

    int GetLevel() const { return _level; }
    std::int64_t GetXpNeeded() const { return _xpNeeded; } // in all, to reach it
    const Currencies& GetReward() const { return _reward; }
    // What the shop offers from this level on.
    const std::vector<const BuildingProperties*>& GetBuildings() const { return _buildings; }

private:
    int _level;
    std::int64_t _xpNeeded;
    Currencies _reward;
    std::vector<const BuildingProperties*> _buildings;
};

// The table of levels, from 0 upward without gaps.
class XPLevelsProperties {
public:
    XPLevelsProperties(const PropertyDictionary& section, const MultiplierProperties& multipliers,
                       const BuildingPropertiesList& buildings);

    int GetMaxLevel() const { return _levels.back().GetLevel(); }
    std::int64_t GetMaxXP() const { return _levels.back().GetXpNeeded(); }
    const XPLevelProperties* GetLevelProperties(int level) const; // null outside the table
    std::int64_t GetXpRequiredForLevel(int level) const;          // the nearest level's outside the table
    // What is paid there in place of experience.
    const Currency& GetRewardAtLastLevel() const { return _rewardAtLastLevel; }

    // A video that adds to the cash of a reward.
    bool IsBonusCashRewardAdEnabled() const { return _bonusCashRewardAdEnabled; }
    const engine::Decimal& GetBonusCashRewardAdMultiplier() const { return _bonusCashRewardAdMultiplier; }

private:
    std::vector<XPLevelProperties> _levels;
    Currency _rewardAtLastLevel;
    PersistentProperty<bool> _bonusCashRewardAdEnabled;
    PersistentProperty<engine::Decimal> _bonusCashRewardAdMultiplier;
};

} // namespace vtl
