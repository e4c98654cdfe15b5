/*
 * Describes the popups that a gold-pass event can request, from the track and the pass offer to
 * the last chance and the skipping of a milestone. They share one setup in their base and differ
 * in whether they can be dismissed and whether they stay valid after expiry.
 */
#pragma once

#include "Model/EventIslands/GoldPass/GoldPassEventIslandEvent.h"
#include "Model/Services/GameplayEvents/GameplayEventPopupRequests.h"

namespace vtl {

// The popups of a gold-pass event fill the screen, and are there for its last chance too.
class GPEIPopupRequest : public GameplayEventPopupRequest<GoldPassEventIslandEvent> {
public:
    explicit GPEIPopupRequest(GoldPassEventIslandEvent& event,
                              PopupDismissableType dismissable = PopupDismissableType::All)
        : GameplayEventPopupRequest(
              event,
              {.dismissable = dismissable, .showModalBackground = false, .hiddenHudRegions = HUDRegionFlags::All}) {}

private:
    bool IsValidWhenExpired() const override { return true; }
};

struct GPEIRewardTrackPopupRequest : GPEIPopupRequest {
    using GPEIPopupRequest::GPEIPopupRequest;
};

struct GPEIGoldPassPopupRequest : GPEIPopupRequest {
    using GPEIPopupRequest::GPEIPopupRequest;

private:
    bool IsValidWhenExpired() const override { return false; } // most of what it promises is out of reach
};

struct GPEILastChancePopupRequest : GPEIPopupRequest {
    explicit GPEILastChancePopupRequest(GoldPassEventIslandEvent& event)
        : GPEIPopupRequest(event, PopupDismissableType::None) {}

    bool IsValid() const override {
        // Replaces the inherited check altogether, so the offer exists only in the expired state.
        // A pass that is paid for but not yet applied already makes it invalid.
        return GetGameplayEvent().GetCurrentState() == GameplayEventState::Expired &&
               !GetGameplayEvent().GetRewardTrack().HasPaidGoldPass();
    }
};

struct GPEISkipMilestonePopupRequest : GPEIPopupRequest {
    GPEISkipMilestonePopupRequest(GoldPassEventIslandEvent& event, GPEIMilestone& skipped)
        : GPEIPopupRequest(event),
          milestone(skipped) {}

    // Held by reference, so the milestone has to outlive the request.
    GPEIMilestone& milestone;
};

} // namespace vtl
