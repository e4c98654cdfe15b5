/*
 * Answers two questions for construction, profit, upgrades and conversion: which currencies can be
 * earned, and how to lead the player there. The first three take their currencies from the
 * building list once, while conversion asks its manager at each call. CallToAction turns the
 * currency into a Wish and gives it to ShowAdvice, which makes a builder that is run later with
 * the game.
 */
#include "Model/Features/ShowMe/BuildingFeatures.h"

#include "Definitions/Buildings/IBuildingPropertiesList.h"
#include "Model/Core/Animations/AnimationBuilders.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Economy/Conversions/CurrencyConversionManager.h"
#include "Model/World/ShowMe/Advice.h"

namespace vtl {
BuildingConstructionFeature::BuildingConstructionFeature(const IBuildingPropertiesList& buildings)
    : BuildingFeature(GameplayFeatureType::BuildingConstruction,
                      BuildingPropertiesListExtensions::GetBuildingConstructionRewardCurrencyTypes(buildings)) {}

// Any new building brings it, so it may as well be one that the city needs.
AnimationBuilder BuildingConstructionFeature::CallToAction(CurrencyType type) {
    // The building type is looked up when the animation is built, not when CallToAction runs,
    // because it needs the Game and should fit the city as it is by then.
    return [type](Game& game) {
        Wish wish = Wish::ForConstructionReward(type, game.Get<GameState>().GetBuildingTypeForMissingStats());
        wish.isNearby = true;
        return ShowAdvice(GameContext::Default, wish)(game);
    };
}

BuildingProfitFeature::BuildingProfitFeature(const IBuildingPropertiesList& buildings)
    : BuildingFeature(GameplayFeatureType::BuildingProfit,
                      BuildingPropertiesListExtensions::GetBuildingProfitCurrencyTypes(buildings)) {}

AnimationBuilder BuildingProfitFeature::CallToAction(CurrencyType type) {
    // Nothing in this wish depends on the game, so it is made at once and the builder needs no
    // lambda around it.
    Wish wish = Wish::ForProfit(type);
    wish.isNearby = true;
    return ShowAdvice(GameContext::Default, wish);
}

BuildingUpgradeFeature::BuildingUpgradeFeature(const IBuildingPropertiesList& buildings)
    : BuildingFeature(GameplayFeatureType::BuildingUpgrade,
                      BuildingPropertiesListExtensions::GetBuildingUpgradeRewardCurrencyTypes(buildings)) {}

AnimationBuilder BuildingUpgradeFeature::CallToAction(CurrencyType type) {
    // Comes second in the list below, behind the wish for an upgrade that pays the currency. It
    // ignores the currency and goes by the city's missing stats alone.
    const AnimationBuilder buildOne = [](Game& game) {
        const Wish wish = Wish::ForNew(game.Get<GameState>().GetBuildingTypeForMissingStats());
        return ShowAdvice(GameContext::Default, wish)(game);
    };
    return GameAnimationBuilder({ShowAdvice(GameContext::Default, Wish::ForUpgradeReward(type)), buildOne});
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
    return ShowAdvice(GameContext::Default, Wish::ForExchange(type, _manager));
}

} // namespace vtl
