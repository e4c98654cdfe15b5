/*
 * Runs queued animations as a routine, one at a time. The queue's event, the end of a tutorial and
 * Initialize all lead to TryPlay, which builds the pending animation and puts it in place of the
 * running one. The routine then travels, scrolls to the grid object if there is one, and calls the
 * action.
 */
#include "Views/World/Overworld/GameAnimationDirector.h"

#include "Engine/Scene/Waits.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/PopupReservation.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/World/Camera/IslandCameraOperator.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Map/OverworldManager.h"
#include "Model/World/Visiting/VisitingManager.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"
#include "Views/World/Overworld/OverworldManagerView.h"

#include <utility>

namespace vtl {
namespace {

// The player may have been taken elsewhere on the way, and the building may be gone.
bool IsStillThere(const AnimationData& data, const BaseIsland* openIsland) {
    // The object is looked up by the index of its area and compared by pointer, so another object
    // now at that index counts as gone. Data with neither object nor island is bound to no place
    // and passes.
    if (data.gridObject) {
        return openIsland &&
               openIsland->GetIsometricGrid().GetGridObject(data.gridObject->GetArea().index) == data.gridObject.get();
    }
    return !data.island || data.island.Get() == openIsland;
}

} // namespace

void GameAnimationDirector::Initialize(Game& game, OverworldManagerView& overworldManagerView,
                                       InputDisableRequestHandler& inputDisableRequestHandler) {
    _game = &game;
    _overworldManagerView = &overworldManagerView;
    _inputDisableRequestHandler = &inputDisableRequestHandler;
    auto& tutorials = game.Get<TutorialIntermediary>();
    game.Get<GameAnimationQueue>().AnimationEnqueuedEvent.Subscribe(this, &GameAnimationDirector::TryPlay);
    tutorials.TutorialStartedEvent.Subscribe(this, [this](TutorialType) { StopRoutine(_animationRoutine); });
    tutorials.TutorialStoppedEvent.Subscribe(this, [this](TutorialType) { TryPlay(); });
    TryPlay();
}

void GameAnimationDirector::TryPlay() {
    const AnimationBuilder builder = _game->Get<GameAnimationQueue>().TakePendingAnimationBuilder();
    if (!builder || _game->Get<TutorialIntermediary>().HasActiveTutorial()) {
        return;
    }
    // A builder may return nothing; then the running animation is left alone.
    if (auto data = builder(*_game)) {
        // The old one lets go last. Otherwise a waiting popup would open in between, only to be closed.
        const engine::Routine old = std::exchange(_animationRoutine, AnimationRoutine(std::move(*data)));
        StartRoutine(_animationRoutine);
        StopRoutine(old);
    }
}

// Input and popups are given back however it ends.
engine::Routine GameAnimationDirector::AnimationRoutine(AnimationData data) {
    constexpr float ScrollSeconds = 1;
    auto& popups = _game->Get<PopupManager>();
    const auto& overworld = _game->Get<OverworldManager>();
    // The lock and the reservation are locals of the coroutine, so they last through all its
    // waits.
    const InputLock lock =
        _inputDisableRequestHandler->Lock({InputDisableRequestSource::GameAnimationDirector, InputHandlerFlags::All});
    const PopupReservation reservation(popups);
    popups.CloseAllOpenPopups(false);
    co_yield engine::NextFrame();

    co_yield Travel(data);
    if (data.gridObject && IsStillThere(data, overworld.GetCurrentIsland())) {
        overworld.GetCurrentIsland()->GetCameraOperator().ScrollTo(*data.gridObject, ZoomLevel::CenterMax,
                                                                   ScrollSeconds);
        // As long as the scroll itself, so that the action doesn't come before the camera arrives.
        // Both take ScrollSeconds and have to stay equal.
        co_yield engine::Seconds(ScrollSeconds);
    }
    // Asked again because the player had the length of the scroll to leave. Without a grid object
    // this is the first check after the journey.
    if (IsStillThere(data, overworld.GetCurrentIsland())) {
        data.action();
    }
}

engine::Routine GameAnimationDirector::Travel(AnimationData data) {
    const auto isLoading = [this] { return _overworldManagerView->IsLoading(); };
    _game->Get<VisitingManager>().StopVisiting();
    // Sits out the journey that ending a visit may cause, or one already under way, before the
    // next place is opened.
    co_yield engine::WaitWhile(isLoading);

    auto& islands = _game->Get<IslandsManager>();
    // If the data names neither an island nor the map, the player stays where they are.
    if (data.island) {
        islands.OpenIsland(data.island.Get());
    } else if (data.isOnWorldMap) {
        islands.CloseCurrentIsland();
    }
    co_yield engine::WaitWhile(isLoading);
}

} // namespace vtl
