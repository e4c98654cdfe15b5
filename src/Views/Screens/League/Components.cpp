/*
 * Registers the league screen's parts: a HUD button template, two popups with a path each, and the
 * views and animations they are built from. The button's name is appended to a shared list, so a
 * second call would add it twice.
 */
#include "Views/Screens/League/LEILeaderboardInfoPopup.h"
#include "Views/Screens/League/LEILeaderboardPopup.h"
#include "Views/Screens/League/LeaderboardEventIslandViews.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddLeagueComponents(engine::ComponentRegistry& registry) {
    HUDButtonKinds::Get().templateNames.emplace_back("league/event-button");
    AddPopup<LEILeaderboardPopup>(registry, "league/popup");
    AddPopup<LEILeaderboardInfoPopup>(registry, "league/info-popup");
    registry.Add<LeaderboardEventIslandEventView, LEILeaderboardHUDButton, LEILeagueHeaderView, LEILeaderboardEntryView,
                 LEILeaderboardElementView, LEILeaderboardRecyclerLayout, LEIRankChangedAnimation,
                 LEIReceiveRewardsAnimation>();
}

} // namespace vtl
