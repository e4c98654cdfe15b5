/*
 * Runs the currency trader's popup from greeting to trade. OnPopupOpen resets what an earlier
 * visit left and builds the views of the price and the goods; the first visit then goes through a
 * speech balloon, later ones straight to the deal. A purchase is checked when clicked, and either
 * a balloon explains the refusal or the Deal routine animates, buys and closes. OnPopupClosed
 * destroys the views, as ShowOffer only adds.
 */
#include "Views/Screens/Trader/CurrenciesTraderPopup.h"

#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Currencies/CurrencyAmountView.h"
#include "Views/UI/Text/VTLText.h"

#include <utility>

namespace vtl {

void CurrenciesTraderPopup::OnPopupOpen(CurrenciesTraderPopupRequest&) {
    _character->ShowCharacter(CharacterType::CurrencyTrader);
    _speechBalloon->HideInstant();
    _dealTweener->StopAndReset();
    // Deal closes the popup with the buttons still off, so they are turned on again here.
    SetDealing(false);
    _timer->StartTimer(GetOffer().GetEndTime());
    ShowOffer();
    _dealView->SetActive(false);
    _missingContainer->SetActive(false);
    // On the first visit the deal stays hidden until the greeting is confirmed in
    // OnContinueClicked.
    if (GetTrader().HasVisitedTrader()) {
        OpenDealView();
    }
}

void CurrenciesTraderPopup::OnPopupOpened() {
    using namespace Localization;
    if (!GetTrader().HasVisitedTrader()) {
        // Set only now, after OnPopupOpen has read it; set earlier, the deal would show at once,
        // without a greeting.
        GetTrader().SetHasVisitedTrader();
        Say("currenciesTrader.greetings", {Key("jane")}, Key("continue_message_simple"));
    }
}

void CurrenciesTraderPopup::OnPopupClosed() {
    DestroyAll(_priceViews);
    _receivedParent->DestroyChildren();
    _missingContainer->DestroyChildren();
    _character->HideInstant();
}

CurrenciesTrader& CurrenciesTraderPopup::GetTrader() const {
    return GetGame().Get<CurrenciesTrader>();
}

void CurrenciesTraderPopup::ShowOffer() {
    const Balance& balance = GetGame().Get<Balance>();
    for (const Currency& price : GetOffer().GetFromCurrencies().ToCurrencyList()) {
        // Entries for missing currencies are prepared here, but their container stays hidden until
        // a purchase fails for want of them.
        const bool isMissing = !balance.CanAfford(price);
        CurrencyView& view = *_priceViews.emplace_back(&Instantiate(*_smallTemplate, *_priceParent));
        view.Initialize(price);
        view.GetCurrencyComponent<CurrencyAmountView>()->GetAmountText().ApplyStyle(
            isMissing ? TextStyleType::Default_Red : TextStyleType::Default_Black);
        if (isMissing) {
            Instantiate(*_missingTemplate, *_missingContainer).Initialize(price, balance.GetValue(price.GetName()));
        }
    }
    for (const Currency& received : GetOffer().GetToCurrencies().ToCurrencyList()) {
        Instantiate(*_largeTemplate, *_receivedParent).Initialize(received);
    }
}

void CurrenciesTraderPopup::OpenDealView() {
    _dealView->SetActive(true);
    _missingContainer->SetActive(false);
    GetOffer().SetOfferViewed();
}

void CurrenciesTraderPopup::Say(const std::string& key, std::vector<LocalizedString> arguments,
                                LocalizedString buttonText) {
    _character->SetCharacter(CharacterType::CurrencyTrader, SpokenMoods::Of(key));
    _speechBalloon->ShowSpeechBalloon({.body = Localization::Format(Localization::Key(key), std::move(arguments)),
                                       .buttonText = std::move(buttonText),
                                       .callback = {this, &CurrenciesTraderPopup::OnContinueClicked}});
}

void CurrenciesTraderPopup::SetDealing(bool isDealing) {
    _isDealing = isDealing;
    for (const auto& button : _buttons) {
        button->SetInteractable(!isDealing);
    }
}

// Serves every balloon: after the greeting or the notice of missing currencies it leads to the
// deal, and once the offer has ended it closes the popup.
void CurrenciesTraderPopup::OnContinueClicked() {
    if (IsOfferOver()) {
        return ClosePopup();
    }
    _speechBalloon->HideSpeechBalloon();
    OpenDealView();
}

void CurrenciesTraderPopup::OnPurchaseClicked() {
    // Checked at the click, as the offer can run out while the popup is open.
    if (IsOfferOver()) {
        _dealView->SetActive(false);
        Say("currenciesTrader.noOfferBody", {}, Localization::Key("ok"));
    } else if (!GetTrader().CanAffordOffer()) {
        _dealView->SetActive(false);
        _missingContainer->SetActive(true);
        Say("currenciesTrader.missingCurrencies", {}, Localization::Key("ok"));
    } else {
        StartRoutine(Deal());
    }
}

engine::Routine CurrenciesTraderPopup::Deal() {
    constexpr float ClickVolumeScale = 0.8f, ClickDelay = 0.06f, FogHornVolumeScale = 0.25f, FogHornDelay = 0.8f;
    // Blocks a second purchase while the animation runs.
    SetDealing(true);
    _dealTweener->PlayFromStart();
    for (const auto& view : _priceViews) {
        // Only the shown amounts drop to zero here; the trade itself is made by Purchase, after
        // the animation.
        view->SetAmount(0);
    }
    // Repeats the click sound about every 0.06 seconds, so a tween of 0.6 seconds gives about ten.
    while (_dealTweener->IsPlaying()) {
        AudioManager::PlayClip(Clip::Click, false, ClickVolumeScale);
        co_yield engine::Seconds(ClickDelay);
    }
    AudioManager::PlayClip(Clip::FogHorn, false, FogHornVolumeScale, FogHornDelay);
    GetOffer().Purchase({});
    ClosePopup();
}

} // namespace vtl
