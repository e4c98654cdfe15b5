#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Scene/Component.h"
#include "Views/World/Overworld/CinematicEffect.h"

#include <optional>

namespace engine {
class Camera;
} // namespace engine

namespace vtl {

class BaseIsland;
class IslandsManagerView;
class OverworldManager;
class WorldMapView;

// Turns every change of island or city into a journey: the curtain comes, the views load behind it, and it goes. One
// journey runs at a time; what changes meanwhile is caught up with, so the screen always ends where the model is.
class OverworldManagerView : public engine::Component {
public:
    // Begins with the curtain there.
    void Initialize(OverworldManager& overworld, IslandsManagerView& islandsManagerView, WorldMapView& worldMapView);

    engine::Event<> OverworldViewChangedEvent; // all is loaded, and the curtain is about to go

    bool IsLoading() const { return _loadingState != LoadingState::None; } // until the curtain has gone
    IslandsManagerView& GetIslandsManagerView() const { return *_islandsManagerView; }
    WorldMapView& GetWorldMapView() const { return *_worldMapView; }
    engine::Camera& GetCamera() const; // which shows the island or the map

    // The curtain stays while another player's city is fetched: until it is the current one, or that is cancelled. The
    // name may be unknown.
    void OnLoadVisitingDataStarted(const LocalizedString& playerName);
    void OnLoadVisitingDataCancelled();

protected:
    void OnDestroyed() override;

private:
    enum class LoadingState { None, DataLoadingStarted, DataLoadingFinished, DataLoadingCancelled, ViewLoading };
    using Place = std::optional<GameContext>; // of an island; none on the map

    void OnOverworldChanged();
    void OnIslandChanged(BaseIsland* from, BaseIsland* to);
    void Travel(Place from, Place to);
    void StartLoading(GameContext context, bool willLoadData, const CinematicEffect::Parameters& parameters);
    engine::Routine LoadingRoutine(GameContext context, CinematicEffect::Parameters parameters);
    engine::Routine LoadViews();

    engine::Ref<OverworldManager> _overworld;
    engine::Ref<IslandsManagerView> _islandsManagerView;
    engine::Ref<WorldMapView> _worldMapView;
    LoadingState _loadingState = LoadingState::None;
    Place _shownPlace;
    IslandId _lastIsland = IslandId::None; // reached or left last
    bool _isBehindModel = false;           // it has changed since the views began to load
};

} // namespace vtl
