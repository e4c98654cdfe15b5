/*
 * Swaps the view of the open island inside a routine. StartLoadingCurrentIsland compares the shown
 * view with the model's current island and restarts the routine if they differ. The routine
 * destroys the old view, frees textures, builds and loads the new view, raises IslandChangedEvent
 * and then lets go of the spinner. A change in the model only plays the exit animation here; the
 * swap waits for the next call of StartLoadingCurrentIsland.
 */
#include "Views/World/Islands/IslandsManagerView.h"

#include "Engine/Base/Log.h"
#include "Engine/Graphics/Graphics.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Foundation/Utilities/TypeExtensions.h"
#include "Model/Core/Analytics/ScreenView.h"
#include "Model/Core/Device/SpinnerManager.h"
#include "Model/World/Islands/BuildableIsland.h"
#include "Model/World/Map/OverworldManager.h"
#include "Views/World/Cameras/IslandCameraOperatorView.h"

#include <utility>

namespace vtl {

void IslandsManagerView::Initialize(OverworldManager& overworld, const IslandViewDependencies& dependencies) {
    _overworld = &overworld;
    _dependencies.emplace(dependencies);
    overworld.IslandChangedEvent.Subscribe(this, &IslandsManagerView::OnIslandChanged);
    StartLoadingCurrentIsland();
}

void IslandsManagerView::OnDestroyed() {
    // The routine may not have reached its end, so the spinner request is given back here too.
    SetLoading(false);
    ScreenView::RemoveBottomScreenView(_screenName);
}

void IslandsManagerView::OnIslandChanged(BaseIsland*, BaseIsland*) {
    if (_currentIslandView) {
        _currentIslandView->GetIslandCameraOperatorView().ShowExitAnimation();
        // Remembered so that a return to the same island before the swap, A to B to A, plays the
        // enter animation instead of loading A again.
        _isLeaving = true;
    }
}

void IslandsManagerView::StartLoadingCurrentIsland() {
    const BaseIsland* island = _overworld->GetCurrentIsland();
    if (_currentIslandView ? !island || _currentIslandView->GetIsland() != island : island != nullptr) {
        // A load cut short here leaves _isLoading true, so the new routine's SetLoading(true)
        // pushes no second spinner request.
        StopRoutine(_loadingRoutine);
        _loadingRoutine = LoadCurrentIsland();
        StartRoutine(_loadingRoutine);
    } else if (_currentIslandView && _isLeaving) {
        _currentIslandView->GetIslandCameraOperatorView().ShowEnterAnimation(); // the player has turned back
    }
    _isLeaving = false;
}

engine::Routine IslandsManagerView::LoadCurrentIsland() {
    constexpr int FramesToSettle = 3; // in which the new pictures are drawn for the first time
    SetLoading(true);
    if (_currentIslandView) {
        RemoveView();
        // The destroyed view gets time to go before FreeUnused looks for textures that nobody
        // holds.
        co_yield engine::NextFrame();
        co_yield engine::EndOfFrame();
        if (auto* graphics = engine::Application::Get().FindService<engine::Graphics>()) {
            graphics->GetTextures().FreeUnused();
        }
    }
    // Whatever goes wrong with the island, the wait for it has to end.
    if (BaseIsland* island = _overworld->GetCurrentIsland()) {
        engine::Guard("IslandsManagerView", [&] { CreateView(*island); });
    }
    if (_currentIslandView) {
        const engine::Routine loading = _currentIslandView->LoadIslandRoutine();
        _currentIslandView->StartRoutine(loading);
        // If the view's routine never started, HasStarted is false and the wait ends at once
        // instead of holding the spinner forever.
        co_yield engine::WaitWhile([loading] { return loading.HasStarted() && !loading.IsOver(); });
    }
    engine::RaiseGuarded("IslandsManagerView", IslandChangedEvent, GetCurrentIslandView());
    for (int frame = 0; frame < FramesToSettle; ++frame) {
        co_yield engine::EndOfFrame();
    }
    SetLoading(false);
}

void IslandsManagerView::CreateView(BaseIsland& island) {
    const auto& prototype =
        island.GetGameContext() == GameContext::Visiting ? _visitingIslandViewTemplate : _islandViewTemplate;
    _currentIslandView = &Instantiate(*prototype, GetObject());
    // The island is a reference, so typeid yields its dynamic type and not BaseIsland.
    _screenName = GetFriendlyName(typeid(island)) + "_" + engine::ToText(island.GetIslandId());
    ScreenView::SetBottomScreenView(_screenName);
    _currentIslandView->Initialize(island, *_dependencies);
}

void IslandsManagerView::RemoveView() {
    _currentIslandView->GetObject().Destroy();
    ScreenView::RemoveBottomScreenView(std::exchange(_screenName, {}));
}

void IslandsManagerView::SetLoading(bool isLoading) {
    // Only a change reaches SpinnerManager, which keeps pushes and pops in pairs however often
    // this is called.
    if (std::exchange(_isLoading, isLoading) != isLoading) {
        isLoading ? SpinnerManager::PushSpinnerRequest(this) : SpinnerManager::PopSpinnerRequest(this);
    }
}

} // namespace vtl
