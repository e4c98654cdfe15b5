#pragma once

#include "Model/Economy/AdventCalendar/AdventCalendarEvent.h"
#include "Views/World/HUD/GameplayEventButton.h"

namespace vtl {

// It has a badge while today's present waits.
class AdventCalendarEventButton : public GameplayEventButton<AdventCalendarEventManager> {
public:
    void OnClicked() override {
        if (AdventCalendarEvent* event = GetTrackedEvent()) {
            event->TryOpenEventPopup();
        }
    }

private:
    void InitializeEvent(AdventCalendarEvent& event) override {
        ShowEvent(event.GetLiveOpsEvent(), event.GetAssets()->hudIcon);
        event.CanClaimRewardChangedEvent.Subscribe(this, &AdventCalendarEventButton::UpdateBadge);
        UpdateBadge(event.CanClaimReward());
    }
    void DeinitializeEvent() override {
        if (AdventCalendarEvent* event = GetTrackedEvent()) {
            event->CanClaimRewardChangedEvent.Unsubscribe(this, &AdventCalendarEventButton::UpdateBadge);
        }
        GameplayEventButton::DeinitializeEvent();
    }
    void UpdateBadge(bool canClaim) { ShowBadge(canClaim); }
};

} // namespace vtl
