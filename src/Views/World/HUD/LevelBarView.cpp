/*
 * Shows the experience level with its progress, and leads a bar with _showLevelup through each
 * level that is reached but not yet rewarded. The steps follow one another by events: the end of
 * the progress tween leads to OnFilled, which plays the star; the end of the star leads to
 * OnStarJumped, which requests the popup; and its closing leads to OnPopupClosed. Then OnUpdate
 * starts the next round, unless the flow has ended. Tweens start only in UpdateTweening, which
 * does nothing while one of these steps is running. An empty _xpLevel marks a bar that isn't
 * initialized.
 */
#include "Views/World/HUD/LevelBarView.h"

#include "Engine/Base/Log.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/LevelUpPopupRequest.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Views/UI/Flights/Flights.h"
#include "Views/UI/HUD/CurrencyAnimationTarget.h"
#include "Views/UI/Text/NumberTweener.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/World/HUD/LevelBarParts.h"

#include <utility>

namespace vtl {
namespace {

// A popup that the game closed opens again. One that can't be shown at all must not keep the player waiting for ever.
constexpr int MaxUnpaidCloses = 3;

} // namespace

void LevelBarView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _currencyAnimationTarget, _numberTweener, _levelLabel, _progressLabel, _levelProgressBar);
    BIND_FIELDS(binder, _levelExtraXPEventView, _xpNeededTooltip, _levelUpTweener, _showLevelup);
}

void LevelBarView::Initialize(const Game& game, InputDisableRequestHandler& input) {
    // A second Initialize must not subscribe twice, so the earlier subscriptions go first.
    Deinitialize();
    _xpLevel = &game.Get<XPLevel>();
    _popupManager = &game.Get<PopupManager>();
    _inputDisableRequestHandler = &input;
    _levelExtraXPEventView->Initialize(game.Get<LiveOps>().GetLiveOpsEventQueryManager());
    _xpNeededTooltip->Initialize(*_xpLevel, *_popupManager);
    ShowLevel(_xpLevel->GetLastRewardedLevel());
    // With a level pending the bar starts empty, so that the UpdateTweening below has the whole
    // way to 1 to fill.
    ShowProgress(IsLevelUpPending() ? 0 : engine::Decimal(_xpLevel->GetLevelProgress()));

    _popupManager->PopupClosedEvent.Subscribe(this, &LevelBarView::OnPopupClosed);
    _xpLevel->LevelTracker.ValueChangedEvent.Subscribe(this, &LevelBarView::OnLevelChanged);
    _levelUpTweener->FinishedPlayingEvent.Subscribe(this, &LevelBarView::OnStarJumped);
    _numberTweener->FinishedTweeningEvent.Subscribe(this, &LevelBarView::OnFilled);
    _currencyAnimationTarget->FlyingCurrencyStartedPlayingEvent.Subscribe(this, &LevelBarView::OnIconStarted);
    _currencyAnimationTarget->FlyingCurrencyFinishedPlayingEvent.Subscribe(this, &LevelBarView::OnIconArrived);
    UpdateTweening();
}

void LevelBarView::Deinitialize() {
    if (!_xpLevel) {
        return;
    }
    _popupManager->PopupClosedEvent.Unsubscribe(this, &LevelBarView::OnPopupClosed);
    // Emptying _xpLevel marks the bar as deinitialized, so another call returns at once.
    std::exchange(_xpLevel, nullptr)->LevelTracker.ValueChangedEvent.Unsubscribe(this, &LevelBarView::OnLevelChanged);
    // OnDestroyed comes through here too, and then the bar's own parts are left alone.
    if (!IsDestroyed()) {
        _levelUpTweener->FinishedPlayingEvent.Unsubscribe(this, &LevelBarView::OnStarJumped);
        _numberTweener->FinishedTweeningEvent.Unsubscribe(this, &LevelBarView::OnFilled);
        // Stopped only after OnFilled is unsubscribed, so that stopping can't carry the flow on.
        _numberTweener->StopTweening();
        _currencyAnimationTarget->FlyingCurrencyStartedPlayingEvent.Unsubscribe(this, &LevelBarView::OnIconStarted);
        _currencyAnimationTarget->FlyingCurrencyFinishedPlayingEvent.Unsubscribe(this, &LevelBarView::OnIconArrived);
        _levelExtraXPEventView->Deinitialize();
    }
    _inputLock = nullptr;
    _awaitedPopup = nullptr;
    _isLevelingUp = false;
    ReleaseSequence();
}

void LevelBarView::ReleaseSequence() {
    if (const auto sequence = std::exchange(_levelUpPopupSequence, nullptr)) {
        sequence->SetDisposable();
    }
}

void LevelBarView::OnEnabled() {
    if (!_xpLevel) {
        return;
    }
    // A bar that doesn't celebrate jumps to the present state. One that does keeps what it showed,
    // and its flow goes on from there.
    if (!_showLevelup) {
        _numberTweener->StopTweening();
        _levelUpTweener->StopAndReset();
        ShowLevel(_xpLevel->GetLastRewardedLevel());
        ShowProgress(IsLevelUpPending() ? 1 : engine::Decimal(_xpLevel->GetLevelProgress()));
    }
    UpdateInputBlocking();
}

void LevelBarView::OnDisabled() {
    // A hidden bar must not hold the input. If the flow is still on, OnEnabled takes the lock
    // again.
    _inputLock = nullptr;
    // While a popup is awaited the sequence is kept, because that popup was requested in it.
    if (!_awaitedPopup) {
        ReleaseSequence();
    }
}

// A popup that was dropped while it waited is asked for again, and experience may come without an icon.
void LevelBarView::OnUpdate() {
    if (!_xpLevel) {
        return;
    }
    // With _awaitedPopup empty, UpdateTweening is free again and the round for the same level is
    // repeated.
    if (_awaitedPopup && !_popupManager->IsPopupRequested(_awaitedPopup)) {
        _awaitedPopup = nullptr;
    }
    // A sequence the manager no longer has is forgotten, so that OnStarJumped makes a new one
    // instead of adding to it.
    if (_levelUpPopupSequence && !_popupManager->IsSequenceRequested(_levelUpPopupSequence)) {
        _levelUpPopupSequence = nullptr;
    }
    // While icons are still flying the bar waits for OnIconArrived, so it doesn't fill ahead of
    // them.
    if (Flights::Get().GetAmountUnderWay(CurrencyType::XP) == 0) {
        UpdateTweening();
    }
}

// Levels are taken one at a time: with 4 rewarded and 6 reached, 5 is pending, and 6 only once 5
// is rewarded. A level without properties is never pending, which ends the row.
bool LevelBarView::IsLevelUpPending() const {
    const int next = _xpLevel->GetLastRewardedLevel() + 1;
    return next <= _xpLevel->GetLevel() && _xpLevel->GetProperties().GetLevelProperties(next);
}

bool LevelBarView::CanUpdateTweening() const {
    return !_numberTweener->IsTweening() && !_levelUpTweener->IsPlaying() && !_awaitedPopup;
}

void LevelBarView::UpdateTweening() {
    if (!CanUpdateTweening()) {
        return;
    }
    if (_currentlyShowingLevel < _xpLevel->GetLastRewardedLevel()) { // paid without this bar
        ShowLevel(_xpLevel->GetLastRewardedLevel());
        ShowProgress(0);
    }
    // The flow also ends here if the pending level was rewarded by something other than this bar's
    // popup.
    IsLevelUpPending() ? TryStartLevelUpFlow() : StopLevelUpFlow();
    const engine::Decimal goal = IsLevelUpPending() ? 1 : engine::Decimal(_xpLevel->GetLevelProgress());
    // While levelling up, a tween is started even from 1 to 1, because only its end leads to
    // OnFilled and so to the star and the popup.
    if (goal != _currentProgress || _isLevelingUp) {
        _numberTweener->StartTweening(_currentProgress, goal, {this, &LevelBarView::ShowProgress});
    }
}

void LevelBarView::ShowLevel(int level) {
    _currentlyShowingLevel = level;
    _levelLabel->SetLocalizedString(Localization::Integer(level));
}

void LevelBarView::ShowProgress(const engine::Decimal& progress) {
    _currentProgress = progress;
    _levelProgressBar->SetFillAmount(progress.ToFloat());
    // The fraction is cut off, not rounded: 0.456 shows as 45%, and 100% appears only when the bar
    // is full.
    _progressLabel->SetLocalizedString(Localization::Percentage(int(progress.ToFloat() * 100)));
}

void LevelBarView::TryStartLevelUpFlow() {
    // Called for every icon that starts, every level change and many updates; _isLevelingUp makes
    // sure that only the first call locks the input and raises the event.
    if (_showLevelup && !_isLevelingUp && IsLevelUpPending()) {
        _isLevelingUp = true;
        UpdateInputBlocking();
        IsLevelingUpChangedEvent.Raise(true);
    }
}

void LevelBarView::StopLevelUpFlow() {
    if (!std::exchange(_isLevelingUp, false)) {
        return;
    }
    // The sequence is taken out of the field before the events are raised, but made disposable
    // only after them, so that listeners of LevelUpsShownEvent can still add their popups to it.
    const auto sequence = std::exchange(_levelUpPopupSequence, nullptr);
    UpdateInputBlocking();
    engine::RaiseGuarded("LevelBarView", IsLevelingUpChangedEvent, false);
    engine::RaiseGuarded("LevelBarView", LevelUpsShownEvent, _currentlyShowingLevel, sequence);
    if (sequence) {
        sequence->SetDisposable();
    }
}

void LevelBarView::UpdateInputBlocking() {
    const bool blocks = _isLevelingUp && GetObject().IsActiveInHierarchy();
    _inputLock =
        blocks ? _inputDisableRequestHandler->Lock({InputDisableRequestSource::HUDLevelUp,
                                                    InputHandlerFlags::IslandAndWorldMap | InputHandlerFlags::HUD})
               : nullptr;
}

void LevelBarView::OnFilled() {
    // Ordinary progress ends its tween here too, say at 0.6; only a full bar with a level pending
    // goes on to the star.
    if (!_isLevelingUp || !IsLevelUpPending() || _currentProgress < 1) {
        return;
    }
    ShowLevel(_xpLevel->GetLastRewardedLevel() + 1);
    _levelUpTweener->PlayFromStart();
}

void LevelBarView::OnStarJumped(Tweener&) {
    const XPLevelProperties* level = _xpLevel->GetProperties().GetLevelProperties(_currentlyShowingLevel);
    // The level may have been rewarded while the star was jumping. Then no popup is due, and the
    // next update carries on.
    if (_currentlyShowingLevel <= _xpLevel->GetLastRewardedLevel()) {
        return;
    }
    // Set before the request is made, since OnPopupClosed knows the popup by this pointer.
    const auto request = _awaitedPopup = std::make_shared<LevelUpPopupRequest>(*level);
    if (_levelUpPopupSequence) {
        _popupManager->RequestInSequence(_levelUpPopupSequence, request);
    } else {
        // The popups of all levels in one flow share this sequence; it stays open until
        // StopLevelUpFlow or ReleaseSequence makes it disposable.
        _levelUpPopupSequence = std::make_shared<PopupSequence>(false);
        _levelUpPopupSequence->AddRequest(request);
        _popupManager->RequestSequence(_levelUpPopupSequence);
    }
}

void LevelBarView::OnPopupClosed(const std::shared_ptr<PopupRequest>& request, bool) {
    if (request != _awaitedPopup) {
        return;
    }
    _awaitedPopup = nullptr;
    // Showing level 5 with 4 rewarded, a close counts as unpaid, and the third one earns the
    // reward right here. If the popup had rewarded 5, the count returns to 0.
    _unpaidCloses = _currentlyShowingLevel > _xpLevel->GetLastRewardedLevel() ? _unpaidCloses + 1 : 0;
    if (_unpaidCloses == MaxUnpaidCloses) {
        _unpaidCloses = 0;
        _xpLevel->EarnLevelUpReward(_currentlyShowingLevel);
    }
    // The empty bar fills again in the next round, either for the next level or for the same one
    // if it is still unpaid.
    ShowProgress(0);
    if (!IsLevelUpPending()) {
        StopLevelUpFlow();
    }
}

void LevelBarView::OnIconArrived(const FlyingObjectData& data) {
    UpdateTweening();
    _levelExtraXPEventView->FlyingCurrencyFinishedPlaying(data);
    _xpNeededTooltip->UpdateVisualsIfVisible();
}

} // namespace vtl
