#include "Model/World/Camera/IslandCameraOperator.h"

#include "Storage/StorageDictionaryExtensions.h"

#include "Model/World/Grid/IGridObject.h"
#include "Model/World/Traffic/RoadAgent.h"

namespace vtl {
namespace {

constexpr auto PositionKey = "Position";
constexpr auto ZoomKey = "Zoom";

} // namespace

IslandCameraOperator::IslandCameraOperator(StorageDictionary storage)
    : _storage(std::move(storage)),
      _zoom(_storage.Get<float>(ZoomKey)) {
    if (_storage.Contains(PositionKey)) {
        _position = GetGridPoint(_storage, PositionKey);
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

void IslandCameraOperator::ScrollTo(const RoadAgent& agent, ZoomLevel level, float duration) {
    ScrollToEvent.Raise(agent.GetPosition(), level, duration);
}

void IslandCameraOperator::ScrollToExpansion(ExpansionBlock& block, ZoomLevel level, float duration) {
    ScrollToExpansionEvent.Raise(block, level, duration);
}

void IslandCameraOperator::ScrollToClosestExpansion(ZoomLevel level, float duration) {
    ScrollToClosestExpansionEvent.Raise(level, duration);
}

} // namespace vtl
