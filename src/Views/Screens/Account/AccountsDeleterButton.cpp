/*
 * Leads the player through deleting the accounts: two questions, a spinner while the request runs,
 * and a popup with the outcome. Each confirmation calls the next step, and the deletion reports
 * back through RequestFinishedEvent, which leads either to a restart of the session or to an error
 * message. The button shows only while there is something to delete.
 */
#include "Views/Screens/Account/AccountsDeleterButton.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationUtils.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/Services/Accounts/AccountsDeleter.h"
#include "Views/UI/Scenes/SessionRestarter.h"

#include <utility>
#include <vector>

namespace vtl {

using Localization::Key;

namespace {

LocalizedString Sentences(std::vector<LocalizedString> sentences) {
    return Localization::Join(Localization::LiteralSpace(), std::move(sentences));
}

// The look shared by both questions; the callers add the buttons and choose the text style.
std::shared_ptr<GenericPopupRequest> MakeDeletionWarning(std::string screenName, LocalizedString body,
                                                         TextStyleType style) {
    auto warning = std::make_shared<GenericPopupRequest>(std::move(screenName));
    warning->SetHeaderStyle(PopupHeaderStyleType::Square_Red)
        .SetIcon(IIconSettings::Sprite(UISpriteType::Alert))
        .SetTexts(Key("account_deletion"), std::move(body), {}, style);
    return warning;
}

} // namespace

// Has to run before any other method, as they use the pointers set here without checking them.
void AccountsDeleterButton::Initialize(AccountsDeleter& accountsDeleter, PopupManager& popupManager,
                                       SessionRestarter& sessionRestarter) {
    _accountsDeleter = &accountsDeleter;
    _popupManager = &popupManager;
    _sessionRestarter = &sessionRestarter;
    // Kept as a member because the very same request must be handed back to be removed when the
    // deletion ends.
    _spinner = std::make_shared<SpinnerPopupRequest>("delete_account_spinner", Key("deleting_account"));
    accountsDeleter.RequestFinishedEvent.Subscribe(this, &AccountsDeleterButton::OnRequestFinished);
    UpdateVisibility();
}

void AccountsDeleterButton::UpdateVisibility() {
    GetObject().SetActive(_accountsDeleter->HasSomethingToDelete());
}

void AccountsDeleterButton::OnClicked() {
    const auto question =
        MakeDeletionWarning("delete_account",
                            Sentences({Key("are_you_sure_continue"), Key("delete_account_lose_social_cloudsave"),
                                       Key("local_save_data_will_remain_available")}),
                            TextStyleType::Default_Black);
    // Cancel gets a text but no action, so nothing further is started from here; only confirming
    // leads on to AskAgain.
    question->SetLeftButton({.text = Key("timewarp_cancel")})
        .SetRightButton(Key("timewarp_confirm"), {this, &AccountsDeleterButton::AskAgain});
    _popupManager->RequestInActiveSequence(question);
}

// The second question warns in red that there is no way back, and only its right button starts the
// deletion.
void AccountsDeleterButton::AskAgain() {
    const auto question = MakeDeletionWarning("delete_account_confirm",
                                              Sentences({Key("are_you_sure_continue"), Key("cannot_be_undone")}),
                                              TextStyleType::Default_Red);
    question->SetLeftButton({.text = Key("cancel")})
        .SetRightButton(Key("delete_my_data"), {this, &AccountsDeleterButton::Delete});
    _popupManager->RequestInActiveSequence(question);
}

void AccountsDeleterButton::Delete() {
    // Requested before the deletion starts, so that the spinner is already there to be removed
    // however soon the request finishes.
    _popupManager->RequestInActiveSequence(_spinner);
    _accountsDeleter->DeleteAccounts();
}

// Runs for success and failure alike, so the spinner goes away in both cases before the result is
// shown.
void AccountsDeleterButton::OnRequestFinished(bool isDeleted) {
    _popupManager->RemovePopupRequest(_spinner, false);
    // What is left to delete may have changed, so the button may disappear here.
    UpdateVisibility();
    auto result = std::make_shared<GenericPopupRequest>(isDeleted ? "delete_account_success" : "delete_account_failed");
    if (isDeleted) {
        // One callback serves both the button and the dismissal, so that closing the message
        // either way restarts the session.
        const engine::Callback restart(&*_sessionRestarter, &SessionRestarter::RequestSessionRestart);
        const auto next = Localization::Format(Key("x_will_restart_play_locally"), {LocalizationCache::GameTitle()});
        result->SetTexts(Key("account_deletion"), Sentences({Key("user_data_was_deleted"), next}))
            .SetDismissable(PopupDismissableType::None, restart)
            .SetLeftOkButton(restart);
    } else {
        // A failure changes nothing about the session: the popup only informs, and the player can
        // try again while the button is still shown.
        result->SetHeaderStyle(PopupHeaderStyleType::Square_Red)
            .SetTexts(Key("oops_something_went_wrong"), Key("QVP_ERROR"))
            .SetLeftOkButton();
    }
    _popupManager->RequestInActiveSequence(result);
}

} // namespace vtl
