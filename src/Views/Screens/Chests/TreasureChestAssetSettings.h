/*
 * Holds the looks of each kind of chest as a record that is found by its type. The shop frame and
 * the contents popup both read theirs through GetLooks.
 */
#pragma once

#include "Definitions/Chests/TreasureChestType.h"
#include "Engine/Graphics/Sprite.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Styles/StyleTypes.h"

#include <memory>
#include <string>

namespace vtl {

// How a kind of chest looks.
struct TreasureChestAssetSettings {
    // Shared, so the sprite lives at least as long as a record that holds it.
    std::shared_ptr<const engine::Sprite> icon;
    std::string treasureChestTemplate; // of the one that is tapped open
    SpriteFrameStyleType spriteFrame = SpriteFrameStyleType::None;
    bool showRays = false;
    PopupHeaderStyleType headerStyle = PopupHeaderStyleType::Square_Blue;
    FrameGradientType backgroundGradient = FrameGradientType::None;

    RECORD_FIELDS(icon, treasureChestTemplate, spriteFrame, showRays, headerStyle, backgroundGradient)
};

struct TreasureChestAssetSettingsAssetCollection
    : AssetCollection<TreasureChestAssetSettingsAssetCollection, TreasureChestType, TreasureChestAssetSettings> {
    static constexpr auto File = "ui/chests";
};

// Callers use the result without a null check, so each kind on show needs an entry.
inline std::shared_ptr<const TreasureChestAssetSettings> GetLooks(TreasureChestType type) {
    return TreasureChestAssetSettingsAssetCollection::GetAsset(type);
}

} // namespace vtl
