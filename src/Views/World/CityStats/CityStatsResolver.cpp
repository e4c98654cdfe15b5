#include "Views/World/CityStats/CityStatsResolver.h"

#include "Engine/Base/Log.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/ShowMe/GameAnimationFactory.h"

namespace vtl::CityStatsResolver {
namespace {

// Workers need homes, and those who live there need happiness.
BuildingType FindCause(const ICityStats& stats, BuildingType type) {
    if (type == BuildingType::Commercial && (stats.GetHousing() < stats.GetJobs() || !stats.AreWorkersComing())) {
        type = BuildingType::Residential;
    }
    return type == BuildingType::Residential && stats.GetHappiness() < stats.GetHousing() ? BuildingType::Community
                                                                                          : type;
}

template <class Role>
bool IsAnyInNeed(Game& game, GameContext context) {
    return GameAnimationFactory::RepairBuilding<Role>(context)(game).has_value();
}

// Whether nothing is wrong: the buildings are only filling up.
bool IsFillingUp(Game& game, const ICityStats& stats, GameContext context, BuildingType cause) {
    if (cause == BuildingType::Commercial) {
        return stats.GetEmployees() < stats.GetJobs() && !IsAnyInNeed<ICommercialBuilding>(game, context);
    }
    return cause == BuildingType::Residential && stats.GetPopulation() < stats.GetHousing() &&
           !IsAnyInNeed<IResidentialBuilding>(game, context);
}

} // namespace

LocalizedString GetWarningDescription(Game& game, const ICityStats& stats, GameContext context, BuildingType type) {
    const BuildingType cause = FindCause(stats, type);
    const bool isFillingUp = IsFillingUp(game, stats, context, cause);
    switch (cause) {
    case BuildingType::Community:
        return Localization::Key("increase_happiness_attract_citizens");
    case BuildingType::Commercial:
        if (isFillingUp) {
            return Localization::Key("workers_are_coming");
        }
        return stats.GetEmployees() < stats.GetJobs() ? Localization::Key("some_buildings_need_your_attention")
                                                      : Localization::Key("need_more_jobs_description");
    case BuildingType::Residential:
        if (isFillingUp) {
            return Localization::Key("people_are_moving_in");
        }
        return stats.GetPopulation() < stats.GetHousing() ? Localization::Key("some_buildings_need_your_attention")
                                                          : Localization::Key("increase_population_fill_jobs");
    default:
        engine::Log::Error("Failed to resolve city stats warning description for {}", engine::ToText(type));
        return Localization::Key("unknown");
    }
}

AnimationBuilder TryResolveCityStatsWarning(Game& game, const ICityStats& stats, GameContext context,
                                            BuildingType type) {
    using GameAnimationFactory::RepairOrBuildMoreBuildings;
    const BuildingType cause = FindCause(stats, type);
    if (IsFillingUp(game, stats, context, cause)) {
        return {};
    }
    if (cause == BuildingType::Commercial) {
        return RepairOrBuildMoreBuildings<ICommercialBuilding>(context, cause);
    }
    if (cause == BuildingType::Residential) {
        return RepairOrBuildMoreBuildings<IResidentialBuilding>(context, cause);
    }
    if (cause == BuildingType::Community && stats.GetHappiness() < stats.GetHousing()) {
        return RepairOrBuildMoreBuildings<IHappinessBuilding>(context, cause);
    }
    return {};
}

} // namespace vtl::CityStatsResolver
