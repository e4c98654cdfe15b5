/*
 * Shows one image of a definition on a pooled object and places it by fractions of its parent's
 * rectangle. Initialize sets sprite and anchors but no size; SetImageSize has to follow, and
 * scales the _spriteSize kept from there.
 */
#include "Views/World/BuildingImages/BuildingImageChild.h"

#include "Engine/Interface/UIImage.h"
#include "Views/UI/AnimatedSprites/AnimatedSprite.h"

namespace vtl {

engine::UIImage& BuildingImageChild::GetImage() const {
    return *engine::Ref<engine::UIImage>(GetObject().GetComponent<engine::UIImage>());
}

void BuildingImageChild::Initialize(const BuildingImageChildDefinition& definition, const engine::Rect& parentBounds) {
    Show(definition);
    _imageType = definition.imageType;
    _spriteSize = definition.sprite->GetSize();
    GetObject().SetName(definition.sprite->name);

    // With bounds from x -2 and 4 wide, a position of 1 gives (1 + 2) / 4 = 0.75. Both anchors are
    // this one point, so a resized parent moves the image but doesn't stretch it.
    const engine::Vector2 anchor{(definition.position.x - parentBounds.x) / parentBounds.width,
                                 (definition.position.y - parentBounds.y) / parentBounds.height};
    auto& rect = GetRectTransform();
    rect.SetPivot(definition.sprite->pivot);
    rect.SetAnchors({anchor, anchor});
    rect.SetAnchoredPosition({});
    const engine::Vector3 flips(definition.flipX ? -1 : 1, definition.flipY ? -1 : 1, 1);
    GetTransform().SetLocalScale(definition.localScale * flips);
}

void BuildingImageChild::Deinitialize() {
    // An empty definition has no sprite, which also switches the image off until the next
    // Initialize.
    Show({});
}

void BuildingImageChild::Show(const BuildingImageChildDefinition& definition) {
    const engine::Ref<AnimatedSpriteImage> animation = GetObject().GetComponent<AnimatedSpriteImage>();
    const engine::Ref<AnimatedSpriteGroup> group = GetObject().GetComponent<AnimatedSpriteGroup>();
    definition.ApplyAnimations(*animation, *group);
    GetImage().SetSprite(definition.sprite);
    GetImage().SetColor(definition.color);
    GetImage().SetEnabled(definition.sprite != nullptr);
}

void BuildingImageChild::SetImageSize(float scale) {
    GetRectTransform().SetSize(_spriteSize * scale);
}

} // namespace vtl
