#pragma once

#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/Animations/AnimationBuilders.h"
#include "Model/World/Islands/BaseIsland.h"

#include <functional>
#include <type_traits>
#include <vector>

// The answers to a "show me" that lead to an island or to the map:
//
//     GameAnimationBuilder({FindGridObjectAnimationBuilder<AnyBuilding>(true, context, {isReady}, TryPressBuilding),
//                           ShowAdvice(context, Wish::ForMore(BuildingType::Residential))})
//
// T is a class or a role. Of several filters the first that finds something counts; actions may be left out.
namespace vtl {

class IEventIslandHost;
class WorldMapIsland;

template <class T>
using GridObjectAction = std::type_identity_t<std::function<void(T&)>>;
template <class T>
using IslandAction = std::type_identity_t<std::function<void(Game&, T&)>>;
template <class T>
using IslandFilter = std::type_identity_t<std::function<bool(T&)>>;

IEventIslandHost* FindEventIslandHost(Game& game, GameContext context); // null unless such an event runs
bool HasEventIsland(Game& game);                                        // of any kind
// The island of the context's event, or the player's unlocked ones, of which the open one comes first.
std::vector<BaseIsland*> GetIslandsOfContext(Game& game, GameContext context);

namespace detail {

using AnyFilters = std::vector<GridObjectFilter<IGridObject>>;
using AnyAction = GridObjectAction<IGridObject>;

AnimationBuilder FindInContext(bool canCloseCurrentIsland, GameContext context, AnyFilters filters, AnyAction action);
AnimationBuilder FindOnIsland(BaseIsland& island, AnyFilters filters, AnyAction action);
AnimationBuilder Show(IGridObject& object, AnyAction action);
AnimationBuilder PerformOnIsland(BaseIsland& island, IslandAction<BaseIsland> action);
AnimationBuilder PerformInContext(GameContext context, IslandAction<BaseIsland> action,
                                  IslandFilter<BaseIsland> isWanted);

template <class Base, class T>
std::function<bool(Base&)> WidenFilter(std::function<bool(T&)> filter) {
    return [filter = std::move(filter)](Base& any) {
        T* typed = dynamic_cast<T*>(&any);
        return typed && (!filter || filter(*typed));
    };
}

template <class T>
AnyFilters WidenFilters(const std::vector<GridObjectFilter<T>>& filters) {
    AnyFilters wide;
    for (const auto& filter : filters) {
        wide.push_back(WidenFilter<IGridObject>(filter));
    }
    return wide;
}

template <class T>
AnyAction WidenAction(GridObjectAction<T> action) {
    return [action = std::move(action)](IGridObject& object) {
        if (action) {
            action(dynamic_cast<T&>(object));
        }
    };
}

template <class T>
IslandAction<BaseIsland> WidenIslandAction(IslandAction<T> action) {
    return [action = std::move(action)](Game& game, BaseIsland& island) { action(game, dynamic_cast<T&>(island)); };
}

} // namespace detail

// Looks on the open island of the city first. If it may leave that one, or none is open: on the island of the context's
// event, or else filter by filter on all unlocked islands.
template <class T>
AnimationBuilder FindGridObjectAnimationBuilder(bool canCloseCurrentIsland, GameContext context,
                                                const std::vector<GridObjectFilter<T>>& filters,
                                                GridObjectAction<T> action = {}) {
    return detail::FindInContext(canCloseCurrentIsland, context, detail::WidenFilters<T>(filters),
                                 detail::WidenAction<T>(std::move(action)));
}

template <class T>
AnimationBuilder FindGridObjectOnIslandAnimationBuilder(BaseIsland& island,
                                                        const std::vector<GridObjectFilter<T>>& filters,
                                                        GridObjectAction<T> action = {}) {
    return detail::FindOnIsland(island, detail::WidenFilters<T>(filters), detail::WidenAction<T>(std::move(action)));
}

// Shows nothing if it stands on no island of that class.
template <class IslandClass = BaseIsland, std::derived_from<IGridObject> T>
AnimationBuilder ShowGridObjectAnimationBuilder(T& object, GridObjectAction<T> action = {}) {
    if (!object.template TryGetIsland<IslandClass>()) {
        return GameAnimationBuilder({});
    }
    return detail::Show(object, detail::WidenAction<T>(std::move(action)));
}

template <std::derived_from<BaseIsland> T>
AnimationBuilder PerformActionOnIslandAnimationBuilder(T& island, IslandAction<T> action) {
    return detail::PerformOnIsland(island, detail::WidenIslandAction<T>(std::move(action)));
}

// On the island of the context's event. In the city: on the open island, else on the one opened last, else on the first
// that is wanted.
template <class T = BaseIsland>
AnimationBuilder PerformActionOnIslandFromContextAnimationBuilder(GameContext context, IslandAction<T> action,
                                                                  IslandFilter<T> isWanted = {}) {
    return detail::PerformInContext(context, detail::WidenIslandAction<T>(std::move(action)),
                                    detail::WidenFilter<BaseIsland>(std::move(isWanted)));
}

// The popups of the city have nothing for the island of an event: from there it is back home first.
AnimationBuilder InTheCity(AnimationBuilder show);

// Goes to the map, and taps the first island there that is wanted.
AnimationBuilder ShowWorldMapIslandAnimationBuilder(std::function<bool(const WorldMapIsland&)> isWanted);

} // namespace vtl
