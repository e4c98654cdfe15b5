/*
 * Fills the popup that explains the three scores of a leaderboard. The request brings the
 * leaderboard type and the finished texts, while icons, header style and title come from the style
 * of that type, so one layout serves different leaderboards.
 */
#include "Views/Screens/Leaderboards/LeaderboardInfoPopup.h"

#include "Engine/Base/Text.h"
#include "Engine/Interface/RectTransform.h"
#include "Foundation/Localizations/Localization.h"
#include "Views/Screens/Leaderboards/LeaderboardStyles.h"

namespace vtl {

void LeaderboardInfoPopup::OnPopupOpen(LeaderboardInfoPopupRequest& request) {
    const auto style = LeaderboardStyleAssetCollection::GetAsset(request.leaderboardType);
    // The style's icon height is used for both sides, so a height of 80 gives a size delta of 80
    // by 80.
    const auto showIcon = [side = float(style->infoPopupIconHeight)](engine::UIImage& image,
                                                                     const ScoreStyleSetting& score) {
        image.SetSprite(score.icon);
        engine::RectTransform::GetOrAdd(image.GetObject()).SetSizeDelta({side, side});
    };
    showIcon(*_primaryImage, style->primary);
    showIcon(*_secondaryImage, style->secondary);
    showIcon(*_tertiaryImage, style->tertiary);
    _header->ApplyStyle(style->headerStyle);
    _header->SetTitle(Localization::Key(style->titleLocalizationKey));
    _descriptionText->SetLocalizedString(request.text.description);
    _primaryText->SetLocalizedString(request.text.primary);
    _secondaryText->SetLocalizedString(request.text.secondary);
    _tertiaryText->SetLocalizedString(request.text.tertiary);
}

std::string LeaderboardInfoPopup::GetAnalyticsScreenName() const {
    // Needs the request to be set. If the type's text is "Global", the name is
    // leaderboard_global_info.
    return engine::ToLowerAscii(fmt::format("leaderboard_{}_info", engine::ToText(GetRequest().leaderboardType)));
}

} // namespace vtl
