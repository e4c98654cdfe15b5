#pragma once

#include "Foundation/Currencies/CurrencyEnums.h"
#include "Foundation/Utilities/GameContext.h"

namespace vtl {

CurrencyCategoryType ToCurrencyCategoryType(CurrencyType type);

// The event that it belongs to, or Default.
GameContext ToGameContext(CurrencyType type);

// For how long a temporary crane is hired; 0 for anything else.
int GetCraneTypeToHours(CurrencyType type);

} // namespace vtl
