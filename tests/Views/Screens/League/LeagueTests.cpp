/*
 * Plays a league event from its first point to its reward, with sign-outs, a dead server, a moved
 * end and restarts in between. The fixture starts an event before each test body; the tests
 * usually take part with some points, disturb the game, move the end and then check what was won.
 * The reward has to arrive exactly once or not at all, whichever way the event ends. A second
 * fixture runs the same event with tutorials on and follows them step by step.
 */
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/EventIslands/League/LeaderboardEventIslandEvent.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/Tutorials/EventIslands/LEITutorials.h"
#include "Model/Tutorials/TutorialManager.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/Roads/RoadBuilderProcess.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "ScreenSupport/EventIslandGame.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

class League : public testing::Test {
protected:
    // Tutorials are off unless a derived fixture asks for them, so their popups don't get in the
    // way of the scripts.
    explicit League(tests::Tutorials tutorials = tests::Tutorials::Off) : game("sunstone-oasis", tutorials) {}

    // Leaves the player on the event island with one residential building and the given points.
    void TakePart(int points) {
        game.Enter();
        game.Build(BuildingType::Residential);
        game.Play(fmt::format("give LeaderboardEventIsland_Points {} \n begin", points));
    }

    // They begin when the server first hears of the event, which is with the player's first score.
    void LetRivalsPlay() {
        // The game is restarted twice, and only the second start is given a number. The script
        // ends with the event's screen open, and callers go on from there with leaguesButton.
        game.Quit();
        game.Start();
        game.Quit();
        game.Start(60);
        game.Play("begin \n tap leagueButton \n expect eventBanner");
    }

    // Call this last for an event: it expects the event to be gone. The prize is counted in the
    // warehouse, and empty placements mean that no result was recorded.
    void ExpectWon(int palaces, LeaderboardScores placements) {
        game.Play("begin \n wait 1s \n begin");
        EXPECT_EQ(game.FindEvent(), nullptr);
        EXPECT_EQ(game.Get<BuildingWarehouseManager>().GetBuildingCount("sunPalace", true, true), palaces);
        EXPECT_EQ(game.Get<LEILeaderboardScoreTracker>().GetLeaderboardScoreComponents(), placements);
    }

    // Logs out through the server's API rather than the interface, so the running game loses its
    // account without a tap.
    void SignOut() {
        game.GetStage()
            .GetGame()
            .GetSurroundings()
            .gameServer.GetPellorServer()
            .GetAPI()
            .GetAuthenticationAPI()
            .Logout();
    }
    LeaderboardEventIslandEvent& GetEvent() { return game.GetEvent<LeaderboardEventIslandEvent>(); }

    tests::EventIslandGame game;
    // Members are initialized in the order of their declaration, so game has to stay above id,
    // whose value comes from it.
    const std::int64_t id = game.BeginEvent();
};

TEST_F(League, ItsIslandIsOnlyForThoseWhoAreSignedIn) {
    game.Play("tap \"Play now\" \n expect \"You need an account\" \n back \n begin");
    EXPECT_FALSE(GetEvent().IsIslandOpen());
    game.Enter();
    SignOut();
    game.Play("expect no eventBanner \n tap leagueButton \n expect \"You need an account\"");

    // Once the event is over, the demand for an account must go away too.
    game.MoveEnd(id, 0);
    game.Play("expect no \"You need an account\"");
}

TEST_F(League, TheRewardIsClaimedOnceWhateverHappensBeforeTheEndIsAnnounced) {
    TakePart(9000);
    // A claim before the end must have no effect. The count of one palace at the bottom would show
    // it if it did.
    GetEvent().TryClaimReward(); // too early
    game.MoveEnd(id, 0);
    // The back button must not dismiss the result: continueButton is still there to be tapped
    // afterwards.
    game.Play(R"(expect continueButton
                 back
                 expect no closeButton
                 tap continueButton
                 expect no missedLeague
                 tap collectButton
                 expect "Thanks for taking part")");
    // The claim is repeated after collecting and again after signing out, and then the game
    // restarts. The total must still be one palace.
    GetEvent().TryClaimReward();
    SignOut();
    GetEvent().TryClaimReward();
    game.Quit();
    game.Start();
    game.Play("expect \"Thanks for taking part\" \n expect no LEILeaderboardPopup");
    ExpectWon(1, {1, 0, 0});
}

TEST_F(League, WithoutATableTheRewardWaitsAndTheCityCanBePlayed) {
    TakePart(1);
    LetRivalsPlay();
    // The server fails only after the rivals have played, so there are results that the game can't
    // fetch.
    game.Play("server dead /backend");
    game.MoveEnd(id, 0);
    game.Play("expect \"Your reward is waiting\" \n expect no continueButton");
    // Without a table the claim can't be settled. It must neither pay nor use up the reward, which
    // is still pending below.
    GetEvent().TryClaimReward();
    // Another failed retry must leave a way out: the popup can be closed and the map opened while
    // the reward waits.
    game.Play("tap retryButton \n expect retryButton \n tap closeButton \n tap mapButton \n wait 3s \n begin");
    game.Play("tap leagueButton");
    EXPECT_TRUE(GetEvent().HasPendingReward());

    // With the server back, the same button fetches the table. One point is not enough for a
    // league prize, so the player gets 10 gold and no palace.
    game.Play(
        "expect retryButton \n server none /backend \n tap retryButton \n tap continueButton \n expect missedLeague");
    const auto gold = game.Get<Balance>().GetValue(CurrencyType::Gold);
    game.Play("tap collectButton");
    EXPECT_EQ(game.Get<Balance>().GetValue(CurrencyType::Gold), gold + 10);
    ExpectWon(0, {});
}

TEST_F(League, WhoIsSignedOutAtTheEndSignsInForTheReward) {
    TakePart(9000);
    SignOut();
    game.MoveEnd(id, 0);
    // The retry leads to the login, and the reward becomes available once the player has signed
    // in.
    game.Play("tap retryButton \n tap socialLoginButton \n expect continueButton");
    ExpectWon(1, {1, 0, 0});
}

TEST_F(League, WithADeadServerTheLastTableDecides) {
    TakePart(9000);
    LetRivalsPlay();
    // The leaderboard is opened while the server still answers, so that a table is known before it
    // fails.
    game.Play("tap leaguesButton \n expect \"Diamond League\" \n server dead /backend");
    game.Quit();
    game.Start(24);
    // The check below is about a player who isn't signed in, so the test stops here if they are.
    ASSERT_FALSE(GetEvent().IsSignedIn());
    EXPECT_EQ(GetEvent().GetStandings().myEntry.rank, 0); // not behind their own line
    ExpectWon(1, {1, 0, 0});
}

TEST_F(League, AnEventThatIsProlongedGoesOn) {
    TakePart(9000);
    game.MoveEnd(id, 0);
    game.Play("tap continueButton \n expect collectButton");
    // The end moves away again while the reward is on offer but not collected. The offer has to
    // disappear, and the second end must pay the reward once.
    game.MoveEnd(id, 5);
    game.Play("expect no collectButton \n tap closeButton \n begin");
    game.MoveEnd(id, 0);
    game.Play("expect continueButton");
    ExpectWon(1, {1, 0, 0});
}

TEST_F(League, NoScoreWinsNothing) {
    TakePart(1);
    // Spends all the points again, so the player has taken part but has a score of zero. Even the
    // single point of the test without a table was worth 10 gold; this is worth nothing.
    game.Get<Balance>().SpendCurrencies(
        Currencies(game.Get<Balance>().GetCurrency(CurrencyType::LeaderboardEventIsland_Points)), {},
        GameContext::LeaderboardEventIslandEvent, {});
    game.MoveEnd(id, 0);
    game.Play("expect \"Thanks for taking part\" \n expect no LEILeaderboardPopup");
    ExpectWon(0, {});
}

TEST_F(League, AChangeOfRankIsShownOnce) {
    TakePart(1);
    LetRivalsPlay();
    // The first look has nothing to compare with, so no change is shown. It sets the rank that the
    // next look starts from.
    game.Play("tap leaguesButton \n expect \"Alex\" \n expect no rankText \n tap closeButton");
    // While the change of rank is shown there is no closeButton; it can be tapped afterwards. The
    // list is then opened a second time.
    game.Play(R"(give LeaderboardEventIsland_Points 9000
                 tap leaguesButton
                 expect rankText
                 expect no closeButton
                 tap closeButton
                 tap leaguesButton
                 wait 0.5s)");
    // The new rank is already remembered as shown, so the second opening plays nothing and the
    // back button works at once.
    EXPECT_EQ(GetEvent().GetLeaderboardsManager().GetLastShownEntry().value().rank, 0);
    game.Play("back \n wait 1s");
    EXPECT_EQ(game.Look().find("LEILeaderboardPopup"), std::string::npos);
}

// Runs the league with tutorials on. The helpers advance the active tutorial and do by code what a
// player would do by hand.
class LeagueTutorials : public League {
protected:
    LeagueTutorials() : League(tests::Tutorials::On) {}

    Tutorial* GetTutorial() { return game.Get<TutorialManager>().GetActiveTutorial(); }
    // Lays one road tile through the builder's process: for a building with area index 10, 5 it
    // goes to 11, 5. Popups are closed afterwards so that the next script starts without them.
    void LayRoadBeside(const AnyBuilding& building) {
        const auto process = GetEvent().GetEventIsland().GetRoadBuilder().StartProcess(RoadType::Road);
        process->SetRoadType(RoadType::Road);
        process->PlaceRoad({building.GetArea().index.u + 1, building.GetArea().index.v}, false, false);
        process->ApplyRoads();
        game.Get<PopupManager>().CloseAllPopups(true);
    }
    // Steps are compared as numbers, so the order of the states matters, and a tutorial already
    // past the state is left alone. One has to be active until the state is reached, because the
    // pointer is used in each round.
    void FollowTo(LEIIntroTutorialState state) {
        while (GetTutorial()->GetStep() < int(state)) {
            game.Play("follow 1");
        }
    }
};

TEST_F(LeagueTutorials, TheyLeadToTheLeaderboardAndToTheFirstPoints) {
    game.Enter();
    FollowTo(LEIIntroTutorialState::LeaderboardRewardsText);
    // Closing the popups by force must not end the tutorial: its next text still has to come.
    game.Get<PopupManager>().CloseAllPopups(true);
    game.Play("expect \"who you're up against\" \n follow");
    EXPECT_EQ(GetTutorial(), nullptr);

    LayRoadBeside(game.Build(BuildingType::Residential));
    game.Play("give LeaderboardEventIsland_Cash 500 \n expect \"enough to make Sunstones\" \n follow 1");
    game.Play("expect \"watch yourself climb\" \n follow \n begin");
    EXPECT_EQ(GetTutorial(), nullptr);

    // From now on the leaderboard greets the player, once a session.
    game.Quit();
    game.Start();
    game.Play("begin \n wait 3s \n begin \n tap leagueButton \n expect LEILeaderboardPopup \n begin \n tap mapButton "
              "\n begin");
    // The leaderboard has already been seen in this session, so another visit to the island must
    // open nothing.
    game.Enter();
    EXPECT_FALSE(game.Get<PopupManager>().IsShowingPopup());
}

TEST_F(LeagueTutorials, TheEndOfTheEventStopsThemAtAnyPopup) {
    using enum LEIIntroTutorialState;
    // The fixture's own event would be in the way, as each round begins a new one.
    game.Cancel(id);
    for (const auto state : {ActivateBuilding, CurrentRankText, LeaderboardRewardsText}) {
        const std::int64_t next = game.BeginEvent();
        game.Enter();
        FollowTo(state);
        game.MoveEnd(next, 0);
        // No points were earned, so the event ends without a prize. The tutorial must stop with
        // it, or the next round couldn't follow it from the start.
        ExpectWon(0, {});
        EXPECT_EQ(GetTutorial(), nullptr);
    }
}

} // namespace
} // namespace vtl
