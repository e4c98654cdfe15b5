/*
 * Translates chest types to currencies, features and bookkeeping reasons, and currencies back to
 * chest types. All five functions search one constant table, so a new chest type needs just one
 * more row there. Without a row, three of them go through GetFallbackValue, while the two for
 * reasons quietly return Unknown.
 */
#include "Definitions/Chests/TreasureChestType.h"

#include "Definitions/Features/GameplayFeaturesProperties.h"
#include "Foundation/Collections/Queries.h"
#include "Foundation/Utilities/Extensions.h"

namespace vtl {
namespace {

struct ChestKind {
    TreasureChestType type;
    CurrencyType currency;
    GameplayFeatureType feature;
    CurrenciesSpentReason spentReason;
    CurrenciesEarnedReason earnedReason;
};

// Each currency stands in one row only, which keeps the way back from currency to chest
// unambiguous. Wooden has an earned reason but Unknown as its spent reason.
constexpr ChestKind ChestKinds[] = {
    {TreasureChestType::Wooden, CurrencyType::WoodenTreasureChest, GameplayFeatureType::TreasureChestWooden,
     CurrenciesSpentReason::Unknown, CurrenciesEarnedReason::WoodenTreasureChest},
    {TreasureChestType::Silver, CurrencyType::SilverTreasureChest, GameplayFeatureType::TreasureChestSilver,
     CurrenciesSpentReason::SilverTreasureChest, CurrenciesEarnedReason::SilverTreasureChest},
    {TreasureChestType::Gold, CurrencyType::GoldTreasureChest, GameplayFeatureType::TreasureChestGold,
     CurrenciesSpentReason::GoldTreasureChest, CurrenciesEarnedReason::GoldTreasureChest},
    {TreasureChestType::Diamond, CurrencyType::DiamondTreasureChest, GameplayFeatureType::TreasureChestDiamond,
     CurrenciesSpentReason::DiamondTreasureChest, CurrenciesEarnedReason::DiamondTreasureChest},
};

// Null if the type has no row, so callers check before they read.
const ChestKind* FindChestKind(TreasureChestType type) {
    return QuorLinq::FindBy(ChestKinds, &ChestKind::type, type);
}

} // namespace

CurrencyType ToCurrencyType(TreasureChestType type) {
    const ChestKind* kind = FindChestKind(type);
    return kind ? kind->currency
                : GetFallbackValue(type, CurrencyType::Unknown, "Missing TreasureChestType mapping to CurrencyType");
}

// Searches the same table by its currency column. CurrencyType::Unknown is in no row and ends in
// the fallback Wooden, so the result alone doesn't tell a caller whether the currency was a chest.
TreasureChestType FromCurrencyType(CurrencyType type) {
    const ChestKind* kind = QuorLinq::FindBy(ChestKinds, &ChestKind::currency, type);
    return kind ? kind->type
                : GetFallbackValue(type, TreasureChestType::Wooden,
                                   "Missing or invalid CurrencyType mapping to TreasureChestType");
}

GameplayFeatureType ToGameplayFeatureType(TreasureChestType type) {
    const ChestKind* kind = FindChestKind(type);
    return kind ? kind->feature
                : GetFallbackValue(type, GameplayFeatureType::TreasureChestWooden,
                                   "Missing or invalid TreasureChestType mapping to GameplayFeatureType");
}

// For Wooden the Unknown comes from its row and is no sign of a missing one.
CurrenciesSpentReason ToSpentReason(TreasureChestType type) {
    const ChestKind* kind = FindChestKind(type);
    return kind ? kind->spentReason : CurrenciesSpentReason::Unknown;
}

CurrenciesEarnedReason ToEarnedReason(TreasureChestType type) {
    const ChestKind* kind = FindChestKind(type);
    return kind ? kind->earnedReason : CurrenciesEarnedReason::Unknown;
}

} // namespace vtl
