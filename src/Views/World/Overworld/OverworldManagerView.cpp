/*
 * Hides each change of place behind a curtain while the views load. Model events and the visiting
 * calls end in StartLoading, which starts LoadingRoutine unless a journey is running. The events
 * steer a running journey through two fields: _loadingState releases it from its wait for data,
 * and _isBehindModel makes it load again or set out once more at its end.
 */
#include "Views/World/Overworld/OverworldManagerView.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Device/SpinnerManager.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Map/OverworldManager.h"
#include "Views/World/Cameras/IslandCameraOperatorView.h"
#include "Views/World/Cameras/WorldMapCameraOperatorView.h"
#include "Views/World/Islands/IslandsManagerView.h"
#include "Views/World/Map/WorldMapView.h"

namespace vtl {
namespace {

std::optional<GameContext> ToPlace(const BaseIsland* island) {
    return island ? std::optional(island->GetGameContext()) : std::nullopt;
}

bool IsEventIsland(std::optional<GameContext> place) {
    // An empty optional differs from every value, so without the first test the map would count as
    // an event island.
    return place && place != GameContext::Default && place != GameContext::Visiting;
}

TransitionType Leaving(bool island) {
    return island ? TransitionType::FromIsland : TransitionType::FromWorldMap;
}

TransitionType Reaching(bool island) {
    return island ? TransitionType::ToIsland : TransitionType::ToWorldMap;
}

engine::WaitUntil WaitForEnd(const engine::Routine& routine) {
    // The condition holds its own copy of the routine and so doesn't depend on the argument
    // outliving this call.
    return engine::WaitUntil([routine] { return routine.IsOver(); });
}

} // namespace

void OverworldManagerView::Initialize(OverworldManager& overworld, IslandsManagerView& islandsManagerView,
                                      WorldMapView& worldMapView) {
    _overworld = &overworld;
    _islandsManagerView = &islandsManagerView;
    _worldMapView = &worldMapView;
    overworld.OverworldChangedEvent.Subscribe(this, &OverworldManagerView::OnOverworldChanged);
    overworld.IslandChangedEvent.Subscribe(this, &OverworldManagerView::OnIslandChanged);

    const BaseIsland* island = overworld.GetCurrentIsland();
    _lastIsland = island ? island->GetIslandId() : IslandId::None;
    const Place place = ToPlace(island);
    const GameContext context = place.value_or(overworld.GetGameContext());
    // Nothing is left behind at the start, so the first transition is None. On the map in the
    // Default context this gives None, None, ToWorldMap; on an event island ToSpecialContext,
    // None, ToIsland.
    StartLoading(context, false,
                 {context == GameContext::Default ? ContextSwitch::None : ContextSwitch::ToSpecialContext,
                  TransitionType::None, Reaching(place.has_value())});
}

void OverworldManagerView::OnDestroyed() {
    // If the component goes in the middle of a journey, LoadingRoutine may not reach its own pop.
    SpinnerManager::PopSpinnerRequest(this);
}

engine::Camera& OverworldManagerView::GetCamera() const {
    const BaseIslandView* island = _islandsManagerView->GetCurrentIslandView();
    return island ? island->GetIslandCameraOperatorView().GetCameraToOperate()
                  : _worldMapView->GetCameraOperatorView().GetCameraToOperate();
}

void OverworldManagerView::OnLoadVisitingDataStarted(const LocalizedString& playerName) {
    using namespace Localization;
    // Passing true makes the routine wait behind the closed curtain until OnOverworldChanged or
    // OnLoadVisitingDataCancelled changes the state. During another journey the call has no
    // effect.
    StartLoading(GameContext::Visiting, true,
                 {ContextSwitch::ToSpecialContext, Leaving(_overworld->GetCurrentIsland() != nullptr),
                  TransitionType::ToWorldMap,
                  IsNullOrEmpty(playerName) ? LocalizedString() : Format(Key("travelling_to_x"), {playerName})});
}

void OverworldManagerView::OnLoadVisitingDataCancelled() {
    // Only the wait for data can be cancelled. Once the state has moved on, the journey runs to
    // its end.
    if (_loadingState == LoadingState::DataLoadingStarted) {
        _loadingState = LoadingState::DataLoadingCancelled;
    }
}

void OverworldManagerView::OnOverworldChanged() {
    // The awaited data is there, which releases the waiting routine. The state is still not None,
    // so StartLoading below does nothing in that case; it starts a journey only if none is
    // running.
    if (_loadingState == LoadingState::DataLoadingStarted) {
        _loadingState = LoadingState::DataLoadingFinished;
    }
    StartLoading(
        GameContext::Visiting, false,
        {ContextSwitch::FromSpecialContext, TransitionType::FromIsland, Reaching(!_overworld->GetCurrentIsland())});
}

void OverworldManagerView::OnIslandChanged(BaseIsland* from, BaseIsland* to) {
    // Set before Travel, which is ignored during a journey. The flag is then what tells the
    // running routine to catch up.
    _isBehindModel = true;
    // On the way to the map there is no new island, so the one just left is remembered.
    if (const BaseIsland* island = to ? to : from) {
        _lastIsland = island->GetIslandId();
    }
    Travel(ToPlace(from), ToPlace(to));
}

void OverworldManagerView::Travel(Place from, Place to) {
    // From a Default island to an event island this is ToSpecialContext, from there to the map
    // FromSpecialContext, and from a Default island to the map None. The curtain takes the context
    // of the event island being left, otherwise that of the destination, and for the map that of
    // the overworld.
    const ContextSwitch contextSwitch = IsEventIsland(to)     ? ContextSwitch::ToSpecialContext
                                        : IsEventIsland(from) ? ContextSwitch::FromSpecialContext
                                                              : ContextSwitch::None;
    StartLoading((IsEventIsland(from) ? from : to).value_or(_overworld->GetGameContext()), false,
                 {contextSwitch, Leaving(from.has_value()), Reaching(to.has_value()), {}, _lastIsland});
}

void OverworldManagerView::StartLoading(GameContext context, bool willLoadData,
                                        const CinematicEffect::Parameters& parameters) {
    if (!IsLoading()) {
        // Set before the routine starts, because the routine reads it and because IsLoading has to
        // turn true at once to keep a second journey out.
        _loadingState = willLoadData ? LoadingState::DataLoadingStarted : LoadingState::DataLoadingFinished;
        StartRoutine(LoadingRoutine(context, parameters));
    }
}

engine::Routine OverworldManagerView::LoadingRoutine(GameContext context, CinematicEffect::Parameters parameters) {
    const engine::Ref<CinematicEffect> curtain = CinematicEffect::GetInstance();
    co_yield WaitForEnd(curtain->ShowAnimated(context, parameters));
    SpinnerManager::PushSpinnerRequest(this);
    co_yield engine::WaitWhile([this] { return _loadingState == LoadingState::DataLoadingStarted; });
    // After a cancelled visit the old views still fit and stay, unless the island has changed in
    // the meantime.
    if (_loadingState == LoadingState::DataLoadingFinished || _isBehindModel) {
        co_yield LoadViews();
    }
    // Raised after a cancelled visit too, and while IsLoading is still true.
    engine::RaiseGuarded("OverworldManagerView", OverworldViewChangedEvent);
    SpinnerManager::PopSpinnerRequest(this);
    co_yield WaitForEnd(curtain->HideAnimated(parameters));

    // Has to be None before Travel, or StartLoading would refuse the new journey.
    _loadingState = LoadingState::None;
    // Catches an island change that came after the last check in LoadViews, such as while the
    // curtain was going. The journey starts from the place the views were loaded for, since that
    // is what the player sees.
    if (_isBehindModel) {
        Travel(_shownPlace, ToPlace(_overworld->GetCurrentIsland()));
    }
}

// Whatever fails in here, the curtain has to go again.
engine::Routine OverworldManagerView::LoadViews() {
    _loadingState = LoadingState::ViewLoading;
    do {
        // Cleared before the current island is read. A change during the load sets it again and
        // causes another round; cleared afterwards, that change would be lost.
        _isBehindModel = false;
        _shownPlace = ToPlace(_overworld->GetCurrentIsland());
        engine::Guard("OverworldManagerView", [this] { _islandsManagerView->StartLoadingCurrentIsland(); });
        engine::Guard("OverworldManagerView", [this] { _worldMapView->StartLoadingCurrentWorldMap(); });
        co_yield engine::WaitWhile([this] { return _islandsManagerView->IsLoading() || _worldMapView->IsLoading(); });
    } while (_isBehindModel);
}

} // namespace vtl
