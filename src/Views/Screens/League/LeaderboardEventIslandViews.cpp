/*
 * Passes arrival on the island and a tap on the HUD button on to the league event, which opens the
 * leaderboard popup.
 */
#include "Views/Screens/League/LeaderboardEventIslandViews.h"

#include "Model/Core/Game/Game.h"
#include "Model/EventIslands/League/LeaderboardEventIslandEvent.h"
#include "Model/Tutorials/TutorialManager.h"

namespace vtl {

void LeaderboardEventIslandEventView::OnIslandEntered() {
    // A cast to a reference throws when the tracked event is of another kind, so this view must
    // only be used for league events.
    auto& event = dynamic_cast<LeaderboardEventIslandEvent&>(*GetTrackedEvent());
    event.TryAutoShowLeaderboardPopup(GetGame().Get<TutorialManager>().WasTutorialLastShownForEvent(
        TutorialType::LEI_Intro, event.GetUniqueIdentifier()));
}

void LEILeaderboardHUDButton::OnClicked() {
    GetEvent<LeaderboardEventIslandEvent>().OpenLeaderboardPopup();
}

} // namespace vtl
