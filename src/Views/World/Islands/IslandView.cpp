#include "Views/World/Islands/IslandView.h"

#include "Model/World/Islands/BuildableIsland.h"
#include "Views/World/Islands/IslandCinematicView.h"

namespace vtl {

void IslandView::VisitFields(engine::FieldBinder& binder) {
    BaseIslandView::VisitFields(binder);
    binder.Bind("islandCinematicView", _islandCinematicView);
}

void IslandView::Initialize(BaseIsland& island, const IslandViewDependencies& dependencies) {
    auto& buildable = dynamic_cast<BuildableIsland&>(island);
    BaseIslandView::Initialize(island, dependencies);

    _islandCinematicView->Initialize(buildable.GetIslandCinematic(),
                                     {.gridView = GetIsometricGridView(),
                                      .cinematicHUD = dependencies.cinematicHUD,
                                      .hudRegionUpdater = dependencies.hudRegionUpdater,
                                      .inputDisableRequestHandler = dependencies.inputDisableRequestHandler,
                                      .camera = GetIslandCameraOperatorView()});
}

void IslandView::OnLoaded() {
    _islandCinematicView->OnIslandLoaded();
}

} // namespace vtl
