/*
 * Runs an online game against a test server and checks visits to a published city: when the city
 * is pushed, how long a fetched copy is kept, what waits until the player is home and how failures
 * end. The fixture signs in and publishes a first city, so each test starts with that push already
 * counted. Traffic is measured by taking the requests of one path from the server, so a count
 * covers what came since the last one. Between the steps the tests move the game's clock with
 * Wait, then look at popups, contexts or states.
 */
#include "Engine/Platform/Files.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Economy/DailyProgress/DailyProgressManager.h"
#include "Model/Features/CitySituations/CitySituationsManager.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/Services/Backend/SaveBlob.h"
#include "Model/World/Map/OverworldManager.h"
#include "Model/World/Visiting/VisitingManager.h"
#include "Model/World/Visiting/VisitingPlayer.h"
#include "Support/Mayor.h"
#include "Support/OnlineGame.h"

#include <gtest/gtest.h>

#include <thread>

namespace {

using namespace vtl;

constexpr auto PushPath = "/backend/api/vtl6/visiting/v1/updateVisitingData";
constexpr auto FetchPath = "/backend/api/vtl6/visiting/v1/getVisitingData";

// The player visits the own published city, which is as good as anybody's.
class VisitingManagerTest : public testing::Test, public engine::Subscriber {
protected:
    // The push has to succeed here, since the tests visit this city under the id kept in me. It
    // also starts the ten minutes that the first test measures.
    VisitingManagerTest() {
        game.Start();
        me = game.SignIn("ada");
        Build("cottage");
        EXPECT_EQ(SaveAndCountPushes(), 1);
    }

    VisitingManager& GetVisiting() const { return game.Get<VisitingManager>(); }
    void Build(const char* kind) const { tests::Mayor(*game.model->GetGame()).Build(kind); }
    // After the XP is earned, the loop collects the reward of each level in turn. If level 1 was
    // rewarded last and 8 is asked for, it takes 2, 3 and so on up to 8. A level that is already
    // rewarded makes it do nothing.
    void ReachLevel(int level) const {
        auto& xp = game.Get<XPLevel>();
        game.Get<Balance>().EarnCurrencies(Currency::XPCurrency(xp.GetProperties().GetXpRequiredForLevel(level)),
                                           CurrenciesEarnedReason::Quest, GameContext::Default);
        while (xp.GetLastRewardedLevel() < level) {
            xp.EarnLevelUpReward(xp.GetLastRewardedLevel() + 1);
        }
    }
    std::size_t SaveAndCountPushes() {
        game.Wait(1);
        game.model->GetStorageController().Save(SaveContext::AutoSave);
        game.Wait(0);
        // Spins until the counter of background loads is back at zero. Without this the number of
        // requests would depend on how fast the threads are.
        while (engine::runningBackgroundLoads > 0) {
            std::this_thread::yield();
        }
        game.Wait(0);
        return game.server.TakeRequests(PushPath).size();
    }
    // Goes there and back and returns how often the server was asked. The two context checks prove
    // that the visit took place, so a 0 means that the kept copy served it and not that the
    // journey failed.
    std::size_t VisitAndCountFetches() {
        GetVisiting().StartVisiting(me);
        game.Wait(1);
        EXPECT_EQ(game.Get<OverworldManager>().GetGameContext(), GameContext::Visiting);
        GetVisiting().StopVisiting();
        EXPECT_EQ(game.Get<OverworldManager>().GetGameContext(), GameContext::Default);
        return game.server.TakeRequests(FetchPath).size();
    }

    tests::OnlineGame game;
    std::string me;
};

TEST_F(VisitingManagerTest, OnlyChangesArePushedAndAtMostEveryTenMinutes) {
    // The fixture has only just pushed, so this second cottage has to wait until 600 seconds have
    // gone by. The next 600 seconds bring no change to the city and therefore no push: time alone
    // isn't enough.
    Build("cottage");
    EXPECT_EQ(SaveAndCountPushes(), 0);
    game.Wait(600);
    EXPECT_EQ(SaveAndCountPushes(), 1);
    game.Wait(600);
    EXPECT_EQ(SaveAndCountPushes(), 0);
    game.SignIn("grace");
    EXPECT_EQ(SaveAndCountPushes(), 1) << "the city is new to that account";
}

TEST_F(VisitingManagerTest, ANewDaysRewardsWaitUntilThePlayerIsBackHome) {
    ReachLevel(8);
    // Popups left over from the new levels are closed first, so that what is found later comes
    // from the new day.
    game.Get<PopupManager>().CloseAllPopups(true);
    GetVisiting().StartVisiting(me);
    // A full day crosses one midnight whatever the hour it starts at, so the new day surely begins
    // during the visit.
    game.Wait(24 * 3600);
    EXPECT_FALSE(game.Get<PopupManager>().IsPopupRequested<DailyProgressPopupRequest>());
    GetVisiting().StopVisiting();
    game.Wait(1);
    EXPECT_TRUE(game.Get<PopupManager>().IsPopupRequested<DailyProgressPopupRequest>());
}

// The request must neither show during the visit nor get lost. The same call to CloseInvalidPopups
// is made abroad and at home, and only at home does the very same request come to the top.
TEST_F(VisitingManagerTest, WhatCanWaitStaysAtHome) {
    auto& popups = game.Get<PopupManager>();
    const auto request = std::make_shared<GenericPopupRequest>("can_wait");
    GetVisiting().StartVisiting(me);
    game.Wait(1);
    popups.RequestPatiently(request);
    game.Wait(60);
    popups.CloseInvalidPopups();
    EXPECT_FALSE(popups.IsShowingPopup());
    GetVisiting().StopVisiting();
    popups.CloseInvalidPopups();
    EXPECT_EQ(popups.GetTopPopupRequest(), request);
}

TEST_F(VisitingManagerTest, CrooksWaitUntilThePlayerIsBackHome) {
    ReachLevel(8);
    tests::Mayor(*game.model->GetGame()).DrawRoad({{16, 26}, {31, 26}, {31, 24}, {26, 24}}, RoadType::Path);
    const auto& situations = game.Get<CitySituationsManager>();
    GetVisiting().StartVisiting(me);
    for (int i = 0; i < 3; ++i) {
        game.Wait(45); // longer frames don't count in full as play time
    }
    // The waits add up to 135 seconds and still leave the state at None, while 15 more at home
    // reach PreStart. It is the visit that holds the crooks back, not a lack of time.
    EXPECT_EQ(situations.GetCurrentState(), CitySituationState::None);
    GetVisiting().StopVisiting();
    game.Wait(15);
    EXPECT_EQ(situations.GetCurrentState(), CitySituationState::PreStart);
}

TEST_F(VisitingManagerTest, ACityIsKeptForADayUnlessItsFileIsDamaged) {
    // The path is put together at each call, so it follows game.app and me as they are at that
    // moment.
    const auto getFile = [&] {
        return game.app->application.GetFiles().GetTemporaryFolder() + "/Visiting_" + me + ".json";
    };
    // Reads the kept file before the restart and writes it back while the next application gets
    // its services, cut to bytesLeft characters. The default of npos keeps it whole. The text is
    // captured by value because the callback runs after this lambda's own variable would be out of
    // reach.
    const auto comeBack = [&](double seconds, std::size_t bytesLeft = std::string::npos) {
        const std::string kept = game.app->application.GetFiles().Read(getFile()).substr(0, bytesLeft);
        game.addServices = [&, kept](engine::Application& application) {
            application.GetFiles().Write(getFile(), kept);
        };
        game.Start(seconds);
    };
    // The first visit fetches the city, and an hour later the copy still serves. Cut to 20 bytes
    // it can't be read, so an error is logged and the city is fetched again, which also writes a
    // good copy for the visit after it. A day later that copy is too old.
    EXPECT_EQ(VisitAndCountFetches(), 1);
    comeBack(3600);
    EXPECT_EQ(VisitAndCountFetches(), 0);
    comeBack(0, 20);
    EXPECT_EQ(VisitAndCountFetches(), 1);
    EXPECT_TRUE(game.Logged(engine::LogType::Error, "Failed to load file from cache:"));
    comeBack(0);
    EXPECT_EQ(VisitAndCountFetches(), 0);
    comeBack(86400);
    EXPECT_EQ(VisitAndCountFetches(), 1);

    // Also by a clock that is ahead at first: it is put right, and a day goes by.
    constexpr double Year = 365 * 86400.0;
    comeBack(Year);
    EXPECT_EQ(VisitAndCountFetches(), 1);
    game.Quit();
    std::filesystem::remove(game.folder.GetPath() + "/progress.dat");
    game.Start(-Year);
    comeBack(86400);
    EXPECT_EQ(VisitAndCountFetches(), 1);
}

TEST_F(VisitingManagerTest, EveryBadAnswerEndsTheJourneyWithAWord) {
    // Doubled braces come out of the format as single ones. The version is written bare, as a
    // number, and the payload between quotes.
    const auto city = [](std::string_view version, std::string_view payload) {
        return fmt::format(
            R"({{"ResponseCode":1,"VisitingData":{{"DataVersion":{},"VisitingDataPayloadBase64":"{}"}},"GameProfile":{{}}}})",
            version, payload);
    };
    int cancelled = 0;
    GetVisiting().LoadVisitingDataCancelledEvent.Subscribe(this, [&] { ++cancelled; });
    // In order: JSON that is no object, an empty object, no JSON at all, two error statuses, a
    // version of 1 without a payload, a payload that isn't Base64, and a well-packed one that
    // holds no city.
    const std::vector<server::Answer> answers = {
        {"null"},    {"{}"},          {"<html>"},          {"no", 400},
        {"{}", 418}, {city("1", "")}, {city("0", "!?!?")}, {city("0", PackBlob("AAAA"))}};
    for (const auto& answer : answers) {
        game.server.On(FetchPath, [answer](const server::Request&) { return answer; });
        // The handler above answers whatever the id is, so no such city has to exist.
        GetVisiting().StartVisiting("../../somebody");
        game.Wait(1);
        game.Wait(60);
        // The exchange reads the count and sets it back to 0 for the next answer. Each one must
        // cancel exactly once, and the 60 seconds before this would bring a second cancellation to
        // light.
        EXPECT_EQ(std::exchange(cancelled, 0), 1) << answer.body;
        EXPECT_FALSE(GetVisiting().IsVisiting() || GetVisiting().IsLoading());
        EXPECT_TRUE(game.Get<PopupManager>().IsPopupRequested<GenericPopupRequest>());
        game.Get<PopupManager>().CloseAllPopups(true);
        game.Logged(engine::LogType::Error, "Failed to retrieve visiting data.");
    }
}

TEST_F(VisitingManagerTest, WhoeverTurnsBackIsNotTakenThereByALateAnswer) {
    GetVisiting().StartVisiting(me);
    // No time passes between start and stop, so the answer is still to come. It arrives during the
    // wait and must not begin the visit after all.
    GetVisiting().StopVisiting();
    game.Wait(1);
    EXPECT_FALSE(GetVisiting().IsVisiting());
}

TEST_F(VisitingManagerTest, ALikeCountsOnceTheServerHasIt) {
    // From here on me holds grace's id and ada the former one, so the like goes from one account
    // to the other's city.
    const std::string ada = std::exchange(me, game.SignIn("grace"));
    game.server.SetFault("/backend/api/vtl6/visiting/v1/addLike", server::Fault::Dead);
    GetVisiting().GetVisitingLikesManager().TryAddLike(ada);
    game.Wait(1);
    EXPECT_FALSE(GetVisiting().GetVisitingLikesManager().HasLikedUser(ada));
    game.Logged(engine::LogType::Error, "");

    game.server.SetFault("/backend/api/vtl6/visiting/v1/addLike", server::Fault::None);
    GetVisiting().GetVisitingLikesManager().TryAddLike(ada);
    game.Wait(1);
    // The restart proves that the like is known beyond the memory of the game that sent it. The
    // amount of 1 seen on the visit below shows that the failed first try wasn't counted.
    game.Start();
    EXPECT_TRUE(GetVisiting().GetVisitingLikesManager().HasLikedUser(ada));
    GetVisiting().StartVisiting(ada);
    game.Wait(1);
    EXPECT_EQ(GetVisiting().GetVisitingPlayer()->profile->GetVisitingLikeAmount(), 1);
}

} // namespace
