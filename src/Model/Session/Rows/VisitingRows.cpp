/*
 * Adds the rows for visiting other islands: a set of dependencies for the visited island, taken
 * from those of the player's own game, and the VisitingManager that uses them. The first must be
 * available before the second can be made.
 */
#include "Model/Core/Game/Game.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Visiting/VisitingIsland.h"
#include "Model/World/Visiting/VisitingManager.h"

namespace vtl {
namespace {

std::unique_ptr<VisitingGameDependencies> MakeVisitingGameDependencies(Game& game, StorageDictionary) {
    const auto& home = game.Get<IslandDependencies>();
    // Copied on purpose, not bound by reference: the next line changes the context, and through a
    // reference that would turn the player's own buildings to Visiting as well.
    BuildingDependencies buildings = game.Get<BuildingDependencies>();
    // Must come before the struct is passed on below, or the visited island would get the context
    // of home.
    buildings.context = GameContext::Visiting;
    return std::make_unique<VisitingGameDependencies>(buildings, home.flags, home.walkers, home.weather, home.xpLevel,
                                                      game.Get<IslandsManager>().GetWeatherSystemPerformanceListener(),
                                                      home.expansionCosts);
}

std::unique_ptr<VisitingManager> MakeVisitingManager(Game& game, StorageDictionary storage) {
    GameServer& server = game.GetSurroundings().gameServer;
    const auto& home = game.Get<IslandDependencies>();
    // Here visited is the set made above for the other island, while own describes the player's
    // side: islands, XP level and cloud storage.
    return std::make_unique<VisitingManager>(
        storage,
        VisitingManager::Dependencies{.server = server.GetPellorServer().GetPellorVisitingManager(),
                                      .popups = home.popups,
                                      .runner = home.runner,
                                      .visited = game.Get<VisitingGameDependencies>(),
                                      .own = {game.Get<IslandsManager>(), home.xpLevel, server.GetCloudStorage()}});
}

} // namespace

void AddVisitingRows(GameRows& rows) {
    rows.Add<VisitingGameDependencies>("VisitingGameDependencies", MakeVisitingGameDependencies);
    rows.Add<VisitingManager>("VisitingManager", MakeVisitingManager);
}

} // namespace vtl
