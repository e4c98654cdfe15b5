#pragma once

#include "Engine/Base/Enum.h"

#include <unordered_map>

namespace vtl {

class PropertyDictionary;

// What the player can do to earn something. The numbers stand in save files.
ENUM(GameplayFeatureType, OngoingQuests, BuildingConstruction, BuildingProfit, BuildingUpgrade, CurrencyConversion,
     DailyRewards, DailyQuests, ExpansionChests, TreasureChestWooden, WheelOfFortune, PresentsEvent,
     WeeklyChallengesEvent, EI_BuildingConstruction, EI_BuildingProfit, EI_BuildingUpgrade, EI_CurrencyConversion,
     EI_ExpansionChests, LEI_BuildingConstruction, LEI_BuildingProfit, LEI_BuildingUpgrade, LEI_CurrencyConversion,
     LEI_ExpansionChests, GPEI_BuildingConstruction, GPEI_BuildingProfit, GPEI_BuildingUpgrade, GPEI_CurrencyConversion,
     GPEI_ExpansionChests, GPEI_Event, TreasureChestSilver, TreasureChestGold, TreasureChestDiamond, EI_Event, Citydex,
     Leaderboard, KeyDeals, CurrenciesTrader, LEI_Event, M2M_BuildingConstruction, M2M_BuildingProfit,
     M2M_BuildingUpgrade, M2M_CurrencyConversion, M2M_ExpansionChests, M2M_Event, Trains)

// In which order features are shown.
class GameplayFeaturesProperties {
public:
    explicit GameplayFeaturesProperties(const PropertyDictionary& section);

    int GetSortOrder(GameplayFeatureType type) const; // an error for a feature that the balance doesn't know

private:
    std::unordered_map<GameplayFeatureType, int> _sortOrders;
};

} // namespace vtl
