/*
 * Reads the properties that all ordinary buildings share and answers questions about roads,
 * rewards, unlocking and key prices. The constructor takes plain values first and then runs costs,
 * rewards and durations through a local reader that applies multipliers. That reader finds the
 * right multiplier from the first one of the building's kind, which the derived struct passes in.
 * The number of upgrade costs sets the highest level, on which the length of other lists by level
 * depends.
 */
#include "Definitions/Buildings/BuildingProperties.h"

#include "Definitions/Buildings/BuildingXpSourcesProperties.h"
#include "Definitions/Roads/BaseRoadTypes.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <algorithm>
#include <limits>

namespace vtl {
namespace {

using namespace BalanceValidation;

// Reads amounts that servers can scale.
class ScaledReader {
public:
    // The section and the multipliers are kept by reference, so a reader must not outlive them.
    ScaledReader(const PropertyDictionary& section, const MultiplierProperties& multipliers, MultiplierType first)
        : _section(section),
          _multipliers(multipliers),
          _first(first) {}

    Currency ReadConstructionCost() const {
        // The cost may be in cash or gold, so both multiplier types are handed over with it. A
        // missing cost is a default Currency.
        return _multipliers.MultiplyProperty(_section.GetOptionalProperty("constructionCost", Currency()),
                                             GetType(BuildingMultiplier::TimedConstructionCostCash),
                                             GetType(BuildingMultiplier::TimedConstructionCostGold));
    }
    Currency ReadAmount(std::string_view key, CurrencyType currency, BuildingMultiplier multiplier) const {
        // A missing key counts as an amount of 0 in the given currency.
        return _multipliers.MultiplyProperty(Currency(currency, _section.GetOptionalProperty<std::int64_t>(key, 0)),
                                             GetType(multiplier));
    }
    std::vector<Currency> ReadAmounts(std::string_view key, CurrencyType currency,
                                      BuildingMultiplier multiplier) const {
        std::vector<Currency> amounts;
        for (const auto value : _section.GetOptionalPropertyList<std::int64_t>(key)) {
            amounts.push_back(_multipliers.MultiplyProperty(Currency(currency, value), GetType(multiplier)));
        }
        return amounts;
    }
    std::int32_t ScaleDuration(std::int32_t seconds, BuildingMultiplier multiplier) const {
        return _multipliers.MultiplyProperty(seconds, GetType(multiplier));
    }

private:
    MultiplierType GetType(BuildingMultiplier multiplier) const {
        // Works only while every kind's block in MultiplierType lists its entries in the order of
        // BuildingMultiplier, without gaps. If a block starts at 20, the multiplier with value 3
        // is 23. An entry added to one enum alone would shift the scaling of other amounts.
        return MultiplierType(int(_first) + int(multiplier));
    }

    const PropertyDictionary& _section;
    const MultiplierProperties& _multipliers;
    MultiplierType _first;
};

} // namespace

// Splits the combined road types into single ones and takes the first that fits. The default
// context accepts any; elsewhere, types that aren't available are passed over. None means that no
// required type can be used.
RoadType AnyBuildingProperties::GetFirstRequiredRoadType() const {
    for (const RoadType type : EnumExtensions::SplitIntoBaseValues(requiredRoadTypes)) {
        if (context == GameContext::Default || IsRoadAvailableFor(type, context)) {
            return type;
        }
    }
    return RoadType::None;
}

BuildingProperties::BuildingProperties(const PropertyDictionary& section, const BuildingPropertiesSources& sources,
                                       BuildingType type, MultiplierType firstMultiplier)
    : AnyBuildingProperties(section),
      unlockLevels(section.GetOptionalPropertyList<std::int32_t>("unlocks", {SortedAscending})),
      availability(section.GetOptionalProperty("availability", BuildingAvailability::Nowhere)),
      goldCostIncrement(section.GetOptionalProperty<std::int64_t>("goldCostIncrement", 0)),
      goldCostMaxIncrementValue(
          section.GetOptionalProperty("goldCostMaxIncrementValue", std::numeric_limits<std::int64_t>::max())),
      tags(section.GetPropertyList<std::string>("tags")),
      _xpSources(sources.xpSources) {
    buildingType = type;
    localizedName = section.GetProperty<LocalizedString>("stringReference");
    rarity = section.GetProperty<BuildingRarity>("rarity");
    // The key can only switch the check off. A building whose surface isn't land never checks for
    // a road, whatever the key says. The base constructor has run by now, so surfaceType can be
    // used.
    checkForRoad = section.GetOptionalProperty("checkForRoad", true) && SurfaceTypeExtensions::IsLand(surfaceType);
    requiredRoadTypes = section.GetOptionalProperty("requiredRoadTypes", RoadType::Any);
    constructionReward = Currency::XPCurrency(section.GetOptionalProperty<std::int64_t>("constructionXP", 0));
    constructionInstantGoldCost = section.GetOptionalProperty<std::int64_t>("constructionInstantGold", 0);
    goldCostAtMax = section.GetOptionalProperty<std::int64_t>("goldCostAtMax", 0);
    constructionCranes = section.GetProperty<std::int32_t>("constructionCranes");
    demolishDurationSeconds = section.GetProperty<std::int32_t>("demolishDurationSeconds");
    demolishCranes = section.GetProperty<std::int32_t>("demolishCranes");
    movable = section.GetOptionalProperty("movable", true);
    destructible = section.GetOptionalProperty("destructible", true);
    // These are unscaled seconds; the loop further down scales them once the reader exists.
    timedUpgradeDurationsSeconds = section.GetOptionalPropertyList<std::int32_t>("upgradeDurationSeconds");
    timedUpgradeCranes = section.GetProperty<std::int32_t>("upgradeCranes");

    using enum BuildingMultiplier;
    // Only what goes through this reader is scaled. The experience, the instant gold cost and the
    // demolition time above are used as they were read.
    const ScaledReader reader(section, sources.multipliers, firstMultiplier);
    baseConstructionCost = reader.ReadConstructionCost();
    constructionDurationSeconds = reader.ScaleDuration(section.GetProperty<std::int32_t>("constructionDurationSeconds"),
                                                       TimedConstructionDuration);
    silverKeysConstructionCost =
        reader.ReadAmount("constructionCostKeysSilver", CurrencyType::SilverKey, TimedConstructionCostSilverKeys);
    goldKeysConstructionCost =
        reader.ReadAmount("constructionCostKeysGold", CurrencyType::GoldKey, TimedConstructionCostGoldKeys);
    timedUpgradeCosts = reader.ReadAmounts("upgradeCash", CurrencyType::Cash, TimedUpgradeCost);
    timedUpgradeRewards = reader.ReadAmounts("rewardSilverKeys", CurrencyType::SilverKey, TimedUpgradeReward);
    instantUpgradeCosts = reader.ReadAmounts("upgradeInstantGold", CurrencyType::Gold, InstantUpgradeCost);
    instantUpgradeRewards = reader.ReadAmounts("rewardGoldKeys", CurrencyType::GoldKey, InstantUpgradeReward);
    for (auto& seconds : timedUpgradeDurationsSeconds) {
        seconds = reader.ScaleDuration(seconds, TimedUpgradeDuration);
    }
    // Three upgrade costs mean a maximum level of 3, and so four levels from 0 to 3. A building
    // without upgradeCash stays at level 0.
    maximumLevel = std::int32_t(timedUpgradeCosts.size());
}

// An invalid or non-positive reward is never given. For experience, the way the building was
// obtained decides as well; a reward in another currency is given whatever the source.
bool BuildingProperties::CanReceiveConstructionReward(BuildingObtainSource source) const {
    if (!constructionReward.IsValid() || constructionReward.GetValue() <= 0) {
        return false;
    }
    return !constructionReward.IsMatchingName(CurrencyType::XP) || _xpSources.ShouldAwardXP(source);
}

std::int32_t BuildingProperties::GetNextUnlockLevel(std::int32_t playerLevel) const {
    if (!IsUnlocked(playerLevel)) {
        return GetFirstUnlockLevel();
    }
    // The search takes the first higher level, which is the nearest one only because the list is
    // sorted. With unlocks at 5, 12 and 20, an unlocked building gives 20 at player level 12, and
    // at 20 the largest number, which stands for no further unlock.
    const auto next = std::ranges::find_if(unlockLevels, [=](std::int32_t level) { return level > playerLevel; });
    return next == unlockLevels.end() ? std::numeric_limits<std::int32_t>::max() : *next;
}

const Currency& BuildingProperties::GetKeyDealCost() const {
    // Every rarity other than Common is priced in gold keys. The result refers to a member, so it
    // must not be kept longer than this object.
    return rarity == BuildingRarity::Common ? silverKeysConstructionCost : goldKeysConstructionCost;
}

} // namespace vtl
