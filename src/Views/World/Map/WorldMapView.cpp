/*
 * Drives the world map screen of the current city: it binds the island views, the trader, the
 * clouds and the camera to the city's model and shows the root object while no island view is
 * open. Initialize does this for the first city; a later one goes through LoadCurrentWorldMap,
 * which leaves the old map, waits for the islands to load and binds the new one. Becoming visible,
 * unlocking an island and the end of loading lead to TryShowNewVisibleIslands, whose routine parts
 * the clouds island by island. The flags _isLoading and _isShowingNewIslands keep loading and
 * revealing out of each other's way.
 */
#include "Views/World/Map/WorldMapView.h"

#include "Engine/Base/Log.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Model/Core/Analytics/ScreenView.h"
#include "Model/World/Islands/BaseIslandsManager.h"
#include "Model/World/Map/OverworldManager.h"
#include "Model/World/Map/WorldMap.h"
#include "Model/World/Tiles/CurrenciesTraderBuilding.h"
#include "Views/UI/HUD/HUDRegionUpdater.h"
#include "Views/World/Cameras/WorldMapCameraOperatorView.h"
#include "Views/World/Islands/IslandsManagerView.h"
#include "Views/World/Map/WorldMapCloudController.h"
#include "Views/World/Map/WorldMapIslandView.h"
#include "Views/World/Overlays/OverlayManager.h"
#include "Views/World/Overworld/CinematicEffect.h"
#include "Views/World/Trader/CurrenciesTraderViews.h"

#include <algorithm>
#include <cmath>

namespace vtl {
namespace {

constexpr auto MapScreenName = "worldmap";
constexpr float MapZoomSeconds = 1.2f;

// Keeps the distance a finger may move before it drags about the same on any screen density: 7
// pixels at 72 DPI, and at 326 DPI 7 * 326 / 72 = 31.7, so 32.
int GetMapDragThreshold() {
    constexpr float DefaultDPI = 72, WantedPixelThresholdAtDefaultDPI = 7;
    return int(std::nearbyint(WantedPixelThresholdAtDefaultDPI * VTLGameConstants::GetCurrentDPI() / DefaultDPI));
}

} // namespace

void WorldMapView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _root, _markerTemplate, _markerParent, _traderView);
    BIND_FIELDS(binder, _cameraOperatorView, _overlayManager, _cloudController);
}

void WorldMapView::Initialize(const Dependencies& dependencies) {
    _overworldManager = &dependencies.overworldManager;
    _islandsManagerView = &dependencies.islandsManagerView;
    _inputDisableRequestHandler = &dependencies.inputDisableRequestHandler;
    _hudRegionUpdater = &dependencies.hudRegionUpdater;
    _eventSystem = &dependencies.eventSystem;
    // Has to be read before UpdateCurrentWorldMap below, which may already set the threshold of
    // the map.
    _usualDragThreshold = _eventSystem->GetDragThreshold();

    _overlayManager->Initialize(*_inputDisableRequestHandler);
    _traderView->Initialize(*_overlayManager);
    _cameraOperatorView->Initialize(dependencies.timing, *_inputDisableRequestHandler);
    _cloudController->Initialize(dependencies.timing, *_cameraOperatorView);
    _root->CollectComponents(_islands);
    for (WorldMapIslandView* island : _islands) {
        island->Initialize({dependencies.popupManager, *_inputDisableRequestHandler, *_cameraOperatorView,
                            *_overlayManager, *_markerTemplate, *_markerParent});
        // Each island is registered before UpdateCurrentWorldMap has the controller work out the
        // clouds.
        _cloudController->RegisterObject(*island);
    }
    UpdateCurrentWorldMap();
}

void WorldMapView::OnDestroyed() {
    // The map may go in the middle of a reveal, and the input lock must not outlast it.
    _revealLock = nullptr;
    ScreenView::RemoveBottomScreenView(MapScreenName);
}

bool WorldMapView::IsVisible() const {
    return _root->IsActive();
}

WorldMapIslandView* WorldMapView::FindIslandView(IslandId id) const {
    const auto found = std::ranges::find(_islands, id, &WorldMapIslandView::GetIslandId);
    if (found == _islands.end()) {
        engine::Log::Warning("WorldMapIsland for island `{}` could not be found.", engine::ToText(id));
        return nullptr;
    }
    return *found;
}

void WorldMapView::StartLoadingCurrentWorldMap() {
    // LeaveWorldMap sets _worldMap to null, so a call after that and before the new map is bound
    // starts the loading afresh.
    if (_worldMap != &_overworldManager->GetCurrentWorldMap()) {
        StopRoutine(_loadingRoutine);
        _loadingRoutine = LoadCurrentWorldMap();
        StartRoutine(_loadingRoutine);
    }
}

engine::Routine WorldMapView::LoadCurrentWorldMap() {
    // Set before the first wait: FindIslandToReveal then returns null, so a running reveal ends
    // after its present island instead of going through the rest.
    _isLoading = true;
    co_yield engine::WaitWhile([this] { return _isShowingNewIslands; });
    LeaveWorldMap();
    co_yield engine::WaitWhile([this] { return _islandsManagerView->IsLoading(); });
    engine::Guard("WorldMapView", [this] { UpdateCurrentWorldMap(); });
    _isLoading = false;
    // The attempt made by OnVisibilityChanged during the update was turned down because _isLoading
    // was still set, so it is repeated here.
    TryShowNewVisibleIslands();
}

void WorldMapView::UpdateCurrentWorldMap() {
    _worldMap = &_overworldManager->GetCurrentWorldMap();
    _islandsManager = &_overworldManager->GetCurrentIslandsManager();
    _isVisiting = _overworldManager->GetGameContext() == GameContext::Visiting;
    for (WorldMapIslandView* island : _islands) {
        island->InitializeWorldMapIsland(*_islandsManager, _worldMap->GetIsland(island->GetIslandId()));
    }
    const auto* hut = _islandsManager->FindSpecialBuilding<CurrenciesTraderBuilding>({}, true);
    _traderView->InitializeCurrenciesTrader(hut ? &hut->GetCurrenciesTrader() : nullptr);
    _cloudController->UpdateCloudVisibility();
    // Both handlers are called by hand before they are subscribed. If ToggleWorldMap changes the
    // visibility here, the event doesn't reach this view yet, and OnVisibilityChanged runs once,
    // with the final state.
    OnIslandViewChanged(_islandsManagerView->GetCurrentIslandView());
    OnVisibilityChanged(_worldMap->IsVisible());

    _worldMap->VisibilityChangedEvent.Subscribe(this, &WorldMapView::OnVisibilityChanged);
    _worldMap->IslandSelectedEvent.Subscribe(this, &WorldMapView::OnIslandSelected);
    _islandsManager->IslandChangedEvent.Subscribe(this, &WorldMapView::OnIslandChanged);
    _islandsManager->IslandUnlockedEvent.Subscribe(this, &WorldMapView::OnIslandUnlocked);
    _islandsManagerView->IslandChangedEvent.Subscribe(this, &WorldMapView::OnIslandViewChanged);
}

void WorldMapView::LeaveWorldMap() {
    // The exchange makes a second call skip the unsubscribing. _islandsManager still is that of
    // the map being left, as it changes only in UpdateCurrentWorldMap.
    if (BaseWorldMap* map = std::exchange(_worldMap, nullptr)) {
        map->VisibilityChangedEvent.Unsubscribe(this, &WorldMapView::OnVisibilityChanged);
        map->IslandSelectedEvent.Unsubscribe(this, &WorldMapView::OnIslandSelected);
        _islandsManager->IslandChangedEvent.Unsubscribe(this, &WorldMapView::OnIslandChanged);
        _islandsManager->IslandUnlockedEvent.Unsubscribe(this, &WorldMapView::OnIslandUnlocked);
        _islandsManagerView->IslandChangedEvent.Unsubscribe(this, &WorldMapView::OnIslandViewChanged);
    }
    std::ranges::for_each(_islands, &WorldMapIslandView::DeinitializeWorldMapIsland);
    _traderView->InitializeCurrenciesTrader(nullptr);
}

void WorldMapView::OnIslandViewChanged(BaseIslandView* view) const {
    _worldMap->ToggleWorldMap(view == nullptr);
}

void WorldMapView::OnVisibilityChanged(bool isVisible) {
    // Comes first, since IsVisible reads the state of the root and TryShowNewVisibleIslands asks
    // for it.
    _root->SetActive(isVisible);
    _eventSystem->SetDragThreshold(isVisible ? GetMapDragThreshold() : _usualDragThreshold);
    if (isVisible) {
        _hudRegionUpdater->RequestHide(_hudRequest, true);
        ZoomOutFromLastIsland();
        TryShowNewVisibleIslands();
        ScreenView::SetBottomScreenView(MapScreenName);
    } else {
        _hudRegionUpdater->RequestShow(_hudRequest, true);
        // The reveal routine may still be in its fade; without this, its lock would hold on after
        // the map has closed.
        _revealLock = nullptr;
        ScreenView::RemoveBottomScreenView(MapScreenName);
    }
    VisibilityChangedEvent.Raise(isVisible);
}

void WorldMapView::ZoomOutFromLastIsland() const {
    using Camera = WorldMapCameraOperatorView;
    const IslandId last = _islandsManager->GetLastOpenedIsland();
    // The island opened last may not exist in this city, for instance if none was opened; IslandA
    // stands in for it.
    if (const auto* island = FindIslandView(_islandsManager->GetBaseIsland(last) ? last : IslandId::IslandA)) {
        // The camera starts close to the island and then draws back to the centre zoom, as if the
        // player rose from it.
        _cameraOperatorView->SetZoom(Camera::SoftMaxZoom);
        _cameraOperatorView->ScrollToObject(island->GetObject(), 0);
        _cameraOperatorView->ZoomTo(Camera::SoftMaxZoom, Camera::SoftCenterZoom, MapZoomSeconds, true);
    }
}

void WorldMapView::OnIslandChanged(BaseIsland*, BaseIsland* to) const {
    // Leaving an island gives null, and an island that the manager doesn't hold under its own id
    // has no place on the map; neither moves the camera.
    const bool isOnMap = to && _islandsManager->GetBaseIsland(to->GetIslandId()) == to;
    if (const auto* island = isOnMap && IsVisible() ? FindIslandView(to->GetIslandId()) : nullptr) {
        _cameraOperatorView->ScrollAndZoomTo(island->GetObject(), std::nullopt, WorldMapCameraOperatorView::SoftMaxZoom,
                                             0, MapZoomSeconds);
    }
}

engine::Routine WorldMapView::SelectIslandOnceAllAreShown(IslandId id) {
    co_yield engine::WaitWhile([this] { return _isShowingNewIslands; });
    // Asked only after the wait, because the player may have left the map in the meantime.
    if (WorldMapIslandView* island = IsVisible() ? FindIslandView(id) : nullptr) {
        island->SelectIsland();
    }
}

void WorldMapView::TryShowNewVisibleIslands() {
    // The order matters: while a city loads, _worldMap can be null, and _isLoading stops the check
    // before it is used. An island unlocked during a reveal needs no second routine, as the
    // running one searches again after each island.
    if (!_isLoading && !_isShowingNewIslands && IsVisible() && _worldMap->AllowsNewIslandsToBecomeVisible()) {
        StartRoutine(ShowNewVisibleIslandsRoutine());
    }
}

// If the player leaves meanwhile, the other islands wait for the next time: nobody should miss their moment.
engine::Routine WorldMapView::ShowNewVisibleIslandsRoutine() {
    _isShowingNewIslands = true;
    co_yield engine::WaitWhile([this] {
        // Waits until a cinematic effect has ended, so that it doesn't cover the reveal. Loading
        // ends the wait at once, since LoadCurrentWorldMap in turn waits for this routine.
        return !_isLoading && CinematicEffect::IsAvailable() && CinematicEffect::GetInstance()->IsShowing();
    });
    engine::RaiseGuarded("WorldMapView", ShowNewIslandsAnimationPlayingChangedEvent, true);
    while (WorldMapIslandView* island = FindIslandToReveal()) {
        // Taken anew for each island, because OnVisibilityChanged drops the lock when the map
        // closes.
        _revealLock = _inputDisableRequestHandler->Lock(
            {InputDisableRequestSource::IslandRevealAnimation, InputHandlerFlags::WorldMap});
        island->SetVisible(true);
        island->Celebrate();
        co_yield _cloudController->FadeCloudsAround(island);
        // The island counts as revealed only after its clouds have faded. Its model is still bound
        // even if a city change was asked for during the fade, because LoadCurrentWorldMap leaves
        // the map only after this routine is done.
        island->GetWorldMapIsland()->SetRevealed();
        island->UpdateVisuals();
    }
    _revealLock = nullptr;
    // Cleared before the event, so that listeners who ask IsShowingNewIslands get the same answer
    // as the event gives.
    _isShowingNewIslands = false;
    engine::RaiseGuarded("WorldMapView", ShowNewIslandsAnimationPlayingChangedEvent, false);
}

WorldMapIslandView* WorldMapView::FindIslandToReveal() const {
    // Takes the first match in the order of _islands. Islands without a model in this city are
    // passed over.
    const auto found = std::ranges::find_if(_islands, [](const WorldMapIslandView* island) {
        return island->GetWorldMapIsland() && island->GetWorldMapIsland()->ShouldBeRevealed();
    });
    // A current island ends the reveal too, even if the map is still visible at that moment.
    const bool staysOnMap = IsVisible() && !_isLoading && !_islandsManager->GetCurrentIsland();
    return staysOnMap && found != _islands.end() ? *found : nullptr;
}

} // namespace vtl
