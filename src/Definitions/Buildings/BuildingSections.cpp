/*
 * Lists the sections of the balance that concern buildings, each row tying a PropertySection to
 * the class that holds its values. The further classes in the row of BuildingPropertiesList match
 * what its constructor takes after the dictionary. That row gives no section name, as the
 * constructor picks its sections from the root itself.
 */
#include "Definitions/Buildings/BuildingPreviewBadgeProperties.h"
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Buildings/BuildingWarehouseProperties.h"
#include "Definitions/Buildings/BuildingXpSourcesProperties.h"
#include "Definitions/Buildings/CranesProperties.h"
#include "Definitions/Buildings/KeyDealsProperties.h"
#include "Definitions/Properties/PropertySections.h"

namespace vtl {

std::span<const PropertySectionRow> GetBuildingSections() {
    // Static, because the returned span only refers to the array and would dangle if the rows
    // ended with the call.
    static constexpr PropertySectionRow rows[] = {
        Section<BuildingXpSourcesProperties>(PropertySection::BuildingXpSourcesProperties, "buildingXpSources"),
        Section<BuildingPropertiesList, BuildingXpSourcesProperties, MultiplierProperties>(
            PropertySection::BuildingPropertiesList),
        Section<BuildingWarehouseProperties>(PropertySection::BuildingWarehouseProperties, "buildingWarehouse"),
        Section<CranesProperties>(PropertySection::CranesProperties, "cranes"),
        Section<KeyDealsProperties>(PropertySection::KeyDealsProperties, "keyDeals"),
        Section<BuildingPreviewBadgeProperties>(PropertySection::BuildingPreviewBadgeProperties,
                                                "buildingPreviewBadges"),
    };
    return rows;
}

} // namespace vtl
