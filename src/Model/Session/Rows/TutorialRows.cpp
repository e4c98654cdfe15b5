/*
 * Sets up the tutorials with a table that pairs each TutorialType with a function to make it, a
 * row with everything tutorials may need, and a row for the TutorialManager that gets both. The
 * table's order is part of the behaviour, since it settles which tutorial begins when several
 * could. If Warehouse and Expansion could both begin, Warehouse does, as it stands earlier.
 * MakeTutorialDependencies runs before the manager can be built, because the manager's factory
 * gets its result from the game.
 */
#include "Definitions/Tutorials/TutorialManagerProperties.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Input/InputFilters.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Roads/RoadsManager.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Economy/Conversions/CurrencyConversionManager.h"
#include "Model/Economy/StartingCurrencies/StartingCurrenciesManager.h"
#include "Model/Economy/Wheel/WheelOfFortune.h"
#include "Model/Features/CitySituations/CitySituationsManager.h"
#include "Model/Features/Quests/QuestsManager.h"
#include "Model/Services/GameplayEvents/GameplayEventManager.h"
#include "Model/Tutorials/City/BuildingVariationsTutorial.h"
#include "Model/Tutorials/City/CurrencyConversionTutorial.h"
#include "Model/Tutorials/City/ExpansionTutorial.h"
#include "Model/Tutorials/City/PortalBuildingTutorial.h"
#include "Model/Tutorials/City/UpgradeBuildingTutorial.h"
#include "Model/Tutorials/City/WarehouseTutorials.h"
#include "Model/Tutorials/EventIslands/EventIslandEventClassicProfitTutorial.h"
#include "Model/Tutorials/EventIslands/GPEIIntroTutorial.h"
#include "Model/Tutorials/EventIslands/LEITutorials.h"
#include "Model/Tutorials/EventIslands/Mission/M2MBuildARocketTutorial.h"
#include "Model/Tutorials/EventIslands/Mission/M2MIntroTutorial.h"
#include "Model/Tutorials/Events/EventPopupTutorials.h"
#include "Model/Tutorials/Events/PresentsEventConversionTutorial.h"
#include "Model/Tutorials/FirstMinutes/BuildTutorial.h"
#include "Model/Tutorials/FirstMinutes/FinishConstructionTutorial.h"
#include "Model/Tutorials/FirstMinutes/TalkingTutorials.h"
#include "Model/Tutorials/Rewards/FortuneSpinnerTutorial.h"
#include "Model/Tutorials/Rewards/TreasureChestTutorials.h"
#include "Model/Tutorials/Rewards/UncollectedQuestsTutorial.h"
#include "Model/Tutorials/Roads/BuildRoadTutorial.h"
#include "Model/Tutorials/Roads/DragRoadsTutorial.h"
#include "Model/Tutorials/Roads/OneWayRoadsTutorial.h"
#include "Model/Tutorials/Roads/TrainStationTutorial.h"
#include "Model/Tutorials/TutorialManager.h"
#include "Model/World/Buildings/BuildingDependencies.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Map/OverworldManager.h"
#include "Model/World/Map/WorldMap.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"

#include <memory>

namespace vtl {

namespace {

// Gives each tutorial class a maker of one and the same function type, which is what lets them sit
// together in one constexpr table. T must derive from Tutorial and have a constructor that takes a
// TutorialSetup, or its entry doesn't compile. A class may serve several entries: BuildTutorial is
// used for BuildResidential, BuildCommercial and BuildCommunity, and the setup is all it is passed
// to tell them apart.
template <class T>
std::unique_ptr<Tutorial> MakeTutorial(const TutorialSetup& setup) {
    // Made as a T and returned as a unique_ptr to Tutorial, so from here on the caller owns it and
    // knows it only by its base.
    return std::make_unique<T>(setup);
}

// Of those that could begin, the first does. The tutorials of events come last.
constexpr TutorialKind TutorialKinds[] = {
    {TutorialType::Start, MakeTutorial<StartTutorial>},
    {TutorialType::BuildResidential, MakeTutorial<BuildTutorial>},
    {TutorialType::FinishConstruction, MakeTutorial<FinishConstructionTutorial>},
    {TutorialType::BuildRoad, MakeTutorial<BuildRoadTutorial>},
    {TutorialType::BuildCommercial, MakeTutorial<BuildTutorial>},
    {TutorialType::BuildCommunity, MakeTutorial<BuildTutorial>},
    {TutorialType::Cranes, MakeTutorial<CranesTutorial>},
    {TutorialType::CraneGift, MakeTutorial<CraneGiftTutorial>},
    {TutorialType::CityStatsBars, MakeTutorial<CityStatsBarsTutorial>},
    {TutorialType::UpgradeBuilding, MakeTutorial<UpgradeBuildingTutorial>},
    {TutorialType::Warehouse, MakeTutorial<WarehouseTutorial>},
    {TutorialType::CurrencyConversion, MakeTutorial<CurrencyConversionTutorial>},
    {TutorialType::Expansion, MakeTutorial<ExpansionTutorial>},
    {TutorialType::BigWarehouse, MakeTutorial<BigWarehouseTutorial>},
    {TutorialType::FortuneSpinner, MakeTutorial<FortuneSpinnerTutorial>},
    {TutorialType::FreeTreasureChest, MakeTutorial<WoodenTreasureChestTutorial>},
    {TutorialType::PaidTreasureChest, MakeTutorial<PaidTreasureChestTutorial>},
    {TutorialType::UncollectedQuests, MakeTutorial<UncollectedQuestsTutorial>},
    {TutorialType::OneWayRoads, MakeTutorial<OneWayRoadsTutorial>},
    {TutorialType::DragRoads, MakeTutorial<DragRoadsTutorial>},
    {TutorialType::PortalBuilding, MakeTutorial<PortalBuildingTutorial>},
    {TutorialType::BuildingVariations, MakeTutorial<BuildingVariationsTutorial>},
    {TutorialType::TrainStation, MakeTutorial<TrainStationTutorial>},
    {TutorialType::PresentsEventConversion, MakeTutorial<PresentsEventConversionTutorial>},
    {TutorialType::PresentsEventPopup, MakeTutorial<PresentsEventPopupTutorial>},
    {TutorialType::WeeklyChallengesPopup, MakeTutorial<WeeklyChallengesEventPopupTutorial>},
    {TutorialType::EventIslandClassicProfit, MakeTutorial<EventIslandEventClassicProfitTutorial>},
    {TutorialType::LEI_Intro, MakeTutorial<LEIIntroTutorial>},
    {TutorialType::LEI_CurrencyConversion, MakeTutorial<LEICurrencyConversionTutorial>},
    {TutorialType::GPEI_Intro, MakeTutorial<GPEIIntroTutorial>},
    {TutorialType::M2M_BuildARocket, MakeTutorial<M2MBuildARocketTutorial>},
    {TutorialType::M2M_Intro, MakeTutorial<M2MIntroTutorial>},
};

// Collects in one struct what the tutorials need, so that a new tutorial can use any of it without
// a change to its maker or to the manager. The cost is that making this row gets every row named
// below. None of their factories may therefore get TutorialDependencies or TutorialManager, or
// each would need the other first. Rows that deal with tutorials, such as OfferAnnouncer and
// RatingRequester, get TutorialIntermediary instead. The storage is unnamed, as the struct has
// nothing to save.
std::unique_ptr<TutorialDependencies> MakeTutorialDependencies(Game& game, StorageDictionary) {
    // The struct is written out as a temporary first because make_unique can't pass on designated
    // initializers. That form names each field, which matters with so many of them, and it also
    // requires the order in which the struct declares them. Most fields are whole rows, but quests
    // is just the part of QuestsManager for ongoing quests, so the daily ones aren't reached
    // through it.
    return std::make_unique<TutorialDependencies>(TutorialDependencies{
        .properties = GetSection<TutorialManagerProperties>(game),
        .overworld = game.Get<OverworldManager>(),
        .islands = game.Get<IslandsManager>(),
        .popups = game.Get<PopupManager>(),
        .stats = game.Get<GameStats>(),
        .state = game.Get<GameState>(),
        .balance = game.Get<Balance>(),
        .xpLevel = game.Get<XPLevel>(),
        .worldMap = game.Get<WorldMap>(),
        .quests = game.Get<QuestsManager>().GetOngoingQuestsManager(),
        .chests = game.Get<TreasureChestManager>(),
        .wheel = game.Get<WheelOfFortune>(),
        .buildings = game.Get<BuildingDependencies>(),
        .buildingsManager = game.Get<BuildingsManager>(),
        .warehouse = game.Get<BuildingWarehouseManager>(),
        .cranes = game.Get<CraneManager>(),
        .conversions = game.Get<CurrencyConversionManager>(),
        .roads = game.Get<RoadsManager>(),
        .inputFilters = game.Get<InputFilters>(),
        .startingCurrencies = game.Get<StartingCurrenciesManager>(),
        .gameplayEvents = game.Get<GameplayEventManagerCollection>(),
        .situations = game.Get<CitySituationsManager>(),
    });
}

} // namespace

// To add a tutorial, give it a TutorialType and an entry in TutorialKinds at the place its
// priority calls for. No new row is needed, since the manager is handed the whole table.
void AddTutorialRows(GameRows& rows) {
    // A row of its own, so that the game owns the struct and the manager can get it like any other
    // dependency. It goes before the manager, which needs it.
    rows.Add<TutorialDependencies>("TutorialDependencies", MakeTutorialDependencies);
    // Only the manager takes the storage, so progress that is to be saved has to go through it and
    // not through the dependencies.
    rows.Add<TutorialManager>("TutorialManager", [](Game& game, StorageDictionary storage) {
        // TutorialKinds is a constant at namespace scope and lasts for the whole program, so the
        // manager may refer to it without a copy. Its order settles ties among event tutorials
        // too: M2M_BuildARocket stands before M2M_Intro and so begins first if both could.
        return std::make_unique<TutorialManager>(storage, game.Get<TutorialDependencies>(),
                                                 game.Get<TutorialIntermediary>(), TutorialKinds);
    });
}

} // namespace vtl
