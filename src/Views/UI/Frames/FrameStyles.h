/*
 * Describes the looks of frames and banners as plain records. Each record type has a collection
 * that names its file and is keyed by an enum. Views look a record up by its key and copy the
 * values into their own components, so a record knows nothing of the views that use it.
 */
#pragma once

#include "Definitions/Quests/QuestState.h"
#include "Engine/Graphics/Sprite.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Styles/StyleTypes.h"

#include <memory>

namespace vtl {

// Serves several views, which take the parts they have: a plain GradientFrameView reads the body
// gradient and the curve, while one with a header ignores the curve.
struct GradientFrameStyleSettings {
    FrameGradientType headerGradient = FrameGradientType::None; // also of a footer
    TextStyleType headerTextStyle = TextStyleType::None;
    bool showShineEffect = false;
    FrameGradientType bodyGradient = FrameGradientType::None;
    // Takes effect where the view's own _allowCurvedSprite agrees.
    bool useCurvedFrame = false;

    RECORD_FIELDS(headerGradient, headerTextStyle, showShineEffect, bodyGradient, useCurvedFrame)
};

// Hands its own type to the base, which lets the base reach File without a virtual call.
struct GradientFrameStyleSettingsAssetCollection
    : AssetCollection<GradientFrameStyleSettingsAssetCollection, GradientFrameStyleType, GradientFrameStyleSettings> {
    static constexpr auto File = "ui/gradient-frames";
};

struct SpriteFrameStyleSettings {
    std::shared_ptr<const engine::Sprite> bodySprite;

    RECORD_FIELDS(bodySprite)
};

struct SpriteFrameStyleSettingsAssetCollection
    : AssetCollection<SpriteFrameStyleSettingsAssetCollection, SpriteFrameStyleType, SpriteFrameStyleSettings> {
    static constexpr auto File = "ui/sprite-frames";
};

// A quest's frame is made of two halves, one above the other or side by side: its description, then its reward.
struct QuestFrameStyleSettings {
    // Top and left go with the description, bottom and right with the reward, following the order
    // of the halves.
    std::shared_ptr<const engine::Sprite> topFrameSprite, leftFrameSprite, bottomFrameSprite, rightFrameSprite;
    FrameGradientType iconGradient = FrameGradientType::None;
    TextStyleType descriptionTextStyle = TextStyleType::None;
    float descriptionTextStyleAlpha = 1;
    TextStyleType rewardTextStyle = TextStyleType::None;

    RECORD_FIELDS(topFrameSprite, leftFrameSprite, bottomFrameSprite, rightFrameSprite, iconGradient,
                  descriptionTextStyle, descriptionTextStyleAlpha, rewardTextStyle)
};

// Keyed by the state of the quest itself, so no separate style enum has to be kept in step with
// it.
struct QuestFrameStyleAssetCollection
    : AssetCollection<QuestFrameStyleAssetCollection, QuestState, QuestFrameStyleSettings> {
    static constexpr auto File = "ui/quest-frames";
};

struct EdgeBannerStyleSettings {
    std::shared_ptr<const engine::Sprite> bannerImage;
    TextStyleType textStyle = TextStyleType::None;

    RECORD_FIELDS(bannerImage, textStyle)
};

struct EdgeBannerStyleAssetCollection
    : AssetCollection<EdgeBannerStyleAssetCollection, EdgeBannerStyleType, EdgeBannerStyleSettings> {
    static constexpr auto File = "ui/edge-banners";
};

} // namespace vtl
