/*
 * Registers the popups and HUD buttons of the offers, each with the path of the template that it
 * belongs to, and the views that the offer popups are built from.
 */
#include "Model/Features/Offers/CraneOfferManager.h"
#include "Views/Screens/Offers/OfferHUDButton.h"
#include "Views/Screens/Offers/OneTimeOfferPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddOffersComponents(engine::ComponentRegistry& registry) {
    AddPopup<BuildingOfferPopup>(registry, "offers/building-offer");
    AddPopup<BundleOfferPopup>(registry, "offers/bundle");
    AddPopup<OneTimeOfferPopup>(registry, "offers/one-time");
    AddPopup<StarterPackPopup>(registry, "offers/starter-pack");
    AddPopup<URBOfferPopup>(registry, "offers/landmark");
    AddPopup<URBOfferSelectBuildingPopup>(registry, "offers/landmark-choice");
    AddPopup<WelcomeBackOfferPopup>(registry, "offers/welcome-back");
    // LiveOfferHUDButton takes its picture from the assets of the current offer, so it fits only
    // managers whose offers have a hudButton there. The plain OfferHUDButton below keeps the
    // picture of its template.
    AddHUDButton<LiveOfferHUDButton<BuildingOfferManager>>(registry, "offers/building-offer-button",
                                                           "BuildingOfferSaleHUDButton");
    AddHUDButton<LiveOfferHUDButton<BundleOfferManager>>(registry, "offers/bundle-button", "BundleOfferSaleHUDButton");
    AddHUDButton<OfferHUDButton<CraneOfferManager>>(registry, "offers/crane-button", "HUDCraneOfferButton");
    AddHUDButton<OfferHUDButton<StarterPackManager>>(registry, "offers/starter-pack-button", "StarterPackHUDButton");
    AddHUDButton<OfferHUDButton<WelcomeBackOfferManager>>(registry, "offers/welcome-back-button",
                                                          "WelcomeBackOfferHUDButton");
    AddHUDButton<URBOfferHUDButton>(registry, "offers/landmark-button");
    // These have no path here. OfferFrame names the templates of the item and building views
    // itself when it creates them.
    registry.Add<OfferBuildingView, OfferFrame, OfferItemView>();
}

} // namespace vtl
