#include "App/Script/WayHome.h"

#include "App/Script/Hand.h"
#include "App/Script/Sight.h"
#include "App/Script/Stage.h"
#include "Engine/Base/Error.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"

namespace vtl {
namespace {

// Objects of these names lead on towards the island, in any template.
constexpr const char* WaysOn[] = {"acceptButton", "playButton",     "skipButton",
                                  "closeButton",  "continueButton", "cancelButton"};

bool TapWayOn(Stage& stage) {
    for (const char* name : WaysOn) {
        if (const auto thing = Sight::FindReachable({name})) {
            Hand(stage).Tap(thing->place);
            return true;
        }
    }
    return false;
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
    const auto& scenes = engine::Application::Get().GetScenes();
    const Game* game = stage.FindGame();
    return game && scenes.GetScenes().size() == 1 && scenes.FindScene("Game") &&
           !scenes.GetLastingScene().Find("phoneSheet") && !game->Get<PopupManager>().IsShowingPopup();
}

void FindWayToIsland(Stage& stage) {
    constexpr int Rounds = 400, RoundsOfPatience = 4;
    constexpr double RoundSeconds = 0.4;
    std::size_t attempts = 0;
    for (int round = 1; round <= Rounds; ++round) {
        // A popup that is about to open gets the time for it.
        const bool wasThere = IsIslandTakingInput(stage);
        stage.Wait(RoundSeconds);
        if (IsIslandTakingInput(stage)) {
            if (wasThere) {
                return;
            }
        } else if (!TapWayOn(stage) && round % RoundsOfPatience == 0) {
            TryAnything(stage, attempts++);
        }
    }
    throw engine::Error("The game is stuck: there is no way to an island that takes input.");
}

} // namespace vtl
