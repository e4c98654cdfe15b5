/*
 * Follows the state of SocialLoginManager while the popup is open, and closes it once the player
 * is logged in.
 */
#include "Views/Screens/Account/LoginPopup.h"

#include "Engine/Scene/SceneObject.h"
#include "Model/Services/Accounts/SocialLoginManager.h"
#include "Views/UI/Sprites/SpriteCollections.h"

namespace vtl {

void LoginPopup::OnInitialized() {
    _socialLoginButton->Initialize(GetGame().Get<SocialLoginManager>());
}

void LoginPopup::OnPopupOpen(LoginPopupRequest& request) {
    _icon->SetSprite(GetSprite(request.GetIconType()));
    _descriptionText->SetLocalizedString(request.GetDescriptionText());
    _subscriptions.Add(GetGame().Get<SocialLoginManager>().StateChangedEvent, [this] { OnStateChanged(); });
    // The event tells of changes only, so the present state has to be drawn once by hand.
    UpdateContent();
}

void LoginPopup::UpdateContent() {
    _errorText->SetActive(GetGame().Get<SocialLoginManager>().HasConnectionFailure());
    _socialLoginButton->UpdateContent();
}

void LoginPopup::OnStateChanged() {
    UpdateContent();
    if (auto& login = GetGame().Get<SocialLoginManager>(); !login.IsBusy() && login.IsLoggedIn()) {
        // Being logged in while still busy is not enough to get here. Unsubscribing comes first,
        // so a further change cannot close the popup and run the callback a second time.
        _subscriptions.Clear();
        CloseAfter(engine::Callback<>(GetRequest().GetLoggedInCallback()));
    }
}

} // namespace vtl
