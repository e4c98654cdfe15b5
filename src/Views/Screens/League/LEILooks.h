/*
 * Declares how a league looks and the functions that turn a league or a score type into something
 * a view can show. The looks are records in an asset collection, one for each league type it
 * holds. Views should ask GetLook rather than the collection, because it also answers for a type
 * without a record.
 */
#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Styles/StyleTypes.h"
#include "Model/EventIslands/League/LeaderboardEventIslandLiveOpsEvent.h"

#include <memory>
#include <string>

namespace vtl {

class VTLText;

struct LEILeaderboardAssetSettings {
    // A key and not the text itself; ShowName looks it up.
    std::string leagueLocalizationKey;
    TextStyleType titleTextStyle = TextStyleType::None;
    engine::Color headerTopColor, headerBottomColor, backgroundColor;
    bool showShineEffect = false;
    std::shared_ptr<const engine::Sprite> entrySprite, trophySprite;

    RECORD_FIELDS(leagueLocalizationKey, titleTextStyle, headerTopColor, headerBottomColor, backgroundColor,
                  showShineEffect, entrySprite, trophySprite)

    void ShowName(VTLText& text) const;
};

struct LEILeaderboardAssetCollection
    : AssetCollection<LEILeaderboardAssetCollection, LEILeagueType, LEILeaderboardAssetSettings> {
    static constexpr auto File = "ui/leagues";
};

// For a league type that the collection lacks, this gives the look of Bronze.
const LEILeaderboardAssetSettings& GetLook(const LEILeagueProperties& league);

// Both are empty, after an error in the log, for a score that counts nothing.
LocalizedString ToLeaderboardExplanation(EventLeaderboardScoreType scoreType);
std::shared_ptr<const engine::Sprite> ToScoreIcon(EventLeaderboardScoreType scoreType);

} // namespace vtl
