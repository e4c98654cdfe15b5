/*
 * Checks the address while it is typed, sends it and waits for the answer. SetWaiting switches the
 * input, the button's spinner and the shared spinner together, so they cannot drift apart. If the
 * answer is no, the popup stays open with the text in place for another try.
 */
#include "Views/Screens/Account/NewsletterPopup.h"

#include "Engine/Base/Text.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Device/SpinnerManager.h"
#include "Model/Services/Newsletter/NewsletterManager.h"

namespace vtl {

void NewsletterPopup::OnPopupOpen(NewsletterPopupRequest&) {
    const bool hasGift = !GetGame().Get<NewsletterManager>().HasClaimedReward();
    _bodyText->SetLocalizedString(hasGift ? NewsletterManager::GetInvitation()
                                          : Localization::Key("newsletter_description"));
    _gift->SetActive(hasGift);
    SetWaiting(false);
    // The field is not emptied on opening, so the send button has to be set by the text it already
    // holds.
    OnInputChanged();
}

void NewsletterPopup::OnDestroyed() {
    // The spinner request is keyed by this object's address, so it has to be taken back before the
    // object is gone, even if no answer has come yet.
    SpinnerManager::PopSpinnerRequest(this);
    ToggleableInteractionPopup::OnDestroyed();
}

void NewsletterPopup::OnInputChanged() {
    _sendButton->SetInteractable(NewsletterManager::IsValidEmail(_emailInputField->GetText()));
}

void NewsletterPopup::OnSendClicked() {
    SetWaiting(true);
    GetGame().Get<NewsletterManager>().SubmitEmailAsync(std::string(engine::Trim(_emailInputField->GetText())),
                                                        {this, &NewsletterPopup::OnAnswer});
}

void NewsletterPopup::OnAnswer(bool isSubscribed) {
    SetWaiting(false);
    if (isSubscribed) {
        ClosePopup();
    }
}

void NewsletterPopup::SetWaiting(bool isWaiting) {
    SetInteractable(!isWaiting);
    _spinnerButton->Toggle(isWaiting, !isWaiting);
    // Popping also happens when nothing was pushed, as on opening, so the spinner manager has to
    // put up with that.
    isWaiting ? SpinnerManager::PushSpinnerRequest(this) : SpinnerManager::PopSpinnerRequest(this);
}

} // namespace vtl
