/*
 * Connects a level bar and three currency bars to the game's model and makes each a target for
 * currency animations. Initialize sets up the bars and registers them with the target finder
 * before it initializes the finder itself; Deinitialize takes the finder down first and the bars
 * after it.
 */
#include "Views/Screens/Wheel/WheelOfFortunePopupCurrencyBarsView.h"

#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"

#include <utility>

namespace vtl {

void WheelOfFortunePopupCurrencyBarsView::Initialize(const Game& game, InputDisableRequestHandler& input) {
    using enum CurrencyType;
    _levelBar->Initialize(game, input);
    _targetFinder->RegisterDynamicCurrencyAnimationTarget(XP, _levelBar->GetCurrencyAnimationTarget());
    // Only the first pair names its type: the element type of the list is deduced from it, and the
    // other two braces convert to it.
    for (const auto& [bar, currency] : {std::pair(_cashBar, Cash), {_goldBar, Gold}, {_tokenBar, Token}}) {
        bar->Initialize(currency, game.Get<Balance>(), OpenIAPShopBehaviour(game.Get<PopupManager>()));
        _targetFinder->RegisterDynamicCurrencyAnimationTarget(*bar);
    }
    _targetFinder->Initialize();
}

void WheelOfFortunePopupCurrencyBarsView::Deinitialize() {
    _targetFinder->Deinitialize();
    _levelBar->Deinitialize();
    for (const auto& bar : {_cashBar, _goldBar, _tokenBar}) {
        bar->Deinitialize();
    }
}

void WheelOfFortunePopupCurrencyBarsView::SetShopAllowed(bool isAllowed) {
    _addCashButton->SetInteractable(isAllowed);
    _addGoldButton->SetInteractable(isAllowed);
}

} // namespace vtl
