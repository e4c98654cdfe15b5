/*
 * Declares the tab's state and the small handlers that need no more than the settings. The inline
 * ones show the two halves of a switch: a click changes the setting, and the change event calls
 * ShowToggles, which moves the switches with animation. The widgets are bound in VisitFields and
 * the service pointers set in Initialize, and both have to be in place before OnEnabled runs.
 */
#pragma once

#include "Model/Core/Device/Settings.h"
#include "Views/Screens/Settings/SettingsPopup.h"

namespace vtl {

class AccountsDeleterButton;
class AnimatedToggle;
class LocalNotificationManager;
class PurchaseHandler;
class SocialLoginButton;
class SocialLoginManager;
class User;
class VTLButton;

// The player's account, the switches of the device, and the ways to language, support and the makers.
class SettingsPopupSettingsContent : public SettingsPopupContentBase {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(Component, OnMusicToggleClicked, OnSFXToggleClicked, OnNotificationsToggleClicked, OnAddDeviceClicked,
            OnLanguageClicked, OnSupportClicked, OnRateUsClicked, OnAboutUsClicked, OnManageConsentClicked,
            OnRestorePurchasesClicked)

    SettingsTabs GetTab() const override { return SettingsTabs::Settings; }
    LocalizedString GetLocalizedTitle() const override;
    void Initialize(Game& game, const PopupViewModel& views) override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void ShowToggles(bool animated);
    void ShowAccount();
    LocalizedString DescribeAccount() const;
    void OnAddDeviceClicked();
    // The setting's type is ignored, as ShowToggles redraws all three switches anyway.
    void OnSettingChanged(SettingType) { ShowToggles(true); }
    void OnPermissionsChanged() { ShowToggles(true); }

    // Negates the stored setting, not the look of the switch, so a click during the animation
    // still goes by the true state.
    void OnMusicToggleClicked() { _settings->ToggleMusic(!_settings->IsMusicEnabled()); }
    void OnSFXToggleClicked() { _settings->ToggleSoundEffects(!_settings->AreSoundEffectsEnabled()); }
    void OnNotificationsToggleClicked();
    void OnLanguageClicked();
    void OnSupportClicked();
    void OnRateUsClicked();
    void OnAboutUsClicked();
    void OnManageConsentClicked();
    void OnRestorePurchasesClicked();

    engine::Ref<VTLText> _playerIdText, _gameVersionText, _loginText;
    engine::Ref<SocialLoginButton> _socialLoginButton;
    engine::Ref<VTLButton> _addDeviceButton;
    engine::Ref<AccountsDeleterButton> _accountsDeleterButton;
    engine::Ref<AnimatedToggle> _musicToggle, _soundToggle, _notificationToggle;

    engine::Ref<engine::SceneObject> _consentButton;
    // Null until Initialize; OnEnabled and the click handlers use it unchecked.
    Settings* _settings = nullptr;
    const User* _user = nullptr;
    PopupManager* _popupManager = nullptr;
    // OnDisabled tests this Ref to learn whether the game still exists, before it touches the
    // plain pointer _settings.
    engine::Ref<LocalNotificationManager> _localNotificationManager;
    engine::Ref<SocialLoginManager> _socialLoginManager;
    engine::Ref<PurchaseHandler> _purchaseHandler;
};

} // namespace vtl
