/*
 * Checks the arithmetic of leaderboard tables on hand-made entries, without a game or a server.
 * Tables are merged with the player's line or with each other and then compared as short text of
 * users and ranks.
 */
#include "Model/World/Leaderboards/EventLeaderboardsManager.h"
#include "Model/World/Leaderboards/LEILeaderboardScoreTracker.h"

#include <fmt/ranges.h>
#include <gtest/gtest.h>

namespace {

using namespace vtl;

EventLeaderboardEntry MakeLine(std::string user, std::int64_t rank, int score) {
    return EventLeaderboardEntry{{.userId = std::move(user), .rank = rank}}.WithScore(1, score);
}

// "a0 me1": who stands at which rank.
std::string ListRanks(const std::vector<EventLeaderboardEntry>& entries) {
    std::vector<std::string> lines;
    for (const auto& entry : entries) {
        lines.push_back(entry.userId + std::to_string(entry.rank));
    }
    return fmt::format("{}", fmt::join(lines, " "));
}

// Any older line of the player gives way to the new one, and ranks count on from the table's
// first, here 5. With 25 points "me" passes b (20) and takes rank 6; with 20 it stands behind b,
// who has as many. A score below the whole table drops the line and gives rank -1, unless append
// is set: then it comes last, and in a full table of three it displaces c.
TEST(LeaderboardTest, ThePlayersLineStandsWhereTheScoreOfThisMomentBelongs) {
    const std::vector others{MakeLine("c", 7, 10), MakeLine("a", 5, 30), MakeLine("b", 6, 20)};
    const std::vector withMe{MakeLine("a", 5, 30), MakeLine("b", 6, 20), MakeLine("me", 7, 15), MakeLine("c", 8, 10)};
    const struct {
        std::vector<EventLeaderboardEntry> table;
        std::size_t maxEntries;
        int score;
        bool append;
        const char* expected;
        int myRank;
    } cases[] = {
        {withMe, 9, 15, false, "a5 b6 me7 c8", 7}, {withMe, 9, 25, false, "a5 me6 b7 c8", 6},
        {withMe, 9, 1, false, "a5 b6 c7", -1},     {withMe, 4, 1, true, "a5 b6 c7 me8", 8},
        {others, 9, 20, false, "a5 b6 me7 c8", 7}, {others, 3, 99, false, "me5 a6 b7", 5},
        {others, 3, 1, true, "a5 b6 me7", 7},      {{}, 3, 1, true, "me0", 0},
    };
    for (const auto& [table, maxEntries, score, append, expected, myRank] : cases) {
        const auto merged = EventLeaderboard(table, maxEntries).WithLocalEntry(MakeLine("me", -1, score), append);
        EXPECT_EQ(ListRanks(merged.leaderboard.GetEntries()), expected);
        EXPECT_EQ(merged.myEntry.rank, myRank) << expected;
    }
}

// An entry read from empty storage has no rank. Even an appended line goes before it.
TEST(LeaderboardTest, ALineWithoutARankStaysAtTheEnd) {
    const auto unranked = EventLeaderboardEntry::FromStorage({});
    const auto merged =
        EventLeaderboard({unranked, MakeLine("a", 0, 5)}, 9).WithLocalEntry(MakeLine("me", -1, 9), true);
    EXPECT_EQ(merged.leaderboard.GetEntries().back(), unranked);
}

// From rank 2 on the lines around the player count, so d replaces c. x is dropped for its rank of
// -1, and the gap before f stays.
TEST(LeaderboardTest, ThoseAroundThePlayerJoinTheBestOfAnEvent) {
    const std::vector top{MakeLine("a", 0, 9), MakeLine("b", 1, 8), MakeLine("c", 2, 7)};
    const std::vector around{MakeLine("x", -1, 9), MakeLine("d", 2, 7), MakeLine("e", 3, 6), MakeLine("f", 1000, 1)};
    EXPECT_EQ(ListRanks(EventLeaderboardsManager::Combine(top, around)), "a0 b1 d2 e3 f1000");
}

TEST(LeaderboardTest, OnlyTheUpperLeaguesCount) {
    using enum LEILeagueType;
    LEILeaderboardScoreTracker tracker({});
    for (const LEILeagueType league : {Gold, Bronze, Gold, Silver}) {
        tracker.AddEventScore(league);
    }
    // Two gold and one silver are counted and bronze is ignored; the counts must also survive
    // being stored and read back.
    EXPECT_EQ(LEILeaderboardScoreTracker(tracker.Serialize()).GetLeaderboardScoreComponents(),
              (LeaderboardScores{0, 2, 1}));
}

} // namespace
