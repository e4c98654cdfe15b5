#pragma once

#include "Model/Core/Popups/PopupFilter.h"

#include <memory>
#include <vector>

namespace vtl {

class PopupManager;

// The popups that meet the player at a start. What nobody has asked for and is as good later comes last, and after five
// it leaves them alone until they have had the screen for a while, or until the next start.
class PopupGreeting {
public:
    static PopupGreeting& Get();

    bool IsCalm() const;                // the player has had the screen for a while
    bool HasRoom(int popups = 1) const; // on a free screen

    // With the popups that come of it.
    void RequestPatiently(PopupManager& popups, const std::shared_ptr<PopupRequest>& request, int popupCount = 1);
    void Hurry(const PopupFilter& filter);                // the player has asked for it meanwhile
    int CountPopupsOf(const PopupRequest& request) const; // none if it can't wait

    void SetPlayerAway(bool isAway) { _isPlayerAway = isAway; } // visiting somebody, where nothing of it belongs

    // For the PopupManager.
    void Begin();   // with the game
    void OnShown(); // another popup is the lowest one; those on top of it don't count
    void OnNoneLeft();

private:
    struct Patient {
        std::weak_ptr<PopupRequest> request;
        int popupCount;
    };

    std::vector<Patient> _patient;
    int _popupCount = 0;
    double _beginning = 0;
    bool _isOver = false;
    double _freeSince = 0;
    bool _isFree = true;
    bool _isPlayerAway = false;
};

} // namespace vtl
