/*
 * Finds one explanation for a building's low figure and, where there is one, an animation that
 * leads to the remedy. It goes from the particular to the general: the oxygen or power that the
 * figure itself stands for, then a missing road, then the building's first warning, and last the
 * needs of the city. The order matters, because the advice for the city presumes that the building
 * lacks nothing of its own.
 */
#include "Views/Screens/Buildings/BuildingSuggestions.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/EventIslands/Ground/EventIslandGenerators.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Buildings/EventIslandBuildingRequirements.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Islands/IslandState.h"
#include "Model/World/ShowMe/CityNeed.h"
#include "Model/World/ShowMe/GameAnimationFactory.h"
#include "Views/UI/Frames/KindStyles.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

// The type is that of the generator wanted, not of the building, whose centre and game context
// anchor the wish.
AnimationBuilder ShowGenerator(const AnyBuilding& building, BuildingType type) {
    return ShowAdvice(building.GetGameContext(), Wish::ForMoreAt(building.GetArea().GetCenter(), type));
}

// Whether a generator has as much left as the building lacks: then only the way there is missing.
bool IsOxygenLeftFor(const AnyBuilding& building) {
    // Dereferenced unchecked, so call this only for a building that requires oxygen.
    const auto* oxygen = building.GetRequirements()->GetOxygen();
    const int missing = oxygen->GetRequiredAmount() - oxygen->GetCurrentAmount();
    return building.GetBaseIsland()->GetGridObjectCollection().FindBuilding<EventIslandOxygenGeneratorBuilding>(
        [missing](const auto& generator) {
            // A single generator must cover the whole gap. If 10 are required and 4 are there, 6
            // are missing: a generator that provides 14 of 20 will do, one that provides 15 will
            // not, and two with 3 left each do not add up.
            return generator.GetCurrentMaxProvidedOxygen() - generator.GetProvidedOxygen() >= missing;
        });
}

std::optional<BuildingSuggestion> TrySuggestRequirement(AnyBuilding& building, BuildingProperty warning) {
    if (warning == BuildingProperty::RequiredOxygen) {
        // With enough oxygen left the animation draws a road, and otherwise it leads to a
        // generator. The text is the same in both cases.
        return BuildingSuggestion{Localization::Key("needs_oxygen"),
                                  IsOxygenLeftFor(building)
                                      ? GameAnimationFactory::TryStartRoadBuilderForBuilding(building)
                                      : ShowGenerator(building, BuildingType::OxygenGenerator)};
    }
    if (warning == BuildingProperty::RequiredPower) {
        return BuildingSuggestion{Localization::Key("building_needs_power"),
                                  ShowGenerator(building, BuildingType::PowerGenerator)};
    }
    return std::nullopt;
}

// Of a building that has all it needs itself.
BuildingSuggestion SuggestForCity(Game& game, const AnyBuilding& building, BuildingType role) {
    const GameContext context = building.GetGameContext();
    const CityNeed need = CityNeed::Find(game, building.GetBaseIsland()->GetIslandState().GetEconomy(), context, role);
    const bool isShop = role == BuildingType::Commercial;
    if (need.type == role) { // others may lack something: this one only has to wait
        // Has no animation, so the property line shows it on a tap but not unasked.
        return {Localization::Key(isShop ? "workers_are_coming" : "people_are_moving_in")};
    }
    const auto remedy = need.FindRemedy(game, context);
    LocalizedString text = Localization::Key("some_buildings_need_your_attention");
    // Tested before the other building cases, which would ask for more buildings although no
    // remedy was found. A need whose remedy is not to build keeps the general text above.
    if (need.remedy == CityRemedy::Build && !remedy) {
        text = Localization::Key("built_all_there_is");
    } else if (need.remedy == CityRemedy::Build && need.type == BuildingType::Residential) {
        text = Localization::Key("need_more_citizens_description");
    } else if (need.remedy == CityRemedy::Build) {
        text = Localization::Key(isShop ? "increase_happiness_attract_citizens" : "need_more_happiness_description");
    }
    return {std::move(text), remedy ? remedy->Show() : AnimationBuilder()};
}

} // namespace

std::optional<BuildingSuggestion> TryGetBuildingPropertyWarningSuggestion(Game& game, AnyBuilding& building,
                                                                          BuildingProperty property) {
    const auto warnings = building.GetWarnings();
    // Past this point the list of warnings is not empty, so front() below is valid, and the island
    // that the helpers dereference exists.
    if (std::ranges::find(warnings, property) == warnings.end() || !building.GetBaseIsland() || building.IsReadOnly()) {
        return std::nullopt;
    }
    if (auto suggestion = TrySuggestRequirement(building, property)) {
        return suggestion;
    }
    // A road that can't be started gives no suggestion here, and the search goes on as if the
    // building had one.
    if (auto drawRoad = building.HasRoad() ? nullptr : GameAnimationFactory::TryStartRoadBuilderForBuilding(building)) {
        return BuildingSuggestion{GetRoadTypeRequiredWarningText(building), std::move(drawRoad)};
    }
    // The figure asked for may suffer from another lack. If People is low and RequiredPower is the
    // first warning, the answer is about power.
    if (auto suggestion = TrySuggestRequirement(building, warnings.front())) {
        return suggestion;
    }
    // A building with both roles is treated as commercial, since that is tested first.
    if (dynamic_cast<ICommercialBuilding*>(&building)) {
        return SuggestForCity(game, building, BuildingType::Commercial);
    }
    if (dynamic_cast<IResidentialBuilding*>(&building)) {
        return SuggestForCity(game, building, BuildingType::Residential);
    }
    return std::nullopt;
}

LocalizedString GetRoadTypeRequiredWarningText(const AnyBuilding& building) {
    // Comes before the kind of road, so a walled-in train station is told about the walls and not
    // about its rails.
    if (IsWalledIn(building)) {
        return Localization::Key("building_walled_in");
    }
    const AnyBuildingProperties& kind = building.GetBuildingProperties();
    if (kind.buildingType != BuildingType::TrainStation) {
        return Localization::Key("building_needs_road");
    }
    const auto rails = RoadSettingsAssetCollection::GetAsset(kind.GetFirstRequiredRoadType());
    return Localization::Format(Localization::Key("valid_x_route_required"), {rails->GetLocalizedName()});
}

} // namespace vtl
