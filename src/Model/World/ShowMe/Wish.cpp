/*
 * Describes what a player may want more of, as functions that advice can be sought with. One
 * judges kinds of buildings that could still be added, another rates standing buildings by how
 * soon they help: a lower turn is sooner, and no turn means no help. The steps limit which advice
 * fits the wish. What a wish leaves out keeps its default.
 */
#include "Model/World/ShowMe/Wish.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Model/Economy/Conversions/CurrencyConversionManager.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Profit/CurrencyConverter.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"

namespace vtl {
namespace {

using Turn = std::optional<int>;

// Givers may combine several types. A refinery matches both its own type and Commercial, so a wish
// for more work can be met by either.
bool IsFor(BuildingType givers, const AnyBuildingProperties& kind) {
    const bool givesWork = kind.buildingType == BuildingType::Refinery; // like a shop
    return EnumExtensions::Contains(givers, kind.buildingType) ||
           (givesWork && EnumExtensions::Contains(givers, BuildingType::Commercial));
}

bool IsUnderConstruction(const AnyBuilding& building) {
    return building.GetState() == BuildingState::Constructing ||
           building.GetState() == BuildingState::WaitingForConstructionFinish;
}

// False for buildings that make no profit at all.
bool HoldsProfit(const AnyBuilding& building, CurrencyType type) {
    const auto* till = dynamic_cast<const IProfitBuilding*>(&building);
    return till && till->GetProfitCollectionHandler().ContainsProfit(type);
}

} // namespace

Wish Wish::ForMore(BuildingType givers) {
    return {.isBroughtBy = [givers](const AnyBuildingProperties& kind) { return IsFor(givers, kind); }};
}

Wish Wish::ForMoreAt(GridPoint place, BuildingType givers) {
    Wish wish = ForMore(givers);
    wish.place = place;
    return wish;
}

// An empty isWanted accepts every kind of the given types. It is copied into the lambda, as the
// wish outlives the parameter. Upgrades are not among the steps, since they bring no new building.
Wish Wish::ForNew(BuildingType types, const KindFilter& isWanted) {
    return {.isBroughtBy =
                [types, isWanted](const AnyBuildingProperties& kind) {
                    return IsFor(types, kind) && (!isWanted || isWanted(kind));
                },
            .steps = AdviceStep::Place | AdviceStep::Buy | AdviceStep::Await};
}

// Kinds that need no cranes would give them no work, so they are left out. Upgrades are allowed
// here, unlike in ForNew.
Wish Wish::ForWorkOfCranes(BuildingType types) {
    using enum AdviceStep;
    return {
        .isBroughtBy =
            [types](const AnyBuildingProperties& kind) { return kind.constructionCranes > 0 && IsFor(types, kind); },
        .steps = Place | Buy | OpenChest | BuyLand | Upgrade};
}

// It is paid once, for a new building.
Wish Wish::ForConstructionReward(CurrencyType type, BuildingType toBuild) {
    using enum AdviceStep;
    const auto pays = [type](const AnyBuildingProperties& kind) {
        return IsRewardOfType(kind.constructionReward, type);
    };
    // The toBuild types limit only what is newly built. A building already under construction
    // counts whatever its type, as long as it pays the reward.
    return {.isBroughtBy = [=](const AnyBuildingProperties& kind) { return pays(kind) && IsFor(toBuild, kind); },
            .steps = Use | Place | Buy | OpenChest | BuyLand,
            .howSoon = [=](AnyBuilding& building) -> Turn {
                if (!IsUnderConstruction(building) || !pays(building.GetBuildingProperties())) {
                    return std::nullopt;
                }
                return building.GetState() == BuildingState::WaitingForConstructionFinish ? Ready : 0;
            }};
}

Wish Wish::ForProfit(CurrencyType type, BuildingType shops) {
    // Compares the type directly and not through IsFor, so a refinery counts only if shops names
    // it. The check for empty has to come before front(), which needs at least one level.
    const auto pays = [type, shops](const AnyBuildingProperties& kind) {
        const auto* shop = dynamic_cast<const CommercialValues*>(&kind);
        return shop && EnumExtensions::Contains(shops, kind.buildingType) && !shop->profitPerLevel.empty() &&
               (shop->profitCurrencyType == type || shop->profitPerLevel.front().Contains(type));
    };
    // From soonest to latest: Ready if it holds the currency, 0 if it is earning, 1 if it stands
    // idle or has no staff, 2 while it is built or upgraded, 3 if it is locked on land that is
    // not.
    const auto howSoon = [type, shops, pays](AnyBuilding& building) -> Turn {
        const AnyBuildingProperties& kind = building.GetBuildingProperties();
        const auto* shop = dynamic_cast<const ICommercialBuilding*>(&building);
        if (!shop || !EnumExtensions::Contains(shops, kind.buildingType)) {
            return std::nullopt;
        }
        // Comes before the look at its kind, so a shop that already holds the currency counts even
        // if its kind isn't listed as paying it.
        if (HoldsProfit(building, type)) {
            return Ready;
        }
        if (pays(kind) && building.IsAvailableForInteraction()) {
            return building.IsOperational() && shop->GetEmployees() > 0 ? 0 : 1;
        }
        // While upgrading, a shop counts without a look at what it pays; under construction, its
        // kind must pay this currency.
        if (building.IsUpgrading() || (pays(kind) && IsUnderConstruction(building))) {
            return 2;
        }
        const bool isForSale = building.GetState() == BuildingState::Locked && !building.IsExpansionLocked();
        return pays(kind) && isForSale ? Turn(3) : std::nullopt;
    };
    return {.isBroughtBy = pays, .howSoon = howSoon};
}

// It is paid when the work begins, so what is already at work comes last.
Wish Wish::ForUpgradeReward(CurrencyType type) {
    return {.steps = AdviceStep::Use, .howSoon = [type](AnyBuilding& building) -> Turn {
                // Work in progress gets 1, which is behind every upgrade that can still be
                // started, as those get 0 or less.
                if (!building.CanUpgrade()) {
                    return building.IsUpgrading() || IsUnderConstruction(building) ? Turn(1) : std::nullopt;
                }
                const bool pays = IsRewardOfType(building.GetInstantUpgradeReward(), type) ||
                                  IsRewardOfType(building.GetTimedUpgradeReward(), type);
                // A building of level 3 without the reward gets -3, one of level 1 with it gets
                // -101 and comes first. The 100 keeps rewards ahead as long as levels differ by
                // less than that.
                return -building.GetCurrentLevel() - (pays ? 100 : 0);
            }};
}

// Not every building that converts something has a recipe for this.
Wish Wish::ForExchange(CurrencyType type, const CurrencyConversionManager& recipes) {
    // The recipes are captured by reference further down, so the manager must outlive the wish.
    const auto howSoon = [type](AnyBuilding& building) -> Turn {
        const auto* converting = dynamic_cast<const ICurrencyConversionBuilding*>(&building);
        if (!converting) {
            return std::nullopt;
        }
        // Finished yields count before the recipe is looked at, as they only need collecting.
        if (HoldsProfit(building, type)) {
            return Ready;
        }
        const CurrencyConverter& converter = converting->GetCurrencyConverter();
        const bool isAvailable = building.IsAvailableForInteraction();
        if (!converter.CanYield(type) || !(isAvailable || building.IsUpgrading() || IsUnderConstruction(building))) {
            return std::nullopt;
        }
        // By now the building has the recipe and is either available or being worked on. So 2
        // means built or upgraded, 0 free to start at once, and 1 available but unable to start
        // now.
        return !isAvailable ? 2 : converting->CanConvertCurrencies() && converter.CanStartConversion() ? 0 : 1;
    };
    // A new building has no converter to ask yet, so its kind is looked up in the recipes. Upgrade
    // is taken out of the steps.
    return {.isBroughtBy =
                [type, &recipes](const AnyBuildingProperties& kind) {
                    return dynamic_cast<const ConversionValues*>(&kind) && recipes.CanYield(type, kind.buildingType);
                },
            .steps = AdviceStep::AllNow & ~AdviceStep::Upgrade,
            .howSoon = howSoon,
            .recipe = type};
}

} // namespace vtl
