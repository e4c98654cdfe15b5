/*
 * Describes the tiles at which a building meets the road network and ties them to the building's
 * time on an island. A provider is one such tile with its type and open sides, which the grids can
 * query through its two interfaces. The registration owns all providers of a building and adds or
 * removes them together.
 */
#pragma once

#include "Definitions/Roads/BuildingRoadConnectionData.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Grid/GridArea.h"
#include "Model/World/Roads/RoadConnections.h"
#include "Model/World/Roads/WayRegistration.h"

#include <memory>
#include <span>
#include <utility>
#include <vector>

namespace vtl {

class BaseIsland;
class RoadsConnectionGrid;
class RoadsGrid;
struct GridTileProperties;

// A tile of a placed building at which roads or tunnels join it.
class BuildingRoadConnectionProvider : public IRoadProvider, public IRoadConnectionProvider {
public:
    // Position and mirroring are worked into the tile here and not kept, so a building that moves
    // or flips needs new providers.
    BuildingRoadConnectionProvider(const BuildingRoadConnectionData& data, const GridArea& area, bool isMirrored);

    GridIndex GetIndex() const { return _index; }
    bool IsRoad() const { return _isRoad; }

    RoadType GetRoadType() const override { return _roadType; }
    std::vector<RoadConnection> GetConnections() const override { return _roadConnections; } // one for each open side
    // The result points into this provider's own list, so it must not be used after the provider
    // is gone.
    const RoadConnection* TryGetConnection(RoadType connectingRoadType, Direction neighbourDirection) const override;

private:
    GridIndex _index;
    RoadType _roadType;
    bool _isRoad;
    // Never empty after construction, since a tile without sides gets one entry with None.
    std::vector<RoadConnection> _roadConnections;
};

// Those tiles of one building.
class BuildingRoadRegistration : public WayRegistration {
public:
    using Providers = std::vector<BuildingRoadConnectionProvider>;

    BuildingRoadRegistration(RoadsConnectionGrid& connectionGrid, RoadsGrid& roadsGrid, Providers providers);

    // Null for a kind without such tiles.
    static std::unique_ptr<BuildingRoadRegistration>
    CreateRegistration(BaseIsland& island, const GridTileProperties& kind, const GridArea& area, bool isMirrored);
    // Needs no island and registers nothing, so connections can be worked out for an area before
    // anything is placed there.
    static Providers CreateProviders(std::span<const BuildingRoadConnectionData> connections, const GridArea& area,
                                     bool isMirrored);

    // None while it isn't registered.
    std::vector<std::pair<GridIndex, Direction>> GetRoadConnections(RoadType roadType) const;

private:
    void AddToIsland() override;
    void RemoveFromIsland() override;

    // Both grids are held by reference and must outlive the registration.
    RoadsConnectionGrid& _connectionGrid;
    RoadsGrid& _roadsGrid;
    Providers _providers;
};

} // namespace vtl
