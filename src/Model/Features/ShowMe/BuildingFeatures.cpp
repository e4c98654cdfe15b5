#include "Model/Features/ShowMe/BuildingFeatures.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Definitions/Buildings/IBuildingPropertiesList.h"
#include "Model/Core/Buildings/BuildingShopPopupRequest.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Economy/Conversions/CurrencyConversionManager.h"
#include "Model/World/Profit/CommercialBuilding.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"
#include "Model/World/ShowMe/GameAnimationFactory.h"

#include <algorithm>

namespace vtl {
namespace {

template <class T>
AnimationBuilder FindHereOrElse(const std::vector<GridObjectFilter<T>>& filters, GridObjectAction<T> action,
                                AnimationBuilder otherwise) {
    return GameAnimationBuilder(
        {FindGridObjectAnimationBuilder<T>(false, GameContext::Default, filters, std::move(action)),
         std::move(otherwise)});
}

AnimationBuilder OpenShopForMissingStats() {
    return OpenPopupAnimationBuilder([](Game& game) {
        return std::make_shared<BuildingShopPopupRequest>(game.Get<GameState>().GetBuildingTypeForMissingStats());
    });
}

AnimationBuilder OpenCommercialShop() {
    return OpenPopupAnimationBuilder(
        [](Game&) { return std::make_shared<BuildingShopPopupRequest>(BuildingShopTabs::Commercial); });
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

GridObjectFilter<ProfitBuilding> HoldsProfit(CurrencyType type) {
    return [type](ProfitBuilding& building) { return building.GetProfitCollectionHandler().ContainsProfit(type); };
}

} // namespace

BuildingConstructionFeature::BuildingConstructionFeature(const IBuildingPropertiesList& buildings)
    : BuildingFeature(GameplayFeatureType::BuildingConstruction,
                      BuildingPropertiesListExtensions::GetBuildingConstructionRewardCurrencyTypes(buildings)) {}

AnimationBuilder BuildingConstructionFeature::CallToAction(CurrencyType type) {
    const auto paysAndIs = [type](BuildingState state) {
        return [type, state](Building& building) {
            return building.GetState() == state &&
                   IsRewardOfType(building.GetBuildingProperties().constructionReward, type);
        };
    };
    return FindHereOrElse<Building>(
        {paysAndIs(BuildingState::WaitingForConstructionFinish), paysAndIs(BuildingState::Constructing)},
        TryPressBuilding, OpenShopForMissingStats());
}

BuildingProfitFeature::BuildingProfitFeature(const IBuildingPropertiesList& buildings)
    : BuildingFeature(GameplayFeatureType::BuildingProfit,
                      BuildingPropertiesListExtensions::GetBuildingProfitCurrencyTypes(buildings)) {}

AnimationBuilder BuildingProfitFeature::CallToAction(CurrencyType type) {
    const auto works = [type](ProfitBuilding& building) {
        return building.GetProfitPerInterval().Contains(type) && building.IsAvailableForInteraction();
    };
    const auto willWork = [type](ProfitBuilding& building) {
        return (IsUnderConstruction(building) && WillMake(building, type)) || building.IsUpgrading();
    };
    return FindHereOrElse<ProfitBuilding>({HoldsProfit(type), works, willWork}, nullptr, OpenCommercialShop());
}

BuildingUpgradeFeature::BuildingUpgradeFeature(const IBuildingPropertiesList& buildings)
    : BuildingFeature(GameplayFeatureType::BuildingUpgrade,
                      BuildingPropertiesListExtensions::GetBuildingUpgradeRewardCurrencyTypes(buildings)) {}

AnimationBuilder BuildingUpgradeFeature::CallToAction(CurrencyType type) {
    const auto pays = [type](const Building& building) {
        return IsRewardOfType(building.GetInstantUpgradeReward(), type) ||
               IsRewardOfType(building.GetTimedUpgradeReward(), type);
    };
    return FindHereOrElse<Building>({[pays](Building& building) { return building.IsUpgrading() && pays(building); },
                                     [pays](Building& building) { return building.CanUpgrade() && pays(building); }},
                                    TryPressBuilding, OpenShopForMissingStats());
}

CurrencyConversionGameplayFeature::CurrencyConversionGameplayFeature(CurrencyConversionManager& manager)
    : BuildingFeature(GameplayFeatureType::CurrencyConversion, {}),
      _manager(manager) {
    UpdateEarnableCurrencies();
    manager.CurrencyConversionsChangedEvent.Subscribe(this,
                                                      &CurrencyConversionGameplayFeature::UpdateEarnableCurrencies);
}

const XPLevelRequirement& CurrencyConversionGameplayFeature::GetLevelRequirement() const {
    return _manager.GetLevelRequirement();
}

AnimationBuilder CurrencyConversionGameplayFeature::CallToAction(CurrencyType type) {
    const auto isFree = [](CommercialBuilding& shop) {
        return shop.IsAvailableForInteraction() && !shop.GetProfitCollectionHandler().HasProfit();
    };
    const auto willWork = [](CommercialBuilding& shop) { return IsUnderConstruction(shop) || shop.IsUpgrading(); };
    return FindHereOrElse<CommercialBuilding>(
        {HoldsProfit(type), isFree, &AnyBuilding::IsAvailableForInteraction, willWork}, TryPressBuilding,
        OpenCommercialShop());
}

void CurrencyConversionGameplayFeature::UpdateEarnableCurrencies() {
    _earnableCurrencies.clear();
    for (const auto& recipe : _manager.GetAvailableConversions()) {
        const CurrencyType type = recipe.toCurrency.ToCurrencyType();
        if (std::ranges::find(_earnableCurrencies, type) == _earnableCurrencies.end()) {
            _earnableCurrencies.push_back(type);
        }
    }
}

} // namespace vtl
