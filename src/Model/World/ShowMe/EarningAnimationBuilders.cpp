#include "Model/World/ShowMe/EarningAnimationBuilders.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Model/World/Profit/CurrencyConverter.h"
#include "Model/World/Profit/ProfitBuilding.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"
#include "Model/World/ShowMe/GameAnimationFactory.h"
#include "Model/World/Tiles/ExpansionChest.h"

#include <utility>

namespace vtl {
namespace {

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
    const auto* kind = dynamic_cast<const CommercialValues*>(&building.GetBuildingProperties());
    return building.GetProfitPerInterval().Contains(type) || (kind && kind->profitCurrencyType == type);
}

// Null unless the building converts currencies.
const ProfitCollectionHandler* FindYields(const AnyBuilding& building) {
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
    return FindNearby(context,
                      {paysAndIs(BuildingState::WaitingForConstructionFinish), paysAndIs(BuildingState::Constructing)},
                      TryPressBuilding);
}

AnimationBuilder FindProfit(GameContext context, CurrencyType type) {
    const auto holdsIt = [type](ProfitBuilding& building) {
        return building.GetProfitCollectionHandler().ContainsProfit(type);
    };
    const auto works = [type](ProfitBuilding& building) {
        return building.GetProfitPerInterval().Contains(type) && building.IsAvailableForInteraction();
    };
    const auto willWork = [type](ProfitBuilding& building) {
        return (IsUnderConstruction(building) && WillMake(building, type)) || building.IsUpgrading();
    };
    const auto isLocked = [type](ProfitBuilding& building) {
        const BuildingState state = building.GetState();
        return (state == BuildingState::Locked || state == BuildingState::ExpansionLocked) && WillMake(building, type);
    };
    return FindNearby<ProfitBuilding>(context, {holdsIt, works, willWork, isLocked}, nullptr);
}

AnimationBuilder FindUpgradeReward(GameContext context, CurrencyType type) {
    const auto pays = [type](const AnyBuilding& building) {
        return IsRewardOfType(building.GetInstantUpgradeReward(), type) ||
               IsRewardOfType(building.GetTimedUpgradeReward(), type);
    };
    const auto isUpgrading = [pays](AnyBuilding& building) { return building.IsUpgrading() && pays(building); };
    const auto canUpgrade = [pays](AnyBuilding& building) { return building.CanUpgrade() && pays(building); };
    return FindNearby(context, {isUpgrading, canUpgrade}, TryPressBuilding);
}

AnimationBuilder FindConverter(GameContext context, CurrencyType type) {
    const auto openForIt = [type](AnyBuilding& building) {
        dynamic_cast<ICurrencyConversionBuilding&>(building).GetCurrencyConverter().SetSoughtYield(type);
        TryPressBuilding(building);
    };
    const auto holdsIt = [type](AnyBuilding& building) {
        return FindYields(building) && FindYields(building)->ContainsProfit(type);
    };
    const auto works = [](AnyBuilding& building) {
        return FindYields(building) && building.IsAvailableForInteraction();
    };
    const auto isFree = [works](AnyBuilding& building) {
        return works(building) && !FindYields(building)->HasProfit();
    };
    const auto willWork = [](AnyBuilding& building) {
        return FindYields(building) && (IsUnderConstruction(building) || building.IsUpgrading());
    };
    return FindNearby(context, {holdsIt, isFree, works, willWork}, openForIt);
}

AnimationBuilder FindExpansionChest(GameContext context, CurrencyType type) {
    const auto holdsIt = [type](ExpansionChest& chest) { return chest.CanContainCurrency(type); };
    const auto isOpenable = [holdsIt](ExpansionChest& chest) { return chest.IsOpenable() && holdsIt(chest); };
    const auto pressIfLocked = [](ExpansionChest& chest) {
        if (!chest.IsOpenable()) {
            chest.OnPressed();
        }
    };
    return FindGridObjectAnimationBuilder<ExpansionChest>(true, context, {isOpenable, holdsIt}, pressIfLocked);
}

} // namespace vtl
