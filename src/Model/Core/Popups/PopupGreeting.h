#pragma once

#include <optional>

namespace vtl {

// The popups that meet the player at a start. What nobody has asked for and is as good later comes last, and after five
// it leaves them alone until they have had the screen for a while, or until the next start.
class PopupGreeting {
public:
    PopupGreeting();

    bool IsCalm() const;                // the player has had the screen for a while
    bool HasRoom(int popups = 1) const; // on a free screen

    void SetPlayerAway(bool isAway) { _isPlayerAway = isAway; } // visiting somebody, where nothing of it belongs
    void SetOnEventIsland(bool isThere) { _isOnEventIsland = isThere; } // from where it would lead away

    // For the PopupManager.
    void OnShown(); // another popup is the lowest one; those on top of it don't count
    void OnNoneLeft();

private:
    double _beginning;
    std::optional<double> _freeSince; // while no popup is open
    int _popupCount = 0;
    bool _isOver = false;
    bool _isPlayerAway = false;
    bool _isOnEventIsland = false;
};

} // namespace vtl
