/*
 * Lays out popups that sell rewards shown in a row, in layers of templates. The lowest layer owns
 * the two texts and the row, the next adds the store button for the pass and closes when the pass
 * is bought, and the concrete popups fill in their offers when they open. The skip popup stands
 * directly on the first layer, because it is paid in gold and not through the store.
 */
#pragma once

#include "Views/Screens/GoldPass/GPEIPopup.h"
#include "Views/Screens/GoldPass/GPEIRewardViews.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/CurrencyBars/CurrencyBarView.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"
#include "Views/UI/Ladders/LadderStrip.h"
#include "Views/UI/Store/IAPButtons.h"
#include "Views/UI/Store/PurchaseHandler.h"

#include <string>

namespace vtl {

// Sells the rewards that it shows in a row. Template: gold-pass/offer.
template <class T>
class GPEIOfferPopup : public GPEIPopup<T> {
public:
    FIELDS(GPEIPopup<T>, _titleText, _contentText, _rewards)

protected:
    void ShowTexts(LocalizedString title, LocalizedString content) {
        _titleText->SetLocalizedString(std::move(title));
        _contentText->SetLocalizedString(std::move(content));
    }
    // The frame is that of the pass unless the caller says otherwise, as the skip popup does for
    // free rewards.
    void AddReward(const RewardImageData& reward, bool isGoldPassFrame = true) {
        _rewards->Add<GPEIRewardFrameView>().Initialize(reward, *this->GetEvent().GetAssets(), isGoldPassFrame,
                                                        this->GetPopupManager());
    }
    void FillIn() override {
        // The row is emptied before the base fills the popup, so rewards of an earlier opening
        // don't stay beside the new ones. At the end it goes back to its start.
        _rewards->Clear();
        GPEIPopup<T>::FillIn();
        _rewards->JumpTo(0);
    }

private:
    engine::Ref<VTLText> _titleText, _contentText;
    engine::Ref<LadderStrip> _rewards;
};

// Sells them with the pass, and closes when that is there.
template <class T>
class GPEIPassOfferPopup : public GPEIOfferPopup<T> {
public:
    FIELDS(GPEIOfferPopup<T>, _buyButton)

protected:
    void FillIn() override {
        GPEIRewardTrack& track = this->GetTrack();
        // The condition is handed over as a function that asks the track each time it is called.
        // It holds the track by reference, so the track must live as long as the button uses it.
        _buyButton->Initialize(this->GetViews().template Get<PurchaseHandler>(), track.GetGoldPassIAPWatcher(),
                               IapSource::GPEIGoldPassPopup, {}, [&track] { return !track.HasPaidGoldPass(); });
        // The this-> is needed because the base depends on T, and the compiler wouldn't look for
        // the name there otherwise.
        this->_whileOpen.Add(track.GoldPassPurchasedEvent, [this] { this->ClosePopup(); });
        GPEIOfferPopup<T>::FillIn();
    }
    void OnPopupClosed() override { _buyButton->Deinitialize(); }

private:
    engine::Ref<IAPButton> _buyButton;
};

// The offer of the pass itself: its rewards in the row, and the final reward in a frame of its
// own.
class GPEIGoldPassPopup : public GPEIPassOfferPopup<GPEIGoldPassPopupRequest> {
public:
    FIELDS(GPEIPassOfferPopup, _finalReward)

    std::string GetAnalyticsScreenName() const override { return "gpei_buy_gold_pass"; }

private:
    void OnPopupOpen(GPEIGoldPassPopupRequest& request) override;

    engine::Ref<GPEIRewardFrameView> _finalReward;
};

// After the end: all that the pass would give at once.
class GPEILastChancePopup : public GPEIPassOfferPopup<GPEILastChancePopupRequest> {
public:
    FIELDS(GPEIPassOfferPopup, _currencyView)

    std::string GetAnalyticsScreenName() const override { return "gpei_last_chance"; }

private:
    void OnPopupOpen(GPEILastChancePopupRequest& request) override;

    engine::Ref<CurrencyIconView> _currencyView;
};

// Sells the points that are missing to a milestone, or after the end its rewards.
class GPEISkipMilestonePopup : public GPEIOfferPopup<GPEISkipMilestonePopupRequest> {
public:
    FIELDS(GPEIOfferPopup, _targetFinder, _goldBar, _buyMoreGoldButton, _buyButton)
    METHODS(GPEIOfferPopup, OnPurchaseClicked)

    std::string GetAnalyticsScreenName() const override { return "gpei_skip_milestone"; }

private:
    void OnPopupOpen(GPEISkipMilestonePopupRequest& request) override;
    // Whether the event is active decides the texts and what the button buys, so a change of state
    // closes the popup rather than switching the offer under the player's hand.
    void OnEventStateChanged() override { ClosePopup(); }
    void OnPopupClosed() override;
    void ShowPrice();
    void OnPurchaseClicked();

    engine::Ref<CurrencyAnimatorTargetFinder> _targetFinder;
    engine::Ref<CurrencyBarView> _goldBar;
    // Shown only while the event is active.
    engine::Ref<engine::SceneObject> _buyMoreGoldButton;
    engine::Ref<CurrencyButton> _buyButton;
};

} // namespace vtl
