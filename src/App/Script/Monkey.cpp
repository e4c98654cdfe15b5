/*
 * Plays the game by chance and throws when a tap costs the player something unforeseen. Play
 * repeats a random action and a short wait, restarts the game whenever it has quit, and from time
 * to time checks that there still is a way to the island and through the tutorials. Two of the
 * actions tap the same place twice and compare the balance before and after the second tap. All
 * chances come from the monkey's own generator, so the order in which they are drawn decides what
 * a seed leads to.
 */
#include "App/Script/Monkey.h"

#include "App/Script/Sight.h"
#include "App/Script/Stage.h"
#include "App/Script/TutorialSight.h"
#include "App/Script/WayHome.h"
#include "Engine/Base/Error.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Newcomers.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

namespace vtl {
namespace {

// An event that ends takes its currencies with it.
Currencies FindPaid(const Balance& balance, const Currencies& before) {
    return balance.RemoveAllUnavailable(balance.MissingCurrencies(before));
}

bool IsPriceAt(engine::Vector2 place) {
    const auto* tapped = Sight::FindTappedAt(place);
    const auto* button = tapped ? tapped->GetComponent<engine::Button>() : nullptr;
    return button && button->Pays();
}

} // namespace

void Monkey::Play(std::int64_t actions, double longestAbsence) {
    constexpr int ActionsBetweenChecks = 250;
    _stage.Tolerate("PaymentDeclined"); // the phone's sheets offer both, to try the game with
    _stage.Tolerate("Failed to auto-authenticate");
    for (std::int64_t done = 1; done <= actions; ++done) {
        Act(longestAbsence);
        _stage.Wait(_random.Range(0.0f, 0.3f));
        if (engine::Application::Get().HasQuit()) { // it found the way out, and comes back
            _stage.Restart();
        }
        // With 600 actions it checks after 250, 500 and 600.
        if (done % ActionsBetweenChecks == 0 || done == actions) {
            FindWayToIsland(_stage);
            FollowTutorials(_stage);
        }
    }
}

void Monkey::Act(double longestAbsence) {
    // One draw picks the action, and each bound is the sum of all shares so far: 34% single taps
    // on a thing, then 10% up to 44, 22% up to 66, and so on. Changing one share shifts all bounds
    // below it.
    const int percent = _random.Range(0, 100);
    if (percent < 34) {
        _hand.Tap(PickThing());
    } else if (percent < 44) {
        TapAgainLater();
    } else if (percent < 66) {
        TapTwice();
    } else if (percent < 78) {
        _hand.Tap(PickPlace());
    } else if (percent < 86) {
        // Drawn in a statement of its own, because C++ leaves the order of evaluating arguments
        // open, and a seed should give the same drag everywhere.
        const auto from = PickPlace();
        _hand.Drag(from, PickPlace());
    } else if (percent < 88) {
        _hand.Hold(PickPlace(), 1);
    } else if (percent < 90) {
        _hand.Pinch(_random.Range(0.4f, 2.5f));
    } else if (percent < 96) {
        _hand.Press(engine::Key::Escape);
    } else if (percent < 99) {
        _stage.Wait(_random.Range(1.0f, 8.0f));
    } else {
        // The exponent is drawn, not the time, so short and long absences are equally likely: 0
        // gives 1 second, 2 gives 100 seconds, and 5.5 about 316000 seconds or 3.7 days, unless
        // longestAbsence is less.
        _stage.StayAway(std::min<double>(std::pow(10.0f, _random.Range(0.0f, 5.5f)), longestAbsence)); // up to days
    }
}

// Taps one place twice within 0.4 seconds, as an impatient player does. The second tap may meet
// the same thing again, or a button that only leads on, but nothing new that it didn't mean.
void Monkey::TapTwice() {
    constexpr float LongestPause = 0.4f;
    const engine::Vector2 place = PickThing();
    const auto first = _hand.TapAndFeel(place);
    // The name is copied now, since the object may be gone when the error is written.
    const std::string firstName = first ? first->GetName() : "";
    _stage.Wait(_random.Range(0.0f, LongestPause));

    const Game* game = _stage.FindGame();
    // Read after the pause, so what the first tap has paid by then isn't blamed on the second.
    const Currencies before = game ? game->Get<Balance>().GetCurrentBalance() : Currencies();
    const auto second = _hand.TapAndFeel(place);
    // If the second tap has ended or replaced the game, there is no balance to compare with, and
    // nothing counts as paid.
    const Currencies paid = game && game == _stage.FindGame() ? FindPaid(game->Get<Balance>(), before) : Currencies();
    const auto* button = second ? second->GetComponent<engine::Button>() : nullptr;
    const bool leadsOn = button && button->LeadsOn();
    const bool isSurprise = second && second != first && engine::Newcomers::IsOfInterface(*second) && !leadsOn;
    // A button that leads on may take other currencies, but no gold. Anywhere else any payment
    // counts.
    const bool isRobbed = leadsOn ? paid.ContainsPositive(CurrencyType::Gold) : !paid.IsEmpty();
    if (!firstName.empty() && (isSurprise || isRobbed)) {
        throw engine::Error(fmt::format("The second of two quick taps met {} after {}, and paid {}.",
                                        second ? second->GetName() : "nothing", firstName, ToText(paid)));
    }
}

// "Did it take?" By then something may lie there that costs gold.
void Monkey::TapAgainLater() {
    constexpr double Glance = 0.1;
    constexpr float LongestDoubt = 2.9f;
    const engine::Vector2 place = PickThing();
    const auto first = _hand.TapAndFeel(place);
    const std::string firstName = first ? first->GetName() : "";
    const double end = _random.Range(0.7f, LongestDoubt);
    // Waits in steps of 0.1 seconds up to the drawn end, but stops as soon as a button that pays
    // lies there. It looks for one only after 0.6 seconds, as quicker taps are left to TapTwice.
    for (double waited = 0; waited < end && !(waited > 0.6 && IsPriceAt(place)); waited += Glance) {
        _stage.Wait(Glance);
    }

    const Game* game = _stage.FindGame();
    const Currencies before = game ? game->Get<Balance>().GetCurrentBalance() : Currencies();
    const auto second = _hand.TapAndFeel(place);
    const bool hasPaid = game && game == _stage.FindGame() &&
                         FindPaid(game->Get<Balance>(), before).ContainsPositive(CurrencyType::Gold);
    // Paying gold is no error if both taps met the same thing, or if the first met nothing: then
    // the player wasn't misled by a change.
    if (hasPaid && !firstName.empty() && second != first) {
        throw engine::Error(fmt::format("A tap some seconds after the one on {} met {} and paid gold.", firstName,
                                        second ? second->GetName() : "nothing"));
    }
}

engine::Vector2 Monkey::PickThing() {
    const auto things = Sight::FindTappable();
    return things.empty() ? PickPlace() : things[std::size_t(_random.Range(0, int(things.size())))].place;
}

engine::Vector2 Monkey::PickPlace() {
    const engine::Rect screen = Sight::GetScreen();
    return {_random.Range(0.0f, screen.width), _random.Range(0.0f, screen.height)};
}

} // namespace vtl
