#pragma once

#include "Model/Features/OneTimeOffers/OneTimeOffer.h"
#include "Views/Screens/Offers/OfferPopups.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/Text/TextBadge.h"

namespace vtl {

class DeepLinkOneTimeOfferCrane;
class OneTimeOfferBuilding;
class PopupSequence;
class TreasureChest;

// Asks for the popup of a one-time offer after those of a level, if it is the time for one.
void RequestOneTimeOffer(const Game& game, int level, const std::shared_ptr<PopupSequence>& sequence);

// Closing it turns the offer down, so it asks first.
class OneTimeOfferPopup : public FramedOfferPopup<ToggleableInteractionPopup<OneTimeOfferPopupRequest>> {
public:
    FIELDS(FramedOfferPopup, _goldButton, _discountBadge)
    METHODS(FramedOfferPopup, OnPurchaseClicked)

    std::string GetAnalyticsScreenName() const override { return "one_time_offer_" + _screenSuffix; }

private:
    void OnInitialized() override;
    void OnPopupOpen(Request& request) override;
    void OnHandleCloseClicked() override;
    void OnPopupClosed() override;
    void ShowBuilding(const OneTimeOfferBuilding& offer);
    void ShowChest(TreasureChest& chest);
    void ShowCranes(const DeepLinkOneTimeOfferCrane& offer);
    void ReportSeen(std::string screenSuffix, const std::string& id, const std::string& offerName);
    void OnPriceClicked();
    void OnPurchaseClicked();
    void OnOfferStopped() { ClosePopup(); }

    engine::Ref<CurrencySaleButton> _goldButton;
    engine::Ref<TextBadge> _discountBadge;
    std::string _screenSuffix;
};

} // namespace vtl
