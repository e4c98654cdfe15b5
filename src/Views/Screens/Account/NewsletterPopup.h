/*
 * Declares a popup with one input field, whose send button starts a wait that ends in OnAnswer.
 * The wait has to be undone on each way out, be it the answer, the closing or the destruction.
 */
#pragma once

#include "Engine/Interface/InputField.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Buttons/VTLButtonComponents.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/VTLText.h"

#include <string>

namespace vtl {

// Takes the address to which the newsletter goes.
class NewsletterPopup : public ToggleableInteractionPopup<NewsletterPopupRequest> {
public:
    FIELDS(ToggleableInteractionPopup, _bodyText, _gift, _emailInputField, _sendButton, _spinnerButton)
    METHODS(ToggleableInteractionPopup, OnInputChanged, OnSendClicked)

    std::string GetAnalyticsScreenName() const override { return "popup_newsletter"; }

protected:
    void OnPopupOpen(NewsletterPopupRequest&) override;
    // The popup may close before the answer is there, and its spinner must not outlast it.
    void OnPopupClose(bool) override { SetWaiting(false); }
    void OnDestroyed() override;

private:
    void OnInputChanged();
    void OnSendClicked();
    // On false the popup stays open and takes input again.
    void OnAnswer(bool isSubscribed);
    void SetWaiting(bool isWaiting);

    engine::Ref<VTLText> _bodyText;
    engine::Ref<engine::SceneObject> _gift;
    engine::Ref<engine::InputField> _emailInputField;
    engine::Ref<VTLButton> _sendButton;
    engine::Ref<SpinnerButton> _spinnerButton;
};

} // namespace vtl
