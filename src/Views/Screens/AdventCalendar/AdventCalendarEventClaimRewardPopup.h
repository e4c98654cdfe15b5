/*
 * Declares the popup that opens one present of the advent calendar. Its parts fall into two
 * groups, the closed box with its open button, and the reward with its collect buttons, and
 * Reveal() leads from the first to the second.
 */
#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/UIImage.h"
#include "Model/Economy/AdventCalendar/AdventCalendarEvent.h"
#include "Views/UI/Ads/WatchVideoButton.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Flights/CurrencyAnimationSource.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/TextBadge.h"
#include "Views/World/RewardImages/RewardImage.h"

namespace vtl {

// The chosen present drops in and is opened with a tap. What it has shown is the player's however the popup ends.
class AdventCalendarEventClaimRewardPopup : public PopupFor<AdventCalendarEventClaimRewardPopupRequest> {
public:
    FIELDS(PopupFor, _boxTopImage, _boxBottomImage, _openingAnimator, _openButton, _confettiParent, _rewards,
           _rewardImage, _multiplierBadge, _collectButtons, _watchVideoButton, _collectButton, _surpriseText,
           _surpriseBodyText, _rewardSource)
    METHODS(PopupFor, OnOpenClicked, OnCollectClicked)

    std::string GetAnalyticsScreenName() const override { return "popup_advent_calendar_claim_reward"; }

private:
    void OnPopupOpen(Request& request) override;
    // Also claims a reward that was revealed but not collected.
    void OnPopupClosed() override;

    void OnOpenClicked();
    // A coroutine: its waits give the opening animation time before the buttons appear.
    engine::Routine Reveal();
    // Also the handler of RewardsDoubledEvent, subscribed only while the popup is open.
    void ShowReward();
    void OnCollectClicked();
    void Collect(Request& request);

    engine::Ref<engine::UIImage> _boxTopImage, _boxBottomImage;
    engine::Ref<engine::Animator> _openingAnimator;
    engine::Ref<engine::SceneObject> _openButton, _confettiParent, _collectButtons, _surpriseText, _surpriseBodyText;
    // The code only sets its alpha to 0 at opening, and switches its raycasts on in Reveal().
    engine::Ref<engine::CanvasGroup> _rewards; // shown by the animation
    engine::Ref<RewardImage> _rewardImage;
    engine::Ref<CurrencyAnimationSource> _rewardSource;
    engine::Ref<TextBadge> _multiplierBadge;
    engine::Ref<WatchVideoButton> _watchVideoButton;
    engine::Ref<VTLButton> _collectButton;
    // The running Reveal(), if the box has been tapped.
    engine::Routine _reveal;
};

} // namespace vtl
