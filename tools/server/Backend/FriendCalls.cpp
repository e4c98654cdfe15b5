/*
 * Answers the friend and gift calls out of the friendships and gifts tables. Two players share one
 * friendships row, whichever of them asked, and is_accepted tells a friendship from a pending
 * request. GetFriendStatus turns that row into the caller's view of it, and the calls test this
 * view or the row itself before they change anything. DescribeFriend reads the tables anew for the
 * answers, so changes have to be written before it runs.
 */
#include "Foundation/Utilities/Guid.h"
#include "Model/Services/Backend/Records/FriendRecords.h"
#include "server/Backend/Profiles.h"
#include "server/Backend/Secrets.h"

#include <algorithm>
#include <limits>

namespace vtl::server {

namespace {

constexpr std::int64_t MostFriends = 50;
constexpr std::int64_t LongestGiftSeconds = 365 * 24 * 3600;
constexpr std::size_t InviteCodeLength = 8;

// The row is looked up in both directions, as either player may have asked. With a pending row of
// asker A and asked B, B sees IncomingPending for A, and A sees OutgoingPending for B.
EGameFriendStatus GetFriendStatus(const Call& call, const std::string& other) {
    const auto row =
        call.db.First("SELECT is_accepted, asker FROM friendships WHERE (asker, asked) IN (VALUES (?1, ?2), (?2, ?1))",
                      call.user, other);
    if (!row) {
        return EGameFriendStatus::None;
    }
    if (row->Int(0) != 0) {
        return EGameFriendStatus::Friends;
    }
    return row->Text(1) == other ? EGameFriendStatus::IncomingPending : EGameFriendStatus::OutgoingPending;
}

// Fails with AccountNotFound for an unknown id, which Ask relies on. The gifts are those between
// the two in either direction that have not expired, including redeemed ones.
PellorGameFriend DescribeFriend(const Call& call, const std::string& id) {
    const auto profile = GetProfile(call, id, {}, Code::AccountNotFound);
    PellorGameFriend other{profile.displayName, profile.playerLevel, id, GetFriendStatus(call, id)};
    for (const Row& gift : call.db.All("SELECT id, sender, receiver, type, created, is_redeemed FROM gifts WHERE "
                                       "(sender, receiver) IN (VALUES (?1, ?2), (?2, ?1)) AND expires > ?3",
                                       call.user, id, call.Now())) {
        other.gifts.push_back({gift.Text(0), gift.Text(1), gift.Text(2), gift.Text(3), gift.Long(4), gift.Int(5) != 0});
    }
    return other;
}

std::vector<PellorGameFriend> DescribeFriends(const Call& call, const std::vector<Row>& ids) {
    std::vector<PellorGameFriend> others;
    std::ranges::transform(ids, std::back_inserter(others),
                           [&](const Row& id) { return DescribeFriend(call, id.Text(0)); });
    return others;
}

// A friendship takes up a place on both sides, so both are counted. Pending requests do not count:
// a player with 49 friends and many open requests still has room, one with 50 has none.
void RequireRoomForFriends(const Call& call, const std::string& other) {
    const auto hasRoom = [&call](const std::string& id) {
        return call.db.Number("SELECT count(*) FROM friendships WHERE is_accepted AND ? IN (asker, asked)", id) <
               MostFriends;
    };
    Require(hasRoom(call.user), Code::GameFriendsMaxFriendsReachedRequester, "The player has enough friends.");
    Require(hasRoom(other), Code::GameFriendsMaxFriendsReachedTarget, "The other player has enough friends.");
}

AcceptGameFriendRequestResponse Accept(const Call& call, const std::string& asker) {
    RequireRoomForFriends(call, asker);
    // The update is also the test: it matches only a pending row in which the caller is the one
    // asked. Nobody can therefore accept their own request, and a request accepted before changes
    // no row and ends in GameFriendsNoSuchRequest.
    Require(call.db.Run("UPDATE friendships SET is_accepted = 1 WHERE asker = ? AND asked = ? AND NOT is_accepted",
                        asker, call.user),
            Code::GameFriendsNoSuchRequest, "There is no such request.");
    return {{Code::GameFriendRequestAccepted}, DescribeFriend(call, asker)};
}

// Two who ask each other are friends.
SendGameFriendRequestResponse Ask(const Call& call, const std::string& other) {
    Require(other != call.user, Code::BadRequest, "Nobody is their own friend.");
    // DescribeFriend is used for the status because it also refuses an id without an account,
    // before any row is written for it.
    const auto status = DescribeFriend(call, other).friendStatus;
    // Accepting the other's request keeps the pair at one row; inserting here would add a second
    // one in the opposite direction.
    if (status == EGameFriendStatus::IncomingPending) {
        return Accept(call, other);
    }
    // Existing friends end up here as well, with the same code as a request that is still open.
    Require(status == EGameFriendStatus::None, Code::GameFriendRequestExists, "This player has been asked already.");
    RequireRoomForFriends(call, other);
    call.db.Run("INSERT INTO friendships (asker, asked) VALUES (?, ?)", call.user, other);
    return {{Code::GameFriendRequestSent}, DescribeFriend(call, other)};
}

auto AskByInviteCode(const Call& call) {
    // The typed code is raised to upper case, so "abcd2345" finds a stored "ABCD2345".
    const auto owner = call.db.First("SELECT id FROM accounts WHERE invite_code = upper(?)", call.Text("inviteCode"));
    return Ask(call, Require(owner, Code::GameFriendsInviteCodeNotFound, "Nobody has this code.").Text(0));
}

auto AskByUserId(const Call& call) {
    return Ask(call, call.Text("toUserId"));
}

auto AcceptRequest(const Call& call) {
    return Accept(call, call.Text("targetUserId"));
}

std::string EndRelation(const Call& call, EGameFriendStatus status, Code code) {
    std::string other = call.Text("friendUserId");
    // The DELETE below matches the pair in any state, so this test is what keeps a decline from
    // ending a friendship, or a cancel from removing a request the other player sent.
    Require(GetFriendStatus(call, other) == status, code, "There is no such relation.");
    call.db.Run("DELETE FROM friendships WHERE (asker, asked) IN (VALUES (?1, ?2), (?2, ?1))", call.user, other);
    return other;
}

DeclineGameFriendRequestResponse DeclineRequest(const Call& call) {
    return {.friendUserId = EndRelation(call, EGameFriendStatus::IncomingPending, Code::GameFriendsNoSuchRequest)};
}

CancelGameFriendRequestResponse CancelRequest(const Call& call) {
    return {.friendUserId = EndRelation(call, EGameFriendStatus::OutgoingPending, Code::GameFriendsNoSuchRequest)};
}

DeleteGameFriendResponse DeleteFriend(const Call& call) {
    return {{Code::GameFriendsFriendDeleted},
            EndRelation(call, EGameFriendStatus::Friends, Code::GameFriendsNoSuchFriendship)};
}

GetGameFriendsListResponse ListFriends(const Call& call) {
    return {.friends = DescribeFriends(
                call, call.db.All("SELECT iif(asker = ?1, asked, asker) FROM friendships WHERE ?1 IN (asker, asked)",
                                  call.user))};
}

// The code is made on first request and kept from then on: coalesce takes the new one only where
// the column is still NULL. RETURNING gives whichever is in place, and at(0) needs the caller's
// account to exist.
GetGameFriendsInviteCodeResponse GetInviteCode(const Call& call) {
    const auto rows =
        call.db.All("UPDATE accounts SET invite_code = coalesce(invite_code, ?) WHERE id = ? RETURNING invite_code",
                    CreateCode(InviteCodeLength), call.user);
    return {.inviteCode = rows.at(0).Text(0)};
}

// Strangers, the nearest in level first.
GetGameFriendsSuggestionResponse Suggest(const Call& call, std::int32_t minLevel, std::int32_t exclusiveMaxLevel) {
    // Anyone with a friendships row shared with the caller is left out, pending or not. For a
    // caller of level 10, players of levels 8, 11 and 12 come as 11 first, then 8 and 12, which
    // are equally far and go by id.
    const auto ids = call.db.All("SELECT id FROM accounts WHERE id != ?1 AND level >= ?2 AND level < ?3 AND id NOT IN "
                                 "(SELECT iif(asker = ?1, asked, asker) FROM friendships WHERE ?1 IN (asker, asked)) "
                                 "ORDER BY abs(level - (SELECT level FROM accounts WHERE id = ?1)), id LIMIT ?4",
                                 call.user, minLevel, exclusiveMaxLevel, call.Amount("amount"));
    return {.suggestedFriends = DescribeFriends(call, ids)};
}

auto SuggestOfAnyLevel(const Call& call) {
    return Suggest(call, 0, std::numeric_limits<std::int32_t>::max());
}

auto SuggestOfLevels(const Call& call) {
    return Suggest(call, call.Int("minLevel"), call.Int("maxLevel"));
}

SendGiftToUserIdRequestResponse SendGift(const Call& call) {
    const std::string receiver = call.Text("toUserId");
    const std::string type = call.Text("giftType");
    Require(GetFriendStatus(call, receiver) == EGameFriendStatus::Friends, Code::GameFriendsNoSuchFriendship,
            "Gifts are for friends.");
    // A redeemed gift still blocks the next one of its type until it expires, so redeeming early
    // does not let a friend send more.
    Require(!call.db.First("SELECT 1 FROM gifts WHERE sender = ? AND receiver = ? AND type = ? AND expires > ?",
                           call.user, receiver, type, call.Now()),
            Code::GameFriendGiftAlreadyExists, "The last gift of this kind has not expired.");
    // A negative duration becomes 0, and such a gift counts as expired at once, since readers ask
    // for expires > now. The upper bound of 31536000 seconds also keeps the sum with the current
    // time from overflowing.
    const auto seconds = std::clamp<std::int64_t>(call.Long("expireDurationSeconds"), 0, LongestGiftSeconds);
    call.db.Run("INSERT INTO gifts VALUES (?, ?, ?, ?, ?, ?, 0)", CreateGuid(), call.user, receiver, type, call.Now(),
                call.Now() + seconds);
    return {.gameFriend = DescribeFriend(call, receiver), .sentGiftType = type};
}

// Returns the sender.
std::string Redeem(const Call& call, const std::string& id) {
    const Row gift = Require(call.db.First("SELECT sender, receiver, expires, is_redeemed FROM gifts WHERE id = ?", id),
                             Code::GameFriendGiftDoesNotExist, "There is no such gift.");
    // The order of these tests decides the code a call gets: a gift that is both expired and
    // redeemed is reported as expired.
    Require(gift.Text(1) == call.user, Code::GameFriendGiftNotForUserId, "The gift is somebody else's.");
    Require(gift.Long(2) > call.Now(), Code::GameFriendGiftExpired, "The gift has expired.");
    Require(gift.Int(3) == 0, Code::GameFriendGiftRedeemed, "The gift has been redeemed.");
    call.db.Run("UPDATE gifts SET is_redeemed = 1 WHERE id = ?", id);
    return gift.Text(0);
}

RedeemGiftRequestResponse RedeemGift(const Call& call) {
    // Redeem runs first, being an argument of DescribeFriend, so the answer already shows the gift
    // as redeemed.
    return {.gameFriend = DescribeFriend(call, Redeem(call, call.Text("giftId"))),
            .redeemedGiftId = call.Text("giftId")};
}

// All of them, or none.
RedeemGiftsRequestResponse RedeemGifts(const Call& call) {
    const StringList ids = call.List("giftIdsJSON");
    // An id listed twice fails the call, because the second round finds the gift redeemed by the
    // first.
    for (const std::string& id : ids) {
        Redeem(call, id);
    }
    // Someone who sent several of the gifts is described once.
    const auto senders =
        call.db.All("SELECT DISTINCT sender FROM gifts WHERE id IN (SELECT value FROM json_each(?))", ToJson(ids));
    return {.gameFriends = DescribeFriends(call, senders), .redeemedGiftIds = ids};
}

} // namespace

void AddFriendCalls(Backend& backend) {
    backend.On("POST gamefriends/v1/sendFriendRequestToInviteCode", AskByInviteCode);
    backend.On("POST gamefriends/v1/sendFriendRequestToUserId", AskByUserId);
    backend.On("POST gamefriends/v1/acceptFriendRequest", AcceptRequest);
    backend.On("POST gamefriends/v1/declineFriendRequest", DeclineRequest);
    backend.On("POST gamefriends/v1/cancelFriendRequest", CancelRequest);
    backend.On("POST gamefriends/v1/deleteFriend", DeleteFriend);
    backend.On("POST gamefriends/v1/getFriendsList", ListFriends);
    backend.On("POST gamefriends/v1/getInviteCode", GetInviteCode);
    backend.On("POST gamefriends/v1/getFriendSuggestions", SuggestOfAnyLevel);
    backend.On("POST gamefriends/v1/getFriendSuggestionsWithLevelRange", SuggestOfLevels);
    backend.On("POST gamefriends/v1/sendGiftToUserId", SendGift);
    backend.On("POST gamefriends/v1/redeemGift", RedeemGift);
    backend.On("POST gamefriends/v1/redeemGifts", RedeemGifts);
}

} // namespace vtl::server
