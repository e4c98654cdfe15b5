/*
 * Runs both ends of linking. The first device saves its game, fetches a code and shows it until it
 * expires. The second looks up the typed code, so that the player sees whose account it is, and
 * links only after a confirmation. A link that succeeds ends in loading the game scene anew. The
 * calls to the backend go with WaitForBackend, which covers the wait.
 */
#include "Views/Screens/Account/LinkPopups.h"

#include "Engine/Base/Letters.h"
#include "Engine/Base/Text.h"
#include "Engine/Scene/Waits.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/Accounts/SocialLoginManager.h"
#include "Model/Session/Model.h"
#include "Views/Screens/Account/WaitForBackend.h"
#include "Views/UI/Scenes/SceneLoader.h"
#include "Views/UI/Scenes/SceneRequest.h"

#include <memory>

namespace vtl {

using Localization::Key;

void LinkDevicePopup::OnGetCode() {
    // Runs when the code has arrived. This popup is not closed, so its input has to be turned on
    // again for when the player comes back to it.
    const auto show = [this](const std::string& code, engine::DateTime expiration) {
        auto request = std::make_shared<LinkGetCodePopupRequest>();
        request->code = code;
        request->expiration = expiration;
        SetInteractable(true);
        GetPopupManager().RequestInActiveSequence(request);
    };
    GetViews().Get<Model>().GetStorageController().Save(SaveContext::ForceSave); // for the other device to find
    GetGame().Get<SocialLoginManager>().GetLinkCode({this, show}, WaitForBackend(*this, GetPopupManager()));
}

void LinkDevicePopup::OnUseCode() {
    GetPopupManager().RequestInActiveSequence(std::make_shared<LinkUseCodePopupRequest>());
}

void LinkGetCodePopup::OnPopupOpen(LinkGetCodePopupRequest& request) {
    _bodyText->SetLocalizedString(
        Localization::Format(Key("link_get_code_body"), {Key("link_transfer_to"), Key("link_device")}));
    _codeLabel->SetLocalizedString(Localization::Verbatim(request.code));
    StartRoutine(UpdateTimeLeft(request.expiration));
}

engine::Routine LinkGetCodePopup::UpdateTimeLeft(engine::DateTime expiration) {
    // The clock is read anew on each round instead of counting down, so late rounds do not add up
    // to an error. With 2.5 seconds left the label shows 2.5, 1.5 and 0.5, and the fourth check
    // closes the popup. A code that has already expired closes it at once.
    while (AntiCheatDateTime::GetUtcNow() < expiration) {
        _timerLabel->SetLocalizedString(Localization::TimeSpan(expiration - AntiCheatDateTime::GetUtcNow(), false));
        co_yield engine::RealSeconds(1);
    }
    ClosePopup();
}

void LinkUseCodePopup::OnPopupOpen(LinkUseCodePopupRequest&) {
    _inputField->SetText("");
    // The field was just emptied, so this turns the confirm button off from the start.
    OnInputChanged();
}

std::string LinkUseCodePopup::GetCode() const {
    // Both the button's state and the request go through here, so they agree on what counts as a
    // code. A field with nothing but spaces gives an empty one.
    return engine::WithAsciiDigits(engine::Trim(_inputField->GetText()));
}

void LinkUseCodePopup::OnConfirmClicked() {
    // The code is captured at the click, so the one confirmed later is the one that was looked up,
    // whatever the field holds by then.
    const auto confirm = [this, code = GetCode()](const std::string& displayName, std::int32_t playerLevel) {
        auto request = std::make_shared<LinkConfirmPopupRequest>();
        request->linkCode = code;
        request->displayName = displayName;
        request->playerLevel = playerLevel;
        GetPopupManager().RequestInActiveSequence(request);
        SetInteractable(true);
    };
    GetGame().Get<SocialLoginManager>().GetLinkCodeMetadata(GetCode(), {this, confirm},
                                                            WaitForBackend(*this, GetPopupManager()));
}

void LinkConfirmPopup::OnConfirm() {
    GetGame().Get<SocialLoginManager>().LinkAccount(GetRequest().linkCode, {this, &LinkConfirmPopup::OnLinked},
                                                    WaitForBackend(*this, GetPopupManager()));
}

void LinkConfirmPopup::OnLinked() {
    auto success = std::make_shared<GenericPopupRequest>("link_device_success");
    // The single button leads to ReloadScene and the popup cannot be dismissed, so the player does
    // not play on in the old scene after linking.
    success->SetDismissable(PopupDismissableType::None)
        .SetTexts(Key("link_transfer_to"), Key("link_account_success"))
        .SetLeftOkButton({this, &LinkConfirmPopup::ReloadScene});
    GetPopupManager().RequestInActiveSequence(success);
}

void LinkConfirmPopup::ReloadScene() {
    GetViews().Get<SceneLoader>().LoadScene(std::make_shared<GameSceneRequest>(GetViews().Get<Model>()));
}

} // namespace vtl
