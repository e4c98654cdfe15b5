/*
 * Turns a request to show something into an island, an object and an action. Builders only store
 * their filters and actions; the search happens when they are called with a game, so it sees the
 * state of that moment. Each first finds an object or island, then wraps it as animation data, or
 * returns nothing if there is none. Islands of events come from their hosts, those of the city
 * from the IslandsManager.
 */
#include "Model/World/ShowMe/IslandAnimationBuilders.h"

#include "Model/Core/Game/Game.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Map/WorldMap.h"
#include "Model/World/ShowMe/IEventIslandHost.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

BaseIsland* FindEventIsland(Game& game, GameContext context) {
    const IEventIslandHost* host = FindEventIslandHost(game, context);
    return host ? host->FindRunningEventIsland(context) : nullptr;
}

// A later filter gets its turn only after the earlier ones found nothing on the whole island, so
// the order of filters counts for more than the order of objects.
IGridObject* SearchIsland(const BaseIsland& island, const detail::AnyFilters& filters) {
    for (const auto& filter : filters) {
        if (IGridObject* found = island.GetGridObjectCollection().FindGridObject(filter)) {
            return found;
        }
    }
    return nullptr;
}

IGridObject* SearchContext(Game& game, bool canLeave, GameContext context, const detail::AnyFilters& filters) {
    const auto& islands = game.Get<IslandsManager>();
    // If an Island is open and may not be left, its result is final, even if empty. If what is
    // open is no Island, this step is skipped, whatever canLeave says.
    if (const auto* current = dynamic_cast<const Island*>(islands.GetCurrentIsland())) {
        IGridObject* found = current->GetGameContext() == context ? SearchIsland(*current, filters) : nullptr;
        if (found || !canLeave) {
            return found;
        }
    }
    // Final as well: if the event's island has no match, the city is not searched.
    if (const BaseIsland* eventIsland = FindEventIsland(game, context)) {
        return SearchIsland(*eventIsland, filters);
    }
    // Here each filter goes over all islands before the next one is tried. With the filters ready
    // and working, a ready building on a far island beats a working one nearby. On the open island
    // above it is the other way round: a working building there wins over a ready one elsewhere.
    for (const auto& filter : filters) {
        const auto search = [&](const GridObjectCollection& objects) { return objects.FindGridObject(filter); };
        if (IGridObject* found = islands.FindGridObject(search)) {
            return found;
        }
    }
    return nullptr;
}

// The filter made by WidenFilter also rejects islands of the wrong class. The cast in the widened
// action relies on that, so no island may be returned that isWanted has not accepted.
BaseIsland* ResolveIsland(Game& game, GameContext context, const IslandFilter<BaseIsland>& isWanted) {
    const auto resolves = [&](BaseIsland* island) { return island && isWanted(*island); };
    if (context != GameContext::Default) {
        BaseIsland* island = FindEventIsland(game, context);
        return resolves(island) ? island : nullptr;
    }
    const auto& islands = game.Get<IslandsManager>();
    // Either may be null, so resolves has to come before the context is read. The context keeps an
    // event's open island from being taken for one of the city.
    for (BaseIsland* island : {islands.GetCurrentIsland(), islands.GetBaseIsland(islands.GetLastOpenedIsland())}) {
        if (resolves(island) && island->GetGameContext() == context) {
            return island;
        }
    }
    return islands.FindUnlockedIsland([&](Island& island) { return isWanted(island); });
}

// The island is read from the object itself, so searches over many islands need not report where
// they found it.
std::optional<AnimationData> LeadToObject(IGridObject* object, const detail::AnyAction& action) {
    if (!object) {
        return std::nullopt;
    }
    return AnimationData{.island = object->GetBaseIsland(),
                         .gridObject = Share(*object),
                         .action = {object, [object, action] { action(*object); }}};
}

std::optional<AnimationData> LeadToIsland(Game& game, BaseIsland* island, const IslandAction<BaseIsland>& action) {
    if (!island) {
        return std::nullopt;
    }
    return AnimationData{.island = island, .action = {island, [&game, island, action] { action(game, *island); }}};
}

} // namespace

// A host counts only while it can name a running island for this context. If several could, the
// first is taken.
IEventIslandHost* FindEventIslandHost(Game& game, GameContext context) {
    for (IEventIslandHost* host : game.FindAll<IEventIslandHost>()) {
        if (host->FindRunningEventIsland(context)) {
            return host;
        }
    }
    return nullptr;
}

bool HasEventIsland(Game& game) {
    return std::ranges::any_of(engine::EnumValues<GameContext>(),
                               [&](GameContext context) { return FindEventIslandHost(game, context) != nullptr; });
}

std::vector<BaseIsland*> GetIslandsOfContext(Game& game, GameContext context) {
    if (BaseIsland* island = FindEventIsland(game, context)) {
        return {island};
    }
    std::vector<BaseIsland*> unlocked;
    for (const auto& island : game.Get<IslandsManager>().GetIslands()) {
        // For an event that isn't running the list stays empty, rather than offering the city's
        // islands instead.
        if (context == GameContext::Default && island->IsUnlocked()) {
            unlocked.push_back(island.get());
        }
    }
    // Moves the open island to the front and keeps the order of the rest: A, B, C with C open
    // becomes C, A, B. If the open one is not in the list, nothing moves. Searches that stop at
    // the first match depend on this.
    std::ranges::stable_partition(unlocked, [open = game.Get<IslandsManager>().GetCurrentIsland()](BaseIsland* island) {
        return island == open;
    });
    return unlocked;
}

namespace detail {

AnimationBuilder FindInContext(bool canCloseCurrentIsland, GameContext context, AnyFilters filters, AnyAction action) {
    return [canCloseCurrentIsland, context, filters = std::move(filters), action = std::move(action)](Game& game) {
        return LeadToObject(SearchContext(game, canCloseCurrentIsland, context, filters), action);
    };
}

AnimationBuilder FindOnIsland(BaseIsland& island, AnyFilters filters, AnyAction action) {
    // The builder may outlive the island, so the reference is checked on each run; if it is null,
    // nothing is shown.
    return [island = engine::Ref<BaseIsland>(&island), filters = std::move(filters), action = std::move(action)](
               Game&) { return LeadToObject(island ? SearchIsland(*island, filters) : nullptr, action); };
}

AnimationBuilder Show(IGridObject& object, AnyAction action) {
    return [object = engine::Ref<IGridObject>(&object), action = std::move(action)](Game&) {
        return LeadToObject(object.Get(), action);
    };
}

AnimationBuilder PerformOnIsland(BaseIsland& island, IslandAction<BaseIsland> action) {
    return [island = engine::Ref<BaseIsland>(&island), action = std::move(action)](Game& game) {
        return LeadToIsland(game, island.Get(), action);
    };
}

AnimationBuilder PerformInContext(GameContext context, IslandAction<BaseIsland> action,
                                  IslandFilter<BaseIsland> isWanted) {
    return [context, action = std::move(action), isWanted = std::move(isWanted)](Game& game) {
        return LeadToIsland(game, ResolveIsland(game, context, isWanted), action);
    };
}

} // namespace detail

AnimationBuilder InTheCity(AnimationBuilder show) {
    return [show = std::move(show)](Game& game) {
        auto data = show(game);
        const auto& islands = game.Get<IslandsManager>();
        const BaseIsland* current = islands.GetCurrentIsland();
        // Only the island is replaced; the action stays as it was. Nothing changes if the search
        // came up empty, no island is open, or the open one belongs to the city.
        if (data && current && current->GetGameContext() != GameContext::Default) {
            data->island = islands.GetBaseIsland(islands.GetLastOpenedIsland());
        }
        return data;
    };
}

AnimationBuilder ShowWorldMapIslandAnimationBuilder(std::function<bool(const WorldMapIsland&)> isWanted) {
    return [isWanted = std::move(isWanted)](Game& game) -> std::optional<AnimationData> {
        auto& map = game.Get<WorldMap>();
        const WorldMapIsland* island = map.FindWorldMapIsland(isWanted);
        if (!island) {
            return std::nullopt;
        }
        // Keeps the id and not the pointer, so the action doesn't depend on the map's island
        // object still being there.
        return AnimationData{.isOnWorldMap = true,
                             .action = [&map, id = island->GetIslandId()] { map.SelectIsland(id); }};
    };
}

} // namespace vtl
