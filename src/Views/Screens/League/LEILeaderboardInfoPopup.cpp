/*
 * Fills the info popup from the event in its request: how to score, when rewards are given out,
 * and one header view per league. The league views come from a pool that is refilled on closing,
 * so opening again doesn't add to the old ones.
 */
#include "Views/Screens/League/LEILeaderboardInfoPopup.h"

#include "Foundation/Localizations/Localization.h"
#include "Views/Screens/League/LEILooks.h"
#include "Views/UI/Text/TextStyleSettings.h"

namespace vtl {

void LEILeaderboardInfoPopup::OnPopupOpen(LEILeaderboardInfoPopupRequest& request) {
    using namespace Localization;
    const LeaderboardEventIslandEvent& event = request.GetGameplayEvent();
    // Converted to the player's local time before formatting, and coloured separately so that only
    // the date stands out in the sentence.
    const LocalizedString end = Colored(Date(event.GetEndTime().ToLocalTime(), DateFormatting::DateHourMinute),
                                        TextStyleAssetCollection::GetAsset(TextStyleType::Default_Red)->textColor);
    _earnScoreText->SetLocalizedString(ToLeaderboardExplanation(event.GetProperties().leaderboardScoreType));
    _earnRewardText->SetLocalizedString(Format(Key("lei_distribute_rewards_at_x"), {end}));
    for (const LEILeagueProperties& league : event.GetProperties().leagues.GetLeaguePropertiesList()) {
        _viewPool->Pop(_leagues->GetObject()).Initialize(league, GetPopupManager());
    }
}

} // namespace vtl
