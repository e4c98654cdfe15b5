#pragma once

#include "Definitions/Roads/RoadType.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Grid/GridIndex.h"
#include "Model/World/Roads/RoadConnections.h"
#include "Views/World/Renderers/GridObjectRendererGroup.h"

#include <vector>

namespace vtl {

// Four arrows on a tile.
class RoadDirectionView : public engine::Component {
public:
    FIELDS(engine::Component, _nwDirection, _neDirection, _swDirection, _seDirection)

    void Initialize(Direction directions); // shows those
    void SetLayout(RoadConnectionDirectionPreviewType layout);
    void SetSortingLayer(engine::SortingLayer layer);

private:
    engine::SpriteRenderer& GetArrow(Direction side) const;

    engine::Ref<engine::SpriteRenderer> _nwDirection, _neDirection, _swDirection, _seDirection;
};

// Shows where roads can join a tile, with arrows that depend on the kind of road. See world/road-connection.
class RoadConnectionDirectionView : public engine::Component {
public:
    FIELDS(engine::Component, _directionViews, _gridObjectRendererGroup)

    // The index counts from its parent, which stands at the back corner of a grid.
    void Initialize(Direction direction, GridIndex index, RoadType roadType,
                    RoadConnectionDirectionPreviewType previewType, BuildingVisibilityFlags buildingVisibilityFlags);

    void SetSorting(engine::SortingLayer layer, int order);
    void SetHidden(bool hidden) { _gridObjectRendererGroup->SetHidden(hidden); }
    int GetMinChildSortingOrderOffset() const;

private:
    struct RoadTypeSpecificRoadDirectionView {
        RoadType roadTypes = RoadType::None; // that it serves
        engine::Ref<RoadDirectionView> roadDirectionView;
        bool ignoreDirectionPreviewType = false;
        RECORD_FIELDS(roadTypes, roadDirectionView, ignoreDirectionPreviewType)
    };

    std::vector<RoadTypeSpecificRoadDirectionView> _directionViews;
    engine::Ref<GridObjectRendererGroup> _gridObjectRendererGroup;
};

} // namespace vtl
