/*
 * Taps through the settings popup in a scripted game and checks that choices reach the device's
 * settings, the notification manager and the current language. Every test starts with the popup
 * open. Since it remembers its tab, some tests close and reopen it to see what was kept.
 */
#include "Engine/Base/Text.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationCulture.h"
#include "Model/Core/Analytics/ScreenView.h"
#include "Model/Core/Device/Device.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"
#include "ScreenSupport/ScriptedGame.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class SettingsPopupTest : public testing::Test {
protected:
    SettingsPopupTest() {
        game.Play("begin");
        Open();
    }
    // None leaves the choice to the popup, which returns to the tab selected last; a named tab
    // overrides that.
    void Open(SettingsTabs tab = SettingsTabs::None) {
        game.Get<PopupManager>().RequestSinglePopup(std::make_shared<SettingsPopupRequest>(tab));
    }
    // Fetched on every call, so no reference has to outlive a restart of the game.
    Settings& GetSettings() { return game.GetStage().GetGame().GetSurroundings().device.GetSettings(); }

    tests::ScriptedGame game;
};

TEST_F(SettingsPopupTest, SwitchesHoldAfterARestart) {
    game.Play("tap music/toggle \n expect music/offText \n expect sounds/onText \n restart \n begin");
    EXPECT_FALSE(GetSettings().IsMusicEnabled());
    EXPECT_TRUE(GetSettings().AreSoundEffectsEnabled());
}

TEST_F(SettingsPopupTest, NotificationsThatWereRefusedComeBackThroughTheSystemsSettings) {
    // After a refusal, the switch can't ask again and leads to the system's settings instead, from
    // where the permission has to reach the switch.
    game.Play(R"(tap notifications/toggle
                 tap "Don't allow"
                 expect notifications/offText
                 tap notifications/toggle
                 tap "Open settings"
                 tap acceptButton
                 expect notifications/onText)");
    EXPECT_TRUE(game.Get<LocalNotificationManager>().IsAllowedAndEnabled());
}

TEST_F(SettingsPopupTest, RestoringPurchasesTellsHowItWent) {
    game.Play("tap restoreButton \n expect acceptButton");
    EXPECT_NE(ScreenView::GetScreenBreadcrumbTrailText(" ").find("restore_purchases_success"), std::string::npos);
}

TEST_F(SettingsPopupTest, OpensWithTheTabThatWasSelectedLast) {
    game.Play("tap communityTab \n expect giftCodeButton \n back \n expect no giftCodeButton");
    Open();
    game.Play("expect giftCodeButton \n expect no languageButton \n back \n expect no giftCodeButton");
    Open(SettingsTabs::Settings);
    EXPECT_EQ(ScreenView::GetScreenBreadcrumbTrail().back(), "settings_Settings");
}

TEST_F(SettingsPopupTest, AnotherLanguageNeedsAYesAndIsThenNotOfferedAgain) {
    game.Play("tap languageButton \n expect no English \n tap \"Deutsch\" \n tap \"Cancel\"");
    // Cancelling must leave the language alone, although one was already picked.
    EXPECT_EQ(GetSettings().GetCultureIdentifier(), "English");
    game.Play("tap \"Deutsch\" \n tap \"OK\" \n wait 3s \n expect no languageButton");
    EXPECT_EQ(Localization::GetCurrentCulture().GetIdentifier(), "German");
    Open();
    // The list leaves out the language in use, so English and German have swapped places.
    game.Play("tap languageButton \n expect English \n expect no German");
}

TEST_F(SettingsPopupTest, TheSupportTakesAMessageFromFiftyLettersOn) {
    // Two spaces and 49 letters count as 51 of 400, yet leading spaces don't help to reach the
    // minimum. One more letter makes 50, and sendButton appears.
    game.Play("tap supportButton \n tap inputField \n type \"  " + std::string(49, 'a') + "\" \n expect \"51/400\"");
    EXPECT_EQ(game.Look().find("sendButton"), std::string::npos);
    game.Play("type \"a\" \n tap sendButton \n expect no inputField");
}

} // namespace
