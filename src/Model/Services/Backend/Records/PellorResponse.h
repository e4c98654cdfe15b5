#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Base/DateTime.h"
#include "Engine/Base/Enum.h"
#include "Foundation/Json/JsonRecord.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace vtl {

// Which edition of the backend's records these are.
namespace VersionUtils {
inline constexpr char Version[] = "1.13.0";
inline constexpr char CommitHash[] = "59aadd0f";
} // namespace VersionUtils

// The backend fixes the numbers.
ENUM(PellorAPIResponseCode, Unknown, OK, Unauthorized, AccountExists, AccountNotFound, InvalidCredential,
     CloudStorageNotFound, CloudStorageError, BadRequest, TimedOut, LeaderboardsError, LinkCodeInvalidOrExpired,
     LinkingAccountInvalidAuthData, LinkingNotSupported, LinkingSameAccountBlocked,
     CloudStorageIncompatibleSystemVersion, GameFriendRequestSent = 17, GameFriendRequestAccepted,
     GameFriendRequestExists, GameFriendsDisabledForGame, GameFriendsNoSuchRequest, GameFriendsNoSuchFriendship,
     GameFriendsFriendDeleted, GameFriendsGenerateCodeError, GameFriendsMaxFriendsReachedRequester,
     GameFriendsMaxFriendsReachedTarget, GameFriendsInviteCodeNotFound, GameFriendGiftAlreadyExists,
     GameFriendGiftDoesNotExist, GameFriendGiftExpired, GameFriendGiftNotForUserId, GameFriendGiftRedeemed,
     GameProfileNotFound, EventLeaderboardsError = 35, AccountAlreadyLinkedForThisGame = 39,
     LinkingDeletedAccountBlocked, Visiting_AddLikeError, Visiting_AddUniqueVisitError, Visiting_SetVisitingDataError,
     Visiting_GetVisitingDataError, GameProfile_GetProfileError, GameProfile_GetProfilesError,
     GameProfile_UpdateProfileError, GameFriendGiftsRedeemed, GameFriendGiftsRedeemedError, Clubs_CreateClub_Error,
     Clubs_CreateClub_ClubNameNotAvailableError, Clubs_EditClub_Error, Clubs_GetUserClub_Error, Clubs_SearchClubs_Error,
     Clubs_GetClub_Error, Clubs_JoinClub_Error, Clubs_RemoveInvite_Error, Clubs_JoinClub_MemberKickedError,
     Clubs_RemoveMember_Error, Clubs_InviteUser_Error, Clubs_Invite_NotFound, Clubs_DeclineInvite_Error,
     Clubs_GetInvites_Error, Clubs_TransferLeadership_Error, Clubs_GetLeaderboard_Error,
     Clubs_CCE_UpdateUserScore_Error, ProcessFinishedEvents_Error, Clubs_GetScoreInfoWithBoxes_Error,
     Clubs_CCE_GetScoreInfo_Error, GameProfile_UpdatingAllProfilesFailed, MonthlyLeaderboardsError = 72)

struct PellorErrorResponse {
    // No clear answer came. The server may have done what it was asked for, all the same.
    bool LeavesOpen() const {
        return errorCode == PellorAPIResponseCode::Unknown || errorCode == PellorAPIResponseCode::TimedOut;
    }

    PellorAPIResponseCode errorCode = PellorAPIResponseCode::Unknown;
    std::string errorMessage;
    JSON_FIELDS(errorCode, errorMessage)
};

// Time stamps in all records are Unix seconds, unless their names say otherwise.
struct PellorBaseAPIResponse {
    bool IsOK() const { return responseCode == PellorAPIResponseCode::OK; }
    PellorErrorResponse ToError() const; // of an answer that is of no use

    PellorAPIResponseCode responseCode = PellorAPIResponseCode::Unknown;
    std::string responseMessage;
    JSON_FIELDS(responseCode, responseMessage)
};

// The two ends of a call. Either may be empty.
template <class Response>
using OnPellorAnswer = engine::Callback<const Response&>;
using OnPellorError = engine::Callback<const PellorErrorResponse&>;

// As a warning for what happens to players every day, otherwise as an error.
void LogErrorResponse(const PellorErrorResponse& error, std::string_view context, std::string_view message);

// Whatever a server says becomes a date: none lies before 1970 or beyond the calendar.
engine::DateTime DateOfTimeStamp(std::int64_t seconds);
engine::DateTime DateOfTimeStampMillis(std::int64_t milliseconds);

} // namespace vtl
