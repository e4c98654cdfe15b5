/*
 * Plays the game with a clock eight years ahead, lets the clock show the right time again, and
 * checks that the saved game holds no end or start that lies in the far future. Save() writes the
 * model's state and has CollectMoments() flatten the stored tree into a map from path to moment,
 * which ExpectNothingLater() then compares with the right time. The clock is put right in three
 * ways: by a restart on the same folder, by a server's reply while the game runs, and by a restart
 * after the city has been to the server.
 */
#include "Engine/Scene/BackgroundLoad.h"
#include "Foundation/Servers/ServerAddresses.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Map/OverworldManager.h"
#include "Model/World/Visiting/VisitingManager.h"
#include "Support/Mayor.h"
#include "Support/OnlineGame.h"
#include "Support/PlayedGame.h"
#include "Support/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <map>
#include <string>
#include <thread>

using namespace vtl;
using engine::DateTime;

namespace {

// Whatever a save keeps as a moment, in any of the forms that it has for them.
void CollectMoments(const std::string& path, const engine::Value& value, std::map<std::string, DateTime>& moments) {
    // Years of 365 days leave out the leap days, so the bounds are off by some months. That is
    // enough here, as both clocks of these tests lie years inside them.
    constexpr std::int64_t TicksPerYear = 365 * engine::TimeSpan::TicksPerDay;
    // The range is the only sign that a number is a moment: counters, amounts and unset dates fall
    // outside it and are left out.
    const auto add = [&](DateTime moment) {
        if (moment.GetTicks() > 2020 * TicksPerYear && moment.GetTicks() < 2060 * TicksPerYear) {
            moments[path] = moment;
        }
    };
    // A dictionary adds its key to the path and a list its index, so each leaf gets a path such as
    // "/StarterPackManager/ActiveStarterPack/EndTime".
    if (const auto node = value.TryGet<engine::Shared<engine::ValueNode>>()) {
        for (const auto& [key, child] : **node) {
            CollectMoments(path + "/" + key->text, child, moments);
        }
    } else if (const auto* items = value.GetItems()) {
        for (std::size_t i = 0; i < items->size(); ++i) {
            CollectMoments(path + "/" + std::to_string(i), items->at(i), moments);
        }
    } else if (const auto binary = value.TryGet<std::int64_t>()) {
        add(DateTime::FromBinary(*binary));
    } else if (const auto seconds = value.TryGet<double>(); seconds && *seconds > 0 && *seconds < 1e11) {
        // Doubles are read as seconds since the default DateTime. The limit of 1e11 is about 3170
        // years, which keeps the sum within what a date can hold.
        add(DateTime().AddSeconds(*seconds));
    }
}

std::map<std::string, DateTime> Save(Model& model) {
    model.GetStorageController().Save(SaveContext::PauseGame);
    std::map<std::string, DateTime> moments;
    CollectMoments("", model.GetStorageController().GetGameRoot().GetInternalDictionary(), moments);
    CollectMoments("/Forever", model.GetStorageController().GetForeverRoot().GetInternalDictionary(), moments);
    return moments;
}

const DateTime wrong(2035, 3, 1, 9, 0, 0, engine::DateTimeKind::Utc);
const DateTime right(2027, 3, 1, 9, 0, 0, engine::DateTimeKind::Utc);

// The limit is 31 March 2027, so an end that was counted from the right time passes and one left
// over from 2035 fails with its path.
void ExpectNothingLater(const std::map<std::string, DateTime>& moments) {
    for (const auto& [path, moment] : moments) {
        const bool isOnlyATimeOfDay = path.starts_with("/Trackers/DailyFirstAppOpenTracker");
        // These record when something last happened, so the wrong time may remain in them.
        const bool isOfLastSession = path.ends_with("/LastDatePlayed") || path.ends_with("/LastTimeVisited") ||
                                     path.ends_with("/LastResponseTime");
        EXPECT_TRUE(moment < right.AddDays(30) || isOnlyATimeOfDay || isOfLastSession) << path;
    }
}

TEST(WrongClockTest, NothingWaitsForTheTimeThatAWrongClockShowed) {
    const struct {
        std::string end;
        double hours; // until then
    } features[] = {{"/KeyDealsManager/RefreshTime", 8},
                    {"/StarterPackManager/ActiveStarterPack/EndTime", 48},
                    {"/CraneOfferManager/ActiveCraneOffer/EndDateTime", 2},
                    {"/CurrencyConversionManager/endTimeStampTicks", 15},
                    {"/QuestsManager/endTimeStampTicks", 15}};

    // Declared outside the block below, so that the folder outlives the first game and the second
    // one finds its save.
    const tests::TemporaryFolder folder;
    {
        tests::PlayedGame game(folder.GetPath(), wrong);
        game.ReachLevel(20);
        for (int refusal = 0; refusal < 3; ++refusal) {
            game.Get<CraneManager>().CraneHireCanceledEvent.Raise();
        }
        game.app.RunSeconds(1);
        const auto moments = Save(*game.model);
        // The ends are first checked against the wrong clock; otherwise the second half could pass
        // without any of them having been saved. The tolerance of 0.1 hours is six minutes.
        for (const auto& [end, hours] : features) {
            ASSERT_TRUE(moments.contains(end)) << end;
            EXPECT_NEAR((moments.at(end) - wrong).GetTotalHours(), hours, 0.1) << end;
        }
    }
    std::filesystem::remove(folder.GetPath() + "/progress.dat"); // the clock begins anew, and shows the device's time

    tests::PlayedGame game(folder.GetPath(), right);
    game.app.RunSeconds(1);
    const auto moments = Save(*game.model);
    for (const auto& [end, hours] : features) {
        // The key deals, for one, must now end at 17:00 on 1 March 2027, eight hours after the
        // right time, and not on that day in 2035. A missing path makes at() throw.
        EXPECT_NEAR((moments.at(end) - right).GetTotalHours(), hours, 0.1) << end;
    }
    ExpectNothingLater(moments);
}

TEST(WrongClockTest, TheSaveFollowsAClockThatIsPutRightWhileTheGameRuns) {
    tests::PlayedGame game({}, wrong);
    game.ReachLevel(20);
    game.app.RunSeconds(1);
    SetAddressOfAllServers("https://game.example.com");
    game.app.network.AnswerAll("time.html", 200, {}, {{"Date", "Mon, 01 Mar 2027 09:00:00 GMT"}});
    // Losing and regaining the focus comes after the answer is prepared, so that the game can meet
    // it on its return. The year asserted below shows that the new time was taken over before the
    // save is judged.
    game.app.application.SetFocus(false);
    game.app.application.SetFocus(true);
    game.app.RunSeconds(1);
    ASSERT_EQ(AntiCheatDateTime::GetUtcNow().GetYear(), 2027);
    ExpectNothingLater(Save(*game.model));
}

TEST(WrongClockTest, NothingOfTheServersIsKeptUntilThatTimeEither) {
    tests::OnlineGame game;
    // Eight years of 365 days in seconds; the second start uses the same number with a minus.
    game.Start(8 * 365 * 86400.0);
    const std::string me = game.SignIn("ada");
    tests::Mayor(*game.model->GetGame()).Build("cottage");
    game.Wait(60);
    Save(*game.model); // and brings the city to the server
    // The save may still be worked on in the background, so the visit waits until no load is
    // running.
    while (engine::runningBackgroundLoads > 0) {
        std::this_thread::yield();
    }
    game.Wait(1);
    game.Get<VisitingManager>().StartVisiting(me);
    game.Wait(1);
    ASSERT_EQ(game.Get<OverworldManager>().GetGameContext(), GameContext::Visiting);
    game.Get<VisitingManager>().StopVisiting();
    // The game has to end before its file is removed, or it could still write to the folder that
    // the next start reads.
    game.Quit();
    std::filesystem::remove(game.folder.GetPath() + "/progress.dat");
    game.Start(-8 * 365 * 86400.0);
    ExpectNothingLater(Save(*game.model));
}

} // namespace
