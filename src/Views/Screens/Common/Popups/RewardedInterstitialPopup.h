/*
 * Describes a popup that offers a rewarded video together with the currencies it brings. The
 * currency rows come from a pool built on a template when the popup is initialised, and the
 * countdown is a routine that ends when the popup closes.
 */
#pragma once

#include "Foundation/SceneObjects/SceneObjectPool.h"
#include "Model/Core/Popups/RewardedInterstitialPopupRequest.h"
#include "Views/UI/Ads/WatchVideoButton.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/VTLText.h"

#include <optional>
#include <string>

namespace vtl {

// Shows what a video would bring, and starts it after a countdown unless the player leaves.
class RewardedInterstitialPopup : public ToggleableInteractionPopup<RewardedInterstitialPopupRequest> {
public:
    static constexpr int CountDownSeconds = 5;

    FIELDS(ToggleableInteractionPopup, _header, _descriptionText, _currencyTemplate, _currencyList, _watchVideoButton,
           _countdownText)

    std::string GetAnalyticsScreenName() const override;

protected:
    // Needs _currencyTemplate bound already, so the pool is made here and not at construction.
    void OnInitialized() override { _currencyObjectPool.emplace(*_currencyTemplate, GetObject()); }
    void OnPopupOpen(RewardedInterstitialPopupRequest& request) override;
    void OnPopupFocusChanged() override;
    // A countdown still running would otherwise go on and could start the video after the player
    // has left.
    void OnPopupClose(bool) override { StopAllRoutines(); }
    void OnPopupClosed() override;

private:
    engine::Routine CountDown();
    void ShowSecondsLeft(int seconds);
    bool OnWatchAdClicked();
    bool WatchAd();
    void OnAdWatched();
    void WaitForButton();

    engine::Ref<PopupHeader> _header;
    engine::Ref<VTLText> _descriptionText, _countdownText;
    engine::Ref<CurrencyView> _currencyTemplate;
    engine::Ref<engine::SceneObject> _currencyList;
    engine::Ref<WatchVideoButton> _watchVideoButton;
    // Empty until OnInitialized, so it must not be used earlier.
    std::optional<SceneObjectPool<CurrencyView>> _currencyObjectPool;
    bool _adWatched = false;
};

} // namespace vtl
