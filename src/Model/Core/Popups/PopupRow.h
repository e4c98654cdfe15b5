#pragma once

#include "Model/Core/Popups/PopupFilter.h"

#include <memory>
#include <vector>

namespace vtl {

class PopupManager;

// How many popups the player has met in a row. What nobody has asked for and is as good later comes last, and after
// five it leaves the player alone until they have had the screen for a while, or until the next start.
class PopupRow {
public:
    static PopupRow& Get();

    bool IsCalm() const;                // the player has had the screen for a while
    bool HasRoom(int popups = 1) const; // on a free screen

    // With the popups that come of it.
    void RequestPatiently(PopupManager& popups, const std::shared_ptr<PopupRequest>& request, int popupCount = 1);
    void Hurry(const PopupFilter& filter);                // the player has asked for it meanwhile
    int CountPopupsOf(const PopupRequest& request) const; // none if it can't wait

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
    int _length = 0;
    double _freeSince = 0;
    bool _isFree = true;
};

} // namespace vtl
