/*
 * Turns each friend or gift action into one Post to a gamefriends/v1 route. Arguments become named
 * fields, and both callbacks are handed on as they came, so answers and errors are dealt with by
 * _web and the caller. Nothing is checked or remembered here: an empty id or a count of 0 is
 * passed on as given, and a friends list fetched earlier isn't changed by a later accept or
 * delete. The field that carries the user id differs between routes, so copying a body from one
 * method to another can break it.
 */
#include "Model/Services/Backend/Client/PellorGameFriendsAPI.h"

namespace vtl {

void PellorGameFriendsAPI::SendFriendRequestToInviteCode(const std::string& inviteCode,
                                                         const OnPellorAnswer<SendGameFriendRequestResponse>& onSuccess,
                                                         const OnPellorError& onError) const {
    _web.Post("gamefriends/v1/sendFriendRequestToInviteCode", {{"inviteCode", inviteCode}}, onSuccess, onError);
}

void PellorGameFriendsAPI::SendFriendRequestToUserId(const std::string& userId,
                                                     const OnPellorAnswer<SendGameFriendRequestResponse>& onSuccess,
                                                     const OnPellorError& onError) const {
    // toUserId is the receiver; the sender isn't among the fields.
    _web.Post("gamefriends/v1/sendFriendRequestToUserId", {{"toUserId", userId}}, onSuccess, onError);
}

void PellorGameFriendsAPI::AcceptFriendRequest(const std::string& userId,
                                               const OnPellorAnswer<AcceptGameFriendRequestResponse>& onSuccess,
                                               const OnPellorError& onError) const {
    // This route names the other player targetUserId, whereas decline, cancel and delete say
    // friendUserId.
    _web.Post("gamefriends/v1/acceptFriendRequest", {{"targetUserId", userId}}, onSuccess, onError);
}

// Has the same body as CancelFriendRequest and DeleteFriend; only the route tells the three apart.
void PellorGameFriendsAPI::DeclineFriendRequest(const std::string& userId,
                                                const OnPellorAnswer<DeclineGameFriendRequestResponse>& onSuccess,
                                                const OnPellorError& onError) const {
    _web.Post("gamefriends/v1/declineFriendRequest", {{"friendUserId", userId}}, onSuccess, onError);
}

void PellorGameFriendsAPI::CancelFriendRequest(const std::string& userId,
                                               const OnPellorAnswer<CancelGameFriendRequestResponse>& onSuccess,
                                               const OnPellorError& onError) const {
    _web.Post("gamefriends/v1/cancelFriendRequest", {{"friendUserId", userId}}, onSuccess, onError);
}

void PellorGameFriendsAPI::DeleteFriend(const std::string& userId,
                                        const OnPellorAnswer<DeleteGameFriendResponse>& onSuccess,
                                        const OnPellorError& onError) const {
    _web.Post("gamefriends/v1/deleteFriend", {{"friendUserId", userId}}, onSuccess, onError);
}

void PellorGameFriendsAPI::GetFriendsList(const OnPellorAnswer<GetGameFriendsListResponse>& onSuccess,
                                          const OnPellorError& onError) const {
    // No fields are sent, so the body doesn't say whose list is wanted.
    _web.Post("gamefriends/v1/getFriendsList", {}, onSuccess, onError);
}

void PellorGameFriendsAPI::GetFriendInviteCode(const OnPellorAnswer<GetGameFriendsInviteCodeResponse>& onSuccess,
                                               const OnPellorError& onError) const {
    _web.Post("gamefriends/v1/getInviteCode", {}, onSuccess, onError);
}

void PellorGameFriendsAPI::GetFriendSuggestions(std::int32_t count,
                                                const OnPellorAnswer<GetGameFriendsSuggestionResponse>& onSuccess,
                                                const OnPellorError& onError) const {
    _web.Post("gamefriends/v1/getFriendSuggestions", {{"amount", count}}, onSuccess, onError);
}

void PellorGameFriendsAPI::GetFriendSuggestionsWithLevelRange(
    std::int32_t count, std::int32_t minLevel, std::int32_t exclusiveMaxLevel,
    const OnPellorAnswer<GetGameFriendsSuggestionResponse>& onSuccess, const OnPellorError& onError) const {
    // The field is called maxLevel, yet the parameter says the bound is excluded: to ask for
    // levels 10 to 20, pass 10 and 21. An inclusive maximum passed here would lose the top level.
    _web.Post("gamefriends/v1/getFriendSuggestionsWithLevelRange",
              {{"amount", count}, {"minLevel", minLevel}, {"maxLevel", exclusiveMaxLevel}}, onSuccess, onError);
}

void PellorGameFriendsAPI::SendGiftToUserId(const std::string& userId, const std::string& giftType,
                                            std::int64_t lifetimeSeconds,
                                            const OnPellorAnswer<SendGiftToUserIdRequestResponse>& onSuccess,
                                            const OnPellorError& onError) const {
    // The lifetime is a length of time in seconds, not a date: a gift that lasts one day has
    // 86400. The parameter is 64 bits wide, so a Unix time passed by mistake would fit without a
    // complaint from the compiler.
    _web.Post("gamefriends/v1/sendGiftToUserId",
              {{"toUserId", userId}, {"giftType", giftType}, {"expireDurationSeconds", lifetimeSeconds}}, onSuccess,
              onError);
}

void PellorGameFriendsAPI::RedeemGift(const std::string& giftId,
                                      const OnPellorAnswer<RedeemGiftRequestResponse>& onSuccess,
                                      const OnPellorError& onError) const {
    _web.Post("gamefriends/v1/redeemGift", {{"giftId", giftId}}, onSuccess, onError);
}

void PellorGameFriendsAPI::RedeemGifts(const StringList& giftIds,
                                       const OnPellorAnswer<RedeemGiftsRequestResponse>& onSuccess,
                                       const OnPellorError& onError) const {
    // The whole list goes in one field of one request, so there is a single answer for all the
    // gifts instead of one per id. An empty list is still posted; a caller with nothing to redeem
    // can skip the call itself.
    _web.Post("gamefriends/v1/redeemGifts", {{"giftIdsJSON", giftIds}}, onSuccess, onError);
}

} // namespace vtl
