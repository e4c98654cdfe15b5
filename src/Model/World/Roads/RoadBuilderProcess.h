#pragma once

#include "Definitions/Islands/SurfaceType.h"
#include "Engine/Base/Event.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/World/Roads/RoadBuilderResult.h"
#include "Model/World/Roads/RoadsConnectionGrid.h"

#include <memory>
#include <optional>
#include <unordered_map>
#include <unordered_set>
#include <vector>

namespace vtl {

class AnyBuilding;
class BuildableIsland;
class RoadPreview;
struct RoadProperties;

// One time that the player draws roads. Only drafts change: the city goes on with its real roads until all is applied
// at once. A road that is there already gets its draft when somebody asks for it. Roads cost nothing.
class RoadBuilderProcess : public std::enable_shared_from_this<RoadBuilderProcess> {
public:
    using Preview = std::shared_ptr<RoadPreview>;

    RoadBuilderProcess(BuildableIsland& island, const RoadProperties& roadProperties,
                       std::shared_ptr<const AnyBuilding> target = nullptr);

    engine::Event<GridIndex, const Preview&> RoadPreviewAddedEvent; // not for the roads that were there before
    engine::Event<GridIndex, const Preview&> RoadPreviewRemovedEvent;
    engine::Event<bool> IsDraggingChangedEvent;
    engine::Event<RoadType> SelectedRoadTypeChangedEvent;
    engine::Event<const RoadBuilderResult&> FinishedEvent;

    GameContext GetGameContext() const { return _context; }
    const std::shared_ptr<const AnyBuilding>& GetTarget() const { return _target; } // may be null
    SurfaceType GetRoadSurfaceType() const;
    RoadsConnectionGrid& GetPreviewRoadConnectionGrid() { return _previewGrid; }
    const std::vector<Preview>& GetAllRoadPreviews();
    Preview GetRoadPreview(GridIndex index); // null where there is no road
    bool HasChanges() const;
    bool IsFinished() const { return _isFinished; }

    RoadType GetCurrentRoadType() const { return _currentRoadType; } // None is the eraser
    void SetRoadType(RoadType roadType);

    // A tap may turn and remove; a drag only adds. Nothing happens where no road can lie.
    void PlaceRoad(GridIndex index, bool canRotate, bool canRemove);
    void RemoveRoad(GridIndex index);
    void TryRotateRoad(GridIndex index, Direction direction);
    bool CanBuildTile(GridIndex index, const Road* existingRoad = nullptr) const;

    bool IsDragging() const { return _draggedOver.has_value(); }
    void StartDragging();
    void StopDragging();
    bool CanUpdateIndex(GridIndex index) const; // one drag changes a tile once

    void ApplyRoads();
    void Cancel() { Finish({}); }

private:
    Preview FindPreview(GridIndex index) const; // among those made so far
    Preview AddPreview(GridIndex index, std::shared_ptr<Road> existingRoad);
    void DropPreview(const Preview& preview);
    void OnEdited(GridIndex index);
    RoadBuilderResult ReplaceRoads();
    void Finish(const RoadBuilderResult& result);

    BuildableIsland& _island;
    const RoadProperties& _roadProperties;
    GameContext _context;
    std::shared_ptr<const AnyBuilding> _target;
    RoadsConnectionGrid _previewGrid;
    std::vector<Preview> _roadPreviews;
    std::unordered_map<GridIndex, Preview> _roadPreviewLookup;
    std::vector<GridIndex> _edited; // all that may differ from the island, each once
    std::optional<std::unordered_set<GridIndex>> _draggedOver;
    RoadType _currentRoadType = RoadType::None;
    bool _isFinished = false;
};

} // namespace vtl
