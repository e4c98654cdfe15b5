#pragma once

#include "Definitions/Chests/TreasureChestType.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Currencies/Currencies.h"
#include "Foundation/Styles/StyleTypes.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace vtl {

class PropertyDictionary;
struct BuildingProperties;

// Something that a chest may hold: a rule for filling it, and a line of what the player is told about it.
struct TreasureChestItemProperties {
    static constexpr std::string_view BuildingCommonKey = "BuildingCommon", BuildingRareKey = "BuildingRare",
                                      BuildingLandmarkKey = "BuildingLandmark";

    explicit TreasureChestItemProperties(const PropertyDictionary& section);

    std::optional<BuildingRarity> GetBuildingRarity() const; // empty for a currency; landmarks count as legendary

    std::string key; // a currency's name, or one of the three above
    bool isEnabled;
    int displayPriority; // the lowest first
    float visibleOdds;   // 0 to 1; only shown
};

struct TreasureChestBuildingItemProperties : TreasureChestItemProperties {
    explicit TreasureChestBuildingItemProperties(const PropertyDictionary& section);

    // In the chest's keys. Common buildings have their price in silver keys, rare ones in gold keys.
    std::int64_t GetBuildingKeyCost(const BuildingProperties& building, bool isUsingSilverKeys) const;

    int guaranteedAmount;             // cost no keys
    int minAmount;                    // are paid before anything is drawn
    int maxAmount;                    // those and the drawn ones together
    int maxBuildingUnlockLevelOffset; // above the player's level; below 1 there is no limit
    engine::Decimal silverKeyToGoldKeyConversionRate;
    engine::Decimal goldKeyToSilverKeyConversionRate;
};

struct TreasureChestCurrencyItemProperties : TreasureChestItemProperties {
    explicit TreasureChestCurrencyItemProperties(const PropertyDictionary& section);

    std::int64_t guaranteedAmount;  // costs no keys
    std::int64_t maxAmount;         // of all that is drawn; 0 for no limit
    engine::Decimal conversionRate; // how much a key buys; never drawn unless above 0
    bool isFallbackCurrency;        // may get the keys that are left over
};

// One unit of a currency, or none.
struct TreasureChestChanceItemProperties : TreasureChestItemProperties {
    explicit TreasureChestChanceItemProperties(const PropertyDictionary& section);

    float chance;      // 0 to 1
    std::int64_t cost; // in keys
};

// A kind of chest. It knows only the items that are switched on.
struct TreasureChestProperties {
    explicit TreasureChestProperties(const PropertyDictionary& section);

    // Null if it has none.
    const TreasureChestBuildingItemProperties* TryGetBuildingItemProperties(BuildingRarity rarity) const;
    const TreasureChestCurrencyItemProperties* TryGetCurrencyItemProperties(const CurrencyName& name) const;
    const TreasureChestChanceItemProperties* TryGetChanceItemProperties(const CurrencyName& name) const;
    int GetGuaranteedBuildingAmount(BuildingRarity rarity) const;

    TreasureChestType treasureChestType;
    int unlockLevel;
    Currency cost;
    Currencies value; // the silver or gold keys from which its contents are paid
    std::string iapGameProductName;
    IapBannerType iapBannerType;

    std::vector<TreasureChestBuildingItemProperties> buildingItems;
    std::vector<TreasureChestCurrencyItemProperties> currencyItems;
    std::vector<TreasureChestChanceItemProperties> chanceItems;
    std::vector<TreasureChestItemProperties> visibleItems; // all three, in the order in which they are shown
    std::vector<TreasureChestCurrencyItemProperties> fallbackCurrencies;
    Currencies guaranteedCurrencies; // those of events too, whether they run or not
};

struct TreasureChestManagerProperties {
    explicit TreasureChestManagerProperties(const PropertyDictionary& section);

    double woodenChestRefreshTimerHours;
    std::vector<TreasureChestProperties> allTreasureChestProperties; // one of every kind
};

} // namespace vtl
