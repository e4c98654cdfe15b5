#include "Model/Features/Offers/CraneOfferManager.h"
#include "Views/Screens/Offers/OfferHUDButton.h"
#include "Views/Screens/Offers/OneTimeOfferPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddOffersComponents(engine::ComponentRegistry& registry) {
    registry.Add<OfferBuildingView>("OfferBuildingView");
    registry.Add<OfferFrame>("OfferFrame");
    registry.Add<OfferItemView>("OfferItemView");
    AddPopup<BuildingOfferPopup>(registry, "BuildingOfferPopup", "offers/building-offer");
    AddPopup<BundleOfferPopup>(registry, "BundleOfferPopup", "offers/bundle");
    AddPopup<OneTimeOfferPopup>(registry, "OneTimeOfferPopup", "offers/one-time");
    AddPopup<StarterPackPopup>(registry, "StarterPackPopup", "offers/starter-pack");
    AddPopup<URBOfferPopup>(registry, "URBOfferPopup", "offers/landmark");
    AddPopup<URBOfferSelectBuildingPopup>(registry, "URBOfferSelectBuildingPopup", "offers/landmark-choice");
    AddPopup<WelcomeBackOfferPopup>(registry, "WelcomeBackOfferPopup", "offers/welcome-back");
    AddHUDButton<LiveOfferHUDButton<BuildingOfferManager>>(registry, "BuildingOfferSaleHUDButton",
                                                           "offers/building-offer-button");
    AddHUDButton<LiveOfferHUDButton<BundleOfferManager>>(registry, "BundleOfferSaleHUDButton", "offers/bundle-button");
    AddHUDButton<OfferHUDButton<CraneOfferManager>>(registry, "HUDCraneOfferButton", "offers/crane-button");
    AddHUDButton<OfferHUDButton<StarterPackManager>>(registry, "StarterPackHUDButton", "offers/starter-pack-button");
    AddHUDButton<OfferHUDButton<WelcomeBackOfferManager>>(registry, "WelcomeBackOfferHUDButton",
                                                          "offers/welcome-back-button");
    AddHUDButton<URBOfferHUDButton>(registry, "URBOfferHUDButton", "offers/landmark-button");
}

} // namespace vtl
