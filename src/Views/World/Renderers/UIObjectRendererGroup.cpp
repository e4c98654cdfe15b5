/*
 * Passes a material or a pause on to each interface image in its list, looking up the animation
 * beside it at each call.
 */
#include "Views/World/Renderers/UIObjectRendererGroup.h"

#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/SceneObject.h"
#include "Views/UI/AnimatedSprites/AnimatedSprite.h"
#include "Views/UI/Images/Materials.h"

namespace vtl {

void UIObjectRendererGroup::SetMaterial(MaterialType type) {
    for (const auto& image : _renderers) {
        ApplyMaterial(*image, type);
    }
}

void UIObjectRendererGroup::SetPaused(bool paused) {
    for (const auto& image : _renderers) {
        auto* animation = image->GetObject().GetComponent<AnimatedSpriteImage>();
        // Images without an animation, or with one that has no frames, are left as they are.
        if (animation && !animation->GetDefinition().sprites.empty()) {
            paused ? animation->Pause() : animation->Play();
        }
    }
}

} // namespace vtl
