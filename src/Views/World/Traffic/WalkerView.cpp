/*
 * Shows or hides a walker's balloon as the model changes it, and lets collected currencies rise as
 * plings under the overlay manager's parent object.
 */
#include "Views/World/Traffic/WalkerView.h"

#include "Foundation/Currencies/Currency.h"
#include "Model/World/Balloons/WalkerBalloon.h"
#include "Model/World/Traffic/Walker.h"
#include "Views/World/Overlays/OverlayManager.h"
#include "Views/World/Traffic/WalkerBalloonView.h"

namespace vtl {

void WalkerView::OnInitialized(const RoadAgentViewDependencies& dependencies) {
    auto& walker = dynamic_cast<Walker&>(GetRoadAgent());
    _plingParent = &dependencies.overlayManager.GetPlingParent();
    _gridTileIconManager->Initialize(dependencies.overlayManager);
    walker.WalkerBalloonChangedEvent.Subscribe(this, &WalkerView::OnBalloonChanged);
    // The walker may already carry a balloon, and the event tells only of later changes.
    OnBalloonChanged(walker.GetWalkerBalloon());
}

// A balloon that has left its walker gives nothing any more.
void WalkerView::OnBalloonChanged(const std::shared_ptr<WalkerBalloon>& balloon) {
    // The balloon is dereferenced below, which relies on getting an icon only when one was asked
    // for.
    if (auto* icon =
            _gridTileIconManager->ToggleIcon<WalkerBalloonView>(GridTileIconType::WalkerBalloon, balloon != nullptr)) {
        // Subscribed before the icon can take a tap, so that no gift is missed. XP has its own
        // sound, other currencies share one.
        balloon->CurrenciesCollectedEvent.Subscribe(this, &WalkerView::OnCurrenciesCollected);
        icon->Initialize(*balloon);
    }
}

void WalkerView::OnCurrenciesCollected(const Currency& currency, const engine::Decimal& multiplier) {
    const Clip clip = currency.IsMatchingName(CurrencyType::XP) ? Clip::CollectXP : Clip::CollectCoinsCash;
    _plingManager->ShowCurrencyPlings(*_plingParent, currency, multiplier, clip);
}

} // namespace vtl
