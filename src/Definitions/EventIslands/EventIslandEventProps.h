#pragma once

#include "Definitions/EventIslands/EventIslandEnums.h"
#include "Definitions/Features/GameplayFeaturesProperties.h"
#include "Foundation/Utilities/GameContext.h"

#include <string_view>
#include <vector>

namespace vtl {

// What all events of one mode have in common.
struct EventIslandEventProps {
    // The ways to earn on its island.
    struct Features {
        GameplayFeatureType construction, profit, upgrade, currencyConversion, expansionChests;
    };

    GameContext gameContext;
    std::string_view sectionKey;               // of the event's own section in its balance
    std::vector<CurrencyType> eventCurrencies; // worth nothing once the event is over
    CurrencyType craneCurrencyType;            // the player has as many cranes as of this
    CurrencyType cashCurrencyType;
    BuildingObtainSource buildingObtainSource;
    Features features;
    EventIslandBuildType buildType;
    EventIslandShopTabs availableShopTabs = EventIslandShopTabs::None;
};

// An error for a context without an island of its own.
const EventIslandEventProps& GetEventIslandEventProps(GameContext context);

} // namespace vtl
