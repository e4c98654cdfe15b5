/*
 * Shows the common part of a leaderboard row: background, rank, level, name and, for the first
 * ranks, a laurel. The caller says whether the row is the player's own, which affects only the
 * background.
 */
#include "Views/Screens/Leaderboards/LeaderboardLineView.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/World/Leaderboards/LeaderboardEntries.h"
#include "Views/UI/Text/PlayerName.h"

namespace vtl {

void LeaderboardItemBackground::Initialize(bool isMe) {
    const Assets& assets = isMe ? _meAssets : _otherAssets;
    _leftBackground->SetSprite(assets.leftSprite);
    _centerBackground->SetSprite(assets.centerSprite);
    _rightBackground->SetSprite(assets.rightSprite);
}

void LeaderboardLineView::Show(const BaseLeaderboardEntry& entry, bool isMe) {
    _background->Initialize(isMe);
    _rankLabel->SetLocalizedString(Localization::Integer(ShiftRank(entry.rank, 1)));
    _levelLabel->SetLocalizedString(Localization::Integer(entry.xpLevel));
    _displayNameLabel->SetLocalizedString(ToPlayerName(entry.displayName));

    // Ranks count from 0 here. With three sprites, ranks 0 to 2 get a laurel, while rank 3 and
    // negative ranks get none and never reach the index below.
    const bool hasLaurel = entry.rank >= 0 && entry.rank < std::ssize(_laurelSprites);
    _laurel->GetObject().SetActive(hasLaurel);
    if (hasLaurel) {
        _laurel->SetSprite(_laurelSprites[std::size_t(entry.rank)]);
    }
}

} // namespace vtl
