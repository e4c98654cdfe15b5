/*
 * Extends the common island view with building, roads, expansions, the land border and the opening
 * cinematic. Initialize checks the island's type, lets the base set up grid, input and camera,
 * then passes these to the builders' views and finally to the cinematic. OnLoaded, called by the
 * base's loading routine, tells the cinematic that its flight may begin.
 */
#include "Views/World/Islands/IslandView.h"

#include "Model/World/Islands/BuildableIsland.h"
#include "Model/World/Islands/Island.h"
#include "Views/World/Builders/BuildingBuilderView.h"
#include "Views/World/Builders/ExpansionManagerView.h"
#include "Views/World/Builders/RoadBuilderView.h"
#include "Views/World/Builders/RoadConnectionGridView.h"
#include "Views/World/Cameras/IslandCameraOperatorView.h"
#include "Views/World/Grid/GridColorManager.h"
#include "Views/World/Grid/LandBorder.h"
#include "Views/World/Islands/IslandCinematicView.h"

namespace vtl {

void IslandView::VisitFields(engine::FieldBinder& binder) {
    // The base's references are private to it, so they get bound only through this call.
    BaseIslandView::VisitFields(binder);
    BIND_FIELDS(binder, _islandCinematicView);
    BIND_FIELDS(binder, _buildingBuilderView, _roadBuilderView, _roadConnectionGridView, _expansionManagerView,
                _landBorder);
}

void IslandView::Initialize(BaseIsland& island, const IslandViewDependencies& dependencies) {
    // A cast of a reference throws std::bad_cast on a wrong type. Standing first, it does so
    // before any view has been touched.
    auto& buildable = dynamic_cast<BuildableIsland&>(island);
    // The builders' views below take the grid view, the input and the camera from the base, so it
    // has to be done with them first.
    BaseIslandView::Initialize(island, dependencies);
    InitializeBuilders(buildable, dependencies);
    // Trains exist only on an Island. Another BuildableIsland is fine too and simply skips this.
    if (auto* own = dynamic_cast<Island*>(&island)) {
        ShowTrains(own->GetTrainAgentManager());
    }

    // Stays last because it may start the flight's routine right away, which hides the HUD and
    // locks the island's input.
    _islandCinematicView->Initialize(buildable.GetIslandCinematic(),
                                     {.gridView = GetIsometricGridView(),
                                      .cinematicHUD = dependencies.cinematicHUD,
                                      .hudRegionUpdater = dependencies.hudRegionUpdater,
                                      .inputDisableRequestHandler = dependencies.inputDisableRequestHandler,
                                      .camera = GetIslandCameraOperatorView()});
}

// Relies on the base's Initialize having run, since it hands out the base's views. Those views go
// to the builders as references, together with the matching parts of the model.
void IslandView::InitializeBuilders(BuildableIsland& island, const IslandViewDependencies& dependencies) {
    IsometricGridView& gridView = GetIsometricGridView();
    IslandCameraOperatorView& camera = GetIslandCameraOperatorView();
    _buildingBuilderView->Initialize(island.GetBuildingBuilder(), gridView, camera,
                                     dependencies.inputDisableRequestHandler, dependencies.hudRegionUpdater);
    _roadBuilderView->Initialize(island.GetRoadBuilder(),
                                 {.inputFilters = dependencies.inputFilters,
                                  .popupManagerView = dependencies.popupManagerView,
                                  .gridView = gridView,
                                  .camera = camera.GetCameraToOperate(),
                                  .islandInput = GetIslandInput(),
                                  .inputDisableRequestHandler = dependencies.inputDisableRequestHandler});
    _roadConnectionGridView->Initialize(island, gridView);
    _expansionManagerView->Initialize(island.GetExpansionManager(), gridView, GetIslandInput(),
                                      dependencies.popupManagerView);
    _landBorder->Initialize(gridView);
}

void IslandView::OnLoaded() {
    // The cinematic's routine waits for this call. Without it, a flight that has started would
    // keep the bars up, the HUD hidden and the input locked until the view is destroyed.
    _islandCinematicView->OnIslandLoaded();
}

} // namespace vtl
