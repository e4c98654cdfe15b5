/*
 * Declares the presents event popup, which reads everything about the event through its request.
 * Whether the event has expired and whether rewards are still open decide together which ways out
 * the player has. The animation routine and the subscriptions are the only things it keeps for the
 * time it is open.
 */
#pragma once

#include "Engine/Interface/UIImage.h"
#include "Model/Economy/Presents/PresentsEvent.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Ladders/LadderStrip.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

// The ladder of a presents event. Once the time is up it is the last chance, which has to be taken or given up.
class PresentsEventPopup : public PopupFor<PresentsEventPopupRequest> {
public:
    FIELDS(PopupFor, _header, _timer, _infoButton, _presents, _tickets, _buildingIcon, _collectText, _convertText,
           _infoGroup, _eventEndedGroup, _eventEndedText, _ladder)
    METHODS(PopupFor, OnInfoClicked)

    std::string GetAnalyticsScreenName() const override { return "presents_event"; }
    const engine::RectTransform& GetTimerTutorialMaskArea() const;
    const engine::RectTransform& GetRewardsTutorialMaskArea() const { return _ladder->GetRectTransform(); }

    void OnInfoClicked() { GetEvent().TryShowInfoPopup(true, true); }

protected:
    void OnPopupOpen(PresentsEventPopupRequest& request) override;
    void OnPopupOpened() override;
    void OnPopupClosed() override;
    // The background is shut for the whole time after expiry, the back button only while a
    // milestone can be collected. With everything collected after the end, the back button works
    // again but the background doesn't.
    bool CanPressModalBackground() const override { return PopupFor::CanPressModalBackground() && !IsExpired(); }
    bool CanPressBackButton() const override { return PopupFor::CanPressBackButton() && !HasUnclaimedMilestones(); }
    void OnHandleCloseClicked() override;

private:
    // Valid only while the popup has a request; the checks below depend on it as well.
    PresentsEvent& GetEvent() const { return GetRequest().GetGameplayEvent(); }
    // Asked anew each time, so an event that runs out while the popup is open changes the answer
    // at once.
    bool IsExpired() const { return GetEvent().GetCurrentState() == GameplayEventState::Expired; }
    bool HasUnclaimedMilestones() const { return IsExpired() && GetEvent().CanCollectMilestone(); }

    void ShowExplanations(const PresentsEventAssets& assets);
    void UpdateContent();
    void PlayMilestoneAnimation(float delay);
    engine::Routine AnimateLadder(float delay);
    void GiveUpLastChance();

    engine::Ref<PopupHeader> _header;
    engine::Ref<LiveOpsEventTimerView> _timer;
    engine::Ref<BalanceCurrencyView> _presents, _tickets;
    engine::Ref<engine::UIImage> _buildingIcon;
    engine::Ref<VTLText> _collectText, _convertText, _eventEndedText;
    engine::Ref<engine::SceneObject> _infoButton, _infoGroup, _eventEndedGroup;
    engine::Ref<LadderStrip> _ladder;
    // Kept so that a running animation can be stopped before a new one starts or the popup closes.
    engine::Routine _ladderAnimation;
    Subscriptions _whileOpen;
};

} // namespace vtl
