/*
 * Declares the popups for offers on a shared base that owns the handling of the frame. The base
 * empties the frame before each filling and after closing, so a popup only adds its goods in
 * OnPopupOpen and then calls Sell if it has something to sell. A purchase closes the popup through
 * the callback that Sell passes on.
 */
#pragma once

#include "Model/Core/Game/Game.h"
#include "Model/Features/LiveOffers/BuildingOfferManager.h"
#include "Model/Features/LiveOffers/BundleOfferManager.h"
#include "Model/Features/LiveOffers/URBOfferManager.h"
#include "Model/Features/Offers/StarterPackManager.h"
#include "Model/Features/Offers/WelcomeBackOfferManager.h"
#include "Views/Screens/Offers/OfferFrame.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Popups/PopupViewModel.h"
#include "Views/UI/Store/PurchaseHandler.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

// A popup whose template begins with offers/popup.
template <class Base>
class FramedOfferPopup : public Base {
protected:
    // The frame sits on the same object as the popup and is dereferenced without a check, so the
    // template must carry one. Base is a template parameter, which is why the calls need this->
    // and the template keyword.
    OfferFrame& GetFrame() const {
        return *engine::Ref<OfferFrame>(this->GetObject().template GetComponent<OfferFrame>());
    }
    // It closes when the player has the goods.
    void Sell(const StoreProduct* usual, const StoreProduct* product, IapSource source) {
        // The closer is fetched now and copied into the callback, so nothing has to be asked of
        // the popup once the purchase is through. The usual product may be null if there is no
        // price to compare with.
        GetFrame().Sell(this->GetViews().template Get<PurchaseHandler>(), usual, product, source,
                        {this, [close = this->GetCloser()](const Purchase&) { close(); }});
    }
    // The frame is cleared before the base fills in. The other way round, the new content would be
    // wiped; without it, a second filling would add to the first.
    void FillIn() override {
        GetFrame().Clear();
        Base::FillIn();
    }
    // A popup that overrides this must call it too, as OneTimeOfferPopup does, or its goods stay
    // in the frame.
    void OnPopupClosed() override { GetFrame().Clear(); }
};

// It closes when its pack is bought or over.
class StarterPackPopup : public FramedOfferPopup<PopupFor<StarterPackPopupRequest>> {
public:
    std::string GetAnalyticsScreenName() const override { return "starter_pack_popup"; }

private:
    void OnInitialized() override;
    void OnPopupOpen(Request& request) override;
    void CloseIfOver();
};

// Closes on a purchase, or as soon as the manager has no offer left.
class WelcomeBackOfferPopup : public FramedOfferPopup<PopupFor<WelcomeBackOfferPopupRequest>> {
public:
    std::string GetAnalyticsScreenName() const override { return "welcome_back_offer"; }

private:
    void OnInitialized() override;
    void OnPopupOpen(Request& request) override;
    void CloseIfOver();
};

class BundleOfferPopup : public FramedOfferPopup<PopupFor<BundleOfferPopupRequest>> {
public:
    std::string GetAnalyticsScreenName() const override { return "bundle_offer"; }

private:
    void OnPopupOpen(Request& request) override;
};

// Has a description and snow besides the frame; both are set anew at each opening.
class BuildingOfferPopup : public FramedOfferPopup<PopupFor<BuildingOfferPopupRequest>> {
public:
    FIELDS(FramedOfferPopup, _description, _snowFall)

    std::string GetAnalyticsScreenName() const override { return "building_offer"; }

private:
    void OnPopupOpen(Request& request) override;

    engine::Ref<VTLText> _description;
    engine::Ref<engine::SceneObject> _snowFall;
};

class URBOfferPopup : public FramedOfferPopup<PopupFor<URBOfferPopupRequest>> {
public:
    std::string GetAnalyticsScreenName() const override { return "urb_offer"; }

private:
    void OnInitialized() override;
    void OnPopupOpen(Request& request) override;
};

// Calls no Sell: the goods are choices, and the one picked goes to the manager together with the
// request's consume callback.
class URBOfferSelectBuildingPopup : public FramedOfferPopup<PopupFor<URBOfferSelectBuildingPopupRequest>> {
public:
    std::string GetAnalyticsScreenName() const override { return "urb_offer_select_building"; }

private:
    void OnPopupOpen(Request& request) override;
    void OnRewardSelected(const BuildingProperties& landmark);
};

} // namespace vtl
