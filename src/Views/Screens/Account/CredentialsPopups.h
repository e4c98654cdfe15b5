/*
 * Declares two popups, one to log in and one to register, which are built alike: input fields, a
 * confirm handler and a wipe of the password after closing. They differ in what lasts until the
 * next opening. The login popup leaves the name in its field, while the register popup empties it
 * and sets its toggle back.
 */
#pragma once

#include "Engine/Interface/InputField.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Widgets/AnimatedToggle.h"

#include <string>

// Signing in with a name and a password. Both popups take no input while they wait; the message of success closes them.
namespace vtl {

class PellorUserPassLoginPopup : public ToggleableInteractionPopup<PellorUserPassLoginPopupRequest> {
public:
    FIELDS(ToggleableInteractionPopup, _bodyText, _usernameField, _passwordField)
    METHODS(ToggleableInteractionPopup, OnConfirmButtonClicked, OnRegisterClicked)

    std::string GetAnalyticsScreenName() const override { return "pellor_userpass_login"; }

protected:
    void OnPopupOpen(PellorUserPassLoginPopupRequest&) override;
    // Wiped on closing rather than on opening, so the password does not stay in the field while
    // the popup is out of sight.
    void OnPopupClosed() override { _passwordField->SetText(""); }

private:
    void OnConfirmButtonClicked();
    void OnRegisterClicked();

    engine::Ref<VTLText> _bodyText;
    engine::Ref<engine::InputField> _usernameField, _passwordField;
};

class PellorRegisterPopup : public ToggleableInteractionPopup<PellorRegisterPopupRequest> {
public:
    FIELDS(ToggleableInteractionPopup, _usernameField, _passwordField, _touToggle)
    METHODS(ToggleableInteractionPopup, OnConfirmButtonClicked, OnTOUToggleClicked)

    std::string GetAnalyticsScreenName() const override { return "pellor_register"; }

protected:
    void OnPopupOpen(PellorRegisterPopupRequest&) override {
        _usernameField->SetText("");
        // Off at each opening, so a yes given earlier does not count for the next registration.
        _touToggle->Toggle(false, false);
    }
    void OnPopupClosed() override { _passwordField->SetText(""); }

private:
    void OnConfirmButtonClicked();
    // The new state is worked out from the toggle's own, so there is no second flag that could
    // differ from what OnConfirmButtonClicked reads.
    void OnTOUToggleClicked() { _touToggle->Toggle(!_touToggle->IsActive(), true); }

    engine::Ref<engine::InputField> _usernameField, _passwordField;
    engine::Ref<AnimatedToggle> _touToggle;
};

} // namespace vtl
