/*
 * Adds to the general group a main picture that depends on growth, and sets of accessories to
 * choose from. SetLevel and GetImageDefinition both go through GetGrowth and FindGrownSprite, so a
 * view and its image elsewhere agree on the picture. ForEachAccessory visits the accessories of
 * all sets, which lets the setters of the base class reach those that are switched off.
 */
#include "Views/World/Renderers/BuildingRendererGroup.h"

#include "Engine/Interface/Collider.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>

namespace vtl {

void BuildingRendererGroup::ForEachAccessory(const std::function<void(GridObjectRendererGroup&)>& visit) const {
    for (const BuildingAccessoryGroup& group : _accessoryGroups) {
        for (const auto& accessory : group.accessories) {
            visit(*accessory);
        }
    }
}

void BuildingRendererGroup::SetAccessoryIndex(int index) {
    // All go off before the chosen set goes on, so an accessory that is listed in several sets
    // still shows.
    ForEachAccessory([](GridObjectRendererGroup& accessory) { accessory.GetObject().SetActive(false); });
    if (index >= 0 && index < GetAccessoryGroupCount()) {
        for (const auto& accessory : _accessoryGroups[std::size_t(index)].accessories) {
            accessory->GetObject().SetActive(true);
        }
    }
}

const OutlinedSprite* BuildingRendererGroup::FindGrownSprite(int growth) const {
    // Needs _grownSprites in ascending order of fromGrowth. With entries from 3 and 7, growth 5
    // finds the 7 and steps back to the 3, while growth 2 has nothing to step back to and gives
    // null.
    const auto next = std::ranges::upper_bound(_grownSprites, growth, {}, &GrownSprite::fromGrowth);
    return next == _grownSprites.begin() ? nullptr : &*std::prev(next);
}

void BuildingRendererGroup::SetLevel(const GridTileProperties& kind, int level) {
    const int growth = GetGrowth(kind, level);
    SetGrowth(growth);
    // Below the first entry the main renderer keeps the picture it has.
    if (const auto* sprite = FindGrownSprite(growth)) {
        sprite->ApplyTo(GetMainRenderer());
    }
}

engine::Polygon BuildingRendererGroup::GetOutline(const GridTileProperties& kind, int level) const {
    const auto* sprite = FindGrownSprite(GetGrowth(kind, level));
    // Without a grown sprite the outline is the collider's current one, so the main renderer's
    // object must then have a polygon collider.
    return sprite ? sprite->points : GetMainRenderer().GetObject().GetComponent<engine::PolygonCollider>()->GetPath(0);
}

BuildingImageDefinition BuildingRendererGroup::GetImageDefinition(const GridTileProperties& kind,
                                                                  const BuildingImageData& data,
                                                                  BuildingVisibilityFlags context) const {
    auto definition = GridObjectRendererGroup::GetImageDefinition(kind, data, context);
    if (const auto* sprite = FindGrownSprite(GetGrowth(kind, data.level))) {
        definition.mainImage.sprite = sprite->sprite;
    }
    if (data.accessoryIndex >= 0 && data.accessoryIndex < GetAccessoryGroupCount()) {
        for (const auto& accessory : _accessoryGroups[std::size_t(data.accessoryIndex)].accessories) {
            // Growth is 0 here because SetGrowth on this group doesn't reach accessories, whose
            // parts start at 0.
            accessory->AddImages(definition.childImages, context, 0, true);
        }
    }
    return definition;
}

} // namespace vtl
