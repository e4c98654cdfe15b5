/*
 * Draws one slice of the wheel and animates its highlight, and counts up the winnings that fly to
 * their display. A slice is set up for its position and prize, then switched between neutral,
 * highlighted, disabled and collecting. SetNeutral is the common ground: it restores the colour,
 * removes the fade and stops a running flash, so other looks are put on after it. The flashing is
 * a routine that can be restarted at any time.
 */
#include "Views/Screens/Wheel/WheelOfFortunePartition.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Waits.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Flights/FlyingObjectData.h"
#include "Views/World/Plings/PlingManager.h"

#include <algorithm>

namespace vtl {

void WheelOfFortunePartition::Initialize(const Currency& currency, const engine::Decimal& xpMultiplier, int index,
                                         int slotCount) {
    // With 8 slots the share is 0.125, so the slice at index 2 is turned by 360 * 0.125 * 2 = 90
    // degrees. slotCount must not be zero.
    const float share = 1 / float(slotCount);
    GetTransform().SetLocalDegrees({0, 0, 360 * share * float(index)});
    for (const auto& slice : _slices) {
        // Half of the slice's own width, which is 22.5 degrees of 45 with 8 slots. It makes up for
        // the pieces starting at an edge instead of the middle.
        slice->GetTransform().SetLocalDegrees({0, 0, 180 * share});
    }
    for (const auto& image : {_background, _fadeOverlay, _highlightOverlay}) {
        image->SetFillAmount(share);
    }

    _hasCurrency = currency.IsValid();
    // Slices are pooled, so colours from earlier use are cleared. Without a currency they stay at
    // the default until SetColor is called.
    _colors = {};
    _currencyView->GetObject().SetActive(_hasCurrency);
    if (_hasCurrency) {
        _colors = CurrencySpriteAssetCollection::GetSettings(currency.ToCurrencyType()).wheelOfFortuneColorScheme;
        _currencyView->Initialize(currency);
    }
    _animationSource->Initialize(*this);
    // Only XP is multiplied, and a multiplier of exactly 1 isn't worth a badge.
    if (xpMultiplier > 1 && currency.IsMatchingName(CurrencyType::XP)) {
        _badge->ShowMultiplier(xpMultiplier, false);
    } else {
        // Needed on reuse, since the slice may still show the badge of its former prize.
        _badge->Hide();
    }
    SetNeutral();
}

void WheelOfFortunePartition::SetColor(engine::Color color) {
    // Goes halfway to white, so 0.4 becomes 0.7 and 1 stays 1. The alpha is kept as it is.
    const auto lighten = [](float channel) { return (channel + 1) / 2; };
    _colors = {color, {lighten(color.r), lighten(color.g), lighten(color.b), color.a}};
    SetNeutral();
}

void WheelOfFortunePartition::KeepUpright(float wheelDegrees) {
    // Cancels both rotations above the prize. With the wheel at 30 degrees and the slice at 90,
    // the prize is turned by -120, which adds up to 0.
    _currencyView->GetTransform().SetLocalDegrees({0, 0, -wheelDegrees - GetTransform().GetLocalDegrees().z});
}

void WheelOfFortunePartition::SetNeutral() {
    _background->SetColor(_colors.normalColor);
    _fadeOverlay->GetObject().SetActive(false);
    StopFlashing();
}

void WheelOfFortunePartition::SetHighlight() {
    if (_hasCurrency) {
        AudioManager::PlayClip(Clip::RewardPling);
    }
    // Has to come before the next two lines, because it would reset the background and stop the
    // flash they begin.
    SetNeutral();
    _background->SetColor(_colors.highlightColor);
    StartFlashing(1);
}

void WheelOfFortunePartition::SetDisabled() {
    SetNeutral();
    Fade(0.5f);
}

void WheelOfFortunePartition::StartCollectAnimation() {
    if (_hasCurrency) {
        // The slice shows nothing left while its prize is on the way.
        _currencyView->SetAmount(0);
    }
    StartFlashing(3);
}

void WheelOfFortunePartition::Fade(float amount) {
    _fadeOverlay->GetObject().SetActive(true);
    _fadeOverlay->SetColor({0, 0, 0, std::clamp(amount, 0.0f, 1.0f)});
}

engine::Vector3 WheelOfFortunePartition::GetParticlePosition() const {
    return _animationSource->GetTransform().GetPosition();
}

void WheelOfFortunePartition::StartFlashing(int flashes) {
    // Ends the former routine first, so two flashes can't write to the same overlay.
    StopFlashing();
    _highlightRoutine = Flash(flashes);
    StartRoutine(_highlightRoutine);
}

void WheelOfFortunePartition::StopFlashing() {
    StopRoutine(_highlightRoutine);
    _highlightOverlay->GetObject().SetActive(false);
}

engine::Routine WheelOfFortunePartition::Flash(int flashes) {
    _highlightOverlay->GetObject().SetActive(true);
    for (int flash = 0; flash < flashes; ++flash) {
        _iconTweener->PlayFromStart();
        for (float time = 0; time < HighlightFlashDuration;) {
            // Unscaled time keeps the flash at its speed if the game time is slowed or paused.
            time += engine::Application::Get().GetTime().unscaledDelta;
            // The last step of a flash may go past its duration, for instance 0.26 / 0.25 = 1.04,
            // and the curve may overshoot, so the alpha is clamped.
            const float alpha = std::clamp(_highlightCurve.Evaluate(time / HighlightFlashDuration), 0.0f, 1.0f);
            _highlightOverlay->SetColor({0.5f, 0.5f, 0.5f, alpha});
            co_yield engine::NextFrame();
        }
    }
    _highlightOverlay->GetObject().SetActive(false);
}

void WheelOfFortuneWinningsElement::Initialize(CurrencyType currency) {
    // Starts at zero, as the amount is built up by arrivals alone.
    _currencyView->Initialize(currency, 0);
    _currencyAnimationTarget->FlyingCurrencyFinishedPlayingEvent.Subscribe(this,
                                                                           &WheelOfFortuneWinningsElement::OnArrived);
}

void WheelOfFortuneWinningsElement::OnArrived(const FlyingObjectData& data) {
    // Adds up flight by flight: after arrivals of 10 and 15 the view shows 25.
    _currencyView->SetAmount(_currencyView->GetAmount() + data.value);
    // Only flights of currency carry a multiplier to show.
    if (const auto* currency = std::get_if<FlyingCurrencyData>(&data.kind)) {
        PlingManager::ShowMultiplier(currency->multiplier, _currencyAnimationTarget->GetDestination().GetObject());
    }
}

} // namespace vtl
