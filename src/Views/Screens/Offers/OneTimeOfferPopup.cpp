/*
 * Decides whether a one-time offer may be asked for, and shows the kind that comes: a building for
 * gold, or a chest or cranes for a store product. OnPopupOpen finds the kind by casting and hands
 * over to one Show method, which also sets the screen suffix used in analytics. The popup then
 * follows the offer's stop event, which closes it, until OnPopupClosed ends the subscription.
 */
#include "Views/Screens/Offers/OneTimeOfferPopup.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Economy/Chests/TreasureChest.h"
#include "Model/Economy/Chests/TreasureChestPopupRequests.h"
#include "Model/Features/DeepLinks/DeepLinkOffers.h"
#include "Model/Features/Offers/OfferAnnouncer.h"
#include "Model/Features/OneTimeOffers/OneTimeOfferManager.h"
#include "Views/Screens/Common/Popups/Questions.h"

namespace vtl {
namespace {

// Serves both as the screen suffix of a chest and as the mark by which OnPriceClicked knows one,
// so the two can't drift apart.
constexpr auto ChestSuffix = "treasure_chest";

} // namespace

void RequestOneTimeOffer(const Game& game, int level, const std::shared_ptr<PopupSequence>& sequence) {
    if (!game.Get<OfferAnnouncer>().MayOffer()) {
        return;
    }
    auto& popups = game.Get<PopupManager>();
    const auto offer = game.Get<OneTimeOfferManager>().GetAvailableOffer(level);
    // A second request is not added while one is already there, even if another level brings an
    // offer.
    if (offer && !popups.IsPopupRequested<OneTimeOfferPopupRequest>()) {
        popups.RequestInSequence(sequence, std::make_shared<OneTimeOfferPopupRequest>(offer));
    }
}

void OneTimeOfferPopup::OnInitialized() {
    GetFrame().GetBuyButton().ClickedEvent.Subscribe(this, &OneTimeOfferPopup::OnPriceClicked);
}

// Listens to the frame's buy button, which the kinds share. The suffix set at opening tells them
// apart, and only a chest is logged here.
void OneTimeOfferPopup::OnPriceClicked() {
    if (_screenSuffix == ChestSuffix) {
        Analytics::LogEvent("one_time_offer_iap_intent_treasurechest");
    }
}

void OneTimeOfferPopup::OnPopupOpen(Request& request) {
    OneTimeOffer& offer = request.GetOneTimeOffer();
    // The cast gives null for other kinds, and with it the gold button is hidden; those are sold
    // through the frame's Sell.
    const auto* building = dynamic_cast<const OneTimeOfferBuilding*>(&offer);
    _goldButton->GetObject().SetActive(building != nullptr);
    // A building offer whose building is null does not stop here but is tested against the other
    // kinds, and ends in the error if none fits.
    if (building && building->GetBuilding()) {
        ShowBuilding(*building);
    } else if (const auto* chest = dynamic_cast<const OneTimeOfferTreasureChest*>(&offer)) {
        ShowChest(chest->GetTreasureChest());
    } else if (const auto* linkedChest = dynamic_cast<const DeepLinkOneTimeOfferTreasureChest*>(&offer)) {
        ShowChest(linkedChest->GetTreasureChest());
    } else if (const auto* cranes = dynamic_cast<const DeepLinkOneTimeOfferCrane*>(&offer)) {
        ShowCranes(*cranes);
    } else {
        throw engine::Error("Invalid OneTimeOffer type in OneTimeOfferPopup.");
    }
    // Comes after the branches, so an unknown kind throws before anything is subscribed.
    offer.OfferStoppedEvent.Subscribe(this, &OneTimeOfferPopup::OnOfferStopped);
}

// Does not call Sell, because the price is in gold: the gold button shows the discounted price
// beside the normal one.
void OneTimeOfferPopup::ShowBuilding(const OneTimeOfferBuilding& offer) {
    GetFrame().AddBuilding(*offer.GetBuilding(), BuildingObtainSource::OneTimeOffer, GetPopupManager());
    _goldButton->Initialize(offer.GetDiscountedPrice(), offer.GetNormalPrice());
    _discountBadge->TryShowSalePercentage(offer.GetCurrentDiscountPercentage(), false);
    ReportSeen("building", "one_time_offer_building", offer.GetBuilding()->buildingProperties.baseKey);
}

// The lambda keeps a reference to the chest, so the chest must live for as long as the info button
// can be tapped.
void OneTimeOfferPopup::ShowChest(TreasureChest& chest) {
    const auto showContents = [this, &chest] {
        GetPopupManager().RequestInActiveSequence(std::make_shared<TreasureChestContentsPopupRequest>(chest, true));
    };
    // The chest is shown as a reward of its own currency type with an amount of 1.
    GetFrame()
        .AddItem(RewardImageData::CreateFromCurrency({ToCurrencyType(chest.GetType()), 1}), GetPopupManager())
        .ShowInfoButton({this, showContents});
    // A chest without a product bundle is still shown and reported, but nothing is put up for
    // sale.
    if (const auto& bundle = chest.GetShopProductBundle()) {
        Sell(&bundle->GetNormalStoreProduct(), bundle->GetSaleStoreProduct(), IapSource::OneTimeOffer);
    }
    ReportSeen(ChestSuffix, "one_time_offer_chest", engine::ToText(chest.GetType()));
    GetGame().Get<GameStats>().IAPViewed();
}

// Sets the suffix itself and logs only the present_offer event, without the _seen event that
// ReportSeen sends for the other kinds.
void OneTimeOfferPopup::ShowCranes(const DeepLinkOneTimeOfferCrane& offer) {
    if (const StoreProduct* product = offer.GetProduct()) {
        GetFrame().AddCurrencies(*product, GetPopupManager());
        Sell(offer.GetLowestValueProduct(), product, IapSource::DeepLink);
    }
    _screenSuffix = "crane";
    Analytics::LogEvent("present_offer", {{"id", "one_time_offer_crane"}});
    GetGame().Get<GameStats>().IAPViewed();
}

void OneTimeOfferPopup::ReportSeen(std::string screenSuffix, const std::string& id, const std::string& offerName) {
    // Must come before the first event, whose name is built from the suffix: "building" gives
    // one_time_offer_building_seen.
    _screenSuffix = std::move(screenSuffix);
    Analytics::LogEvent(GetAnalyticsScreenName() + "_seen",
                        {{"offer_name", offerName}, {"level", GetGame().Get<XPLevel>().GetLevel()}});
    Analytics::LogEvent("present_offer", {{"id", id}});
}

// Casting to a reference throws std::bad_cast for any other kind of offer. The gold button is
// active for building offers only.
void OneTimeOfferPopup::OnPurchaseClicked() {
    dynamic_cast<OneTimeOfferBuilding&>(GetRequest().GetOneTimeOffer()).Purchase();
}

// Does not close the popup itself. Input is off while the question is open; a refusal turns it on
// again, and a yes makes the offer ignored. Closing is left to OnOfferStopped.
void OneTimeOfferPopup::OnHandleCloseClicked() {
    SetInteractable(false);
    const auto ignore = [this] {
        // The popup may have lost its request by the time the question is answered.
        if (GetPopupRequest()) {
            GetRequest().GetOneTimeOffer().IgnoreOffer();
        }
    };
    GetPopupManager().RequestInActiveSequence(
        MakeIgnoreOfferQuestion({this, ignore}, {this, [this] { SetInteractable(true); }}));
}

// Needs the request still attached, because the offer to unsubscribe from is reached through it.
// The base then clears the frame.
void OneTimeOfferPopup::OnPopupClosed() {
    GetRequest().GetOneTimeOffer().OfferStoppedEvent.Unsubscribe(this, &OneTimeOfferPopup::OnOfferStopped);
    FramedOfferPopup::OnPopupClosed();
}

} // namespace vtl
