/*
 * Holds pointers to what stands on an island, in one list of everything and three narrower ones,
 * and searches them by class or role. The searches pick a list and hand it to FindFirst or
 * FindAll, which put each object through the same test, Match. The island feeds the lists through
 * AddGridObject and RemoveGridObject, and both raise an event.
 */
#pragma once

#include "Model/Core/GameState/GameState.h"
#include "Model/World/Grid/IGridObject.h"

#include <functional>
#include <vector>

namespace vtl {

class AnyBuilding;
class Road;

// Chooses among the objects of a class; an empty one takes them all.
template <class T>
using GridObjectFilter = std::type_identity_t<std::function<bool(T&)>>;

// What stands on an island, sorted by what it is. Every list is in the order in which its objects came. Searches take
// a class or a role: FindBuildings<ICommercialBuilding>(...).
class GridObjectCollection {
public:
    engine::Event<IGridObject&> GridObjectAddedEvent;
    engine::Event<IGridObject&> GridObjectRemovedEvent;

    // For the island, which follows its grid.
    void AddGridObject(IGridObject& object);
    void RemoveGridObject(IGridObject& object);

    // These three return the lists themselves. Whoever adds or removes objects while walking
    // through one invalidates the iterators; the vector from FindBuildings is a copy and stays as
    // it is.
    const std::vector<IGridObject*>& GetGridObjects() const { return _gridObjects; }
    const std::vector<AnyBuilding*>& GetBuildings() const { return _buildings; }
    const std::vector<Road*>& GetRoads() const { return _roads; }

    template <class T = IGridObject>
    T* FindGridObject(const GridObjectFilter<T>& isWanted = {}) const {
        return FindFirst<T>(_gridObjects, isWanted);
    }

    template <class T = AnyBuilding>
    T* FindBuilding(const GridObjectFilter<T>& isWanted = {}) const {
        return FindFirst<T>(_buildings, isWanted);
    }
    template <class T = AnyBuilding>
    std::vector<T*> FindBuildings(const GridObjectFilter<T>& isWanted = {}) const {
        return FindAll<T>(_buildings, isWanted);
    }
    template <class T = AnyBuilding>
    bool HasBuilding(const GridObjectFilter<T>& isWanted = {}) const {
        return FindBuilding<T>(isWanted) != nullptr;
    }
    // Collects all matches just to count them. HasBuilding stops at the first, so it is cheaper
    // where the number doesn't matter.
    template <class T = AnyBuilding>
    int GetBuildingCount(const GridObjectFilter<T>& isWanted = {}) const {
        return int(FindBuildings<T>(isWanted).size());
    }

    // Portals and the trader, which don't count as buildings.
    template <class T>
    T* FindSpecialBuilding(const GridObjectFilter<T>& isWanted = {}) const {
        return FindFirst<T>(_specialBuildings, isWanted);
    }
    template <class T>
    std::vector<T*> FindSpecialBuildings(const GridObjectFilter<T>& isWanted = {}) const {
        return FindAll<T>(_specialBuildings, isWanted);
    }
    template <class T>
    bool HasSpecialBuilding(const GridObjectFilter<T>& isWanted = {}) const {
        return FindSpecialBuilding<T>(isWanted) != nullptr;
    }

    GameState::Totals CalculateIslandStats(int baseHappiness) const;

private:
    template <class T, class Object>
    static T* Match(Object* object, const GridObjectFilter<T>& isWanted) {
        // The cast also reaches a role that the list's own class knows nothing of, as long as the
        // object itself implements it. The filter is called only for objects that passed the cast.
        T* typed = dynamic_cast<T*>(object);
        return typed && (!isWanted || isWanted(*typed)) ? typed : nullptr;
    }
    template <class T, class List>
    static T* FindFirst(const List& list, const GridObjectFilter<T>& isWanted) {
        for (auto* object : list) {
            if (T* found = Match<T>(object, isWanted)) {
                return found;
            }
        }
        return nullptr;
    }
    template <class T, class List>
    static std::vector<T*> FindAll(const List& list, const GridObjectFilter<T>& isWanted) {
        std::vector<T*> all;
        for (auto* object : list) {
            if (T* found = Match<T>(object, isWanted)) {
                all.push_back(found);
            }
        }
        return all;
    }

    // The lists don't own the objects: each has to be removed before it is destroyed, or its
    // pointer dangles here. An object that is neither road, building nor setup tile is found in
    // this list alone.
    std::vector<IGridObject*> _gridObjects;
    std::vector<AnyBuilding*> _buildings;
    std::vector<IGridObject*> _specialBuildings;
    std::vector<Road*> _roads;
};

} // namespace vtl
