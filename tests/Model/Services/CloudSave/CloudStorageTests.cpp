/*
 * Plays a whole game against a simulated server and checks when a save goes to the cloud, when it
 * is held back, and what happens when a city comes down. One OnlineGame stands for several
 * devices: StartOn picks the folder to run from, while the server keeps what was pushed. The
 * fixture leaves 777 gold pushed from "/phone", so a sign-in on "/tablet" meets a cloud that
 * differs from its own city. Tests then steer answers, faults and the clock, and read the
 * standing, the gold and IsPushed. IsPushed makes a real save, so its calls are steps as well as
 * checks.
 */
#include "Model/Services/CloudSave/CloudStorage.h"

#include "Engine/Base/Encoding.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Services/Accounts/SocialLoginManager.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/Services/Backend/SaveBlob.h"
#include "Support/Damage.h"
#include "Support/OnlineGame.h"
#include "Support/TestFiles.h"
#include "Support/TestGamesSdk.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <optional>
#include <string>

using namespace vtl;

namespace {

const std::string Cloud = "/backend/api/vtl6/cloudsaving/v4/";

// Alex has a city with 777 gold on the phone and in the cloud.
class CloudStorageTest : public testing::Test {
protected:
    // Earning 777 minus the present gold gives the same total whatever a new city begins with. The
    // push at the end is what the other devices of the tests find in the cloud.
    CloudStorageTest() {
        game.addServices = tests::TestGamesSdk::Install;
        game.forgivesErrors = true;
        SignInOn("/phone");
        Earn(777 - GetGold());
        EXPECT_TRUE(IsPushed());
    }

    // A folder that was not used before begins a new city, a known one goes on from its files. The
    // 600 seconds keep one start clearly later than the one before.
    void StartOn(const std::string& device) {
        game.device = device;
        game.Start(600);
    }
    void SignInOn(const std::string& device) {
        StartOn(device);
        SignIn();
    }
    void SignIn() {
        game.Get<SocialLoginManager>().Login();
        game.Wait(1);
    }

    CloudStorage& GetCloud() const { return game.GetGameServer().GetCloudStorage(); }
    std::int64_t GetGold() const { return game.Get<Balance>().GetValue(CurrencyType::Gold); }
    void Earn(std::int64_t gold) {
        game.Get<Balance>().EarnCurrencies(Currency::GoldCurrency(gold), CurrenciesEarnedReason::Quest,
                                           GameContext::Default);
    }

    // By a save that is made now.
    bool IsPushed(SaveContext context = SaveContext::ForceSave) {
        // Requests left from earlier steps are dropped first, so only a push caused by this save
        // counts.
        game.server.TakeRequests(Cloud);
        game.model->GetStorageController().Save(context);
        game.Wait(1);
        const auto pushes = game.server.TakeRequests(Cloud + "updateCloudSave");
        // Without a push the previous one stays, so lastPush still holds a usable blob after
        // checks that expect none.
        lastPush = pushes.empty() ? lastPush : pushes.back();
        return !pushes.empty();
    }

    // Runs frames until one of the two callbacks has come. An empty result means failure, and
    // canRetry then tells whether another try makes sense; after a success canRetry is empty.
    std::optional<StorageDictionary> Download() {
        std::optional<StorageDictionary> city;
        canRetry.reset();
        GetCloud().LoadLastCloudSaveGame([&](const StorageDictionary& loaded) { city = loaded; },
                                         [this](bool retry) { canRetry = retry; });
        while (!city && !canRetry) {
            game.app->RunFrames();
        }
        return city;
    }

    // Whatever is asked, the cloud answers with this save of somebody's.
    void PutInCloud(const std::string& blob, const std::string& version = "6.3.1") {
        game.server.SetAnswer(Cloud + "getCloudSave",
                              fmt::format(R"({{"ResponseCode": 1, "CloudSaveData": {{"OwnerMasterAccountId": "x",
                                  "GameVersion": "{}", "GamePayloadBase64": "{}"}}}})",
                                          version, blob));
        // The new answer only matters once it has been asked for, hence the pull. It stays in
        // place for later pulls and downloads too.
        GetCloud().Pull();
        game.Wait(0);
    }
    // The clock jumps while the application is paused, so the game learns of the gap when it
    // resumes. The seconds waited on both sides let the pause and the return do their work.
    void Sleep(double seconds) {
        game.app->application.SetPaused(true);
        game.Wait(1);
        game.app->clock.Advance(seconds);
        game.app->application.SetPaused(false);
        game.Wait(1);
    }
    // So many seconds from now, by another device.
    void PlayElsewhere(double seconds) {
        const auto later = game.app->clock.utcNow.AddSeconds(seconds).GetUnixMilliseconds();
        game.server.SetAnswer(Cloud + "getCloudSave",
                              fmt::format(R"({{"ResponseCode": 1, "CloudSaveData": {{"OwnerMasterAccountId": "{}",
                                  "GameVersion": "6.3.1", "SaveGuid": "{}", "LastPushedDeviceId": "tablet",
                                  "PushedTimeStampMillis": {}}}}})",
                                          GetCloud().GetUserId(), GetCloud().GetSaveGuid(), later));
    }
    static std::string Pack(const StorageDictionary& save) {
        return PackBlob(StorageController::StorageToString(save));
    }

    tests::OnlineGame game;
    server::Request lastPush;
    std::optional<bool> canRetry;
};

TEST_F(CloudStorageTest, TwoDevicesShareOneCity) {
    const std::string city = GetCloud().GetSaveGuid();
    SignInOn("/tablet");
    // The tablet has begun a city of its own, so neither may replace the other until the player
    // has chosen.
    EXPECT_EQ(GetCloud().GetStanding(), Standing::Disputed);
    EXPECT_FALSE(IsPushed());
    ASSERT_TRUE(game.model->StartGameFromCloud(Download().value()));
    game.Wait(1);
    EXPECT_EQ(GetGold(), 777);
    EXPECT_EQ(GetCloud().GetSaveGuid(), city);
    Earn(1);
    EXPECT_TRUE(IsPushed());

    StartOn("/tablet");
    // The last push came from the tablet itself, so it has nothing to ask. The phone has missed
    // that push and must ask, although the city is the same.
    EXPECT_EQ(GetCloud().GetStanding(), Standing::Agreed);
    StartOn("/phone");
    EXPECT_EQ(GetCloud().GetStanding(), Standing::Disputed);
    ASSERT_TRUE(game.model->StartGameFromCloud(Download().value()));
    EXPECT_EQ(GetGold(), 778);
}

TEST_F(CloudStorageTest, AnEveningWithoutTheServerIsNoReasonToAskWhichCityCounts) {
    // The second start moves the clock on by four hours, so after -3 it ends one hour past where
    // the round began.
    for (const int hours : {1, -3}) { // a phone whose battery was empty may be behind
        game.server.SetFault("/", server::Fault::Dead);
        game.Start(hours * 3600);
        Earn(1);
        game.Quit();
        game.server.SetFault("/", server::Fault::None);
        game.Start(4 * 3600);
        EXPECT_EQ(GetCloud().GetStanding(), Standing::Agreed) << hours;
        EXPECT_TRUE(IsPushed()) << hours;
    }
}

TEST_F(CloudStorageTest, NorIsAClockThatIsDaysAheadOrBehindForOneSession) {
    constexpr double Day = 24 * 3600;
    const std::string push = Cloud + "updateCloudSave";
    for (const int days : {3, -3}) {
        for (const bool isPushed : {true, false}) {
            // Without the time page the session runs on the clock of the phone, which is days off.
            // Both outcomes of the push are tried, because a wrong time may or may not have
            // reached the cloud.
            game.server.SetFault("/time.html", server::Fault::Dead);
            game.server.SetFault(push, isPushed ? server::Fault::None : server::Fault::Dead);
            game.Start(days * Day);
            game.Quit();
            game.server.SetFault("/time.html", server::Fault::None);
            // Pushes now fail, so an agreement can't be owed to a new save that replaced the one
            // with the odd time.
            game.server.SetFault(push, server::Fault::Dead);
            // The first value undoes the jump: for 3 days it is 3600 - 259200 = -255600 seconds,
            // which leaves the clock one hour past the beginning. The second is an ordinary start
            // an hour later.
            for (const double secondsAway : {3600 - days * Day, 3600.0}) {
                game.Start(secondsAway);
                EXPECT_EQ(GetCloud().GetStanding(), Standing::Agreed) << days << isPushed << secondsAway;
                game.Quit();
            }
        }
    }
}

TEST_F(CloudStorageTest, ASessionThatExpiresWhileTheGameRunsIsNoReasonEither) {
    game.Wait(31 * 24 * 3600);
    Earn(1);
    // The save fails to reach the cloud but stays on the phone, so the next start has local
    // progress that the cloud lacks and must still not ask.
    EXPECT_FALSE(IsPushed());
    game.Quit();
    StartOn("/phone");
    EXPECT_EQ(GetCloud().GetStanding(), Standing::Agreed);
}

TEST_F(CloudStorageTest, OnePlayerWhoSignsOutAndInAgainHasOneCity) {
    game.GetGameServer().GetPellorServer().GetAuthenticationController().SetSocialAuthenticationAllowed(false);
    game.Wait(1);
    // This session is played without signing in, so its gold is known to the phone alone when the
    // player comes back.
    StartOn("/phone");
    Earn(1);
    game.Quit();
    SignInOn("/phone");
    EXPECT_EQ(GetCloud().GetStanding(), Standing::Agreed);
}

// Automatic saves take turns: pushed, skipped, pushed. The save on pause in between is pushed
// although an automatic one has just been skipped.
TEST_F(CloudStorageTest, EverySecondAutomaticSaveIsPushedAndEveryOtherKind) {
    EXPECT_TRUE(IsPushed(SaveContext::AutoSave));
    EXPECT_FALSE(IsPushed(SaveContext::AutoSave));
    EXPECT_TRUE(IsPushed(SaveContext::PauseGame));
    EXPECT_TRUE(IsPushed(SaveContext::AutoSave));
}

TEST_F(CloudStorageTest, EachTimeThatTheDiskIsFullThePlayerHearsOfItOnceAndInBetweenTheCloudCatchesUp) {
    auto& popups = game.Get<PopupManager>();
    // Popups are closed before the save, so a popup seen afterwards comes from this very save.
    const auto hearsOfSave = [&] {
        popups.CloseAllPopups(true);
        game.model->GetStorageController().Save(SaveContext::AutoSave);
        return popups.IsShowingPopup();
    };
    // The second round shows that a save that succeeds makes the game ready to tell the player
    // again when the disk is full once more.
    for (const int time : {1, 2}) {
        game.server.TakeRequests(Cloud);
        tests::TestFiles::Get().SetDiskFull(true);
        EXPECT_TRUE(hearsOfSave()) << time;
        EXPECT_FALSE(hearsOfSave()) << time;
        tests::TestFiles::Get().SetDiskFull(false);
        game.Wait(1);
        EXPECT_TRUE(game.server.TakeRequests(Cloud + "updateCloudSave").empty()) << time;

        Earn(1);
        EXPECT_TRUE(IsPushed(SaveContext::AutoSave)) << time;
    }
    SignInOn("/tablet");
    ASSERT_TRUE(game.model->StartGameFromCloud(Download().value()));
    // Each round earned one gold, so 777 + 2 = 779 has to come down if both rounds reached the
    // cloud.
    EXPECT_EQ(GetGold(), 779);
}

// Until a pull has succeeded the device can't know what a push would overwrite. Saves therefore
// push nothing, whether the server is silent or refuses.
TEST_F(CloudStorageTest, ANewCityIsNotPushedUntilAFailedPullHasBeenMadeUpFor) {
    StartOn("/tablet");
    for (const auto fault : {server::Fault::Dead, server::Fault::Refusing}) {
        game.server.SetFault(Cloud + "getCloudSave", fault);
        SignIn();
        EXPECT_FALSE(IsPushed());
        EXPECT_FALSE(IsPushed());
    }
    game.server.SetFault(Cloud + "getCloudSave", server::Fault::None);
    // This step makes the overdue pull, and the pull finds the city of the phone. The save is held
    // back again, now because of the dispute and no longer because of the failure.
    EXPECT_FALSE(IsPushed());
    EXPECT_EQ(GetCloud().GetStanding(), Standing::Disputed);
    EXPECT_FALSE(IsPushed());
    GetCloud().ConflictResolved();
    EXPECT_TRUE(IsPushed());
}

TEST_F(CloudStorageTest, AnswersThatTellNothingAllowNoPush) {
    // A reply that can be parsed is not enough: code 1 without any CloudSaveData must not be taken
    // for an empty cloud that is free to be filled.
    for (const char* answer : {"null", "", "{}", "<html>", R"({"ResponseCode": 1})", R"({"ResponseCode": 7})"}) {
        game.server.SetAnswer(Cloud + "getCloudSave", answer);
        StartOn("/phone");
        game.Wait(20);
        EXPECT_FALSE(IsPushed()) << answer;
    }
}

TEST_F(CloudStorageTest, SavesMadeBeforeThePlayerHasChosenDontMakeABackupNewerThanTheCloud) {
    const std::string folder = game.folder.GetPath();
    game.Quit();
    // The copy is taken after quitting and before the next push, so the backup is one push behind
    // the cloud.
    std::filesystem::copy(folder + "/phone", folder + "/backup", std::filesystem::copy_options::recursive);
    StartOn("/phone");
    ASSERT_TRUE(IsPushed());

    game.server.SetFault(Cloud, server::Fault::Dead);
    StartOn("/backup");
    // These saves are later than the push from the phone. If their time alone counted, the backup
    // would look newer than the cloud and would overwrite it.
    EXPECT_FALSE(IsPushed());
    StartOn("/backup");
    EXPECT_FALSE(IsPushed());
    game.server.SetFault(Cloud, server::Fault::None);
    EXPECT_FALSE(IsPushed());
    EXPECT_EQ(GetCloud().GetStanding(), Standing::Disputed);
    // The dispute outlives a restart, so quitting is no way around the choice.
    StartOn("/backup");
    EXPECT_EQ(GetCloud().GetStanding(), Standing::Disputed);

    GetCloud().ConflictResolved();
    EXPECT_TRUE(IsPushed());
    StartOn("/backup");
    EXPECT_EQ(GetCloud().GetStanding(), Standing::Agreed);
}

TEST_F(CloudStorageTest, WhatAnotherDeviceSavedWhileThisOneSleptIsNotOverwritten) {
    // A sleep during which nobody else has played must not raise a question, or each return to the
    // game would.
    Sleep(3600);
    EXPECT_EQ(GetCloud().GetStanding(), Standing::Agreed);
    EXPECT_TRUE(IsPushed());

    PlayElsewhere(1800);
    Sleep(3600);
    EXPECT_EQ(GetCloud().GetStanding(), Standing::Disputed);
    EXPECT_FALSE(IsPushed());
    GetCloud().Pull();
    EXPECT_EQ(GetCloud().GetStanding(), Standing::Disputed)
        << "The question stays open while the cloud is asked again.";
}

TEST_F(CloudStorageTest, ADeviceThatSleepsWhileTheGameIsOpenOverwritesNothingEither) {
    PlayElsewhere(1800);
    // Only the clock moves here, without pause or resume, so the save itself has to notice the gap
    // and ask the cloud before it pushes.
    game.app->clock.Advance(3600);
    EXPECT_FALSE(IsPushed());
    EXPECT_EQ(GetCloud().GetStanding(), Standing::Disputed);
    EXPECT_FALSE(IsPushed());
}

TEST_F(CloudStorageTest, NorDoesOneWhoseScreenIsLockedAsItWakesUp) {
    PlayElsewhere(1800);
    game.app->clock.Advance(3600);
    game.server.TakeRequests(Cloud);
    // The gap is already over when the pause comes. A save made on pausing would be pushed at once
    // if only the return to the game were checked.
    Sleep(1);
    EXPECT_TRUE(game.server.TakeRequests(Cloud + "updateCloudSave").empty());
    EXPECT_EQ(GetCloud().GetStanding(), Standing::Disputed);
}

TEST_F(CloudStorageTest, NorDoesAnAnswerToAQuestionThatIsOutOfDate) {
    PlayElsewhere(1800);
    Sleep(3600);
    EXPECT_EQ(GetCloud().GetStanding(), Standing::Disputed);
    PlayElsewhere(1800);
    game.server.SetFault(Cloud + "getCloudSave", server::Fault::Dead);
    Sleep(3600);
    // The choice was made about an older state of the cloud. As the latest pull has failed, it
    // must not open the way for a push.
    GetCloud().ConflictResolved(); // by a player who has only been told of the first time
    EXPECT_FALSE(IsPushed());
    game.server.SetFault(Cloud + "getCloudSave", server::Fault::None);
    EXPECT_FALSE(IsPushed());
    EXPECT_EQ(GetCloud().GetStanding(), Standing::Disputed);
    // The second push from elsewhere is known by now, so this choice covers what is really in the
    // cloud.
    GetCloud().ConflictResolved();
    EXPECT_TRUE(IsPushed());
}

TEST_F(CloudStorageTest, TheCityOfThisDeviceIsAsOldAsItsLastPlayAndNotAsTheReturnToIt) {
    game.model->GetStorageController().Save(SaveContext::AutoSave);
    // The player compares two cities by their age, so the time must stay at the last play while
    // the question is open, even though the reload and the automatic save write the city again.
    const engine::DateTime lastPlay = GetCloud().GetUTCSaveTime();
    for (const double hour : {1, 2}) {
        PlayElsewhere(1800);
        Sleep(hour * 3600);
        game.model->GetStorageController().Save(SaveContext::ModelReload); // as after a long absence
        game.model->StartGame();
        game.Wait(1);
        game.model->GetStorageController().Save(SaveContext::AutoSave);
        EXPECT_EQ(GetCloud().GetStanding(), Standing::Disputed);
        EXPECT_NEAR((GetCloud().GetUTCSaveTime() - lastPlay).GetTotalSeconds(), 0, 5);
    }
    GetCloud().ConflictResolved();
    EXPECT_TRUE(IsPushed());
    // Sleeps of one and two hours, plus the seconds waited, put the new save a little over 3 *
    // 3600 seconds after the last play.
    EXPECT_GT((GetCloud().GetUTCSaveTime() - lastPlay).GetTotalSeconds(), 3 * 3600);
}

TEST_F(CloudStorageTest, AnOlderGameLeavesTheCloudAlone) {
    // 6.4.0 is ahead of the 6.3.1 that PutInCloud gives otherwise, and the version decides before
    // the payload is of any use.
    PutInCloud("", "6.4.0");
    EXPECT_EQ(GetCloud().GetStanding(), Standing::CloudIsNewer);
    EXPECT_FALSE(IsPushed());

    // The server can also turn the game away by itself, without sending a version. The standing
    // must come out the same.
    game.server.On(Cloud + "getCloudSave", [](const auto&) { return server::Answer{R"({"ErrorCode": 15})", 418}; });
    StartOn("/phone");
    EXPECT_EQ(GetCloud().GetStanding(), Standing::CloudIsNewer);
    EXPECT_FALSE(IsPushed());
}

TEST_F(CloudStorageTest, ADownloadMayBeTriedAgainUnlessTheCloudHasChanged) {
    SignInOn("/tablet");
    game.server.SetFault(Cloud, server::Fault::Dead);
    EXPECT_FALSE(Download());
    EXPECT_EQ(canRetry, true);
    game.server.SetFault(Cloud, server::Fault::None);
    // The blob is the one that the phone pushed, but the answer no longer names the city, owner or
    // time that the pull had found. Another try would not help, so canRetry is false.
    game.server.SetAnswer(Cloud + "getCloudSave",
                          fmt::format(R"({{"ResponseCode": 1, "CloudSaveData": {{"GamePayloadBase64": "{}"}}}})",
                                      lastPush.GetField("saveGameBlob")));
    EXPECT_FALSE(Download());
    EXPECT_EQ(canRetry, false);
}

TEST_F(CloudStorageTest, ACityThatCantBePlayedLeavesThePlayersOwn) {
    StorageDictionary newer, broken;
    // A city from a later migration is already refused by the download, whereas the broken one
    // below passes it and fails only when the game starts from it.
    newer.GetStorageDict("GameRoot").Set("_migration_version_", 9999);
    PutInCloud(Pack(newer));
    EXPECT_FALSE(Download());

    broken.GetStorageDict("GameRoot").Set("Balance", "nonsense");
    PutInCloud(Pack(broken));
    const std::string city = GetCloud().GetSaveGuid();
    EXPECT_FALSE(game.model->StartGameFromCloud(Download().value()));
    Earn(1);
    EXPECT_FALSE(IsPushed());
    StartOn("/phone");
    // The gold earned after the failed start was saved on the phone although it was not pushed:
    // 777 + 1 = 778.
    EXPECT_EQ(GetGold(), 778);
    EXPECT_EQ(GetCloud().GetSaveGuid(), city);
}

// What is on the disk before each change of a file is what a killed game would leave.
TEST_F(CloudStorageTest, AGameThatIsKilledWhileItTakesTheCloudsCityHasOneOfTheTwo) {
    SignInOn("/tablet");
    Earn(99 - GetGold());
    game.model->GetStorageController().Save(SaveContext::ForceSave);
    const StorageDictionary city = Download().value();
    int kills = 0;
    tests::TestFiles::Get().beforeChange = [&, folder = game.folder.GetPath()] {
        // Each copy is a separate folder that can be started later as a device. The counter goes
        // up with each copy, so the names run from killed0.
        std::filesystem::copy(folder + "/tablet", fmt::format("{}/killed{}", folder, kills++),
                              std::filesystem::copy_options::recursive);
    };
    game.model->StartGameFromCloud(city);
    // The hook has to go before the copies are started, since those starts change files too and
    // would add more copies.
    tests::TestFiles::Get().beforeChange = [] {};
    ASSERT_GT(kills, 1);
    while (kills-- > 0) {
        StartOn(fmt::format("/killed{}", kills));
        // 777 is the city from the cloud, 99 the one of the tablet. Where the tablet's own city
        // survives, the question must survive as well, so nothing may be pushed.
        EXPECT_TRUE(GetGold() == 777 || (GetGold() == 99 && !IsPushed())) << GetGold();
    }
}

TEST_F(CloudStorageTest, DamagedAndBloatedSavesAreRefusedOrRead) {
    const auto read = [this](const std::string& blob) {
        PutInCloud(blob);
        return Download().has_value();
    };
    const std::string text =
        StorageController::StorageToString(game.model->GetStorageController().GetCloudStorageRoot());
    EXPECT_TRUE(read(PackBlob(text)));
    // The padding alone is as long as the limit, so together with the text the unpacked save is
    // over it.
    EXPECT_FALSE(read(PackBlob(text + std::string(MaxUnpackedSaveSize, ' '))));

    // Damage to the packed blob is mostly met while unpacking. The second run damages the decoded
    // bytes and packs them properly again, so that the damage gets through to the reading of the
    // save itself.
    tests::ForManyDamaged(lastPush.GetField("saveGameBlob"), CloudStorage::Unpack);
    tests::ForManyDamaged(*engine::FromBase64(text),
                          [](const std::string& bytes) { CloudStorage::Unpack(PackBlob(engine::ToBase64(bytes))); });
    EXPECT_EQ(GetGold(), 777);
}

} // namespace
