/*
 * Declares the factors that scale prices, rewards, durations and profits, and the overloads that
 * apply them. A caller picks a MultiplierType, and the overload for its kind of value decides on
 * the rounding. The factors are read once from a section and there is no method to change them
 * later, so one object can be shared by reference, as the tables of gold costs do.
 */
#pragma once

#include "Engine/Base/Decimal.h"
#include "Engine/Base/Enum.h"
#include "Foundation/Currencies/Currencies.h"

#include <cstdint>
#include <vector>

namespace vtl {

class PropertyDictionary;

// The names double as keys in the section: after a renaming, the old entry is no longer found and
// the factor falls back to 1 without an error. A new type is read without further code, since the
// constructor walks the whole enum. The six groups of buildings share the same ten endings, and
// only Commercial has a Profit as well.
ENUM(MultiplierType, Commercial_TimedConstructionCostCash, Commercial_TimedConstructionCostGold,
     Commercial_TimedConstructionCostSilverKeys, Commercial_TimedConstructionCostGoldKeys,
     Commercial_TimedConstructionDuration, Commercial_TimedUpgradeCost, Commercial_TimedUpgradeReward,
     Commercial_TimedUpgradeDuration, Commercial_InstantUpgradeCost, Commercial_InstantUpgradeReward, Commercial_Profit,
     Community_TimedConstructionCostCash, Community_TimedConstructionCostGold,
     Community_TimedConstructionCostSilverKeys, Community_TimedConstructionCostGoldKeys,
     Community_TimedConstructionDuration, Community_TimedUpgradeCost, Community_TimedUpgradeReward,
     Community_TimedUpgradeDuration, Community_InstantUpgradeCost, Community_InstantUpgradeReward,
     Residential_TimedConstructionCostCash, Residential_TimedConstructionCostGold,
     Residential_TimedConstructionCostSilverKeys, Residential_TimedConstructionCostGoldKeys,
     Residential_TimedConstructionDuration, Residential_TimedUpgradeCost, Residential_TimedUpgradeReward,
     Residential_TimedUpgradeDuration, Residential_InstantUpgradeCost, Residential_InstantUpgradeReward,
     Decoration_TimedConstructionCostCash, Decoration_TimedConstructionCostGold,
     Decoration_TimedConstructionCostSilverKeys, Decoration_TimedConstructionCostGoldKeys,
     Decoration_TimedConstructionDuration, Decoration_TimedUpgradeCost, Decoration_TimedUpgradeReward,
     Decoration_TimedUpgradeDuration, Decoration_InstantUpgradeCost, Decoration_InstantUpgradeReward,
     RareDecoration_TimedConstructionCostCash, RareDecoration_TimedConstructionCostGold,
     RareDecoration_TimedConstructionCostSilverKeys, RareDecoration_TimedConstructionCostGoldKeys,
     RareDecoration_TimedConstructionDuration, RareDecoration_TimedUpgradeCost, RareDecoration_TimedUpgradeReward,
     RareDecoration_TimedUpgradeDuration, RareDecoration_InstantUpgradeCost, RareDecoration_InstantUpgradeReward,
     Landmark_TimedConstructionCostCash, Landmark_TimedConstructionCostGold, Landmark_TimedConstructionCostSilverKeys,
     Landmark_TimedConstructionCostGoldKeys, Landmark_TimedConstructionDuration, Landmark_TimedUpgradeCost,
     Landmark_TimedUpgradeReward, Landmark_TimedUpgradeDuration, Landmark_InstantUpgradeCost,
     Landmark_InstantUpgradeReward, ExpansionCashCost, ExpansionGoldCost, LevelUpCashReward, UpspeedGoldCost, XP)

// Factors on whole groups of numbers, with which servers turn the game's economy. A factor that isn't set is 1.
class MultiplierProperties {
public:
    // Leaves the list empty, which makes all factors 1 and so changes no value except by rounding.
    MultiplierProperties() = default;
    explicit MultiplierProperties(const PropertyDictionary& section);

    // Gives a copy, so the result may be kept after this object is gone.
    engine::Decimal GetMultiplier(MultiplierType type) const;

    // Rounded up; an error if the product is out of range.
    std::int32_t MultiplyProperty(std::int32_t value, MultiplierType type) const;
    // The type of the argument selects the overload and with it the range of the result, so pass
    // 64 bits where a product may exceed 32.
    std::int64_t MultiplyProperty(std::int64_t value, MultiplierType type) const;
    // The overloads for whole numbers go through this one and round its result.
    engine::Decimal MultiplyProperty(const engine::Decimal& value, MultiplierType type) const; // exact

    // Rounded up.
    Currency MultiplyProperty(const Currency& currency, MultiplierType type) const;
    // Rounded to the nearest whole number: cash and gold each by their own factor, or one currency only. All others
    // stay as they are.
    Currency MultiplyProperty(const Currency& currency, MultiplierType cashType, MultiplierType goldType) const;
    // The factor's type isn't compared with the currency, so the caller has to choose a pair that
    // belongs together, such as Gold with ExpansionGoldCost.
    Currency MultiplyProperty(const Currency& currency, CurrencyType multiplied, MultiplierType type) const;
    // Takes the whole list and leaves the choice of the matching entries to Currencies.
    Currencies MultiplyProperty(const Currencies& currencies, CurrencyType multiplied, MultiplierType type) const;

private:
    // Either empty or with one entry for each type.
    std::vector<engine::Decimal> _multipliers; // by type
};

} // namespace vtl
