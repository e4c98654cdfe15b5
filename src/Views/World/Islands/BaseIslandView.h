#pragma once

#include "Engine/Scene/Component.h"
#include "Engine/Scene/Routine.h"
#include "Views/World/Tiles/GridTileViewDependencies.h"

namespace vtl {

class AgentView;
class AssetPacksManager;
class BaseIsland;
class CinematicHUD;
class GridColorManager;
class HUDRegionUpdater;
class IRoadAgent;
class InputDisableRequestHandler;
class InputFilters;
class IslandBackgroundLoader;
class IslandCameraOperatorView;
class IslandInput;
class IslandInputLayerMask;
class PopupManagerView;
class RoadAgentManagerView;
class TrainAgentManager;
class TrainAgentManagerView;

// What the views of all islands work with. One record for the game's scene, which outlives them.
struct IslandViewDependencies {
    const Timing& timing;
    const InputFilters& inputFilters;
    AssetPacksManager& assetPacksManager;
    GridTileViewDependencies gridTileViewDependencies;
    PopupManagerView& popupManagerView;
    InputDisableRequestHandler& inputDisableRequestHandler;
    IslandInputLayerMask& islandInputLayerMask;
    CinematicHUD& cinematicHUD;
    HUDRegionUpdater& hudRegionUpdater;
};

// The root of all that is drawn of an island of any kind: land and sea, the grid, the icons above it, and the camera.
class BaseIslandView : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    virtual void Initialize(BaseIsland& island, const IslandViewDependencies& dependencies);
    // Ends when there is something to look at.
    engine::Routine LoadIslandRoutine();

    BaseIsland* GetIsland() const { return _island.Get(); } // null once it has ended, as that of an event does
    IsometricGridView& GetIsometricGridView() const { return *_isometricGridView; }
    IslandInput& GetIslandInput() const { return *_islandInput; }
    RoadAgentManagerView& GetRoadAgentManagerView() const { return *_roadAgentManagerView; }
    OverlayManager& GetOverlayManager() const { return *_overlayManager; }
    IslandCameraOperatorView& GetIslandCameraOperatorView() const { return *_islandCameraOperatorView; }

    // That of a walker or of a section of a train. Null if it isn't under way here.
    AgentView* FindAgentView(const IRoadAgent& agent) const;

protected:
    void ShowTrains(TrainAgentManager& trains); // for an island that has a railway
    virtual void OnLoaded() {}

private:
    void ShowUpgradeSignsWithLevels();
    void CreateSky(BaseIsland& island, const Timing& timing);

    engine::Ref<IsometricGridView> _isometricGridView;
    std::vector<engine::Ref<GridColorManager>> _gridOverlays;
    engine::Ref<IslandInput> _islandInput;
    engine::Ref<OverlayManager> _overlayManager;
    engine::Ref<RoadAgentManagerView> _roadAgentManagerView;
    engine::Ref<TrainAgentManagerView> _trainAgentManagerView;
    engine::Ref<IslandBackgroundLoader> _islandBackgroundLoader;
    engine::Ref<IslandCameraOperatorView> _islandCameraOperatorView;
    engine::Ref<BaseIsland> _island;
};

} // namespace vtl
