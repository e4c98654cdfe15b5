#pragma once

#include "Views/Screens/Settings/SettingsPopup.h"

namespace vtl {

class User;

// The ways to the newsletter, to gift codes and to the game's pages.
class SettingsPopupCommunityContent : public SettingsPopupContentBase {
public:
    METHODS(Component, OnNewsletterClicked, OnRedeemGiftCodeClicked)

    SettingsTabs GetTab() const override { return SettingsTabs::Community; }
    LocalizedString GetLocalizedTitle() const override;
    void Initialize(Game& game, const PopupViewModel& views) override;

private:
    void OnNewsletterClicked();
    void OnRedeemGiftCodeClicked();

    const User* _user = nullptr;
    PopupManager* _popupManager = nullptr;
};

} // namespace vtl
