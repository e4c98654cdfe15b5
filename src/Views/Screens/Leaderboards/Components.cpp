/*
 * Registers what the leaderboard screens are built from: the popup, its info popup and the HUD
 * button under their paths, and the views for rows, legends and the list as plain components
 * without a path here.
 */
#include "Views/Screens/Leaderboards/HUDLeaderboardButton.h"
#include "Views/Screens/Leaderboards/LeaderboardInfoPopup.h"
#include "Views/Screens/Leaderboards/LeaderboardItemView.h"
#include "Views/Screens/Leaderboards/LeaderboardPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddLeaderboardsComponents(engine::ComponentRegistry& registry) {
    AddPopup<LeaderboardPopup>(registry, "leaderboard/popup");
    AddPopup<LeaderboardInfoPopup>(registry, "leaderboard/info-popup");
    AddHUDButton<HUDLeaderboardButton>(registry, "leaderboard/hud-button");
    registry.Add<LeaderboardItemBackground, LeaderboardItemView, LeaderboardLegendView, LeaderboardLineView,
                 LeaderboardListView, LeaderboardScoreView>();
}

} // namespace vtl
