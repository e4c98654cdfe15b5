/*
 * Makes one row that holds six gameplay features and registers them together with
 * GameplayFeaturesCollection. The constructor builds the features from the building definitions
 * and a few managers, then registers them, so creating the row is all that is needed.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Game/GameRows.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Economy/Conversions/CurrencyConversionManager.h"
#include "Model/Economy/Trader/CurrenciesTrader.h"
#include "Model/Features/ShowMe/BuildingFeatures.h"
#include "Model/Features/ShowMe/CurrenciesTraderGameplayFeature.h"
#include "Model/Features/ShowMe/ExpansionChestsGameplayFeature.h"
#include "Model/World/Islands/IslandsManager.h"

namespace vtl {
namespace {

// Owns the features of the city that have no manager to do so.
struct CityFeatures {
    CityFeatures(Game& game, const BuildingPropertiesList& buildings)
        : construction(buildings),
          profit(buildings),
          upgrade(buildings),
          conversion(game.Get<CurrencyConversionManager>()),
          chests(game.Get<IslandsManager>(), buildings),
          trader(game.Get<CurrenciesTrader>(), game.Get<IslandsManager>()) {
        // By now all six members are built, as the body runs after the initializers. The pointers
        // lead into this object, so it must not be copied or moved and has to live as long as they
        // are used. A new feature needs a member, an initializer and an entry here, or it exists
        // without being registered.
        IGameplayFeature* const all[] = {&construction, &profit, &upgrade, &conversion, &chests, &trader};
        game.Get<GameplayFeaturesCollection>().RegisterFeatures(all);
    }

    BuildingConstructionFeature construction;
    BuildingProfitFeature profit;
    BuildingUpgradeFeature upgrade;
    CurrencyConversionGameplayFeature conversion;
    ExpansionChestsGameplayFeature chests;
    CurrenciesTraderGameplayFeature trader;
};

} // namespace

void AddShowMeRows(GameRows& rows) {
    // make_unique builds the struct in its final place on the heap, which keeps the registered
    // pointers right when the unique_ptr is passed on.
    rows.Add<CityFeatures>("CityFeatures", [](Game& game, StorageDictionary) {
        return std::make_unique<CityFeatures>(game, GetSection<BuildingPropertiesList>(game));
    });
}

} // namespace vtl
