/*
 * Shows the trader's state in his hut and on the world map. The icon manager alone listens to the
 * trader: on each change it updates the icons and then raises TraderChangedEvent, from which the
 * hut and the map view refresh their own look. Both must subscribe before they hand over the
 * trader, because that call raises the event at once.
 */
#include "Views/World/Trader/CurrenciesTraderViews.h"

#include "Engine/Scene/SceneObject.h"
#include "Model/World/Tiles/CurrenciesTraderBuilding.h"
#include "Views/UI/Images/Materials.h"
#include "Views/World/Overlays/Balloons.h"
#include "Views/World/Tiles/GridTileViewDependencies.h"

#include <utility>

namespace vtl {

void CurrenciesTraderIconManager::InitializeCurrenciesTrader(CurrenciesTrader* trader, engine::Callback<> onPressed) {
    // Leaves the former trader first, so that a repeated call, even with the same one, doesn't
    // subscribe twice.
    if (_trader) {
        _trader->UnlockStateChangedEvent.Unsubscribe(this, &CurrenciesTraderIconManager::OnUnlockStateChanged);
        _trader->AttentionRequiredChangedEvent.Unsubscribe(this, &CurrenciesTraderIconManager::OnAttentionChanged);
    }
    _trader = trader;
    _onPressed = std::move(onPressed);
    if (_trader) {
        _trader->UnlockStateChangedEvent.Subscribe(this, &CurrenciesTraderIconManager::OnUnlockStateChanged);
        // It comes with every change of the offer too.
        _trader->AttentionRequiredChangedEvent.Subscribe(this, &CurrenciesTraderIconManager::OnAttentionChanged);
    }
    // Runs without a trader too, which clears the icons left from the former one.
    UpdateVisuals();
}

void CurrenciesTraderIconManager::UpdateVisuals() {
    using enum GridTileIconType;
    // False without a trader. The branches below rely on this, as they use the trader unchecked
    // once an icon is returned.
    const auto isIn = [this](UnlockStateType state) { return _trader && _trader->GetUnlockState() == state; };
    GridTileIconManager& icons = *_gridTileIconManager;
    if (auto* icon = icons.ToggleIcon<UnlockAtLevelBalloon>(UnlockLevelBalloon, isIn(UnlockStateType::LevelLocked))) {
        icon->Initialize(_onPressed, _trader->GetLevelRequirement());
    }
    icons.ToggleButtonIcon(ExpansionBalloon, isIn(UnlockStateType::ExpansionLocked), _onPressed);
    const bool hasOffer = isIn(UnlockStateType::Unlocked) && _trader->GetCurrentOffer();
    // The class is qualified because the using enum above brings in an enumerator of the same
    // name.
    if (auto* icon = icons.ToggleIcon<vtl::CurrenciesTraderBalloon>(CurrenciesTraderBalloon, hasOffer)) {
        icon->Initialize(_onPressed, _trader->GetCurrentOffer()->GetEndTime(), _trader->RequiresAttention());
    }
    // Raised last, so that listeners find the icons already up to date.
    TraderChangedEvent.Raise();
}

void CurrenciesTraderBuildingView::VisitFields(engine::FieldBinder& binder) {
    GridTileView::VisitFields(binder);
    BIND_FIELDS(binder, _wares, _closedStall);
}

void CurrenciesTraderBuildingView::Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                                              const GridTileViewIslandViewDependencies& islandDependencies) {
    _trader = &dynamic_cast<CurrenciesTraderBuilding&>(tile).GetCurrenciesTrader();
    GridTileView::Initialize(tile, dependencies, islandDependencies);
    // With a disabled trader the whole hut is switched off and its icons are never set up, so
    // nothing here listens for changes.
    GetObject().SetActive(_trader->IsCurrenciesTraderEnabled());
    if (_trader->IsCurrenciesTraderEnabled()) {
        auto& icons = GetPart<CurrenciesTraderIconManager>();
        icons.TraderChangedEvent.Subscribe(this, &CurrenciesTraderBuildingView::UpdateLook);
        icons.Initialize(islandDependencies.overlayManager);
        // Must stay last: it raises the event that draws the hut for the first time, and needs the
        // icon manager to have its overlays.
        icons.InitializeCurrenciesTrader(_trader.Get(), GetPressCallback());
    }
}

void CurrenciesTraderBuildingView::UpdateLook() {
    const bool isClosed = _trader->GetUnlockState() != UnlockStateType::Unlocked;
    SetVeiled(isClosed);
    _closedStall->SetActive(isClosed);
    // The wares depend on the offer alone, not on whether the stall is closed.
    _wares->SetActive(_trader->GetCurrentOffer() != nullptr);
}

// Call this before InitializeCurrenciesTrader, or the first update won't reach UpdateVisuals.
void CurrenciesTraderWorldMapView::Initialize(OverlayManager& overlayManager) {
    _iconManager->Initialize(overlayManager);
    _iconManager->TraderChangedEvent.Subscribe(this, &CurrenciesTraderWorldMapView::UpdateVisuals);
}

void CurrenciesTraderWorldMapView::InitializeCurrenciesTrader(CurrenciesTrader* trader) {
    // A disabled trader counts as none. The member is set before the call below, since the event
    // comes back into UpdateVisuals, which reads it.
    _trader = trader && trader->IsCurrenciesTraderEnabled() ? trader : nullptr;
    _iconManager->InitializeCurrenciesTrader(_trader.Get());
}

void CurrenciesTraderWorldMapView::UpdateVisuals() {
    GetObject().SetActive(bool(_trader));
    const bool isUnlocked = _trader && _trader->GetUnlockState() == UnlockStateType::Unlocked;
    ApplyMaterial(*_picture, isUnlocked ? MaterialType::UI_Transparent : MaterialType::UI_TransparentGreyscale);
}

} // namespace vtl
