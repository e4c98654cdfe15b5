/*
 * Models what the backend answers about friends, friend requests and gifts. PellorGameFriend is
 * the centre: it holds the friend's state and gifts, and the answers to sending, accepting, giving
 * and redeeming return it whole, so a caller can replace its own copy. Declining, cancelling and
 * deleting return just an id, by which to find the entry concerned.
 */
#pragma once

#include "Model/Services/Backend/Records/PellorResponse.h"
#include "Model/Services/Backend/Records/StringDictionary.h"

#include <cstdint>
#include <string>
#include <vector>

namespace vtl {

// As the player who asks sees it.
ENUM(EGameFriendStatus, None = -1, Unknown, OutgoingPending, IncomingPending, Friends)

struct PellorGameGift {
    engine::DateTime GetCreationDateTime() const { return DateOfTimeStamp(creationTimeStamp); }

    std::string giftId;
    std::string initiatorUserId;
    std::string targetUserId;
    std::string giftType;
    std::int64_t creationTimeStamp = 0;
    bool redeemed = false;
    JSON_FIELDS(giftId, initiatorUserId, targetUserId, giftType, creationTimeStamp, redeemed)
};

struct PellorGameFriend {
    std::string displayName;
    std::int32_t xpLevel = 0;
    std::string userId;
    // Unknown is 0, while None is -1, so a friend that was never filled is Unknown and not None.
    EGameFriendStatus friendStatus = EGameFriendStatus::Unknown;
    std::vector<PellorGameGift> gifts;
    JSON_FIELDS(displayName, xpLevel, userId, friendStatus, gifts)
};

// Accepting a request uses this very type under another name, so overloads can't tell the two
// answers apart.
struct SendGameFriendRequestResponse : PellorBaseAPIResponse {
    PellorGameFriend gameFriend;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, gameFriend)
};

using AcceptGameFriendRequestResponse = SendGameFriendRequestResponse;

// Cancelling shares this type in the same way. The id is that of the other player, whichever side
// sent the request.
struct DeclineGameFriendRequestResponse : PellorBaseAPIResponse {
    std::string friendUserId;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, friendUserId)
};

using CancelGameFriendRequestResponse = DeclineGameFriendRequestResponse;

struct DeleteGameFriendResponse : PellorBaseAPIResponse {
    std::string deletedFriendUserId;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, deletedFriendUserId)
};

struct GetGameFriendsListResponse : PellorBaseAPIResponse {
    std::vector<PellorGameFriend> friends;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, friends)
};

struct GetGameFriendsInviteCodeResponse : PellorBaseAPIResponse {
    std::string inviteCode;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, inviteCode)
};

struct GetGameFriendsSuggestionResponse : PellorBaseAPIResponse {
    std::vector<PellorGameFriend> suggestedFriends;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, suggestedFriends)
};

struct SendGiftToUserIdRequestResponse : PellorBaseAPIResponse {
    PellorGameFriend gameFriend;
    // Starts as a text and not empty, so a gift type that was never filled can still be shown or
    // logged.
    std::string sentGiftType = "UNKNOWN";
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, gameFriend, sentGiftType)
};

struct RedeemGiftRequestResponse : PellorBaseAPIResponse {
    PellorGameFriend gameFriend;
    std::string redeemedGiftId;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, gameFriend, redeemedGiftId)
};

// The two lists don't match by position: one friend may have had several of the redeemed gifts.
struct RedeemGiftsRequestResponse : PellorBaseAPIResponse {
    std::vector<PellorGameFriend> gameFriends;
    StringList redeemedGiftIds;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, gameFriends, redeemedGiftIds)
};

} // namespace vtl
