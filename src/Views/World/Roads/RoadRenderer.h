#pragma once

#include "Definitions/Roads/RoadType.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Styles/StyleTypes.h"
#include "Model/World/Roads/RoadBase.h"
#include "Views/UI/AnimatedSprites/AnimatedSpriteDefinition.h"

#include <memory>
#include <vector>

namespace vtl {

class IsometricGrid;

// One picture of a road, and the sides that it is drawn for.
struct RoadSpriteData {
    std::shared_ptr<const engine::Sprite> sprite;
    std::shared_ptr<const engine::Sprite> backgroundSprite, foregroundSprite; // stand among the traffic; may be null
    RoadType nw = RoadType::None, ne = RoadType::None, sw = RoadType::None, se = RoadType::None;
    RECORD_FIELDS(sprite, backgroundSprite, foregroundSprite, nw, ne, sw, se)

    std::shared_ptr<const engine::Sprite> pierSprite, seaSprite; // may be null

    int GetConnectionCount(const RoadTile& tile) const; // on how many sides it fits
};

// The pictures of a kind of road or crossing: listed one by one, or sixteen frames for the ways in which it `joins` a
// family of roads. At sea there are sixteen `piers` to go below them, or `seaFrames` in their place.
class RoadTileSprites {
public:
    void VisitFields(engine::FieldBinder& binder);

    const RoadSpriteData& GetRoadSprite(const RoadTile& tile) const; // the first of those that fit best

private:
    std::vector<RoadSpriteData> _pictures;
};

struct RoadTileAssetCollection : AssetCollection<RoadTileAssetCollection, RoadType, RoadTileSprites> {
    static constexpr auto File = "world/road-sprites";
};

// Draws a tile of road.
class RoadRenderer : public engine::Component {
public:
    FIELDS(engine::Component, _mainRenderer)

    void UpdateSprites(const RoadBase& road, const IsometricGrid& grid);
    void SetSortingLayers(engine::SortingLayer mainLayer, engine::SortingLayer layer);
    void SetColor(engine::Color color);
    void SetMaterial(MaterialType type);

    static engine::SortingLayer GetDesiredSortingLayer(const RoadBase& road);

private:
    void ShowPart(engine::Ref<engine::SpriteRenderer>& renderer, std::shared_ptr<const engine::Sprite> sprite,
                  int offset);
    std::vector<engine::SpriteRenderer*> GetRenderers() const;

    engine::Ref<engine::SpriteRenderer> _mainRenderer;
    // Made when a picture has such parts.
    engine::Ref<engine::SpriteRenderer> _backgroundRenderer, _foregroundRenderer, _pierRenderer;
};

} // namespace vtl
