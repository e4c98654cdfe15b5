/*
 * Runs the screen of the reward track and decides which animation plays on it. Opening picks one
 * of three: the unlocking of the pass, the filling of the bar, or a first look along the whole
 * track. The first look and the unlocking go through Animate, which keeps the input blocker up
 * while they run, and the filling waits until the blocker is down. Changes of the track or the
 * event end in OnTrackChanged, which refreshes everything and starts the filling if nothing else
 * is running.
 */
#include "Views/Screens/GoldPass/GPEIRewardTrackPopup.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Views/Screens/Common/Popups/Questions.h"

#include <utility>

namespace vtl {
namespace {

constexpr float UnlockAnimationDuration = 3.5f; // and that of the first look along the track

} // namespace

void GPEIRewardTrackPopup::VisitFields(engine::FieldBinder& binder) {
    GPEIPopup::VisitFields(binder);
    BIND_FIELDS(binder, _rewardTrackView, _targetFinder, _inputBlocker, _hideDuringLastChance);
    BIND_FIELDS(binder, _eventNameText, _eventTimer, _eventEndedText, _pointsBar, _infoButton);
    BIND_FIELDS(binder, _goldPassPanel, _goldPassNameText, _buyRoot, _purchasedRoot);
    BIND_FIELDS(binder, _freePassNameText, _freePassImage, _freePassIcon);
}

void GPEIRewardTrackPopup::OnPopupOpen(GPEIRewardTrackPopupRequest&) {
    GoldPassEventIslandEvent& event = GetEvent();
    event.TrackEventPopupShown();
    // IsAnimating reads this object, so it must be off before anything asks whether an animation
    // is running.
    _inputBlocker->SetActive(false);
    _eventNameText->SetLocalizedString(event.GetTitle());
    _goldPassNameText->SetLocalizedString(event.GetGoldPassName());
    _freePassNameText->SetLocalizedString(event.GetAssets()->freePassSingular.GetLocalization());
    _freePassImage->SetSprite(event.GetAssets()->freePassBackgroundImage);
    _freePassIcon->Initialize(GetTrack().GetCurrencyType());
    _pointsBar->Initialize(GetTrack().GetCurrencyType(), GetGame().Get<Balance>(),
                           OpenEarnMoreCurrencyPopupBehaviour(GetPopupManager()));
    _targetFinder->Initialize();
    _targetFinder->RegisterDynamicCurrencyAnimationTarget(*_pointsBar);
    _rewardTrackView->Initialize(event, GetPopupManager());
    UpdateContent();

    _whileOpen.AddPlain(GetTrack().MilestoneIsCollectedChangedEvent, [this] { OnTrackChanged(); });
    _whileOpen.Add(GetTrack().ProgressChangedEvent, [this] { OnTrackChanged(); });
    _whileOpen.Add(GetTrack().GoldPassPurchasedEvent, [this] { TryShowGoldPassUnlockedAnimation(); });
}

void GPEIRewardTrackPopup::UpdateContent() {
    for (const auto& object : _hideDuringLastChance) {
        // These objects go away only when both hold, the end of the event and rewards still to
        // collect. Once the last one is collected they come back.
        object->SetActive(!(IsExpired() && GetTrack().HasPendingRewards()));
    }
    _eventTimer->Initialize(GetEvent().GetLiveOpsEvent());
    _eventEndedText->SetActive(IsExpired());
    _pointsBar->GetObject().SetActive(!IsExpired());
    _infoButton->SetActive(!IsExpired());
    _buyRoot->SetActive(!GetTrack().HasPurchasedGoldPass());
    _purchasedRoot->SetActive(GetTrack().HasPurchasedGoldPass());
}

void GPEIRewardTrackPopup::OnPopupOpened() {
    if (GetTrack().HasPurchasedGoldPass() && !GetTrack().HasShownGoldPassUnlock()) {
        // The amount is an optional, so a shown amount of 0 still counts as an earlier visit. Only
        // a track never shown before, in an event that hasn't expired, gets the first look.
        TryShowGoldPassUnlockedAnimation();
    } else if (GetTrack().GetLastShownProgressAmount() || IsExpired()) {
        _rewardTrackView->TryStartProgressAnimation();
    } else {
        _isFirstLook = true;
        Animate(_rewardTrackView->ShowRewardTrackAnimationRoutine(UnlockAnimationDuration));
    }
}

void GPEIRewardTrackPopup::OnTrackChanged() {
    UpdateContent();
    _rewardTrackView->UpdateProgress();
    // While the blocker is up the filling is left out. Nothing is lost by that, because
    // EndAnimation comes back here.
    if (!IsAnimating()) {
        _rewardTrackView->TryStartProgressAnimation();
    }
}

void GPEIRewardTrackPopup::TryShowGoldPassUnlockedAnimation() {
    // Several paths lead here: opening, the purchase, a change of focus and a first look cut
    // short. The conditions let the unlocking start only where the player can see it, and only
    // until the track has noted it as shown.
    if (IsOpened() && !IsClosing() && IsInFocus() && GetTrack().HasPurchasedGoldPass() &&
        !GetTrack().HasShownGoldPassUnlock()) {
        Animate(_rewardTrackView->UnlockGoldPassAnimationRoutine(UnlockAnimationDuration));
    }
}

void GPEIRewardTrackPopup::Animate(engine::Routine animation) {
    // A request during a running animation is dropped. For the unlocking, AnimationRoutine checks
    // again at its end.
    if (!IsAnimating()) {
        _animationRoutine = AnimationRoutine(std::move(animation));
        StartRoutine(_animationRoutine);
    }
}

engine::Routine GPEIRewardTrackPopup::AnimationRoutine(engine::Routine animation) {
    // The filling moves the same ladder, so it is stopped before the new animation takes over.
    _rewardTrackView->StopProgressAnimation();
    _inputBlocker->SetActive(true);
    UpdateContent();
    co_yield animation;
    // Cleared before a possible unlocking, so a click on the blocker can't cut that one short.
    _isFirstLook = false;
    if (GetTrack().HasPurchasedGoldPass() && !GetTrack().HasShownGoldPassUnlock()) { // it came meanwhile
        co_yield _rewardTrackView->UnlockGoldPassAnimationRoutine(UnlockAnimationDuration);
    }
    EndAnimation();
}

void GPEIRewardTrackPopup::EndAnimation() {
    _isFirstLook = false;
    // The blocker goes down first, as OnTrackChanged wouldn't start the filling while IsAnimating
    // is true.
    _inputBlocker->SetActive(false);
    OnTrackChanged();
}

void GPEIRewardTrackPopup::OnBlockerClicked() {
    if (_isFirstLook) {
        // Does what the routine would have done at its end: the ladder goes to the start, where
        // the look was heading, and the blocker goes down. The check for a pass bought meanwhile
        // was stopped with the routine, so it is made up for here.
        StopRoutine(_animationRoutine);
        _rewardTrackView->GetLadder().JumpTo(0);
        EndAnimation();
        TryShowGoldPassUnlockedAnimation();
    }
}

void GPEIRewardTrackPopup::OnHandleCloseClicked() {
    if (IsAnimating()) {
        return;
    }
    // After the end there are two cases. With rewards pending the click does nothing, and without
    // them the player is asked whether to give up the last chance.
    if (!IsExpired()) {
        GPEIPopup::OnHandleCloseClicked();
    } else if (!GetTrack().HasPendingRewards()) {
        GetPopupManager().RequestInActiveSequence(MakeLastChanceQuestion(
            "gpei_last_chance_confirm", GetEvent().GetGameContext(), {this, &GPEIRewardTrackPopup::GiveUpLastChance}));
    }
}

void GPEIRewardTrackPopup::GiveUpLastChance() {
    // The answer can come later than the question, so the request and the pending rewards are
    // checked again before the popup closes.
    if (GetPopupRequest() && !GetTrack().HasPendingRewards()) {
        CloseAfter({&GetTrack(), &GPEIRewardTrack::IgnoreLastChanceReward});
    }
}

void GPEIRewardTrackPopup::OnPopupClose(bool instant) {
    // Both routines are stopped before the base clears the subscriptions, so neither goes on
    // moving the ladder of a closing popup.
    _rewardTrackView->StopProgressAnimation();
    StopRoutine(_animationRoutine);
    GPEIPopup::OnPopupClose(instant);
}

void GPEIRewardTrackPopup::OnPopupClosed() {
    _eventTimer->Deinitialize();
    _pointsBar->Deinitialize();
    _rewardTrackView->Deinitialize();
    _targetFinder->Deinitialize();
}

} // namespace vtl
