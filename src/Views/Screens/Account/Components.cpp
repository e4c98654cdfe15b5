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
    AddPopup<CloudStorageConflictPopup>(registry, "CloudStorageConflictPopup", "account/conflict");
    AddPopup<LinkConfirmPopup>(registry, "LinkConfirmPopup", "account/link-confirm");
    AddPopup<LinkDevicePopup>(registry, "LinkDevicePopup", "account/link-device");
    AddPopup<LinkGetCodePopup>(registry, "LinkGetCodePopup", "account/link-get-code");
    AddPopup<LinkUseCodePopup>(registry, "LinkUseCodePopup", "account/link-use-code");
    AddPopup<LoginPopup>(registry, "LoginPopup", "account/login");
    AddPopup<NewsletterPopup>(registry, "NewsletterPopup", "account/newsletter");
    AddPopup<PellorRegisterPopup>(registry, "PellorRegisterPopup", "account/register");
    AddPopup<PellorUserPassLoginPopup>(registry, "PellorUserPassLoginPopup", "account/password-login");
    registry.Add<AccountsDeleterButton>("AccountsDeleterButton");
    registry.Add<CloudStorageConflictGroupView>("CloudStorageConflictGroupView");
    registry.Add<GameSceneCloudSaveResolver>("GameSceneCloudSaveResolver");
    registry.Add<SceneCloudSaveResolver>("SceneCloudSaveResolver");
    registry.Add<SocialLoginButton>("SocialLoginButton");
}

} // namespace vtl
