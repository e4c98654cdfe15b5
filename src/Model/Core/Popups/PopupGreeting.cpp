/*
 * Limits popups nobody asked for after a start, by counting those that became the lowest one and
 * timing how long the screen has been free.
 */
#include "Model/Core/Popups/PopupGreeting.h"

#include "Engine/Scene/Application.h"

namespace vtl {
namespace {

double GetSecondsSinceStart() {
    return engine::Application::Get().GetClock().GetSecondsSinceStart();
}

} // namespace

PopupGreeting::PopupGreeting() : _beginning(GetSecondsSinceStart()), _freeSince(_beginning) {}

bool PopupGreeting::IsCalm() const {
    constexpr double Seconds = 30;
    return _freeSince && GetSecondsSinceStart() >= *_freeSince + Seconds;
}

// With three popups counted, a request for two fits, as 3 + 2 = 5; one for three has to wait for
// calm.
bool PopupGreeting::HasRoom(int popups) const {
    constexpr int Most = 5;
    return _freeSince && !_isPlayerAway && !_isOnEventIsland && (_isOver || IsCalm() || _popupCount + popups <= Most);
}

void PopupGreeting::OnShown() {
    constexpr double MostSeconds = 300; // who goes from popup to popup by themselves never pauses
    // IsCalm reads _freeSince, so this must come before the reset.
    _isOver = _isOver || IsCalm() || GetSecondsSinceStart() >= _beginning + MostSeconds;
    ++_popupCount;
    _freeSince.reset();
}

void PopupGreeting::OnNoneLeft() {
    _freeSince = GetSecondsSinceStart();
}

} // namespace vtl
