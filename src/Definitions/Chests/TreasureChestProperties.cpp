/*
 * Turns the chest sections of the balance into structs that the rest of the game can query. The
 * manager collects every "treasureChest" section under the root, and each chest reads its three
 * kinds of nested items and drops the disabled ones. From what is left it derives the list to
 * show, the fallback currencies and the guaranteed currencies. These derived members are copies
 * made once in the constructor, so a later change to an item would not reach them. Lookups go by
 * an item's key, either directly or through the rarity that the key stands for.
 */
#include "Definitions/Chests/TreasureChestProperties.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Foundation/Collections/Copies.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {
namespace {

// Both ends are allowed: 0 and 8760 (365 * 24) pass, -1 and 8761 do not. A value that is not a
// number fails both comparisons and is turned down as well.
const BalanceValidation::Rule WithinAYear{"must be the hours of a year at most",
                                          [](const auto&, const auto&, std::string_view value) {
                                              const auto hours = PropertiesParser::Parse<double>(value);
                                              return hours >= 0 && hours <= 365 * 24;
                                          }};

// An item is built in full before its isEnabled can be looked at, so even a disabled item needs
// all of its required keys.
template <class Item>
std::vector<Item> ReadEnabledChestItems(const PropertyDictionary& chest, std::string_view type) {
    const auto read = [](const PropertyDictionary* item) { return Item(*item); };
    return QuorLinq::FindAll(QuorLinq::Select(chest.GetAllNestedWithType(type), read), &Item::isEnabled);
}

} // namespace

TreasureChestItemProperties::TreasureChestItemProperties(const PropertyDictionary& section)
    : key(section.GetBaseKey()),
      isEnabled(section.GetProperty<bool>("isEnabled")),
      displayPriority(section.GetProperty<int>("displayPriority")),
      visibleOdds(section.GetOptionalProperty("visibleOdds", 0.0f)) {}

// The rarity is not a value of its own in the balance but follows from the section's name. Any key
// other than the three gives an empty result, which equals no rarity in a search.
std::optional<BuildingRarity> TreasureChestItemProperties::GetBuildingRarity() const {
    if (key == BuildingCommonKey) {
        return BuildingRarity::Common;
    }
    if (key == BuildingRareKey) {
        return BuildingRarity::Rare;
    }
    return key == BuildingLandmarkKey ? std::optional(BuildingRarity::Legendary) : std::nullopt;
}

TreasureChestBuildingItemProperties::TreasureChestBuildingItemProperties(const PropertyDictionary& section)
    : TreasureChestItemProperties(section),
      guaranteedAmount(section.GetProperty<int>("guaranteedAmount")),
      minAmount(section.GetProperty<int>("minAmount")),
      maxAmount(section.GetProperty<int>("maxAmount")),
      maxBuildingUnlockLevelOffset(section.GetProperty<int>("maxBuildingUnlockLevelOffset")),
      silverKeyToGoldKeyConversionRate(section.GetProperty<engine::Decimal>("silverKeyToGoldKeyConversionRate")),
      goldKeyToSilverKeyConversionRate(section.GetProperty<engine::Decimal>("goldKeyToSilverKeyConversionRate")) {}

// The item's key, not the building, decides which price counts: silver for common ones, gold for
// all others, landmarks included. The rate is applied only when the chest pays in the other kind
// of key. A common building of 10 silver keys at a silver-to-gold rate of 0.5 costs 5 in a gold
// chest; a rare one of 4 gold keys at a gold-to-silver rate of 3 costs 12 in a silver chest. The
// two rates are read separately, and nothing here ties one to the other.
std::int64_t TreasureChestBuildingItemProperties::GetBuildingKeyCost(const BuildingProperties& building,
                                                                     bool isUsingSilverKeys) const {
    if (key == BuildingCommonKey) {
        const Currency& cost = building.silverKeysConstructionCost;
        return (isUsingSilverKeys ? cost : cost * silverKeyToGoldKeyConversionRate).GetValue();
    }
    const Currency& cost = building.goldKeysConstructionCost;
    return (isUsingSilverKeys ? cost * goldKeyToSilverKeyConversionRate : cost).GetValue();
}

TreasureChestCurrencyItemProperties::TreasureChestCurrencyItemProperties(const PropertyDictionary& section)
    : TreasureChestItemProperties(section),
      guaranteedAmount(section.GetProperty<std::int64_t>("guaranteedAmount")),
      maxAmount(section.GetProperty<std::int64_t>("maxAmount")),
      conversionRate(section.GetProperty<engine::Decimal>("conversionRate")),
      isFallbackCurrency(section.GetProperty<bool>("isFallbackCurrency")) {}

TreasureChestChanceItemProperties::TreasureChestChanceItemProperties(const PropertyDictionary& section)
    : TreasureChestItemProperties(section),
      chance(section.GetProperty<float>("chance")),
      cost(section.GetProperty<std::int64_t>("cost")) {}

// The section's name has to be a TreasureChestType. fallbackCurrencies is filtered from
// currencyItems, which works because members are initialised in the order of the header;
// currencyItems must stay declared before it.
TreasureChestProperties::TreasureChestProperties(const PropertyDictionary& section)
    : treasureChestType(PropertiesParser::Parse<TreasureChestType>(section.GetBaseKey())),
      unlockLevel(section.GetProperty<int>("unlockLevel")),
      cost(section.GetProperty<Currency>("cost")),
      value(section.GetProperty<Currencies>("value")),
      iapGameProductName(section.GetOptionalProperty<std::string>("iap", "", {BalanceValidation::ProductReference})),
      iapBannerType(section.GetProperty<IapBannerType>("iapBannerType")),
      buildingItems(ReadEnabledChestItems<TreasureChestBuildingItemProperties>(section, "treasureChestBuildingItem")),
      currencyItems(ReadEnabledChestItems<TreasureChestCurrencyItemProperties>(section, "treasureChestCurrencyItem")),
      chanceItems(ReadEnabledChestItems<TreasureChestChanceItemProperties>(section, "treasureChestChanceItem")),
      fallbackCurrencies(QuorLinq::FindAll(currencyItems, &TreasureChestCurrencyItemProperties::isFallbackCurrency)) {
    // The list holds the base type, so only the common part of each item is copied: key, priority
    // and odds, but no amounts. Sorting comes after all three are joined, so that the kinds mix by
    // priority.
    QuorLinq::ConcatNonAlloc(visibleItems, buildingItems);
    QuorLinq::ConcatNonAlloc(visibleItems, currencyItems);
    QuorLinq::ConcatNonAlloc(visibleItems, chanceItems);
    QuorLinq::OrderByNonAlloc(visibleItems, &TreasureChestItemProperties::displayPriority);
    // An amount of 0 leaves no entry, so the currencies listed here are those that the chest
    // really grants.
    for (const auto& item : currencyItems) {
        if (item.guaranteedAmount > 0) {
            guaranteedCurrencies.AddValue(item.key, item.guaranteedAmount);
        }
    }
}

// The rarity is wrapped because GetBuildingRarity returns an optional. The result points into this
// chest's own vector and must not outlive it.
const TreasureChestBuildingItemProperties*
TreasureChestProperties::TryGetBuildingItemProperties(BuildingRarity rarity) const {
    return QuorLinq::FindBy(buildingItems, &TreasureChestItemProperties::GetBuildingRarity, std::optional(rarity));
}

const TreasureChestCurrencyItemProperties*
TreasureChestProperties::TryGetCurrencyItemProperties(const CurrencyName& name) const {
    return QuorLinq::FindBy(currencyItems, &TreasureChestItemProperties::key, name.GetText());
}

const TreasureChestChanceItemProperties*
TreasureChestProperties::TryGetChanceItemProperties(const CurrencyName& name) const {
    return QuorLinq::FindBy(chanceItems, &TreasureChestItemProperties::key, name.GetText());
}

// A disabled item counts as 0 too, since it was dropped on reading.
int TreasureChestProperties::GetGuaranteedBuildingAmount(BuildingRarity rarity) const {
    const auto* item = TryGetBuildingItemProperties(rarity);
    return item ? item->guaranteedAmount : 0;
}

TreasureChestManagerProperties::TreasureChestManagerProperties(const PropertyDictionary& section)
    : woodenChestRefreshTimerHours(section.GetProperty<double>("woodenChestRefreshTimerHours", {WithinAYear})) {
    // The chests lie beside the manager's section, not inside it, hence the search from the root.
    for (const PropertyDictionary* chest : section.GetRoot().GetAllNestedWithType("treasureChest")) {
        allTreasureChestProperties.emplace_back(*chest);
    }
    // Needs the full list, so it runs after the loop above. If only Wooden, Silver and Gold were
    // read, Diamond is refused by its name.
    for (const TreasureChestType type : AllTreasureChestTypes) {
        if (!QuorLinq::FindBy(allTreasureChestProperties, &TreasureChestProperties::treasureChestType, type)) {
            section.GetRoot().Refuse(engine::ToText(type), "this kind of chest is missing");
        }
    }
}

} // namespace vtl
