#pragma once

#include "Engine/Scene/Fields.h"
#include "Foundation/Assets/SpriteFrames.h"
#include "Foundation/Localizations/RemoteLocalizationAsset.h"

#include <memory>

namespace vtl {

// What a live event brings for its currency. What it leaves out stays as it is.
struct RemoteCurrencyAssets {
    std::shared_ptr<const engine::Sprite> defaultSprite, specialSprite;
    SpriteFrames animatedSprites;
    RemoteLocalizationAsset nameSingular, namePlural;

    RECORD_FIELDS(defaultSprite, specialSprite, animatedSprites, nameSingular, namePlural)
};

// What it brings for something that buildings give or need. Without an icon the game's own stays.
struct RemoteBuildingPropertyAssetSettings {
    std::shared_ptr<const engine::Sprite> defaultIcon;
    RemoteLocalizationAsset name;

    RECORD_FIELDS(defaultIcon, name)
};

// One step of how a live event is played.
struct RemoteHelpPanelAssets {
    std::shared_ptr<const engine::Sprite> panelImage;
    RemoteLocalizationAsset footerText;

    RECORD_FIELDS(panelImage, footerText)
};

} // namespace vtl
