#include "Model/Features/ShowMe/BuildingFeatures.h"

#include "Definitions/Buildings/IBuildingPropertiesList.h"
#include "Model/Core/Buildings/BuildingShopPopupRequest.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Economy/Conversions/CurrencyConversionManager.h"
#include "Model/World/ShowMe/EarningAnimationBuilders.h"
#include "Model/World/ShowMe/GameAnimationFactory.h"

namespace vtl {
namespace {

AnimationBuilder OpenShopForMissingStats() {
    return InTheCity(OpenPopupAnimationBuilder([](Game& game) {
        return std::make_shared<BuildingShopPopupRequest>(game.Get<GameState>().GetBuildingTypeForMissingStats());
    }));
}

AnimationBuilder OpenCommercialShop() {
    return GameAnimationFactory::BuildMoreBuildings(GameContext::Default, BuildingType::Commercial);
}

} // namespace

BuildingConstructionFeature::BuildingConstructionFeature(const IBuildingPropertiesList& buildings)
    : BuildingFeature(GameplayFeatureType::BuildingConstruction,
                      BuildingPropertiesListExtensions::GetBuildingConstructionRewardCurrencyTypes(buildings)) {}

AnimationBuilder BuildingConstructionFeature::CallToAction(CurrencyType type) {
    return GameAnimationBuilder({FindConstructionReward(GameContext::Default, type), OpenShopForMissingStats()});
}

BuildingProfitFeature::BuildingProfitFeature(const IBuildingPropertiesList& buildings)
    : BuildingFeature(GameplayFeatureType::BuildingProfit,
                      BuildingPropertiesListExtensions::GetBuildingProfitCurrencyTypes(buildings)) {}

AnimationBuilder BuildingProfitFeature::CallToAction(CurrencyType type) {
    return GameAnimationBuilder({FindProfit(GameContext::Default, type), OpenCommercialShop()});
}

BuildingUpgradeFeature::BuildingUpgradeFeature(const IBuildingPropertiesList& buildings)
    : BuildingFeature(GameplayFeatureType::BuildingUpgrade,
                      BuildingPropertiesListExtensions::GetBuildingUpgradeRewardCurrencyTypes(buildings)) {}

AnimationBuilder BuildingUpgradeFeature::CallToAction(CurrencyType type) {
    return GameAnimationBuilder({FindUpgradeReward(GameContext::Default, type), OpenShopForMissingStats()});
}

CurrencyConversionGameplayFeature::CurrencyConversionGameplayFeature(const CurrencyConversionManager& manager)
    : BuildingFeature(GameplayFeatureType::CurrencyConversion, {}),
      _manager(manager) {}

std::vector<CurrencyType> CurrencyConversionGameplayFeature::GetEarnableCurrencies() const {
    return _manager.GetYields();
}

const XPLevelRequirement& CurrencyConversionGameplayFeature::GetLevelRequirement() const {
    return _manager.GetLevelRequirement();
}

AnimationBuilder CurrencyConversionGameplayFeature::CallToAction(CurrencyType type) {
    return GameAnimationBuilder({FindConverter(GameContext::Default, type), OpenCommercialShop()});
}

} // namespace vtl
