#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Buildings/BuildingWarehouseProperties.h"
#include "Definitions/Buildings/BuildingXpSourcesProperties.h"
#include "Definitions/Buildings/CranesProperties.h"
#include "Definitions/Properties/PropertySections.h"

namespace vtl {

std::span<const PropertySectionRow> GetBuildingSections() {
    static constexpr PropertySectionRow rows[] = {
        Section<BuildingXpSourcesProperties>(PropertySection::BuildingXpSourcesProperties, "buildingXpSources"),
        Section<BuildingPropertiesList, BuildingXpSourcesProperties, MultiplierProperties>(
            PropertySection::BuildingPropertiesList),
        Section<BuildingWarehouseProperties>(PropertySection::BuildingWarehouseProperties, "buildingWarehouse"),
        Section<CranesProperties>(PropertySection::CranesProperties, "cranes"),
    };
    return rows;
}

} // namespace vtl
