#pragma once

#include "Definitions/Economy/CurrencyConversionsProperties.h"
#include "Definitions/Features/GameplayFeaturesProperties.h"
#include "Engine/Base/Event.h"
#include "Model/Core/Time/DailyManager.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"

#include <memory>
#include <span>
#include <vector>

namespace vtl {

class Balance;
class GameplayFeaturesUnlockManager;
class RewardedAdsManager;

// Which currencies the buildings of one part of the game can turn into others, and how that may be sped up today.
class CurrencyConversionManager : public DailyManager {
public:
    struct Dependencies {
        const CurrencyConversionsProperties& properties;
        const Balance& balance;
        RoutineRunner& runner;
        RewardedAdsManager& rewardedAds;
        const GameplayFeaturesUnlockManager& unlocks;
        GameplayFeatureType featureType = GameplayFeatureType::CurrencyConversion;
    };

    CurrencyConversionManager(StorageDictionary storage, const Dependencies& dependencies);

    bool IsFeatureEnabled() const { return _properties.enabled; } // live events bring their recipes all the same
    XPLevelRequirement& GetLevelRequirement() const { return *_levelRequirement; }
    RewardedAdsManager& GetRewardedAdsManager() const { return _rewardedAds; }

    // Whose currencies exist now, and still will when they pay; at any level of the player. Those with a currency of an
    // event come first.
    std::vector<CurrencyConversionProperties> GetAvailableConversions() const;
    std::vector<CurrencyConversionProperties> GetAffordableConversions() const; // none before the feature is unlocked
    std::vector<CurrencyType> GetYields() const;                                // of the available ones
    bool CanYield(CurrencyType type, BuildingType converter) const;             // an available one, there
    void AddCurrencyConversions(std::span<const CurrencyConversionProperties> recipes);
    void RemoveCurrencyConversions(std::span<const CurrencyConversionProperties> recipes);
    void AddCurrencyConversion(const CurrencyConversionProperties& recipe) { AddCurrencyConversions({&recipe, 1}); }
    void RemoveCurrencyConversion(const CurrencyConversionProperties& recipe) {
        RemoveCurrencyConversions({&recipe, 1});
    }

    bool CanSpeedUpConversionWithVideo() const;
    bool CanSpeedUpWithGold() const;
    void ConversionSpedUpWithVideo() { ++_conversionsSpedUpWithVideosToday; }

protected:
    void OnDayLapsed(engine::TimeSpan) override { _conversionsSpedUpWithVideosToday = 0; }

private:
    bool HasVideosLeft() const { return _conversionsSpedUpWithVideosToday < _properties.maximumAmountOfVideosPerDay; }
    bool IsWorthStarting(const CurrencyConversionProperties& recipe,
                         std::span<const CurrencyConversionProperties> all) const;

    const CurrencyConversionsProperties& _properties;
    const Balance& _balance;
    RewardedAdsManager& _rewardedAds;
    std::unique_ptr<XPLevelRequirement> _levelRequirement;
    std::vector<CurrencyConversionProperties> _registered;
    int _conversionsSpedUpWithVideosToday = 0; // not saved
};

} // namespace vtl
