#pragma once

#include "Engine/Graphics/SpriteRenderer.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Views/World/Renderers/BuildingImageDefinition.h"

namespace vtl {

class AnimatedSprite;

// One sprite of something on an island. Drives the sprite renderer beside it, and the animation if there is one.
class GridObjectRenderer : public engine::Component {
public:
    FIELDS(engine::Component, _sortingOrderOffset, _visibilityFlags, _fromGrowth, _toGrowth)

    engine::SpriteRenderer& GetSpriteRenderer() const;
    AnimatedSprite* GetAnimatedSprite() const;
    int GetSortingOrderOffset() const { return _sortingOrderOffset; }
    bool BelongsTo(BuildingVisibilityFlags context) const;
    bool BelongsTo(int growth) const { return growth >= _fromGrowth && growth <= _toGrowth; }

    // Outside the contexts and growth that it belongs to it is never drawn.
    void Initialize(BuildingVisibilityFlags context);
    void SetGrowth(int growth);
    void SetHidden(bool hidden);
    void SetSortingOrder(int order) { GetSpriteRenderer().SetSortingOrder(order + _sortingOrderOffset); }
    void SetPaused(bool paused); // at the first frame
    void SetSprites(const AnimatedSpriteDefinition& definition);

    // Its sprite, or else the first one of its animation, with all that places it.
    BuildingImageChildDefinition GetDefinition(BuildingImageType type) const;

private:
    void UpdateEnabled();

    int _sortingOrderOffset = 0;
    BuildingVisibilityFlags _visibilityFlags = BuildingVisibilityFlags::All;
    int _fromGrowth = 0, _toGrowth = 10; // of a building, see GetGrowth
    int _growth = 0;
    mutable engine::Ref<engine::SpriteRenderer> _spriteRenderer;
    bool _isActive = true;
    bool _isHidden = false;
};

// Particles that are sorted with their grid object: those of the particle renderer beside it.
class GridObjectParticlesRenderer : public engine::Component {
public:
    FIELDS(engine::Component, _sortingOrderOffset)

    engine::Renderer& GetRenderer() const;
    void SetSortingOrder(int order) { GetRenderer().SetSortingOrder(order + _sortingOrderOffset); }
    void SetHidden(bool hidden); // whether its object is switched on is up to others

private:
    int _sortingOrderOffset = 0;
};

} // namespace vtl
