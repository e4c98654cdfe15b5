/*
 * Sets up the sign on a piece of land and picks its animated frames by the surface it stands on.
 * The base class is initialized first, because the sprite choice reads the grid object and the
 * grid.
 */
#include "Views/World/Fixtures/ExpansionSignView.h"

#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"
#include "Model/World/Expansions/ExpansionBlock.h"
#include "Model/World/Grid/IsometricGrid.h"
#include "Model/World/Tiles/ExpansionSign.h"
#include "Views/UI/Flights/CurrencyAnimationSource.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Overlays/GridTileIconManager.h"

namespace vtl {

void ExpansionSignView::Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                                   const GridTileViewIslandViewDependencies& islandDependencies) {
    GridTileView::Initialize(tile, dependencies, islandDependencies);
    // The animation source gets the expansion block, not the sign. Any other tile type throws
    // std::bad_cast here.
    GetPart<CurrencyAnimationSource>().Initialize(dynamic_cast<ExpansionSign&>(tile).GetExpansionBlock());
    GetPart<GridTileIconManager>().Initialize(islandDependencies.overlayManager);

    auto& sales = dependencies.liveOpsEventQueryManager.GetQuery(LiveOpsEventType::Expansion);
    sales.ActiveEventChangedEvent.Subscribe(this, [this](const auto&) { UpdateSprites(); });
    UpdateSprites();
}

void ExpansionSignView::UpdateSprites() {
    const SurfaceType surface =
        GetIsometricGridView().GetIsometricGrid().GetSurfaceType(GetGridObject().GetArea().index);
    // Only Water takes the water frames; every other surface falls back to the land ones.
    _animatedSprite->ReplaceSprites(surface == SurfaceType::Water ? _regularWaterSprites : _regularLandSprites);
}

} // namespace vtl
