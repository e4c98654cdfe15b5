/*
 * Connects the model of visits with the overworld and the HUD. A change of the visited player
 * removes the old HUD, creates a new one if a visit is on, and notes in _isArriving that an island
 * is still to be opened. The next change of the overworld view uses up that note and opens the
 * island. Loading is passed on to OverworldManagerView, with the player's name if it is known.
 */
#include "Views/Screens/Visiting/VisitingManagerView.h"

#include "Model/Core/Game/Game.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Visiting/VisitingManager.h"
#include "Model/World/Visiting/VisitingPlayer.h"
#include "Views/UI/Text/PlayerName.h"
#include "Views/World/HUD/HUDController.h"
#include "Views/World/Overworld/OverworldManagerView.h"

#include <algorithm>
#include <utility>

namespace vtl {

void VisitingManagerView::Initialize(Game& game, const PopupViewModel& views) {
    _game = &game;
    _views = views;
    auto& visiting = game.Get<VisitingManager>();
    auto& overworld = views.Get<OverworldManagerView>();
    visiting.LoadVisitingDataStartedEvent.Subscribe(this, &VisitingManagerView::OnLoadVisitingDataStarted);
    // This and the subscription of ForgetLeftCities join model and overworld view directly; this
    // component only makes the connection.
    visiting.LoadVisitingDataCancelledEvent.Subscribe(&overworld, &OverworldManagerView::OnLoadVisitingDataCancelled);
    visiting.VisitingPlayerChangedEvent.Subscribe(this, &VisitingManagerView::OnVisitingPlayerChanged);
    overworld.OverworldViewChangedEvent.Subscribe(&visiting, &VisitingManager::ForgetLeftCities);
    overworld.OverworldViewChangedEvent.Subscribe(this, &VisitingManagerView::OnOverworldViewChanged);
    // Also catches a visit that has begun before these subscriptions were made.
    OnVisitingPlayerChanged();
}

void VisitingManagerView::OnLoadVisitingDataStarted(const std::string& userId) {
    const auto profile =
        _game->GetSurroundings().gameServer.GetPellorServer().GetGameProfileCache().TryGetProfileData(userId);
    // Without a profile in the cache the name is an empty LocalizedString; loading is announced
    // all the same.
    _views.Get<OverworldManagerView>().OnLoadVisitingDataStarted(profile ? ToPlayerName(profile->GetDisplayName())
                                                                         : LocalizedString());
}

void VisitingManagerView::OnVisitingPlayerChanged() {
    auto& controller = _views.Get<HUDController>();
    // The member is emptied before the HUD is removed, so it doesn't refer to a removed one. This
    // also covers the step from one visited player straight to another, where the old HUD must go
    // before the new one comes.
    if (const auto hud = std::exchange(_hud, nullptr)) {
        controller.RemoveHUD(*hud);
    }
    // Set anew with each change of player: the end of a visit makes it false, so the change of
    // view on the way home opens no island.
    _isArriving = _game->Get<VisitingManager>().IsVisiting();
    if (_isArriving) {
        _hud = &controller.CreateHUD<IslandVisitingHUDView>("visiting/hud");
        _hud->Initialize(*_game, _views, GameContext::Visiting);
    }
}

void VisitingManagerView::OnOverworldViewChanged() {
    // Reads and clears the flag in one step. Only the first change of view after an arrival gets
    // past here; without that, later ones would open the island again.
    if (!std::exchange(_isArriving, false)) {
        return;
    }
    auto& islands = _game->Get<VisitingManager>().GetVisitingPlayer()->game->GetIslandsManager();
    const auto isUnlocked = [&islands](const BaseIsland* island) { return islands.IsUnlocked(island->GetIslandId()); };
    // Takes the first unlocked island in the manager's order: if the first is locked and the
    // second is not, the second opens. If all are locked, none is opened.
    if (const auto first = std::ranges::find_if(islands.GetBaseIslands(), isUnlocked);
        first != islands.GetBaseIslands().end()) {
        islands.OpenIsland(*first);
    }
}

} // namespace vtl
