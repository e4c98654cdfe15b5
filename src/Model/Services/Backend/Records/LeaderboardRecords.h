/*
 * Models leaderboards of three kinds, simple, event and monthly, which share a base entry with a
 * total score and a rank. Templates give the shapes of an answer, for a posted score, one entry, a
 * list, or a list around a player, and the aliases fill in the kind of entry. CalcTotalScore packs
 * three scores into one number, so that comparing two totals compares the scores in turn.
 */
#pragma once

#include "Model/Services/Backend/Records/ProfileRecords.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace vtl {

namespace LeaderboardsUtils {

inline constexpr std::int32_t MaxPrimaryScore = (1 << 22) - 1;
// 2097151, the most that 21 bits hold. The second score lies in bits 21 to 41 of the total, and
// anything larger would run into the first.
inline constexpr std::int32_t MaxSecondaryScore = (1 << 21) - 1;
// The third score has the lowest 21 bits, 0 to 20, and the same limit for the same reason.
inline constexpr std::int32_t MaxTertiaryScore = (1 << 21) - 1;

// Orders by the first score, then by the second, then by the third.
constexpr std::int64_t CalcTotalScore(std::int32_t primary, std::int32_t secondary, std::int32_t tertiary) {
    // The casts come before the shifts, as a 32-bit number can't be shifted by 42. The scores 1, 2
    // and 3 give 4398046511104 + 4194304 + 3 = 4398050705411. The second and third must be neither
    // negative nor above their limits, which isn't checked here: a third score of 2097152 would
    // count as 1 in the second.
    return std::int64_t(primary) << 42 | std::int64_t(secondary) << 21 | tertiary;
}

} // namespace LeaderboardsUtils

ENUM(ELeaderboardAroundMode, Unknown, FortyMaxAround)

// The first place has the rank 0.
struct BaseLeaderboardsEntry {
    std::string userId;
    std::string displayName;
    std::int64_t totalScore = 0;
    // An entry that was never filled also has 0, the rank of the winner, so check the answer
    // before showing it.
    std::int64_t rank = 0;
    std::int32_t xpLevel = 0;
    JSON_FIELDS(userId, displayName, totalScore, rank, xpLevel)
};

struct SimpleLeaderboardsEntry : BaseLeaderboardsEntry {
    std::int32_t primaryScore = 0;
    std::int32_t secondaryScore = 0;
    std::int32_t tertiaryScore = 0;
    // Optional, so an entry can stand without a profile. The name and level in the base are there
    // either way.
    std::optional<PellorGameProfile> gameProfile;
    JSON_FIELDS_AFTER(BaseLeaderboardsEntry, primaryScore, secondaryScore, tertiaryScore, gameProfile)
};

struct EventLeaderboardsEntry : BaseLeaderboardsEntry {
    std::int32_t eventScore = 0;
    JSON_FIELDS_AFTER(BaseLeaderboardsEntry, eventScore)
};

using MonthlyLeaderboardsEntry = BaseLeaderboardsEntry;

template <class Entry>
struct PostedScoreResponse : PellorBaseAPIResponse {
    Entry updatedEntry;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, updatedEntry)
};

template <class Entry>
struct LeaderboardEntryResponse : PellorBaseAPIResponse {
    Entry leaderboardEntry;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, leaderboardEntry)
};

template <class Entry>
struct LeaderboardEntriesResponse : PellorBaseAPIResponse {
    std::vector<Entry> entries;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, entries)
};

// Entries is a whole answer, not an entry, and becomes the base. What it holds is kept: around
// GetMonthlyLeaderboardEntriesResponse, the result has leaderboardId as well as entries and
// resultMode.
template <class Entries>
struct EntriesAroundResponse : Entries {
    ELeaderboardAroundMode resultMode = ELeaderboardAroundMode::Unknown;
    JSON_FIELDS_AFTER(Entries, resultMode)
};

using PostLeaderboardScoreResponse = PostedScoreResponse<SimpleLeaderboardsEntry>;
using GetLeaderboardScoreResponse = LeaderboardEntryResponse<SimpleLeaderboardsEntry>;
using GetLeaderboardEntriesResponse = LeaderboardEntriesResponse<SimpleLeaderboardsEntry>;
using GetLeaderboardEntriesAroundResponse = EntriesAroundResponse<GetLeaderboardEntriesResponse>;

using PostEventLeaderboardScoreResponse = PostedScoreResponse<EventLeaderboardsEntry>;
using GetEventLeaderboardEntriesResponse = LeaderboardEntriesResponse<EventLeaderboardsEntry>;
using GetEventLeaderboardEntriesAroundResponse = EntriesAroundResponse<GetEventLeaderboardEntriesResponse>;

struct PostMonthlyLeaderboardScoreResponse : PostedScoreResponse<MonthlyLeaderboardsEntry> {
    std::string leaderboardId;
    // Start and end are stamps as received. DateOfTimeStamp turns them into dates.
    std::int64_t leaderboardStartDateTimeUTC = 0;
    std::int64_t leaderboardEndDateTimeUTC = 0;
    JSON_FIELDS_AFTER(PostedScoreResponse<MonthlyLeaderboardsEntry>, leaderboardId, leaderboardStartDateTimeUTC,
                      leaderboardEndDateTimeUTC)
};

struct GetMonthlyLeaderboardEntriesResponse : LeaderboardEntriesResponse<MonthlyLeaderboardsEntry> {
    std::string leaderboardId;
    JSON_FIELDS_AFTER(LeaderboardEntriesResponse<MonthlyLeaderboardsEntry>, leaderboardId)
};

using GetMonthlyLeaderboardEntriesAroundResponse = EntriesAroundResponse<GetMonthlyLeaderboardEntriesResponse>;
using GetMonthlyLeaderboardEntryResponse = LeaderboardEntryResponse<MonthlyLeaderboardsEntry>;

struct MonthlyLeaderboardSettingResponseObject {
    std::string leaderboardId;
    std::int64_t startedDateTimeUTC = 0;
    std::int64_t archiveDateTimeUTC = 0;
    JSON_FIELDS(leaderboardId, startedDateTimeUTC, archiveDateTimeUTC)
};

struct GetMonthlyLeaderboardsDataResponse : PellorBaseAPIResponse {
    // Neither setting is optional. One that was never filled has an empty leaderboardId and times
    // of 0.
    MonthlyLeaderboardSettingResponseObject activeLeaderboardSetting;
    MonthlyLeaderboardSettingResponseObject previousLeaderboardSetting;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, activeLeaderboardSetting, previousLeaderboardSetting)
};

} // namespace vtl
