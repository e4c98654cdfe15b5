/*
 * Caches the paths that each registered provider generates, and answers from the cache until
 * UpdatePathsAtIndex asks the provider again. Registration comes first, since an update of an
 * unknown index does nothing. Updates and deregistration also keep the lists of spawnable tiles,
 * one per walker type, in step with the cache.
 */
#include "Model/World/Traffic/PathsGrid.h"

#include <algorithm>

namespace vtl {

void PathsGrid::RegisterPathProvider(GridIndex index, const IPathProvider& provider) {
    _tiles[index].provider = &provider;
}

void PathsGrid::DeregisterPathProvider(GridIndex index) {
    _tiles.erase(index);
    StopSpawningAt(index);
}

void PathsGrid::UpdatePathsAtIndex(GridIndex index) {
    const auto found = _tiles.find(index);
    if (found == _tiles.end()) {
        return;
    }
    Tile& tile = found->second;
    tile.walkerPaths = tile.provider->GenerateWalkerPaths();
    tile.trainPaths = tile.provider->GenerateTrainPaths();
    // Taken off all lists first, so that the index doesn't stay listed for a type whose paths have
    // gone, or when the tile may no longer spawn.
    StopSpawningAt(index);
    if (tile.provider->CanSpawnWalkers()) {
        for (const RoadAgentPath& path : tile.walkerPaths) {
            _spawnableIndices.at(std::size_t(path.GetWalkerType())).Add(index);
        }
    }
}

bool PathsGrid::IsOnRoadOf(int tiles, GridIndex index, WalkerType type) const {
    if (tiles <= 1) {
        return true;
    }
    // Breadth-first search, with one list as both queue and record of visited tiles. For tiles =
    // 3, a start with one exit makes 2; that neighbour leads back to the start, which is skipped,
    // and to a new tile, which makes 3 and ends the search. One tile can add several, so the count
    // may pass the goal.
    std::vector<GridIndex> reached{index};
    for (std::size_t i = 0; i < reached.size() && std::ssize(reached) < tiles; ++i) {
        for (const RoadAgentPath& path : GetWalkerPathsAtIndex(reached[i], type)) {
            if (std::ranges::find(reached, path.GetExitIndex()) == reached.end()) {
                reached.push_back(path.GetExitIndex());
            }
        }
    }
    return std::ssize(reached) >= tiles;
}

FoundPaths PathsGrid::GetWalkerPathsAtIndex(GridIndex index, WalkerType type) const {
    return {GetTile(index).walkerPaths, {type}};
}

FoundPaths PathsGrid::GetWalkerPathsFromDirectionAtIndex(GridIndex index, WalkerType type, Direction entry) const {
    return {GetTile(index).walkerPaths, {type, entry}};
}

FoundPaths PathsGrid::GetTrainPathsFromDirectionAtIndex(GridIndex index, WalkerType type, Direction entry) const {
    return {GetTile(index).trainPaths, {type, entry}};
}

const PathsGrid::Tile& PathsGrid::GetTile(GridIndex index) const {
    // Static, because a reference to it is returned.
    static const Tile none;
    const auto found = _tiles.find(index);
    return found == _tiles.end() ? none : found->second;
}

void PathsGrid::StopSpawningAt(GridIndex index) {
    for (auto& indices : _spawnableIndices) {
        indices.RemoveKey(index);
    }
}

} // namespace vtl
