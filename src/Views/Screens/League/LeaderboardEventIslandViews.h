#pragma once

#include "Views/Screens/EventIslands/EventIslandEventView.h"
#include "Views/Screens/EventIslands/EventIslandHUDButtons.h"

namespace vtl {

// Greets the player on the island with the leaderboard, unless the tutorial is still to do that.
class LeaderboardEventIslandEventView : public EventIslandEventView {
private:
    void OnIslandEntered() override;
};

class LEILeaderboardHUDButton : public EventIslandHUDButton {
public:
    void OnClicked() override;
};

} // namespace vtl
