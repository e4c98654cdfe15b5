/*
 * Supplies names and frame styles for rarities, grounds and roads. Records hold localization keys,
 * which become localized strings at each call. GetFrameStyle chooses the collection by the kind of
 * tile, then the normal or locked frame from its record.
 */
#include "Views/UI/Frames/KindStyles.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Foundation/Localizations/Localization.h"

namespace vtl {

LocalizedString BuildingRarityStyleSettings::GetLocalizedName() const {
    return Localization::Key(localizationKey);
}

LocalizedString BuildingRarityStyleSettings::GetLocalizedRarityBuilding() const {
    return Localization::Key(buildingLocalizationKey);
}

LocalizedString SurfaceTypeStyleSettings::GetLocalizedName() const {
    return Localization::Key(localizationKey);
}

LocalizedString RoadSettings::GetLocalizedName() const {
    return Localization::Key(localizationKey);
}

SurfaceTypeStyleSettingsAssetCollection::Asset SurfaceTypeStyleSettingsAssetCollection::GetAsset(SurfaceType type) {
    // Isolates the lowest set bit: a mixture of 6, binary 110, gives 2.
    const auto first = SurfaceType(int(type) & -int(type));
    // The base is named explicitly, since a plain GetAsset would call this function again.
    return AssetCollection::GetAsset(ContainsAsset(type)    ? type
                                     : ContainsAsset(first) ? first
                                                            : SurfaceType::AnyTypeOfLand);
}

GradientFrameStyleType GetFrameStyle(const GridTileProperties& kind, bool locked, bool useSurfaceForCommonRarity) {
    const auto choose = [locked](const auto& style) {
        return !style ? GradientFrameStyleType::None : locked ? style->lockedFrame : style->normalFrame;
    };
    const auto* building = dynamic_cast<const AnyBuildingProperties*>(&kind);
    // Rarities above common keep their own frame even with the flag set.
    if (!building || (building->rarity == BuildingRarity::Common && useSurfaceForCommonRarity)) {
        return choose(SurfaceTypeStyleSettingsAssetCollection::GetAsset(kind.surfaceType));
    }
    return choose(BuildingRarityStyleSettingsAssetCollection::GetAsset(building->rarity));
}

} // namespace vtl
