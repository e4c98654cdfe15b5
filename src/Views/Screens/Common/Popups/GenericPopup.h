/*
 * Declares the two popups around a GenericPopupBody; both leave the contents, the clicks and the
 * analytics name to it.
 */
#pragma once

#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Popups/WelcomePopup.h"

#include <memory>
#include <string>

namespace vtl {

class GenericPopupBody;

class GenericPopup : public PopupFor<GenericPopupRequest> {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void OnCloseClicked() override;
    std::string GetAnalyticsScreenName() const override;

protected:
    void OnPopupOpen(GenericPopupRequest& request) override;
    void OnHandleCloseClicked() override;

private:
    engine::Ref<GenericPopupBody> _genericPopupBody;
};

// The same in the start scene.
class GenericPopupWelcome : public WelcomePopup {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    // May be called while a message is showing: the body is overwritten, and the close callback of
    // the earlier message loses its effect.
    void Open(const GenericPopupRequest& request);

    void OnCloseClicked() override;
    std::string GetAnalyticsScreenName() const override;

protected:
    void OnHandleCloseClicked() override;

private:
    engine::Ref<GenericPopupBody> _genericPopupBody;
    // Number of the latest message. It only grows, so that a callback from an earlier message can
    // be told apart.
    int _messageCount = 0;
};

} // namespace vtl
