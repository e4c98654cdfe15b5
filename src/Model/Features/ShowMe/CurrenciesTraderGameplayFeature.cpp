/*
 * Presents the trader as a source of currencies. The constructor copies his currency hierarchy and
 * looks up the island of his building, and that island then decides whether the feature is
 * available and where CallToAction leads. The level requirement is asked of the trader each time.
 */
#include "Model/Features/ShowMe/CurrenciesTraderGameplayFeature.h"

#include "Engine/Base/Log.h"
#include "Model/Economy/Trader/CurrenciesTrader.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Map/WorldMap.h"
#include "Model/World/ShowMe/IslandAnimationBuilders.h"
#include "Model/World/Tiles/CurrenciesTraderBuilding.h"
#include "Model/World/Tiles/PortalBuilding.h"

namespace vtl {

CurrenciesTraderGameplayFeature::CurrenciesTraderGameplayFeature(const CurrenciesTrader& trader,
                                                                 const IslandsManager& islands)
    : _trader(trader) {
    for (const std::string& currency : trader.GetProperties().currencyHierarchy) {
        _earnableCurrencies.push_back(ToCurrencyType(currency));
    }
    // Looked up just this once. If the building is not found, _islandId stays empty and
    // IsAvailable is false for the life of this object.
    if (const auto* hut = islands.FindSpecialBuilding<CurrenciesTraderBuilding>({}, true)) {
        _islandId = hut->GetBaseIsland()->GetIslandId();
    } else {
        engine::Log::Error("Could not find IslandId for CurrenciesTraderBuilding");
    }
}

const XPLevelRequirement& CurrenciesTraderGameplayFeature::GetLevelRequirement() const {
    return _trader.GetLevelRequirement();
}

// The currency is ignored, as the way is the same for each. The list goes from the building itself
// to the portal that unlocks its island, and then to that island on the world map.
AnimationBuilder CurrenciesTraderGameplayFeature::CallToAction(CurrencyType) {
    const auto isAny = [](CurrenciesTraderBuilding&) { return true; };
    // The id is copied into the lambda, so the finished builder does not refer back to this
    // feature.
    const auto leadsThere = [id = _islandId](PortalBuilding& portal) { return portal.GetUnlocksIslandId() == id; };
    const auto isHisIsland = [id = _islandId](const WorldMapIsland& island) { return island.GetIslandId() == id; };
    return GameAnimationBuilder({FindGridObjectAnimationBuilder<CurrenciesTraderBuilding>(
                                     true, GameContext::Default, {isAny}, &CurrenciesTraderBuilding::OnPressed),
                                 FindGridObjectAnimationBuilder<PortalBuilding>(
                                     false, GameContext::Default, {leadsThere}, &PortalBuilding::OnPressed),
                                 ShowWorldMapIslandAnimationBuilder(isHisIsland)});
}

} // namespace vtl
