/*
 * Declares a component that handles a level bar and several currency bars as one unit, set up and
 * taken down together, with a separate switch for the buttons that add currency. Its references
 * must be bound before Initialize, which uses them unchecked.
 */
#pragma once

#include "Engine/Interface/Button.h"
#include "Views/UI/CurrencyBars/CurrencyBarView.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"
#include "Views/World/HUD/LevelBarView.h"

namespace vtl {

// The wallet above the wheel.
class WheelOfFortunePopupCurrencyBarsView : public engine::Component {
public:
    FIELDS(engine::Component, _levelBar, _cashBar, _goldBar, _tokenBar, _addCashButton, _addGoldButton, _targetFinder)

    void Initialize(const Game& game, InputDisableRequestHandler& input);
    void Deinitialize();
    void SetShopAllowed(bool isAllowed);

private:
    engine::Ref<LevelBarView> _levelBar;
    engine::Ref<CurrencyBarView> _cashBar, _goldBar, _tokenBar;
    engine::Ref<engine::Button> _addCashButton, _addGoldButton;
    engine::Ref<CurrencyAnimatorTargetFinder> _targetFinder;
};

} // namespace vtl
