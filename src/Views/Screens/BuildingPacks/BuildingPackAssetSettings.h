/*
 * Holds the images, title style and colours for each group of building packs, loaded from one
 * asset file and looked up by the pack's group.
 */
#pragma once

#include "Definitions/Offers/BuildingPackProperties.h"
#include "Engine/Graphics/Sprite.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Views/UI/Effects/GradientColors.h"

namespace vtl {

// The looks of a theme, which all its packs share.
struct BuildingPackAssetSettings {
    std::shared_ptr<const engine::Sprite> shopImage, backgroundPattern;
    TextStyleType titleStyle = TextStyleType::None;
    // The grid gives element to its tiles, except for legendary buildings, which have colours of
    // their own.
    GradientColors background, element;

    RECORD_FIELDS(shopImage, backgroundPattern, titleStyle, background, element)
};

struct BuildingPackAssetCollection
    : AssetCollection<BuildingPackAssetCollection, BuildingPackGroupType, BuildingPackAssetSettings> {
    static constexpr auto File = "ui/building-packs";
};

} // namespace vtl
