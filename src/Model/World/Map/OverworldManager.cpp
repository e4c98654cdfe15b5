#include "Model/World/Map/OverworldManager.h"

#include "Model/World/Islands/BaseIslandsManager.h"

namespace vtl {

OverworldManager::OverworldManager(BaseWorldMap& homeMap, BaseIslandsManager& homeIslands)
    : _homeMap(homeMap),
      _homeIslands(homeIslands) {
    _islands->IslandChangedEvent.Subscribe(this, &OverworldManager::OnIslandChanged);
}

BaseIsland* OverworldManager::GetCurrentIsland() const {
    return _islands->GetCurrentIsland();
}

void OverworldManager::ChangeCurrentOverworld(GameContext context, BaseIslandsManager& islands, BaseWorldMap& map) {
    if (&islands == _islands && &map == _map) {
        return;
    }
    _islands->IslandChangedEvent.Unsubscribe(this, &OverworldManager::OnIslandChanged);
    _context = context;
    _islands = &islands;
    _map = &map;
    _islands->IslandChangedEvent.Subscribe(this, &OverworldManager::OnIslandChanged);
    OverworldChangedEvent.Raise();
    IslandChangedEvent.Raise(nullptr, GetCurrentIsland());
}

} // namespace vtl
