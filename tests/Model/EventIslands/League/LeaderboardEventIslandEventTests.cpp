/*
 * Starts a league event from served settings and checks which lines are refused, how a rank maps
 * to a league, how a balance becomes a score and where whole five-day runs end up. The short tests
 * share one starter, which serves the lines and hands back the manager's current event. The long
 * ones let a scripted player compete with the rivals, wait for the event to expire and then look
 * up the league of the final rank.
 */
#include "Model/EventIslands/League/LeaderboardEventIslandEvent.h"

#include "Model/Core/Balance/Balance.h"
#include "Support/EventGame.h"
#include "Support/EventIslandPlayer.h"

#include <gtest/gtest.h>

#include <limits>

namespace vtl {
namespace {

// Gives null when the lines are refused, so a test that dereferences the result must pass lines
// that work.
LeaderboardEventIslandEvent* StartLeague(tests::EventGame& game, std::string_view lines) {
    tests::ServedEvent event{.type = "LeaderboardEventIsland", .name = "sunstone-oasis"};
    event.moreLines = lines;
    game.StartWith(event);
    return game.Get<LeaderboardEventIslandEventManager>().GetCurrentEvent();
}

TEST(LeaderboardEventIslandEvent, LinesThatCannotWorkAreRefused) {
    constexpr std::pair<const char*, const char*> Faults[] = {
        {"leaderboardEventIslandEvent.gold.leagueType = Tin", "leagueType"},
        {"leaderboardEventIslandEvent.gold.range = many", "range"},
        {"leaderboardEventIslandEvent.leaderboardScoreType = Luck", "leaderboardScoreType"},
    };
    for (const auto& [line, complaint] : Faults) {
        tests::EventGame game;
        EXPECT_EQ(StartLeague(game, line), nullptr) << line;
        EXPECT_TRUE(game.Logged(engine::LogType::Error, complaint)) << line;
    }
    EXPECT_THROW(LEILeaguesProperties(std::vector<LEILeagueProperties>()), engine::Error);
}

TEST(LeaderboardEventIslandEvent, ARankOfNoLeagueFallsIntoTheLast) {
    tests::EventGame game;
    const auto& properties = StartLeague(game, "leaderboardEventIslandEvent.gold.range = 4")->GetProperties();
    const LEILeaguesProperties& leagues = properties.leagues;
    using enum LEILeagueType;
    // With gold's range set to 4, rank 3 belongs to no league and gets Bronze, the last one, just
    // like rank 1,000,000.
    for (const auto& [rank, type] :
         {std::pair{0, Diamond}, {3, Bronze}, {4, Gold}, {10, Silver}, {1'000'000, Bronze}}) {
        EXPECT_EQ(leagues.GetLeagueProperties(rank).leagueType, type) << rank;
    }
    EXPECT_EQ(leagues.GetSuperiorLeagueProperties(leagues.GetLeagueProperties(0)), nullptr);
    EXPECT_EQ(leagues.GetSuperiorLeagueProperties(leagues.GetLeagueProperties(4))->leagueType, Diamond);
    EXPECT_EQ(properties.GetBuildingRewards().size(), 1u);
    EXPECT_EQ(std::ranges::count(properties.GetCurrencyRewards(), CurrencyType::Gold), 1);
}

TEST(LeaderboardEventIslandEvent, TheScoreIsWhatTheLinesCountAndFitsTheServer) {
    tests::EventGame game;
    const auto* event = StartLeague(game, "leaderboardEventIslandEvent.leaderboardScoreType = Currency_LEI_Cash");
    // The 3,000,000,000 earned is more than an int32 can hold, so the score has to stop at
    // 2,147,483,647 and not wrap round to a negative number.
    game.Get<Balance>().EarnCurrencies(Currencies(Currency(CurrencyType::LeaderboardEventIsland_Cash, 3'000'000'000)),
                                       CurrenciesEarnedReason::UnitTest, event->GetGameContext());
    EXPECT_EQ(event->GetLeaderboardScore(), std::numeric_limits<std::int32_t>::max());
}

// In which league a player ends who comes so many times on each of the event's five days.
LEILeagueType PlayAmongRivals(int visitsADay) {
    tests::EventGame game;
    // The end is in hours: 119, one short of five days, so the event is over once the player has
    // five days behind them.
    game.StartWith({.type = "LeaderboardEventIsland", .name = "sunstone-oasis", .end = 5 * 24 - 1});
    game.SignIn("Robin");
    auto& event = *game.Get<LeaderboardEventIslandEventManager>().GetCurrentEvent();
    event.GetLeaderboardsManager().GetLeaderboard(true); // the rivals begin
    game.Wait(0);
    tests::EventIslandPlayer player(*game.app, *game.model->GetGame(), event.GetGround());
    for (int visit = 0; player.GetDaysPlayed() < 5; ++visit) {
        // Spreads the visits over each run of seven turns: with 3, the products modulo 7 go 0, 3,
        // 6, 2, 5, 1, 4, so turns 0, 3 and 5 are visits; with 7 no turn is skipped.
        visit* visitsADay % 7 < visitsADay ? player.Visit() : player.SkipVisit();
    }
    game.Wait(1);
    EXPECT_EQ(event.GetCurrentState(), GameplayEventState::Expired);
    const auto [table, me] = event.GetStandings();
    return event.GetProperties().leagues.GetLeagueProperties(me.rank).leagueType;
}

TEST(LeaderboardEventIslandEvent, AnEagerPlayerReachesTheTopLeagueAndACasualOneAMiddleOne) {
    EXPECT_EQ(PlayAmongRivals(7), LEILeagueType::Diamond);
    EXPECT_EQ(PlayAmongRivals(3), LEILeagueType::Silver);
}

} // namespace
} // namespace vtl
