#pragma once

#include "Views/UI/CurrencyBars/CurrencyBarView.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"
#include "Views/World/HUD/CraneBarView.h"
#include "Views/World/HUD/LevelBarView.h"

namespace vtl {

class Game;

// What the player has to pay with, along the top of the shop. What is earned meanwhile flies here.
class BuildingShopPopupCurrencyBarsView : public engine::Component {
public:
    FIELDS(engine::Component, _levelBar, _cashBar, _goldBar, _craneBar, _silverKeyBar, _goldKeyBar, _targetFinder)

    void Initialize(const Game& game, InputDisableRequestHandler& input);
    void Deinitialize();
    void ShowKeys(bool show); // in place of the cranes

private:
    engine::Ref<LevelBarView> _levelBar;
    engine::Ref<CurrencyBarView> _cashBar, _goldBar, _silverKeyBar, _goldKeyBar;
    engine::Ref<PopupCraneBarView> _craneBar;
    engine::Ref<CurrencyAnimatorTargetFinder> _targetFinder;
};

} // namespace vtl
