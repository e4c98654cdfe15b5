#pragma once

#include "Definitions/Islands/IslandEnums.h"
#include "Engine/Base/Event.h"
#include "Engine/Scene/Component.h"
#include "Engine/Scene/Routine.h"
#include "Model/Core/HUD/HUDRegions.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"

#include <vector>

namespace engine {
class EventSystem;
}

namespace vtl {

class BaseIsland;
class BaseIslandsManager;
class BaseIslandView;
class BaseWorldMap;
class CurrenciesTraderWorldMapView;
class HUDRegionUpdater;
class IslandsManagerView;
class OverlayManager;
class OverworldManager;
class PopupManager;
class Timing;
class WorldMapCameraOperatorView;
class WorldMapCloudController;
class WorldMapIslandView;

// The map of the city that is shown, on the screen whenever no island is. It reveals the islands that have come within
// reach, one after the other. See map/world-map.
class WorldMapView : public engine::Component {
public:
    static constexpr HUDRegionFlags WorldmapShownRegions = {
        HUDRegionType::CurrencyBars,   HUDRegionType::Level,
        HUDRegionType::SettingsButton, HUDRegionType::PopulationBars,
        HUDRegionType::HUDIAPButtons,  HUDRegionType::IslandVisitingHUDHeader,
        HUDRegionType::HUDVideoButton, HUDRegionFlags::LiveOpsEventButtons};

    struct Dependencies {
        const Timing& timing;
        PopupManager& popupManager;
        OverworldManager& overworldManager;
        IslandsManagerView& islandsManagerView;
        InputDisableRequestHandler& inputDisableRequestHandler;
        HUDRegionUpdater& hudRegionUpdater;
        engine::EventSystem& eventSystem;
    };

    void VisitFields(engine::FieldBinder& binder) override;
    void Initialize(const Dependencies& dependencies);

    engine::Event<bool> VisibilityChangedEvent; // also when a city is loaded and it stays the same
    engine::Event<bool> ShowNewIslandsAnimationPlayingChangedEvent;

    // Does nothing if it shows the current city. The former one has to live until it has loaded.
    void StartLoadingCurrentWorldMap();
    bool IsLoading() const { return _isLoading; }
    bool IsVisible() const;
    bool IsVisiting() const { return _isVisiting; }
    bool IsShowingNewIslands() const { return _isShowingNewIslands; } // or waits for the curtain to do so
    WorldMapCameraOperatorView& GetCameraOperatorView() const { return *_cameraOperatorView; }
    WorldMapIslandView* FindIslandView(IslandId id) const; // null, and logged, if the map has none

protected:
    void OnDestroyed() override;

private:
    engine::Routine LoadCurrentWorldMap();
    void UpdateCurrentWorldMap();
    void LeaveWorldMap();
    void ZoomOutFromLastIsland() const;

    void OnVisibilityChanged(bool isVisible);
    void OnIslandSelected(IslandId id) { StartRoutine(SelectIslandOnceAllAreShown(id)); }
    void OnIslandChanged(BaseIsland* from, BaseIsland* to) const;
    void OnIslandUnlocked(IslandId) { TryShowNewVisibleIslands(); }
    void OnIslandViewChanged(BaseIslandView* view) const;

    void TryShowNewVisibleIslands();
    engine::Routine ShowNewVisibleIslandsRoutine();
    engine::Routine SelectIslandOnceAllAreShown(IslandId id); // whose popup would hide their moment
    WorldMapIslandView* FindIslandToReveal() const;

    engine::Ref<engine::SceneObject> _root, _markerTemplate, _markerParent;
    engine::Ref<WorldMapCameraOperatorView> _cameraOperatorView;
    engine::Ref<OverlayManager> _overlayManager;
    engine::Ref<WorldMapCloudController> _cloudController;
    engine::Ref<CurrenciesTraderWorldMapView> _traderView;
    std::vector<WorldMapIslandView*> _islands; // those below the root

    engine::Ref<OverworldManager> _overworldManager;
    engine::Ref<IslandsManagerView> _islandsManagerView;
    engine::Ref<InputDisableRequestHandler> _inputDisableRequestHandler;
    engine::Ref<HUDRegionUpdater> _hudRegionUpdater;
    engine::Ref<engine::EventSystem> _eventSystem;
    int _usualDragThreshold = 0;

    BaseWorldMap* _worldMap = nullptr;
    engine::Ref<BaseIslandsManager> _islandsManager;
    const HUDRegionHideRequest _hudRequest{HUDRegionHideRequestSource::WorldMap, ~WorldmapShownRegions};
    InputLock _revealLock;
    engine::Routine _loadingRoutine;
    bool _isLoading = false, _isVisiting = false, _isShowingNewIslands = false;
};

} // namespace vtl
