/*
 * Collects the player's road edits as drafts and swaps them for real roads in one batch at the
 * end. An edit finds or makes the draft of its tile, changes it, and then passes through OnEdited,
 * which notes the tile and refreshes the drafts around it. ReplaceRoads later visits just the
 * noted tiles. The list, the lookup and the preview grid must hold the same drafts, so they are
 * changed together in AddPreview and DropPreview.
 */
#include "Model/World/Roads/RoadBuilderProcess.h"

#include "Definitions/Buildings/SpecialTiles.h"
#include "Foundation/Collections/Queries.h"
#include "Model/World/Grid/GridUpdateHandler.h"
#include "Model/World/Islands/BuildableIsland.h"
#include "Model/World/Islands/GridObjectCollection.h"
#include "Model/World/Roads/Road.h"
#include "Model/World/Roads/RoadPreview.h"

#include <utility>

namespace vtl {

RoadBuilderProcess::RoadBuilderProcess(BuildableIsland& island, const RoadProperties& roadProperties,
                                       std::shared_ptr<const AnyBuilding> target)
    : _island(island),
      _roadProperties(roadProperties),
      _context(island.GetGameContext()),
      _target(std::move(target)),
      _previewGrid(RoadsConnectionGrid::Over(island.GetRoadsConnectionGrid())) {}

SurfaceType RoadBuilderProcess::GetRoadSurfaceType() const {
    return _roadProperties.surfaceType;
}

const std::vector<RoadBuilderProcess::Preview>& RoadBuilderProcess::GetAllRoadPreviews() {
    for (const Road* road : _island.GetGridObjectCollection().GetRoads()) {
        GetRoadPreview(road->GetIndex());
    }
    return _roadPreviews;
}

RoadBuilderProcess::Preview RoadBuilderProcess::GetRoadPreview(GridIndex index) {
    Preview preview = FindPreview(index);
    // A tile gets its draft once; later calls return the same one with its edits. If the tile
    // holds no road, the cast gives null and so does this method.
    if (auto* road = preview ? nullptr : dynamic_cast<Road*>(_island.GetIsometricGrid().GetGridObject(index))) {
        preview = AddPreview(index, Share(*road));
        // Must come after AddPreview, because a layer looks up its own tile in the preview grid to
        // learn whether it is a crossing.
        preview->UpdateWithNeighbours();
    }
    return preview;
}

RoadBuilderProcess::Preview RoadBuilderProcess::FindPreview(GridIndex index) const {
    const auto found = _roadPreviewLookup.find(index);
    return found == _roadPreviewLookup.end() ? nullptr : found->second;
}

bool RoadBuilderProcess::HasChanges() const {
    // A tile stays in _edited after its draft is dropped, so a missing draft counts as no change
    // here.
    return QuorLinq::Any(_edited, [this](GridIndex index) {
        const Preview preview = FindPreview(index);
        return preview && preview->IsDirty();
    });
}

void RoadBuilderProcess::SetRoadType(RoadType roadType) {
    _currentRoadType = roadType;
    SelectedRoadTypeChangedEvent.Raise(roadType);
}

void RoadBuilderProcess::PlaceRoad(GridIndex index, bool canRotate, bool canRemove) {
    if (_currentRoadType == RoadType::None) {
        RemoveRoad(index);
        return;
    }
    Preview preview = GetRoadPreview(index);
    const bool isNew = !preview;
    if (isNew) {
        // Asked only for a tile without road or draft. Where one exists, UpdateLayer decides what
        // may be added.
        if (!CanBuildTile(index)) {
            return;
        }
        preview = AddPreview(index, nullptr);
    }
    preview->UpdateLayer(_currentRoadType, canRotate, canRemove);
    // An empty draft with no road below it stands for nothing and goes. With a road below it
    // stays, since it is what tells ReplaceRoads to destroy that road.
    if (preview->IsDestroyPreview() && !preview->GetExistingRoad()) {
        DropPreview(preview);
    } else if (isNew) {
        // Raised after UpdateLayer, so listeners receive a draft that already has its layer.
        RoadPreviewAddedEvent.Raise(index, preview);
    }
    OnEdited(index);
    if (_draggedOver) {
        _draggedOver->insert(index);
    }
}

void RoadBuilderProcess::RemoveRoad(GridIndex index) {
    if (const Preview preview = GetRoadPreview(index)) {
        // A placed road keeps an emptied draft as the mark of its removal; a road that was only
        // drawn just disappears.
        preview->GetExistingRoad() ? preview->RemoveRoadLayers() : DropPreview(preview);
        OnEdited(index);
    }
}

void RoadBuilderProcess::TryRotateRoad(GridIndex index, Direction direction) {
    if (const Preview preview = GetRoadPreview(index)) {
        preview->SetDirection(_currentRoadType, direction);
        // SetDirection doesn't work out the tile again, so this call has to do it, for the draft
        // and its neighbours.
        OnEdited(index);
    }
}

bool RoadBuilderProcess::CanBuildTile(GridIndex index, const Road* existingRoad) const {
    return _island.CanPlaceGridObject({index, GridSize::One}, GetRoadSurfaceType(), false, existingRoad);
}

void RoadBuilderProcess::StartDragging() {
    if (!_draggedOver) {
        _draggedOver.emplace();
        IsDraggingChangedEvent.Raise(true);
    }
}

void RoadBuilderProcess::StopDragging() {
    if (_draggedOver) {
        _draggedOver.reset();
        IsDraggingChangedEvent.Raise(false);
    }
}

bool RoadBuilderProcess::CanUpdateIndex(GridIndex index) const {
    // The eraser returns from PlaceRoad before the tile gets into _draggedOver, so it looks at the
    // draft instead. A placed road without a draft gives true; once erased, its draft is empty and
    // gives false.
    if (_currentRoadType == RoadType::None) {
        const Preview preview = FindPreview(index);
        return !preview || !preview->IsDestroyPreview();
    }
    return !_draggedOver || !_draggedOver->contains(index);
}

void RoadBuilderProcess::ApplyRoads() {
    // Without this check a second call would run over the same edits again.
    if (!_isFinished) {
        Finish(ReplaceRoads());
    }
}

RoadBuilderProcess::Preview RoadBuilderProcess::AddPreview(GridIndex index, std::shared_ptr<Road> existingRoad) {
    auto preview =
        std::make_shared<RoadPreview>(_roadProperties, index, _context, _previewGrid, std::move(existingRoad));
    _roadPreviews.push_back(preview);
    _roadPreviewLookup[index] = preview;
    _previewGrid.RegisterConnectionProvider(index, *preview);
    return preview;
}

void RoadBuilderProcess::DropPreview(const Preview& preview) {
    // The callers pass their own copy of the pointer. It keeps the draft alive for the event after
    // both collections have let go of it, which a reference into _roadPreviews would not do.
    const GridIndex index = preview->GetIndex();
    std::erase(_roadPreviews, preview);
    _roadPreviewLookup.erase(index);
    _previewGrid.DeregisterConnectionProvider(index);
    RoadPreviewRemovedEvent.Raise(index, preview);
}

void RoadBuilderProcess::OnEdited(GridIndex index) {
    // Tiles keep the order of their first edit, and ReplaceRoads follows it.
    if (!QuorLinq::Contains(_edited, index)) {
        _edited.push_back(index);
    }
    // Direction::None covers the tile itself. FindPreview makes no drafts, so a road beside it
    // that nobody has asked for yet is left alone and gets its connections when its draft is made.
    for (const Direction side : {Direction::None, Direction::NE, Direction::NW, Direction::SE, Direction::SW}) {
        if (const Preview preview = FindPreview(index.GetNeighbour(side))) {
            preview->UpdateWithNeighbours();
        }
    }
}

RoadBuilderResult RoadBuilderProcess::ReplaceRoads() {
    RoadBuilderResult result;
    // Held in a variable so that it lasts until the return and spans all the removals and
    // placements.
    const auto batch = _island.GetGridUpdateHandler().BatchBuild();
    for (const GridIndex index : _edited) {
        const Preview preview = FindPreview(index);
        // Skips drafts that were dropped and those that ended as they began, such as a road turned
        // away and back again.
        if (!preview || !preview->IsDirty()) {
            continue;
        }
        if (const auto& existing = preview->GetExistingRoad()) {
            // The old road has to go first: CanBuildTile below is not told to overlook it.
            existing->Destroy();
            result.removedRoads.push_back(existing);
        }
        // Checked once more because the city goes on during drawing, and a tile that was free then
        // may be taken now. Such a tile adds nothing to addedRoads.
        if (!preview->IsDestroyPreview() && CanBuildTile(index)) {
            result.addedRoads.push_back(_island.PlaceRoad(_roadProperties, index, preview->GetRoadLayers()));
        }
    }
    return result;
}

void RoadBuilderProcess::Finish(const RoadBuilderResult& result) {
    const auto kept = shared_from_this(); // the builder lets go of it meanwhile
    // Set before the event, so a handler that calls ApplyRoads changes nothing.
    _isFinished = true;
    FinishedEvent.Raise(result);
}

} // namespace vtl
