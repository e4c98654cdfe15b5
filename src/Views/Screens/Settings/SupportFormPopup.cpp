/*
 * Lets the player write a message and hands it to the device as a support mail address with the
 * text in it. SupportFormPopupBody does the work for two popups, one in the game and one of the
 * welcome kind; each calls Show on opening, with a user and a callback that closes it. Show has to
 * come before a click on send, which uses both.
 */
#include "Views/Screens/Settings/SupportFormPopup.h"

#include "Engine/Base/Text.h"
#include "Engine/Interface/InputField.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationUtils.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Model/Core/Device/Device.h"
#include "Model/Core/Game/Game.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Text/VTLText.h"

#include <utility>

namespace vtl {

void SupportFormPopupBody::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _sendButton, _inputField, _characterCountLabel, _hint);
}

void SupportFormPopupBody::Show(const User* user, engine::Callback<> onSent) {
    _user = user;
    _onSent = std::move(onSent);
    _hint->SetLocalizedString(Localization::Format(Localization::Key("support_form_hint"),
                                                   {Localization::Integer(std::int32_t(MinimumInputLength))}));
    // Called by hand, so the counter and the button fit the field's present text before the first
    // keystroke.
    OnInputTextChanged();
}

bool SupportFormPopupBody::MeetsMinimum() const {
    // Blanks at the ends don't count here, though the counter includes them: 48 letters and 4
    // trailing spaces show as 52, yet fall short of 50.
    return engine::LengthInUtf16(engine::Trim(_inputField->GetText())) >= MinimumInputLength;
}

void SupportFormPopupBody::OnInputTextChanged() {
    const auto length = std::int32_t(engine::LengthInUtf16(_inputField->GetText()));
    _characterCountLabel->SetLocalizedString(LocalizationUtils::FormatXY(length, _inputField->GetCharacterLimit()));
    _sendButton->SetInteractable(MeetsMinimum());
}

void SupportFormPopupBody::OnSendFeedbackClicked() {
    // Checked again, since the button's state only dates from the last text change.
    if (!MeetsMinimum()) {
        return;
    }
    const std::string feedback(engine::Trim(_inputField->GetText()));
    engine::Application::Get().GetDevice().OpenAddress(
        VTLGameConstants::GetSupportEmailString(GetUserKey(_user), feedback));
    // Runs as soon as the address is handed over; whether the mail was sent isn't known here.
    _onSent();
}

void SupportFormPopupGame::OnPopupOpen(SupportFormPopupRequest&) {
    GetObject().GetComponent<SupportFormPopupBody>()->Show(&GetGame().GetSurroundings().device.GetUser(),
                                                           {this, [this] { ClosePopup(true); }});
}

void SupportFormPopupWelcome::Open(const User* user) {
    WelcomePopup::Open();
    GetObject().GetComponent<SupportFormPopupBody>()->Show(user, {this, [this] { Close(true); }});
}

} // namespace vtl
