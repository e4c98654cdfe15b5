/*
 * Holds one fixed description per event mode and finds it by game context. The balance reader
 * takes from it the key of the event's section and whether there is a shop, and keeps a reference
 * to it.
 */
#include "Definitions/EventIslands/EventIslandEventProps.h"

#include "Engine/Base/Error.h"

namespace vtl {

const EventIslandEventProps& GetEventIslandEventProps(GameContext context) {
    using enum CurrencyType;
    using Feature = GameplayFeatureType;
    // Static, so the table is built once, on the first call, and the references handed out stay
    // valid afterwards. Each row names its crane and cash currencies again in eventCurrencies. The
    // five features are given by position, as construction, profit, upgrade, currency conversion
    // and chests; they share one type, so a swapped pair would still compile. Rows with a
    // Warehouse leave availableShopTabs at None. GPEI_Tabs is 31 = 1 + 2 + 4 + 8 + 16, Gold to
    // Landmark; M2M_Tabs is 111 = 1 + 2 + 4 + 8 + 32 + 64, which has Generator and Refinery but no
    // Landmark.
    static const EventIslandEventProps modes[] = {
        {.gameContext = GameContext::EventIslandEvent,
         .sectionKey = "eventIslandEvent",
         .eventCurrencies = {EventIsland_Crane, EventIsland_Currency1},
         .craneCurrencyType = EventIsland_Crane,
         .cashCurrencyType = EventIsland_Currency1,
         .buildingObtainSource = BuildingObtainSource::EventIslandEvent,
         .features = {Feature::EI_BuildingConstruction, Feature::EI_BuildingProfit, Feature::EI_BuildingUpgrade,
                      Feature::EI_CurrencyConversion, Feature::EI_ExpansionChests},
         .buildType = EventIslandBuildType::Warehouse},
        {.gameContext = GameContext::LeaderboardEventIslandEvent,
         .sectionKey = "leaderboardEventIslandEvent",
         .eventCurrencies = {LeaderboardEventIsland_Crane, LeaderboardEventIsland_Cash, LeaderboardEventIsland_Points},
         .craneCurrencyType = LeaderboardEventIsland_Crane,
         .cashCurrencyType = LeaderboardEventIsland_Cash,
         .buildingObtainSource = BuildingObtainSource::LeaderboardEventIslandEvent,
         .features = {Feature::LEI_BuildingConstruction, Feature::LEI_BuildingProfit, Feature::LEI_BuildingUpgrade,
                      Feature::LEI_CurrencyConversion, Feature::LEI_ExpansionChests},
         .buildType = EventIslandBuildType::Warehouse},
        {.gameContext = GameContext::GoldPassEventIslandEvent,
         .sectionKey = "goldPassEventIslandEvent",
         .eventCurrencies = {GoldPassEventIsland_Crane, GoldPassEventIsland_Cash, GoldPassEventIsland_Points},
         .craneCurrencyType = GoldPassEventIsland_Crane,
         .cashCurrencyType = GoldPassEventIsland_Cash,
         .buildingObtainSource = BuildingObtainSource::GoldPassEventIslandEvent,
         .features = {Feature::GPEI_BuildingConstruction, Feature::GPEI_BuildingProfit, Feature::GPEI_BuildingUpgrade,
                      Feature::GPEI_CurrencyConversion, Feature::GPEI_ExpansionChests},
         .buildType = EventIslandBuildType::Shop,
         .availableShopTabs = EventIslandShopTabs::GPEI_Tabs},
        {.gameContext = GameContext::MissionToMarsEvent,
         .sectionKey = "missionEventIslandEvent",
         .eventCurrencies = {M2M_Crane, M2M_Cash, M2M_Ore, M2M_RocketParts},
         .craneCurrencyType = M2M_Crane,
         .cashCurrencyType = M2M_Cash,
         .buildingObtainSource = BuildingObtainSource::MissionToMarsEvent,
         .features = {Feature::M2M_BuildingConstruction, Feature::M2M_BuildingProfit, Feature::M2M_BuildingUpgrade,
                      Feature::M2M_CurrencyConversion, Feature::M2M_ExpansionChests},
         .buildType = EventIslandBuildType::Shop,
         .availableShopTabs = EventIslandShopTabs::M2M_Tabs},
    };
    // The loop variable has to be a reference: with a copy, the function would return a reference
    // to a local that is gone.
    for (const EventIslandEventProps& mode : modes) {
        if (mode.gameContext == context) {
            return mode;
        }
    }
    // Reached for a context without a row, so callers never get a null or a substitute mode.
    throw engine::Error("There is no event island for the context " + engine::ToText(context) + ".");
}

} // namespace vtl
