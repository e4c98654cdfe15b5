/*
 * Leads to the wheel's popup, explains it, gives the currency for some spins and waits for a spin.
 * After the spin, closing the popup finishes the tutorial; closing it earlier leads back to
 * OpenPopup. A saved flag keeps the gift from being paid again in a later run.
 */
#include "Model/Tutorials/Rewards/FortuneSpinnerTutorial.h"

#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Economy/Wheel/WheelOfFortune.h"

#include <utility>

namespace vtl {

FortuneSpinnerTutorial::FortuneSpinnerTutorial(TutorialSetup setup)
    : StateTutorial(setup),
      _hasProvidedCurrencies(setup.storage.Get("HasProvidedCurrencies", false)) {}

StorageDictionary FortuneSpinnerTutorial::Serialize() {
    StorageDictionary storage = Tutorial::Serialize();
    storage.Set("HasProvidedCurrencies", _hasProvidedCurrencies);
    return storage;
}

bool FortuneSpinnerTutorial::HasMetSoftStartRequirements() const {
    return Tutorial::HasMetSoftStartRequirements() && GetDependencies().wheel.GetLevelRequirement().IsUnlocked();
}

void FortuneSpinnerTutorial::OnBegin() {
    WheelOfFortune& wheel = GetDependencies().wheel;
    if (_hasProvidedCurrencies && !wheel.CanAffordNormalCost()) { // the gift is spun away: nothing is left to try
        Finish();
        return;
    }
    // Any spin leads on, whichever step the player has reached.
    _whileRunning.AddPlain(wheel.SpinEvent, [this] { SetCurrentState(TutorialState::ClosePopup); });
    SetCurrentState(TutorialState::OpenPopup);
}

void FortuneSpinnerTutorial::TextDismissed() {
    if (!IsIn(TutorialState::Explanation)) {
        return;
    }
    // The exchange sets the flag and returns its old value, so only the first dismissal pays, even
    // if the popup is closed and the explanation appears again. With a normal cost of 10,
    // GivenSpins of 3 gives 30.
    if (!std::exchange(_hasProvidedCurrencies, true)) {
        GetDependencies().balance.EarnCurrencies(GetDependencies().wheel.GetNormalCost() * GivenSpins,
                                                 CurrenciesEarnedReason::TutorialGift, GameContext::Default);
    }
    SetCurrentState(TutorialState::TimeToSpin);
}

void FortuneSpinnerTutorial::OnPopupOpened(const PopupRequest& request) {
    if (IsRequest<WheelOfFortunePopupRequest>(request)) {
        SetCurrentState(TutorialState::Explanation);
    }
}

void FortuneSpinnerTutorial::OnPopupClosed(const PopupRequest& request) {
    if (IsRequest<WheelOfFortunePopupRequest>(request)) {
        // Before a spin the popup has to be opened again, which brings back the explanation.
        IsIn(TutorialState::ClosePopup) ? Finish() : SetCurrentState(TutorialState::OpenPopup);
    }
}

} // namespace vtl
