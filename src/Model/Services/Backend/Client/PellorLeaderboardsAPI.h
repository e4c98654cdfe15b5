/*
 * Declares the leaderboard calls: posting a score, and reading the top, the entries around a score
 * or one user's rank. The three classes are independent and add no fields; each takes its
 * constructors from VersionedPellorAPI, whose game version goes into every score post, so the
 * caller doesn't pass it. Reads around a score take that score from the caller, who must therefore
 * know it first. Answers come through the callbacks.
 */
#pragma once

#include "Model/Services/Backend/Client/PellorWebservice.h"
#include "Model/Services/Backend/Records/LeaderboardRecords.h"

namespace vtl {

// Leaderboards that rank by three scores. The empty key names the game's own. Entries carry a profile with the custom
// data whose keys are asked for.
class PellorSimpleLeaderboardsAPI : public VersionedPellorAPI {
public:
    using VersionedPellorAPI::VersionedPellorAPI;

    // level and the three scores are neighbouring int32 values, so a wrong order compiles; the
    // order is level, primary, secondary, tertiary.
    void PostLeaderboardScore(const std::string& leaderboardKey, std::int32_t level, std::int32_t primary,
                              std::int32_t secondary, std::int32_t tertiary,
                              const OnPellorAnswer<PostLeaderboardScoreResponse>& onSuccess,
                              const OnPellorError& onError) const;
    void GetLeaderboardAround40(const std::string& leaderboardKey, std::int64_t totalScore,
                                const StringList& profileKeys,
                                const OnPellorAnswer<GetLeaderboardEntriesAroundResponse>& onSuccess,
                                const OnPellorError& onError) const;
    void GetLeaderboardTop(const std::string& leaderboardKey, std::int32_t amount, const StringList& profileKeys,
                           const OnPellorAnswer<GetLeaderboardEntriesResponse>& onSuccess,
                           const OnPellorError& onError) const;
    // userId comes second and is a string like the key before it, so a swap compiles.
    void GetUserLeaderboardMetadata(const std::string& leaderboardKey, const std::string& userId,
                                    const StringList& profileKeys,
                                    const OnPellorAnswer<GetLeaderboardScoreResponse>& onSuccess,
                                    const OnPellorError& onError) const;

    // The backend's tools, which no delivered game may use.
    void PostLeaderboardRebuild(const OnPellorError& onError) const { Refuse(onError); }
    void GetLeaderboardEntriesCount(const OnPellorError& onError) const { Refuse(onError); }
    // Parameters whose names are commented out are ignored: no value of them changes the outcome.
    void PostCreateTestAccounts(std::int32_t /*amount*/, const OnPellorError& onError) const { Refuse(onError); }
    void PostDeleteTestAccounts(const OnPellorError& onError) const { Refuse(onError); }
    void PostRemoveUserFromLeaderboard(const std::string& /*userId*/, const std::string& /*displayName*/,
                                       const OnPellorError& onError) const {
        Refuse(onError);
    }
    void PostGetApproximateRankByScore(std::int64_t /*totalScore*/, const OnPellorError& onError) const {
        Refuse(onError);
    }

private:
    // Calls onError directly, before the tool's method returns, and sends no request. A caller
    // must therefore have the state its error handler uses ready before the call, and mustn't hold
    // a plain lock that the handler takes. There is no test of the build or the server, so a tool
    // never succeeds.
    static void Refuse(const OnPellorError& onError) {
        onError({PellorAPIResponseCode::Unauthorized, "Not allowed on production"});
    }
};

// One leaderboard for each live event.
class PellorEventLeaderboardsAPI : public VersionedPellorAPI {
public:
    using VersionedPellorAPI::VersionedPellorAPI;

    // level and score are 32-bit and eventId is 64-bit; a smaller integer widens to it silently,
    // so the order of arguments needs care.
    void PostScore(std::int32_t level, std::int32_t score, std::int64_t eventId,
                   const OnPellorAnswer<PostEventLeaderboardScoreResponse>& onSuccess,
                   const OnPellorError& onError) const;
    void GetAround40(std::int32_t score, std::int64_t eventId,
                     const OnPellorAnswer<GetEventLeaderboardEntriesAroundResponse>& onSuccess,
                     const OnPellorError& onError) const;
    void GetTopX(std::int32_t amount, std::int64_t eventId,
                 const OnPellorAnswer<GetEventLeaderboardEntriesResponse>& onSuccess,
                 const OnPellorError& onError) const;
};

// Scores are posted under a key, and read by the id of that key's leaderboard of one month.
class PellorMonthlyLeaderboardsAPI : public VersionedPellorAPI {
public:
    using VersionedPellorAPI::VersionedPellorAPI;

    // Takes a 64-bit score, where the event PostScore takes 32 bits.
    void PostScore(const std::string& leaderboardKey, std::int32_t level, std::int64_t score,
                   const OnPellorAnswer<PostMonthlyLeaderboardScoreResponse>& onSuccess,
                   const OnPellorError& onError) const;
    // Wants the id of a month's leaderboard, not the key given to PostScore. Both are strings, so
    // the compiler won't catch a key passed here, in GetTopX or in GetUserScoreAndRank.
    void GetAround40(std::int64_t score, const std::string& leaderboardId,
                     const OnPellorAnswer<GetMonthlyLeaderboardEntriesResponse>& onSuccess,
                     const OnPellorError& onError) const;
    void GetTopX(std::int32_t amount, const std::string& leaderboardId,
                 const OnPellorAnswer<GetMonthlyLeaderboardEntriesResponse>& onSuccess,
                 const OnPellorError& onError) const;
    void GetUserScoreAndRank(const std::string& leaderboardId,
                             const OnPellorAnswer<GetMonthlyLeaderboardEntryResponse>& onSuccess,
                             const OnPellorError& onError) const;
    void GetCurrentAndPreviousLeaderboards(const OnPellorAnswer<GetMonthlyLeaderboardsDataResponse>& onSuccess,
                                           const OnPellorError& onError) const;
};

} // namespace vtl
