/*
 * Reads what it takes to open the islands, one entry for each node of type "island", and finds an
 * entry by its island.
 */
#include "Definitions/Islands/IslandProperties.h"

#include "Foundation/Collections/Queries.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

IslandProperties::IslandProperties(const PropertyDictionary& section)
    : islandId(section.GetProperty<IslandId>("islandId")),
      cashCost(Currency::CashCurrency(section.GetProperty<std::int64_t>("unlockCostCash"))),
      goldCost(Currency::GoldCurrency(section.GetProperty<std::int64_t>("unlockCostGold"))),
      unlockTime(section.GetProperty<std::int32_t>("unlockTime")),
      baseHappiness(section.GetProperty<std::int32_t>("baseHappiness")) {}

IslandPropertiesList::IslandPropertiesList(const PropertyDictionary& root) {
    for (const auto* section : root.GetAllNestedWithType("island")) {
        _allIslandProperties.emplace_back(*section);
    }
}

// The pointer leads into the list's own vector, which is filled in the constructor alone, so it
// must not be used after the list is gone.
const IslandProperties* IslandPropertiesList::GetProperties(IslandId islandId) const {
    return QuorLinq::FindBy(_allIslandProperties, &IslandProperties::islandId, islandId);
}

} // namespace vtl
