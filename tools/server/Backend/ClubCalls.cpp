/*
 * Runs the clubs: founding, editing, searching, joining, inviting, removing, and the scores that
 * members earn for them. Who leads a club stands in the clubs table, while every other tie between
 * a player and a club is a status in memberships, read and written through GetMembership and
 * SetMembership. Handlers check first and write last, and many answer with DescribeClub, which
 * reads the state anew. Scores stand apart in club_scores by club, player and event, and are
 * summed whenever a ranking is asked for.
 */
#include "Engine/Base/Text.h"
#include "Foundation/Utilities/Guid.h"
#include "Model/Services/Backend/Records/ClubRecords.h"
#include "server/Backend/Profiles.h"

#include <fmt/format.h>

#include <algorithm>

namespace vtl::server {

namespace {

// The numbers are stored in the database and Member's is also sent to the game, so the order must
// not change: None is 0, Invited 1, Member 2 and Kicked 3.
enum class Membership { None, Invited, Member, Kicked };

constexpr std::int64_t MostMembers = 30;
constexpr std::size_t TagLength = 3;
// A signed 64-bit sum has room for about 9.2 million scores of this size.
constexpr std::int64_t HighestClubScore = 1'000'000'000'000; // so that no sum overflows

// A player who never had to do with the club and one who left it both read as None.
Membership GetMembership(const Call& call, const std::string& club, const std::string& account) {
    const auto row = call.db.First("SELECT status FROM memberships WHERE club = ? AND account = ?", club, account);
    return row ? Membership(row->Int(0)) : Membership::None;
}

// Replaces the whole row, so the player who acts and the time are those of the latest change.
// Whoever accepts an invitation thereby takes the inviter's place as initiator.
void SetMembership(const Call& call, const std::string& club, const std::string& account, Membership status) {
    call.db.Run("REPLACE INTO memberships VALUES (?, ?, ?, ?, ?)", club, account, status, call.user, call.Now());
}

// Invitations and removals don't count. One club at most is expected here, which CreateClub and
// JoinClub ensure by refusing players who are already members somewhere.
std::optional<std::string> FindClubOf(const Call& call, const std::string& account) {
    const auto row =
        call.db.First("SELECT club FROM memberships WHERE account = ? AND status = ?", account, Membership::Member);
    return row ? std::optional(row->Text(0)) : std::nullopt;
}

// The code comes from the caller, so that each call can report the same failure as its own error.
std::string GetOwnClub(const Call& call, Code code) {
    return Require(FindClubOf(call, call.user), code, "The player is in no club.");
}

// Asks about the caller alone, whichever player the call is aimed at.
bool Leads(const Call& call, const std::string& club) {
    return call.db.First("SELECT 1 FROM clubs WHERE id = ? AND leader = ?", club, call.user).has_value();
}

// The club of the path.
const std::string& GetLedClub(const Call& call, Code code) {
    // An unknown club is refused just like one that another player leads, since neither gives a
    // row. The result refers into the call and must not outlive it.
    Require(Leads(call, call.pathIds.at(0)), code, "Only the club's leader may do this.");
    return call.pathIds.at(0);
}

// The id and the score of each.
std::vector<Row> RankClubs(const Call& call) {
    // The left join keeps clubs without any score, and coalesce turns their missing sum into 0.
    // Equal totals are ordered by name, so that ranks and pages don't shift between calls.
    return call.db.All("SELECT id, coalesce(sum(score), 0) AS total FROM clubs LEFT JOIN club_scores ON club = id "
                       "GROUP BY id ORDER BY total DESC, name");
}

// Builds the full record from the club's row, its members and, on request, its rank. Callers that
// look up a club on behalf of another action pass their own code for an unknown id.
PellorClub DescribeClub(const Call& call, const std::string& id, Code code = Code::Clubs_GetClub_Error) {
    const Row row =
        Require(call.db.First("SELECT name, is_public, min_level, custom_json, leader FROM clubs WHERE id = ?", id),
                code, "There is no such club.");
    // The short tag comes from the start of the name and isn't stored: "dragons" gives "DRA".
    PellorClub club{id,
                    row.Text(0),
                    engine::ToUpperAscii(engine::PrefixInUtf16(row.Text(0), TagLength)),
                    row.Int(1) != 0,
                    row.Int(2),
                    FromJsonText<StringDictionary>(row.Text(3))};
    for (const Row& member :
         call.db.All("SELECT initiator, account, joined FROM memberships WHERE club = ? AND status = ? ORDER BY rowid",
                     id, Membership::Member)) {
        // Leadership is not part of the membership row, so the role is worked out by comparison
        // with the club's leader: 1 for the leader, 0 for the others.
        const int role = member.Text(1) == row.Text(4) ? 1 : 0;
        club.memberships.push_back({member.Text(0), member.Text(1), int(Membership::Member), role, member.Long(2)});
    }
    // The rank needs the totals of all clubs, so it is worked out only when asked for.
    if (call.Flag("includeClubScoreInfo")) {
        const auto ranking = RankClubs(call);
        // The search can't fail: the club was found above, and RankClubs leaves none out. Ranks
        // count from 0, so the best club has 0.
        const auto own = std::ranges::find(ranking, id, [](const Row& ranked) { return ranked.Text(0); });
        club.clubScoreData = {own->Long(1), int(own - ranking.begin())};
    }
    return club;
}

CreateClubResponse CreateClub(const Call& call) {
    const std::string id = CreateGuid();
    RequireGoodName(call.Text("clubName"));
    Require(!FindClubOf(call, call.user), Code::Clubs_CreateClub_Error, "The player is in a club.");
    // A name that is taken makes the insert do nothing, and Run's result then leads to the
    // refusal. The caller is written as leader here.
    Require(call.db.Run("INSERT OR IGNORE INTO clubs VALUES (?, ?, ?, ?, ?, ?)", id, call.Text("clubName"),
                        call.Flag("isPublic"), call.Int("minLevel"), ToJson(call.Map("customClubData")), call.user),
            Code::Clubs_CreateClub_ClubNameNotAvailableError, "This name is taken.");
    // Leading a club doesn't make one a member of it. Without this row the founder would be
    // missing from the members and could found another club.
    SetMembership(call, id, call.user, Membership::Member);
    return {.createdClub = DescribeClub(call, id)};
}

// Changes the custom data key by key but replaces the other settings. A request without isPublic
// closes the club, as Flag reads a missing field as false.
EditClubResponse EditClub(const Call& call) {
    const std::string& id = GetLedClub(call, Code::Clubs_EditClub_Error);
    StringDictionary data = DescribeClub(call, id).customClubData;
    for (const auto& [key, value] : call.Map("updatedCustomClubData")) {
        data.Set(key, value);
    }
    // Removal comes after the update, so a key named in both is gone. From {a: 1, b: 2}, with b: 3
    // and c: 4 updated and a removed, {b: 3, c: 4} remains.
    for (const std::string& key : call.List("removedCustomClubDataKeys")) {
        data.Remove(key);
    }
    call.db.Run("UPDATE clubs SET is_public = ?, min_level = ?, custom_json = ? WHERE id = ?", call.Flag("isPublic"),
                call.Int("minLevel"), ToJson(data), id);
    return {.editedClub = DescribeClub(call, id)};
}

GetClubResponse FetchClub(const Call& call) {
    return {.club = DescribeClub(call, call.pathIds.at(0))};
}

// Being in no club is a normal answer here, given as an absent userClub and not as a refusal.
GetUserClubResponse FetchClubOfUser(const Call& call) {
    const auto id = FindClubOf(call, call.Text("userId"));
    return {.userClub = id ? std::optional(DescribeClub(call, *id)) : std::nullopt};
}

// Clubs come with all their custom data, whichever keys are asked for.
SearchClubResponse SearchClubs(const Call& call) {
    // A filter that isn't sent lets every club pass. One that is sent must equal the club's value,
    // so isFull=false leaves out the full clubs.
    const auto fits = [&call](const char* field, bool value) {
        return !call.request.fields.contains(field) || call.Flag(field) == value;
    };
    SearchClubResponse response;
    for (const Row& row : call.db.All("SELECT id FROM clubs WHERE instr(lower(name), lower(?)) ORDER BY name",
                                      call.OptionalText("searchTerm"))) {
        const PellorClub club = DescribeClub(call, row.Text(0));
        const auto members = int(club.memberships.size());
        // The number sent is the highest requirement accepted: with 10, a club that asks for level
        // 10 is listed and one that asks for 11 is not.
        const bool isInReach = !call.request.fields.contains("minLevel") || club.minLevel <= call.Int("minLevel");
        if (isInReach && fits("isPublic", club.isPublic) && fits("isFull", members >= MostMembers) &&
            std::ssize(response.clubSearchResults) < call.Amount("resultAmount")) {
            response.clubSearchResults.push_back(
                {club.id, club.name, club.isPublic, club.minLevel, club.customClubData, members});
        }
    }
    return response;
}

// Every condition is checked before the one write at the end. The status is read first, because an
// invitation opens a club that is closed or asks for a higher level.
JoinClubResponse JoinClub(const Call& call) {
    const PellorClub club = DescribeClub(call, call.pathIds.at(0), Code::Clubs_JoinClub_Error);
    const Membership status = GetMembership(call, club.id, call.user);
    const bool isOpen = club.isPublic && GetProfile(call, call.user, {}).playerLevel >= club.minLevel;
    // Comes before the question of an invitation, so that a removed player gets the code made for
    // this case, even if the club is public.
    Require(status != Membership::Kicked, Code::Clubs_JoinClub_MemberKickedError, "The player has been removed.");
    Require(isOpen || status == Membership::Invited, Code::Clubs_JoinClub_Error, "The player needs an invitation.");
    // The club may have 29 members at this point, and the new one is the 30th.
    Require(std::ssize(club.memberships) < MostMembers, Code::Clubs_JoinClub_Error, "The club is full.");
    Require(!FindClubOf(call, call.user), Code::Clubs_JoinClub_Error, "The player is in a club.");
    SetMembership(call, club.id, call.user, Membership::Member);
    return {.joinedClub = DescribeClub(call, club.id)};
}

// Everybody may leave, the leader as the last one. Only the leader removes others.
void RemoveMember(const Call& call) {
    constexpr Code Failure = Code::Clubs_RemoveMember_Error;
    const std::string& club = call.pathIds.at(0);
    const std::string& member = call.pathIds.at(1);
    // Also keeps the leader from marking a stranger or a merely invited player as Kicked.
    Require(GetMembership(call, club, member) == Membership::Member, Failure, "This is no member.");
    if (member != call.user) {
        // GetLedClub refuses anyone but the leader before the status is written. Kicked, unlike
        // None, bars the player from joining again until a new invitation.
        SetMembership(call, GetLedClub(call, Failure), member, Membership::Kicked);
    } else if (Leads(call, club)) {
        // The count includes the leader, so 1 means that nobody else is left, and the club is
        // deleted with the leader's departure.
        Require(DescribeClub(call, club).memberships.size() == 1, Failure, "The club needs another leader first.");
        call.db.Run("DELETE FROM clubs WHERE id = ?", club);
    } else {
        // None leaves the way back open: the player may join again under the usual conditions.
        SetMembership(call, club, member, Membership::None);
    }
}

// Only the leader's column changes, so the former leader stays on as an ordinary member. The new
// one must be a member already, or the club would be led from outside.
void TransferLeadership(const Call& call) {
    constexpr Code Failure = Code::Clubs_TransferLeadership_Error;
    const std::string& club = GetLedClub(call, Failure);
    Require(GetMembership(call, club, call.Text("targetId")) == Membership::Member, Failure, "This is no member.");
    call.db.Run("UPDATE clubs SET leader = ? WHERE id = ?", call.Text("targetId"), club);
}

void Invite(const Call& call) {
    constexpr Code Failure = Code::Clubs_InviteUser_Error;
    const std::string& club = GetLedClub(call, Failure);
    const std::string guest = GetProfile(call, call.Text("targetUserId"), {}, Failure).userId;
    // Invited and Kicked both pass. For a removed player the invitation overwrites Kicked, which
    // is what lets JoinClub accept them again.
    Require(GetMembership(call, club, guest) != Membership::Member, Failure, "This is a member already.");
    SetMembership(call, club, guest, Membership::Invited);
}

// The invited player may decline, and the leader may withdraw. Anyone else fails in GetLedClub.
void RemoveInvite(const Call& call) {
    const std::string& guest = call.pathIds.at(1);
    const std::string& club =
        guest == call.user ? call.pathIds.at(0) : GetLedClub(call, Code::Clubs_RemoveInvite_Error);
    // Without this check, the write below could turn a Member or Kicked status into None.
    Require(GetMembership(call, club, guest) == Membership::Invited, Code::Clubs_Invite_NotFound,
            "There is no such invitation.");
    SetMembership(call, club, guest, Membership::None);
}

GetUserClubInvitesResponse ListOwnInvites(const Call& call) {
    GetUserClubInvitesResponse response;
    for (const Row& row :
         call.db.All("SELECT club FROM memberships WHERE account = ? AND status = ?", call.user, Membership::Invited)) {
        const PellorClub club = DescribeClub(call, row.Text(0));
        response.invites.push_back({club.id, club.name, club.customClubData});
    }
    return response;
}

GetClubInvitesResponse ListInvitesOfClub(const Call& call) {
    GetClubInvitesResponse response;
    // The leader is checked while the query's arguments are made, so others are refused before any
    // row is read.
    for (const Row& row : call.db.All("SELECT account FROM memberships WHERE club = ? AND status = ?",
                                      GetLedClub(call, Code::Clubs_GetInvites_Error), Membership::Invited)) {
        response.invitedUserIds.push_back(row.Text(0));
    }
    return response;
}

// Pages count from 0.
GetClubsLeaderboardResponse ListBestClubs(const Call& call) {
    const auto ranking = RankClubs(call);
    // Page 2 with 25 to a page starts at rank 50 and ends at 74. Amount limits both factors to
    // 1000, so the product is at most a million and fits an int.
    const int first = call.Amount("page") * call.Amount("pageSize");
    GetClubsLeaderboardResponse response;
    // The end is cut to the size of the ranking, and a page beyond it comes out empty.
    for (int rank = first; rank < std::min(first + call.Amount("pageSize"), int(ranking.size())); ++rank) {
        const Row& row = ranking[std::size_t(rank)];
        const PellorClub club = DescribeClub(call, row.Text(0));
        response.leaderboard.push_back({rank, club.name, row.Long(1), club.id, club.customClubData});
    }
    return response;
}

// Reads lists sent as name[0], name[1] and so on. It stops at the first gap, so with 0, 1 and 3
// present only two values are returned.
StringList GetNumberedFields(const Call& call, std::string_view name) {
    StringList values;
    while (call.request.fields.contains(fmt::format("{}[{}]", name, values.size()))) {
        values.push_back(call.Text(fmt::format("{}[{}]", name, values.size())));
    }
    return values;
}

// Of all events. No call earns a box, so there are none.
GetClubScoreInfoWithBoxesResponse GetScoresOfMembers(const Call& call) {
    PellorClubScoreInfoWithBoxes info{GetOwnClub(call, Code::Clubs_GetScoreInfoWithBoxes_Error)};
    const StringList keys = GetNumberedFields(call, "extraMemberProfileDataKeys");
    for (const Row& row : call.db.All(
             "SELECT account, sum(score) AS total FROM club_scores WHERE club = ? GROUP BY account ORDER BY total DESC",
             info.clubId)) {
        // Scores outlast membership: a player who has left is still listed and counted in the
        // total, and the last value tells whether they are in the club now.
        info.members.push_back(
            {GetProfile(call, row.Text(0), keys), row.Long(1), FindClubOf(call, row.Text(0)) == info.clubId});
        info.totalClubScore += row.Long(1);
    }
    return {.clubScoreInfoWithBoxes = info};
}

// The game sends the new total, so the row is replaced and nothing is added up: 500 followed by
// 700 leaves 700. The score goes to the club that the player is in at this moment.
void PostConquestScore(const Call& call) {
    call.db.Run("REPLACE INTO club_scores VALUES (?, ?, ?, ?)", GetOwnClub(call, Code::Clubs_CCE_UpdateUserScore_Error),
                call.user, call.Long("LiveOpsEventId"),
                std::clamp<std::int64_t>(call.Long("NewTotalScore"), 0, HighestClubScore));
}

// Like GetScoresOfMembers, but for a single event, so each row is one player's score and needs no
// grouping.
GetClubCCELeaderboardResponse GetConquestScores(const Call& call) {
    PellorClubCCELeaderboard board{GetOwnClub(call, Code::Clubs_CCE_GetScoreInfo_Error)};
    const StringList keys = GetNumberedFields(call, "OptionalMemberProfilesExtraKeys");
    for (const Row& row :
         call.db.All("SELECT account, score FROM club_scores WHERE club = ? AND event = ? ORDER BY score DESC",
                     board.clubId, call.Long("LiveOpsEventId"))) {
        board.scoreEntries.push_back({GetProfile(call, row.Text(0), keys), row.Long(1)});
        board.totalScore += row.Long(1);
    }
    return {.leaderboard = board};
}

} // namespace

void AddClubCalls(Backend& backend) {
    // The handlers take the first star of a route as the club and the second as the player, so the
    // stars must keep this order.
    backend.On("POST clubs/v1/createClub", CreateClub);
    backend.On("PATCH clubs/v1/*/editClub", EditClub);
    backend.On("GET clubs/v1/*/getClubInfo", FetchClub);
    backend.On("GET clubs/v1/getUserClub", FetchClubOfUser);
    backend.On("POST clubs/v1/search", SearchClubs);
    backend.On("POST clubs/v1/*/members/joinClub", JoinClub);
    backend.On("DELETE clubs/v1/*/members/*/removeMember", RemoveMember);
    backend.On("POST clubs/v1/*/transferLeadership", TransferLeadership);
    backend.On("POST clubs/v1/*/invites/inviteUser", Invite);
    backend.On("DELETE clubs/v1/*/invites/*/removeInvite", RemoveInvite);
    backend.On("GET clubs/v1/getInvitesForUser", ListOwnInvites);
    backend.On("GET clubs/v1/*/invites/getInvitesForClub", ListInvitesOfClub);
    backend.On("GET clubs/v1/getGlobalClubLeaderboard", ListBestClubs);
    backend.On("POST clubs/v1/getClubScoreInfoWithBoxes", GetScoresOfMembers);
    backend.On("POST clubs/cce/v1/updateScoreForUser", PostConquestScore);
    backend.On("POST clubs/cce/v1/getScoreForClub", GetConquestScores);
}

} // namespace vtl::server
