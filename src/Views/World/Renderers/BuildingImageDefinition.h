#pragma once

#include "Definitions/Buildings/BuildingImageData.h"
#include "Definitions/Islands/SurfaceType.h"
#include "Engine/Base/Math.h"
#include "Views/UI/AnimatedSprites/AnimatedSpriteDefinition.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace vtl {

class AnimatedSpriteBase;
class AnimatedSpriteGroup;
struct GridTileProperties;

ENUM(BuildingImageType, Main, Animation, Accessory)

// What one renderer of a template shows.
struct BuildingImageChildDefinition {
    BuildingImageType imageType = BuildingImageType::Main;
    std::shared_ptr<const engine::Sprite> sprite; // only a main image may lack one
    engine::Color color;
    engine::Vector3 position; // from the front corner of the lot
    engine::Vector3 localScale{1, 1, 1};
    bool flipX = false, flipY = false;
    int sortingOrderOffset = 0;
    std::optional<AnimatedSpriteDefinition> animation;
    std::optional<std::vector<AnimatedSpriteDefinitionAsset>> animationGroup;

    // Plays its animations on these, or switches off the one that has none.
    void ApplyAnimations(AnimatedSpriteBase& animatedSprite, AnimatedSpriteGroup& group) const;
};

// The look of a building, to show it where its view isn't: in popups, while it is placed, in its construction yard.
struct BuildingImageDefinition {
    BuildingImageChildDefinition mainImage;
    std::vector<BuildingImageChildDefinition> childImages;
    SurfaceType floorSurfaceType = SurfaceType::None;
    bool hasVFX = false;
};

// The template of a kind's view.
std::string GetViewTemplateName(const GridTileProperties& kind);
// Read from that template, without making a view of it. An Error if there is none.
BuildingImageDefinition GetBuildingImageDefinition(const GridTileProperties& kind, const BuildingImageData& data,
                                                   BuildingVisibilityFlags context);

} // namespace vtl
