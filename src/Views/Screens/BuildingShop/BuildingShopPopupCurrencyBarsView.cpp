/*
 * Sets up the row of currency bars above the shop and registers them as targets for currency
 * animations. Initialize and Deinitialize form a pair around the time that the bars are in use.
 * ShowKeys may be called in between, as it changes visibility and leaves the bars initialized.
 */
#include "Views/Screens/BuildingShop/BuildingShopPopupCurrencyBarsView.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Engine/Scene/SceneObject.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Cranes/CraneManager.h"

namespace vtl {

void BuildingShopPopupCurrencyBarsView::Initialize(const Game& game, InputDisableRequestHandler& input) {
    auto& balance = game.Get<Balance>();
    auto& popups = game.Get<PopupManager>();
    GetObject().SetActive(true);
    _levelBar->Initialize(game, input);
    // Cash and gold lead to the shop for real money, whereas the keys below lead to a popup on
    // earning more.
    _cashBar->Initialize(CurrencyType::Cash, balance, OpenIAPShopBehaviour(popups));
    _goldBar->Initialize(CurrencyType::Gold, balance, OpenIAPShopBehaviour(popups));
    _silverKeyBar->Initialize(CurrencyType::SilverKey, balance, OpenEarnMoreCurrencyPopupBehaviour(popups));
    _goldKeyBar->Initialize(CurrencyType::GoldKey, balance, OpenEarnMoreCurrencyPopupBehaviour(popups));
    _craneBar->Initialize(game.Get<CraneManager>(), popups, GetSection<FeatureFlagProperties>(game));

    // Targets are registered before the finder is initialized. Deinitialize goes the other way and
    // takes down the finder before the bars it refers to.
    for (const auto& bar : {_cashBar, _goldBar, _silverKeyBar, _goldKeyBar}) {
        _targetFinder->RegisterDynamicCurrencyAnimationTarget(*bar);
    }
    _targetFinder->RegisterDynamicCurrencyAnimationTarget(CurrencyType::XP, _levelBar->GetCurrencyAnimationTarget());
    _craneBar->GetCraneBarView().AddTo(*_targetFinder);
    _targetFinder->Initialize();
}

void BuildingShopPopupCurrencyBarsView::Deinitialize() {
    _targetFinder->Deinitialize();
    for (const auto& bar : {_cashBar, _goldBar, _silverKeyBar, _goldKeyBar}) {
        bar->Deinitialize();
    }
    _craneBar->Deinitialize();
    _levelBar->Deinitialize();
}

// Cranes and keys exclude each other, so a single flag switches all three bars.
void BuildingShopPopupCurrencyBarsView::ShowKeys(bool show) {
    _craneBar->GetObject().SetActive(!show);
    _silverKeyBar->GetObject().SetActive(show);
    _goldKeyBar->GetObject().SetActive(show);
}

} // namespace vtl
