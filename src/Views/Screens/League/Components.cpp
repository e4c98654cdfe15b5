#include "Views/Screens/League/LEILeaderboardInfoPopup.h"
#include "Views/Screens/League/LEILeaderboardPopup.h"
#include "Views/Screens/League/LeaderboardEventIslandViews.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddLeagueComponents(engine::ComponentRegistry& registry) {
    registry.Add<LeaderboardEventIslandEventView>("LeaderboardEventIslandEventView");
    registry.Add<LEILeaderboardHUDButton>("LEILeaderboardHUDButton");
    HUDButtonKinds::Get().templateNames.emplace_back("league/event-button");

    registry.Add<LEILeagueHeaderView>("LEILeagueHeaderView");
    registry.Add<LEILeaderboardEntryView>("LEILeaderboardEntryView");
    registry.Add<LEILeaderboardElementView>("LEILeaderboardElementView");
    registry.Add<LEILeaderboardRecyclerLayout>("LEILeaderboardRecyclerLayout");
    registry.Add<LEIRankChangedAnimation>("LEIRankChangedAnimation");
    registry.Add<LEIReceiveRewardsAnimation>("LEIReceiveRewardsAnimation");
    AddPopup<LEILeaderboardPopup>(registry, "LEILeaderboardPopup", "league/popup");
    AddPopup<LEILeaderboardInfoPopup>(registry, "LEILeaderboardInfoPopup", "league/info-popup");
}

} // namespace vtl
