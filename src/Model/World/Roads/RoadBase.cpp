/*
 * Keeps the layers of a road tile and works out which families of road go on at its four sides.
 * New layers and changes beside the tile both lead to UpdateRoadTile, which refreshes the layers'
 * connections against the grid that the derived class supplies. Listeners hear of it only if the
 * merged sides differ from the last ones.
 */
#include "Model/World/Roads/RoadBase.h"

#include "Definitions/Buildings/SpecialTiles.h"
#include "Foundation/Collections/Copies.h"

namespace vtl {

RoadBase::RoadBase(StorageDictionary storage, const RoadProperties& properties, GridIndex index, GameContext context)
    : GridTile(std::move(storage), properties, index, context) {}

void RoadBase::SetRoadLayers(RoadLayers layers) {
    _roadLayers = std::move(layers);
    UpdateRoadTile();
}

const RoadLayer* RoadBase::GetOneWayRoadLayer() const {
    return QuorLinq::FindBy(_roadLayers, &RoadLayer::IsOneWay, true);
}

std::string_view RoadBase::GetDesiredSortingLayer() const {
    return GetBaseRoadTypeData(_roadLayers.empty() ? RoadType::None : _roadLayers.front().GetRoadType())
        .sortingLayerName;
}

std::vector<RoadConnection> RoadBase::GetConnections() const {
    return QuorLinq::Select(_roadLayers, &RoadLayer::AsConnection);
}

const RoadConnection* RoadBase::TryGetConnection(RoadType connectingRoadType, Direction) const {
    // The direction plays no part: the first layer of that family answers for every side. The
    // pointer leads into _roadLayers, so it must not be kept across a change of the layers.
    for (const RoadLayer& layer : _roadLayers) {
        if (layer.GetRoadTypeData().connectingRoadType == connectingRoadType) {
            return &layer.AsConnection();
        }
    }
    return nullptr;
}

void RoadBase::UpdateRoadTile() {
    if (const RoadTile tile = CalculateRoadTile(); tile != _roadTile) {
        _roadTile = tile;
        RoadTileChangedEvent.Raise();
    }
}

RoadTile RoadBase::CalculateRoadTile() {
    RoadTile tile;
    for (RoadLayer& layer : _roadLayers) {
        // This also stores the connections in the layer itself. They can change, for example when
        // a neighbour turns round, while the tile stays equal and no event is raised.
        layer.UpdateConnections(GetRoadsConnectionGrid(), GetIndex());
        const auto& [nw, ne, sw, se] = layer.GetConnections();
        tile.nw |= nw.connectingRoadType;
        tile.ne |= ne.connectingRoadType;
        tile.sw |= sw.connectingRoadType;
        tile.se |= se.connectingRoadType;
    }
    return tile;
}

} // namespace vtl
