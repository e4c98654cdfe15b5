/*
 * Puts the reward track on a full screen popup with its timer, points bar and the panels of both
 * passes. Its state is small: a blocker that is up during the big animations, the routine that
 * runs them, and a mark for the first look, the only one a click may end. Events from the base
 * popup, such as focus, state and closing, are turned into refreshes or animations of the track
 * view.
 */
#pragma once

#include "Views/Screens/GoldPass/GPEIPopup.h"
#include "Views/Screens/GoldPass/GPEIRewardTrackView.h"
#include "Views/UI/CurrencyBars/CurrencyBarView.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"

#include <string>
#include <vector>

namespace vtl {

// The track, beside the two passes. Once the time is up it can be left only after all that is due was collected, and
// then by giving up the last chance.
class GPEIRewardTrackPopup : public GPEIPopup<GPEIRewardTrackPopupRequest> {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(GPEIPopup, OnInfoClicked, OnBuyGoldPassClicked, OnBlockerClicked)

    std::string GetAnalyticsScreenName() const override { return "gpei_reward_track"; }

    // For tutorials.
    bool IsAnimating() const { return _inputBlocker->IsActive(); }
    GPEIRewardTrackView& GetRewardTrackView() const { return *_rewardTrackView; }
    engine::RectTransform& GetGoldPassTutorialMask() const { return *_goldPassPanel; }

private:
    void OnPopupOpen(GPEIRewardTrackPopupRequest& request) override;
    void OnPopupOpened() override;
    // A pass bought while another popup has the focus can't be celebrated at once, so the return
    // of the focus tries again.
    void OnPopupFocusChanged() override { TryShowGoldPassUnlockedAnimation(); }
    // Expiry or prolonging changes what is visible and whether the ladder may be moved, so it
    // takes the same path as a change of the track.
    void OnEventStateChanged() override { OnTrackChanged(); }
    void OnHandleCloseClicked() override;
    void OnPopupClose(bool instant) override;
    void OnPopupClosed() override;

    bool IsExpired() const { return GetEvent().GetCurrentState() == GameplayEventState::Expired; }
    void UpdateContent();
    void OnTrackChanged();
    void TryShowGoldPassUnlockedAnimation();
    void Animate(engine::Routine animation);
    engine::Routine AnimationRoutine(engine::Routine animation);
    void EndAnimation();
    void OnBlockerClicked(); // ends the first look along the track
    void GiveUpLastChance();
    void OnInfoClicked() { GetEvent().TryShowInfoPopup(true, false); }
    void OnBuyGoldPassClicked() { GetEvent().TryOpenGoldPassPopup(); }

    engine::Ref<GPEIRewardTrackView> _rewardTrackView;
    engine::Ref<CurrencyAnimatorTargetFinder> _targetFinder;
    engine::Ref<CurrencyBarView> _pointsBar;
    engine::Ref<LiveOpsEventTimerView> _eventTimer;
    engine::Ref<VTLText> _eventNameText, _goldPassNameText, _freePassNameText;
    engine::Ref<engine::UIImage> _freePassImage;
    engine::Ref<CurrencyIconView> _freePassIcon;
    engine::Ref<engine::RectTransform> _goldPassPanel;
    // _inputBlocker is more than a picture: its active state is what IsAnimating returns, so
    // switching it elsewhere would also hold back animations and the close button.
    engine::Ref<engine::SceneObject> _inputBlocker, _buyRoot, _purchasedRoot, _infoButton, _eventEndedText;
    std::vector<engine::Ref<engine::SceneObject>> _hideDuringLastChance;
    // Kept so that a click on the blocker or the closing of the popup can stop it.
    engine::Routine _animationRoutine;
    // True from the start of the first look until it ends or is cut short, and the condition for
    // OnBlockerClicked to act.
    bool _isFirstLook = false;
};

} // namespace vtl
