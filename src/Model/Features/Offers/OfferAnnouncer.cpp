/*
 * Holds back popups in two queues and shows them one at a time from a routine that runs while
 * either queue has entries. Greetings need only the first tutorial finished and no silence;
 * announcements also need a free screen, room beside the greeting, a later visit and the end of
 * the pause. Both kinds start that pause, but only announcements wait for it.
 */
#include "Model/Features/Offers/OfferAnnouncer.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Collections/QuorLinq.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"

#include <utility>

namespace vtl {
namespace {

double GetSeconds() {
    return engine::Application::Get().GetClock().GetSecondsSinceStart();
}

} // namespace

OfferAnnouncer::OfferAnnouncer(const TutorialIntermediary& tutorials, PopupManager& popups, RoutineRunner& runner,
                               std::function<bool()> isFirstVisit, std::function<bool()> isPlayerAway)
    : _tutorials(tutorials),
      _popups(popups),
      _isFirstVisit(std::move(isFirstVisit)),
      _isPlayerAway(std::move(isPlayerAway)),
      _routine(runner, [this] { return ShowWhenWelcome(); }) {}

bool OfferAnnouncer::IsScreenFree() const {
    return _hasScreen && _tutorials.IsInitialTutorialFinished() && !_tutorials.HasActiveTutorial();
}

// Nobody is away before there is a screen, and who could tell isn't built by then.
bool OfferAnnouncer::IsSilent() const {
    return (_hasScreen && _isPlayerAway()) || engine::Application::Get().GetOrAddService<Silence>().isOn;
}

bool OfferAnnouncer::MayGreet() const {
    return _tutorials.IsInitialTutorialFinished() && !IsSilent();
}

bool OfferAnnouncer::MayInterrupt() const {
    return IsScreenFree() && !IsSilent() && _popups.GetGreeting().HasRoom();
}

// Unlike MayInterrupt this excludes the first visit but doesn't ask whether the greeting has room.
bool OfferAnnouncer::MayOffer() const {
    return IsScreenFree() && !IsSilent() && !_isFirstVisit();
}

void OfferAnnouncer::Announce(engine::Callback<> show, bool comesFirst) {
    if (!QuorLinq::Contains(_waiting, show)) {
        _waiting.insert(comesFirst ? _waiting.begin() : _waiting.end(), std::move(show));
        _routine.StartRoutine(false);
    }
}

void OfferAnnouncer::Greet(engine::Callback<> show) {
    _greetings.push_back(std::move(show));
    // What is shown at once is the oldest greeting, which may be an earlier one than that just
    // added.
    MayGreet() ? ShowFirst(_greetings) : _routine.StartRoutine(false);
}

engine::Routine OfferAnnouncer::ShowWhenWelcome() {
    while (!_waiting.empty() || !_greetings.empty()) {
        co_yield engine::NextFrame();
        if (MayGreet()) {
            ShowFirst(_greetings);
        }
        // After a popup at second 1000 the next announcement comes at second 1300 at the earliest.
        // A greeting shown just above moves _quietUntil too, so both never appear in the same
        // round.
        if (MayInterrupt() && !_isFirstVisit() && GetSeconds() >= _quietUntil) {
            ShowFirst(_waiting);
        }
    }
}

void OfferAnnouncer::ShowFirst(std::vector<engine::Callback<>>& waiting) {
    constexpr double Pause = 300;
    if (!waiting.empty()) {
        const auto show = waiting.front();
        // The callback is copied and removed before it runs, because it may call Announce or Greet
        // and so change this vector.
        waiting.erase(waiting.begin());
        _quietUntil = GetSeconds() + Pause;
        engine::Guard("OfferAnnouncer", [&] { show(); });
    }
}

} // namespace vtl
