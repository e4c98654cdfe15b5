/*
 * Lists the sections about islands as a constant table; the costs of expansions also name
 * MultiplierProperties, which their constructor needs to scale the cash costs, while the island
 * list has no section name.
 */
#include "Definitions/Economy/MultiplierProperties.h"
#include "Definitions/Islands/ExpansionCostProperties.h"
#include "Definitions/Islands/IslandProperties.h"
#include "Definitions/Properties/PropertySections.h"

namespace vtl {

std::span<const PropertySectionRow> GetIslandSections() {
    static constexpr PropertySectionRow rows[] = {
        Section<IslandPropertiesList>(PropertySection::IslandPropertiesList),
        Section<ExpansionCostProperties, MultiplierProperties>(PropertySection::ExpansionCostProperties,
                                                               "expansionCost"),
    };
    return rows;
}

} // namespace vtl
