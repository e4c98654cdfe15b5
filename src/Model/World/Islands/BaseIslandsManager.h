#pragma once

#include "Model/World/Islands/BaseIsland.h"

#include <vector>

namespace vtl {

// The islands of a city, the player's own or a visited one, and which island is open. With none open, the player sees
// the world map.
class BaseIslandsManager : public engine::Subscriber {
public:
    virtual ~BaseIslandsManager() = default;

    engine::Event<BaseIsland*, BaseIsland*> IslandChangedEvent; // from, to; either may be null
    engine::Event<IslandId> IslandUnlockedEvent;

    const std::vector<BaseIsland*>& GetBaseIslands() const { return _baseIslands; }
    BaseIsland* GetBaseIsland(IslandId id) const; // null if the city has no such island
    template <class T>
    T* GetIsland(IslandId id) const {
        return dynamic_cast<T*>(GetBaseIsland(id));
    }
    virtual bool IsUnlocked(IslandId id) const = 0;
    virtual bool IsUnlockable(IslandId id) const = 0;

    BaseIsland* GetCurrentIsland() const { return _currentIsland; }
    virtual IslandId GetLastOpenedIsland() const = 0;
    void OpenIsland(IslandId id);
    void OpenIsland(BaseIsland* island); // also one of an event
    void CloseCurrentIsland();

    // Island by island, on the unlocked ones.
    template <class T = AnyBuilding>
    T* FindBuilding(const GridObjectFilter<T>& isWanted = {}) const {
        return FindGridObject([&](const GridObjectCollection& objects) { return objects.FindBuilding<T>(isWanted); });
    }
    template <class T>
    T* FindSpecialBuilding(const GridObjectFilter<T>& isWanted = {}, bool searchLockedIslands = false) const {
        return FindGridObject(
            [&](const GridObjectCollection& objects) { return objects.FindSpecialBuilding<T>(isWanted); },
            searchLockedIslands);
    }
    template <class T = AnyBuilding>
    std::vector<T*> FindBuildings(const GridObjectFilter<T>& isWanted = {}) const {
        std::vector<T*> all;
        for (const BaseIsland* island : GetIslandsToSearch(false)) {
            std::ranges::copy(island->GetGridObjectCollection().FindBuildings<T>(isWanted), std::back_inserter(all));
        }
        return all;
    }
    // The first that the function finds in a collection.
    template <class Search>
    std::invoke_result_t<Search, const GridObjectCollection&> FindGridObject(Search search,
                                                                             bool searchLockedIslands = false) const {
        for (const BaseIsland* island : GetIslandsToSearch(searchLockedIslands)) {
            if (auto* found = search(island->GetGridObjectCollection())) {
                return found;
            }
        }
        return nullptr;
    }

protected:
    void AddIsland(BaseIsland& island);
    virtual void OnIslandOpened(BaseIsland& island) = 0;
    virtual void OnIslandClosed(BaseIsland& island) {} // not when another one is opened instead

private:
    std::vector<BaseIsland*> GetIslandsToSearch(bool withLocked) const;
    void OnCloseIntent(IslandId id);

    std::vector<BaseIsland*> _baseIslands;
    BaseIsland* _currentIsland = nullptr;
};

} // namespace vtl
