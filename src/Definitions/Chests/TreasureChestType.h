#pragma once

#include "Engine/Base/Enum.h"
#include "Foundation/Currencies/CurrencyEnums.h"

#include <array>
#include <cstdint>

namespace vtl {

enum class GameplayFeatureType : std::int32_t;

// The numbers stand in save files.
ENUM(TreasureChestType, Wooden, Silver, Gold, Diamond)

// The most precious first.
inline constexpr std::array AllTreasureChestTypes = {TreasureChestType::Diamond, TreasureChestType::Gold,
                                                     TreasureChestType::Silver, TreasureChestType::Wooden};

// For a value without a counterpart these three log an error.
CurrencyType ToCurrencyType(TreasureChestType type);
TreasureChestType FromCurrencyType(CurrencyType type);
GameplayFeatureType ToGameplayFeatureType(TreasureChestType type);

CurrenciesSpentReason ToSpentReason(TreasureChestType type);
CurrenciesEarnedReason ToEarnedReason(TreasureChestType type);

} // namespace vtl
