/*
 * Checks how ranks and league ranges become the rows of a leaderboard, and which league headers
 * stay pinned while it scrolls. The rows are turned into one line of text, so a whole list can be
 * compared at once.
 */
#include "Views/Screens/League/LEILeaderboardData.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

namespace vtl {
namespace {

// "[Gold]" is a header and "..." a gap; "_" follows a league's last row.
std::string DescribeList(const std::vector<std::int64_t>& ranks, std::int64_t lastRankOfSilver) {
    using enum LEILeaderboardElement::ContentType;
    // The leagues are deliberately out of order: the rows must come sorted by range, Diamond,
    // Gold, then Silver.
    const LEILeaguesProperties leagues({{.leagueType = LEILeagueType::Silver, .range = {10, lastRankOfSilver}},
                                        {.leagueType = LEILeagueType::Diamond, .range = {0, 0}},
                                        {.leagueType = LEILeagueType::Gold, .range = {1, 9}}});
    std::vector<EventLeaderboardEntry> entries;
    for (const std::int64_t rank : ranks) {
        entries.push_back({{.rank = rank}});
    }
    std::string text;
    // The last entry also serves as the player's own, so ranks must not be empty.
    for (const auto& row : LEILeaderboardElement::CreateAll({{entries, 290}, entries.back(), leagues, {}})) {
        text += row.type == Header  ? fmt::format("[{}]", engine::ToText(row.league->leagueType))
                : row.type == Entry ? std::to_string(row.entry.rank)
                                    : "...";
        text += row.isLastRow ? "_ " : " ";
    }
    return text;
}

TEST(LeagueList, HasEveryLeagueAndAGapWhereRanksAreMissing) {
    // Ranks 3 and 4 are missing between 2 and 5, and 6 to 9 after it, so Gold gets two gaps.
    // Silver starts at 10, yet 40 follows its header without one.
    EXPECT_EQ(DescribeList({0, 1, 2, 5, 40}, 99), "[Diamond] 0_ [Gold] 1 2 ... 5 ..._ [Silver] 40_ ");
    EXPECT_EQ(DescribeList({10, 11}, 99), "[Diamond] ..._ [Gold] ..._ [Silver] 10 11_ ");
    EXPECT_EQ(DescribeList({0}, 99), "[Diamond] 0_ [Gold] ..._ [Silver] ..._ ");
    // Silver ends at rank 20 here, but entries beyond the range are still listed, after the row
    // marked as last.
    EXPECT_EQ(DescribeList({20, 21, 22}, 20), "[Diamond] ..._ [Gold] ..._ [Silver] 20_ 21 22_ ");
}

TEST(LeagueList, TheNextHeaderPushesTheUpperOfTwoPinnedOnesAway) {
    struct Case {
        std::vector<float> tops;
        std::vector<int> shown;
        float pushedUp;
    };
    // Taking 0.25 as a header's height, two pinned headers reach down to 0.5. A third at 0.375
    // overlaps them by 0.125, which is half a header, hence 0.5. At 0.125 the overlap would be 1.5
    // headers, but the push stops at 1.
    const Case cases[] = {
        {{0, 1, 2, 3}, {}, 0},
        {{-0.1f, 1, 2, 3}, {0}, 0},
        {{-1, 0.2f, 2, 3}, {0, 1}, 0},
        {{-2, -1, 0.375f, 3}, {0, 1}, 0.5f},
        {{-2, -1, 0.125f, 3}, {0, 1, 2}, 1},
        {{-3, -2, -1, 3}, {1, 2}, 0},
    };
    for (const auto& [tops, shown, pushedUp] : cases) {
        const auto pinned = LEIPinnedHeaders::Find(tops, 0.25f);
        EXPECT_EQ(pinned.shown, shown);
        EXPECT_FLOAT_EQ(pinned.pushedUp, pushedUp);
    }
}

} // namespace
} // namespace vtl
