#include "Model/Features/ShowMe/BuildingFeatures.h"

#include "Definitions/Buildings/IBuildingPropertiesList.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Economy/Conversions/CurrencyConversionManager.h"
#include "Model/World/ShowMe/Advice.h"
#include "Model/World/ShowMe/EarningAnimationBuilders.h"

namespace vtl {
namespace {

// Any new building brings the reward, so it may as well be one that the city needs.
AnimationBuilder BuildWhatIsMissing() {
    return [](Game& game) {
        Wish wish = Wish::ForMore(game.Get<GameState>().GetBuildingTypeForMissingStats());
        wish.growsWithLevel = wish.isBroughtByWork = false;
        return ShowAdvice(GameContext::Default, wish)(game);
    };
}

} // namespace

BuildingConstructionFeature::BuildingConstructionFeature(const IBuildingPropertiesList& buildings)
    : BuildingFeature(GameplayFeatureType::BuildingConstruction,
                      BuildingPropertiesListExtensions::GetBuildingConstructionRewardCurrencyTypes(buildings)) {}

AnimationBuilder BuildingConstructionFeature::CallToAction(CurrencyType type) {
    return GameAnimationBuilder({FindConstructionReward(GameContext::Default, type), BuildWhatIsMissing()});
}

BuildingProfitFeature::BuildingProfitFeature(const IBuildingPropertiesList& buildings)
    : BuildingFeature(GameplayFeatureType::BuildingProfit,
                      BuildingPropertiesListExtensions::GetBuildingProfitCurrencyTypes(buildings)) {}

AnimationBuilder BuildingProfitFeature::CallToAction(CurrencyType type) {
    return GameAnimationBuilder(
        {FindProfit(GameContext::Default, type), ShowAdvice(GameContext::Default, Wish::ForProfit(type))});
}

BuildingUpgradeFeature::BuildingUpgradeFeature(const IBuildingPropertiesList& buildings)
    : BuildingFeature(GameplayFeatureType::BuildingUpgrade,
                      BuildingPropertiesListExtensions::GetBuildingUpgradeRewardCurrencyTypes(buildings)) {}

AnimationBuilder BuildingUpgradeFeature::CallToAction(CurrencyType type) {
    return GameAnimationBuilder({FindUpgradeReward(GameContext::Default, type), BuildWhatIsMissing()});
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
    return GameAnimationBuilder({FindConverter(GameContext::Default, type),
                                 ShowAdvice(GameContext::Default, Wish::ForExchange(type, _manager))});
}

} // namespace vtl
