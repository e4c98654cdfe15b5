#include "Definitions/Tutorials/TutorialManagerProperties.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Engine/Base/Error.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <algorithm>
#include <fmt/format.h>
#include <string>

namespace vtl {

namespace {

using enum TutorialType;
constexpr TutorialType TutorialsWithLevel[] = {UpgradeBuilding, FortuneSpinner, DragRoads, PortalBuilding};
constexpr TutorialType TutorialsWithBuilding[] = {BuildResidential, BuildCommercial, BuildCommunity};

const BuildingProperties& ReadBuilding(const PropertyDictionary& section, const BuildingPropertiesList& buildings) {
    const auto baseKey = section.GetProperty<std::string>("buildingBaseKey");
    const auto* building = buildings.GetBuildingProperties(baseKey);
    if (!building) {
        throw engine::Error(fmt::format("There is no building with the base key '{}'.", baseKey));
    }
    return *building;
}

} // namespace

TutorialManagerProperties::TutorialManagerProperties(const PropertyDictionary& section,
                                                     const BuildingPropertiesList& buildings) {
    for (const TutorialType type : engine::EnumValues<TutorialType>().subspan(1)) {
        const PropertyDictionary& own = section.GetNested(engine::ToText(type));
        TutorialProperties& tutorial = _tutorials[type];
        tutorial.enabled = own.GetProperty<bool>("enabled");
        if (std::ranges::count(TutorialsWithLevel, type)) {
            tutorial.level = own.GetProperty<int>("level");
        }
        if (std::ranges::count(TutorialsWithBuilding, type)) {
            tutorial.buildingProperties = &ReadBuilding(own, buildings);
        }
    }
}

} // namespace vtl
