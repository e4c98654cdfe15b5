/*
 * Works out what holds back homes, shops or happiness, and what helps. The Find that is given only
 * figures decides from them and asks about broken buildings through a callback; the other Find
 * supplies that callback by searching the context's islands. FindRemedy turns the answer into
 * advice.
 */
#include "Model/World/ShowMe/CityNeed.h"

#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/ShowMe/GameAnimationFactory.h"

namespace vtl {
namespace {

bool DoesWorkOf(const AnyBuilding& building, BuildingType type) {
    switch (type) {
    case BuildingType::Residential:
        return dynamic_cast<const IResidentialBuilding*>(&building);
    case BuildingType::Commercial:
        return dynamic_cast<const ICommercialBuilding*>(&building);
    case BuildingType::Community:
        return dynamic_cast<const IHappinessBuilding*>(&building);
    default:
        return false;
    }
}

// On the open island first.
AnyBuilding* FindInNeed(Game& game, GameContext context, BuildingType type) {
    const auto isInNeed = [type](const AnyBuilding& building) { return IsInNeed(building, type); };
    for (const BaseIsland* island : GetIslandsOfContext(game, context)) {
        if (AnyBuilding* building = island->GetGridObjectCollection().FindBuilding(isInNeed)) {
            return building;
        }
    }
    return nullptr;
}

} // namespace

bool IsInNeed(const AnyBuilding& building, BuildingType type) {
    return DoesWorkOf(building, type) && BuildingWithMissingRequirementPredicate(building);
}

// The type in the answer may differ from the one asked about. Take 30 employees, 40 jobs, a
// population of 30, a happiness of 50 and housing of 60: nobody is free to work, so homes are
// asked about; if nobody is moving in, the answer is Community, to repair or to build.
CityNeed CityNeed::Find(const ICityStats& city, BuildingType lacking, const IsAnyBroken& isAnyBroken) {
    const auto repairOr = [&](CityRemedy remedy) {
        return CityNeed{lacking, isAnyBroken(lacking) ? CityRemedy::Repair : remedy};
    };
    if (lacking == BuildingType::Commercial) {
        // Also true without any jobs, as 0 >= 0.
        if (city.GetEmployees() >= city.GetJobs()) {
            return {lacking, CityRemedy::Build};
        }
        if (city.GetPopulation() > city.GetEmployees()) { // somebody is looking for work
            return repairOr(CityRemedy::Time);
        }
        // Recurses once at most, as the branch for homes never calls Find. If homes only need
        // time, the answer stays with the shops.
        const CityNeed people = Find(city, BuildingType::Residential, isAnyBroken);
        return people.remedy == CityRemedy::Time ? CityNeed{lacking, CityRemedy::Time} : people;
    }
    if (lacking == BuildingType::Residential) {
        if (city.ArePeopleMovingIn()) {
            return repairOr(CityRemedy::Time);
        }
        if (city.GetHappiness() >= city.GetHousing()) {
            return {lacking, CityRemedy::Build};
        }
        lacking = BuildingType::Community;
    }
    // Homes get here only when happiness is below housing, so Time is left for other types asked
    // about directly.
    return repairOr(city.GetHappiness() < city.GetHousing() ? CityRemedy::Build : CityRemedy::Time);
}

CityNeed CityNeed::Find(Game& game, const ICityStats& city, GameContext context, BuildingType lacking) {
    return Find(city, lacking, [&](BuildingType type) { return FindInNeed(game, context, type) != nullptr; });
}

std::optional<Advice> CityNeed::FindRemedy(Game& game, GameContext context) const {
    if (remedy == CityRemedy::Build) {
        return Advice::Find(game, context, Wish::ForMore(type));
    }
    // Searched anew, so a building repaired since Find gives no advice.
    AnyBuilding* broken = remedy == CityRemedy::Repair ? FindInNeed(game, context, type) : nullptr;
    return broken ? std::optional(Advice{.step = AdviceStep::Repair, .building = broken}) : std::nullopt;
}

} // namespace vtl
