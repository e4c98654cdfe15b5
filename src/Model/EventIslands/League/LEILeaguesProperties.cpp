/*
 * Reads the leagues of an event from its properties and finds the one that belongs to a rank. The
 * constructor sorts them once, and the lookups rely on that order: the first match wins, and the
 * league before another is the better one.
 */
#include "Model/EventIslands/League/LEILeaguesProperties.h"

#include "Definitions/Buildings/PropertyDictionaryExtensions.h"
#include "Engine/Base/Error.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

LEILeagueProperties ReadLeague(const PropertyDictionary& section, const IBuildingPropertiesList& buildings) {
    LEILeagueProperties league{.baseKey = std::string(section.GetBaseKey()),
                               .leagueType = section.GetProperty<LEILeagueType>("leagueType"),
                               .range = section.GetProperty<Range<std::int64_t>>("range"),
                               .reward = Reward(section.GetOptionalProperty("currencyRewards", Currencies()))};
    // In the properties a maximum of -1 stands for no upper limit. It is replaced here so that
    // ContainsValue needs no special case.
    if (league.range.maximum == -1) {
        league.range.maximum = LEILeagueProperties::Unbounded;
    }
    for (const AnyBuildingProperties* building :
         PropertyDictionaryExtensions::GetOptionalBuildingPropertiesList(section, "buildingRewards", buildings)) {
        league.reward.AddBuilding(*building);
    }
    return league;
}

std::vector<LEILeagueProperties> ReadLeagues(const PropertyDictionary& section,
                                             const IBuildingPropertiesList& buildings) {
    std::vector<LEILeagueProperties> leagues;
    for (const PropertyDictionary* league : section.GetAllNestedWithType("leaderboardEventIslandEventLeague")) {
        leagues.push_back(ReadLeague(*league, buildings));
    }
    return leagues;
}

} // namespace

LEILeaguesProperties::LEILeaguesProperties(std::vector<LEILeagueProperties> leagues) : _leagues(std::move(leagues)) {
    // GetLeagueProperties falls back on the last league and so needs at least one.
    if (_leagues.empty()) {
        throw engine::Error("The event has no leagues.");
    }
    std::ranges::stable_sort(_leagues, {}, [](const LEILeagueProperties& league) { return league.range.minimum; });
}

LEILeaguesProperties::LEILeaguesProperties(const PropertyDictionary& section, const IBuildingPropertiesList& buildings)
    : LEILeaguesProperties(ReadLeagues(section, buildings)) {}

const LEILeagueProperties& LEILeaguesProperties::GetLeagueProperties(std::int64_t rank) const {
    // With ranges 0 to 9 and 5 to 20, rank 7 gets the first league because it is found first. Rank
    // 30 fits neither and gets the last.
    const auto found = std::ranges::find_if(
        _leagues, [rank](const LEILeagueProperties& league) { return league.range.ContainsValue(rank); });
    return found == _leagues.end() ? _leagues.back() : *found;
}

const LEILeagueProperties* LEILeaguesProperties::GetSuperiorLeagueProperties(const LEILeagueProperties& league) const {
    for (std::size_t i = 1; i < _leagues.size(); ++i) {
        // Compared by address, so the league must be a reference into this list; a copy yields
        // null. The best league yields null too, as the search starts at the second.
        if (&_leagues[i] == &league) {
            return &_leagues[i - 1];
        }
    }
    return nullptr;
}

} // namespace vtl
