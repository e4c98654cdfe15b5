/*
 * Holds the settings of the game's offers as plain data, each struct built from one balance
 * section. Managers own their offers by value, and the two one-time offers share a base for level,
 * cooldown and switch. Some switches are PersistentProperty objects bound to a section and key,
 * while others are plain bools read once. Pre-order rewards are the exception in ownership, as
 * they point to buildings that belong to someone else.
 */
#pragma once

#include "Definitions/Rewards/Reward.h"
#include "Engine/Base/DateTime.h"
#include "Foundation/Currencies/Currency.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Storage/Properties/PersistentProperty.h"

#include <optional>
#include <string>
#include <vector>

namespace vtl {

class BuildingPropertiesList;
class PropertyDictionary;

struct StarterPackProperties {
    explicit StarterPackProperties(const PropertyDictionary& section);

    bool enabled;
    std::string id; // each is offered once
    int index;      // for analytics
    // Both are product references, one for the offer itself and one for the full price to compare
    // it with.
    std::string iap, iapFullPrice;
    double durationHours;
    int unlockLevel;
};

struct StarterPackManagerProperties {
    explicit StarterPackManagerProperties(const PropertyDictionary& section);

    double cooldownBetweenPacksSeconds;
    // In the order of their sections.
    std::vector<StarterPackProperties> packs;
};

// Either for money, or so many cranes for a price.
struct CraneOfferProperties {
    explicit CraneOfferProperties(const PropertyDictionary& section);

    std::string baseKey;
    double durationSeconds;
    double cooldownMinutes;
    // Has a value only for sections of the type craneOfferIAP. Check it before using cranes or
    // price, which are not read for those.
    std::optional<std::string> iap;
    std::int64_t cranes = 0;
    Currency price;
};

struct CraneOfferManagerProperties {
    explicit CraneOfferManagerProperties(const PropertyDictionary& section);

    // Returns null if no offer has this key. The result points into offers.
    const CraneOfferProperties* TryGetCraneOfferProperties(std::string_view baseKey) const;

    PersistentProperty<bool> enabled, loopOffersEnabled;
    int requiredCloseHireCraneCount;
    // The first has what was read, grouped by type; the second has copies in the order of the
    // balance list, possibly fewer or with repeats. A change to an offer in one does not reach the
    // other.
    std::vector<CraneOfferProperties> offers, offerOrder;
};

struct OneTimeOfferBaseProperties {
    explicit OneTimeOfferBaseProperties(const PropertyDictionary& section);

    int minimumLevelRequired;
    int cooldownSeconds;
    PersistentProperty<bool> enabled;
};

// Discounts are fractions: 0.3 is 30 % off.
struct OneTimeOfferBuildingProperties : OneTimeOfferBaseProperties {
    explicit OneTimeOfferBuildingProperties(const PropertyDictionary& section);

    // Nothing here checks that the minimum lies below the maximum or that the initial discount
    // lies between them.
    float initialDiscount, discountIncrement, discountDecrement, minimumDiscount, maximumDiscount;
    int expirationSeconds; // until a building may be offered again
};

struct OneTimeOfferTreasureChestProperties : OneTimeOfferBaseProperties {
    explicit OneTimeOfferTreasureChestProperties(const PropertyDictionary& section);

    int iapCooldownSeconds; // after any purchase
};

struct OneTimeOfferProperties {
    explicit OneTimeOfferProperties(const PropertyDictionary& root);

    // Held by value, so both sections are read when this is constructed, also if an offer is not
    // enabled.
    OneTimeOfferBuildingProperties building;
    OneTimeOfferTreasureChestProperties treasureChest;
};

struct WelcomeBackOfferManagerProperties {
    explicit WelcomeBackOfferManagerProperties(const PropertyDictionary& section);

    std::string gameProductName;
    int durationHours;
    int startOfferAfterInactivityHours;
    PersistentProperty<bool> enabled;
};

struct PreOrderRewardProperties {
    PreOrderRewardProperties(const PropertyDictionary& section, const BuildingPropertiesList& buildings);

    // Not owned: the building properties must outlive this struct. Holds no null pointers.
    std::vector<const AnyBuildingProperties*> buildingReward;
    std::vector<PlatformType> rewardByInstallingPlatforms;
    // A default DateTime if the balance has no end date.
    engine::DateTime rewardByInstallingEndDate;
};

} // namespace vtl
