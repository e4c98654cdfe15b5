#pragma once

#include "Definitions/Chests/TreasureChestType.h"
#include "Definitions/Rewards/RewardListProperties.h"

#include <string>
#include <variant>
#include <vector>

namespace vtl {

struct DeepLinkRewardProperties {
    Reward CreateReward() const;

    Currencies currencies;
    RewardListProperties others;
};
struct DeepLinkSaleTreasureChestProperties {
    TreasureChestType treasureChestType;
};
struct DeepLinkSaleCraneProperties {
    std::string iap; // the product's name in the game
};
struct DeepLinkSaleNoAdsProperties {
    std::string gameProductName;
};

// A code, and the gift or the sale that it brings.
struct DeepLinkProperties {
    std::string identifier;
    std::variant<DeepLinkRewardProperties, DeepLinkSaleTreasureChestProperties, DeepLinkSaleCraneProperties,
                 DeepLinkSaleNoAdsProperties>
        content;
};

// The codes of the balance, or those of a live event.
class AllDeepLinkingProperties {
public:
    AllDeepLinkingProperties(const PropertyDictionary& root, const BuildingPropertiesList& buildings);

    const DeepLinkProperties* Find(const std::string& code) const; // null if there is none

private:
    std::vector<DeepLinkProperties> _codes;
};

} // namespace vtl
