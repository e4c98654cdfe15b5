/*
 * Keeps the islands of a city and switches which one is open. Opening by id or by pointer ends in
 * the same method, which replaces the current island before it tells the island itself, the
 * derived class and the subscribers, in that order. Closing follows the same pattern, so that
 * whoever is told already finds the new state. An island that asks to be closed raises its own
 * event, which leads back here.
 */
#include "Model/World/Islands/BaseIslandsManager.h"

#include "Engine/Base/Log.h"

namespace vtl {

void BaseIslandsManager::AddIsland(BaseIsland& island) {
    _baseIslands.push_back(&island);
    island.CloseIntentEvent.Subscribe(this, &BaseIslandsManager::OnCloseIntent);
}

BaseIsland* BaseIslandsManager::GetBaseIsland(IslandId id) const {
    const auto found = std::ranges::find(_baseIslands, id, &BaseIsland::GetIslandId);
    return found == _baseIslands.end() ? nullptr : *found;
}

std::vector<BaseIsland*> BaseIslandsManager::GetIslandsToSearch(bool withLocked) const {
    auto islands = _baseIslands;
    std::erase_if(islands, [&](const BaseIsland* island) { return !withLocked && !IsUnlocked(island->GetIslandId()); });
    return islands;
}

void BaseIslandsManager::OpenIsland(IslandId id) {
    if (BaseIsland* island = GetBaseIsland(id)) {
        OpenIsland(island);
    }
}

void BaseIslandsManager::OpenIsland(BaseIsland* island) {
    if (!island) {
        engine::Log::Warning("Call CloseCurrentIsland instead of opening a 'null' island.");
        CloseCurrentIsland();
    } else if (island != _currentIsland) {
        BaseIsland* previous = std::exchange(_currentIsland, island);
        island->OpenIsland();
        OnIslandOpened(*island);
        IslandChangedEvent.Raise(previous, island);
    }
}

void BaseIslandsManager::CloseCurrentIsland() {
    if (BaseIsland* closed = std::exchange(_currentIsland, nullptr)) {
        OnIslandClosed(*closed);
        IslandChangedEvent.Raise(closed, nullptr);
    }
}

void BaseIslandsManager::OnCloseIntent(IslandId id) {
    // An island that isn't open may ask too, and that must not close the one that is.
    if (_currentIsland && _currentIsland->GetIslandId() == id) {
        CloseCurrentIsland();
    }
}

} // namespace vtl
