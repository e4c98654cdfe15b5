/*
 * Lays out what is drawn on the ground under a building preview, measured from the front corner of
 * its lot. Initialize sizes and places the parts once, pushes them down in the sorting order and
 * switches on the underlays that the building needs. The surface sprites and the road arrows have
 * updates of their own, which can be repeated when the preview changes. Positions come from one
 * small projection helper, which GetCenter shares.
 */
#include "Views/World/Builders/PreviewLot.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Traffic/TrafficSettings.h"
#include "Foundation/Collections/Queries.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Model/World/Buildings/BuildingPreview.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Roads/BuildingRoadRegistration.h"
#include "Model/World/Traffic/PathsGrid.h"
#include "Views/World/Grid/IsometricProjection.h"

#include <algorithm>

namespace vtl {

namespace {

// From the front corner, so many tiles back along each axis.
engine::Vector2 GoBackOnLot(float u, float v) {
    // A tile along u leads half an element left and up, one along v half an element right and up.
    // The far corner of a lot of 2 by 3 is thus one Half.x to the right and five Half.y up.
    constexpr engine::Vector2 Half = IsometricProjection::ElementSize / 2;
    return {(v - u) * Half.x, (u + v) * Half.y};
}

} // namespace

engine::Vector2 PreviewLot::GetCenter(GridSize size) {
    return GoBackOnLot(size.GetHalf().u, size.GetHalf().v);
}

void PreviewLot::Initialize(const BuildingPreview& preview, int lowestOrder) {
    const GridSize size = preview.GetArea().size;
    for (const auto& tile : _buildingTileTransforms) {
        // The axes are swapped because x runs along v here: a lot with u 2 and v 3 is scaled by
        // (3, 2).
        tile->GetTransform().SetLocalScale({float(size.v), float(size.u), 1});
    }
    // Comes before the sorting below, which needs the lowest arrow order that this finds.
    UpdateRoadConnectionArrows(preview);
    UpdateSurfaceTypeSprites(preview);
    // Whole-number division keeps the grid on a tile corner: a size of 3 gives 1, not 1.5.
    _grid->GetTransform().SetLocalPosition(GoBackOnLot(float(size.u / 2), float(size.v / 2)));
    PlaceArrows(size);
    for (const auto& renderer : {_floor, _hole, _rim, _arrowNW, _arrowNE, _arrowSW, _arrowSE}) {
        // The shift is added to the present order, so a second call would lower these renderers
        // again. The 0 keeps it from raising them: with a lowest order of -4 for the building and
        // -2 for the arrows, an order of 1 becomes -3.
        renderer->SetSortingOrder(renderer->GetSortingOrder() + std::min({0, lowestOrder, _lowestArrowOrder}));
    }

    const int reach = preview.GetBoostTiles();
    _boostUnderlay->GetObject().SetActive(reach > 0);
    if (reach > 0) {
        _boostUnderlay->SetSize(size, reach);
        _boostUnderlay->SetAnimationState(UnderlayAnimationState::Playing);
    }
    const auto* generator = dynamic_cast<const PowerGeneratorValues*>(&preview.GetProperties());
    _powerUnderlay->GetObject().SetActive(generator != nullptr);
    if (generator) {
        _powerUnderlay->SetSize(
            size, QuorLinq::GetElementClamped(generator->powerRangePerLevel, preview.GetBuildingImageData().level));
    }
}

void PreviewLot::PlaceArrows(GridSize size) {
    // From the middles of the edges. The building hovers, so the front ones lie lower.
    constexpr engine::Vector2 ToWest{-50, 0}, ToEast{50, 0}, Forward{0, -50};
    const GridPoint half = size.GetHalf();
    // On a lot of 2 by 2 this starts from (2, 1), the middle of the back left edge, which is one
    // Half.x to the left and three Half.y up, and then goes 50 further left.
    _arrowNW->GetTransform().SetLocalPosition(GoBackOnLot(float(size.u), half.v) + ToWest);
    _arrowNE->GetTransform().SetLocalPosition(GoBackOnLot(half.u, float(size.v)) + ToEast);
    _arrowSW->GetTransform().SetLocalPosition(GoBackOnLot(half.u, 0) + ToWest + Forward);
    _arrowSE->GetTransform().SetLocalPosition(GoBackOnLot(0, half.v) + ToEast + Forward);
}

void PreviewLot::UpdateSurfaceTypeSprites(const BuildingPreview& preview) {
    const SurfaceType allowed = preview.GetProperties().surfaceType;
    const SurfaceType ground = preview.GetBaseIsland()->GetIsometricGrid().GetSurfaceType(preview.GetArea().index);
    // Ground that suits the building sets the style. Over unsuitable ground the last style stays,
    // and the allowed surface serves only if there has been none yet.
    if (EnumExtensions::Overlaps(allowed, ground)) {
        _surfaceTypeSprites = SurfaceTypeStyleSettingsAssetCollection::GetAsset(ground);
    } else if (!_surfaceTypeSprites) {
        _surfaceTypeSprites = SurfaceTypeStyleSettingsAssetCollection::GetAsset(allowed);
    }
    _floor->SetSprite(_surfaceTypeSprites->floor);
    _hole->SetSprite(_surfaceTypeSprites->hole);
}

void PreviewLot::UpdateRoadConnectionArrows(const BuildingPreview& preview) {
    constexpr int AboveBuilding = 99;
    const auto connections =
        preview.GetBaseIsland()->GetPathsGrid().GetSettings().GetRoadConnections(preview.GetProperties().templateName);
    // The area starts at zero instead of the place on the island, so the arrows get positions
    // relative to the lot and needn't be rebuilt when it moves.
    const GridArea area{GridIndex::Zero, preview.GetArea().size};

    // Without this, a repeated call would pile new arrows onto the old ones.
    _roadConnectionDirectionViewParent->DestroyChildren();
    for (const auto& provider : BuildingRoadRegistration::CreateProviders(connections, area, preview.IsFlipped())) {
        for (const RoadConnection& connection : provider.GetConnections()) {
            const RoadType roadType = connection.roadTypeData->roadType;
            auto& arrow = *Instantiate(*_roadConnectionDirectionViewTemplate, *_roadConnectionDirectionViewParent)
                               .GetComponent<RoadConnectionDirectionView>();
            arrow.Initialize(connection.moveDirection, provider.GetIndex().WithOffset(-1, -1), roadType,
                             connection.previewType, BuildingVisibilityFlags::Preview);
            arrow.SetSorting(engine::SortingLayer::BuildingPreview, roadType == RoadType::Tunnel ? 0 : AboveBuilding);
            // Starts at 0 and can only fall, also over several calls.
            _lowestArrowOrder = std::min(_lowestArrowOrder, arrow.GetMinChildSortingOrderOffset());
        }
    }
}

void PreviewLot::SetColor(engine::Color color) {
    // The same seven renderers that Initialize sorts. Underlays and road arrows keep their own
    // colours.
    for (const auto& renderer : {_floor, _hole, _rim, _arrowNW, _arrowNE, _arrowSW, _arrowSE}) {
        renderer->SetColor(color);
    }
}

} // namespace vtl
