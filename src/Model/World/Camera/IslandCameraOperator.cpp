#include "Model/World/Camera/IslandCameraOperator.h"

#include "Storage/StorageDictionaryExtensions.h"

#include "Model/World/Grid/IGridObject.h"
#include "Model/World/Traffic/RoadAgent.h"

#include <cmath>

namespace vtl {
namespace {

constexpr auto PositionKey = "Position";
constexpr auto ZoomKey = "Zoom";

} // namespace

// A camera that was sent to no place at all would never arrive, and the island never take input.
IslandCameraOperator::IslandCameraOperator(StorageDictionary storage) : _storage(std::move(storage)) {
    if (const auto zoom = _storage.Get<float>(ZoomKey); zoom && std::isfinite(*zoom)) {
        _zoom = zoom;
    }
    if (_storage.Contains(PositionKey)) {
        const GridPoint position = GetGridPoint(_storage, PositionKey);
        if (std::isfinite(position.u) && std::isfinite(position.v)) {
            _position = position;
        }
    }
}

StorageDictionary IslandCameraOperator::Serialize() {
    _storage.SetOrRemove(PositionKey, _position);
    _storage.SetOrRemove(ZoomKey, _zoom);
    return _storage;
}

void IslandCameraOperator::SetPositionAndZoom(GridPoint position, float zoom) {
    _position = position;
    _zoom = zoom;
}

void IslandCameraOperator::ScrollTo(const IGridObject& object, ZoomLevel level, float duration) {
    ScrollToEvent.Raise(object.GetArea().GetCenter(), level, duration);
}

// Agents count from the back corner of their tile, areas from its front corner.
void IslandCameraOperator::ScrollTo(const RoadAgent& agent, ZoomLevel level, float duration) {
    ScrollToEvent.Raise(agent.GetPosition() - GridPoint{1, 1}, level, duration);
}

void IslandCameraOperator::ScrollToExpansion(ExpansionBlock& block, ZoomLevel level, float duration) {
    ScrollToExpansionEvent.Raise(block, level, duration);
}

void IslandCameraOperator::ScrollToClosestExpansion(ZoomLevel level, float duration) {
    ScrollToClosestExpansionEvent.Raise(level, duration);
}

} // namespace vtl
