#pragma once

#include "Foundation/Styles/StyleTypes.h"
#include "Views/World/Renderers/GridObjectRenderer.h"

#include <functional>
#include <vector>

namespace vtl {

struct MaterialAssetSettings;

// What takes the place of the pure red, green and blue of a colourable sprite.
struct ColorScheme {
    engine::Color one{1, 0, 0, 1}, two{0, 1, 0, 1}, three{0, 0, 1, 1};

    RECORD_FIELDS(one, two, three)
};

// How far a building has grown, from 0 to 10: its level, if the last one were 10.
int GetGrowth(const GridTileProperties& kind, int level);

// All sprites and particles of something on an island, as one. Whatever is set reaches its accessories too, also those
// that aren't shown, so it can be set in any order.
class GridObjectRendererGroup : public engine::Component {
public:
    FIELDS(engine::Component, _mainRenderer, _childRenderers, _particlesRenderers, _sortingOrderOffset,
           _previewSurfaceTypeOverride, _hasVFX)

    GridObjectRenderer& GetMainRenderer() const { return *_mainRenderer; }
    const std::vector<engine::Ref<GridObjectRenderer>>& GetChildRenderers() const { return _childRenderers; }
    bool IsHidden() const { return !_mainRenderer->GetSpriteRenderer().IsEnabled(); }
    bool IsAnimationPlaying() const;

    void Initialize(BuildingVisibilityFlags context);
    virtual void SetSortingOrder(int order);
    virtual void SetSortingLayer(engine::SortingLayer layer);
    virtual void SetHidden(bool hidden);
    void SetPaused(bool paused);
    void SetGrowth(int growth); // of its own parts
    void SetSyncedLoopFrameOffset(int offset);
    // Particles keep their colour and material.
    void SetColor(engine::Color color);
    void SetMaterial(const MaterialAssetSettings& settings);
    void SetMaterial(MaterialType type);
    // Of the main renderer alone, once it has a colourable material.
    void SetColorScheme(const ColorScheme& scheme);

    virtual BuildingImageDefinition GetImageDefinition(const GridTileProperties& kind, const BuildingImageData& data,
                                                       BuildingVisibilityFlags context) const;
    // Those of its children that belong to the context and growth, after its main renderer if that is an accessory.
    void AddImages(std::vector<BuildingImageChildDefinition>& images, BuildingVisibilityFlags context, int growth,
                   bool isAccessory) const;

protected:
    virtual void ForEachAccessory(const std::function<void(GridObjectRendererGroup&)>& visit) const {}
    void ForEachRenderer(const std::function<void(GridObjectRenderer&)>& visit) const; // those of accessories too

private:
    engine::Ref<GridObjectRenderer> _mainRenderer;
    std::vector<engine::Ref<GridObjectRenderer>> _childRenderers;
    std::vector<engine::Ref<GridObjectParticlesRenderer>> _particlesRenderers;
    int _sortingOrderOffset = 0;                                 // puts an oblong lot between its neighbours
    SurfaceType _previewSurfaceTypeOverride = SurfaceType::None; // the floor of its pictures, if not that of its kind
    bool _hasVFX = false;                                        // its pictures tell that it has effects
};

// Every view on an island.
class IRenderedGridObjectView {
public:
    virtual ~IRenderedGridObjectView() = default;
    virtual GridObjectRendererGroup& GetRendererGroup() const = 0;
};

} // namespace vtl
