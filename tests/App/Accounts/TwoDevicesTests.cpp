#include "App/Program.h"
#include "Engine/Base/Text.h"
#include "Engine/Network/WebRequest.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Services/Accounts/SocialLoginManager.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/Session/Model.h"
#include "ScreenSupport/ScriptedGame.h"
#include "Views/Screens/Account/LinkPopups.h"
#include "server/StandInServer.h"

#include <gtest/gtest.h>

#include <optional>
#include <string>
#include <vector>

using namespace vtl;

namespace {

// The whole program, on one device after the other, with one server.
class TwoDevicesTest : public testing::Test {
protected:
    TwoDevicesTest() {
        server.SetFile("server/calendar.txt", "");
        server.RememberRequests();
        server.Start();
    }

    void StartOn(const std::string& device, bool hasGamesService = true) {
        // The old game must have ended before the next one opens its data, above all if both use
        // the same folder, as a second StartOn("phone") does.
        game.reset();
        game.emplace(Options{.profile = "small-phone",
                             .dataFolder = folder.GetPath() + "/" + device,
                             .server = server.GetUrl(),
                             .lacksGamesService = !hasGamesService,
                             .proofreads = true});
        game->Play("begin");
    }

    // Until the tablet, which has a new city, asks which one counts.
    void LinkPhoneAndTablet(const std::string& confirm = "tap LinkConfirmPopup/confirmButton") {
        StartOn("phone");
        game->Play(R"(level 4
                      tap settingsButton
                      tap socialLoginButton
                      tap "I am Alex"
                      expect "Signed in as Alex"
                      tap addDeviceButton
                      tap getCodeButton
                      expect codeLabel
                      wait 1s)");
        // Read from the popup's request and not from its label. The cast to a reference throws
        // std::bad_cast if another kind of popup is on top.
        const std::string code =
            dynamic_cast<LinkGetCodePopupRequest&>(*game->Get<PopupManager>().GetTopPopupRequest()).code;
        // Taken before the tablet starts, which could add saves of its own; SaveOnPhone relies on
        // the last one being the phone's.
        savesOfPhone = server.TakeRequests("/backend/api/vtl6/cloudsaving/v4/updateCloudSave");

        StartOn("tablet");
        // The code is typed with a space on either side and with Arabic digits, so linking has to
        // cope with both. The question is expected last, whatever script the caller gives for
        // confirming.
        game->Play(R"(tap settingsButton
                      tap socialLoginButton
                      tap "I am Robin"
                      expect "Signed in as Robin"
                      tap addDeviceButton
                      tap useCodeButton
                      tap inputField
                      type " )" +
                   WithArabicDigits(code) + R"( "
                      tap LinkUseCodePopup/confirmButton
                      expect "Link this device"
                      )" +
                   confirm + "\n expect \"Which city?\"");
    }

    // The phone saves its city again, as it does every two minutes.
    void SaveOnPhone() {
        // Needs LinkPhoneAndTablet first: with no save recorded, the index wraps round to the
        // largest number and at() throws.
        const server::Request& lastSave = savesOfPhone.at(savesOfPhone.size() - 1);
        // The time stands in the body as digits, and wherever the same digits occur they are moved
        // on by 120,000 ms: 1800000000000 becomes 1800000120000. The city itself stays the same,
        // only its save is later.
        const std::string time = lastSave.GetField("pushedMillis");
        // The running game is the tablet's, so the phone's request is built by hand and carries
        // the authorization the phone had sent.
        engine::WebRequest push(
            {.method = engine::WebMethod::Post,
             .url = server.GetUrl() + lastSave.path,
             .headers = {{"Authorization", lastSave.headers.at("authorization")}},
             .body = engine::ReplaceAll(lastSave.body, time, std::to_string(std::stoll(time) + 120'000))});
        push.Send();
        game->GetStage().WaitUntil([&push] { return push.IsDone(); }, 10);
        ASSERT_EQ(push.GetStatus(), 200);
    }

    // Moves '0' to '9' to the code points U+0660 to U+0669, so '7' becomes U+0667; other
    // characters are kept as they are.
    static std::string WithArabicDigits(const std::string& code) {
        std::string typed;
        for (const char letter : code) {
            typed += letter >= '0' && letter <= '9' ? engine::ToUtf8(char32_t(U'\u0660' + (letter - '0')))
                                                    : std::string(1, letter);
        }
        return typed;
    }

    // Members are destroyed from the last to the first, so the order matters: the game ends before
    // the server it talks to, and the folder that holds the data of both goes last.
    tests::TemporaryFolder folder;
    server::StandInServer server{VTL_CONTENT, folder.GetPath() + "/server"};
    std::optional<tests::ScriptedGame> game;
    std::vector<server::Request> savesOfPhone;
};

TEST_F(TwoDevicesTest, ALinkedDeviceLoadsTheCityOfTheFirst) {
    LinkPhoneAndTablet();
    game->Get<PopupManager>().CloseAllOpenPopups(true); // as a visit does once it has loaded
    game->Play(R"(tap localButton
                  expect "keep level 1 and lose level 4"
                  tap GenericPopup/cancelButton)");
    server.SetFault("/backend", server::Fault::Dead);
    game->Play("tap remoteButton \n tap acceptButton \n expect \"Try again\"");
    server.SetFault("/backend", server::Fault::None);
    game->Play("tap \"Try again\" \n expect no remoteButton \n begin \n restart \n begin");
    EXPECT_EQ(game->Get<XPLevel>().GetLevel(), 4);
    EXPECT_EQ(game->Get<SocialLoginManager>().GetDisplayName(), "Alex");
}

TEST_F(TwoDevicesTest, ALinkedDeviceAsksAlsoIfTheCloudDoesNotAnswerAtOnce) {
    // The check is the helper's own, which expects the question after this script. Only the cloud
    // saving calls are late, so the link itself succeeds before the cloud has answered.
    LinkPhoneAndTablet(R"(server late /backend/api/vtl6/cloudsaving
                          tap LinkConfirmPopup/confirmButton
                          expect "Your devices are linked"
                          tap acceptButton
                          server none
                          wait 70s)");
}

TEST_F(TwoDevicesTest, WhoCantLoadTheOtherCityPlaysOnWithThisOneAndItsTimeGoesOn) {
    LinkPhoneAndTablet();
    server.SetFault("/backend", server::Fault::Dead);
    game->Play(R"(tap remoteButton
                  tap acceptButton
                  expect "Try again"
                  tap GenericPopup/cancelButton
                  wait 4m)");
    const auto& cloud = game->GetStage().GetProgram().GetModel()->GetForever().GetGameServer().GetCloudStorage();
    EXPECT_EQ(cloud.GetStanding(), Standing::Postponed);
    // The game has played on for four minutes, so a save time that stood still would be at least
    // 240 seconds old by now.
    EXPECT_LT((AntiCheatDateTime::GetUtcNow() - cloud.GetUTCSaveTime()).GetTotalSeconds(), 90);
}

TEST_F(TwoDevicesTest, WithoutAnotherCityThereIsNoQuestionAnyMore) {
    LinkPhoneAndTablet();
    server.SetAnswer("/backend/api/vtl6/cloudsaving/v4/getCloudSaveMetadata", R"({"ResponseCode": 6})");
    game->Play("away 2m \n expect no remoteButton"); // its player has deleted it
}

TEST_F(TwoDevicesTest, NorWithoutAnAccount) {
    LinkPhoneAndTablet();
    auto& server = game->GetStage().GetProgram().GetModel()->GetForever().GetGameServer().GetPellorServer();
    server.GetAuthenticationController().SetSocialAuthenticationAllowed(false);
    game->Play("expect no remoteButton");
}

TEST_F(TwoDevicesTest, TheQuestionComesAgainIfTheFirstDeviceHasSavedMeanwhile) {
    LinkPhoneAndTablet();
    SaveOnPhone();
    // The first answer was about a save that is no longer the latest, so the player is told and
    // has to answer again. The level is still 4, as SaveOnPhone changed only the time.
    game->Play(R"(tap remoteButton
                  tap acceptButton
                  expect "has just been saved again"
                  tap acceptButton
                  tap remoteButton
                  tap acceptButton
                  expect no remoteButton
                  begin)");
    EXPECT_EQ(game->Get<XPLevel>().GetLevel(), 4);
}

TEST_F(TwoDevicesTest, WhatWasSavedLastReachesCloudAndVisitorsAtTheNextStart) {
    const std::string api = "/backend/api/vtl6/";
    StartOn("phone");
    game->Play("tap settingsButton \n tap socialLoginButton \n tap \"I am Alex\" \n expect \"Signed in as Alex\"");
    server.SetFault(api, server::Fault::Dead);
    game->Play("level 3 \n away 1m");
    // The game ends while the server is still dead, so level 3 is left on the phone alone.
    // Requests recorded until then are dropped, and those found later come from the second start.
    game.reset();
    server.TakeRequests(api);
    server.SetFault(api, server::Fault::None);

    StartOn("phone");
    for (const char* call : {"cloudsaving/v4/updateCloudSave", "visiting/v1/updateVisitingData"}) {
        std::vector<server::Request> pushes;
        // Taking requests removes them from the server's record, so a list once filled is kept;
        // asking again could replace it with an empty one.
        const auto isPushed = [&] { return !pushes.empty() || !(pushes = server.TakeRequests(api + call)).empty(); };
        ASSERT_TRUE(game->GetStage().WaitUntil(isPushed, 20)) << call;
        EXPECT_EQ(pushes.back().GetField("playerLevel"), "3");
    }
}

TEST_F(TwoDevicesTest, AnOlderGameAsksForAnUpdateOnceAndNotAfterEveryAbsence) {
    StartOn("phone");
    server.SetAnswer("/backend/api/vtl6/cloudsaving/v4/getCloudSaveMetadata",
                     R"({"ResponseCode": 1, "CloudSaveData": {"OwnerMasterAccountId": "x", "GameVersion": "6.4.0"}})");
    game->Play(R"(tap settingsButton
                  tap socialLoginButton
                  tap "I am Alex"
                  expect "Time for an update"
                  tap acceptButton
                  away 2m
                  wait 5s
                  expect no "Time for an update")");
}

TEST_F(TwoDevicesTest, APlayerRegistersAndKeepsTheCityOfTheSecondDevice) {
    // Used to register and to log in. The name contains markup that has to appear as typed, and
    // the password must not be readable.
    const std::string credentials = R"(tap usernameField
                                       type "<b>Kim</b>"
                                       tap passwordField
                                       type "secret"
                                       expect no "secret"
                                       )";
    StartOn("phone", false);
    game->Play("tap settingsButton \n tap socialLoginButton \n tap registerButton \n wait 1s \n" + credentials + R"(
                  tap PellorRegisterPopup/confirmButton
                  expect "accept the terms of service first"
                  tap acceptButton
                  tap termsToggle
                  tap PellorRegisterPopup/confirmButton
                  expect "Your account is ready"
                  tap acceptButton
                  expect "Signed in as <b>Kim</b>"
                  away 1m)");

    StartOn("tablet", false);
    int goneOn = 0;
    game->Play("level 2");
    // Counts how often the popup reports that the player can go on, which must be once for the
    // whole login.
    game->Get<PopupManager>().RequestSinglePopup(
        std::make_shared<LoginPopupRequest>(UISpriteType::Leaderboard, LocalizedString(), [&goneOn] { ++goneOn; }));
    game->Play("tap socialLoginButton \n" + credentials + R"(
                  tap confirmButton
                  tap localButton
                  expect "The other city will be gone"
                  tap acceptButton
                  expect "Welcome back"
                  tap acceptButton
                  expect no socialLoginButton)");
    EXPECT_EQ(goneOn, 1);
    game->Play("restart \n begin");
    EXPECT_EQ(game->Get<XPLevel>().GetLevel(), 2);
}

} // namespace
