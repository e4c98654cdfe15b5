#include "Definitions/Islands/IslandProperties.h"
#include "Definitions/Properties/PropertySections.h"

namespace vtl {

std::span<const PropertySectionRow> GetIslandSections() {
    static constexpr PropertySectionRow rows[] = {
        Section<IslandPropertiesList>(PropertySection::IslandPropertiesList),
    };
    return rows;
}

} // namespace vtl
