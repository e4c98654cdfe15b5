/*
 * Holds bare pointers to the registered features and answers two questions about them: what earns
 * a currency now, and what opens at a level. Each query filters the list and then sorts a fresh
 * copy, so nothing is cached and a changed state shows at the next call. Both sorts are stable, so
 * ties stay in the order of registration.
 */
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"

#include "Model/Core/XPLevel/XPLevelRequirement.h"

#include <algorithm>
#include <array>
#include <tuple>

namespace vtl {
namespace {

// Null means that the feature has no level requirement. The cast must be dynamic, as the two
// interfaces are unrelated and only the concrete feature joins them.
const XPLevelRequirement* FindRequirement(const IGameplayFeature& feature) {
    const auto* limited = dynamic_cast<const IHasLevelRequirement*>(&feature);
    return limited ? &limited->GetLevelRequirement() : nullptr;
}

// The city's features register as their managers are built, which is no order to show them in.
std::ptrdiff_t GetPlaceAmongNews(const IGameplayFeature* feature) {
    using enum GameplayFeatureType;
    constexpr std::array order{
        CurrencyConversion,  DailyRewards,      OngoingQuests,        DailyQuests,    TreasureChestWooden,
        TreasureChestSilver, TreasureChestGold, TreasureChestDiamond, WheelOfFortune, Citydex,
        Leaderboard,         KeyDeals,          CurrenciesTrader};
    // CurrencyConversion gives 0 and TreasureChestWooden 4; a type that is not listed gives 13,
    // the array's size, and so comes last.
    return std::ranges::find(order, feature->GetGameplayFeatureType()) - order.begin();
}

bool CanEarn(const IGameplayFeatureWithCurrency& feature, CurrencyType type) {
    return std::ranges::any_of(feature.GetEarnableCurrencies(), [type](CurrencyType earnable) {
        // This works one way only: a request for LevelUp does not match a feature that earns just
        // XP.
        return earnable == type || (type == CurrencyType::XP && earnable == CurrencyType::LevelUp);
    });
}

} // namespace

void GameplayFeaturesCollection::RegisterFeature(IGameplayFeature& feature) {
    // Added before the event, so handlers that query the collection already find it. The pointer
    // stays until DeregisterFeature(), which must come before the feature is destroyed.
    _features.push_back(&feature);
    RegisterFeatureEvent.Raise(feature);
}

void GameplayFeaturesCollection::RegisterFeatures(std::span<IGameplayFeature* const> features) {
    for (IGameplayFeature* feature : features) {
        RegisterFeature(*feature);
    }
}

void GameplayFeaturesCollection::DeregisterFeature(IGameplayFeature& feature) {
    if (const auto found = std::ranges::find(_features, &feature); found != _features.end()) {
        _features.erase(found);
    }
    // Raised after the removal, and also for a feature that was not in the list.
    DeregisterFeatureEvent.Raise(feature);
}

void GameplayFeaturesCollection::DeregisterFeatures(std::span<IGameplayFeature* const> features) {
    for (IGameplayFeature* feature : features) {
        DeregisterFeature(*feature);
    }
}

std::vector<IGameplayFeatureWithCurrency*>
GameplayFeaturesCollection::GetGameplayFeaturesForCurrency(CurrencyType type) const {
    std::vector<IGameplayFeatureWithCurrency*> features;
    for (IGameplayFeature* feature : _features) {
        auto* earning = dynamic_cast<IGameplayFeatureWithCurrency*>(feature);
        if (earning && earning->IsAvailable() && CanEarn(*earning, type)) {
            features.push_back(earning);
        }
    }
    const auto toRank = [this](const IGameplayFeatureWithCurrency* feature) {
        const auto* requirement = FindRequirement(*feature);
        const auto featureType = feature->GetGameplayFeatureType();
        // False sorts before true, so a feature without requirement (false, 0) precedes one
        // unlocked at level 5 (false, 5), and both precede one still locked until level 3 (true,
        // 3).
        return std::tuple(requirement && !requirement->IsUnlocked(), requirement ? requirement->GetUnlockLevel() : 0,
                          _properties.GetSortOrder(featureType), featureType);
    };
    std::ranges::stable_sort(features, {}, toRank);
    return features;
}

std::vector<IGameplayFeature*> GameplayFeaturesCollection::GetGameplayFeaturesUnlockedAtLevel(int level) const {
    std::vector<IGameplayFeature*> features;
    std::ranges::copy_if(_features, std::back_inserter(features), [level](const IGameplayFeature* feature) {
        const auto* requirement = FindRequirement(*feature);
        // Features without a requirement match no level, not even 0. Availability is not asked
        // here.
        return requirement && requirement->GetUnlockLevel() == level;
    });
    std::ranges::stable_sort(features, {}, GetPlaceAmongNews);
    return features;
}

} // namespace vtl
