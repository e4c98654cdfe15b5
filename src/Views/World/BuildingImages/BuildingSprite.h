#pragma once

#include "Engine/Graphics/Renderer.h"
#include "Foundation/SceneObjects/InstancePool.h"
#include "Views/World/Renderers/BuildingImageDefinition.h"

#include <functional>
#include <vector>

namespace engine {
class SpriteRenderer;
}

namespace vtl {

class AnimatedSprite;

// One image of a building sprite. Has a sprite renderer, an animated sprite and a group beside it.
class BuildingSpriteChild : public engine::Component, public IObjectPoolElement {
public:
    void Initialize(const BuildingImageChildDefinition& definition); // all but its place
    void Place(const BuildingImageChildDefinition& definition);
    void Deinitialize() override;

    engine::SpriteRenderer& GetSpriteRenderer() const;
    int GetSortingOrderOffset() const { return _sortingOrderOffset; }
    void SetHidden(bool hidden);
    void SetPaused(bool paused);

private:
    AnimatedSprite& GetAnimation() const;

    int _sortingOrderOffset = 0;
    bool _isHidden = false;
    bool _isPaused = false;
};

// A building in the world without its view: while it is placed, and in its construction yard. See
// world/building-sprite.
class BuildingSprite : public engine::Component {
public:
    FIELDS(engine::Component, _main)

    // Again at any time.
    void Initialize(const GridTileProperties& kind, const BuildingImageData& data, engine::SortingLayer layer,
                    int order);
    void Deinitialize();

    engine::SpriteRenderer& GetSpriteRenderer() const { return _main->GetSpriteRenderer(); }
    // Both 0 without children.
    int GetMinChildSortingOrderOffset() const;
    int GetMaxChildSortingOrderOffset() const;

    void SetFlipped(bool flipped);
    void SetMaterial(const std::shared_ptr<engine::Material>& material);
    void SetColor(engine::Color color);
    void SetHidden(bool hidden);
    void SetPaused(bool paused);
    void SetSortOrder(int order);

protected:
    void OnDestroyed() override { Deinitialize(); }

private:
    void ForEachImage(const std::function<void(BuildingSpriteChild&)>& visit) const;

    engine::Ref<BuildingSpriteChild> _main;
    std::vector<engine::Ref<BuildingSpriteChild>> _children;
};

} // namespace vtl
