/*
 * Sends scores and asks for rankings on three kinds of leaderboard: simple, event and monthly.
 * Each method gathers its arguments into fields, makes one Post and hands on both callbacks. Calls
 * that take a leaderboard key run their fields through WithKeys, which adds the optional ones;
 * event boards are picked by eventId and single monthly boards are read by leaderboardId, both
 * plain fields. _gameVersion isn't on every request: the event GetTopX and three of the monthly
 * reads go without it.
 */
#include "Model/Services/Backend/Client/PellorLeaderboardsAPI.h"

namespace vtl {

namespace {

// Works on its own copy, since fields is taken by value, and returns it; a caller's builder stays
// as it was. Leaving out an empty value matters: the request then has no such field at all,
// instead of one with empty text. With an empty leaderboardKey and one profile key, only
// optionalProfileKeysJson is added; with both empty, the fields come back unchanged.
StringDictionaryBuilder WithKeys(StringDictionaryBuilder fields, const std::string& leaderboardKey,
                                 const StringList& profileKeys = {}) {
    fields.SetUnlessEmpty("optionalProfileKeysJson", profileKeys);
    fields.SetUnlessEmpty("optionalLeaderboardKey", leaderboardKey);
    return fields;
}

} // namespace

void PellorSimpleLeaderboardsAPI::PostLeaderboardScore(const std::string& leaderboardKey, std::int32_t level,
                                                       std::int32_t primary, std::int32_t secondary,
                                                       std::int32_t tertiary,
                                                       const OnPellorAnswer<PostLeaderboardScoreResponse>& onSuccess,
                                                       const OnPellorError& onError) const {
    const StringDictionaryBuilder fields{{"gameVersion", _gameVersion},
                                         {"xpLevel", level},
                                         {"primaryScore", primary},
                                         {"secondaryScore", secondary},
                                         {"tertiaryScore", tertiary}};
    // No profile keys are passed, so WithKeys falls back on its empty default and can add the
    // leaderboard key alone.
    _web.Post("simpleLeaderboards/postscore", WithKeys(fields, leaderboardKey), onSuccess, onError);
}

void PellorSimpleLeaderboardsAPI::GetLeaderboardAround40(
    const std::string& leaderboardKey, std::int64_t totalScore, const StringList& profileKeys,
    const OnPellorAnswer<GetLeaderboardEntriesAroundResponse>& onSuccess, const OnPellorError& onError) const {
    // The caller supplies totalScore ready made; it is one 64-bit number, while
    // PostLeaderboardScore sends three 32-bit scores and no total.
    _web.Post("simpleLeaderboards/getAround40",
              WithKeys({{"gameVersion", _gameVersion}, {"totalScore", totalScore}}, leaderboardKey, profileKeys),
              onSuccess, onError);
}

void PellorSimpleLeaderboardsAPI::GetLeaderboardTop(const std::string& leaderboardKey, std::int32_t amount,
                                                    const StringList& profileKeys,
                                                    const OnPellorAnswer<GetLeaderboardEntriesResponse>& onSuccess,
                                                    const OnPellorError& onError) const {
    _web.Post("simpleLeaderboards/getTopX",
              WithKeys({{"gameVersion", _gameVersion}, {"amount", amount}}, leaderboardKey, profileKeys), onSuccess,
              onError);
}

void PellorSimpleLeaderboardsAPI::GetUserLeaderboardMetadata(
    const std::string& leaderboardKey, const std::string& userId, const StringList& profileKeys,
    const OnPellorAnswer<GetLeaderboardScoreResponse>& onSuccess, const OnPellorError& onError) const {
    // The user id is a field here, so the caller chooses whose rank to ask for; the monthly
    // GetUserScoreAndRank has no such field.
    _web.Post("simpleLeaderboards/getUserRankAndScore",
              WithKeys({{"userId", userId}, {"gameVersion", _gameVersion}}, leaderboardKey, profileKeys), onSuccess,
              onError);
}

void PellorEventLeaderboardsAPI::PostScore(std::int32_t level, std::int32_t score, std::int64_t eventId,
                                           const OnPellorAnswer<PostEventLeaderboardScoreResponse>& onSuccess,
                                           const OnPellorError& onError) const {
    // eventId doesn't pass through WithKeys, so it is given to the request even when it is 0.
    _web.Post("eventleaderboards/v1/postscore",
              {{"xpLevel", level}, {"score", score}, {"gameVersion", _gameVersion}, {"eventId", eventId}}, onSuccess,
              onError);
}

void PellorEventLeaderboardsAPI::GetAround40(std::int32_t score, std::int64_t eventId,
                                             const OnPellorAnswer<GetEventLeaderboardEntriesAroundResponse>& onSuccess,
                                             const OnPellorError& onError) const {
    _web.Post("eventleaderboards/v1/getAround40",
              {{"gameVersion", _gameVersion}, {"score", score}, {"eventId", eventId}}, onSuccess, onError);
}

void PellorEventLeaderboardsAPI::GetTopX(std::int32_t amount, std::int64_t eventId,
                                         const OnPellorAnswer<GetEventLeaderboardEntriesResponse>& onSuccess,
                                         const OnPellorError& onError) const {
    // Alone among the event calls, this one sends no game version.
    _web.Post("eventleaderboards/v1/getTopX", {{"amount", amount}, {"eventId", eventId}}, onSuccess, onError);
}

void PellorMonthlyLeaderboardsAPI::PostScore(const std::string& leaderboardKey, std::int32_t level, std::int64_t score,
                                             const OnPellorAnswer<PostMonthlyLeaderboardScoreResponse>& onSuccess,
                                             const OnPellorError& onError) const {
    // An empty key is left out by WithKeys, just as for the simple leaderboards.
    _web.Post("monthlyleaderboards/v1/postscore",
              WithKeys({{"gameVersion", _gameVersion}, {"xpLevel", level}, {"score", score}}, leaderboardKey),
              onSuccess, onError);
}

void PellorMonthlyLeaderboardsAPI::GetAround40(std::int64_t score, const std::string& leaderboardId,
                                               const OnPellorAnswer<GetMonthlyLeaderboardEntriesResponse>& onSuccess,
                                               const OnPellorError& onError) const {
    // leaderboardId is a plain field, not the key used by PostScore. WithKeys isn't there to drop
    // an empty id, so have a real one at hand before reading.
    _web.Post("monthlyleaderboards/v1/getAround40",
              {{"gameVersion", _gameVersion}, {"score", score}, {"leaderboardId", leaderboardId}}, onSuccess, onError);
}

void PellorMonthlyLeaderboardsAPI::GetTopX(std::int32_t amount, const std::string& leaderboardId,
                                           const OnPellorAnswer<GetMonthlyLeaderboardEntriesResponse>& onSuccess,
                                           const OnPellorError& onError) const {
    _web.Post("monthlyleaderboards/v1/getTopX", {{"amount", amount}, {"leaderboardId", leaderboardId}}, onSuccess,
              onError);
}

void PellorMonthlyLeaderboardsAPI::GetUserScoreAndRank(
    const std::string& leaderboardId, const OnPellorAnswer<GetMonthlyLeaderboardEntryResponse>& onSuccess,
    const OnPellorError& onError) const {
    // Only the leaderboard is named; the body doesn't say whose score is meant.
    _web.Post("monthlyleaderboards/v1/getUserRankAndScore", {{"leaderboardId", leaderboardId}}, onSuccess, onError);
}

void PellorMonthlyLeaderboardsAPI::GetCurrentAndPreviousLeaderboards(
    const OnPellorAnswer<GetMonthlyLeaderboardsDataResponse>& onSuccess, const OnPellorError& onError) const {
    // Needs no id, so it can be called before the id of any month's leaderboard is known.
    _web.Post("monthlyleaderboards/v1/getCurrentAndPreviousLeaderboards", {}, onSuccess, onError);
}

} // namespace vtl
