/*
 * Describes the data of the leaderboard event: what is counted as score, which leagues can be
 * reached and which assets are loaded. The alias at the end joins them into the live-ops event on
 * which LeaderboardEventIslandEvent is built.
 */
#pragma once

#include "Model/EventIslands/Events/EventIslandEventBaseAssets.h"
#include "Model/EventIslands/Events/PlayableEventIslandProperties.h"
#include "Model/EventIslands/League/LEILeaguesProperties.h"

#include <optional>
#include <vector>

namespace vtl {

// A new kind needs a case in ToCurrencyType or in GetLeaderboardScore; otherwise it scores 0 and
// logs an error.
ENUM(EventLeaderboardScoreType, Unknown = -1, Happiness, Population, Employees, Currency_LEI_Cranes, Currency_LEI_Cash,
     Currency_LEI_Points)

std::optional<CurrencyType> ToCurrencyType(EventLeaderboardScoreType scoreType); // if that is what it counts

struct LeaderboardEventIslandEventProperties : PlayableEventIslandProperties {
    LeaderboardEventIslandEventProperties(const PropertyDictionary& root, const Properties& main);

    // Of all leagues, each once.
    BuildingKinds GetBuildingRewards() const;
    std::vector<CurrencyType> GetCurrencyRewards() const;

    // A reference, so the building definitions must outlive these properties.
    const AnyBuildingProperties& helpPanelRewardBuilding;
    EventLeaderboardScoreType leaderboardScoreType;
    LEILeaguesProperties leagues;
};

struct LeaderboardEventIslandEventAssets : EventIslandEventBaseAssets {
    void VisitFields(engine::FieldBinder& binder);

    RemoteCurrencyAssets eventPointsCurrencyAssets;
    RemoteHelpPanelAssets panelThreeAssets;
    RemoteLocalizationAsset panelFourText;
};

using LeaderboardEventIslandLiveOpsEvent =
    GameplayLiveOpsEvent<LiveOpsEventType::LeaderboardEventIsland, LeaderboardEventIslandEventAssets,
                         LeaderboardEventIslandEventProperties>;

} // namespace vtl
