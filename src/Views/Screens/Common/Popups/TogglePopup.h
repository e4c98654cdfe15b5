/*
 * Describes a popup with a header, a body text and one toggle. A click arrives in OnToggleClicked,
 * which flips the toggle and calls the request's callback, so the popup needs its request for as
 * long as it takes clicks.
 */
#pragma once

#include "Model/Core/Popups/TogglePopupRequest.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Widgets/AnimatedToggle.h"

#include <string>

namespace vtl {

class TogglePopup : public PopupFor<TogglePopupRequest> {
public:
    FIELDS(PopupFor, _header, _bodyText, _toggle)
    METHODS(PopupFor, OnToggleClicked)

    void OnToggleClicked();
    std::string GetAnalyticsScreenName() const override { return GetRequest().analyticsScreenName; }

protected:
    void OnPopupOpen(TogglePopupRequest& request) override;

private:
    engine::Ref<PopupHeader> _header;
    engine::Ref<VTLText> _bodyText;
    // Holds the current value after opening; the popup does not write it back to isOn in the
    // request.
    engine::Ref<AnimatedToggle> _toggle;
};

} // namespace vtl
