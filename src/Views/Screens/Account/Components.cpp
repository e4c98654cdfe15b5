/*
 * Makes the account screens known to the component registry in one place. Each popup is tied to a
 * name such as "account/login", while the components that are no popups are added by type alone.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Account/AccountsDeleterButton.h"
#include "Views/Screens/Account/CloudStorageConflictPopup.h"
#include "Views/Screens/Account/CredentialsPopups.h"
#include "Views/Screens/Account/LinkPopups.h"
#include "Views/Screens/Account/LoginPopup.h"
#include "Views/Screens/Account/NewsletterPopup.h"
#include "Views/Screens/Account/SceneCloudSaveResolver.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddAccountComponents(engine::ComponentRegistry& registry) {
    AddPopup<CloudStorageConflictPopup>(registry, "account/conflict");
    AddPopup<LinkConfirmPopup>(registry, "account/link-confirm");
    AddPopup<LinkDevicePopup>(registry, "account/link-device");
    AddPopup<LinkGetCodePopup>(registry, "account/link-get-code");
    AddPopup<LinkUseCodePopup>(registry, "account/link-use-code");
    AddPopup<LoginPopup>(registry, "account/login");
    AddPopup<NewsletterPopup>(registry, "account/newsletter");
    AddPopup<PellorRegisterPopup>(registry, "account/register");
    AddPopup<PellorUserPassLoginPopup>(registry, "account/password-login");
    // These have no name because they are parts of something larger.
    // CloudStorageConflictGroupView, for one, sits in both the conflict popup and the link
    // confirmation, so it belongs to neither of them.
    registry.Add<AccountsDeleterButton, CloudStorageConflictGroupView, GameSceneCloudSaveResolver,
                 SceneCloudSaveResolver, SocialLoginButton>();
}

} // namespace vtl
