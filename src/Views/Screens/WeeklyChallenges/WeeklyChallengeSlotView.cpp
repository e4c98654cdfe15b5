/*
 * Shows one challenge slot, either with its challenge or with the wait for the next. Initialize
 * ties the view to a slot; from then on a new challenge redraws everything through ShowSlot, while
 * a new state of the same challenge redraws the buttons alone. Deinitialize has to come before the
 * next Initialize, or the subscriptions would pile up.
 */
#include "Views/Screens/WeeklyChallenges/WeeklyChallengeSlotView.h"

#include "Engine/Interface/Newcomers.h"
#include "Foundation/Localizations/Localization.h"

namespace vtl {

void WeeklyChallengeSlotView::Initialize(WeeklyChallengeSlot& slot, PopupManager& popups) {
    _slot = &slot;
    _popups = &popups;
    _whileShown.Add(slot.ChallengeChangedEvent, [this] { ShowSlot(); });
    _whileShown.AddPlain(slot.ChallengeStateChangedEvent, [this] { ShowButtons(); });
    // The lambda refers to the slot itself, so the slot has to live at least until Deinitialize.
    _watchVideoButton->Initialize(slot.GetRewardedAdsManager(), [&slot] { return slot.SpeedupCooldown(); });
    _watchVideoButton->Show();
    ShowSlot();
}

void WeeklyChallengeSlotView::Deinitialize() {
    _whileShown.Clear();
    _challenge->Deinitialize();
    _watchVideoButton->Deinitialize();
    _timer->StopTimer();
}

void WeeklyChallengeSlotView::ShowSlot() {
    engine::Newcomers::Get().Add(GetObject());
    const auto& challenge = _slot->GetCurrentChallenge();
    _challenge->GetObject().SetActive(challenge != nullptr);
    // Follows the cooldown, not the lack of a challenge: a slot that has neither shows neither.
    _noChallengeGroup->SetActive(_slot->IsOnCooldown());
    if (challenge) {
        _challenge->Initialize(challenge, *_popups);
        _score->Initialize(challenge->GetEventReward());
        _skipButton->Initialize(challenge->GetSkipPrice());
        // A wait that ended early may have left the countdown running.
        _timer->StopTimer();
    } else {
        _challenge->Deinitialize();
        ShowWait();
    }
    ShowButtons();
}

void WeeklyChallengeSlotView::ShowWait() {
    const bool hasNext = _slot->BringsAnotherChallenge();
    _waitText->SetLocalizedString(
        Localization::Key(hasNext ? "challenges_event_next_challenge" : "challenges_event_no_next_challenge"));
    // If nothing follows, the text stands alone, without a countdown.
    _timer->GetObject().SetActive(hasNext);
    _timer->StartTimer(_slot->GetCooldownEndTime());
}

// Nobody should pay for, or throw away, what is done.
void WeeklyChallengeSlotView::ShowButtons() {
    const auto& challenge = _slot->GetCurrentChallenge();
    // Also false without a challenge, so both ways to be rid of one disappear during the wait.
    const bool isInProgress = challenge && challenge->GetState() == QuestState::InProgress;
    _skipRoot->SetActive(isInProgress);
    _discardButton->GetObject().SetActive(isInProgress);
}

} // namespace vtl
