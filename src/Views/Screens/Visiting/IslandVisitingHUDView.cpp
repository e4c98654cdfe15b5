/*
 * Fills the HUD of a visit from the visited player's profile and game, and handles likes, leaving
 * and the way to the map. The HUD view sets up its header, which from then on follows
 * LikesChangedEvent. A click on the heart shows the like at once and then passes it to the likes
 * manager. UpdateVisibility decides from the island in view and the world map whether the HUD is
 * seen.
 */
#include "Views/Screens/Visiting/IslandVisitingHUDView.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Map/OverworldManager.h"
#include "Model/World/Visiting/VisitingManager.h"
#include "Model/World/Visiting/VisitingPlayer.h"
#include "Views/UI/Text/PlayerName.h"
#include "Views/World/Islands/IslandsManagerView.h"
#include "Views/World/Islands/VisitingIslandView.h"
#include "Views/World/Map/WorldMapView.h"

namespace vtl {

void IslandVisitingHUDHeader::Initialize(VisitingManager& visiting, std::shared_ptr<const VisitingPlayer> player,
                                         PopupManager& popups) {
    _visitingManager = &visiting;
    _popups = &popups;
    _player = player;
    _playerNameLabel->SetLocalizedString(ToPlayerName(player->profile->GetDisplayName()));
    visiting.GetVisitingLikesManager().LikesChangedEvent.Subscribe(this, &IslandVisitingHUDHeader::OnLikesChanged);
    // Draws the first count and heart through the same path as later changes; the id matches, as
    // it comes from the same player.
    OnLikesChanged(player->profile->GetUserId());
}

void IslandVisitingHUDHeader::OnLikesChanged(const std::string& userId) {
    // The event names the player whose likes have changed. Others are skipped, and so is the shown
    // one if the visit's data is gone by now.
    if (const auto player = _player.lock(); player && player->profile->GetUserId() == userId) {
        _likeCountLabel->SetLocalizedString(Localization::Integer(player->profile->GetVisitingLikeAmount()));
        ShowLikes(_visitingManager->GetVisitingLikesManager().HasLikedUser(userId));
    }
}

void IslandVisitingHUDHeader::ShowLikes(bool hasLiked) {
    _likeButton->SetInteractable(!hasLiked);
    _hasNotLikedYetTweener->PlayOrStop(!hasLiked);
}

void IslandVisitingHUDHeader::OnLikeClicked() {
    if (const auto player = _player.lock()) {
        // Shown before TryAddLike has an answer. This also locks the button, so that a second
        // click can't send the like again.
        ShowLikes(true);
        _likedTweener->PlayFromStart();
        // Asks for the error popup when the likes manager calls back.
        const engine::Callback<> tell(
            this, [this] { _popups->RequestInActiveSequence(GenericPopupRequest::PellorErrorPopup({})); });
        _visitingManager->GetVisitingLikesManager().TryAddLike(player->profile->GetUserId(), tell);
    }
}

void IslandVisitingHUDHeader::OnCloseClicked() {
    _visitingManager->StopVisiting();
}

void IslandVisitingWorldMapButton::OnClicked() {
    // Closes the island in whichever islands manager the overworld has as its current one, so the
    // button needs no knowledge of whose city that is.
    GetGame().Get<OverworldManager>().GetCurrentIslandsManager().CloseCurrentIsland();
}

void IslandVisitingHUDView::OnInitialized() {
    auto& visiting = GetGame().Get<VisitingManager>();
    // Needs a visit under way. VisitingManagerView sees to that: it creates this HUD only if
    // IsVisiting holds.
    const auto& player = visiting.GetVisitingPlayer();
    _header->Initialize(visiting, player, GetGame().Get<PopupManager>());
    _levelLabel->SetLocalizedString(Localization::Integer(player->profile->GetPlayerLevel()));
    // The first game is the one this view was initialized with, the second that of the visited
    // player.
    _cityStats->Initialize(GetGame(), *player->game, GameContext::Visiting);
    AddButton("ads/hud-video-button");
    AddButton("downloads/hud-button");
}

void IslandVisitingHUDView::UpdateVisibility() {
    const BaseIslandView* view = GetViews().Get<IslandsManagerView>().GetCurrentIslandView();
    // No island in view is not another island: with a null view the world map alone decides. With
    // a view that is not a VisitingIslandView the HUD hides, even if the map still says that it is
    // visiting.
    const bool isOtherIsland = view && !dynamic_cast<const VisitingIslandView*>(view);
    GetObject().SetActive(!isOtherIsland && GetViews().Get<WorldMapView>().IsVisiting());
}

} // namespace vtl
