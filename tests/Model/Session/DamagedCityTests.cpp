/*
 * Gives the game damaged or absurd values and checks that it refuses them or falls back to usable
 * ones. The first test plays a grown city, spoils its cloud storage at random and tries to start
 * each damaged copy; the others aim at single values such as times, a lock state, the camera's
 * zoom or a currency count.
 */
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/Time/Moment.h"
#include "Model/Core/Time/Timing.h"
#include "Model/World/Camera/IslandCameraOperator.h"
#include "Support/Damage.h"
#include "Support/PlayedCity.h"
#include "Support/TownPlanner.h"

#include <gtest/gtest.h>

#include <cmath>
#include <cstdlib>
#include <random>
#include <string>
#include <utility>

using namespace vtl;

namespace {

void PlayOn(const tests::PlayedCity& city) {
    // Has to live for the whole function, so that popups opened during the waits are answered.
    const tests::PopupAnswer answer(city.Get<PopupManager>());
    city.Wait(3);
    city.game->app.clock.Advance(2 * 24 * 3600);
    city.Wait(3);
    city.Save();
}

// A city that was taken has replaced the player's own, so it has to start again and again.
TEST(DamagedCity, OneFromTheCloudIsRefusedOrCanBePlayed) {
    const tests::PlayedCity city;
    Model& model = *city.game->model;
    {
        const tests::PopupAnswer answer(city.Get<PopupManager>());
        city.game->ReachLevel(20);
        tests::TownPlanner(*model.GetGame(), 1).BuildTown(1);
    }
    PlayOn(city);
    const auto whole = StorageController::StorageToString(model.GetStorageController().GetCloudStorageRoot());
    const char* wanted = std::getenv("VTL_FUZZ_ROUNDS");
    int taken = 0;
    // The round is the seed, so a failing one can be repeated. VTL_FUZZ_ROUNDS sets the number of
    // rounds and must be at least 3, since more than 2 cities have to be taken.
    for (int round = 0; round < (wanted ? std::atoi(wanted) : 12); ++round) {
        std::mt19937 random(static_cast<unsigned>(round));
        // Read anew from the intact text each round, because SpoilCity changes the storage in
        // place.
        const StorageDictionary damaged = StorageController::ReadCloudStorage(whole);
        SCOPED_TRACE(tests::SpoilCity(*damaged.GetInternalDictionary()->Find("GameRoot")->GetNode(), random));
        const bool isTaken = model.StartGameFromCloud(damaged);
        if (isTaken) {
            ++taken;
            PlayOn(city);
            // Starts from what PlayOn saved, as damage may show only when the city is loaded once
            // more.
            model.StartGame();
        }
        // An exception in the log is tolerated only if the city was refused. The exchange empties
        // the log for the next round.
        for (const auto& message : std::exchange(city.game->app.log.messages, {})) {
            EXPECT_FALSE(isTaken && message.type == engine::LogType::Exception) << message.text;
        }
    }
    EXPECT_GT(taken, 2);
}

TEST(DamagedCity, TimeThatWouldRunEndlesslyFastOrBackwardsRunsAsEver) {
    const tests::TestApplication app;
    for (const double scale : {double(INFINITY), double(NAN), 1e12, -1.0}) {
        StorageDictionary stored;
        stored.GetStorageDict("GameGroup").Set("Scale", scale);
        EXPECT_EQ(Timing(stored).GetTimeScale(DeltaTimeType::Game), 1) << scale;
    }
}

TEST(DamagedCity, AClockThatWasThousandsOfYearsAheadLetsTheCityStartAgainAndAgain) {
    const tests::TestApplication app;
    const engine::DateTime now = AntiCheatDateTime::GetUtcNow(), ahead(9999, 1, 1);
    StorageDictionary stored;
    stored.GetStorageDict("GameGroup").SetDateTime("lastSeen", ahead);
    // The second pass reads what the first one serialized.
    for (int start = 0; start < 2; ++start) {
        Timing timing(stored);
        EXPECT_GE(timing.GetTime(DeltaTimeType::Game), 0);
        timing.Serialize();
    }
    stored.SetDateTime("lastSeen", ahead);
    stored.SetDateTime("RefreshTime", now.AddHours(1));
    // The moment was due in an hour, but a last visit far in the future shows that the saved clock
    // was wrong, so it is due now.
    EXPECT_EQ(Moment(stored, "RefreshTime").Get(), now);
}

TEST(DamagedCity, ItsFirstIslandCanAlwaysBeEntered) {
    tests::PlayedCity city;
    city.ComeBackAfter(0, [](StorageDictionary root) {
        root.GetStorageDict("IslandsManager")
            .GetStorageDict("IslandA")
            .SetEnum("LockState", IslandLockState::Unavailable);
    });
    EXPECT_TRUE(city.Get<IslandsManager>().IsUnlocked(IslandId::IslandA));
    city.game->app.log.ForgiveErrors(); // its figures are put right
}

TEST(DamagedCity, ACameraThatLookedNowhereBeginsAnew) {
    StorageDictionary stored;
    stored.Set("Zoom", NAN);
    stored.GetStorageDict("Position").Set("U", NAN);
    const IslandCameraOperator camera(stored);
    EXPECT_FALSE(camera.GetZoom());
    // One undefined coordinate discards the whole position.
    EXPECT_FALSE(camera.GetPosition());
}

TEST(DamagedCity, AWalletWithCountlessHiredCranesDoesNotHoldUpTheStart) {
    tests::PlayedCity city;
    city.GetMayor().Earn(Currency(CurrencyType::Crane12h, 1'000'000'000));
    // None of the billion cranes is left in the balance right after they were earned.
    EXPECT_EQ(city.Get<Balance>().GetValue(CurrencyType::Crane12h), 0);
}

} // namespace
