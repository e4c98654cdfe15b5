/*
 * Fills a row of the leaderboard popup, its score boxes and the legends. A row compares its entry
 * with the cached account to find the player's own, passes the entry on to the line and score
 * views, and takes likes and the option to visit from the profile cache. A tap on the visit button
 * then uses what Initialize has stored.
 */
#include "Views/Screens/Leaderboards/LeaderboardItemView.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/World/Visiting/VisitingManager.h"
#include "Views/Screens/Leaderboards/LeaderboardStyles.h"

namespace vtl {

void LeaderboardScoreView::Show(std::int32_t score, const ScoreStyleSetting& style) {
    _background->SetSprite(style.entryBackground);
    _icon->SetSprite(style.icon);
    _text->SetLocalizedString(Localization::Integer(score));
}

void LeaderboardLegendView::Show(const ScoreStyleSetting& style) {
    _icon->SetSprite(style.icon);
    _text->SetLocalizedString(Localization::Key(style.legendKey));
}

void LeaderboardItemView::Initialize(const SimpleLeaderboardEntry& entry, LeaderboardType type, PellorServer& server,
                                     VisitingManager& visiting) {
    const auto& account = server.GetCachedMasterAccountUserData();
    // Without a cached account no row counts as the player's own.
    const bool isMe = account && account->userId == entry.userId;
    _line->Show(entry, isMe);

    const auto style = LeaderboardStyleAssetCollection::GetAsset(type);
    _primaryScore->Show(entry.scores.primary, style->primary);
    _secondaryScore->Show(entry.scores.secondary, style->secondary);
    _tertiaryScore->Show(entry.scores.tertiary, style->tertiary);

    const auto profile = server.GetGameProfileCache().TryGetProfileData(entry.userId);
    // An entry without a profile in the cache counts as having 0 likes and gets no visit button.
    const int likes = profile ? profile->GetVisitingLikeAmount() : 0;
    const bool canVisit = !isMe && profile && profile->HasVisitingData();
    // The player's own likes are shown even at 0, those of others from 1 on.
    _likes->SetActive(isMe || likes > 0);
    _likesText->SetLocalizedString(Localization::Integer(likes));
    _visitButton->SetActive(canVisit);
    _visitingManager = &visiting;
    // Emptied if no visit is possible, since a reused row would otherwise keep the user of its
    // former entry.
    _userToVisit = canVisit ? std::optional(entry.userId) : std::nullopt;
}

void LeaderboardItemView::OnVisitButtonClicked() {
    // A copy, so the id stays valid even if starting the visit changes this row.
    if (const auto userId = _userToVisit) {
        _visitingManager->StartVisiting(*userId);
    }
}

} // namespace vtl
