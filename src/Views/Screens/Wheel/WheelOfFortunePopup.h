/*
 * Declares the wheel's popup: its states, the views it switches and the routines that play a spin.
 * The model owns the rewards and the pending result, while the popup holds only what it needs for
 * showing them. Spins go from a button to the model and come back as an event with the index of
 * the winning slot. Others can follow the progress through the state event, and tutorials get
 * areas to point at.
 */
#pragma once

#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Interface/RectTransform.h"
#include "Model/Economy/Wheel/WheelOfFortune.h"
#include "Views/Screens/Wheel/WheelOfFortunePopupCurrencyBarsView.h"
#include "Views/Screens/Wheel/WheelView.h"
#include "Views/UI/Ads/WatchVideoButton.h"
#include "Views/UI/Bars/TimerView.h"
#include "Views/UI/Characters/CharacterImage.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/VTLText.h"

#include <string>
#include <vector>

namespace vtl {

// Shows the spins of the wheel, which the model has decided already, and gathers what they win during one visit.
class WheelOfFortunePopup : public PopupFor<WheelOfFortunePopupRequest> {
public:
    // The usual round goes through these in order and starts again. Only WaitingForSpin offers the
    // spin buttons, and Transition lasts from collecting until the next wheel is shown.
    enum class State { WaitingForSpin, Spinning, CollectReward, Transition };

    FIELDS(PopupFor, _currencyBars, _wheelView, _closeButton, _spinButtons, _collectButton, _normalSpinButton,
           _premiumSpinButton, _freeSpinButton, _freeSpinTimerRoot, _freeSpinTimer, _spinningRoot, _collectRoot,
           _oddsText, _spinningParticles, _successRays, _burstParent, _winnings, _winningsSlideTweener,
           _winningsTemplate, _host)
    METHODS(PopupFor, OnNormalSpinClicked, OnPremiumSpinClicked, OnSkipClicked, OnCollectClicked, OnOddsClicked)

    engine::Event<State> WheelOfFortuneStateChangedEvent;

    State GetState() const { return _state; }
    engine::RectTransform& GetSpinButtonsMaskTransform() const { return *_spinButtons; }
    engine::RectTransform& GetNormalSpinButtonTutorialMask() const;
    engine::RectTransform& GetCollectButtonTutorialMask() const { return *_collectButton; }
    // Unlike the two masks held as transforms, this one is looked up on the object and added if
    // absent.
    engine::RectTransform& GetCloseButtonTutorialMask() const { return engine::RectTransform::GetOrAdd(*_closeButton); }
    std::string GetAnalyticsScreenName() const override { return "wheel_of_fortune"; }

private:
    void OnInitialized() override;
    void OnPopupOpen(WheelOfFortunePopupRequest& request) override;
    void OnPopupClosed() override;
    bool CanCloseManually() const override;
    void OnHandleCloseClicked() override;

    void UpdateState(State state);
    void UpdateFreeSpinButton();
    void ShowHost();
    void ShowCurrentWheel();
    void OnRewardsReplaced();

    void StartSpin(int index);
    // Plays the turn to the given slot to its end, while Skip cuts it short at the same slot. Both
    // finish through FinishSpin.
    engine::Routine Spin(int index);
    engine::Routine Skip(int index);
    void FinishSpin();
    void AddWinningsElement(CurrencyType currency);
    void OnRewardCollected(int index, const Currency& paid);
    // Fades from the old wheel to the current one, after celebrating the prize if there is one.
    engine::Routine ChangeWheels(int index, Currency won);

    // Changes no state here, as the spin begins only when the model raises SpinEvent.
    void OnNormalSpinClicked() { _wheel->NormalSpin(); }
    void OnPremiumSpinClicked() { _wheel->PremiumSpin(); }
    void OnSkipClicked();
    void OnCollectClicked();
    void OnOddsClicked();

    engine::Ref<WheelOfFortunePopupCurrencyBarsView> _currencyBars;
    engine::Ref<CharacterImage> _host;
    engine::Ref<WheelView> _wheelView;
    engine::Ref<engine::SceneObject> _closeButton, _freeSpinTimerRoot, _spinningRoot, _collectRoot, _successRays,
        _burstParent;
    engine::Ref<engine::RectTransform> _spinButtons, _collectButton;
    engine::Ref<CurrencyButton> _normalSpinButton, _premiumSpinButton;
    engine::Ref<WatchVideoButton> _freeSpinButton;
    engine::Ref<TimerView> _freeSpinTimer;
    engine::Ref<VTLText> _oddsText;
    engine::Ref<engine::ParticleSystem> _spinningParticles;
    engine::Ref<CurrencyAnimatorTargetFinder> _winnings; // the elements go below it
    engine::Ref<Tweener> _winningsSlideTweener;
    engine::Ref<WheelOfFortuneWinningsElement> _winningsTemplate;

    engine::Ref<WheelOfFortune> _wheel;
    State _state = State::WaitingForSpin;
    // Kept so that the spin and its skip can stop each other. _skipRoutine also tells whether a
    // skip is already running.
    engine::Routine _spinRoutine, _skipRoutine;
    // Sum of what was paid since the popup opened, given to the model after each change of wheels.
    Currencies _won;
    // At most one per currency, created at its first win and destroyed when the popup closes.
    std::vector<engine::Ref<WheelOfFortuneWinningsElement>> _winningsElements;
};

} // namespace vtl
