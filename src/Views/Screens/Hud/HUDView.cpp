/*
 * Wires the main HUD to the game: level, currencies, cranes, city stats and the buttons.
 * OnInitialized hands each bar its managers and registers the level, gold, cash and crane bars
 * with the target finder, so that flying currencies know where to land. The buttons come last, one
 * for each template name collected in HUDButtonKinds. UpdateVisibility decides separately whether
 * the whole HUD is active, from the island in view and the context of the overworld.
 */
#include "Views/Screens/Hud/HUDView.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Engine/Base/Log.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Features/Offers/CraneOfferManager.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Map/OverworldManager.h"
#include "Views/Screens/Hud/HUDCraneOffer.h"
#include "Views/Screens/Presents/PresentsEventViews.h"
#include "Views/UI/CurrencyBars/CurrencyBarView.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"
#include "Views/UI/HUD/HUDRegion.h"
#include "Views/World/CityStats/CityStatsBar.h"
#include "Views/World/HUD/CraneBarView.h"
#include "Views/World/HUD/HUDButton.h"
#include "Views/World/HUD/LevelBarView.h"
#include "Views/World/Islands/IslandsManagerView.h"

namespace vtl {

void HUDView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _levelView, _goldCurrencyBar, _cashCurrencyBar, _craneCurrencyBar, _buyCraneRegion,
                _cityStatsBars);
}

void HUDView::OnInitialized() {
    Game& game = GetGame();
    _levelView->Initialize(game, GetViews().Get<InputDisableRequestHandler>());
    GetTargetFinder().RegisterDynamicCurrencyAnimationTarget(CurrencyType::XP,
                                                             _levelView->GetCurrencyAnimationTarget());
    InitializeCurrencyBar(*_goldCurrencyBar, CurrencyType::Gold);
    InitializeCurrencyBar(*_cashCurrencyBar, CurrencyType::Cash);
    _craneCurrencyBar->Initialize(game.Get<CraneManager>(), game.Get<PopupManager>());
    _craneCurrencyBar->AddTo(GetTargetFinder());
    // Whether cranes can be bought from here is a feature flag, read once at this point; a later
    // change of the flag doesn't reach the region.
    _buyCraneRegion->SetRegionEnabled(GetSection<FeatureFlagProperties>(game).cranesCanBuyFromHUDEnabled.GetValue(),
                                      true);
    Get<HUDCraneOffer>().Initialize(game.Get<CraneOfferManager>());
    Get<PresentsEventCurrencyBar>().Initialize(*this);
    _cityStatsBars->Initialize(game, game.Get<GameState>(), GameContext::Default);

    for (const auto& name : HUDButtonKinds::Get().templateNames) {
        // The guard goes around each button rather than around the loop, so it covers one template
        // at a time.
        engine::Guard("HUDView", [&] { AddButton(name); });
    }
}

void HUDView::InitializeCurrencyBar(HUDCurrencyBar& bar, CurrencyType type) const {
    const Game& game = GetGame();
    bar.Initialize(type, game.Get<Balance>(), game.Get<LiveOps>().GetLiveOpsEventQueryManager(),
                   OpenIAPShopBehaviour(game.Get<PopupManager>()));
    // The target is the bar's inner view, not the HUD bar that wraps it.
    GetTargetFinder().RegisterDynamicCurrencyAnimationTarget(bar.GetCurrencyBarView());
}

void HUDView::UpdateVisibility() {
    const BaseIslandView* view = GetViews().Get<IslandsManagerView>().GetCurrentIslandView();
    const BaseIsland* island = view ? view->GetIsland() : nullptr;
    // No view at all counts as the map, not as another island. A view without an island does count
    // as another one, and so does an island whose context isn't Default.
    const bool isOtherIsland = view && (!island || island->GetGameContext() != GameContext::Default);
    // Both must hold: with no island open, the context of the overworld alone decides, so the map
    // of another context hides this HUD.
    GetObject().SetActive(!isOtherIsland && GetGame().Get<OverworldManager>().GetGameContext() == GameContext::Default);
}

} // namespace vtl
