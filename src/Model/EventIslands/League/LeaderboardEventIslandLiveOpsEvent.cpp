/*
 * Turns the definitions of the leaderboard event into typed properties and binds its remote
 * assets. The score type chosen here decides where the event reads its score, and the leagues
 * supply the rewards that are listed to the rest of the game.
 */
#include "Model/EventIslands/League/LeaderboardEventIslandLiveOpsEvent.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Properties/Properties.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <algorithm>

namespace vtl {

// An empty result is no error: it tells GetLeaderboardScore to look at the island's figures
// instead. It also comes back for Unknown, which is rejected there.
std::optional<CurrencyType> ToCurrencyType(EventLeaderboardScoreType scoreType) {
    switch (scoreType) {
    case EventLeaderboardScoreType::Currency_LEI_Cranes:
        return CurrencyType::LeaderboardEventIsland_Crane;
    case EventLeaderboardScoreType::Currency_LEI_Cash:
        return CurrencyType::LeaderboardEventIsland_Cash;
    case EventLeaderboardScoreType::Currency_LEI_Points:
        return CurrencyType::LeaderboardEventIsland_Points;
    default:
        return std::nullopt;
    }
}

// The base comes first because it provides props.sectionKey, under which the score type and the
// leagues are found. A section without leagues throws, so no properties exist without at least
// one.
LeaderboardEventIslandEventProperties::LeaderboardEventIslandEventProperties(const PropertyDictionary& root,
                                                                             const Properties& main)
    : PlayableEventIslandProperties(root, main, GameContext::LeaderboardEventIslandEvent),
      helpPanelRewardBuilding(ReadHelpPanelRewardBuilding(root, main)),
      leaderboardScoreType(
          root.GetNested(props.sectionKey).GetProperty<EventLeaderboardScoreType>("leaderboardScoreType")),
      leagues(root.GetNested(props.sectionKey), main.Get<BuildingPropertiesList>()) {}

BuildingKinds LeaderboardEventIslandEventProperties::GetBuildingRewards() const {
    BuildingKinds kinds;
    for (const LEILeagueProperties& league : leagues.GetLeaguePropertiesList()) {
        AddCityBuildings(kinds, league.reward);
    }
    return kinds;
}

std::vector<CurrencyType> LeaderboardEventIslandEventProperties::GetCurrencyRewards() const {
    std::vector<CurrencyType> types;
    for (const LEILeagueProperties& league : leagues.GetLeaguePropertiesList()) {
        for (const Currency& currency : league.reward.GetCurrencies().ToCurrencyList()) {
            // Keeps the order of first appearance, beginning with the best league: rewards of A
            // and B, then B and C, give A, B, C.
            if (std::ranges::count(types, currency.ToCurrencyType()) == 0) {
                types.push_back(currency.ToCurrencyType());
            }
        }
    }
    return types;
}

// A new asset field has to be added to this list as well, or the binder never learns of it.
void LeaderboardEventIslandEventAssets::VisitFields(engine::FieldBinder& binder) {
    EventIslandEventBaseAssets::VisitFields(binder);
    BIND_FIELDS(binder, eventPointsCurrencyAssets, panelThreeAssets, panelFourText);
}

} // namespace vtl
