/*
 * Spreads one call over a main sprite, its child sprites, particles and accessories, which are
 * groups themselves. Accessories are reached through ForEachAccessory, which visits none in this
 * class and is overridden by BuildingRendererGroup. Colour, material and pausing go through
 * ForEachRenderer, which already descends into accessories. Order, layer and hiding also concern
 * particles, so they call the accessory's own setter as well. GetImageDefinition depends on no
 * earlier Initialize or SetGrowth, so it can be used on a template's prototype.
 */
#include "Views/World/Renderers/GridObjectRendererGroup.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Base/Log.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Views/UI/AnimatedSprites/AnimatedSprite.h"
#include "Views/UI/Images/Materials.h"

#include <algorithm>

namespace vtl {

int GetGrowth(const GridTileProperties& kind, int level) {
    const auto* building = dynamic_cast<const AnyBuildingProperties*>(&kind);
    const int maximum = building ? building->maximumLevel : 0;
    // Multiplies before the integer division: level 3 of 4 gives 30 / 4 = 7, where dividing first
    // would give 0. Levels past the maximum stay at 10, and a kind that isn't a building, or has
    // no maximum, gives 0.
    return maximum <= 0 ? 0 : std::clamp(level * 10 / maximum, 0, 10);
}

void GridObjectRendererGroup::ForEachRenderer(const std::function<void(GridObjectRenderer&)>& visit) const {
    visit(*_mainRenderer);
    for (const auto& child : _childRenderers) {
        visit(*child);
    }
    // Recursive, so accessories of accessories are visited too. The main renderer comes first and
    // must be set.
    ForEachAccessory([&visit](GridObjectRendererGroup& accessory) { accessory.ForEachRenderer(visit); });
}

bool GridObjectRendererGroup::IsAnimationPlaying() const {
    const auto* animation = _mainRenderer->GetAnimatedSprite();
    return animation && animation->IsPlaying();
}

void GridObjectRendererGroup::Initialize(BuildingVisibilityFlags context) {
    ForEachRenderer([context](GridObjectRenderer& renderer) { renderer.Initialize(context); });
}

void GridObjectRendererGroup::SetSortingOrder(int order) {
    // Offsets add up on the way down. With order 100, a group offset of 2 and an accessory offset
    // of 3, the accessory's renderers get 105 plus their own offset. ForEachRenderer would skip
    // the accessory's share, so it isn't used here.
    order += _sortingOrderOffset;
    _mainRenderer->SetSortingOrder(order);
    for (const auto& child : _childRenderers) {
        child->SetSortingOrder(order);
    }
    for (const auto& particles : _particlesRenderers) {
        particles->SetSortingOrder(order);
    }
    ForEachAccessory([order](GridObjectRendererGroup& accessory) { accessory.SetSortingOrder(order); });
}

void GridObjectRendererGroup::SetSortingLayer(engine::SortingLayer layer) {
    ForEachRenderer([layer](GridObjectRenderer& renderer) { renderer.GetSpriteRenderer().SetSortingLayer(layer); });
    for (const auto& particles : _particlesRenderers) {
        particles->GetRenderer().SetSortingLayer(layer);
    }
    // The accessories' sprites have the layer by now, but their particles get it only through this
    // call.
    ForEachAccessory([layer](GridObjectRendererGroup& accessory) { accessory.SetSortingLayer(layer); });
}

void GridObjectRendererGroup::SetHidden(bool hidden) {
    ForEachRenderer([hidden](GridObjectRenderer& renderer) { renderer.SetHidden(hidden); });
    for (const auto& particles : _particlesRenderers) {
        particles->SetHidden(hidden);
    }
    // Needed for the particles of accessories, as in SetSortingLayer. Setting their sprites twice
    // to the same value does no harm.
    ForEachAccessory([hidden](GridObjectRendererGroup& accessory) { accessory.SetHidden(hidden); });
}

void GridObjectRendererGroup::SetPaused(bool paused) {
    ForEachRenderer([paused](GridObjectRenderer& renderer) { renderer.SetPaused(paused); });
}

void GridObjectRendererGroup::SetGrowth(int growth) {
    // The main renderer is left out and stays at growth 0, so its own range must include 0 for it
    // to be drawn.
    for (const auto& child : _childRenderers) {
        child->SetGrowth(growth);
    }
}

void GridObjectRendererGroup::SetSyncedLoopFrameOffset(int offset) {
    ForEachRenderer([offset](GridObjectRenderer& renderer) {
        if (auto* animation = renderer.GetAnimatedSprite()) {
            animation->SetSyncedLoopFrameOffset(offset);
        }
    });
}

void GridObjectRendererGroup::SetColor(engine::Color color) {
    ForEachRenderer([color](GridObjectRenderer& renderer) { renderer.GetSpriteRenderer().SetColor(color); });
}

void GridObjectRendererGroup::SetMaterial(const MaterialAssetSettings& settings) {
    ForEachRenderer(
        [&settings](GridObjectRenderer& renderer) { ApplyMaterial(renderer.GetSpriteRenderer(), settings); });
}

void GridObjectRendererGroup::SetMaterial(MaterialType type) {
    ForEachRenderer([type](GridObjectRenderer& renderer) { ApplyMaterial(renderer.GetSpriteRenderer(), type); });
}

void GridObjectRendererGroup::SetColorScheme(const ColorScheme& scheme) {
    // Fills the channels in the order red, green, blue that ColorScheme starts with.
    _mainRenderer->GetSpriteRenderer().GetOwnMaterial().channels = {scheme.one, scheme.two, scheme.three};
}

BuildingImageDefinition GridObjectRendererGroup::GetImageDefinition(const GridTileProperties& kind,
                                                                    const BuildingImageData& data,
                                                                    BuildingVisibilityFlags context) const {
    const bool hasOwnFloor = _previewSurfaceTypeOverride != SurfaceType::None;
    BuildingImageDefinition definition{.mainImage = _mainRenderer->GetDefinition(BuildingImageType::Main),
                                       .floorSurfaceType = hasOwnFloor ? _previewSurfaceTypeOverride : kind.surfaceType,
                                       .hasVFX = _hasVFX};
    // Only logged: the definition is still returned, and its main image may have no sprite.
    if (!definition.mainImage.sprite) {
        engine::Log::Error("GridObjectRenderer does not have a sprite: {}", GetHierarchyName(*_mainRenderer));
    }
    // The main renderer is already the main image, so only the children are added. Accessories are
    // left to the override in BuildingRendererGroup.
    AddImages(definition.childImages, context, GetGrowth(kind, data.level), false);
    return definition;
}

void GridObjectRendererGroup::AddImages(std::vector<BuildingImageChildDefinition>& images,
                                        BuildingVisibilityFlags context, int growth, bool isAccessory) const {
    const auto add = [&images](const GridObjectRenderer& renderer, BuildingImageType type) {
        // An image without a sprite is logged and dropped, so each one added here has a sprite.
        if (auto image = renderer.GetDefinition(type); image.sprite) {
            images.push_back(std::move(image));
        } else {
            engine::Log::Error("Failed to create BuildingImageChildDefinition for GridObjectRenderer: {}",
                               GetHierarchyName(renderer));
        }
    };
    // The main renderer of an accessory is added whatever the context and growth; only the
    // children are tested against them.
    if (isAccessory) {
        add(*_mainRenderer, BuildingImageType::Accessory);
    }
    for (const auto& child : _childRenderers) {
        // Tests the ranges themselves, not whether the renderer is enabled, because the caller's
        // context and growth can differ from those last set.
        if (child->BelongsTo(context) && child->BelongsTo(growth)) {
            add(*child, BuildingImageType::Animation);
        }
    }
}

} // namespace vtl
