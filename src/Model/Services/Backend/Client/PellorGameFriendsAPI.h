/*
 * Declares the game's friend calls, from sending a request to redeeming gifts. A request goes out
 * by invite code or by user id; afterwards the calls that accept, decline, cancel or delete name
 * the other player by user id, so whoever starts from an invite code needs that id before
 * following up. Results arrive through the callbacks.
 */
#pragma once

#include "Model/Services/Backend/Client/PellorWebservice.h"
#include "Model/Services/Backend/Records/FriendRecords.h"

namespace vtl {

// Derives from the plain PellorAPI: none of these requests adds a game version, unlike the score
// posts of the leaderboards.
class PellorGameFriendsAPI : public PellorAPI {
public:
    using PellorAPI::PellorAPI;

    void SendFriendRequestToInviteCode(const std::string& inviteCode,
                                       const OnPellorAnswer<SendGameFriendRequestResponse>& onSuccess,
                                       const OnPellorError& onError) const;
    void SendFriendRequestToUserId(const std::string& userId,
                                   const OnPellorAnswer<SendGameFriendRequestResponse>& onSuccess,
                                   const OnPellorError& onError) const;
    void AcceptFriendRequest(const std::string& userId,
                             const OnPellorAnswer<AcceptGameFriendRequestResponse>& onSuccess,
                             const OnPellorError& onError) const;
    void DeclineFriendRequest(const std::string& userId,
                              const OnPellorAnswer<DeclineGameFriendRequestResponse>& onSuccess,
                              const OnPellorError& onError) const;
    void CancelFriendRequest(const std::string& userId,
                             const OnPellorAnswer<CancelGameFriendRequestResponse>& onSuccess,
                             const OnPellorError& onError) const;
    void DeleteFriend(const std::string& userId, const OnPellorAnswer<DeleteGameFriendResponse>& onSuccess,
                      const OnPellorError& onError) const;

    void GetFriendsList(const OnPellorAnswer<GetGameFriendsListResponse>& onSuccess,
                        const OnPellorError& onError) const;
    void GetFriendInviteCode(const OnPellorAnswer<GetGameFriendsInviteCodeResponse>& onSuccess,
                             const OnPellorError& onError) const;
    // The caller sets count; there is no default, and no limit is applied on this side.
    void GetFriendSuggestions(std::int32_t count, const OnPellorAnswer<GetGameFriendsSuggestionResponse>& onSuccess,
                              const OnPellorError& onError) const;
    // Three int32 values in a row: the count, the lowest level, then the first level left out.
    void GetFriendSuggestionsWithLevelRange(std::int32_t count, std::int32_t minLevel, std::int32_t exclusiveMaxLevel,
                                            const OnPellorAnswer<GetGameFriendsSuggestionResponse>& onSuccess,
                                            const OnPellorError& onError) const;

    // giftType is plain text to the compiler, so a misspelt type still compiles. The calls that
    // redeem take a gift id, not the type or the sender.
    void SendGiftToUserId(const std::string& userId, const std::string& giftType, std::int64_t lifetimeSeconds,
                          const OnPellorAnswer<SendGiftToUserIdRequestResponse>& onSuccess,
                          const OnPellorError& onError) const;
    void RedeemGift(const std::string& giftId, const OnPellorAnswer<RedeemGiftRequestResponse>& onSuccess,
                    const OnPellorError& onError) const;
    // Prefer this to a loop over RedeemGift: it makes one request for the whole list.
    void RedeemGifts(const StringList& giftIds, const OnPellorAnswer<RedeemGiftsRequestResponse>& onSuccess,
                     const OnPellorError& onError) const;
};

} // namespace vtl
