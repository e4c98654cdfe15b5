/*
 * Holds the look of leaderboard screens as data: one settings record per LeaderboardType, kept as
 * an asset collection under "ui/leaderboards".
 */
#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Styles/StyleTypes.h"
#include "Model/World/Leaderboards/LeaderboardEntries.h"

namespace vtl {

struct ScoreStyleSetting {
    std::shared_ptr<const engine::Sprite> icon, entryBackground;
    std::string legendKey;

    RECORD_FIELDS(icon, entryBackground, legendKey)
};

struct LeaderboardStyleAssetSettings {
    std::string titleLocalizationKey;
    PopupHeaderStyleType headerStyle = PopupHeaderStyleType::Square_Blue;
    int infoPopupIconHeight = 64;
    // Each of the three starts with null sprites and an empty legend key, so code that draws them
    // has to reckon with a sprite that was never set.
    ScoreStyleSetting primary, secondary, tertiary;

    RECORD_FIELDS(titleLocalizationKey, headerStyle, infoPopupIconHeight, primary, secondary, tertiary)
};

struct LeaderboardStyleAssetCollection
    : AssetCollection<LeaderboardStyleAssetCollection, LeaderboardType, LeaderboardStyleAssetSettings> {
    static constexpr auto File = "ui/leaderboards";
};

} // namespace vtl
