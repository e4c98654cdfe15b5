#pragma once

#include "Engine/Base/Callback.h"
#include "Foundation/Routines/RestartableRoutine.h"

#include <functional>
#include <vector>

namespace vtl {

class PopupManager;
class TutorialIntermediary;

// The popups of offers that nobody asked for go through here: they wait for the player's second visit, until there is a
// screen, the first tutorials are over and no other one runs, and then come one by one, minutes apart. None lies over
// somebody else's city.
class OfferAnnouncer : public engine::Subscriber {
public:
    // A service of the application for scripts, which get such popups only when they ask for them.
    struct Silence {
        bool isOn = false;
    };

    OfferAnnouncer(const TutorialIntermediary& tutorials, PopupManager& popups, RoutineRunner& runner,
                   std::function<bool()> isFirstVisit, std::function<bool()> isPlayerAway);

    void OnScreenReady() { _hasScreen = true; }
    void OnScreenClosing() { _hasScreen = false; } // what it showed now would count as seen
    bool IsScreenFree() const;
    bool MayInterrupt() const;
    bool MayOffer() const;
    // In a later frame; once, however often it is asked until then.
    void Announce(engine::Callback<> show, bool comesFirst = false);
    // For who comes back: before any lesson but the first, and at once, since events have their say as soon as the game
    // is built.
    void Greet(engine::Callback<> show);

private:
    void ShowFirst(std::vector<engine::Callback<>>& waiting);
    bool IsSilent() const;
    bool MayGreet() const;
    engine::Routine ShowWhenWelcome();

    const TutorialIntermediary& _tutorials;
    PopupManager& _popups;
    std::function<bool()> _isFirstVisit, _isPlayerAway;
    std::vector<engine::Callback<>> _waiting, _greetings;
    RestartableRoutine _routine;
    double _quietUntil = 0; // no two offers in a row
    bool _hasScreen = false;
};

} // namespace vtl
