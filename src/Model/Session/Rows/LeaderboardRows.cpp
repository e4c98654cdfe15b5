/*
 * Registers two sets of leaderboards, a general one and one for the leaderboard event island. Each
 * has a syncer that is connected to the server and a manager built on top of that syncer. Making a
 * manager also updates the syncer's loop, so syncing is arranged before the manager can be used.
 * The event's set has a score tracker as well, which its events and its syncer share.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Features/LeaderboardsProperties.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Leaderboards/LEILeaderboardScoreTracker.h"
#include "Model/World/Leaderboards/SimpleLeaderboardsManagers.h"

namespace vtl {
namespace {

// Both syncers use this, so the level, the server and the runner are chosen in one place.
ScoreSyncerDependencies GetScoreSyncerDependencies(const Game& game) {
    return {game.Get<XPLevel>(), game.GetSurroundings().gameServer.GetPellorServer(), game.Get<RoutineRunner>()};
}

std::unique_ptr<SimpleLeaderboardScoreSyncer> MakeGlobalScoreSyncer(Game& game, StorageDictionary storage) {
    // The level from the properties goes in as an argument, and the unlock manager turns it into
    // the requirement that the syncer then owns.
    auto requirement = game.Get<GameplayFeaturesUnlockManager>().GetUnlockableFeatureLevelRequirement(
        GameplayFeatureType::Leaderboard, GetSection<LeaderboardsProperties>(game).unlockLevel);
    auto syncer =
        std::make_unique<SimpleLeaderboardScoreSyncer>(storage, std::move(requirement), game.Get<GameState>(),
                                                       game.Get<IslandsManager>(), GetScoreSyncerDependencies(game));
    // The collection is given the object itself, whose address stays the same when the unique_ptr
    // is returned.
    game.Get<GameplayFeaturesCollection>().RegisterFeature(*syncer);
    return syncer;
}

// Sections can be empty. With BuildingPropertiesList the constructor gets one more argument after
// the syncer; with no section, as for the event's manager, the list simply ends at the syncer.
template <class Manager, class Syncer, class... Sections>
std::unique_ptr<Manager> MakeLeaderboardsManager(Game& game, StorageDictionary storage) {
    auto& syncer = game.Get<Syncer>();
    // Comes before the manager is made, so the manager receives a syncer whose loop is already up
    // to date.
    syncer.UpdateSyncScoreLoopRoutine();
    return std::make_unique<Manager>(storage, game.GetSurroundings().gameServer.GetPellorServer(), syncer,
                                     GetSection<Sections>(game)...);
}

} // namespace

void AddLeaderboardRows(GameRows& rows) {
    rows.Add<SimpleLeaderboardScoreSyncer>("LeaderboardScoreSyncer", MakeGlobalScoreSyncer);
    rows.Add<SimpleLeaderboardsManager>(
        "LeaderboardsManager",
        MakeLeaderboardsManager<SimpleLeaderboardsManager, SimpleLeaderboardScoreSyncer, BuildingPropertiesList>);
    rows.Add<LEILeaderboardScoreTracker>("LEILeaderboardScoreTracker", [](Game&, StorageDictionary storage) {
        return std::make_unique<LEILeaderboardScoreTracker>(storage);
    });
    rows.Add<LEILeaderboardScoreSyncer>("LEILeaderboardScoreSyncer", [](Game& game, StorageDictionary storage) {
        return std::make_unique<LEILeaderboardScoreSyncer>(storage, game.Get<LEILeaderboardScoreTracker>(),
                                                           GetScoreSyncerDependencies(game));
    });
    rows.Add<LEILeaderboardsManager>("LEILeaderboardsManager",
                                     MakeLeaderboardsManager<LEILeaderboardsManager, LEILeaderboardScoreSyncer>);
}

} // namespace vtl
