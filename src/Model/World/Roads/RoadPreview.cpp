/*
 * Holds the draft layers of one tile and applies the player's taps and drags to them. The layers
 * start as a copy of the placed road's, so edits leave that road alone and IsDirty can compare the
 * two. SetDirection and RemoveRoadLayers raise their events without working out the tile, so the
 * caller must follow them with UpdateWithNeighbours. An emptied draft shows the placed road's tile
 * and one-way layer, if there is one.
 */
#include "Model/World/Roads/RoadPreview.h"

#include "Engine/Base/Error.h"
#include "Foundation/Collections/Queries.h"
#include "Model/World/Roads/Road.h"
#include "Model/World/Roads/RoadsConnectionGrid.h"

namespace vtl {

RoadPreview::RoadPreview(const RoadProperties& properties, GridIndex index, GameContext context,
                         const RoadsConnectionGrid& drafts, std::shared_ptr<Road> existingRoad)
    : RoadBase({}, properties, index, context),
      _drafts(drafts),
      _existingRoad(std::move(existingRoad)) {
    if (_existingRoad) {
        // Written directly because SetRoadLayers would work out the tile before this draft is
        // registered in the grid.
        EditRoadLayers() = _existingRoad->GetRoadLayers();
    }
}

StorageDictionary RoadPreview::Serialize() {
    throw engine::Error("A RoadPreview should not be serialized!");
}

std::optional<StorageDictionary> RoadPreview::CreateVisitingStorage() {
    return Serialize();
}

bool RoadPreview::IsDirty() const {
    // Layers are compared in their order and without their connections, so a change next door
    // doesn't make a draft dirty. A draft without a placed road is dirty even when empty.
    return !_existingRoad || _existingRoad->GetRoadLayers() != GetRoadLayers();
}

const RoadLayer* RoadPreview::GetOneWayRoadLayer() const {
    return IsDestroyPreview() && _existingRoad ? _existingRoad->GetOneWayRoadLayer() : RoadBase::GetOneWayRoadLayer();
}

void RoadPreview::UpdateLayer(RoadType roadType, bool canRotate, bool canRemove) {
    RoadLayer* layer = FindLayer(roadType);
    // Turning comes before removing: if both are allowed, a one-way road turns and stays, and
    // other roads are removed.
    if (layer && canRotate && layer->IsOneWay()) {
        layer->SetMoveDirection(Next(layer->GetMoveDirection()));
        DirectionChangedEvent.Raise();
    } else if (layer && canRemove) {
        // The copy is needed because layer points into the vector. Erasing moves elements, which
        // would change the value being compared against.
        std::erase(EditRoadLayers(), RoadLayer(*layer));
        RoadLayersChangedEvent.Raise();
    } else if (!layer && TryAddLayer(roadType)) {
        RoadLayersChangedEvent.Raise();
    }
    UpdateRoadTile();
}

void RoadPreview::SetDirection(RoadType roadType, Direction direction) {
    if (RoadLayer* layer = FindLayer(roadType); layer && layer->IsOneWay() && direction != Direction::None) {
        layer->SetMoveDirection(direction);
        DirectionChangedEvent.Raise();
    }
}

void RoadPreview::RemoveRoadLayers() {
    EditRoadLayers().clear();
    RoadLayersChangedEvent.Raise();
}

RoadTile RoadPreview::CalculateRoadTile() {
    return IsDestroyPreview() && _existingRoad ? _existingRoad->GetRoadTile() : RoadBase::CalculateRoadTile();
}

RoadLayer* RoadPreview::FindLayer(RoadType roadType) {
    return QuorLinq::FindBy(EditRoadLayers(), &RoadLayer::GetRoadType, roadType);
}

bool RoadPreview::TryAddLayer(RoadType roadType) {
    // The kind isn't on the tile yet, so the XOR adds it to those that are, and the sum must be a
    // defined RoadType. On an empty tile the sum is the kind itself; on a tile with one layer it
    // is the crossing of the two.
    const BaseRoadTypeData* data =
        engine::IsDefined(roadType ^ GetRoadType()) ? TryGetBaseRoadTypeData(roadType) : nullptr;
    if (data) {
        EditRoadLayers().emplace_back(*data,
                                      data->IsOneWay() ? DetermineOneWayRoadMoveDirection() : Direction::NW_SW_SE_NE);
    }
    return data != nullptr;
}

// It continues a one-way road in line, or else turns towards one that passes by, or else leads to any road.
Direction RoadPreview::DetermineOneWayRoadMoveDirection() const {
    // These hold the first side found of each sort and count only if no neighbour is in line. With
    // a neighbour at NE that runs SW, the result is SW at once. If it runs NW instead, corner
    // becomes NE and the new road turns towards it.
    std::optional<Direction> corner, twoWay;
    for (const Direction side : GetOrdinalDirections()) {
        // Providers that aren't road tiles, such as the doors of buildings, fail the cast and have
        // no say.
        const auto* neighbour = dynamic_cast<const RoadBase*>(_drafts.GetNeighbourConnectionProvider(GetIndex(), side));
        if (!neighbour) {
            continue;
        }
        const RoadLayer* oneWay = neighbour->GetOneWayRoadLayer();
        if (!oneWay) {
            twoWay = twoWay.value_or(side);
        } else if (oneWay->GetMoveDirection() == side || oneWay->GetMoveDirection() == Opposite(side)) {
            return oneWay->GetMoveDirection();
        } else {
            corner = corner.value_or(side);
        }
    }
    // With no road around, a new one-way road starts towards NE.
    return corner.value_or(twoWay.value_or(Direction::NE));
}

} // namespace vtl
