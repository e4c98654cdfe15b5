/*
 * Bundles the parts of the game that tutorials and their triggers need, so that a single reference
 * can be passed down to each of them instead of a long list of arguments.
 */
#pragma once

namespace vtl {

// Declarations are enough here, as the struct holds only references. Code that uses a member must
// include its header itself.
class Balance;
class BuildingWarehouseManager;
class BuildingsManager;
class CitySituationsManager;
class CraneManager;
class CurrencyConversionManager;
class GameState;
class GameStats;
class GameplayEventManagerCollection;
class InputFilters;
class IslandsManager;
class OngoingQuestsManager;
class OverworldManager;
class PopupManager;
class RoadsManager;
class StartingCurrenciesManager;
class TreasureChestManager;
class TutorialManagerProperties;
class WheelOfFortune;
class WorldMap;
class XPLevel;
struct BuildingDependencies;

// What tutorials and their triggers work with. Outlives them.
struct TutorialDependencies {
    // References can't be left empty or changed later, so all of them are given when the struct is
    // made, in this order.
    const TutorialManagerProperties& properties;
    OverworldManager& overworld;
    IslandsManager& islands;
    PopupManager& popups;
    GameStats& stats;
    GameState& state;
    Balance& balance;
    XPLevel& xpLevel;
    WorldMap& worldMap;
    OngoingQuestsManager& quests;
    TreasureChestManager& chests;
    WheelOfFortune& wheel;
    BuildingDependencies& buildings;
    BuildingsManager& buildingsManager;
    BuildingWarehouseManager& warehouse;
    CraneManager& cranes;
    CurrencyConversionManager& conversions;
    RoadsManager& roads;
    InputFilters& inputFilters;
    StartingCurrenciesManager& startingCurrencies;
    const GameplayEventManagerCollection& gameplayEvents;
    CitySituationsManager& situations;
};

} // namespace vtl
