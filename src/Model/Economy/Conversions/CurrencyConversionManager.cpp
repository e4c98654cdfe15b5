/*
 * Builds the list of conversions on offer from the configured recipes and those registered at run
 * time, and decides how a conversion may be sped up. GetAffordableConversions, GetYields and
 * CanYield start from the result of GetAvailableConversions, which is built anew on each call from
 * the balance and the time. The speed-up checks use the configured mode and a count of today's
 * videos that returns to zero when a day lapses.
 */
#include "Model/Economy/Conversions/CurrencyConversionManager.h"

#include "Foundation/Utilities/EnumExtensions.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"
#include "Model/Core/Time/AntiCheatDateTime.h"

#include <algorithm>
#include <optional>
#include <set>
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
    // A copy of the whole offer is needed, as erase_if moves the elements of recipes while it
    // runs, and a recipe may count on another that is dropped in the same pass.
    const auto offered = recipes;
    std::erase_if(recipes,
                  [&](const CurrencyConversionProperties& recipe) { return !IsWorthStarting(recipe, offered); });
    // Stable, so that within both groups the configured recipes stay ahead of the registered ones.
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

std::vector<CurrencyType> CurrencyConversionManager::GetYields() const {
    // The set drops duplicates, so two recipes with the same yield give one entry, and the result
    // follows the order of CurrencyType.
    std::set<CurrencyType> yields;
    for (const CurrencyConversionProperties& recipe : GetAvailableConversions()) {
        yields.insert(recipe.toCurrency.ToCurrencyType());
    }
    return {yields.begin(), yields.end()};
}

bool CurrencyConversionManager::CanYield(CurrencyType type, BuildingType converter) const {
    return std::ranges::any_of(GetAvailableConversions(), [=](const CurrencyConversionProperties& recipe) {
        return recipe.toCurrency.IsMatchingName(type) && EnumExtensions::Contains(recipe.buildingTypes, converter);
    });
}

// What an event's recipe yields must come before the end, with time left for a recipe that takes it.
bool CurrencyConversionManager::IsWorthStarting(const CurrencyConversionProperties& recipe,
                                                std::span<const CurrencyConversionProperties> all) const {
    const CurrencyType yield = recipe.toCurrency.ToCurrencyType();
    if (Balance::IsDefaultCurrency(yield)) {
        return true;
    }
    // The shortest duration among the recipes that take the yield, or empty if none does.
    std::optional<float> next;
    for (const CurrencyConversionProperties& other : all) {
        if (other.fromCurrency.IsMatchingName(yield)) {
            next = std::min(next.value_or(other.duration), other.duration);
        }
    }
    // With 600 seconds left, a recipe of 300 seconds whose yield feeds others of 200 and 400
    // passes, as 600 > 300 + 200. With exactly 500 left it fails.
    const engine::TimeSpan left = _balance.GetEndOfAvailability(yield) - AntiCheatDateTime::GetUtcNow();
    return left.GetTotalSeconds() > recipe.duration + next.value_or(0);
}

void CurrencyConversionManager::AddCurrencyConversions(std::span<const CurrencyConversionProperties> recipes) {
    _registered.insert(_registered.end(), recipes.begin(), recipes.end());
}

void CurrencyConversionManager::RemoveCurrencyConversions(std::span<const CurrencyConversionProperties> recipes) {
    for (const CurrencyConversionProperties& recipe : recipes) {
        // One equal entry goes for each recipe given, so a recipe registered twice needs two
        // removals. One that is not registered is passed over.
        if (const auto found = std::ranges::find(_registered, recipe); found != _registered.end()) {
            _registered.erase(found);
        }
    }
}

bool CurrencyConversionManager::CanSpeedUpConversionWithVideo() const {
    // Disabled turns off only the gold, so videos still work in that mode.
    return HasVideosLeft() && _properties.goldSpeedUpType != GoldSpeedUpType::GoldOnly;
}

bool CurrencyConversionManager::CanSpeedUpWithGold() const {
    const GoldSpeedUpType type = _properties.goldSpeedUpType;
    // In Addition mode gold takes over once today's videos are used up.
    return type == GoldSpeedUpType::Addition ? !HasVideosLeft() : type != GoldSpeedUpType::Disabled;
}

} // namespace vtl
