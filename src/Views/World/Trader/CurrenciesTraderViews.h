#pragma once

#include "Engine/Interface/Graphic.h"
#include "Model/Economy/Trader/CurrenciesTrader.h"
#include "Views/World/Overlays/GridTileIconManager.h"
#include "Views/World/Tiles/GridTileView.h"

namespace vtl {

// What floats over the trader: what he waits for, or how long his offer holds.
class CurrenciesTraderIconManager : public engine::Component {
public:
    FIELDS(engine::Component, _gridTileIconManager)

    void Initialize(OverlayManager& overlayManager) { _gridTileIconManager->Initialize(overlayManager); }
    // Again at any time. Without a trader there are no icons, without an action they can't be tapped.
    void InitializeCurrenciesTrader(CurrenciesTrader* trader, engine::Callback<> onPressed = {});

    engine::Event<> TraderChangedEvent; // his state or his offer, and at first

private:
    void UpdateVisuals();
    void OnUnlockStateChanged(UnlockStateType) { UpdateVisuals(); }
    void OnAttentionChanged(bool) { UpdateVisuals(); }

    engine::Ref<GridTileIconManager> _gridTileIconManager;
    engine::Ref<CurrenciesTrader> _trader;
    engine::Callback<> _onPressed;
};

// The trader's hut: boarded up until he comes, and with his wares in front of it while he has an offer.
class CurrenciesTraderBuildingView : public GridTileView {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    void Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                    const GridTileViewIslandViewDependencies& islandDependencies) override;

private:
    void UpdateLook();

    engine::Ref<engine::SceneObject> _wares, _closedStall;
    engine::Ref<CurrenciesTrader> _trader;
};

// His boat on the world map.
class CurrenciesTraderWorldMapView : public engine::Component {
public:
    FIELDS(engine::Component, _picture, _iconManager)

    void Initialize(OverlayManager& overlayManager);
    void InitializeCurrenciesTrader(CurrenciesTrader* trader); // hidden without one

private:
    void UpdateVisuals();

    engine::Ref<engine::Graphic> _picture;
    engine::Ref<CurrenciesTraderIconManager> _iconManager;
    engine::Ref<CurrenciesTrader> _trader;
};

} // namespace vtl
