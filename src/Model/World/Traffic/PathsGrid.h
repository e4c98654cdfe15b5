#pragma once

#include "Foundation/Collections/ListWithLookup.h"
#include "Model/World/Traffic/RoadAgentPath.h"

#include <array>
#include <memory>
#include <unordered_map>
#include <vector>

namespace vtl {

// A tile over which traffic can move.
class IPathProvider {
public:
    virtual ~IPathProvider() = default;

    virtual bool CanSpawnWalkers() const = 0;
    virtual RoadAgentPaths GenerateWalkerPaths() const = 0;
    virtual RoadAgentPaths GenerateTrainPaths() const = 0;
};

// The ways through every tile of an island, worked out when a tile changes. Whoever registers a provider deregisters
// it before it ends.
class PathsGrid {
public:
    const TrafficSettings& GetSettings() const { return *_settings; }

    void RegisterPathProvider(GridIndex index, const IPathProvider& provider); // it has no paths before its update
    void DeregisterPathProvider(GridIndex index);
    void UpdatePathsAtIndex(GridIndex index);

    // The tiles on which walkers of that type may appear.
    const std::vector<GridIndex>& GetSpawnableIndices(WalkerType type) const {
        return _spawnableIndices.at(std::size_t(type)).GetValues();
    }

    // Whether walkers of that type get from there to so many tiles, that one included.
    bool IsOnRoadOf(int tiles, GridIndex index, WalkerType type) const;

    FoundPaths GetWalkerPathsAtIndex(GridIndex index, WalkerType type) const;
    FoundPaths GetWalkerPathsFromDirectionAtIndex(GridIndex index, WalkerType type, Direction entry) const;
    FoundPaths GetTrainPathsFromDirectionAtIndex(GridIndex index, WalkerType type, Direction entry) const;

private:
    struct Tile {
        const IPathProvider* provider = nullptr;
        RoadAgentPaths walkerPaths;
        RoadAgentPaths trainPaths;
    };

    const Tile& GetTile(GridIndex index) const; // an empty one if there is none
    void StopSpawningAt(GridIndex index);

    std::shared_ptr<const TrafficSettings> _settings = TrafficSettings::Get(); // paths point into it
    std::unordered_map<GridIndex, Tile> _tiles;
    std::array<ListWithLookup<GridIndex>, std::size_t(WalkerType::Train) + 1> _spawnableIndices;
};

} // namespace vtl
