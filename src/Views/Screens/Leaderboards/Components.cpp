#include "Views/Screens/Leaderboards/HUDLeaderboardButton.h"
#include "Views/Screens/Leaderboards/LeaderboardInfoPopup.h"
#include "Views/Screens/Leaderboards/LeaderboardItemView.h"
#include "Views/Screens/Leaderboards/LeaderboardPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddLeaderboardsComponents(engine::ComponentRegistry& registry) {
    registry.Add<LeaderboardItemBackground>("LeaderboardItemBackground");
    registry.Add<LeaderboardItemView>("LeaderboardItemView");
    registry.Add<LeaderboardLegendView>("LeaderboardLegendView");
    registry.Add<LeaderboardLineView>("LeaderboardLineView");
    registry.Add<LeaderboardListView>("LeaderboardListView");
    registry.Add<LeaderboardScoreView>("LeaderboardScoreView");
    AddPopup<LeaderboardPopup>(registry, "LeaderboardPopup", "leaderboard/popup");
    AddPopup<LeaderboardInfoPopup>(registry, "LeaderboardInfoPopup", "leaderboard/info-popup");
    AddHUDButton<HUDLeaderboardButton>(registry, "HUDLeaderboardButton", "leaderboard/hud-button");
}

} // namespace vtl
