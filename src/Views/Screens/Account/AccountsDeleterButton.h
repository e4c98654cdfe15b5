#pragma once

#include "Engine/Scene/Component.h"

#include <memory>

namespace vtl {

class AccountsDeleter;
class PopupManager;
class PopupRequest;
class SessionRestarter;

// Asks twice, deletes the player's accounts and starts a new session. Shown only while there is something to delete.
class AccountsDeleterButton : public engine::Component {
public:
    METHODS(Component, OnClicked)

    void Initialize(AccountsDeleter& accountsDeleter, PopupManager& popupManager, SessionRestarter& sessionRestarter);
    void UpdateVisibility();

private:
    void OnClicked();
    void AskAgain();
    void Delete();
    void OnRequestFinished(bool isDeleted);

    engine::Ref<AccountsDeleter> _accountsDeleter;
    engine::Ref<PopupManager> _popupManager;
    engine::Ref<SessionRestarter> _sessionRestarter;
    std::shared_ptr<PopupRequest> _spinner;
};

} // namespace vtl
