#pragma once

#include "Definitions/Islands/SurfaceType.h"
#include "Definitions/Roads/RoadType.h"
#include "Engine/Graphics/Sprite.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Styles/StyleTypes.h"

#include <memory>
#include <string>

// How rarities, grounds and roads are called and framed wherever they are shown.
namespace vtl {

struct GridTileProperties;

struct BuildingRarityStyleSettings {
    std::string localizationKey;         // "Rare"
    std::string buildingLocalizationKey; // "Rare building"
    PopupHeaderStyleType headerStyle = PopupHeaderStyleType::Square_Blue;
    GradientFrameStyleType normalFrame = GradientFrameStyleType::None;
    GradientFrameStyleType lockedFrame = GradientFrameStyleType::None;
    GradientFrameStyleType infoPanelFrame = GradientFrameStyleType::None;
    SpriteFrameStyleType spriteFrame = SpriteFrameStyleType::None;

    RECORD_FIELDS(localizationKey, buildingLocalizationKey, headerStyle, normalFrame, lockedFrame, infoPanelFrame,
                  spriteFrame)

    LocalizedString GetLocalizedName() const;
    LocalizedString GetLocalizedRarityBuilding() const;
};

struct BuildingRarityStyleSettingsAssetCollection
    : AssetCollection<BuildingRarityStyleSettingsAssetCollection, BuildingRarity, BuildingRarityStyleSettings> {
    static constexpr auto File = "ui/rarities";
};

struct SurfaceTypeStyleSettings {
    std::string localizationKey;
    std::shared_ptr<const engine::Sprite> icon;
    std::shared_ptr<const engine::Sprite> forSale;     // a block of land, mostly of this ground
    std::shared_ptr<const engine::Sprite> floor, hole; // lie below what is being placed
    GradientFrameStyleType normalFrame = GradientFrameStyleType::None;
    GradientFrameStyleType lockedFrame = GradientFrameStyleType::Locked_Square;

    RECORD_FIELDS(localizationKey, icon, forSale, floor, hole, normalFrame, lockedFrame)

    LocalizedString GetLocalizedName() const;
};

struct SurfaceTypeStyleSettingsAssetCollection
    : AssetCollection<SurfaceTypeStyleSettingsAssetCollection, SurfaceType, SurfaceTypeStyleSettings> {
    static constexpr auto File = "ui/surfaces";

    // A mixture of grounds that has no style of its own has that of its first one.
    static Asset GetAsset(SurfaceType type);
};

struct RoadSettings {
    std::string localizationKey;
    std::shared_ptr<const engine::Sprite> iconSprite;
    GradientFrameStyleType frame = GradientFrameStyleType::Surface_Any;
    SpriteFrameStyleType spriteFrame = SpriteFrameStyleType::Rarity_Common;

    RECORD_FIELDS(localizationKey, iconSprite, frame, spriteFrame)

    LocalizedString GetLocalizedName() const;
};

struct RoadSettingsAssetCollection : AssetCollection<RoadSettingsAssetCollection, RoadType, RoadSettings> {
    static constexpr auto File = "ui/roads";
};

// By its rarity if it is a building, else by its ground; a common building may go by its ground too.
GradientFrameStyleType GetFrameStyle(const GridTileProperties& kind, bool locked, bool useSurfaceForCommonRarity);

} // namespace vtl
