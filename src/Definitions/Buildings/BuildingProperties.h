#pragma once

#include "Definitions/Buildings/GridTileProperties.h"
#include "Definitions/Economy/MultiplierProperties.h"
#include "Definitions/Roads/RoadType.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Currencies/Currency.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Utilities/GameContext.h"

#include <string>
#include <vector>

namespace vtl {

class BuildingXpSourcesProperties;

// What a building of an event island needs before it works.
struct EventIslandBuildingRequirementProperties {
    std::int32_t oxygenNeeded = 0;
    bool requiresPower = false;
};

// What every kind of building tells, on the player's islands as on event islands.
//
// Levels count from 0, which a building has after construction. Entry L of a list of costs, durations or rewards
// belongs to the way from level L to the next; entry L of what a building gives belongs to level L itself, so that
// these lists are one longer. Beyond its end the last entry of a list counts.
struct AnyBuildingProperties : GridTileProperties {
    using GridTileProperties::GridTileProperties;

    virtual bool CanReceiveConstructionReward(BuildingObtainSource source) const = 0;
    BuildingObtainSource GetShopObtainSource() const { return vtl::GetShopObtainSource(baseConstructionCost); }
    RoadType GetFirstRequiredRoadType() const; // None if it needs no kind at all

    GameContext context = GameContext::Default;
    LocalizedString localizedName;
    BuildingType buildingType = BuildingType::None;
    BuildingRarity rarity = BuildingRarity::Common;

    Currency baseConstructionCost;                // of the first copy; may be invalid
    std::int64_t constructionInstantGoldCost = 0; // the least that building at once costs
    std::int32_t constructionDurationSeconds = 0;
    std::int32_t constructionCranes = 0;
    Currency constructionReward;
    std::int64_t goldCostAtMax = 0; // the price when all copies for cash are used up
    std::vector<Currency> timedUpgradeCosts;
    std::vector<std::int32_t> timedUpgradeDurationsSeconds;
    std::int32_t timedUpgradeCranes = 0;
    std::vector<Currency> timedUpgradeRewards;
    std::vector<Currency> instantUpgradeCosts;
    std::vector<Currency> instantUpgradeRewards;
    std::int32_t maximumLevel = 0;

    std::int32_t demolishDurationSeconds = 0;
    std::int32_t demolishCranes = 0;
    bool movable = true;
    bool destructible = true;

    bool checkForRoad = true; // works only beside a road
    RoadType requiredRoadTypes = RoadType::Any;
    EventIslandBuildingRequirementProperties requirements;
};

// The factors on the numbers of a kind of building, in the order in which MultiplierType has them for each kind.
enum class BuildingMultiplier {
    TimedConstructionCostCash,
    TimedConstructionCostGold,
    TimedConstructionCostSilverKeys,
    TimedConstructionCostGoldKeys,
    TimedConstructionDuration,
    TimedUpgradeCost,
    TimedUpgradeReward,
    TimedUpgradeDuration,
    InstantUpgradeCost,
    InstantUpgradeReward
};

// What all definitions of buildings are built with.
struct BuildingPropertiesSources {
    const BuildingXpSourcesProperties& xpSources;
    const MultiplierProperties& multipliers;
};

// A kind of building of the player's own islands.
struct BuildingProperties : AnyBuildingProperties {
    // The first multiplier is that of the kind's cash price; the others follow it.
    BuildingProperties(const PropertyDictionary& section, const BuildingPropertiesSources& sources, BuildingType type,
                       MultiplierType firstMultiplier);

    bool CanReceiveConstructionReward(BuildingObtainSource source) const override;

    std::int32_t GetFirstUnlockLevel() const { return unlockLevels.empty() ? 0 : unlockLevels.front(); }
    bool IsUnlocked(std::int32_t playerLevel) const { return playerLevel >= GetFirstUnlockLevel(); }
    // Where the player can build the next copy; the largest number if there is none to come.
    std::int32_t GetNextUnlockLevel(std::int32_t playerLevel) const;
    const Currency& GetKeyDealCost() const;

    std::vector<std::int32_t> unlockLevels; // player levels, each for one more copy
    Currency silverKeysConstructionCost;
    Currency goldKeysConstructionCost;
    BuildingAvailability availability;
    std::int64_t goldCostIncrement; // for each copy that was bought for gold
    std::int64_t goldCostMaxIncrementValue;
    std::vector<std::string> tags;

private:
    const BuildingXpSourcesProperties& _xpSources;
};

} // namespace vtl
