#include "App/StandIns/DesktopAttributionSdk.h"
#include "App/StandIns/DesktopMobileSdk.h"
#include "Engine/Platform/Files.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Device/Device.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Services/Attribution/AdjustManager.h"
#include "Model/Services/MobileServices/FirebaseManager.h"
#include "ScreenSupport/ScriptedGame.h"
#include "Support/DecodedEvents.h"
#include "Support/OnlineGame.h"

#include <fmt/format.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

namespace vtl {
namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::SizeIs;

TEST(OutsideServicesTest, APlayedGameReportsTakesRemoteValuesAndPaysAPushedGiftOnce) {
    const tests::TemporaryFolder folder;
    const std::string data = folder.GetPath();
    server::StandInServer server(VTL_CONTENT, data + "/server");
    server.SetFile("server/calendar.txt", "");
    server.SetFile("server/remote-values.txt", "property2__analytics__video_watched = false\nother = 1");
    server.Start();
    const auto push = [&](const std::string& name, const std::string& lines) {
        std::filesystem::create_directories(data + "/push");
        std::ofstream(data + "/push/" + name + ".txt") << lines;
    };
    // The same text is pushed twice under different file names, so only the id inside it can show
    // that it is one gift.
    const std::string gift = "from = vantreel6\nid = 1\ntype = gift\nmessagetype = gift\ngiftgold = 50";
    {
        // The game lives in its own block, so it is closed before the files it leaves behind are
        // read.
        tests::ScriptedGame game({.dataFolder = data, .server = server.GetUrl()});
        game.Play("begin");
        EXPECT_FALSE(Analytics::GetFeatureFlags().videoWatched);
        const auto gold = game.Get<Balance>().GetValue(CurrencyType::Gold);
        push("gift", gift);
        // Comes from another sender and must pay nothing. Otherwise the gold would rise by more
        // than 50 below.
        push("forged", "from = stranger\ntype = gift\ngiftgold = 900");
        // From here the server is gone, so the gift and the remote value must survive the restart
        // from what the game has stored.
        server.SetFault("/", server::Fault::Dead);
        game.Play("expect \"Collect\" \n restart");
        push("again", gift);
        game.Play("begin \n wait 3s");
        EXPECT_EQ(game.Get<Balance>().GetValue(CurrencyType::Gold), gold + 50);
        EXPECT_FALSE(Analytics::GetFeatureFlags().videoWatched);
        server.SetFault("/", server::Fault::None);
        // Gives the game time to send the events that it held back while the server was dead.
        game.Play("wait 14s");
    }

    const auto events = tests::DecodeEvents(engine::ReadFile(data + "/server/events.bin"));
    EXPECT_THAT(tests::EventsNamed(events, "first_open"), ElementsAre(HasSubstr("install_id")));
    EXPECT_THAT(tests::EventsNamed(events, "consent_changed"), SizeIs(1));
    EXPECT_THAT(tests::EventsNamed(events, "session"), SizeIs(2));
    EXPECT_THAT(tests::EventsNamed(events, "session_1_server_sync"),
                ElementsAre(HasSubstr(R"("did_firebase_sync" string_value: "true")")));
    // The gift was pushed twice but may be reported as earned only once.
    EXPECT_THAT(tests::EventsNamed(events, "earn_virtual_currency"),
                testing::Contains(AllOf(HasSubstr("ServerGift"), HasSubstr("adjust_network"))).Times(1));
    EXPECT_THAT(engine::ReadFile(data + "/mobile-services.log"),
                AllOf(HasSubstr("\nconsent AdPersonalization="), HasSubstr("event session delta=1 abs_value=2"),
                      HasSubstr("crash key xp_level=1"), HasSubstr("crash key breadcrumbs=")));
}

TEST(OutsideServicesTest, TheServicesHearValuesInTheirOwnFormsAndNoLongerThanTheyTake) {
    const tests::TemporaryFolder folder;
    std::string logs;
    {
        tests::TestApplication app({.data = folder.GetPath()});
        // Kept outside the block because the application no longer exists when the logs are read.
        logs = app.application.GetFiles().GetPersistentFolder();
        app.application.AddService<IMobileSdk>(std::make_unique<DesktopMobileSdk>());
        DesktopAttributionSdk attribution;
        AdjustManager adjust(attribution);
        RoutineRunner runner("Start");
        runner.StartRoutine(FirebaseManager::Get().Initialize());
        runner.StartRoutine(FirebaseManager::Get().Initialize());

        // The text has 101 characters, one more than the service takes. The excess is logged as an
        // error and the value arrives cut to 100; the property below is likewise cut from 37 to
        // 36.
        Analytics::LogEvent("tried", {{"on", true}, {"text", std::string(100, 'a') + "b"}});
        Analytics::SetUserProperty("long", std::string(36, 'a') + "b");
        EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "Length: 101 > 100"));
        EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "Length: 37 > 36"));
        adjust.SendUnverifiedIAPEvent(*engine::Decimal::Parse("4.99"));
        // The amount is in millionths of the currency, so 2500 arrives as 0.0025.
        adjust.SendAdMobAdRevenueEvent(2500, "EUR");
    }
    EXPECT_THAT(engine::ReadFile(logs + "/mobile-services.log"),
                AllOf(HasSubstr("AnalyticsStorage=denied"),
                      testing::EndsWith("crash reports on\nevent tried on=true text=" + std::string(100, 'a') +
                                        "\nproperty long=" + std::string(36, 'a') + "\n")));
    EXPECT_THAT(engine::ReadFile(logs + "/attribution.log"),
                HasSubstr("event zq4w8e currency=USD value=4.99\nrevenue admob_sdk 0.0025 EUR\n"));
}

TEST(OutsideServicesTest, AGiftOfTheServerComesOnceAndNotForANewOwner) {
    tests::OnlineGame game;
    const auto takeGold = [&] {
        std::int64_t gold = 0;
        game.Get<PopupManager>().IsPopupRequested<ReceiveRewardPopupRequest>([&](const auto& request) {
            gold += request.GetReward().GetCurrencies().GetValue(CurrencyType::Gold);
            // False makes the search go on to the next request, so the gold of all waiting rewards
            // is added up.
            return false;
        });
        game.Get<PopupManager>().CloseAllPopups(true);
        return gold;
    };
    game.server.SetFile("server/user-properties.txt", "gift.old = G900");
    game.Start();
    // A gift that is already on the list when a player first starts was not meant for that player,
    // so it is noted but not paid.
    EXPECT_EQ(takeGold(), 0);
    game.server.SetFile("server/user-properties.txt", "gift.old = G900\ngift.new = G25");
    game.Start(24 * 3600);
    EXPECT_EQ(takeGold(), 25);
    game.Start(24 * 3600);
    EXPECT_EQ(takeGold(), 0);

    const auto& user = game.model->GetDevice().GetUser();
    const std::string ids = fmt::format("userId = {}\nuserKey = {}\n", user.GetUserId(), user.GetUserKey());
    // Checks first that the start before brought no gold, then saves and starts again with the new
    // answer. The result of an answer therefore shows only in the next call of this or of
    // takeGold.
    const auto answer = [&](const std::string& text) {
        EXPECT_EQ(takeGold(), 0);
        game.model->GetStorageController().Save(SaveContext::ForceSave);
        game.Wait(1);
        game.server.SetAnswer("/game/v2/vtl6/userprops.php", text);
        game.Start();
    };
    answer("");
    answer("<a href = 'login'>");
    answer(ids + "gift.old = G900\ngift.new = G25\ngift.sorry = G70");
    // Only the gift that is new is paid. Had the bad answers wiped the memory of earlier gifts,
    // the sum would be 0 or include the 25 again.
    EXPECT_EQ(takeGold(), 70) << "a server in trouble is no new owner";
    game.SignIn("ada"); // a gift is over once the cloud has the city with it
    // This list no longer has gift.new. When the name returns with G30, it counts as a gift not
    // yet given.
    answer(ids + "gift.old = G900");
    const std::string another = ids + "gift.old = G900\ngift.new = G30";
    answer(another);
    // Does not use answer, which would collect the waiting gold. The gift has to outlast a bad
    // answer and a repeated list, with a save after each, and still be paid once.
    for (const std::string& text : {std::string("<a href = 'login'>"), another}) { // before it is collected
        game.server.SetAnswer("/game/v2/vtl6/userprops.php", text);
        game.Start();
        game.model->GetStorageController().Save(SaveContext::ForceSave);
        game.Wait(1);
    }
    EXPECT_EQ(takeGold(), 30) << "it was off the list, so it is another gift";
}

} // namespace
} // namespace vtl
