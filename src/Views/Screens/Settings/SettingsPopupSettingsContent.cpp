/*
 * Runs the main settings tab: it shows the player's account and three switches, and passes button
 * clicks to the services that Initialize collects. Click handlers don't redraw the switches
 * themselves; that happens on SettingChangedEvent and PermissionsChangedEvent, which are
 * subscribed only while the tab is enabled. The account part is redrawn by ShowAccount at each
 * enabling and whenever the login state changes. Initialize has to run before the first OnEnabled,
 * which uses the stored pointers without a check.
 */
#include "Views/Screens/Settings/SettingsPopupSettingsContent.h"

#include "Engine/Base/Text.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Foundation/Utilities/VTLUtilities.h"
#include "Model/Core/Device/Device.h"
#include "Model/Core/Device/NativeBindings.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Services/Accounts/SocialLoginManager.h"
#include "Model/Services/AdProviders/AdConsentManager.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"
#include "Views/Screens/Account/AccountsDeleterButton.h"
#include "Views/Screens/Account/SocialLoginButton.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Scenes/SessionRestarter.h"
#include "Views/UI/Store/PurchaseHandler.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Widgets/AnimatedToggle.h"

#include <memory>

namespace vtl {

void SettingsPopupSettingsContent::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _playerIdText, _gameVersionText, _musicToggle, _soundToggle, _notificationToggle);
    BIND_FIELDS(binder, _consentButton, _loginText, _socialLoginButton, _addDeviceButton, _accountsDeleterButton);
}

LocalizedString SettingsPopupSettingsContent::GetLocalizedTitle() const {
    return Localization::Key("settings_title");
}

void SettingsPopupSettingsContent::Initialize(Game& game, const PopupViewModel& views) {
    _settings = &game.GetSurroundings().device.GetSettings();
    _user = &game.GetSurroundings().device.GetUser();
    _popupManager = &game.Get<PopupManager>();
    _localNotificationManager = &game.Get<LocalNotificationManager>();
    _purchaseHandler = &views.Get<PurchaseHandler>();
    _socialLoginManager = &game.Get<SocialLoginManager>();
    // Subscribed once and kept while the tab is disabled, so a login that ends in the meantime
    // still updates the account part. OnDisabled leaves this one in place.
    _socialLoginManager->StateChangedEvent.Subscribe(this, &SettingsPopupSettingsContent::ShowAccount);
    _socialLoginButton->Initialize(*_socialLoginManager);
    _accountsDeleterButton->Initialize(game.GetSurroundings().gameServer.GetAccountsDeleter(), *_popupManager,
                                       views.Get<SessionRestarter>());
}

void SettingsPopupSettingsContent::OnEnabled() {
    _playerIdText->SetLocalizedString(
        Localization::Format(Localization::Key("your_support_id"), {Localization::Verbatim(GetUserKey(_user))}));
    _gameVersionText->SetLocalizedString(VTLUtilities::GameVersionLocalization(true));
    _consentButton->SetActive(AdConsentManager::CanManageConsent());
    // No animation here: the switches stand in their places when the tab appears, and move only on
    // later changes.
    ShowToggles(false);
    ShowAccount();
    _settings->SettingChangedEvent.Subscribe(this, &SettingsPopupSettingsContent::OnSettingChanged);
    _localNotificationManager->PermissionsChangedEvent.Subscribe(this,
                                                                 &SettingsPopupSettingsContent::OnPermissionsChanged);
}

void SettingsPopupSettingsContent::OnDisabled() {
    if (_localNotificationManager) { // else the game is gone, and the settings may be
        // Each Unsubscribe mirrors a Subscribe in OnEnabled, so repeated visits to the tab don't
        // pile up handlers.
        _settings->SettingChangedEvent.Unsubscribe(this, &SettingsPopupSettingsContent::OnSettingChanged);
        _localNotificationManager->PermissionsChangedEvent.Unsubscribe(
            this, &SettingsPopupSettingsContent::OnPermissionsChanged);
    }
}

// Reads all three states afresh, whichever changed. The notification switch is on only if
// notifications are both allowed and enabled.
void SettingsPopupSettingsContent::ShowToggles(bool animated) {
    _musicToggle->Toggle(_settings->IsMusicEnabled(), animated);
    _soundToggle->Toggle(_settings->AreSoundEffectsEnabled(), animated);
    _notificationToggle->Toggle(_localNotificationManager->IsAllowedAndEnabled(), animated);
}

void SettingsPopupSettingsContent::ShowAccount() {
    _loginText->SetLocalizedString(DescribeAccount());
    _socialLoginButton->UpdateContent();
    // Adding a device takes both a login and permission for social login; either one missing
    // disables the button.
    _addDeviceButton->SetInteractable(_socialLoginManager->IsLoggedIn() && _settings->IsSocialAuthenticationAllowed());
    _accountsDeleterButton->UpdateVisibility();
}

// Picks one of three texts, in this order: a connection failure hides everything else, then a
// missing name or disallowed social login gives the login text, and only then the name is shown.
LocalizedString SettingsPopupSettingsContent::DescribeAccount() const {
    if (_socialLoginManager->HasConnectionFailure()) {
        return Localization::Key("quorvel.general_error");
    }
    const std::string name = _socialLoginManager->GetDisplayName();
    // Trimming makes a name of nothing but blanks count as none; the name shown below is the
    // untrimmed one.
    if (!_settings->IsSocialAuthenticationAllowed() || engine::Trim(name).empty()) { // or the account is on its way
        return Localization::Format(Localization::Key("login_text"), {_socialLoginManager->GetSocialName()});
    }
    return Localization::Format(Localization::Key("REZE_LOGGED_IN_AS"), {Localization::Verbatim(name)});
}

void SettingsPopupSettingsContent::OnAddDeviceClicked() {
    _popupManager->RequestInActiveSequence(std::make_shared<LinkDevicePopupRequest>());
}

void SettingsPopupSettingsContent::OnNotificationsToggleClicked() {
    // Asks for the opposite of what the switch shows. With notifications enabled but not allowed,
    // it shows off, so a click asks for on.
    _localNotificationManager->ToggleNotificationsEnabled(!_localNotificationManager->IsAllowedAndEnabled());
}

void SettingsPopupSettingsContent::OnLanguageClicked() {
    _popupManager->RequestInActiveSequence(std::make_shared<LanguageSelectPopupRequest>());
}

void SettingsPopupSettingsContent::OnSupportClicked() {
    _popupManager->RequestInActiveSequence(std::make_shared<SupportFormPopupRequest>());
}

void SettingsPopupSettingsContent::OnRateUsClicked() {
    NativeBindings::RateThisApp(VTLGameConstants::AppID);
}

void SettingsPopupSettingsContent::OnAboutUsClicked() {
    _popupManager->RequestInActiveSequence(std::make_shared<AboutUsPopupRequest>());
}

void SettingsPopupSettingsContent::OnManageConsentClicked() {
    AdConsentManager::ManageConsent(*_popupManager);
}

void SettingsPopupSettingsContent::OnRestorePurchasesClicked() {
    _purchaseHandler->RestorePurchases();
}

} // namespace vtl
