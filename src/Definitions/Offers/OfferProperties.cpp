/*
 * Reads the settings of the various offers from balance sections: starter packs, cranes, one-time
 * offers, the welcome back offer and rewards for pre-orders. Simple structs copy their properties
 * in the initializer list, while managers also walk nested sections and append one struct for
 * each. Crane offers take a second step, in which a list of keys is resolved against the offers
 * just read. Pre-order rewards depend on the building list, which has to be filled before they are
 * constructed.
 */
#include "Definitions/Offers/OfferProperties.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <algorithm>

namespace vtl {

StarterPackProperties::StarterPackProperties(const PropertyDictionary& section)
    : enabled(section.GetProperty<bool>("enabled")),
      id(section.GetProperty<std::string>("id")),
      index(section.GetProperty<int>("index")),
      iap(section.GetProperty<std::string>("iap", {BalanceValidation::ProductReference})),
      iapFullPrice(section.GetProperty<std::string>("iapFullPrice", {BalanceValidation::ProductReference})),
      durationHours(section.GetProperty<double>("durationHours")),
      unlockLevel(section.GetProperty<int>("unlockLevel")) {}

// Packs stay in the order in which the nested sections come; the index of a pack is not used to
// sort them.
StarterPackManagerProperties::StarterPackManagerProperties(const PropertyDictionary& section)
    : cooldownBetweenPacksSeconds(section.GetProperty<double>("cooldownBetweenPacksSeconds")) {
    for (const PropertyDictionary* pack : section.GetAllNestedWithType("starterPack")) {
        packs.emplace_back(*pack);
    }
}

// The type of the section decides which of the two forms is read. The properties of the other form
// are not asked for, so they need not be in the balance.
CraneOfferProperties::CraneOfferProperties(const PropertyDictionary& section)
    : baseKey(section.GetBaseKey()),
      durationSeconds(section.GetProperty<double>("durationSeconds")),
      cooldownMinutes(section.GetProperty<double>("cooldownMinutes")) {
    // With an iap the cranes stay 0 and the price stays as constructed; in the other branch iap
    // stays empty. Whether iap has a value therefore tells both forms apart.
    if (section.GetType() == "craneOfferIAP") {
        iap = section.GetProperty<std::string>("iap", {BalanceValidation::ProductReference});
    } else {
        cranes = section.GetProperty<std::int64_t>("cranes");
        price = section.GetProperty<Currency>("price");
    }
}

CraneOfferManagerProperties::CraneOfferManagerProperties(const PropertyDictionary& section)
    : enabled(section, "enabled"),
      loopOffersEnabled(section, "loopOffersEnabled"),
      requiredCloseHireCraneCount(section.GetProperty<int>("requiredCloseHireCraneCount")) {
    // Offers for money come before those for a currency, whatever their order in the balance. The
    // sequence in which they are to be shown is a matter of offerOrder.
    for (const auto* type : {"craneOfferIAP", "craneOfferCurrency"}) {
        for (const PropertyDictionary* offer : section.GetAllNestedWithType(type)) {
            offers.emplace_back(*offer);
        }
    }
    // Has to follow the loop above, since keys are looked up among the offers that it read. A key
    // without an offer is left out, and a key listed twice is entered twice.
    for (const auto& baseKey :
         section.GetPropertyList<std::string>("offerOrder", {BalanceValidation::LocalReference})) {
        if (const auto* offer = TryGetCraneOfferProperties(baseKey)) {
            // Stores a copy, so offerOrder stays valid on its own if offers is changed or moved
            // later.
            offerOrder.push_back(*offer);
        }
    }
}

// Searches from the front and returns the first offer with this key, or null. The pointer leads
// into the offers vector, so it must not be kept beyond a change to that vector or the life of the
// manager.
const CraneOfferProperties* CraneOfferManagerProperties::TryGetCraneOfferProperties(std::string_view baseKey) const {
    const auto found = std::ranges::find(offers, baseKey, &CraneOfferProperties::baseKey);
    return found == offers.end() ? nullptr : &*found;
}

OneTimeOfferBaseProperties::OneTimeOfferBaseProperties(const PropertyDictionary& section)
    : minimumLevelRequired(section.GetProperty<int>("minimumLevelRequired")),
      cooldownSeconds(section.GetProperty<int>("cooldownSeconds")),
      enabled(section, "enabled") {}

// The base reads level, cooldown and enabled from the same section, so all of these stand side by
// side in the balance.
OneTimeOfferBuildingProperties::OneTimeOfferBuildingProperties(const PropertyDictionary& section)
    : OneTimeOfferBaseProperties(section),
      initialDiscount(section.GetProperty<float>("initialDiscount")),
      discountIncrement(section.GetProperty<float>("discountIncrement")),
      discountDecrement(section.GetProperty<float>("discountDecrement")),
      minimumDiscount(section.GetProperty<float>("minimumDiscount")),
      maximumDiscount(section.GetProperty<float>("maximumDiscount")),
      expirationSeconds(section.GetProperty<int>("expirationSeconds")) {}

OneTimeOfferTreasureChestProperties::OneTimeOfferTreasureChestProperties(const PropertyDictionary& section)
    : OneTimeOfferBaseProperties(section),
      iapCooldownSeconds(section.GetProperty<int>("iapCooldownSeconds")) {}

// Both offers are nested directly in the root, and each constructor gets its own section.
OneTimeOfferProperties::OneTimeOfferProperties(const PropertyDictionary& root)
    : building(root.GetNested("oneTimeOfferBuilding")),
      treasureChest(root.GetNested("oneTimeOfferTreasureChest")) {}

WelcomeBackOfferManagerProperties::WelcomeBackOfferManagerProperties(const PropertyDictionary& section)
    : gameProductName(section.GetProperty<std::string>("gameProductName", {BalanceValidation::ProductReference})),
      durationHours(section.GetProperty<int>("durationHours")),
      startOfferAfterInactivityHours(section.GetProperty<int>("startOfferAfterInactivityHours")),
      enabled(section, "enabled") {}

// All three properties are optional. Without them the lists are empty and the end date is a
// default DateTime.
PreOrderRewardProperties::PreOrderRewardProperties(const PropertyDictionary& section,
                                                   const BuildingPropertiesList& buildings)
    : rewardByInstallingPlatforms(section.GetOptionalPropertyList<PlatformType>("rewardByInstallingPlatforms")),
      rewardByInstallingEndDate(section.GetOptionalProperty("rewardByInstallingEndDate", engine::DateTime())) {
    // An unknown name is refused with the property it came from, so that the message leads to the
    // right key, and nothing is added for it. No null pointer gets into buildingReward.
    for (const auto& name : section.GetOptionalPropertyList<std::string>("buildingReward")) {
        if (const auto* building = buildings.GetIBuildingProperties(name)) {
            buildingReward.push_back(building);
        } else {
            section.Refuse("buildingReward", "There is no building '" + name + "'.");
        }
    }
}

} // namespace vtl
