/*
 * Turns a leaderboard into the flat list of rows that the screen scrolls through, and works out
 * which league headers are pinned at a given scroll position. Both are pure calculations on their
 * arguments and touch no views.
 */
#include "Views/Screens/League/LEILeaderboardData.h"

#include <algorithm>

namespace vtl {

// Walks entries and leagues side by side, so both must be in order of rank, and there must be at
// least one league. With leagues for ranks 0 to 2 and 3 to 9 and entries at 0, 1 and 7, the rows
// are: header, 0, 1, a gap that ends the league, header, 7. The gap stands for the ranks from 2 to
// 6.
std::vector<LEILeaderboardElement> LEILeaderboardElement::CreateAll(const LEILeaderboardData& data) {
    using enum ContentType;
    const auto& entries = data.leaderboard.GetEntries();
    const LEILeagueProperties* league = &data.leagues.GetLeaguePropertiesList().front();
    const LEILeagueProperties* const lastLeague = &data.leagues.GetLeaguePropertiesList().back();

    std::vector<LEILeaderboardElement> elements{{Header, league}};
    // A league without any row gets a gap, so a header is never directly followed by another
    // header or by the list's end.
    const auto endLeague = [&] {
        if (elements.back().type == Header) {
            elements.push_back({EntryGap, league, true});
        }
    };
    const auto beginNextLeague = [&] {
        endLeague();
        elements.push_back({Header, ++league});
    };
    for (auto entry = entries.begin(); entry != entries.end(); ++entry) {
        // May pass several leagues that have no entries. It stops at the last league, which also
        // takes ranks beyond its own range.
        while (league != lastLeague && !league->range.ContainsValue(entry->rank)) {
            beginNextLeague();
        }
        const auto next = entry + 1;
        const bool isLastRow = next == entries.end() || entry->rank == league->range.maximum;
        elements.push_back({Entry, league, isLastRow, *entry, *entry == data.myEntry});
        if (next != entries.end() && next->rank != ShiftRank(entry->rank, 1)) {
            elements.push_back({EntryGap, league, !league->range.ContainsValue(next->rank)});
        }
    }
    // Leagues below the last entry still get their header and a gap.
    while (league != lastLeague) {
        beginNextLeague();
    }
    endLeague();
    return elements;
}

LEIPinnedHeaders LEIPinnedHeaders::Find(std::span<const float> tops, float height) {
    LEIPinnedHeaders pinned;
    const int passed = int(std::ranges::count_if(tops, [](float top) { return top < 0; }));
    for (int i = std::max(passed - 2, 0); passed > 0 && i < std::ssize(tops); ++i) {
        // Measured in headers from the slot above the one this header is heading for: 1 means it
        // has just reached its own slot, 0 that it has moved up by a whole one.
        const float distance = tops[std::size_t(i)] / height - float(std::max(pinned.count - 1, 0));
        if (distance > 1) {
            continue;
        }
        const bool pushes = pinned.count++ > 1;
        if (distance <= 0 || !pushes) {
            pinned.shown.push_back(i);
        }
        if (pushes) {
            pinned.pushedUp = 1 - std::max(distance, 0.0f);
        }
    }
    return pinned;
}

} // namespace vtl
