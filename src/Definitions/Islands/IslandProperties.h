#pragma once

#include "Definitions/Islands/IslandEnums.h"
#include "Foundation/Currencies/Currency.h"

#include <vector>

namespace vtl {

class PropertyDictionary;

// What it takes to open an island.
struct IslandProperties {
    explicit IslandProperties(const PropertyDictionary& section);

    IslandId islandId;
    Currency cashCost;          // opens it after the unlock time
    Currency goldCost;          // opens it at once
    std::int32_t unlockTime;    // in seconds
    std::int32_t baseHappiness; // of the island itself, before anything stands on it
};

class IslandPropertiesList {
public:
    explicit IslandPropertiesList(const PropertyDictionary& root);

    const IslandProperties* GetProperties(IslandId islandId) const; // null if there is no such island

private:
    std::vector<IslandProperties> _allIslandProperties;
};

} // namespace vtl
