#pragma once

#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Scene/Component.h"
#include "Views/UI/Frames/KindStyles.h"
#include "Views/World/Roads/RoadDirectionView.h"
#include "Views/World/Tiles/BuildingUnderlay.h"

#include <memory>
#include <vector>

namespace vtl {

class BuildingPreview;

// What lies on the ground below a building that is being placed: its floor, arrows that invite to drag it, the places
// where roads join it, and how far it reaches. Stands at the front corner of the lot.
class PreviewLot : public engine::Component {
public:
    FIELDS(engine::Component, _buildingTileTransforms, _grid, _floor, _hole, _rim, _arrowNW, _arrowNE, _arrowSW,
           _arrowSE, _boostUnderlay, _powerUnderlay, _roadConnectionDirectionViewTemplate,
           _roadConnectionDirectionViewParent)

    static engine::Vector2 GetCenter(GridSize size);

    // It stays below all parts of the building, whose lowest order is given.
    void Initialize(const BuildingPreview& preview, int lowestOrder);

    void UpdateSurfaceTypeSprites(const BuildingPreview& preview);
    void UpdateRoadConnectionArrows(const BuildingPreview& preview);
    void SetColor(engine::Color color);

private:
    void PlaceArrows(GridSize size);

    // Their x axis runs along the lot's right edge, their y axis along its left one.
    std::vector<engine::Ref<engine::SceneObject>> _buildingTileTransforms;
    engine::Ref<engine::SceneObject> _grid; // helps to meet a road
    engine::Ref<engine::SpriteRenderer> _floor, _hole, _rim;
    engine::Ref<engine::SpriteRenderer> _arrowNW, _arrowNE, _arrowSW, _arrowSE;
    engine::Ref<AnimatedBuildingUnderlay> _boostUnderlay;
    engine::Ref<BuildingUnderlay> _powerUnderlay;
    engine::Ref<engine::SceneObject> _roadConnectionDirectionViewTemplate, _roadConnectionDirectionViewParent;

    std::shared_ptr<const SurfaceTypeStyleSettings> _surfaceTypeSprites;
    int _lowestArrowOrder = 0;
};

} // namespace vtl
