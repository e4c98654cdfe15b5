/*
 * Converts leaderboard lines between the server's records, the model's entries and stored
 * dictionaries. The base fields go through shared helpers, and each entry type adds its own
 * scores. Reading and writing must use the same keys, because a key that isn't found quietly
 * yields its default. WithScore makes a new line for the same player and leaves the old one as it
 * is.
 */
#include "Model/World/Leaderboards/LeaderboardEntries.h"

#include "Model/Services/Backend/Records/LeaderboardRecords.h"

#include <limits>

namespace vtl {
namespace {

// Being the largest value, it sorts a line without a place behind all the ranked ones.
constexpr std::int64_t NoRank = std::numeric_limits<std::int64_t>::max();

BaseLeaderboardEntry CopyBaseEntry(const BaseLeaderboardsEntry& entry) {
    return {entry.displayName, entry.userId, entry.totalScore, entry.rank, entry.xpLevel};
}

// A missing rank becomes NoRank and not 0, which would put the line in first place.
BaseLeaderboardEntry ReadBaseEntry(const StorageDictionary& storage) {
    return {storage.Get("displayName", ""), storage.Get("userId", ""), storage.Get("totalScore", std::int64_t(0)),
            storage.Get("rank", NoRank), storage.Get("xpLevel", 0)};
}

StorageDictionary WriteBaseEntry(const BaseLeaderboardEntry& entry) {
    StorageDictionary storage;
    storage.Set("displayName", entry.displayName);
    storage.Set("userId", entry.userId);
    storage.Set("totalScore", entry.totalScore);
    storage.Set("rank", entry.rank);
    storage.Set("xpLevel", entry.xpLevel);
    return storage;
}

} // namespace

SimpleLeaderboardEntry SimpleLeaderboardEntry::FromBackend(const SimpleLeaderboardsEntry& entry) {
    return {CopyBaseEntry(entry), {entry.primaryScore, entry.secondaryScore, entry.tertiaryScore}};
}

SimpleLeaderboardEntry SimpleLeaderboardEntry::FromStorage(const StorageDictionary& storage) {
    return {ReadBaseEntry(storage),
            {storage.Get("primary", 0), storage.Get("secondary", 0), storage.Get("tertiary", 0)}};
}

StorageDictionary SimpleLeaderboardEntry::Serialize() const {
    StorageDictionary storage = WriteBaseEntry(*this);
    storage.Set("primary", scores.primary);
    storage.Set("secondary", scores.secondary);
    storage.Set("tertiary", scores.tertiary);
    return storage;
}

// The total is worked out anew, but the rank is still that of the old score until the line is
// placed in a table.
SimpleLeaderboardEntry SimpleLeaderboardEntry::WithScore(std::int32_t level, LeaderboardScores newScores) const {
    const auto total = LeaderboardsUtils::CalcTotalScore(newScores.primary, newScores.secondary, newScores.tertiary);
    return {{displayName, userId, total, rank, level}, newScores};
}

EventLeaderboardEntry EventLeaderboardEntry::FromBackend(const EventLeaderboardsEntry& entry) {
    return {CopyBaseEntry(entry), entry.eventScore};
}

EventLeaderboardEntry EventLeaderboardEntry::FromStorage(const StorageDictionary& storage) {
    return {ReadBaseEntry(storage), storage.Get("eventScore", 0)};
}

StorageDictionary EventLeaderboardEntry::Serialize() const {
    StorageDictionary storage = WriteBaseEntry(*this);
    storage.Set("eventScore", eventScore);
    return storage;
}

// An event has a single score, so it serves as the total as well.
EventLeaderboardEntry EventLeaderboardEntry::WithScore(std::int32_t level, std::int32_t score) const {
    return {{displayName, userId, score, rank, level}, score};
}

// These keys are capitalised, unlike those of the table entries, so the two formats can't be read
// for one another.
LastShownLeaderboardEntry LastShownLeaderboardEntry::FromStorage(const StorageDictionary& storage) {
    return {storage.Get("Rank", std::int64_t(0)), storage.Get("Score", 0)};
}

StorageDictionary LastShownLeaderboardEntry::Serialize() const {
    StorageDictionary storage;
    storage.Set("Rank", rank);
    storage.Set("Score", score);
    return storage;
}

// The builtin returns true if the sum doesn't fit into 64 bits, and then the rank stays as it was.
// Otherwise rank 4 becomes 5 with places 1, and 3 with places -1.
std::int64_t ShiftRank(std::int64_t rank, int places) {
    std::int64_t shifted = 0;
    return rank == NoRank || __builtin_add_overflow(rank, places, &shifted) ? rank : shifted;
}

} // namespace vtl
