/*
 * Builds the searches that lead to a building or chest paying a given currency. Each function
 * lists its filters from the soonest payment to the latest, and the first filter that finds
 * something decides, so their order is their priority. The searches run later than these
 * functions, which is why the lambdas capture by value. What the player can collect at once is
 * shown but not pressed.
 */
#include "Model/World/ShowMe/EarningAnimationBuilders.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Model/World/Expansions/ExpansionBlock.h"
#include "Model/World/Profit/CurrencyConverter.h"
#include "Model/World/Profit/ProfitBuilding.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"
#include "Model/World/ShowMe/GameAnimationFactory.h"
#include "Model/World/Tiles/ExpansionChest.h"

#include <utility>

namespace vtl {
namespace {

// In the city the search stays on the open island, even if it finds nothing there. For an event it
// may leave that island.
template <class T = AnyBuilding>
AnimationBuilder FindNearby(GameContext context, const std::vector<GridObjectFilter<T>>& filters,
                            GridObjectAction<T> action) {
    return FindGridObjectAnimationBuilder<T>(context != GameContext::Default, context, filters, std::move(action));
}

bool IsUnderConstruction(const AnyBuilding& building) {
    return building.GetState() == BuildingState::Constructing ||
           building.GetState() == BuildingState::WaitingForConstructionFinish;
}

// A new building has no figures before it is finished.
bool WillMake(const ProfitBuilding& building, CurrencyType type) {
    // Null for kinds without commercial values; then only the profit per interval counts.
    const auto* kind = dynamic_cast<const CommercialValues*>(&building.GetBuildingProperties());
    return building.GetProfitPerInterval().Contains(type) || (kind && kind->profitCurrencyType == type);
}

// Null unless the building converts currencies.
const ProfitCollectionHandler* FindYields(const AnyBuilding& building) {
    // The cast to a reference throws if it fails, so each building that converts currencies must
    // be an IProfitBuilding too.
    return dynamic_cast<const ICurrencyConversionBuilding*>(&building)
               ? &dynamic_cast<const IProfitBuilding&>(building).GetProfitCollectionHandler()
               : nullptr;
}

} // namespace

AnimationBuilder FindConstructionReward(GameContext context, CurrencyType type) {
    const auto paysAndIs = [type](BuildingState state) {
        return [type, state](AnyBuilding& building) {
            return building.GetState() == state &&
                   IsRewardOfType(building.GetBuildingProperties().constructionReward, type);
        };
    };
    // A finished building pays as soon as it is opened, so it goes before those still being built.
    // TryPressBuilding leaves the finished one alone and opens only the other.
    return FindNearby(context,
                      {paysAndIs(BuildingState::WaitingForConstructionFinish), paysAndIs(BuildingState::Constructing)},
                      TryPressBuilding);
}

AnimationBuilder FindProfit(GameContext context, CurrencyType type) {
    const auto holdsIt = [type](ProfitBuilding& building) {
        return building.GetProfitCollectionHandler().ContainsProfit(type);
    };
    const auto makes = [type](ProfitBuilding& building) {
        return building.GetProfitPerInterval().Contains(type) && building.IsAvailableForInteraction();
    };
    // Stricter than makes, so it has to stand before it in the list: behind it, it could never
    // find anything new, and a shop without staff might be shown while another one earns.
    const auto works = [makes](ProfitBuilding& building) {
        return makes(building) && building.IsOperational() && building.GetEmployees() > 0;
    };
    const auto willWork = [type](ProfitBuilding& building) {
        return (IsUnderConstruction(building) && WillMake(building, type)) || building.IsUpgrading();
    };
    // Locked itself, but on land that is not: the player needs no expansion first.
    const auto isLocked = [type](ProfitBuilding& building) {
        return building.GetState() == BuildingState::Locked && !building.IsExpansionLocked() &&
               WillMake(building, type);
    };
    // Asked again when the action runs, as profit may have come in since the search. A building
    // that holds the currency is only shown, so that the player collects it.
    const auto pressUnlessItHoldsIt = [holdsIt](ProfitBuilding& building) {
        if (!holdsIt(building)) {
            TryPressBuilding(building);
        }
    };
    return FindNearby<ProfitBuilding>(context, {holdsIt, works, makes, willWork, isLocked}, pressUnlessItHoldsIt);
}

// The first upgrades of a building pay nothing dear: the higher its level, the sooner it will.
AnimationBuilder FindUpgradeReward(GameContext context, CurrencyType type) {
    const auto pays = [type](AnyBuilding& building) {
        return building.CanUpgrade() && (IsRewardOfType(building.GetInstantUpgradeReward(), type) ||
                                         IsRewardOfType(building.GetTimedUpgradeReward(), type));
    };
    // A reward in this currency outranks any level, so pays goes to the front. Buildings already
    // upgrading go to the end, as they are the last resort.
    std::vector<GridObjectFilter<AnyBuilding>> filters = UpgradableFromHighestLevel();
    filters.insert(filters.begin(), pays);
    filters.emplace_back(&AnyBuilding::IsUpgrading);
    return FindGridObjectAnimationBuilder<AnyBuilding>(true, context, filters, TryPressBuilding);
}

// Not every building that converts something has a recipe for this.
AnimationBuilder FindConverter(GameContext context, CurrencyType type) {
    // FindYields is null for buildings that convert nothing, hence the check before its use.
    const auto holdsIt = [type](AnyBuilding& building) {
        return FindYields(building) && FindYields(building)->ContainsProfit(type);
    };
    const auto canMakeIt = [type](const AnyBuilding& building) {
        const auto* converting = dynamic_cast<const ICurrencyConversionBuilding*>(&building);
        return converting && converting->GetCurrencyConverter().CanYield(type);
    };
    const auto works = [canMakeIt](AnyBuilding& building) {
        return canMakeIt(building) && building.IsAvailableForInteraction();
    };
    const auto isFree = [works](AnyBuilding& building) {
        // Has to come before the cast below, which throws for a building that is no converter.
        if (!works(building)) {
            return false;
        }
        const auto& converting = dynamic_cast<const ICurrencyConversionBuilding&>(building);
        return converting.CanConvertCurrencies() && converting.GetCurrencyConverter().CanStartConversion();
    };
    // Being built or upgraded, it can't convert yet, but it has the recipe, so it is still better
    // than nothing.
    const auto willWork = [canMakeIt](AnyBuilding& building) {
        return canMakeIt(building) && (IsUnderConstruction(building) || building.IsUpgrading());
    };
    const auto openForIt = [type, holdsIt](AnyBuilding& building) {
        if (!holdsIt(building)) {
            // Set before the press, so that the converter knows what is sought by the time the
            // building opens. The cast holds because each of the four filters accepts converters
            // only.
            dynamic_cast<ICurrencyConversionBuilding&>(building).GetCurrencyConverter().SetSoughtYield(type);
            TryPressBuilding(building);
        }
    };
    return FindGridObjectAnimationBuilder<AnyBuilding>(true, context, {holdsIt, isFree, works, willWork}, openForIt);
}

AnimationBuilder FindExpansionChest(GameContext context, CurrencyType type) {
    const auto holdsIt = [type](ExpansionChest& chest) { return chest.CanContainCurrency(type); };
    // Three passes: a chest that can be opened now, then one on land the player can unlock, then
    // any that can contain the currency.
    const auto isOpenable = [holdsIt](ExpansionChest& chest) { return chest.IsOpenable() && holdsIt(chest); };
    const auto isForSale = [holdsIt](ExpansionChest& chest) {
        const ExpansionBlock* land = chest.GetExpansionBlock();
        return land && land->IsPlayerUnlockable() && holdsIt(chest);
    };
    // Pressed whenever it can't be opened yet, which includes chests found by the last filter. One
    // that can be opened is left for the player to tap.
    const auto pressIfLocked = [](ExpansionChest& chest) {
        if (!chest.IsOpenable()) {
            chest.OnPressed();
        }
    };
    return FindGridObjectAnimationBuilder<ExpansionChest>(true, context, {isOpenable, isForSale, holdsIt},
                                                          pressIfLocked);
}

} // namespace vtl
