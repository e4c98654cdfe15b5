/*
 * Plays tutorials by what is on the screen. FollowTutorialStep repeats rounds of waiting, looking
 * and acting until the active tutorial reports a new state or is no longer the active one, and
 * FollowTutorials repeats that until none is active. If the tutorial layer is showing and nothing
 * covers it, a round swipes or taps there; otherwise LeadOn looks for a way on. The pointer
 * lookups share one cached layer, which is searched for again once it is gone.
 */
#include "App/Script/TutorialSight.h"

#include "App/Script/Hand.h"
#include "App/Script/Sight.h"
#include "App/Script/Stage.h"
#include "App/Script/WayHome.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Model/Core/Game/Game.h"
#include "Model/Tutorials/TutorialManager.h"
#include "Views/Screens/Tutorials/TutorialManagerView.h"
#include "Views/Screens/Tutorials/TutorialPointers.h"

#include <algorithm>
#include <fmt/format.h>
#include <utility>

namespace vtl {

namespace {

// The same one until its scene closes: to search for it is to ask thousands of objects.
TutorialManagerView* FindTutorialLayer() {
    static engine::Ref<TutorialManagerView> layer;
    if (!layer) {
        layer = engine::Application::Get().GetScenes().FindComponent<TutorialManagerView>();
    }
    return layer ? &*layer : nullptr;
}

// Null if no tutorial is shown, or if the layer has no such pointer or an inactive one. IsShown
// has to come first: it is what proves that there is a layer to dereference.
template <class Pointer>
const Pointer* FindShownPointer() {
    const auto* pointer =
        TutorialSight::IsShown() ? FindTutorialLayer()->GetObject().GetComponentInChildren<Pointer>() : nullptr;
    return pointer && pointer->IsActiveAndEnabled() ? pointer : nullptr;
}

std::optional<engine::Vector2> FindMiddle(const TutorialTarget& target) {
    const auto rect = target.FindOnScreen();
    return rect ? std::optional(rect->GetCenter()) : std::nullopt;
}

const Tutorial* FindActiveTutorial(const Stage& stage) {
    return stage.FindGame() ? stage.GetGame().Get<TutorialManager>().GetActiveTutorial() : nullptr;
}

// Whether there was something to do.
bool TryFollow(Stage& stage, bool prefersDialog) {
    // A swipe goes before any tap. If both the button and a pointed place are there, prefersDialog
    // decides between them; if only one is there, that one is tapped.
    const auto button = Sight::FindReachable({"tutorials/continueButton"});
    const auto place = TutorialSight::FindPointedPlace();
    if (const auto* stroke = FindShownPointer<TutorialSwipingPointer>()) {
        // If either end of the stroke is off the screen, value() throws, so nothing is drawn from
        // or to a place that isn't there.
        Hand(stage).Draw(FindMiddle(stroke->GetFrom()).value(), FindMiddle(stroke->GetTo()).value());
    } else if (button && (prefersDialog || !place)) {
        Hand(stage).Tap(button->place);
    } else if (place) {
        Hand(stage).Tap(*place);
    } else {
        return false;
    }
    return true;
}

} // namespace

bool TutorialSight::IsShown() {
    const TutorialManagerView* layer = FindTutorialLayer();
    return layer && layer->IsShowingTutorial();
}

std::optional<engine::Vector2> TutorialSight::FindPointedPlace() {
    const auto* pointer = FindShownPointer<TutorialPointer>();
    return pointer ? FindMiddle(pointer->GetTarget()) : std::nullopt;
}

void FollowTutorialStep(Stage& stage) {
    // 60 rounds of 0.7 seconds give a step at least 42 seconds of game time before it counts as
    // stuck.
    constexpr int Rounds = 60, RoundsUntilLost = 5;
    constexpr double RoundSeconds = 0.7; // for the camera to arrive
    const Tutorial* tutorial = FindActiveTutorial(stage);
    if (!tutorial) {
        return;
    }
    bool hasGoneOn = false;
    Subscriptions subscriptions;
    auto& tutorials = stage.GetGame().Get<TutorialManager>();
    const auto goOn = [&] { hasGoneOn = true; };
    // The same tutorial stays active from step to step, so comparing pointers would only notice
    // its end. The event tells of the steps in between.
    subscriptions.AddPlain(tutorials.GetActiveTutorial()->StateChangedEvent, goOn);

    for (int round = 0, tries = 0; round < Rounds; ++round) {
        stage.Wait(RoundSeconds);
        stage.LookAround();
        // The wait alone may have moved the tutorial on. To act now would already play the next
        // step.
        if (hasGoneOn || FindActiveTutorial(stage) != tutorial) {
            return;
        }
        const bool isCovered = Sight::FindReachable({"answers/acceptButton"}) || // by a sheet of the phone, or an ad
                               Sight::FindReachable({"testAd/closeButton"});
        if (TutorialSight::IsShown() && !isCovered) {
            // Counts the rounds in which there was something to do. The first follows the pointer;
            // the later ones prefer the continue button if both are there, so a tap that led
            // nowhere isn't repeated forever.
            tries += TryFollow(stage, tries > 0);
        } else {
            // Rounds 0 to 5 pass 0, with which LeadOn uses only the buttons it knows. Round 6
            // passes 1, and from then on it may try anything that can be tapped.
            LeadOn(stage, std::size_t(std::max(0, round - RoundsUntilLost)));
        }
        if (hasGoneOn || FindActiveTutorial(stage) != tutorial) {
            return;
        }
    }
    throw engine::Error(fmt::format("The tutorial {} is stuck at step {}.", engine::ToText(tutorial->GetTutorialType()),
                                    tutorial->GetStep()));
}

void FollowTutorials(Stage& stage) {
    constexpr int MostSteps = 300;
    // Checked before each step: 300 steps may be followed, and it is an Error if a tutorial is
    // still active after them.
    for (int step = 0; FindActiveTutorial(stage); ++step) {
        if (step == MostSteps) {
            throw engine::Error("The tutorials go round in circles.");
        }
        FollowTutorialStep(stage);
    }
}

} // namespace vtl
