#pragma once

#include "Engine/Interface/Button.h"
#include "Model/Economy/Trader/CurrenciesTrader.h"
#include "Views/UI/Bars/TimerView.h"
#include "Views/UI/Characters/CharacterView.h"
#include "Views/UI/Characters/SpeechBalloonView.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Tweens/Tweener.h"

#include <string>
#include <vector>

namespace vtl {

// The trader greets the player once, shows his deal, and tells what is missing for it.
class CurrenciesTraderPopup : public PopupFor<CurrenciesTraderPopupRequest> {
public:
    FIELDS(PopupFor, _character, _speechBalloon, _dealView, _dealTweener, _timer, _priceParent, _receivedParent,
           _missingContainer, _buttons, _smallTemplate, _largeTemplate, _missingTemplate)
    METHODS(PopupFor, OnPurchaseClicked)

    std::string GetAnalyticsScreenName() const override { return "currency_trader"; }

private:
    void OnPopupOpen(CurrenciesTraderPopupRequest& request) override;
    void OnPopupOpened() override;
    void OnPopupClose(bool) override { _speechBalloon->HideSpeechBalloon(); }
    void OnPopupClosed() override;
    bool CanCloseManually() const override { return PopupFor::CanCloseManually() && !_isDealing; }

    CurrenciesTrader& GetTrader() const;
    CurrenciesTraderOffer& GetOffer() const { return *GetRequest().GetCurrentOffer(); }
    bool IsOfferOver() const { return GetTrader().GetCurrentOffer().get() != &GetOffer(); }
    void ShowOffer();
    void OpenDealView();
    void Say(const std::string& key, std::vector<LocalizedString> arguments, LocalizedString buttonText);
    void SetDealing(bool isDealing);
    void OnContinueClicked();
    void OnPurchaseClicked();
    engine::Routine Deal();

    engine::Ref<CharacterView> _character;
    engine::Ref<SpeechBalloonView> _speechBalloon;
    engine::Ref<engine::SceneObject> _dealView, _priceParent, _receivedParent, _missingContainer;
    engine::Ref<Tweener> _dealTweener;
    engine::Ref<TimerView> _timer;
    std::vector<engine::Ref<engine::Button>> _buttons;
    engine::Ref<CurrencyView> _smallTemplate, _largeTemplate;
    engine::Ref<MissingCurrencyView> _missingTemplate;

    std::vector<engine::Ref<CurrencyView>> _priceViews;
    bool _isDealing = false;
};

} // namespace vtl
