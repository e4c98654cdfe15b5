/*
 * Registers the managers of four event island modes, the dependencies their events share and the
 * consumer of gold pass products. A manager receives a factory that holds a creator function; when
 * an event is needed, the creator builds it from the setup and from objects it looks up in the
 * game at that moment. The event currencies come from the properties of the mode's context, and
 * each mode's manager also becomes a provider of local notifications.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/RewardDistributor.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/EventIslands/GoldPass/GPEIEventProductConsumer.h"
#include "Model/EventIslands/League/LeaderboardEventIslandEvent.h"
#include "Model/EventIslands/Mission/M2MEventIslandEvent.h"
#include "Model/EventIslands/Plain/EventIslandEvent.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"
#include "Model/Session/Rows/GameplayEventRows.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Model/World/Visiting/VisitingManager.h"

namespace vtl {
namespace {

// Fits a mode whose constructor takes just the setup and the shared dependencies. As a default
// argument it is instantiated only where no creator is passed, so a mode with a longer constructor
// still compiles.
template <class Mode>
std::shared_ptr<GameplayEvent> CreateEventIslandEvent(const GameplayEvent::Setup& setup, Game& game) {
    return std::make_shared<Mode>(setup, game.Get<EventIslandEventDependencies>());
}

// LEILeaderboardScoreSyncer is given the same score tracker, so the event and the syncer share one
// object.
std::shared_ptr<GameplayEvent> CreateLeaderboardEvent(const GameplayEvent::Setup& setup, Game& game) {
    return std::make_shared<LeaderboardEventIslandEvent>(setup, game.Get<EventIslandEventDependencies>(),
                                                         game.GetSurroundings().gameServer.GetPellorServer(),
                                                         game.Get<LEILeaderboardScoreTracker>());
}

std::shared_ptr<GameplayEvent> CreateMission(const GameplayEvent::Setup& setup, Game& game) {
    return std::make_shared<M2MEventIslandEvent>(setup, game.Get<EventIslandEventDependencies>(),
                                                 game.Get<CurrencyConversionManager>(),
                                                 game.Get<BuildingsManager>().GetBuildingOwnershipCache());
}

using ModeCreator = std::shared_ptr<GameplayEvent> (*)(const GameplayEvent::Setup& setup, Game& game);

// The prefix names the currencies of its events in the save. A mode that needs more than the others brings a function.
template <class Mode>
void AddEventIslandMode(GameRows& rows, std::string_view name, GameContext context, const char* currenciesPrefix,
                        ModeCreator create = CreateEventIslandEvent<Mode>) {
    using Manager = EventIslandEventManagerOf<Mode>;
    // Besides its own type, the manager is listed under four bases, so that code can look it up by
    // one of them without knowing the mode.
    rows.Add<Manager, EventIslandEventManagerBase, GameplayEventManager, IBuildingReceivers, IEventIslandHost>(
        name, [=](Game& game, StorageDictionary storage) {
            // The enclosing lambda copies the prefix as a bare pointer, so the text must outlive
            // the row, as the string literals passed below do.
            auto manager =
                std::make_unique<Manager>(storage, GetEventManagerDependencies(game),
                                          GameplayEventFactory{Mode::LiveOpsEventClass::Type, context, currenciesPrefix,
                                                               GetEventIslandEventProps(context).eventCurrencies,
                                                               [&game, create](const GameplayEvent::Setup& setup) {
                                                                   // The factory keeps a reference to the game and not
                                                                   // a copy, so the game must outlive the manager.
                                                                   return create(setup, game);
                                                               }},
                                          game.Get<XPLevel>());
            // This registers the object, not the local pointer: returning the unique_ptr moves the
            // ownership but leaves the manager at the same address.
            game.Get<LocalNotificationManager>().RegisterNotificationProvider(*manager);
            return manager;
        });
}

void AddGoldPassRows(GameRows& rows) {
    AddEventIslandMode<GoldPassEventIslandEvent>(
        rows, "GoldPassEventIslandEventManager", GameContext::GoldPassEventIslandEvent, "GPEI",
        [](const GameplayEvent::Setup& setup, Game& game) -> std::shared_ptr<GameplayEvent> {
            // The return type above is spelled out because a lambda without captures converts to
            // ModeCreator only if the signatures match. A deduced
            // shared_ptr<GoldPassEventIslandEvent> would not compile.
            return std::make_shared<GoldPassEventIslandEvent>(setup, game.Get<EventIslandEventDependencies>(),
                                                              game.GetSurroundings().gameServer.GetIAPStore());
        });
    rows.Add<GPEIEventProductConsumer, IProductConsumer, ISpecialRewards>(
        "GPEIEventProductConsumer", [](Game& game, StorageDictionary) {
            return std::make_unique<GPEIEventProductConsumer>(game.Get<GoldPassEventIslandEventManager>(),
                                                              game.Get<PopupManager>(),
                                                              GetSection<BuildingPropertiesList>(game));
        });
}

} // namespace

void AddEventIslandRows(GameRows& rows) {
    // The last argument looks up the VisitingManager when it is called, so these dependencies can
    // be made without it.
    rows.Add<EventIslandEventDependencies>("EventIslandEventDependencies", [](Game& game, StorageDictionary) {
        return std::make_unique<EventIslandEventDependencies>(
            EventIslandGround::Dependencies::Of(game), game.Get<XPLevel>(), game.Get<RewardDistributor>(),
            game.Get<GameplayFeaturesCollection>(), [&game] { game.Get<VisitingManager>().StopVisiting(); });
    });
    AddEventIslandMode<EventIslandEvent>(rows, "EventIslandEventManager", GameContext::EventIslandEvent, "EI");
    AddEventIslandMode<LeaderboardEventIslandEvent>(rows, "LeaderboardEventIslandEventManager",
                                                    GameContext::LeaderboardEventIslandEvent, "LEI",
                                                    CreateLeaderboardEvent);
    AddEventIslandMode<M2MEventIslandEvent>(rows, "MissionToMarsEventManager", GameContext::MissionToMarsEvent, "M2M",
                                            CreateMission);
    AddGoldPassRows(rows);
}

} // namespace vtl
