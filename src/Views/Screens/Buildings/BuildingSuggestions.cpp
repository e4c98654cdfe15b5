#include "Views/Screens/Buildings/BuildingSuggestions.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/EventIslands/Ground/EventIslandGenerators.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Islands/IslandState.h"
#include "Model/World/ShowMe/CityNeed.h"
#include "Model/World/ShowMe/GameAnimationFactory.h"
#include "Views/UI/Frames/KindStyles.h"

#include <algorithm>

namespace vtl {
namespace {

// Leads to a generator that could help, or else to the shop.
template <class Generator>
BuildingSuggestion SuggestGenerator(const AnyBuilding& building, const char* key, BuildingType type,
                                    const GridObjectFilter<Generator>& couldHelp) {
    const auto isWanted = [couldHelp](Generator& generator) {
        return generator.GetState() == BuildingState::Normal && couldHelp(generator);
    };
    return {Localization::Key(key),
            GameAnimationBuilder({FindGridObjectOnIslandAnimationBuilder<Generator>(
                                      *building.GetBaseIsland(), {isWanted}, TryPressBuildingWithMissingRequirement),
                                  GameAnimationFactory::BuildMoreBuildings(building.GetGameContext(), type)})};
}

std::optional<BuildingSuggestion> TrySuggestRequirement(const AnyBuilding& building, BuildingProperty warning) {
    if (warning == BuildingProperty::RequiredOxygen) {
        return SuggestGenerator<EventIslandOxygenGeneratorBuilding>(
            building, "needs_oxygen", BuildingType::OxygenGenerator,
            [](const auto& generator) { return generator.GetProvidedOxygen() < generator.GetMaxProvidedOxygen(); });
    }
    if (warning == BuildingProperty::RequiredPower) {
        return SuggestGenerator<EventIslandPowerGeneratorBuilding>(
            building, "building_needs_power", BuildingType::PowerGenerator,
            [](const auto& generator) { return generator.GetPowerRange() > 0; });
    }
    return std::nullopt;
}

// Of a building that has all it needs itself.
BuildingSuggestion SuggestForCity(Game& game, const AnyBuilding& building, BuildingType role) {
    const GameContext context = building.GetGameContext();
    const CityNeed need = CityNeed::Find(game, building.GetBaseIsland()->GetIslandState().GetEconomy(), context, role);
    const bool isShop = role == BuildingType::Commercial;
    if (need.type == role) { // others may lack something: this one only has to wait
        return {Localization::Key(isShop ? "workers_are_coming" : "people_are_moving_in")};
    }
    const char* key = "some_buildings_need_your_attention";
    if (need.remedy == CityRemedy::Build && need.type == BuildingType::Residential) {
        key = "need_more_citizens_description";
    } else if (need.remedy == CityRemedy::Build) {
        key = isShop ? "increase_happiness_attract_citizens" : "need_more_happiness_description";
    }
    return {Localization::Key(key), need.ShowRemedy(context)};
}

} // namespace

std::optional<BuildingSuggestion> TryGetBuildingPropertyWarningSuggestion(Game& game, AnyBuilding& building,
                                                                          BuildingProperty property) {
    const auto warnings = building.GetWarnings();
    if (std::ranges::find(warnings, property) == warnings.end() || !building.GetBaseIsland() || building.IsReadOnly()) {
        return std::nullopt;
    }
    if (auto suggestion = TrySuggestRequirement(building, property)) {
        return suggestion;
    }
    if (auto drawRoad = building.HasRoad() ? nullptr : GameAnimationFactory::TryStartRoadBuilderForBuilding(building)) {
        return BuildingSuggestion{GetRoadTypeRequiredWarningText(building), std::move(drawRoad)};
    }
    if (auto suggestion = TrySuggestRequirement(building, warnings.front())) {
        return suggestion;
    }
    if (dynamic_cast<ICommercialBuilding*>(&building)) {
        return SuggestForCity(game, building, BuildingType::Commercial);
    }
    if (dynamic_cast<IResidentialBuilding*>(&building)) {
        return SuggestForCity(game, building, BuildingType::Residential);
    }
    return std::nullopt;
}

LocalizedString GetRoadTypeRequiredWarningText(const AnyBuilding& building) {
    const AnyBuildingProperties& kind = building.GetBuildingProperties();
    if (kind.buildingType != BuildingType::TrainStation) {
        return Localization::Key("building_needs_road");
    }
    const auto rails = RoadSettingsAssetCollection::GetAsset(kind.GetFirstRequiredRoadType());
    return Localization::Format(Localization::Key("valid_x_route_required"), {rails->GetLocalizedName()});
}

} // namespace vtl
