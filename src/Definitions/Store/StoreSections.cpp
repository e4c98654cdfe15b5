/*
 * Lists the property sections for the store and its offers, each row tying a properties type to
 * its PropertySection value and, for most, to a name in the balance. The rows are static, so the
 * returned span stays valid after the call.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Offers/BuildingPackProperties.h"
#include "Definitions/Offers/OfferProperties.h"
#include "Definitions/Properties/PropertySections.h"
#include "Definitions/Store/IAPShopProperties.h"
#include "Definitions/Store/MultiCurrencyIAPSaleEventTriggerProperties.h"

namespace vtl {

// The row of IAPShopProperties has no name: that type takes the root and picks its own two
// sections from it. PreOrderRewardProperties also names BuildingPropertiesList as a second type,
// so its header is needed here although no row is for that list.
std::span<const PropertySectionRow> GetStoreSections() {
    static constexpr PropertySectionRow rows[] = {
        Section<MultiCurrencyIAPSaleEventTriggerProperties>(PropertySection::MultiCurrencyIAPSaleEventTriggerProperties,
                                                            "multiCurrencyIAPSales"),
        Section<IAPShopProperties>(PropertySection::IAPShopProperties),
        Section<BuildingPackManagerProperties>(PropertySection::BuildingPackManagerProperties, "buildingPacks"),
        Section<StarterPackManagerProperties>(PropertySection::StarterPackManagerProperties, "starterPacks"),
        Section<CraneOfferManagerProperties>(PropertySection::CraneOfferManagerProperties, "craneOfferManager"),
        Section<OneTimeOfferProperties>(PropertySection::OneTimeOfferProperties),
        Section<WelcomeBackOfferManagerProperties>(PropertySection::WelcomeBackOfferManagerProperties,
                                                   "welcomeBackOfferManager"),
        Section<PreOrderRewardProperties, BuildingPropertiesList>(PropertySection::PreOrderRewardProperties,
                                                                  "vt6PreOrder"),
    };
    return rows;
}

} // namespace vtl
