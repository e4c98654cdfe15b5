/*
 * Fills the toggle popup from its request and reports a click on the toggle with the new value.
 */
#include "Views/Screens/Common/Popups/TogglePopup.h"

namespace vtl {

void TogglePopup::OnPopupOpen(TogglePopupRequest& request) {
    _header->SetTitle(request.titleText);
    _bodyText->SetLocalizedString(request.bodyText);
    _toggle->Toggle(request.isOn, false);
}

void TogglePopup::OnToggleClicked() {
    // The toggle itself holds the current value; a click while it is off gives true here and in
    // the callback.
    const bool isOn = !_toggle->IsActive();
    _toggle->Toggle(isOn, true);
    GetRequest().valueChangedCallback(isOn);
}

} // namespace vtl
