/*
 * Keeps the picture of a placed road in step with its model: it is drawn once on initialization
 * and again each time the road raises its change event.
 */
#pragma once

#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Roads/RoadRenderer.h"

namespace vtl {

// A placed tile of road.
class RoadView : public GridObjectView {
public:
    FIELDS(GridObjectView, _roadRenderer)

    void Initialize(RoadBase& road, IsometricGridView& gridView) {
        GridObjectView::Initialize(road, gridView);
        road.RoadTileChangedEvent.Subscribe(this, &RoadView::UpdateSprites);
        UpdateSprites();
    }

private:
    void UpdateSprites() {
        // Initialize accepts nothing but a RoadBase, so the static cast holds.
        _roadRenderer->UpdateSprites(static_cast<const RoadBase&>(GetGridObject()),
                                     GetIsometricGridView().GetIsometricGrid());
    }

    engine::Ref<RoadRenderer> _roadRenderer;
};

} // namespace vtl
