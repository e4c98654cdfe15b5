/*
 * Lists the one section about levels, whose type is built from the multipliers and the buildings
 * besides its own section, in the order of its constructor's parameters.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Economy/MultiplierProperties.h"
#include "Definitions/Levels/XPLevelsProperties.h"
#include "Definitions/Properties/PropertySections.h"

namespace vtl {

std::span<const PropertySectionRow> GetLevelSections() {
    static constexpr PropertySectionRow rows[] = {
        Section<XPLevelsProperties, MultiplierProperties, BuildingPropertiesList>(PropertySection::XPLevelsProperties,
                                                                                  "xpLevels"),
    };
    return rows;
}

} // namespace vtl
