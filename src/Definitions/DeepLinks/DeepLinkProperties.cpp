/*
 * Turns four kinds of sections into one list of codes, each with a variant that tells the gift
 * from the sales. The constructor fills the list kind by kind, and Find searches it from the
 * front. A gift stays in its stored form until CreateReward merges its currencies and its other
 * rewards.
 */
#include "Definitions/DeepLinks/DeepLinkProperties.h"

#include "Storage/Properties/PropertyDictionary.h"

#include <algorithm>

namespace vtl {

Reward DeepLinkRewardProperties::CreateReward() const {
    Reward reward(currencies);
    for (const Reward& other : others.CreateRewards()) {
        reward += other;
    }
    return reward;
}

AllDeepLinkingProperties::AllDeepLinkingProperties(const PropertyDictionary& root,
                                                   const BuildingPropertiesList& buildings) {
    // The reader's return type picks the alternative of the variant, so a new kind needs an
    // alternative there and a call here.
    const auto addAll = [&](std::string_view type, auto read) {
        for (const PropertyDictionary* section : root.GetAllNestedWithType(type)) {
            _codes.push_back({section->GetProperty<std::string>("identifier"), read(*section)});
        }
    };
    addAll("deepLinkReward", [&](const PropertyDictionary& section) {
        return DeepLinkRewardProperties{section.GetOptionalProperty("reward", Currencies()), {section, buildings}};
    });
    addAll("deepLinkSaleTreasureChest", [](const PropertyDictionary& section) {
        return DeepLinkSaleTreasureChestProperties{section.GetProperty<TreasureChestType>("treasureChestType")};
    });
    addAll("deepLinkSaleCrane", [](const PropertyDictionary& section) {
        return DeepLinkSaleCraneProperties{
            section.GetProperty<std::string>("iap", {BalanceValidation::ProductReference})};
    });
    addAll("deepLinkSaleNoAds", [](const PropertyDictionary& section) {
        return DeepLinkSaleNoAdsProperties{
            section.GetProperty<std::string>("gameProductName", {BalanceValidation::ProductReference})};
    });
}

// If a code occurs twice, the first entry wins, and gifts were added before sales. The pointer
// leads into _codes and must not outlive this object.
const DeepLinkProperties* AllDeepLinkingProperties::Find(const std::string& code) const {
    const auto found = std::ranges::find(_codes, code, &DeepLinkProperties::identifier);
    return found == _codes.end() ? nullptr : &*found;
}

} // namespace vtl
