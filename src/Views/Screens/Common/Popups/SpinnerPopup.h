/*
 * Shows a localized text from its request in a popup that the player cannot close by hand.
 */
#pragma once

#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/VTLText.h"

#include <string>

namespace vtl {

class SpinnerPopup : public PopupFor<SpinnerPopupRequest> {
public:
    FIELDS(PopupFor, _text)

    std::string GetAnalyticsScreenName() const override { return GetRequest().GetAnalyticsScreenName(); }

protected:
    void OnPopupOpen(SpinnerPopupRequest& request) override { _text->SetLocalizedString(request.GetText()); }
    // The popup stays until code closes it.
    bool CanCloseManually() const override { return false; }

private:
    engine::Ref<VTLText> _text;
};

} // namespace vtl
