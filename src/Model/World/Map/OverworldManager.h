#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Utilities/GameContext.h"

namespace vtl {

class BaseIsland;
class BaseIslandsManager;
class BaseWorldMap;
class VisitingManager;

// Which city is shown: the player's own, or one that is being visited. Views follow it instead of either of them.
// Islands of events belong to the player's own.
class OverworldManager : public engine::Subscriber {
public:
    OverworldManager(VisitingManager& visiting, BaseWorldMap& homeMap, BaseIslandsManager& homeIslands);

    engine::Event<> OverworldChangedEvent;
    // From, to; either may be null. Also raised after the city has changed, from none.
    engine::Event<BaseIsland*, BaseIsland*> IslandChangedEvent;

    GameContext GetGameContext() const { return _context; } // Default or Visiting
    BaseIslandsManager& GetCurrentIslandsManager() const { return *_islands; }
    BaseWorldMap& GetCurrentWorldMap() const { return *_map; }
    BaseIsland* GetCurrentIsland() const; // null on the map

private:
    void OnVisitingPlayerChanged();
    void ChangeCurrentOverworld(GameContext context, BaseIslandsManager& islands, BaseWorldMap& map);
    void OnIslandChanged(BaseIsland* from, BaseIsland* to) { IslandChangedEvent.Raise(from, to); }

    const VisitingManager& _visiting;
    BaseWorldMap& _homeMap;
    BaseIslandsManager& _homeIslands;
    GameContext _context = GameContext::Default;
    BaseWorldMap* _map = &_homeMap;
    BaseIslandsManager* _islands = &_homeIslands;
};

} // namespace vtl
