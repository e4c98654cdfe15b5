/*
 * Shows direction arrows on a tile and picks the set of arrows that suits a kind of road.
 * RoadConnectionDirectionView switches its sets on or off by road type, passes direction and
 * layout on to them, and places the whole at a grid index. RoadDirectionView treats directions as
 * bit sets and handles its arrows one side at a time.
 */
#include "Views/World/Roads/RoadDirectionView.h"

#include "Engine/Scene/SceneObject.h"
#include "Views/World/Grid/IsometricProjection.h"
#include "Views/World/Renderers/GridObjectRenderer.h"

#include <algorithm>

namespace vtl {

engine::SpriteRenderer& RoadDirectionView::GetArrow(Direction side) const {
    using enum Direction;
    // Expects a single ordinal side; whatever is not NW, NE or SW ends up at the SE arrow.
    return *(side == NW ? _nwDirection : side == NE ? _neDirection : side == SW ? _swDirection : _seDirection);
}

void RoadDirectionView::Initialize(Direction directions) {
    for (const Direction side : GetOrdinalDirections()) {
        // An arrow shows if its side is contained in the set: NW and SE together switch on those
        // two and hide NE and SW.
        GetArrow(side).GetObject().SetActive((directions & side) == side);
    }
}

void RoadDirectionView::SetLayout(RoadConnectionDirectionPreviewType layout) {
    constexpr engine::Vector2 ToEdge = IsometricProjection::ElementSize / 4;
    constexpr float SouthLift = 5, EdgeScale = 0.75f;
    const bool isAtEdge = layout == RoadConnectionDirectionPreviewType::Edge;
    const float scale = isAtEdge ? EdgeScale : 1;
    for (const Direction side : GetOrdinalDirections()) {
        const bool isWest = (side & Direction::NW_SW) == side, isNorth = (side & Direction::NW_NE) == side;
        // The southern arrows sit 5 units higher than a mirror image of the northern ones. If
        // ToEdge were (32, 16), NW would be at (-32, 16) and SE at (32, -11).
        const engine::Vector2 edge{isWest ? -ToEdge.x : ToEdge.x, isNorth ? ToEdge.y : SouthLift - ToEdge.y};
        // Outside the edge layout the arrows go back to the centre at full size, which undoes an
        // earlier edge layout.
        GetArrow(side).GetTransform().SetLocalPosition(isAtEdge ? edge : engine::Vector2());
        GetArrow(side).GetTransform().SetLocalScale({scale, scale, scale});
    }
}

void RoadDirectionView::SetSortingLayer(engine::SortingLayer layer) {
    for (const Direction side : GetOrdinalDirections()) {
        GetArrow(side).SetSortingLayer(layer);
    }
}

void RoadConnectionDirectionView::Initialize(Direction direction, GridIndex index, RoadType roadType,
                                             RoadConnectionDirectionPreviewType previewType,
                                             BuildingVisibilityFlags buildingVisibilityFlags) {
    _gridObjectRendererGroup->Initialize(buildingVisibilityFlags);
    for (const auto& [roadTypes, arrows, ignoresPreviewType] : _directionViews) {
        // The set must serve every bit of the road type. None needs its own test, because
        // (roadTypes & None) == None holds for any set and would show them all.
        arrows->GetObject().SetActive(roadType != RoadType::None && (roadTypes & roadType) == roadType);
        arrows->Initialize(direction);
        if (!ignoresPreviewType) {
            arrows->SetLayout(previewType);
        }
    }
    GetTransform().SetLocalPosition(IsometricProjection::GridPointToLocalPosition(index));
    // Sorts like an object of one tile at this index. SetSorting replaces this order, so it has to
    // be called after Initialize to last.
    _gridObjectRendererGroup->SetSortingOrder(IsometricProjection::GetSortingOrder(index, GridSize::One));
}

void RoadConnectionDirectionView::SetSorting(engine::SortingLayer layer, int order) {
    _gridObjectRendererGroup->SetSortingLayer(layer);
    _gridObjectRendererGroup->SetSortingOrder(order);
}

int RoadConnectionDirectionView::GetMinChildSortingOrderOffset() const {
    const auto& children = _gridObjectRendererGroup->GetChildRenderers();
    const auto lowest =
        std::ranges::min_element(children, {}, [](const auto& child) { return child->GetSortingOrderOffset(); });
    // The projection compares offsets, not pointers. Without children there is no lowest one, and
    // the offset is 0.
    return lowest == children.end() ? 0 : (*lowest)->GetSortingOrderOffset();
}

} // namespace vtl
