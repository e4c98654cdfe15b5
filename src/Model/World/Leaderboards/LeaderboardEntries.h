#pragma once

#include "Engine/Base/Enum.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <cstdint>
#include <string>

namespace vtl {

struct EventLeaderboardsEntry;
struct SimpleLeaderboardsEntry;

ENUM(LeaderboardType, Global, LEI) // LEI: of all leaderboard events together
ENUM(LeaderboardEntriesType, Top, Around)

// One player's line on a leaderboard.
struct BaseLeaderboardEntry {
    std::string displayName; // chosen by that player: never markup
    std::string userId;
    std::int64_t totalScore = 0; // what the server ranks by
    std::int64_t rank = -1;      // 0 is the first place; negative for a player who was never ranked
    std::int32_t xpLevel = 0;

    bool operator==(const BaseLeaderboardEntry&) const = default;
};

// The first decides; the others break ties.
struct LeaderboardScores {
    std::int32_t primary = 0, secondary = 0, tertiary = 0;

    bool operator==(const LeaderboardScores&) const = default;
};

struct SimpleLeaderboardEntry : BaseLeaderboardEntry {
    static SimpleLeaderboardEntry FromBackend(const SimpleLeaderboardsEntry& entry);
    static SimpleLeaderboardEntry FromStorage(const StorageDictionary& storage);
    StorageDictionary Serialize() const;

    SimpleLeaderboardEntry WithScore(std::int32_t level, LeaderboardScores newScores) const;
    bool operator==(const SimpleLeaderboardEntry&) const = default;

    LeaderboardScores scores;
};

struct EventLeaderboardEntry : BaseLeaderboardEntry {
    static EventLeaderboardEntry FromBackend(const EventLeaderboardsEntry& entry);
    static EventLeaderboardEntry FromStorage(const StorageDictionary& storage);
    StorageDictionary Serialize() const;

    EventLeaderboardEntry WithScore(std::int32_t level, std::int32_t score) const;
    bool operator==(const EventLeaderboardEntry&) const = default;

    std::int32_t eventScore = 0;
};

// Where the player stood when an event's leaderboard was last shown.
struct LastShownLeaderboardEntry {
    static LastShownLeaderboardEntry FromStorage(const StorageDictionary& storage);
    StorageDictionary Serialize() const;

    std::int64_t rank = 0;
    std::int32_t score = 0;
};

// So many places further down. The last rank that there is stands for "none", and stays.
std::int64_t ShiftRank(std::int64_t rank, int places);

} // namespace vtl
