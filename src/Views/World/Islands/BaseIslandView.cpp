/*
 * Sets up the drawn side of one island and shows it once its background is loaded. Initialize
 * hands the model's parts and the shared dependencies to the bound child views, in an order in
 * which each view is initialized before it is passed on to another. CreateSky then adds weather
 * and particles from templates, if the island's setup names them. LoadIslandRoutine is the second
 * stage: it runs the background's loading, starts the camera's enter animation and calls OnLoaded,
 * which derived views override.
 */
#include "Views/World/Islands/BaseIslandView.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Traffic/Walker.h"
#include "Model/World/Trains/TrainAgent.h"
#include "Views/World/Backgrounds/IslandBackgroundLoader.h"
#include "Views/World/Backgrounds/ShoreWaves.h"
#include "Views/World/Cameras/IslandCameraOperatorView.h"
#include "Views/World/Grid/GridColorManager.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Input/IslandInput.h"
#include "Views/World/Overlays/OverlayManager.h"
#include "Views/World/Tiles/BuildingView.h"
#include "Views/World/Traffic/RoadAgentManagerView.h"
#include "Views/World/Traffic/TrainAgentManagerView.h"
#include "Views/World/Weather/WeatherManagerView.h"

namespace vtl {

void BaseIslandView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _isometricGridView, _gridOverlays, _islandInput, _overlayManager);
    BIND_FIELDS(binder, _islandBackgroundLoader, _islandCameraOperatorView);
    BIND_FIELDS(binder, _roadAgentManagerView, _trainAgentManagerView);
}

void BaseIslandView::Initialize(BaseIsland& island, const IslandViewDependencies& dependencies) {
    _island = &island;
    const IslandSetup& setup = island.GetIslandSetup();

    // Comes first because ShowUpgradeSignsWithLevels asks this manager for its visibility handler,
    // and the grid view gets a reference to the manager a few lines below.
    _overlayManager->Initialize(dependencies.inputDisableRequestHandler);
    ShowUpgradeSignsWithLevels();
    if (auto* waves = GetObject().GetComponentInChildren<ShoreWaves>()) { // found before thousands of views are there
        waves->Initialize(island.GetIsometricGrid());
    }
    _isometricGridView->Initialize(island, dependencies.inputFilters, *_islandInput,
                                   dependencies.gridTileViewDependencies, {*_isometricGridView, *_overlayManager});
    // The grid colour managers work on the grid view, so they follow its own Initialize.
    for (const auto& overlay : _gridOverlays) {
        overlay->Initialize(*_isometricGridView);
    }
    _islandInput->Initialize(dependencies.inputDisableRequestHandler, dependencies.islandInputLayerMask);
    _islandBackgroundLoader->Initialize(setup, &dependencies.assetPacksManager);
    _islandCameraOperatorView->Initialize({.setup = setup,
                                           .model = island.GetCameraOperator(),
                                           .expansions = &island.GetExpansionManager(),
                                           .timing = dependencies.timing,
                                           .inputDisableRequestHandler = dependencies.inputDisableRequestHandler,
                                           .islandInput = *_islandInput,
                                           .grid = _isometricGridView->GetObject()});
    _roadAgentManagerView->Initialize(island.GetRoadAgentManager(), {dependencies.timing, *_overlayManager});
    CreateSky(island, dependencies.timing);
}

// They stand among the buildings while the player asks for levels. What takes the icons away wants the island without
// them too.
void BaseIslandView::ShowUpgradeSignsWithLevels() {
    // Both events end up here, and the bool they carry is ignored: the answer depends on two
    // states, so both are read afresh. ToggleUpgradeSigns gets false while overlays are visible
    // and level icons are active, and true in the other three cases.
    const auto update = [this](bool) {
        const bool areVisible = _overlayManager->GetVisibilityHandler().IsVisible();
        BuildingView::ToggleUpgradeSigns(!(areVisible && BuildingView::AreLevelIconsActive()));
    };
    _overlayManager->GetVisibilityHandler().VisibilityChangedEvent.Subscribe(this, update);
    BuildingView::ToggleLevelIconEvent().Subscribe(this, update);
    // Neither event needs to have fired yet, so the signs are brought in line with the current
    // state once by hand.
    update(true);
}

void BaseIslandView::CreateSky(BaseIsland& island, const Timing& timing) {
    const IslandSetup& setup = island.GetIslandSetup();
    auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
    // An empty template name means that the island has no weather view, and nothing is created for
    // it.
    if (!setup.weatherManagerViewTemplate.empty()) {
        auto& weather = templates.Instantiate<WeatherManagerView>(setup.weatherManagerViewTemplate, GetObject());
        // The view hangs below this object, so the centre of the island's bounds is set as a local
        // position.
        weather.GetTransform().SetLocalPosition(setup.islandBounds.GetCenter());
        // The camera comes from the operator view, which is why CreateSky is the last step of
        // Initialize.
        weather.Initialize(island.GetWeatherManager(), timing, _islandCameraOperatorView->GetCameraToOperate());
    }
    if (!setup.particlesTemplate.empty()) {
        templates.Instantiate(setup.particlesTemplate, GetObject());
    }
}

void BaseIslandView::ShowTrains(TrainAgentManager& trains) {
    _trainAgentManagerView->Initialize(trains);
}

AgentView* BaseIslandView::FindAgentView(const IRoadAgent& agent) const {
    // The type of the agent decides which manager is asked: sections of trains first, then
    // walkers. An agent of another type gives null without a search.
    if (const auto* section = dynamic_cast<const TrainAgent*>(&agent)) {
        return _trainAgentManagerView->FindTrainAgentView(*section);
    }
    const auto* walker = dynamic_cast<const Walker*>(&agent);
    return walker ? _roadAgentManagerView->FindRoadAgentView(*walker) : nullptr;
}

engine::Routine BaseIslandView::LoadIslandRoutine() {
    // The rest of the routine waits until the background's own routine has ended.
    co_yield _islandBackgroundLoader->LoadRoutine();
    _islandCameraOperatorView->ShowEnterAnimation();
    // Follows the plain enter animation, so a flight that an override sets free here asks for the
    // camera after it.
    OnLoaded();
}

} // namespace vtl
