/*
 * Assembles a building in the scene from one lasting main sprite and children borrowed from a
 * pool. Initialize gives back the old children, fills and places new ones, and then sets what
 * concerns all images through ForEachImage. The setters for material, colour, hiding and pausing
 * reach only the images present at that moment, so they have to be repeated after another
 * Initialize to cover its new children.
 */
#include "Views/World/BuildingImages/BuildingSprite.h"

#include "Engine/Graphics/SpriteRenderer.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Views/UI/AnimatedSprites/AnimatedSprite.h"
#include "Views/World/BuildingImages/GlobalObjectPools.h"

#include <algorithm>

namespace vtl {
namespace {

int GetOffsetOfChild(const engine::Ref<BuildingSpriteChild>& child) {
    return child->GetSortingOrderOffset();
}

} // namespace

engine::SpriteRenderer& BuildingSpriteChild::GetSpriteRenderer() const {
    return *engine::Ref<engine::SpriteRenderer>(GetObject().GetComponent<engine::SpriteRenderer>());
}

AnimatedSprite& BuildingSpriteChild::GetAnimation() const {
    return *engine::Ref<AnimatedSprite>(GetObject().GetComponent<AnimatedSprite>());
}

void BuildingSpriteChild::Initialize(const BuildingImageChildDefinition& definition) {
    const engine::Ref<AnimatedSpriteGroup> group = GetObject().GetComponent<AnimatedSpriteGroup>();
    definition.ApplyAnimations(GetAnimation(), *group);
    // A child from the pool starts visible and running, whatever its last user had set.
    _isHidden = _isPaused = false;
    GetSpriteRenderer().SetSprite(definition.sprite);
    GetSpriteRenderer().SetColor(definition.color);
    GetSpriteRenderer().SetEnabled(true);
}

void BuildingSpriteChild::Place(const BuildingImageChildDefinition& definition) {
    _sortingOrderOffset = definition.sortingOrderOffset;
    GetSpriteRenderer().SetFlipX(definition.flipX);
    GetSpriteRenderer().SetFlipY(definition.flipY);
    GetTransform().SetLocalPosition(definition.position);
    GetTransform().SetLocalScale(definition.localScale);
}

void BuildingSpriteChild::Deinitialize() {
    // The empty definition clears sprite and animation. The material is no part of a definition,
    // so without the reset below the next user would inherit it.
    Initialize({});
    GetSpriteRenderer().SetMaterial(engine::Material::Get(engine::Shading::Alpha));
}

void BuildingSpriteChild::SetHidden(bool hidden) {
    _isHidden = hidden;
    // An image without frames has nothing to animate, so showing it again must not switch the
    // animation on.
    GetAnimation().SetEnabled(!hidden && !GetAnimation().GetDefinition().sprites.empty());
    SetPaused(_isPaused);
}

void BuildingSpriteChild::SetPaused(bool paused) {
    _isPaused = paused;
    if (GetAnimation().IsEnabled()) {
        paused ? GetAnimation().Stop() : GetAnimation().Play();
    }
    // Follows _isHidden alone, so pausing or resuming a hidden image doesn't bring it back.
    GetSpriteRenderer().SetEnabled(!_isHidden);
}

void BuildingSprite::Initialize(const GridTileProperties& kind, const BuildingImageData& data,
                                engine::SortingLayer layer, int order) {
    Deinitialize();
    const auto definition = GetBuildingImageDefinition(kind, data, BuildingVisibilityFlags::Preview);
    // The main image isn't placed: position, scale and flips of its definition are not applied
    // here.
    _main->Initialize(definition.mainImage);
    for (const BuildingImageChildDefinition& image : definition.childImages) {
        auto& child = GlobalObjectPools::GetBuildingSpriteChildObjectPool().Pop(GetObject());
        _children.emplace_back(&child);
        child.Initialize(image);
        child.Place(image);
    }
    // Runs once all children are in the list, as pooled ones may still have the layers of another
    // owner. The sorting order below needs the full list too.
    ForEachImage([&](BuildingSpriteChild& image) {
        image.GetObject().SetLayer(GetObject().GetLayer());
        image.GetSpriteRenderer().SetSortingLayer(layer);
    });
    SetSortOrder(order);
    SetFlipped(data.isFlipped);
}

void BuildingSprite::Deinitialize() {
    if (GlobalObjectPools::IsAvailable()) {
        GlobalObjectPools::GetBuildingSpriteChildObjectPool().PushAll(_children);
    }
    _children.clear();
}

void BuildingSprite::ForEachImage(const std::function<void(BuildingSpriteChild&)>& visit) const {
    visit(*_main);
    for (const auto& child : _children) {
        visit(*child);
    }
}

int BuildingSprite::GetMinChildSortingOrderOffset() const {
    // The main sprite isn't counted: children at 2 and 5 give 2, not 0. The check for none is
    // needed because the minimum of an empty range is undefined.
    return _children.empty() ? 0 : GetOffsetOfChild(std::ranges::min(_children, {}, GetOffsetOfChild));
}

int BuildingSprite::GetMaxChildSortingOrderOffset() const {
    return _children.empty() ? 0 : GetOffsetOfChild(std::ranges::max(_children, {}, GetOffsetOfChild));
}

void BuildingSprite::SetFlipped(bool flipped) {
    // Qualified, as the member of the same name hides the free function. It gets the transform of
    // the whole, and the flips of the single sprites stay as they are.
    vtl::SetFlipped(GetTransform(), flipped);
}

void BuildingSprite::SetMaterial(const std::shared_ptr<engine::Material>& material) {
    ForEachImage([&material](BuildingSpriteChild& image) { image.GetSpriteRenderer().SetMaterial(material); });
}

void BuildingSprite::SetColor(engine::Color color) {
    // Replaces the colour that each image got from its definition.
    ForEachImage([color](BuildingSpriteChild& image) { image.GetSpriteRenderer().SetColor(color); });
}

void BuildingSprite::SetHidden(bool hidden) {
    ForEachImage([hidden](BuildingSpriteChild& image) { image.SetHidden(hidden); });
}

void BuildingSprite::SetPaused(bool paused) {
    ForEachImage([paused](BuildingSpriteChild& image) { image.SetPaused(paused); });
}

void BuildingSprite::SetSortOrder(int order) {
    ForEachImage([order](BuildingSpriteChild& image) {
        // With an order of 100, an image with offset -1 gets 99 and so sorts before one with
        // offset 0.
        image.GetSpriteRenderer().SetSortingOrder(order + image.GetSortingOrderOffset());
    });
}

} // namespace vtl
