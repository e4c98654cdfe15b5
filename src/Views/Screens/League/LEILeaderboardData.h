#pragma once

#include "Model/EventIslands/League/LeaderboardEventIslandLiveOpsEvent.h"
#include "Model/World/Leaderboards/Leaderboard.h"

#include <span>
#include <vector>

namespace vtl {

// What one look at an event's leaderboard shows.
struct LEILeaderboardData {
    const LEILeagueProperties& GetMyLeague() const { return leagues.GetLeagueProperties(myEntry.rank); }

    EventLeaderboard leaderboard; // with the player in it
    EventLeaderboardEntry myEntry;
    const LEILeaguesProperties& leagues;
    EventLeaderboardScoreType scoreType;
};

// A row of the list: each league's header, its players, and gaps for the ranks that weren't fetched.
struct LEILeaderboardElement {
    enum class ContentType { Header, Entry, EntryGap };

    static std::vector<LEILeaderboardElement> CreateAll(const LEILeaderboardData& data);

    ContentType type;
    const LEILeagueProperties* league;
    bool isLastRow = false; // of its league, and so a little higher
    EventLeaderboardEntry entry = {};
    bool isMe = false;
};

// The headers of leagues that were scrolled past stay at the top of the list, two at a time.
struct LEIPinnedHeaders {
    // Of the upper edges of all headers and of their height, in shares of the list's height from its top.
    static LEIPinnedHeaders Find(std::span<const float> tops, float height);

    std::vector<int> shown;
    int count = 0;      // with one that is on its way there
    float pushedUp = 0; // by that one, in headers
};

} // namespace vtl
