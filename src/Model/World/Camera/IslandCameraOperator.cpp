#include "Model/World/Camera/IslandCameraOperator.h"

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
    if (const auto point = _storage.TryGetStorageDict(PositionKey)) {
        _position = GridPoint(point->Get("U", 0.0f), point->Get("V", 0.0f));
    }
}

StorageDictionary IslandCameraOperator::Serialize() {
    if (_position) {
        auto point = _storage.GetStorageDict(PositionKey);
        point.Set("U", _position->u);
        point.Set("V", _position->v);
    }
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
