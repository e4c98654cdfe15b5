/*
 * Passes on the island changes of the city that is shown, so listeners subscribe here once and
 * needn't follow each switch. A change of the visiting player selects that game's islands and map,
 * or the home ones if there is none.
 */
#include "Model/World/Map/OverworldManager.h"

#include "Model/World/Islands/BaseIslandsManager.h"
#include "Model/World/Visiting/VisitingManager.h"
#include "Model/World/Visiting/VisitingPlayer.h"

namespace vtl {

OverworldManager::OverworldManager(VisitingManager& visiting, BaseWorldMap& homeMap, BaseIslandsManager& homeIslands)
    : _visiting(visiting),
      _homeMap(homeMap),
      _homeIslands(homeIslands) {
    _islands->IslandChangedEvent.Subscribe(this, &OverworldManager::OnIslandChanged);
    visiting.VisitingPlayerChangedEvent.Subscribe(this, &OverworldManager::OnVisitingPlayerChanged);
}

BaseIsland* OverworldManager::GetCurrentIsland() const {
    return _islands->GetCurrentIsland();
}

void OverworldManager::OnVisitingPlayerChanged() {
    if (const auto& player = _visiting.GetVisitingPlayer()) {
        ChangeCurrentOverworld(GameContext::Visiting, player->game->GetIslandsManager(), player->game->GetWorldMap());
    } else {
        ChangeCurrentOverworld(GameContext::Default, _homeIslands, _homeMap);
    }
}

void OverworldManager::ChangeCurrentOverworld(GameContext context, BaseIslandsManager& islands, BaseWorldMap& map) {
    if (&islands == _islands && &map == _map) {
        return;
    }
    // Must run while _islands still points to the old manager, or that city's changes would go on
    // being forwarded.
    _islands->IslandChangedEvent.Unsubscribe(this, &OverworldManager::OnIslandChanged);
    _context = context;
    _islands = &islands;
    _map = &map;
    _islands->IslandChangedEvent.Subscribe(this, &OverworldManager::OnIslandChanged);
    // Raised once all three fields are set, so a listener that calls the getters finds the new
    // city.
    OverworldChangedEvent.Raise();
    IslandChangedEvent.Raise(nullptr, GetCurrentIsland());
}

} // namespace vtl
