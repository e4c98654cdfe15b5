/*
 * Runs the popup as a cycle of states driven by the wheel's events. SpinEvent starts the turning,
 * its end offers the prize, RewardCollectedEvent starts the change of wheels, and that leads back
 * to waiting. The spin and collect buttons only ask the model, and the views follow when its event
 * arrives. UpdateState is the one place that writes the state and brings the views in line with
 * it. What is subscribed in OnPopupOpen is unsubscribed in OnPopupClosed.
 */
#include "Views/Screens/Wheel/WheelOfFortunePopup.h"

#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"
#include "Views/UI/Sprites/SpriteCollections.h"
#include "Views/World/Plings/SpawnedParticles.h"

#include <algorithm>

namespace vtl {

engine::RectTransform& WheelOfFortunePopup::GetNormalSpinButtonTutorialMask() const {
    // Adds the transform if the button's object has none yet.
    return engine::RectTransform::GetOrAdd(_normalSpinButton->GetObject());
}

void WheelOfFortunePopup::OnInitialized() {
    _wheel = &GetGame().Get<WheelOfFortune>();
    _freeSpinButton->Initialize(_wheel->GetRewardedVideoAdsManager(), [this] { return _wheel->TryFreeSpin(); });
}

void WheelOfFortunePopup::OnPopupOpen(WheelOfFortunePopupRequest&) {
    // The winnings are counted per visit, so they start from nothing at each opening.
    _won = {};
    _winningsSlideTweener->StopAndReset();
    _freeSpinButton->Show();
    _currencyBars->Initialize(GetGame(), GetViews().Get<InputDisableRequestHandler>());
    _winnings->Initialize();
    _normalSpinButton->Initialize(_wheel->GetNormalCost());
    _premiumSpinButton->Initialize(_wheel->GetPremiumCost());

    _wheel->CanPlayChangedEvent.Subscribe(this, &WheelOfFortunePopup::UpdateFreeSpinButton);
    _wheel->SpinEvent.Subscribe(this, &WheelOfFortunePopup::StartSpin);
    _wheel->RewardCollectedEvent.Subscribe(this, &WheelOfFortunePopup::OnRewardCollected);
    _wheel->RewardsReplacedEvent.Subscribe(this, &WheelOfFortunePopup::OnRewardsReplaced);
    // A reward that was decided but not collected is still owed, so its spin is played again
    // instead of offering a new one.
    if (const auto& pending = _wheel->GetPendingReward()) {
        StartSpin(pending->index);
    } else {
        ShowCurrentWheel();
        UpdateState(State::WaitingForSpin);
    }
}

void WheelOfFortunePopup::OnPopupClosed() {
    _wheel->CanPlayChangedEvent.Unsubscribe(this, &WheelOfFortunePopup::UpdateFreeSpinButton);
    _wheel->SpinEvent.Unsubscribe(this, &WheelOfFortunePopup::StartSpin);
    _wheel->RewardCollectedEvent.Unsubscribe(this, &WheelOfFortunePopup::OnRewardCollected);
    _wheel->RewardsReplacedEvent.Unsubscribe(this, &WheelOfFortunePopup::OnRewardsReplaced);
    _freeSpinButton->Hide();
    _currencyBars->Deinitialize();
    _winnings->Deinitialize();
    // The finder lets go of the elements before they are destroyed, so it isn't left with targets
    // that no longer exist.
    _winnings->ClearDynamicCurrencyAnimationTargets();
    DestroyAll(_winningsElements);
    _wheelView->Clear();
}

bool WheelOfFortunePopup::CanCloseManually() const {
    // Leaving is barred while the wheel turns or changes. It is allowed with a prize on offer,
    // although the close button is shown only while waiting.
    return PopupFor::CanCloseManually() && (_state == State::WaitingForSpin || _state == State::CollectReward);
}

void WheelOfFortunePopup::OnHandleCloseClicked() {
    if (_state == State::CollectReward) {
        // Collects the prize before the base class handles the click, without a slice for it to
        // start from.
        _wheel->CollectReward({});
    }
    PopupFor::OnHandleCloseClicked();
}

void WheelOfFortunePopup::UpdateState(State state) {
    _state = state;
    const bool isWaiting = state == State::WaitingForSpin;
    _closeButton->SetActive(isWaiting);
    _spinButtons->GetObject().SetActive(isWaiting);
    _currencyBars->SetShopAllowed(isWaiting);
    _spinningRoot->SetActive(state == State::Spinning);
    state == State::Spinning ? _spinningParticles->Play() : _spinningParticles->Stop();
    _collectRoot->SetActive(state == State::CollectReward);
    _successRays->SetActive(state == State::CollectReward);
    UpdateFreeSpinButton();
    ShowHost();

    const auto& pending = _wheel->GetPendingReward();
    // The winner is marked only once the wheel has stopped, since a highlight during the spin
    // would give the result away.
    _wheelView->Highlight(pending && state != State::Spinning ? std::optional(pending->index) : std::nullopt);
    // Closes the odds again at each change of state, so they show only after a new tap.
    _oddsText->GetObject().SetActive(false);
    WheelOfFortuneStateChangedEvent.Raise(state);
}

// In his own lesson he stands elsewhere.
void WheelOfFortunePopup::ShowHost() {
    _host->Show(CharacterSpriteAssetCollection::GetAsset(CharacterType::WheelOfFortune),
                _state == State::Spinning ? CharacterMood::Surprised : CharacterMood::Glad);
    _host->GetObject().SetActive(!GetGame().Get<TutorialIntermediary>().HasActiveTutorial());
}

void WheelOfFortunePopup::UpdateFreeSpinButton() {
    // The button and the countdown take turns: exactly one of them is active.
    const bool hasToWait = _wheel->IsFreeSpinOnCooldown();
    _freeSpinButton->GetObject().SetActive(!hasToWait);
    _freeSpinTimerRoot->SetActive(hasToWait);
    hasToWait ? _freeSpinTimer->StartTimer(_wheel->GetNextFreeSpinTime()) : _freeSpinTimer->StopTimer();
}

void WheelOfFortunePopup::ShowCurrentWheel() {
    const auto& slots = _wheel->GetCurrentRewards().rewards;
    _wheelView->Show(slots, GetGame().Get<LiveOps>().GetLiveOpsEventQueryManager().GetXPMultiplier());
    _oddsText->SetLocalizedString(
        Localization::Format(Localization::Key("equal_odds_for_all_items"),
                             {Localization::Integer(1), Localization::Integer(int(slots.size()))}));
}

void WheelOfFortunePopup::OnRewardsReplaced() {
    if (_state == State::WaitingForSpin) { // else the change of wheels ends with it
        ShowCurrentWheel();
    }
}

void WheelOfFortunePopup::StartSpin(int index) {
    // Ends a spin, skip or change of wheels still under way, which would otherwise go on to set
    // the state in the middle of the new spin.
    StopAllRoutines();
    ShowCurrentWheel();
    UpdateState(State::Spinning);
    _spinRoutine = Spin(index);
    StartRoutine(_spinRoutine);
}

engine::Routine WheelOfFortunePopup::Spin(int index) {
    co_yield _wheelView->Spin(index);
    // Spin and Skip race to the end. The one that gets there first stops the other, so FinishSpin
    // runs once.
    StopRoutine(_skipRoutine);
    FinishSpin();
}

void WheelOfFortunePopup::OnSkipClicked() {
    // A skip is pointless when the spin is about to end, and a second tap must not start another
    // one.
    if (_state == State::Spinning && !_wheelView->IsSpinEnding() && _skipRoutine.IsOver()) {
        // Relies on the reward still being pending during the spin, as value() needs one.
        _skipRoutine = Skip(_wheel->GetPendingReward().value().index);
        StartRoutine(_skipRoutine);
    }
}

engine::Routine WheelOfFortunePopup::Skip(int index) {
    co_yield _wheelView->Fade(true);
    // The wheel keeps turning until it is faded out, so the jump to the winning slot isn't seen.
    StopRoutine(_spinRoutine);
    _wheelView->JumpTo(index);
    FinishSpin();
}

void WheelOfFortunePopup::FinishSpin() {
    SpawnParticles(ParticleType::Confetti, *_burstParent).Play();
    AudioManager::PlayClip(Clip::WheelOfFortuneSuccess);
    UpdateState(State::CollectReward);
}

void WheelOfFortunePopup::OnCollectClicked() {
    if (const auto& pending = _wheel->GetPendingReward()) {
        if (pending->GetReward().IsValid()) {
            // Done before collecting, so the counter is registered as a target by the time the
            // prize takes off.
            AddWinningsElement(pending->GetReward().ToCurrencyType());
        }
        // Also called for a slot without a prize, since the model has to close the round either
        // way.
        _wheel->CollectReward(&_wheelView->GetPartition(pending->index));
    }
}

void WheelOfFortunePopup::AddWinningsElement(CurrencyType currency) {
    // The panel slides in with the first win of a visit and then stays for the others.
    if (_winningsElements.empty()) {
        _winningsSlideTweener->PlayFromStart();
    }
    // Two wins of the same currency share one counter, and only a new currency gets another.
    if (std::ranges::none_of(_winningsElements,
                             [=](const auto& each) { return each->GetCurrencyType() == currency; })) {
        auto& element = *_winningsElements.emplace_back(&Instantiate(*_winningsTemplate, _winnings->GetObject()));
        element.Initialize(currency);
        _winnings->RegisterDynamicCurrencyAnimationTarget(element);
    }
}

void WheelOfFortunePopup::OnRewardCollected(int index, const Currency& paid) {
    _won += paid;
    // Stops what is left of the spin before the transition starts, so only one routine moves the
    // wheel.
    StopAllRoutines();
    StartRoutine(ChangeWheels(index, paid));
    UpdateState(State::Transition);
}

// Takes the prize by value, because the routine outlives the event's reference to it.
engine::Routine WheelOfFortunePopup::ChangeWheels(int index, Currency won) {
    if (won.IsValid()) {
        WheelOfFortunePartition& winner = _wheelView->GetPartition(index);
        auto& burst = SpawnCurrencyParticles(ParticleType::Currency_Burst, *_burstParent);
        burst.GetTransform().SetPosition(winner.GetParticlePosition());
        burst.Play(won.ToCurrencyType());
        AudioManager::PlayClip(Clip::WheelOfFortuneCollect);
        winner.StartCollectAnimation();
        // Waits for the flashes on the winning slice, then half a second more, before the wheel is
        // faded out. A slot without a prize skips all this.
        co_yield engine::WaitWhile([&winner] { return winner.IsHighlighting(); });
        co_yield engine::RealSeconds(0.5);
    }
    co_yield _wheelView->Fade(true);
    // The slots are exchanged while the wheel is faded out, so the change itself isn't seen.
    ShowCurrentWheel();
    co_yield _wheelView->Fade(false);
    ShowCurrentWheel(); // an event may have begun or ended meanwhile
    UpdateState(State::WaitingForSpin);
    // Comes last, once the popup is waiting again, and hands over the sum of the whole visit
    // rather than the latest prize.
    _wheel->TryExtraSpin(_won);
}

void WheelOfFortunePopup::OnOddsClicked() {
    _oddsText->GetObject().SetActive(!_oddsText->GetObject().IsActive());
}

} // namespace vtl
