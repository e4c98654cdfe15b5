/*
 * Puts the running advent calendar in the HUD, with its own icon, and opens its popup on a click.
 */
#pragma once

#include "Model/Economy/AdventCalendar/AdventCalendarEvent.h"
#include "Views/World/HUD/GameplayEventButton.h"

namespace vtl {

// It has a badge while today's present waits.
class AdventCalendarEventButton : public GameplayEventButton<AdventCalendarEventManager> {
public:
    void OnClicked() override {
        // There may be no event to track, and then the click does nothing.
        if (AdventCalendarEvent* event = GetTrackedEvent()) {
            event->TryOpenEventPopup();
        }
    }

private:
    void InitializeEvent(AdventCalendarEvent& event) override {
        ShowEvent(event.GetLiveOpsEvent(), event.GetAssets()->hudIcon);
        ShowBadge(event.CanClaimReward());
        // The line above shows the present state; this one follows the changes.
        _whileShown.Add(event.CanClaimRewardChangedEvent, [this](bool canClaim) { ShowBadge(canClaim); });
    }
};

} // namespace vtl
