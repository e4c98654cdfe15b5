#pragma once

#include "Model/World/Roads/RoadBase.h"

#include <memory>

namespace vtl {

class Road;

// The draft of a tile while the player draws roads. It joins the other drafts, and is never on an island.
class RoadPreview : public RoadBase {
public:
    // It begins with the layers of the placed road, if there is one.
    RoadPreview(const RoadProperties& properties, GridIndex index, GameContext context,
                const RoadsConnectionGrid& drafts, std::shared_ptr<Road> existingRoad);
    StorageDictionary Serialize() override;                            // an error
    std::optional<StorageDictionary> CreateVisitingStorage() override; // an error

    engine::Event<> RoadLayersChangedEvent;
    engine::Event<> DirectionChangedEvent;

    const std::shared_ptr<Road>& GetExistingRoad() const { return _existingRoad; } // may be null
    bool IsDestroyPreview() const { return GetRoadLayers().empty(); }
    bool IsDirty() const;
    // A road that is to go keeps its looks until then.
    const RoadLayer* GetOneWayRoadLayer() const override;

    // Adds that kind if it can cross what is there. If it is there already it is turned or removed, as far as allowed.
    void UpdateLayer(RoadType roadType, bool canRotate, bool canRemove);
    void SetDirection(RoadType roadType, Direction direction);
    void RemoveRoadLayers();

protected:
    bool CanAddToGrid() const override { return false; }
    const RoadsConnectionGrid* GetRoadsConnectionGrid() const override { return &_drafts; }
    RoadTile CalculateRoadTile() override;

private:
    RoadLayer* FindLayer(RoadType roadType);
    bool TryAddLayer(RoadType roadType);
    Direction DetermineOneWayRoadMoveDirection() const;

    const RoadsConnectionGrid& _drafts;
    std::shared_ptr<Road> _existingRoad;
};

} // namespace vtl
