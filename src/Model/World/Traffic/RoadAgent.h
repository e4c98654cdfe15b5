#pragma once

#include "Definitions/Traffic/WalkerPropertiesList.h"
#include "Engine/Base/Event.h"
#include "Model/World/Traffic/RoadAgentPath.h"

#include <memory>
#include <optional>
#include <string_view>

namespace vtl {

class PathsGrid;
class Timing;

// Wanders over the roads of an island without a plan: at the edge of every tile it takes any way that goes on, and it
// ends where there is none. It moves only while its view updates it, and is never saved.
class RoadAgent : public engine::Subscriber, public std::enable_shared_from_this<RoadAgent> {
public:
    static constexpr double MaxDeltaTime = 300; // seconds that are caught up at most

    RoadAgent(const WalkerProperties& properties, const Timing& timing, const PathsGrid& pathsGrid);
    virtual ~RoadAgent() = default;

    engine::Event<RoadAgent&> RemovedEvent; // once
    engine::Event<> ClickableChangedEvent;

    const WalkerProperties& GetWalkerProperties() const { return _properties; }
    WalkerType GetWalkerType() const { return _properties.walkerType; }
    GridPoint GetPosition() const { return _position; }
    float GetAngle() const { return _angle; }
    bool IsRemoved() const { return _isRemoved; }

    bool TryMoveToRandomPath();
    void Update(float speed); // in tiles per second of game time
    void Remove();

    virtual bool ShouldPlayRemoveAnimation() const { return true; }
    virtual std::string_view GetInteractionLayerName() const { return "GridObjects"; }
    virtual bool IsClickable() const = 0;
    virtual void OnClicked() = 0;

protected:
    virtual bool LeavesAtDeadEnds() const { return true; } // or runs back and forth there
    virtual void OnRemoved() = 0;

private:
    struct Way {
        RoadAgentPath path;
        WaypointPath line;
    };

    bool UpdatePositionAndAngle(float speed, float deltaTime); // false at the end of the road
    bool TryTakeAny(FoundPaths paths);
    void MoveSmoothlyTo(GridPoint target, float deltaTime);

    const WalkerProperties& _properties;
    const Timing& _timing;
    const PathsGrid& _pathsGrid;
    double _lastPositionUpdateTime;
    std::optional<Way> _way;
    float _amountTraveledInTile = 0;
    GridPoint _position;
    GridPoint _moveDirection; // tiles per second
    float _angle = 0;
    bool _isRemoved = false;
};

} // namespace vtl
