/*
 * Declares the popup that explains what the scores of a leaderboard count. Everything it shows is
 * set on opening from the request and the type's style, so nothing carries over from the type
 * shown before.
 */
#pragma once

#include "Engine/Interface/UIImage.h"
#include "Model/World/Leaderboards/LeaderboardInfoPopupRequest.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

class LeaderboardInfoPopup : public PopupFor<LeaderboardInfoPopupRequest> {
public:
    FIELDS(PopupFor, _header, _descriptionText, _primaryImage, _secondaryImage, _tertiaryImage, _primaryText,
           _secondaryText, _tertiaryText)

    std::string GetAnalyticsScreenName() const override;

protected:
    void OnPopupOpen(LeaderboardInfoPopupRequest& request) override;

private:
    engine::Ref<PopupHeader> _header;
    // Each image belongs to the text of the same rank.
    engine::Ref<engine::UIImage> _primaryImage, _secondaryImage, _tertiaryImage;
    engine::Ref<VTLText> _descriptionText, _primaryText, _secondaryText, _tertiaryText;
};

} // namespace vtl
