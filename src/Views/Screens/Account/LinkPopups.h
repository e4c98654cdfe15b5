/*
 * Declares the popups for linking and the requests that carry data between them. LinkDevicePopup
 * is the fork: one button leads to LinkGetCodePopup, the other to LinkUseCodePopup and from there
 * to LinkConfirmPopup. The popup that opens the next one fills in its request first.
 */
#pragma once

#include "Engine/Interface/InputField.h"
#include "Engine/Scene/Routine.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Views/Screens/Account/CloudStorageConflictGroupView.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/VTLText.h"

#include <cstdint>
#include <string>

// One account on two devices: the first shows a code, which the player enters on the second.
namespace vtl {

struct LinkGetCodePopupRequest : PopupRequest {
    std::string code;
    // Compared with AntiCheatDateTime::GetUtcNow(), so it has to be UTC.
    engine::DateTime expiration;
};

struct LinkConfirmPopupRequest : PopupRequest {
    // Not shown, but kept so that OnConfirm links the very code whose owner the player has just
    // seen.
    std::string linkCode;
    std::string displayName; // of the account behind it
    std::int32_t playerLevel = 0;
};

class LinkDevicePopup : public ToggleableInteractionPopup<LinkDevicePopupRequest> {
public:
    METHODS(ToggleableInteractionPopup, OnGetCode, OnUseCode)

    std::string GetAnalyticsScreenName() const override { return "link_device"; }

protected:
    void OnPopupOpen(LinkDevicePopupRequest&) override {}

private:
    void OnGetCode();
    void OnUseCode();
};

// Closes when the code expires.
class LinkGetCodePopup : public PopupFor<LinkGetCodePopupRequest> {
public:
    FIELDS(PopupFor, _codeLabel, _bodyText, _timerLabel)

    std::string GetAnalyticsScreenName() const override { return "link_get_code"; }

protected:
    void OnPopupOpen(LinkGetCodePopupRequest& request) override;
    // Ends the countdown, which would otherwise run on and call ClosePopup for a popup that is
    // already closing.
    void OnPopupClose(bool) override { StopAllRoutines(); }

private:
    engine::Routine UpdateTimeLeft(engine::DateTime expiration);

    engine::Ref<VTLText> _codeLabel, _bodyText, _timerLabel;
};

class LinkUseCodePopup : public ToggleableInteractionPopup<LinkUseCodePopupRequest> {
public:
    FIELDS(ToggleableInteractionPopup, _inputField, _confirmButton)
    METHODS(ToggleableInteractionPopup, OnInputChanged, OnConfirmClicked)

    std::string GetAnalyticsScreenName() const override { return "link_use_code"; }

protected:
    void OnPopupOpen(LinkUseCodePopupRequest&) override;

private:
    std::string GetCode() const;
    // Judges the code as GetCode returns it, not the raw text, so typing spaces alone leaves the
    // button off.
    void OnInputChanged() { _confirmButton->SetInteractable(!GetCode().empty()); }
    void OnConfirmClicked();

    engine::Ref<engine::InputField> _inputField;
    engine::Ref<VTLButton> _confirmButton;
};

class LinkConfirmPopup : public ToggleableInteractionPopup<LinkConfirmPopupRequest> {
public:
    FIELDS(ToggleableInteractionPopup, _account)
    METHODS(ToggleableInteractionPopup, OnConfirm, OnCancel)

    std::string GetAnalyticsScreenName() const override { return "link_confirm"; }

protected:
    void OnPopupOpen(LinkConfirmPopupRequest& request) override {
        // No time is passed, so the view's date label is left empty.
        _account->Initialize(request.displayName, request.playerLevel);
    }

private:
    void OnConfirm();
    // Nothing has been linked yet, so there is nothing to undo. LinkUseCodePopup was not closed on
    // the way here and takes input again, so another code can be tried.
    void OnCancel() { ClosePopup(); }
    void OnLinked();
    void ReloadScene();

    engine::Ref<CloudStorageConflictGroupView> _account;
};

} // namespace vtl
