/*
 * Ties the reward track on screen to the event and the player's balance while the popup is open.
 * Opening fills header and track, and the walk through new progress starts once the popup has
 * opened. From then on a change of state redraws or closes the popup, and a change of the mined
 * currency restarts the walk. Closing takes two steps: listeners and animation end first, and the
 * views are taken down afterwards.
 */
#include "Views/Screens/Mission/M2MRewardTrackPopup.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Views/Screens/Mission/M2MRewardTrackView.h"
#include "Views/UI/CurrencyBars/CurrencyBarView.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"

namespace vtl {

void M2MRewardTrackPopup::VisitFields(engine::FieldBinder& binder) {
    M2MEventPopup::VisitFields(binder);
    BIND_FIELDS(binder, _backgroundImage, _targetFinder, _currencyBar, _buttonsBar, _hintText, _rewardTrackView);
}

void M2MRewardTrackPopup::OnPopupOpen(M2MRewardTrackPopupRequest&) {
    M2MEventIslandEvent& event = GetEvent();
    event.TrackEventPopupShown();
    // Has to come before UpdateHeader, which registers the currency bar with it.
    _targetFinder->Initialize();
    _backgroundImage->SetSprite(event.GetAssets()->backgroundImage);
    ShowHeader();
    UpdateHeader();
    _rewardTrackView->Initialize(event, GetPopupManager());

    _whileOpen.Add(event.StateChangedEvent, [this](GameplayEventState state) { OnStateChanged(state); });
    _whileOpen.Add(GetGame().Get<Balance>().BalanceChangedEvent,
                   [this, mined = event.GetRewardTrack().GetCurrencyType()](auto& before, auto& now, auto&) {
                       // The event reports the whole balance, so the mined currency is compared
                       // before and after. A change in another currency leaves a running walk
                       // alone.
                       if (before.GetValue(mined) != now.GetValue(mined)) {
                           OnProgressChanged();
                       }
                   });
}

void M2MRewardTrackPopup::OnPopupOpened() {
    _rewardTrackView->TryStartProgressAnimation();
}

void M2MRewardTrackPopup::UpdateHeader() {
    auto& balance = GetGame().Get<Balance>();
    if (HasExpired()) {
        _currencyBar->Initialize(CurrencyType::Gold, balance, OpenIAPShopBehaviour(GetPopupManager()));
    } else {
        _currencyBar->Initialize(GetEvent().GetRewardTrack().GetCurrencyType(), balance,
                                 OpenEarnMoreCurrencyPopupBehaviour(GetPopupManager()));
    }
    // This method runs again on changes of state, so the old target is removed before the bar is
    // registered anew.
    _targetFinder->ClearDynamicCurrencyAnimationTargets();
    _targetFinder->RegisterDynamicCurrencyAnimationTarget(*_currencyBar);
    _buttonsBar->SetActive(!HasExpired());
    _hintText->SetLocalizedString(Localization::Key(HasExpired() ? "event_ended" : "m2m_rewards_at_end"));
}

void M2MRewardTrackPopup::OnStateChanged(GameplayEventState state) {
    // An expired event keeps the popup open, as the last chance and the collecting come only then.
    // States other than these two close it.
    if (state == GameplayEventState::Enabled || state == GameplayEventState::Expired) {
        UpdateHeader();
        // Redraws the milestones too, as the last chance and the collect button depend on the
        // state that has just changed.
        _rewardTrackView->SkipProgressAnimation();
    } else {
        ClosePopup();
    }
}

void M2MRewardTrackPopup::OnProgressChanged() {
    // The walk is stopped first, so that it doesn't move the segments while they are redrawn. The
    // new one goes on from the amount that was shown so far.
    _rewardTrackView->StopProgressAnimation();
    _rewardTrackView->UpdateProgress();
    _rewardTrackView->TryStartProgressAnimation();
}

void M2MRewardTrackPopup::OnCollectRewardsClick() {
    CloseAfter({&GetEvent(), &M2MEventIslandEvent::CollectRewards});
}

void M2MRewardTrackPopup::OnPopupClose(bool) {
    // Done before the views go, as a change of balance during closing would otherwise start the
    // walk again.
    _whileOpen.Clear();
    _rewardTrackView->StopProgressAnimation();
}

void M2MRewardTrackPopup::OnPopupClosed() {
    _rewardTrackView->Deinitialize();
    _currencyBar->Deinitialize();
    _targetFinder->Deinitialize();
}

} // namespace vtl
