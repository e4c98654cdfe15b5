#pragma once

#include "Foundation/Currencies/Currencies.h"
#include "Foundation/Grid/GridIndex.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Foundation/Utilities/VTLGameVersion.h"

#include <string_view>

// How small values that many models keep stand in the save. Reading a missing one gives the value named here and
// stores nothing. Sets of currencies are written as they are, like all maps. A currency that the game doesn't
// know reads as missing, so that it never comes to be shown or paid.
namespace vtl {

Currencies GetCurrencies(const StorageDictionary& storage, std::string_view key);  // an empty set
Currency GetCurrency(const StorageDictionary& storage, std::string_view key);      // the invalid currency
Currency GetPrize(const StorageDictionary& storage, std::string_view key);         // no cash, which can be shown
GridIndex GetGridIndex(const StorageDictionary& storage, std::string_view key);    // (-1, -1)
GridPoint GetGridPoint(const StorageDictionary& storage, std::string_view key);    // (-1, -1)
VTLGameVersion GetVersion(const StorageDictionary& storage, std::string_view key); // the running version

// For what the player owns: what only another version of the game knows stays in the save, too.
void SetCurrencies(StorageDictionary& storage, std::string_view key, const Currencies& currencies);

Currency ReadCurrency(const StorageDictionary& stored); // from its own dictionary, as lists hold them

StorageDictionary Serialize(const Currency& currency);
StorageDictionary Serialize(GridIndex index);
StorageDictionary Serialize(GridPoint point);
StorageDictionary Serialize(const VTLGameVersion& version);

} // namespace vtl
