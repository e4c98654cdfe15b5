#pragma once

#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Currencies/CurrencyEnums.h"
#include "Foundation/Grid/GridIndex.h"

#include <functional>
#include <limits>
#include <optional>

namespace vtl {

class AnyBuilding;
class CurrencyConversionManager;
struct AnyBuildingProperties;

// In the order in which they help. Use leads to a building that brings it by itself, Place to a new one in the
// warehouse, and PlaceAgain to one that has stood before. Await shows what a later level brings, and is no help now.
ENUM(AdviceStep, Use = 1, Repair = 2, Place = 4, PlaceAgain = 8, Buy = 16, OpenChest = 32, BuyLand = 64, Upgrade = 128,
     Await = 256, AllNow = 255)
ENUM_FLAGS(AdviceStep)

// What the player seeks, and which steps bring it.
struct Wish {
    using KindFilter = std::function<bool(const AnyBuildingProperties&)>;
    using HowSoon = std::function<std::optional<int>(AnyBuilding&)>;
    static constexpr int Ready = std::numeric_limits<int>::min(); // it waits for nothing but the player's tap

    // People, work, happiness, power or air: by the buildings that give it.
    static Wish ForMore(BuildingType givers);
    // Where it is missing at one place, as power is, the upgrade of the nearest one helps.
    static Wish ForMoreAt(GridPoint place, BuildingType givers);
    // Where only new buildings count; if there is a filter, only those that it takes.
    static Wish ForNew(BuildingType types, const KindFilter& isWanted = {});
    static Wish ForWorkOfCranes(BuildingType types = BuildingType::All);

    // The ways to earn a currency. For an upgrade that pays nothing yet, the highest building comes first.
    static Wish ForConstructionReward(CurrencyType type, BuildingType toBuild = BuildingType::All);
    static Wish ForProfit(CurrencyType type, BuildingType shops = ~BuildingType::TrainStation);
    static Wish ForUpgradeReward(CurrencyType type);
    static Wish ForExchange(CurrencyType type, const CurrencyConversionManager& recipes);

    KindFilter isBroughtBy = {}; // one more building of that kind
    AdviceStep steps = AdviceStep::AllNow;
    // How soon a building that stands brings it by itself: the least comes first, and none if it doesn't. Without this
    // function only a finished construction does, which waits to be opened.
    HowSoon howSoon = {};
    CurrencyType recipe = CurrencyType::Unknown; // what is sought of a building that converts currencies
    bool isNearby = false;                       // other islands come after all that can be paid here
    std::optional<GridPoint> place = {};
};

} // namespace vtl
