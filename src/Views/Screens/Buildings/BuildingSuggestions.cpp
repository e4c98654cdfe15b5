#include "Views/Screens/Buildings/BuildingSuggestions.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/ShowMe/GameAnimationFactory.h"
#include "Views/UI/Frames/KindStyles.h"

#include <algorithm>

namespace vtl {
namespace {

// Leads to a building of that role on the same island that doesn't work, or else to the shop.
template <class Role>
BuildingSuggestion SuggestMore(const AnyBuilding& building, const char* key, BuildingType type) {
    const auto needsRepair = [](AnyBuilding& other) {
        return dynamic_cast<Role*>(&other) && BuildingWithMissingRequirementPredicate(other);
    };
    return {Localization::Key(key),
            GameAnimationBuilder({FindGridObjectOnIslandAnimationBuilder<AnyBuilding>(*building.GetBaseIsland(),
                                                                                      {needsRepair}, TryPressBuilding),
                                  GameAnimationFactory::BuildMoreBuildings(building.GetGameContext(), type)})};
}

} // namespace

std::optional<BuildingSuggestion> TryGetBuildingPropertyWarningSuggestion(AnyBuilding& building,
                                                                          BuildingProperty property) {
    const auto warnings = building.GetWarnings();
    if (std::ranges::find(warnings, property) == warnings.end() || !building.GetBaseIsland()) {
        return std::nullopt;
    }
    if (auto drawRoad = building.HasRoad() ? nullptr : GameAnimationFactory::TryStartRoadBuilderForBuilding(building)) {
        return BuildingSuggestion{GetRoadTypeRequiredWarningText(building), std::move(drawRoad)};
    }
    if (dynamic_cast<ICommercialBuilding*>(&building)) {
        return SuggestMore<IResidentialBuilding>(building, "need_more_citizens_description", BuildingType::Residential);
    }
    if (dynamic_cast<IResidentialBuilding*>(&building)) {
        return SuggestMore<IHappinessBuilding>(building, "need_more_happiness_description", BuildingType::Community);
    }
    return std::nullopt;
}

LocalizedString GetRoadTypeRequiredWarningText(const AnyBuilding& building) {
    const AnyBuildingProperties& kind = building.GetBuildingProperties();
    const bool isStation = kind.buildingType == BuildingType::TrainStation;
    return Localization::Format(
        Localization::Key(isStation ? "valid_x_route_required" : "building_needs_roadtype_x"),
        {RoadSettingsAssetCollection::GetAsset(kind.GetFirstRequiredRoadType())->GetLocalizedName()});
}

} // namespace vtl
