#pragma once

#include "Engine/Scene/Component.h"
#include "Views/Screens/Visiting/IslandVisitingHUDView.h"
#include "Views/UI/Popups/PopupViewModel.h"

namespace vtl {

class Game;

// Draws the curtain while a city is fetched, flies on from its map to its first island, and keeps the HUD of the visit
// for as long as that lasts.
class VisitingManagerView : public engine::Component {
public:
    void Initialize(Game& game, const PopupViewModel& views);

private:
    void OnLoadVisitingDataStarted(const std::string& userId);
    void OnVisitingPlayerChanged();
    void OnOverworldViewChanged();

    Game* _game = nullptr;
    PopupViewModel _views;
    engine::Ref<IslandVisitingHUDView> _hud;
    bool _isArriving = false;
};

} // namespace vtl
