/*
 * Walks one agent over the ways that a PathsGrid offers. TryMoveToRandomPath has to succeed first,
 * since an agent without a way is removed by the next Update that sees time pass. Update turns
 * elapsed game time into a distance, uses up the ways which that covers, picks a random next one
 * at each tile edge, and lets the position chase the exact point on the line. Where no way is
 * left, Remove informs the subclass and then the subscribers, once.
 */
#include "Model/World/Traffic/RoadAgent.h"

#include "Foundation/Collections/RandomPicks.h"
#include "Model/Core/Time/Timing.h"
#include "Model/World/Traffic/PathsGrid.h"

#include <algorithm>
#include <iterator>
#include <utility>

namespace vtl {

namespace {

constexpr float SmoothSeconds = 0.2f;

} // namespace

RoadAgent::RoadAgent(const WalkerProperties& properties, const Timing& timing, const PathsGrid& pathsGrid)
    : _properties(properties),
      _timing(timing),
      _pathsGrid(pathsGrid),
      _lastPositionUpdateTime(timing.GetGameTime()) {}

bool RoadAgent::TryMoveToRandomPath() {
    const auto& tiles = _pathsGrid.GetSpawnableIndices(GetWalkerType());
    const int picked = tiles.empty() ? 0 : EngineRandomProvider::GetInstance().Range(0, int(tiles.size()));
    // Goes round the list once from a random start: with 5 tiles and a pick of 3 the order is 3,
    // 4, 0, 1, 2. The first tile on the wanted road decides, even if it has no way.
    for (std::size_t i = 0; i < tiles.size(); ++i) {
        const GridIndex tile = tiles[(std::size_t(picked) + i) % tiles.size()];
        if (_pathsGrid.IsOnRoadOf(_properties.shortestRoad, tile, GetWalkerType())) {
            if (!TryTakeAny(_pathsGrid.GetWalkerPathsAtIndex(tile, GetWalkerType()))) {
                return false;
            }
            _position = _way->line.GetPosition(0, false);
            return true;
        }
    }
    return false;
}

void RoadAgent::Update(float speed) {
    const double now = _timing.GetGameTime();
    // The time is stored before the limit applies, so the excess is dropped and not caught up
    // later: after 1000 seconds, 300 count and 700 are lost.
    const double deltaTime = std::min(now - std::exchange(_lastPositionUpdateTime, now), MaxDeltaTime);
    if (deltaTime > 0 && !UpdatePositionAndAngle(speed, float(deltaTime))) {
        Remove();
    }
}

void RoadAgent::Remove() {
    // Marked before anybody is told, so a handler that calls Remove again returns here.
    if (std::exchange(_isRemoved, true)) {
        return;
    }
    const auto kept = shared_from_this(); // its owners let go of it meanwhile
    OnRemoved();
    RemovedEvent.Raise(*this);
}

bool RoadAgent::UpdatePositionAndAngle(float speed, float deltaTime) {
    if (!_way) {
        return false;
    }
    if (speed <= 0) {
        _position = _way->line.GetPosition(_amountTraveledInTile, false);
        return true;
    }
    float distance = deltaTime * speed + _amountTraveledInTile;
    // One long step may cross several tiles: 2.3 over ways of length 1 takes two new ways and
    // leaves 0.3 on the last.
    while (distance >= _way->line.GetTotalDistance()) {
        distance -= _way->line.GetTotalDistance();
        // A copy, because TryTakeAny overwrites or clears _way, and the second attempt still needs
        // the old path.
        const RoadAgentPath path = _way->path;
        // Who leaves by one side enters the neighbour from the opposite one. If nothing goes on
        // there, an agent that stays at dead ends takes any way of the tile it is on.
        if (!TryTakeAny(_pathsGrid.GetWalkerPathsFromDirectionAtIndex(path.GetExitIndex(), GetWalkerType(),
                                                                      Opposite(path.GetExitDirection()))) &&
            (LeavesAtDeadEnds() || !TryTakeAny(_pathsGrid.GetWalkerPathsAtIndex(path.GetIndex(), GetWalkerType())))) {
            return false;
        }
    }
    _amountTraveledInTile = distance;
    if (distance > 0) {
        MoveSmoothlyTo(_way->line.GetPosition(distance, false), deltaTime);
    }
    return true;
}

bool RoadAgent::TryTakeAny(FoundPaths paths) {
    if (paths.empty()) {
        _way.reset();
        return false;
    }
    const int pick = EngineRandomProvider::GetInstance().Range(0, int(std::ranges::distance(paths)));
    const RoadAgentPath& path = *std::ranges::next(paths.begin(), pick);
    if (_way) {
        // Refills the existing line, so its memory can be reused at every tile edge.
        _way->path = path;
        path.WriteWaypointPath(_way->line);
    } else {
        _way = Way{path, path.GetWaypointPath()};
    }
    return true;
}

// A spring like the engine's SmoothDamp, but in the plane: axis by axis it would stop short in bends.
void RoadAgent::MoveSmoothlyTo(GridPoint target, float deltaTime) {
    const float omega = 2 / SmoothSeconds;
    const float x = omega * deltaTime;
    // Approximates exp(-x): with omega 10 and a deltaTime of 0.1, x is 1 and decay is 1 / 2.715,
    // about 0.368.
    const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    const GridPoint behind = _position - target;
    const GridPoint step = (_moveDirection + omega * behind) * deltaTime;
    const GridPoint stillBehind = (behind + step) * decay;
    // A negative dot product means the step went beyond the target. The spring then stops on it
    // instead of swinging back.
    const bool hasPassed = behind.u * stillBehind.u + behind.v * stillBehind.v < 0;
    _position = hasPassed ? target : target + stillBehind;
    _moveDirection = hasPassed ? GridPoint() : (_moveDirection - omega * step) * decay;
    _angle = GetHeading(_moveDirection);
}

} // namespace vtl
