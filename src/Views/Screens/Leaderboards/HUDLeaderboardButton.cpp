/*
 * Opens the leaderboards from the HUD. If the player isn't authenticated, the login popup is
 * requested instead and is handed a callback that requests the leaderboard popup, so the tap can
 * still lead where it was meant to.
 */
#include "Views/Screens/Leaderboards/HUDLeaderboardButton.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/World/Leaderboards/SimpleLeaderboardScoreSyncers.h"

namespace vtl {

void HUDLeaderboardButton::OnInitialized() {
    FollowRequirement(GetGame().Get<SimpleLeaderboardScoreSyncer>().GetUnlockableFeatureLevelRequirement(),
                      Localization::Key("leaderboard.title"), Localization::Key("leaderboard_tooltip_description"));
}

void HUDLeaderboardButton::OnClicked() {
    if (GetGame().GetSurroundings().gameServer.GetPellorServer().IsAuthenticated()) {
        return RequestPopup(std::make_shared<LeaderboardPopupRequest>());
    }
    auto& popups = GetGame().Get<PopupManager>();
    // Refers to the popup manager and not to the button, so it doesn't depend on the button still
    // being there when the login popup calls it.
    const auto open = [&popups] { popups.RequestInActiveSequence(std::make_shared<LeaderboardPopupRequest>()); };
    RequestPopup(std::make_shared<LoginPopupRequest>(UISpriteType::Leaderboard,
                                                     Localization::Key("quorvel.username.leaderboard"),
                                                     engine::Callback<>(&popups, open)));
}

} // namespace vtl
