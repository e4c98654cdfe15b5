/*
 * Ties the section named "roads" to RoadsManagerProperties; the rows are static, so the returned
 * span stays valid.
 */
#include "Definitions/Properties/PropertySections.h"
#include "Definitions/Roads/RoadsManagerProperties.h"

namespace vtl {

std::span<const PropertySectionRow> GetRoadSections() {
    static constexpr PropertySectionRow rows[] = {
        Section<RoadsManagerProperties>(PropertySection::RoadsManagerProperties, "roads"),
    };
    return rows;
}

} // namespace vtl
