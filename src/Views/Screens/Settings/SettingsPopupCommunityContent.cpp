/*
 * Sets up the community tab and answers its newsletter and gift code buttons. Initialize keeps the
 * user and the popup manager, so it must run before a click on either, and hands the game's
 * statistics to each social media button it collects. The newsletter is requested as a popup,
 * while the gift code address is built from the user's key and handed to the device.
 */
#include "Views/Screens/Settings/SettingsPopupCommunityContent.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Model/Core/Device/Device.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Views/Screens/Settings/SocialMediaButton.h"

#include <memory>

namespace vtl {

LocalizedString SettingsPopupCommunityContent::GetLocalizedTitle() const {
    return Localization::Key("settings_community");
}

void SettingsPopupCommunityContent::Initialize(Game& game, const PopupViewModel&) {
    _user = &game.GetSurroundings().device.GetUser();
    _popupManager = &game.Get<PopupManager>();
    std::vector<SocialMediaButton*> buttons;
    GetObject().CollectComponents(buttons);
    for (SocialMediaButton* button : buttons) {
        button->Initialize(game.Get<GameStats>());
    }
}

void SettingsPopupCommunityContent::OnNewsletterClicked() {
    _popupManager->RequestInActiveSequence(std::make_shared<NewsletterPopupRequest>());
}

void SettingsPopupCommunityContent::OnRedeemGiftCodeClicked() {
    engine::Application::Get().GetDevice().OpenAddress(VTLGameConstants::GetGiftCodeUrl(GetUserKey(_user)));
}

} // namespace vtl
