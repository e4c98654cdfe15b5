/*
 * Models what the backend answers about clubs: the club and its members, invitations, searches,
 * and several kinds of score tables. Small records describe one club, member or row, and the
 * answers at the end wrap them, adding the code and message of PellorBaseAPIResponse. Custom club
 * data stays a dictionary of texts, to be read through StringDictionaryReader. Optional members
 * mark what an answer may leave out, so test them before use.
 */
#pragma once

#include "Model/Services/Backend/Records/ProfileRecords.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace vtl {

struct ScoreInfo {
    std::int64_t score = 0;
    std::int32_t rank = 0;
    JSON_FIELDS(score, rank)
};

struct PellorClubMembership {
    std::string initiatorUserId;
    std::string targetUserId;
    // Status and role are plain numbers here, with no enumeration to check them, so a value
    // unknown to the game arrives unchanged.
    std::int32_t status = 0;
    std::int32_t role = 0;
    // Optional so that a membership without a time of joining differs from one that has the stamp
    // 0.
    std::optional<std::int64_t> joinedTimestamp;
    JSON_FIELDS(initiatorUserId, targetUserId, status, role, joinedTimestamp)
};

struct PellorClub {
    // Tells a club without score data from one whose score is 0. Ask it before reading
    // clubScoreData.
    bool IncludesScoreInfo() const { return clubScoreData.has_value(); }

    // The club's id is called id here and in PellorClubLeaderboardEntry, but clubId in
    // invitations, search results and the score tables of members. These names are also the ones
    // listed for JSON, so they can't be evened out on this side alone.
    std::string id;
    std::string name;
    std::string tag;
    bool isPublic = false;
    std::int32_t minLevel = 0;
    StringDictionary customClubData;
    std::vector<PellorClubMembership> memberships;
    std::optional<ScoreInfo> clubScoreData;
    JSON_FIELDS(id, name, tag, isPublic, minLevel, customClubData, memberships, clubScoreData)
};

// An invitation as the invited player sees it: it names the club. GetClubInvitesResponse shows the
// club's side and holds only the ids of users.
struct PellorClubInvite {
    std::string clubId;
    std::string name;
    StringDictionary customClubData;
    JSON_FIELDS(clubId, name, customClubData)
};

struct PellorClubLeaderboardEntry {
    std::int32_t rank = 0;
    std::string name;
    std::int64_t score = 0;
    std::string id;
    StringDictionary customClubData;
    JSON_FIELDS(rank, name, score, id, customClubData)
};

struct PellorClubsSearchResult {
    std::string clubId;
    std::string name;
    bool isPublic = false;
    std::int32_t minLevel = 0;
    StringDictionary customClubData;
    // Search results have this count in place of the memberships that PellorClub lists.
    std::int32_t numMembers = 0;
    JSON_FIELDS(clubId, name, isPublic, minLevel, customClubData, numMembers)
};

struct PellorClubCCELeaderboardEntry {
    PellorGameProfile profileData;
    std::int64_t score = 0;
    JSON_FIELDS(profileData, score)
};

// One club's members in a club conquest event.
struct PellorClubCCELeaderboard {
    std::string clubId;
    // Received as a number of its own. Nothing here adds up scoreEntries or checks the two against
    // each other.
    std::int64_t totalScore = 0;
    std::vector<PellorClubCCELeaderboardEntry> scoreEntries;
    JSON_FIELDS(clubId, totalScore, scoreEntries)
};

struct BoxScoreInfo {
    std::string boxIdentifier;
    std::int32_t timesCollected = 0;
    JSON_FIELDS(boxIdentifier, timesCollected)
};

struct ClubsMemberLeaderboardEntry {
    PellorGameProfile gameProfile;
    std::int64_t score = 0;
    // False until the answer says otherwise, so an entry that was never filled doesn't pass for a
    // valid user.
    bool isValidUser = false;
    JSON_FIELDS(gameProfile, score, isValidUser)
};

struct PellorClubScoreInfoWithBoxes {
    std::string clubId;
    std::int64_t totalClubScore = 0;
    std::vector<BoxScoreInfo> boxes;
    std::vector<ClubsMemberLeaderboardEntry> members;
    JSON_FIELDS(clubId, totalClubScore, boxes, members)
};

struct CreateClubResponse : PellorBaseAPIResponse {
    PellorClub createdClub;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, createdClub)
};

struct EditClubResponse : PellorBaseAPIResponse {
    PellorClub editedClub;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, editedClub)
};

struct GetClubResponse : PellorBaseAPIResponse {
    PellorClub club;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, club)
};

struct GetUserClubResponse : PellorBaseAPIResponse {
    // Optional because a player may be in no club: the answer can be OK and still hold none.
    // IsOK() alone is therefore not enough here, unlike in GetClubResponse, where the club is a
    // plain member.
    std::optional<PellorClub> userClub;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, userClub)
};

struct JoinClubResponse : PellorBaseAPIResponse {
    PellorClub joinedClub;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, joinedClub)
};

struct SearchClubResponse : PellorBaseAPIResponse {
    std::vector<PellorClubsSearchResult> clubSearchResults;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, clubSearchResults)
};

struct GetUserClubInvitesResponse : PellorBaseAPIResponse {
    std::vector<PellorClubInvite> invites;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, invites)
};

struct GetClubInvitesResponse : PellorBaseAPIResponse {
    StringList invitedUserIds;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, invitedUserIds)
};

struct GetClubsLeaderboardResponse : PellorBaseAPIResponse {
    std::vector<PellorClubLeaderboardEntry> leaderboard;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, leaderboard)
};

struct GetClubScoreInfoWithBoxesResponse : PellorBaseAPIResponse {
    PellorClubScoreInfoWithBoxes clubScoreInfoWithBoxes;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, clubScoreInfoWithBoxes)
};

struct GetClubCCELeaderboardResponse : PellorBaseAPIResponse {
    PellorClubCCELeaderboard leaderboard;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, leaderboard)
};

} // namespace vtl
