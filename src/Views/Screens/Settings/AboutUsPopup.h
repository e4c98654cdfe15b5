#pragma once

#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

// Who made the game, with the ways to the legal pages.
class AboutUsPopup : public PopupFor<AboutUsPopupRequest> {
public:
    FIELDS(PopupFor, _bodyText, _websiteText)
    std::string GetAnalyticsScreenName() const override { return "popup_about_us"; }

protected:
    void OnPopupOpen(AboutUsPopupRequest&) override;

private:
    engine::Ref<VTLText> _bodyText, _websiteText;
};

} // namespace vtl
