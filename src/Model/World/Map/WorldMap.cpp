/*
 * Holds what the world map shows: whether it is open, and which islands have been revealed. Lock
 * states aren't copied but asked of the island or the islands manager on each call, so they can't
 * go stale. WorldMap makes one WorldMapIsland for each island, with its own dictionary.
 */
#include "Model/World/Map/WorldMap.h"

#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/World/Islands/IslandsManager.h"

namespace vtl {

void BaseWorldMap::ToggleWorldMap(bool visible) {
    // std::exchange stores the new value and returns the old one, so the event comes only on a
    // real change.
    if (std::exchange(_isVisible, visible) != visible) {
        VisibilityChangedEvent.Raise(visible);
    }
}

// Without a stored flag, an initially unlocked island counts as revealed, so ShouldBeRevealed is
// false for it from the start.
WorldMapIsland::WorldMapIsland(StorageDictionary storage, const Island& island, const IslandsManager& islands)
    : _storage(std::move(storage)),
      _island(island),
      _islands(islands),
      _hasBeenRevealed(_storage.Get(
          "HasBeenRevealed", std::ranges::count(IslandsManager::InitiallyUnlockedIslands, island.GetIslandId()) > 0)) {}

StorageDictionary WorldMapIsland::Serialize() {
    _storage.Set("HasBeenRevealed", _hasBeenRevealed);
    return _storage;
}

IslandId WorldMapIsland::GetIslandId() const {
    return _island.GetIslandId();
}

IslandLockState WorldMapIsland::GetIslandLockState() const {
    return _island.GetLockState();
}

bool WorldMapIsland::IsUnlockable() const {
    return _islands.IsUnlockable(GetIslandId());
}

bool WorldMapIsland::ShouldBeOpened() const {
    return _island.IsUnlocked() && !_island.HasBeenOpened();
}

// A locked island is due too, as soon as it can be unlocked.
bool WorldMapIsland::ShouldBeRevealed() const {
    return !_hasBeenRevealed && (_island.IsUnlocked() || IsUnlockable());
}

WorldMap::WorldMap(StorageDictionary storage, const IslandsManager& islands, const TutorialIntermediary& tutorial)
    : _storage(std::move(storage)),
      _tutorial(tutorial) {
    for (const auto& island : islands.GetIslands()) {
        // The id's text is the storage key; if it changed, the saved flag would no longer be
        // found.
        _worldMapIslands.emplace_back(_storage.GetStorageDict(engine::ToText(island->GetIslandId())), *island, islands);
    }
}

StorageDictionary WorldMap::Serialize() {
    std::ranges::for_each(_worldMapIslands, &WorldMapIsland::Serialize);
    return _storage;
}

bool WorldMap::AllowsNewIslandsToBecomeVisible() const {
    return _tutorial.IsInitialTutorialFinished();
}

WorldMapIsland* WorldMap::GetIsland(IslandId id) {
    return FindWorldMapIsland([id](const WorldMapIsland& island) { return island.GetIslandId() == id; });
}

// Gives the first match, as a pointer to the element itself and not to a copy, or null if there is
// none.
WorldMapIsland* WorldMap::FindWorldMapIsland(const std::function<bool(const WorldMapIsland&)>& isWanted) {
    const auto found = std::ranges::find_if(_worldMapIslands, isWanted);
    return found == _worldMapIslands.end() ? nullptr : &*found;
}

} // namespace vtl
