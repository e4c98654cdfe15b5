#include "Model/Economy/Conversions/CurrencyConversionManager.h"

#include "Model/Core/Balance/Balance.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"

#include <algorithm>
#include <utility>

namespace vtl {

CurrencyConversionManager::CurrencyConversionManager(StorageDictionary storage, const Dependencies& dependencies)
    : DailyManager(std::move(storage), dependencies.runner, 0),
      _properties(dependencies.properties),
      _balance(dependencies.balance),
      _rewardedAds(dependencies.rewardedAds),
      _levelRequirement(dependencies.unlocks.GetXPLevelRequirement(dependencies.featureType, _properties.unlockLevel)) {
    TryLapseDay();
    StartLapseDayRoutine();
    _levelRequirement->UnlockedEvent.Subscribe(this, &CurrencyConversionManager::OnUnlocked);
}

std::vector<CurrencyConversionProperties> CurrencyConversionManager::GetAvailableConversions() const {
    std::vector<CurrencyConversionProperties> recipes;
    if (IsFeatureEnabled()) {
        recipes = _properties.allCurrencyConversionProperties;
    }
    recipes.insert(recipes.end(), _registered.begin(), _registered.end());
    std::erase_if(recipes, [this](const CurrencyConversionProperties& recipe) {
        return !_balance.AreCurrenciesAvailable({recipe.fromCurrency, recipe.toCurrency});
    });
    std::ranges::stable_partition(recipes, [](const CurrencyConversionProperties& recipe) {
        return !Balance::IsDefaultCurrency(recipe.fromCurrency.ToCurrencyType()) ||
               !Balance::IsDefaultCurrency(recipe.toCurrency.ToCurrencyType());
    });
    return recipes;
}

std::vector<CurrencyConversionProperties> CurrencyConversionManager::GetAffordableConversions() const {
    if (!_levelRequirement->IsUnlocked()) {
        return {};
    }
    auto recipes = GetAvailableConversions();
    std::erase_if(recipes, [this](const auto& recipe) { return !_balance.CanAfford(recipe.fromCurrency); });
    return recipes;
}

void CurrencyConversionManager::AddCurrencyConversions(std::span<const CurrencyConversionProperties> recipes) {
    _registered.insert(_registered.end(), recipes.begin(), recipes.end());
    CurrencyConversionsChangedEvent.Raise();
}

void CurrencyConversionManager::RemoveCurrencyConversions(std::span<const CurrencyConversionProperties> recipes) {
    for (const CurrencyConversionProperties& recipe : recipes) {
        if (const auto found = std::ranges::find(_registered, recipe); found != _registered.end()) {
            _registered.erase(found);
        }
    }
    CurrencyConversionsChangedEvent.Raise();
}

bool CurrencyConversionManager::CanSpeedUpConversionWithVideo() const {
    return HasVideosLeft() && _properties.goldSpeedUpType != GoldSpeedUpType::GoldOnly;
}

bool CurrencyConversionManager::CanSpeedUpWithGold() const {
    const GoldSpeedUpType type = _properties.goldSpeedUpType;
    return type == GoldSpeedUpType::Addition ? !HasVideosLeft() : type != GoldSpeedUpType::Disabled;
}

} // namespace vtl
