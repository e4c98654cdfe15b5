/*
 * Turns the club calls into web requests: it builds the path, puts the arguments in the path, the
 * query or the fields, and leaves sending and answering to the webservice. Reading calls mostly
 * use GET with a query, while changes use POST, PATCH or DELETE. Small helpers build the path of a
 * club, the score flag and numbered lists. The conquest event calls at the end work the same way
 * under a path of their own.
 */
#include "Model/Services/Backend/Client/PellorClubsAPI.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Text.h"
#include "Engine/Network/WebForm.h"

#include <fmt/format.h>

namespace vtl {

using engine::EscapeForUrl;

namespace {

// Builds the path of a call about one club: "42" and "editClub" give "clubs/v1/42/editClub". Only
// the club id is escaped here, so whoever puts another id into rest must escape it first.
std::string OfClub(const std::string& clubId, const std::string& rest) {
    return "clubs/v1/" + EscapeForUrl(clubId) + "/" + rest;
}

// Always names the parameter, also for false, so the choice never rests on a default of the
// backend. It has no "?" or "&" of its own; the caller adds the one that fits.
std::string ScoreQuery(bool includesScore) {
    return includesScore ? "includeClubScoreInfo=True" : "includeClubScoreInfo=False";
}

// Writes a list as one field for each value: "keys" with "a" and "b" gives keys[0]=a and
// keys[1]=b. An empty list adds nothing. The builder is taken by value, so the caller's own fields
// stay as they were.
StringDictionaryBuilder WithNumbered(StringDictionaryBuilder fields, std::string_view name, const StringList& values) {
    for (std::size_t i = 0; i < values.size(); ++i) {
        fields.Set(fmt::format("{}[{}]", name, i), values[i]);
    }
    return fields;
}

} // namespace

void PellorClubsAPI::CreateClub(const std::string& name, bool isPublic, std::int32_t minLevel,
                                const StringDictionaryBuilder& customData,
                                const OnPellorAnswer<CreateClubResponse>& onSuccess,
                                const OnPellorError& onError) const {
    // A blank name is an error of the caller and throws, without a call to onError. The trimmed
    // text serves only for this check; the name is sent with its spaces.
    if (engine::Trim(name).empty()) {
        throw engine::Error("Club name can not be null or empty");
    }
    _web.Post(
        "clubs/v1/createClub",
        {{"clubName", name}, {"isPublic", isPublic}, {"minLevel", minLevel}, {"customClubData", customData.Build()}},
        onSuccess, onError);
}

// The changed entries and the removed keys go out as two separate fields. Without a list of keys
// the second one is the text "null", which differs from a list that is given but empty.
void PellorClubsAPI::EditClub(const std::string& clubId, bool isPublic, std::int32_t minLevel,
                              const StringDictionaryBuilder& updatedData, const std::optional<StringList>& removedKeys,
                              const OnPellorAnswer<EditClubResponse>& onSuccess, const OnPellorError& onError) const {
    const StringDictionaryBuilder fields{{"isPublic", isPublic},
                                         {"minLevel", minLevel},
                                         {"updatedCustomClubData", updatedData.Build()},
                                         {"removedCustomClubDataKeys", removedKeys ? ToJson(*removedKeys) : "null"}};
    // Post can't be used for PATCH, so the call is spelled out with its method.
    _web.MakeAuthenticatedAPICall({HttpMethod::PATCH, OfClub(clubId, "editClub"), fields}, onSuccess, onError);
}

void PellorClubsAPI::GetClub(const std::string& clubId, bool includesScore,
                             const OnPellorAnswer<GetClubResponse>& onSuccess, const OnPellorError& onError) const {
    _web.MakeAuthenticatedAPICall({HttpMethod::GET, OfClub(clubId, "getClubInfo?" + ScoreQuery(includesScore))},
                                  onSuccess, onError);
}

// The club isn't known yet, so the path has no club id, and the user goes into the query instead.
void PellorClubsAPI::GetUserClub(const std::string& userId, bool includesScore,
                                 const OnPellorAnswer<GetUserClubResponse>& onSuccess,
                                 const OnPellorError& onError) const {
    _web.MakeAuthenticatedAPICall(
        {HttpMethod::GET, "clubs/v1/getUserClub?userId=" + EscapeForUrl(userId) + "&" + ScoreQuery(includesScore)},
        onSuccess, onError);
}

// Sends only the criteria that were given, so that a missing one doesn't narrow the search. The
// number of results is the one field that is always there.
void PellorClubsAPI::SearchClubs(const ClubSearch& search, const OnPellorAnswer<SearchClubResponse>& onSuccess,
                                 const OnPellorError& onError) const {
    StringDictionaryBuilder fields{{"resultAmount", search.resultAmount}};
    // Tests whether a value is there, not what it is: isFull holding false is still sent, as a
    // search for clubs that are not full.
    const auto setIfGiven = [&fields](const char* name, const auto& value) {
        if (value) {
            fields.Set(name, *value);
        }
    };
    // A blank term is left out; any other is sent untrimmed.
    if (!engine::Trim(search.searchTerm).empty()) {
        fields.Set("searchTerm", search.searchTerm);
    }
    setIfGiven("isPublic", search.isPublic);
    setIfGiven("minLevel", search.minLevel);
    setIfGiven("isFull", search.isFull);
    setIfGiven("customClubDataKeys", search.customClubDataKeys);
    _web.Post("clubs/v1/search", fields, onSuccess, onError);
}

void PellorClubsAPI::JoinClub(const std::string& clubId, const OnPellorAnswer<JoinClubResponse>& onSuccess,
                              const OnPellorError& onError) const {
    _web.Post(OfClub(clubId, "members/joinClub"), {}, onSuccess, onError);
}

void PellorClubsAPI::RemoveUserFromClub(const std::string& clubId, const std::string& userId,
                                        const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess,
                                        const OnPellorError& onError) const {
    // The user id is a part of the path here, so it is escaped on its own before OfClub puts the
    // club's part in front.
    _web.MakeAuthenticatedAPICall(
        {HttpMethod::DELETE, OfClub(clubId, "members/" + EscapeForUrl(userId) + "/removeMember")}, onSuccess, onError);
}

void PellorClubsAPI::TransferLeadership(const std::string& clubId, const std::string& userId,
                                        const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess,
                                        const OnPellorError& onError) const {
    // The new leader is named in the query, although this is a POST; the fields stay empty.
    _web.Post(OfClub(clubId, "transferLeadership?targetId=" + EscapeForUrl(userId)), {}, onSuccess, onError);
}

void PellorClubsAPI::InviteUser(const std::string& clubId, const std::string& userId,
                                const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess,
                                const OnPellorError& onError) const {
    // Unlike in the removing calls, the user id travels as a field, so it isn't escaped for a path
    // here.
    _web.Post(OfClub(clubId, "invites/inviteUser"), {{"targetUserId", userId}}, onSuccess, onError);
}

void PellorClubsAPI::RemoveInvite(const std::string& clubId, const std::string& userId,
                                  const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess,
                                  const OnPellorError& onError) const {
    _web.MakeAuthenticatedAPICall(
        {HttpMethod::DELETE, OfClub(clubId, "invites/" + EscapeForUrl(userId) + "/removeInvite")}, onSuccess, onError);
}

void PellorClubsAPI::GetUserClubInvites(const OnPellorAnswer<GetUserClubInvitesResponse>& onSuccess,
                                        const OnPellorError& onError) const {
    // Sends no user id, so only the session of the call can tell the backend whose invites are
    // meant.
    _web.MakeAuthenticatedAPICall({HttpMethod::GET, "clubs/v1/getInvitesForUser"}, onSuccess, onError);
}

void PellorClubsAPI::GetClubInvites(const std::string& clubId, const OnPellorAnswer<GetClubInvitesResponse>& onSuccess,
                                    const OnPellorError& onError) const {
    _web.MakeAuthenticatedAPICall({HttpMethod::GET, OfClub(clubId, "invites/getInvitesForClub")}, onSuccess, onError);
}

// Each key repeats the same parameter without an index. Page 2 of size 50 with keys "a" and "b"
// ends in "page=2&pageSize=50&extraClubDataKeys=a&extraClubDataKeys=b". Without keys the address
// ends after the page size.
void PellorClubsAPI::GetGlobalClubsLeaderboard(std::int32_t page, std::int32_t pageSize, const StringList& clubDataKeys,
                                               const OnPellorAnswer<GetClubsLeaderboardResponse>& onSuccess,
                                               const OnPellorError& onError) const {
    std::string endPoint = fmt::format("clubs/v1/getGlobalClubLeaderboard?page={}&pageSize={}", page, pageSize);
    for (const std::string& key : clubDataKeys) {
        endPoint += "&extraClubDataKeys=" + EscapeForUrl(key);
    }
    _web.MakeAuthenticatedAPICall({HttpMethod::GET, endPoint}, onSuccess, onError);
}

void PellorClubsAPI::GetClubScoreInfoWithBoxes(const StringList& profileKeys,
                                               const OnPellorAnswer<GetClubScoreInfoWithBoxesResponse>& onSuccess,
                                               const OnPellorError& onError) const {
    // The keys go out as numbered fields, not as a repeated parameter as in the leaderboard above.
    // Without keys the fields are empty.
    _web.Post("clubs/v1/getClubScoreInfoWithBoxes", WithNumbered({}, "extraMemberProfileDataKeys", profileKeys),
              onSuccess, onError);
}

// The score goes out as the new total, so pass the whole score and not just the points gained
// since the last call.
void PellorClubConquestEventAPI::UpdateScoreForUser(std::int64_t eventId, std::int64_t newTotalScore,
                                                    const std::string& gameVersion,
                                                    const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess,
                                                    const OnPellorError& onError) const {
    _web.Post("clubs/cce/v1/updateScoreForUser",
              {{"LiveOpsEventId", eventId}, {"NewTotalScore", newTotalScore}, {"GameVersion", gameVersion}}, onSuccess,
              onError);
}

// Names no club or user, so the backend has to find the club through the session. The version
// comes before the event id here, the other way round than in UpdateScoreForUser.
void PellorClubConquestEventAPI::GetScoreForClub(const std::string& gameVersion, std::int64_t eventId,
                                                 const StringList& profileKeys,
                                                 const OnPellorAnswer<GetClubCCELeaderboardResponse>& onSuccess,
                                                 const OnPellorError& onError) const {
    const StringDictionaryBuilder fields{{"GameVersion", gameVersion}, {"LiveOpsEventId", eventId}};
    // WithNumbered works on a copy of the fields. With one key "level", a third field,
    // OptionalMemberProfilesExtraKeys[0]=level, joins the two above.
    _web.Post("clubs/cce/v1/getScoreForClub", WithNumbered(fields, "OptionalMemberProfilesExtraKeys", profileKeys),
              onSuccess, onError);
}

} // namespace vtl
