#include "Engine/Platform/Files.h"
#include "Engine/Scene/Application.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/Services/GameServer/GameServer.h"
#include "ScreenSupport/ScriptedGame.h"
#include "server/StandInServer.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <string>
#include <vector>

namespace vtl {
namespace {

using testing::AllOf;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::IsSupersetOf;

using Texts = std::vector<std::string>;

// The \v is character 11, the length of "device_name", so the bare word without that byte before
// it doesn't count as a find.
const Texts Device = {"desktop-advertising-id", "desktop-app-set-id", "desktop-click-id",
                      "\vdevice_name"}; // the last with its length
const Texts Player = {"desktop-Alex", "Alex", "jo@vantreel.example"};

// Plays the real game, and looks through all that is sent.
class PrivacyTest : public testing::Test {
protected:
    // The members exist before this body runs, so the game already knows the server's address, but
    // no script line has been played when the server starts to remember and answer.
    PrivacyTest() {
        server.SetFile("server/calendar.txt", "");
        server.RememberRequests();
        server.Start();
    }

    // Needs a screen with the settings button, so both tests get past the consent questions first.
    void SignIn() {
        game.Play("tap settingsButton \n tap socialLoginButton \n tap \"I am Alex\" \n expect \"Signed in as Alex\"");
    }

    // All that was told since the last time. But for the backend and the newsletter, to which players introduce
    // themselves.
    std::string TakeRequests() {
        std::string told;
        for (const server::Request& request : server.TakeRequests("/")) {
            if (request.path.starts_with("/backend/") || request.GetField("action") == "register") {
                continue;
            }
            // Fields are added next to the raw body, so a clue is found in whichever of them it
            // appears.
            told += request.path + "\n" + request.body + "\n";
            for (const auto& [name, value] : request.fields) {
                told += name + "=" + value + "\n";
            }
        }
        return told;
    }

    // What services of other makers were told in this run, and what the consent service is to know.
    std::string ReadLogs() {
        // Plays a line of script itself, so take the requests first if those of this short absence
        // shouldn't count. A log that was never written reads as empty text.
        game.Play("away 1s");
        std::string told;
        for (const char* log : {"mobile-services.log", "attribution.log", "social-network.log", "consent.dat"}) {
            const std::string path = folder.GetPath() + "/" + log;
            told += std::filesystem::exists(path) ? engine::ReadFile(path) : "";
        }
        return told;
    }

    // Works on its own copy of the clues and keeps their order, so a result equal to the input
    // means that all were found. Empty clues are dropped because an empty text would be found
    // anywhere.
    static Texts FindIn(const std::string& told, Texts clues) {
        std::erase_if(clues, [&](const std::string& clue) { return clue.empty() || told.find(clue) == told.npos; });
        return clues;
    }

    tests::TemporaryFolder folder;
    server::StandInServer server{VTL_CONTENT, folder.GetPath() + "/server"};
    tests::ScriptedGame game{{.dataFolder = folder.GetPath(), .server = server.GetUrl()}};
};

TEST_F(PrivacyTest, BeforeTheFirstAnswerNobodyIsToldAnything) {
    game.Play("tolerate \"A trouble\" \n expect \"Terms of service\"");
    // An error gives the game something to report; even so, the one request allowed is the plain
    // question for the time, with an empty body.
    engine::Log::Error("A trouble");
    game.Play("wait 75s \n restart \n wait 15s \n expect \"Terms of service\"");
    for (const server::Request& request : server.TakeRequests("/")) {
        EXPECT_EQ(request.path + request.body, "/game/time.html");
    }
    EXPECT_EQ(ReadLogs(), "");
}

TEST_F(PrivacyTest, WhoDeclinesIsKnownOnlyByIdsOfTheGame) {
    game.Play("tap acceptButton \n tap declineButton \n tolerate \"A trouble\" \n begin");
    SignIn();
    game.Play("tap communityTab \n tap newsletterButton \n tap inputField \n type \"jo@vantreel.example\" \n"
              "tap sendButton \n expect \"sent a message to jo\" \n begin");
    engine::Log::Error("A trouble");
    // The answer breaks off in the middle of the player's name. The failure to read it gets
    // reported, and the report mustn't quote the name.
    server.SetAnswer("/backend/api/vtl6/cloudsaving/v4/getCloudSave", R"({"CloudSaveData": {"DisplayName": "Alex)");
    game.Play("tolerate \"Failed to pull\" \n away 2m \n begin");
    game.Play("wait 15s \n restart \n begin \n wait 15s");

    const std::string requests = TakeRequests(), logs = ReadLogs();
    EXPECT_THAT(FindIn(requests + logs, Device), IsEmpty());
    EXPECT_THAT(FindIn(requests + logs, Player), IsEmpty());
    EXPECT_THAT(FindIn(requests + logs, {engine::Application::Get().GetDevice().GetFacts().uniqueId}), IsEmpty());
    // Proves that reports did go out; without this, the searches above would also succeed on
    // silence.
    EXPECT_THAT(requests, AllOf(HasSubstr("A trouble"), HasSubstr("Failed to pull cloudstorage"),
                                HasSubstr("newsletter_subscription")));
}

struct WayOut {
    const char* name;
    const char* lines;
};

class PrivacyWithoutAccountTest : public PrivacyTest, public testing::WithParamInterface<WayOut> {};

// Before the way out, name and account id must both be found, which shows that the search works.
// Afterwards neither may turn up, even after a restart, while the facts about the device are still
// sent.
TEST_P(PrivacyWithoutAccountTest, NothingTellsAnyMoreWhoHadSignedIn) {
    game.Play("begin");
    SignIn();
    game.Play("wait 15s");
    auto& backend = game.GetStage().GetGame().GetSurroundings().gameServer.GetPellorServer();
    const Texts account = {"Alex", backend.GetAPI().GetMasterAccountId()};
    EXPECT_EQ(FindIn(TakeRequests(), account), account);
    EXPECT_THAT(FindIn(ReadLogs(), Device), IsSupersetOf({Device[0], Device[1]}));

    game.Play(GetParam().lines);
    // Throws away what was sent during the way out itself, which may still name the account.
    TakeRequests();
    game.Play("wait 1s \n begin \n wait 15s \n restart \n begin \n wait 15s");
    const std::string requests = TakeRequests();
    EXPECT_THAT(FindIn(requests + ReadLogs(), account), IsEmpty());
    EXPECT_EQ(FindIn(requests, Device), Device);
}

INSTANTIATE_TEST_SUITE_P(WaysOut, PrivacyWithoutAccountTest,
                         testing::Values(WayOut{"SignedOut", "tap \"Sign out\" \n tap acceptButton"},
                                         WayOut{"Deleted", "tap accountsDeleterButton \n tap \"Yes\" \n"
                                                           "tap \"Delete my data\" \n tap acceptButton"}),
                         [](const auto& way) { return way.param.name; });

} // namespace
} // namespace vtl
