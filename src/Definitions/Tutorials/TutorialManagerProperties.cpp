/*
 * Reads the settings of each tutorial from the nested section that bears its type's name. Types
 * listed in TutorialsWithBuilding also get the building they are about, as a pointer into the
 * given BuildingPropertiesList, which must outlive this object.
 */
#include "Definitions/Tutorials/TutorialManagerProperties.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Buildings/PropertyDictionaryExtensions.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <algorithm>

namespace vtl {

namespace {

using enum TutorialType;
constexpr TutorialType TutorialsWithBuilding[] = {BuildResidential, BuildCommercial, BuildCommunity};

} // namespace

TutorialManagerProperties::TutorialManagerProperties(const PropertyDictionary& section,
                                                     const BuildingPropertiesList& buildings) {
    // Skips None, the first value, which has no section. Get(None) therefore throws from the map's
    // at().
    for (const TutorialType type : engine::EnumValues<TutorialType>().subspan(1)) {
        const PropertyDictionary& own = section.GetNested(engine::ToText(type));
        TutorialProperties& tutorial = _tutorials[type];
        tutorial.enabled = own.GetProperty<bool>("enabled");
        tutorial.level = own.GetOptionalProperty<int>("level", 0);
        if (std::ranges::count(TutorialsWithBuilding, type)) {
            // The cast gives null if the building found is not a BuildingProperties, so users of
            // the pointer must expect that.
            tutorial.buildingProperties = dynamic_cast<const BuildingProperties*>(
                PropertyDictionaryExtensions::GetBuildingProperties(own, "buildingBaseKey", buildings));
        }
    }
}

} // namespace vtl
