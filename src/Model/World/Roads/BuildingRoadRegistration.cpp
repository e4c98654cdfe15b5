/*
 * Joins a building's road tiles to the road network of its island. CreateRegistration looks up the
 * connections for the building's template and turns each into a provider with its final tile and
 * open sides. Adding and removing then pass these providers through the connection grid and the
 * roads grid, while TryGetConnection answers whether a neighbour may join. The list of providers
 * is fixed at construction.
 */
#include "Model/World/Roads/BuildingRoadRegistration.h"

#include "Definitions/Buildings/GridTileProperties.h"
#include "Foundation/Collections/Copies.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Roads/RoadsConnectionGrid.h"
#include "Model/World/Roads/RoadsGrid.h"
#include "Model/World/Traffic/PathsGrid.h"

namespace vtl {

// The offset is relative to the area's index: an area at 10, 20 with an offset of 1, 0 gives tile
// 11, 20. In a mirrored building the offset and the direction must be flipped together, or the
// opening would face the wrong side.
BuildingRoadConnectionProvider::BuildingRoadConnectionProvider(const BuildingRoadConnectionData& data,
                                                               const GridArea& area, bool isMirrored)
    : _index(area.index + (isMirrored ? data.position.Flip() : data.position)),
      _roadType(data.roadType),
      _isRoad(data.isRoad) {
    // One direction value may combine several sides, and each becomes a connection of its own.
    auto sides = EnumExtensions::SplitIntoBaseValues(isMirrored ? Flip(data.moveDirection) : data.moveDirection);
    if (sides.empty()) {
        // Without a side, a single connection with None is stored, which TryGetConnection uses as
        // the fallback for every direction.
        sides.push_back(Direction::None);
    }
    using enum RoadConnectionDirectionPreviewType;
    for (const Direction side : sides) {
        _roadConnections.push_back({&GetBaseRoadTypeData(_roadType), side, _isRoad ? Center : Edge});
    }
}

const RoadConnection* BuildingRoadConnectionProvider::TryGetConnection(RoadType connectingRoadType,
                                                                       Direction neighbourDirection) const {
    // Types must match exactly, so a tunnel tile never joins a road of another type.
    if (connectingRoadType != _roadType) {
        return nullptr;
    }
    // The two tiles face each other, so the side wanted here is the opposite of the direction
    // passed in. An exact match wins over the connection without a side, and null means that this
    // side is closed.
    const auto* facing =
        QuorLinq::FindBy(_roadConnections, &RoadConnection::moveDirection, Opposite(neighbourDirection));
    return facing ? facing : QuorLinq::FindBy(_roadConnections, &RoadConnection::moveDirection, Direction::None);
}

BuildingRoadRegistration::BuildingRoadRegistration(RoadsConnectionGrid& connectionGrid, RoadsGrid& roadsGrid,
                                                   Providers providers)
    : _connectionGrid(connectionGrid),
      _roadsGrid(roadsGrid),
      _providers(std::move(providers)) {}

std::unique_ptr<BuildingRoadRegistration> BuildingRoadRegistration::CreateRegistration(BaseIsland& island,
                                                                                       const GridTileProperties& kind,
                                                                                       const GridArea& area,
                                                                                       bool isMirrored) {
    // Only the lookup needs the kind; the result isn't on the island yet when it is returned.
    const auto connections = island.GetPathsGrid().GetSettings().GetRoadConnections(kind.templateName);
    if (connections.empty()) {
        return nullptr;
    }
    return std::make_unique<BuildingRoadRegistration>(island.GetRoadsConnectionGrid(), island.GetRoadsGrid(),
                                                      CreateProviders(connections, area, isMirrored));
}

BuildingRoadRegistration::Providers
BuildingRoadRegistration::CreateProviders(std::span<const BuildingRoadConnectionData> connections, const GridArea& area,
                                          bool isMirrored) {
    return QuorLinq::Select(connections,
                            [&](const auto& data) { return BuildingRoadConnectionProvider(data, area, isMirrored); });
}

void BuildingRoadRegistration::AddToIsland() {
    for (const auto& provider : _providers) {
        _connectionGrid.RegisterConnectionProvider(provider.GetIndex(), provider);
        // Every provider can be joined, but only those marked as road also count as road tiles in
        // the roads grid.
        if (provider.IsRoad()) {
            _roadsGrid.AddRoad(provider.GetIndex(), provider);
        }
    }
}

void BuildingRoadRegistration::RemoveFromIsland() {
    for (const auto& provider : _providers) {
        _connectionGrid.DeregisterConnectionProvider(provider.GetIndex());
        _roadsGrid.RemoveRoad(provider.GetIndex());
    }
}

std::vector<std::pair<GridIndex, Direction>> BuildingRoadRegistration::GetRoadConnections(RoadType roadType) const {
    std::vector<std::pair<GridIndex, Direction>> found;
    for (const auto& provider : _providers) {
        if (IsRegistered() && provider.GetRoadType() == roadType) {
            // A tile with two open sides gives two entries with the same index, and one without a
            // side gives an entry with None.
            for (const RoadConnection& connection : provider.GetConnections()) {
                found.emplace_back(provider.GetIndex(), connection.moveDirection);
            }
        }
    }
    return found;
}

} // namespace vtl
