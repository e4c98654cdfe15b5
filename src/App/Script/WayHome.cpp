#include "App/Script/WayHome.h"

#include "App/Script/Hand.h"
#include "App/Script/IslandSight.h"
#include "App/Script/Sight.h"
#include "App/Script/Stage.h"
#include "App/Script/TutorialSight.h"
#include "Engine/Base/Error.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Islands/BaseIslandsManager.h"
#include "Model/World/Map/OverworldManager.h"
#include "Views/UI/Popups/BackButtonHandlerView.h"
#include "Views/World/Cameras/WorldMapCameraOperatorView.h"
#include "Views/World/Islands/BaseIslandView.h"
#include "Views/World/Map/WorldMapIslandView.h"
#include "Views/World/Map/WorldMapView.h"
#include "Views/World/Overworld/CinematicEffect.h"

#include <algorithm>
#include <array>

namespace vtl {
namespace {

// Objects of these names lead on towards the island, in any template.
constexpr const char* WaysOn[] = {"acceptButton", "closeButton",        "skipButton",    "playButton", "continueButton",
                                  "cancelButton", "smallCollectButton", "collectButton", "openButton"};

// The back key asks whether to leave, and takes the question back.
bool DeclinesToQuit(Stage& stage) {
    const auto* keys = engine::Application::Get().GetScenes().FindComponent<BackButtonHandlerViewBase>();
    const bool isAsked = keys && keys->IsAskingToQuit();
    if (isAsked) {
        Hand(stage).Press(engine::Key::Escape);
    }
    return isAsked;
}

bool TapWayOn(Stage& stage) {
    if (DeclinesToQuit(stage)) {
        return true;
    }
    const auto thing = Sight::FindFirstReachable(WaysOn);
    if (thing) {
        Hand(stage).Tap(thing->place);
    }
    return thing.has_value();
}

bool IsTravelling() {
    return CinematicEffect::IsAvailable() && CinematicEffect::GetInstance()->IsShowing();
}

// Taps the island that was opened last, or pulls it towards the middle of the screen.
bool LeaveWorldMap(Stage& stage) {
    const auto* map = engine::Application::Get().GetScenes().FindComponent<WorldMapView>();
    const Game* game = stage.FindGame();
    if (!map || !game || !map->IsVisible() || game->Get<PopupManager>().IsShowingPopup()) {
        return false;
    }
    const auto& islands = game->Get<OverworldManager>().GetCurrentIslandsManager();
    const IslandId last = islands.GetLastOpenedIsland();
    const auto& island = map->FindIslandView(islands.GetBaseIsland(last) ? last : IslandId::IslandA)->GetObject();
    const engine::Rect screen = Sight::GetScreen();
    // Its very rim would slip from under the finger as it is pressed.
    const engine::Rect middle{screen.width * 0.1f, screen.height * 0.1f, screen.width * 0.8f, screen.height * 0.8f};
    if (const auto thing = Sight::FindReachable({island.GetName() + "/button"});
        thing && middle.Contains(thing->place)) {
        Hand(stage).Tap(thing->place);
    } else {
        const auto way = island.GetTransform().GetPosition().GetXY() - map->GetCameraOperatorView().GetCameraPosition();
        Hand(stage).Drag(screen.GetCenter(), screen.GetCenter() - way / (way.GetLength() + 1) * (screen.height / 3));
    }
    return true;
}

// The back key and each thing that can be tapped, in turn.
void TryAnything(Stage& stage, std::size_t attempt) {
    const auto things = Sight::FindTappable();
    const auto turn = attempt % (things.size() + 1);
    if (turn == things.size()) {
        Hand(stage).Press(engine::Key::Escape);
    } else {
        Hand(stage).Tap(things[things.size() - 1 - turn].place);
    }
}

} // namespace

bool IsIslandTakingInput(const Stage& stage) {
    const Game* game = stage.FindGame();
    const BaseIslandView* view = game ? IslandSight::FindIslandView() : nullptr;
    if (!view || !engine::EventSystem::GetCurrent() ||
        view->GetIsland() != game->Get<OverworldManager>().GetCurrentIsland() ||
        game->Get<PopupManager>().IsShowingPopup()) {
        return false;
    }
    // A balloon may be in the way here and there.
    const engine::Rect screen = Sight::GetScreen();
    return std::ranges::any_of(std::array{0.5f, 0.4f, 0.6f, 0.3f, 0.7f},
                               [&](float share) { return IslandSight::TakesTapAt(screen.GetSize() * share); });
}

void LeadOn(Stage& stage, std::size_t attempt) {
    if (!TapWayOn(stage) && attempt > 0) {
        TryAnything(stage, attempt - 1);
    }
}

void FindWayToIsland(Stage& stage) {
    // Time enough for a dozen paid chests that wait at a start, each of which is opened tap by tap.
    constexpr int Rounds = 1200, RoundsOfPatience = 4;
    constexpr double RoundSeconds = 0.4;
    const auto hasArrived = [&] { return IsIslandTakingInput(stage) || TutorialSight::IsShown(); };
    std::size_t attempts = 0;
    for (int round = 1; round <= Rounds; ++round) {
        // A popup that is about to open gets the time for it.
        const bool wasThere = hasArrived();
        stage.Wait(RoundSeconds);
        stage.LookAround();
        if (hasArrived()) {
            if (wasThere) {
                return;
            }
        } else if (!TapWayOn(stage) && !IsTravelling() && !LeaveWorldMap(stage) && round % RoundsOfPatience == 0) {
            TryAnything(stage, attempts++);
        }
    }
    throw engine::Error("The game is stuck: there is no way to an island that takes input.");
}

} // namespace vtl
