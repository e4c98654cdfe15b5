/*
 * Fills each offer popup when it opens: the offer is read from the request, the frame gets its
 * countdown and goods, and the selling popups end with a call to Sell. The starter pack and the
 * welcome back offer also listen to their managers and close when the offer is over. The URB pair
 * has a step of its own: one popup has the manager remember the building when the buy button is
 * clicked, the other lets the player choose a building and has the manager grant it.
 */
#include "Views/Screens/Offers/OfferPopups.h"

#include "Definitions/Buildings/AccessoryUtilities.h"
#include "Definitions/Buildings/BuildingProperties.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Economy/Chests/TreasureChestPopupRequests.h"

namespace vtl {

// The subscription is made on initialization and not on each opening, so the event can come while
// there is no request. CloseIfOver checks for that before it reads the offer.
void StarterPackPopup::OnInitialized() {
    GetGame().Get<StarterPackManager>().AvailabilityChangedEvent.Subscribe(this, &StarterPackPopup::CloseIfOver);
}

void StarterPackPopup::OnPopupOpen(Request& request) {
    const StarterPack& pack = request.GetOffer();
    GetFrame().CountDownTo(pack.GetEndTime());
    // A pack may have no store product. Then no goods are added, and Sell below gets null as its
    // product.
    if (const StoreProduct* product = pack.GetStoreProduct()) {
        GetFrame().AddCurrencies(*product, GetPopupManager());
    }
    Sell(pack.GetStoreProductFullPrice(), pack.GetStoreProduct(), IapSource::StarterPackPopup);
    // Checked last, because a pack that ended before this opening may send no further event.
    CloseIfOver();
}

// Compares addresses, so the popup closes when no pack is active and also when another pack has
// taken the place of the one on show.
void StarterPackPopup::CloseIfOver() {
    if (GetPopupRequest() &&
        GetGame().Get<StarterPackManager>().GetActiveStarterPack().get() != &GetRequest().GetOffer()) {
        ClosePopup();
    }
}

void WelcomeBackOfferPopup::OnInitialized() {
    GetGame().Get<WelcomeBackOfferManager>().AvailabilityChangedEvent.Subscribe(this,
                                                                                &WelcomeBackOfferPopup::CloseIfOver);
}

void WelcomeBackOfferPopup::OnPopupOpen(Request& request) {
    const WelcomeBackOffer& offer = request.GetOffer();
    GetFrame().CountDownTo(offer.endTime);
    GetFrame().AddCurrencies(offer.storeProduct, GetPopupManager());
    // Null stands where the usual price would go: this offer has no other product to compare with.
    Sell(nullptr, &offer.storeProduct, IapSource::WelcomeBackOfferPopup);
    CloseIfOver();
}

void WelcomeBackOfferPopup::CloseIfOver() {
    if (!GetGame().Get<WelcomeBackOfferManager>().HasOffer()) {
        ClosePopup();
    }
}

void BundleOfferPopup::OnPopupOpen(Request& request) {
    const BundleOffer& offer = request.GetOffer();
    GetFrame().Dress(offer.assets->title.GetLocalization(), offer.assets->background);
    GetFrame().CountDownTo(offer.saleEvent);
    // Each reward brings a reference product of its own, apart from the one for the whole bundle
    // that goes to Sell.
    for (const BundleOfferReward& reward : offer.rewards) {
        auto& item = GetFrame().AddItem(RewardImageData::CreateFromCurrency(reward.currency), GetPopupManager());
        item.ShowReferencePrice(reward.referenceStoreProduct);
        // Null for a reward that is no chest, which then gets no info button. The lambda copies
        // the pointer, since the variable is gone by the time of a tap.
        if (TreasureChest* chest = GetGame().Get<TreasureChestManager>().TryGetTreasureChest(reward.currency)) {
            item.ShowInfoButton({this, [this, chest] {
                                     GetPopupManager().RequestInActiveSequence(
                                         std::make_shared<TreasureChestContentsPopupRequest>(*chest, false));
                                 }});
        }
    }
    Sell(offer.referenceStoreProduct, offer.saleStoreProduct, IapSource::BundleOffer);
}

void BuildingOfferPopup::OnPopupOpen(Request& request) {
    const BuildingOffer& offer = request.GetOffer();
    GetFrame().Dress(offer.assets->title.GetLocalization(), offer.assets->background);
    GetFrame().CountDownTo(offer.saleEvent);
    _description->SetLocalizedString(offer.assets->description.GetLocalization());
    // Set both ways, so that snow from an earlier offer does not stay on when this one has none.
    _snowFall->SetActive(offer.assets->vfx == BuildingOfferVFX::SnowFall);
    // Without a building the frame stays empty and gets no border style, but the product is still
    // put up for sale.
    if (const BuildingReward* building = offer.GetBuilding()) {
        GetFrame()
            .AddBuilding(*building, BuildingObtainSource::BuildingOffer, GetPopupManager())
            .SetFrame(offer.assets->frame);
    }
    Sell(nullptr, &offer.storeProduct, IapSource::BuildingOffer);
}

void URBOfferPopup::OnInitialized() {
    // The offer is looked up at the click and not captured here, because this runs before there is
    // a request. One subscription thus serves whichever offer is on show.
    GetFrame().GetBuyButton().ClickedEvent.Subscribe(
        this, [this] { GetGame().Get<URBOfferManager>().RememberPurchaseOf(GetRequest().GetOffer().GetBuilding()); });
}

void URBOfferPopup::OnPopupOpen(Request& request) {
    const URBOffer& offer = request.GetOffer();
    GetFrame().CountDownTo(offer.GetSaleEvent());
    GetFrame().GetEdgeBanner().Initialize(EdgeBannerStyleType::Gold, EdgeBannerTextType::Sale);
    GetFrame().AddBuilding(offer.GetBuildingReward(), BuildingObtainSource::URBOffer, GetPopupManager());
    Sell(offer.GetReferenceProduct(), offer.GetSaleProduct(), IapSource::URBOffer);
}

void URBOfferSelectBuildingPopup::OnPopupOpen(Request&) {
    for (const BuildingProperties* landmark : GetGame().Get<URBOfferManager>().GetCandidates()) {
        // The picture shows the landmark with its default accessory, worked out for each
        // candidate.
        const BuildingRewardImageData data{landmark,
                                           {.accessoryIndex = AccessoryUtilities::GetDefaultAccessoryIndex(*landmark)},
                                           BuildingObtainSource::URBOffer};
        // The pointer is captured by value, so each button keeps its own landmark after the loop
        // has moved on.
        GetFrame().AddItem(data, GetPopupManager()).ShowSelectButton({this, [this, landmark] {
                                                                          OnRewardSelected(*landmark);
                                                                      }});
    }
}

// A choice counts only while the popup may be closed by hand; otherwise nothing is granted. The
// consume callback comes from the request, so the request must still be there when the action
// runs.
void URBOfferSelectBuildingPopup::OnRewardSelected(const BuildingProperties& landmark) {
    if (CanCloseManually()) {
        CloseAfter([&] { GetGame().Get<URBOfferManager>().Grant(landmark, GetRequest().GetConsumeCallback()); });
    }
}

} // namespace vtl
