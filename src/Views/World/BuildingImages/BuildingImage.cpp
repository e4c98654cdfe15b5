/*
 * Builds a building's picture from pooled image children and keeps its proportions. Initialize
 * fetches the definition, measures it and pops a child for each image; Fit then sets their sizes,
 * and the decorations get the same definition. _spriteSize and _towerHeight are kept unscaled, so
 * Fit can run again after a resize without fetching anything. The layout methods only report or
 * apply _preferredSize.
 */
#include "Views/World/BuildingImages/BuildingImage.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Rewards/BuildingReward.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Interface/UIImage.h"
#include "Views/UI/Images/Materials.h"
#include "Views/World/BuildingImages/GlobalObjectPools.h"

#include <algorithm>

namespace vtl {
namespace {

// How far what the building has gained stands out above its main sprite.
float GetTowerHeight(const BuildingImageDefinition& definition) {
    const float roof = definition.mainImage.sprite->GetBounds().GetTop();
    // Starting from the roof keeps the result at zero or above. With a roof at 2 and a child at y
    // 1.5 whose top is 1 at scale 1, top becomes 2.5 and the tower 0.5.
    float top = roof;
    for (const BuildingImageChildDefinition& image : definition.childImages) {
        top = std::max(top, image.position.y + image.sprite->GetBounds().GetTop() * image.localScale.y);
    }
    return top - roof;
}

} // namespace

void BuildingImage::Initialize(const GridTileProperties* kind, const BuildingImageData& data, MaterialType material,
                               std::optional<float> maxWidth) {
    if (!kind) {
        Deinitialize();
        return;
    }
    // Has to come first: children of an earlier call would otherwise stay among the new ones, and
    // the old size would outlive a definition without a main sprite.
    ReturnChildren();
    const auto definition = GetBuildingImageDefinition(*kind, data, BuildingVisibilityFlags::UI);
    if (const auto& sprite = definition.mainImage.sprite) {
        _spriteSize = sprite->GetSize();
        _towerHeight = GetTowerHeight(definition);
        const float limit = maxWidth.value_or(_maxWidth);
        const bool isScaled = limit > 0 && (_allowUpscale || _spriteSize.x > limit);
        // The limit counts for the main sprite's width, and the tower scales along. With a limit
        // of 100, a sprite of 200 x 150 and a tower of 50, the whole 200 x 200 is halved to 100 x
        // 100.
        _preferredSize = GetWholeSize() * (isScaled ? limit / _spriteSize.x : 1);
        AddChildren(definition);
    }
    Fit();
    for (auto* component : FindDecorations()) {
        component->Initialize({*kind, data, definition});
        component->Show();
        component->SetMaterial(material);
    }
    for (const auto& child : _childImages) {
        ApplyMaterial(child->GetImage(), material);
    }
    RequestLayout();
}

void BuildingImage::Initialize(const BuildingReward& reward, MaterialType material, std::optional<float> maxWidth) {
    Initialize(&reward.buildingProperties, {.accessoryIndex = reward.accessoryIndex}, material, maxWidth);
}

void BuildingImage::AddChildren(const BuildingImageDefinition& definition) {
    std::vector images{&definition.mainImage};
    for (const BuildingImageChildDefinition& image : definition.childImages) {
        images.push_back(&image);
    }
    // Stable, and the main image went in first, so it stays before children of the same offset.
    std::ranges::stable_sort(images, {}, &BuildingImageChildDefinition::sortingOrderOffset);
    for (const auto* image : images) {
        auto& child = GlobalObjectPools::GetBuildingImageChildObjectPool().Pop(*_buildingRoot);
        _childImages.emplace_back(&child);
        child.Initialize(*image, definition.mainImage.sprite->GetBounds());
    }
}

void BuildingImage::Deinitialize() {
    ReturnChildren();
    for (auto* component : FindDecorations()) {
        component->Hide();
    }
}

void BuildingImage::ReturnChildren() {
    // Destruction leads here too, when the pools may be gone already. The list is emptied either
    // way.
    if (GlobalObjectPools::IsAvailable()) {
        GlobalObjectPools::GetBuildingImageChildObjectPool().PushAll(_childImages);
    }
    _childImages.clear();
    _spriteSize = _preferredSize = {};
}

std::vector<BuildingImageComponent*> BuildingImage::FindDecorations() const {
    std::vector<BuildingImageComponent*> components;
    GetObject().CollectComponents(components);
    return components;
}

void BuildingImage::SetMaterial(MaterialType type) {
    for (const auto& child : _childImages) {
        ApplyMaterial(child->GetImage(), type);
    }
    for (auto* component : FindDecorations()) {
        component->SetMaterial(type);
    }
}

void BuildingImage::ApplyMaterialToAccessories(MaterialType type) {
    for (const auto& child : _childImages) {
        if (child->GetImageType() == BuildingImageType::Accessory) {
            ApplyMaterial(child->GetImage(), type);
        }
    }
}

engine::LayoutSizes BuildingImage::GetLayoutSizes(engine::Axis axis) const {
    if (!_sizesItself) {
        return {};
    }
    return {.minimum = 0, .preferred = At(_preferredSize, axis), .flexible = 0};
}

bool BuildingImage::IsRootLayoutGroup() const {
    const auto* parent = GetObject().GetParent();
    return !parent || !parent->GetComponent<engine::LayoutGroup>();
}

void BuildingImage::ArrangeLayout(engine::Axis axis) {
    // An empty image keeps the size it has, and a layout group directly above decides the size
    // itself.
    if (_sizesItself && !_childImages.empty() && IsRootLayoutGroup()) {
        GetRectTransform().SetSize(axis, At(_preferredSize, axis));
    }
}

void BuildingImage::Fit() {
    // Without children the sizes are zero, and the divisions below need them.
    if (_childImages.empty()) {
        return;
    }
    const engine::Vector2 room = GetRectTransform().GetSize();
    const engine::Vector2 size = GetWholeSize();
    // The tighter side decides. In a room of 100 x 100, a sprite of 200 x 150 with a tower of 50
    // gets a scale of 0.5: the root becomes 100 x 75 and its y is -12.5, half the scaled tower, to
    // make room for it.
    const float scale = std::min(room.x / size.x, room.y / size.y);
    _root->SetSize(_spriteSize * scale);
    _root->SetAnchoredPosition({0, -_towerHeight * scale / 2});
    for (const auto& child : _childImages) {
        child->SetImageSize(scale);
    }
    for (auto* component : FindDecorations()) {
        component->SetPictureWidth(_spriteSize.x * scale);
    }
}

} // namespace vtl
