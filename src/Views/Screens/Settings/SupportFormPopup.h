#pragma once

#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Popups/WelcomePopup.h"

#include <cstddef>
#include <string>

namespace engine {
class InputField;
}

namespace vtl {

class User;
class VTLButton;
class VTLText;

// A message to the support, which the device's mail program sends.
class SupportFormPopupBody : public engine::Component {
public:
    static constexpr std::size_t MinimumInputLength = 50;

    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(Component, OnInputTextChanged, OnSendFeedbackClicked)

    // The user may be null. The callback closes the popup once the mail is on its way.
    void Show(const User* user, engine::Callback<> onSent);

private:
    bool MeetsMinimum() const;
    void OnInputTextChanged();
    void OnSendFeedbackClicked();

    engine::Ref<VTLButton> _sendButton;
    engine::Ref<engine::InputField> _inputField;
    engine::Ref<VTLText> _characterCountLabel, _hint;
    const User* _user = nullptr;
    engine::Callback<> _onSent;
};

class SupportFormPopupGame : public PopupFor<SupportFormPopupRequest> {
public:
    std::string GetAnalyticsScreenName() const override { return "support_form"; }

protected:
    void OnPopupOpen(SupportFormPopupRequest&) override;
};

class SupportFormPopupWelcome : public WelcomePopup {
public:
    std::string GetAnalyticsScreenName() const override { return "support_form"; }
    void Open(const User* user);
};

} // namespace vtl
