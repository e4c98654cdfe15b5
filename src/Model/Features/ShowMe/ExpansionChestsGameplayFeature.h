#pragma once

#include "Engine/Base/Subscriber.h"
#include "Model/Core/GameplayFeatures/GameplayFeature.h"

#include <vector>

namespace vtl {

class BuildingPropertiesList;
class IslandsManager;

// Earning by the chests on the land of the city's islands, for as long as one stands there or is still to come.
class ExpansionChestsGameplayFeature : public IGameplayFeatureWithCurrency, public engine::Subscriber {
public:
    ExpansionChestsGameplayFeature(const IslandsManager& islands, const BuildingPropertiesList& buildings);

    GameplayFeatureType GetGameplayFeatureType() const override { return GameplayFeatureType::ExpansionChests; }
    bool IsAvailable() const override { return _hasPendingChests; }
    std::vector<CurrencyType> GetEarnableCurrencies() const override;
    // To a chest, or else to an island that is still to be won.
    AnimationBuilder CallToAction(CurrencyType type) override;

private:
    void UpdatePendingChests();

    const IslandsManager& _islands;
    std::vector<CurrencyType> _earnableCurrencies;
    bool _hasPendingChests = false;
};

} // namespace vtl
