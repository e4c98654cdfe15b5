#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/Event.h"
#include "Foundation/Grid/GridIndex.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <optional>

namespace vtl {

class ExpansionBlock;
class IGridObject;
class RoadAgent;

// From the widest view to the closest.
ENUM(ZoomLevel, Current, Min, CenterMin, Center, CenterMax, Max)

// Where the player last looked at an island, and the place to ask for a move of its camera. While the island isn't
// shown, asking does nothing. Durations are in seconds.
class IslandCameraOperator : public engine::Subscriber, public IStorable {
public:
    static constexpr float DefaultAnimationDuration = 0.6f;

    explicit IslandCameraOperator(StorageDictionary storage);
    StorageDictionary Serialize() override;

    engine::Event<GridPoint, ZoomLevel, float> ScrollToEvent;
    engine::Event<ExpansionBlock&, ZoomLevel, float> ScrollToExpansionEvent;
    engine::Event<ZoomLevel, float> ScrollToClosestExpansionEvent;

    // None before the island was first shown. The zoom is half the height of what is seen.
    std::optional<GridPoint> GetPosition() const { return _position; }
    std::optional<float> GetZoom() const { return _zoom; }
    void SetPositionAndZoom(GridPoint position, float zoom);

    void ScrollTo(const IGridObject& object, ZoomLevel level, float duration = DefaultAnimationDuration);
    void ScrollTo(const RoadAgent& agent, ZoomLevel level, float duration = DefaultAnimationDuration);
    // On arriving, the block is offered for sale.
    void ScrollToExpansion(ExpansionBlock& block, ZoomLevel level, float duration = DefaultAnimationDuration);
    void ScrollToClosestExpansion(ZoomLevel level, float duration = DefaultAnimationDuration);

private:
    StorageDictionary _storage;
    std::optional<GridPoint> _position;
    std::optional<float> _zoom;
};

} // namespace vtl
