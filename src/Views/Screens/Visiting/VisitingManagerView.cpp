#include "Views/Screens/Visiting/VisitingManagerView.h"

#include "Model/Core/Game/Game.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/World/Visiting/VisitingManager.h"
#include "Views/UI/Text/PlayerName.h"
#include "Views/World/HUD/HUDController.h"
#include "Views/World/Overworld/OverworldManagerView.h"

namespace vtl {

void VisitingManagerView::Initialize(Game& game, const PopupViewModel& views) {
    _game = &game;
    _views = views;
    auto& visiting = game.Get<VisitingManager>();
    auto& overworld = views.Get<OverworldManagerView>();
    visiting.LoadVisitingDataStartedEvent.Subscribe(this, &VisitingManagerView::OnLoadVisitingDataStarted);
    visiting.LoadVisitingDataCancelledEvent.Subscribe(&overworld, &OverworldManagerView::OnLoadVisitingDataCancelled);
    visiting.VisitingPlayerChangedEvent.Subscribe(this, &VisitingManagerView::OnVisitingPlayerChanged);
    overworld.OverworldViewChangedEvent.Subscribe(&visiting, &VisitingManager::ForgetLeftCities);
    OnVisitingPlayerChanged();
}

void VisitingManagerView::OnLoadVisitingDataStarted(const std::string& userId) {
    const auto profile =
        _game->GetSurroundings().gameServer.GetPellorServer().GetGameProfileCache().TryGetProfileData(userId);
    _views.Get<OverworldManagerView>().OnLoadVisitingDataStarted(profile ? ToPlayerName(profile->GetDisplayName())
                                                                         : LocalizedString());
}

void VisitingManagerView::OnVisitingPlayerChanged() {
    auto& controller = _views.Get<HUDController>();
    if (const auto hud = std::exchange(_hud, nullptr)) {
        controller.RemoveHUD(*hud);
    }
    if (_game->Get<VisitingManager>().IsVisiting()) {
        _hud = &controller.CreateHUD<IslandVisitingHUDView>("visiting/hud");
        _hud->Initialize(*_game, _views, GameContext::Visiting);
    }
}

} // namespace vtl
