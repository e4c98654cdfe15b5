/*
 * Decides whether one sprite is drawn and keeps its animation in step. Context, growth and hiding
 * each have a setter that stores its own condition and then calls UpdateEnabled, which combines
 * them, so these setters can come in any order. GetDefinition goes the other way and reads the
 * renderer, transform and animation into a plain record. The particle counterpart at the end keeps
 * no such state and passes its calls straight on.
 */
#include "Views/World/Renderers/GridObjectRenderer.h"

#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Views/UI/AnimatedSprites/AnimatedSprite.h"

#include <algorithm>

namespace vtl {

engine::SpriteRenderer& GridObjectRenderer::GetSpriteRenderer() const {
    // Looked up at first use and then kept, so const methods such as GetDefinition work before
    // Initialize has run.
    if (!_spriteRenderer) {
        _spriteRenderer = GetObject().GetComponent<engine::SpriteRenderer>();
    }
    return *_spriteRenderer;
}

AnimatedSprite* GridObjectRenderer::GetAnimatedSprite() const {
    return GetObject().GetComponent<AnimatedSprite>();
}

bool GridObjectRenderer::BelongsTo(BuildingVisibilityFlags context) const {
    return EnumExtensions::Contains(_visibilityFlags, context);
}

void GridObjectRenderer::Initialize(BuildingVisibilityFlags context) {
    _isActive = BelongsTo(context);
    // Growth starts at 0, so a part with _fromGrowth 3 goes off here and waits for SetGrowth with
    // 3 or more.
    UpdateEnabled();
}

void GridObjectRenderer::SetGrowth(int growth) {
    _growth = growth;
    UpdateEnabled();
}

void GridObjectRenderer::SetHidden(bool hidden) {
    _isHidden = hidden;
    UpdateEnabled();
}

// Comes after all that plays or stops the animation, since that shows the sprite.
void GridObjectRenderer::UpdateEnabled() {
    const bool isDrawn = _isActive && !_isHidden && BelongsTo(_growth);
    if (auto* animation = GetAnimatedSprite()) {
        // A single frame is a still picture that the sprite renderer shows alone, so the animation
        // runs only from two frames on.
        animation->SetEnabled(isDrawn && animation->GetDefinition().sprites.size() > 1);
    }
    GetSpriteRenderer().SetEnabled(isDrawn);
}

void GridObjectRenderer::SetPaused(bool paused) {
    auto* animation = GetAnimatedSprite();
    // Without frames there is nothing to stop or play, and the renderer keeps its sprite.
    if (!animation || animation->GetDefinition().sprites.empty()) {
        return;
    }
    paused ? animation->Stop() : animation->Play();
    UpdateEnabled();
}

void GridObjectRenderer::SetSprites(const AnimatedSpriteDefinition& definition) {
    // Set directly, so that an object without an animation shows the first frame too. An empty
    // definition clears the sprite.
    GetSpriteRenderer().SetSprite(definition.sprites.empty() ? nullptr : definition.sprites.front());
    if (auto* animation = GetAnimatedSprite()) {
        animation->Play(definition);
        // The number of frames may have changed: going from one to four must switch the animation
        // on, and a hidden sprite must stay hidden after Play.
        UpdateEnabled();
    }
}

BuildingImageChildDefinition GridObjectRenderer::GetDefinition(BuildingImageType type) const {
    const auto& renderer = GetSpriteRenderer();
    BuildingImageChildDefinition definition{.imageType = type,
                                            .sprite = renderer.GetSprite(),
                                            .color = renderer.GetColor(),
                                            .position = GetTransform().GetPosition(),
                                            .localScale = GetTransform().GetLocalScale(),
                                            .flipX = renderer.IsFlippedX(),
                                            .flipY = renderer.IsFlippedY(),
                                            .sortingOrderOffset = _sortingOrderOffset};
    if (const auto* animation = GetAnimatedSprite()) {
        definition.animation = animation->GetDefinition();
        const auto& frames = definition.animation->sprites;
        // Frames may be null, so {null, A, B} gives A. If no frame has a sprite the result has
        // none either, which callers must check.
        const auto first = std::ranges::find_if(frames, [](const auto& frame) { return frame != nullptr; });
        if (!definition.sprite && first != frames.end()) {
            definition.sprite = *first;
        }
    }
    if (const auto* group = GetObject().GetComponent<AnimatedSpriteGroup>()) {
        definition.animationGroup = group->GetAnimationDefinitions();
    }
    return definition;
}

// Acts on the particle system, while sorting acts on the renderer beside it, so the object needs
// both.
void GridObjectParticlesRenderer::SetHidden(bool hidden) {
    GetObject().GetComponent<engine::ParticleSystem>()->SetEnabled(!hidden);
}

engine::Renderer& GridObjectParticlesRenderer::GetRenderer() const {
    return *engine::Ref<engine::Renderer>(GetObject().GetComponent<engine::Renderer>());
}

} // namespace vtl
