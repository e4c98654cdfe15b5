/*
 * Offers the trader's deals as a way to earn, tied to a level and to the island where his building
 * stands. The currencies and the island are settled in the constructor, while the level
 * requirement comes from the trader on demand.
 */
#pragma once

#include "Definitions/Islands/IslandEnums.h"
#include "Model/Core/GameplayFeatures/GameplayFeature.h"

#include <optional>
#include <vector>

namespace vtl {

class CurrenciesTrader;
class IslandsManager;

// Earning by the trader's deals.
class CurrenciesTraderGameplayFeature : public IGameplayFeatureWithCurrency, public IHasLevelRequirement {
public:
    CurrenciesTraderGameplayFeature(const CurrenciesTrader& trader, const IslandsManager& islands);

    GameplayFeatureType GetGameplayFeatureType() const override { return GameplayFeatureType::CurrenciesTrader; }
    // Tells only whether the island was found; the level is a separate question.
    bool IsAvailable() const override { return _islandId.has_value(); }
    const XPLevelRequirement& GetLevelRequirement() const override;
    std::vector<CurrencyType> GetEarnableCurrencies() const override { return _earnableCurrencies; }
    // To his hut, or else to the way to his island.
    AnimationBuilder CallToAction(CurrencyType type) override;

private:
    // Not owned, and has to outlive this feature.
    const CurrenciesTrader& _trader;
    std::vector<CurrencyType> _earnableCurrencies;
    std::optional<IslandId> _islandId;
};

} // namespace vtl
