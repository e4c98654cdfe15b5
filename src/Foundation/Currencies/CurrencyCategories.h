#pragma once

#include "Foundation/Currencies/CurrencyEnums.h"

namespace vtl {

CurrencyCategoryType ToCurrencyCategoryType(CurrencyType type);

// For how long a temporary crane is hired; 0 for anything else.
int GetCraneTypeToHours(CurrencyType type);

} // namespace vtl
