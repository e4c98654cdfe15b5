#include "Views/World/Renderers/BuildingRendererGroup.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>
#include <cmath>

namespace vtl {

void BuildingRendererGroup::ForEachAccessory(const std::function<void(GridObjectRendererGroup&)>& visit) const {
    for (const BuildingAccessoryGroup& group : _accessoryGroups) {
        for (const auto& accessory : group.accessories) {
            visit(*accessory);
        }
    }
}

void BuildingRendererGroup::SetAccessoryIndex(int index) {
    ForEachAccessory([](GridObjectRendererGroup& accessory) { accessory.GetObject().SetActive(false); });
    if (index >= 0 && index < GetAccessoryGroupCount()) {
        for (const auto& accessory : _accessoryGroups[std::size_t(index)].accessories) {
            accessory->GetObject().SetActive(true);
        }
    }
}

const OutlinedSprite* BuildingRendererGroup::FindLevelSprite(const GridTileProperties& kind, int level) const {
    const auto* building = dynamic_cast<const AnyBuildingProperties*>(&kind);
    if (_levelSprites.empty() || !building || building->maximumLevel <= 0) {
        return nullptr;
    }
    const float share = std::clamp(float(level) / float(building->maximumLevel), 0.0f, 1.0f);
    return &_levelSprites[std::size_t(std::lround(share * float(_levelSprites.size() - 1)))];
}

void BuildingRendererGroup::SetLevel(const GridTileProperties& kind, int level) {
    if (const auto* sprite = FindLevelSprite(kind, level)) {
        sprite->ApplyTo(GetMainRenderer());
    }
}

BuildingImageDefinition BuildingRendererGroup::GetImageDefinition(const GridTileProperties& kind,
                                                                  const BuildingImageData& data,
                                                                  BuildingVisibilityFlags context) const {
    auto definition = GridObjectRendererGroup::GetImageDefinition(kind, data, context);
    if (const auto* sprite = FindLevelSprite(kind, data.level)) {
        definition.mainImage.sprite = sprite->sprite;
    }
    if (data.accessoryIndex >= 0 && data.accessoryIndex < GetAccessoryGroupCount()) {
        for (const auto& accessory : _accessoryGroups[std::size_t(data.accessoryIndex)].accessories) {
            accessory->AddImages(definition.childImages, context, true);
        }
    }
    return definition;
}

} // namespace vtl
