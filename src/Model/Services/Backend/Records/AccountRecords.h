/*
 * Models what the backend answers about accounts: signing in, creating, linking, and what
 * administrators see. The sign-in answers build on one another, from the code and message of
 * PellorBaseAPIResponse through the session to what one way of signing in adds, so HasSession()
 * can be asked of them all. Times stay the numbers that were received and become dates through
 * DateOfTimeStamp when asked for. The JSON_FIELDS lines name the members that JSON carries, and
 * JSON_FIELDS_AFTER adds them to those of the base.
 */
#pragma once

#include "Engine/Base/Text.h"
#include "Model/Services/Backend/Records/PellorResponse.h"

#include <cstdint>
#include <string>
#include <vector>

namespace vtl {

struct MasterAccountUserData {
    // A stamp of 0, as in a record not yet filled, gives the start of 1970 and no error.
    engine::DateTime GetCreationDateTime() const { return DateOfTimeStamp(creationTimeStamp); }

    std::string userId;
    std::string displayName;
    std::int64_t creationTimeStamp = 0;
    JSON_FIELDS(userId, displayName, creationTimeStamp)
};

// What every answer holds that begins a session.
struct PellorSessionResponse : PellorBaseAPIResponse {
    // Both conditions count, since an OK answer may still lack a token. OK with a token of two
    // spaces trims to an empty text and gives false, and ToError() then calls the answer
    // incomplete.
    bool HasSession() const { return IsOK() && !engine::Trim(sessionToken).empty(); }

    std::string sessionToken;
    // HasSession() doesn't look at this, so a session that has run out still counts as one there.
    std::int64_t sessionTokenExpirationTimeStamp = 0;
    MasterAccountUserData masterAccountData;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, sessionToken, sessionTokenExpirationTimeStamp, masterAccountData)
};

struct UserAuthenticateResponse : PellorSessionResponse {
    std::string masterAccountUserId;
    JSON_FIELDS_AFTER(PellorSessionResponse, masterAccountUserId)
};

struct UserAuthenticateUsernamePasswordResponse : UserAuthenticateResponse {
    std::string username;
    JSON_FIELDS_AFTER(UserAuthenticateResponse, username)
};

struct UserAuthenticateGooglePlayResponse : UserAuthenticateResponse {
    std::string googlePlayUserId;
    JSON_FIELDS_AFTER(UserAuthenticateResponse, googlePlayUserId)
};

struct UserAuthenticateGameCenterResponse : UserAuthenticateResponse {
    std::string gameCenterUserId;
    JSON_FIELDS_AFTER(UserAuthenticateResponse, gameCenterUserId)
};

struct UserAuthenticateSIWAResponse : UserAuthenticateResponse {
    std::string appleUserId;
    std::string appleRefreshToken;
    JSON_FIELDS_AFTER(UserAuthenticateResponse, appleUserId, appleRefreshToken)
};

// Adds no fields, but as linking ends in a session too, HasSession() applies here as it does after
// signing in.
struct UserLinkAccountResponse : PellorSessionResponse {};

// Holds no token: creating an account doesn't begin a session. That takes an answer built on
// PellorSessionResponse.
struct CreateAccountUsernamePasswordResponse : PellorBaseAPIResponse {};

struct GetMasterUserAccountResponse : PellorBaseAPIResponse {
    MasterAccountUserData masterAccountData;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, masterAccountData)
};

struct AccountLinkingCode {
    // The stamp is in seconds, so it goes through the same conversion as the others. A code not
    // yet filled expires in 1970.
    engine::DateTime GetExpirationDateTime() const { return DateOfTimeStamp(expirationUTCSeconds); }

    std::string code;
    std::int64_t expirationUTCSeconds = 0;
    JSON_FIELDS(code, expirationUTCSeconds)
};

// Whose account a code leads to.
struct AccountLinkingMetadata {
    std::string displayName;
    std::int32_t playerLevel = 0;
    JSON_FIELDS(displayName, playerLevel)
};

struct GetAccountLinkCodeResponse : PellorBaseAPIResponse {
    AccountLinkingCode linkCode;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, linkCode)
};

struct GetAccountLinkMetadataResponse : PellorBaseAPIResponse {
    std::string linkCode;
    AccountLinkingMetadata accountLinkMetadata;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, linkCode, accountLinkMetadata)
};

// For older callers. Their JSON differs in letter case at most.
using AccountLinkCode [[deprecated]] = AccountLinkingCode;
using AccountLinkMetaData [[deprecated]] = AccountLinkingMetadata;
using GetAccountLinkCodeResponseDeprecated [[deprecated]] = GetAccountLinkCodeResponse;
using GetAccountLinkMetadataResponseDeprecated [[deprecated]] = GetAccountLinkMetadataResponse;

// A link between two accounts. It stands until it has a time of unlinking.
struct AccountLinkMetadata {
    // Mind the letter case: the deprecated AccountLinkMetaData is another type, the one that
    // describes whose account a code leads to.
    engine::DateTime GetLinkedAtDateTime() const { return DateOfTimeStamp(linkedAtTimestamp); }
    // While the link stands, the stamp is 0 and this gives 1970, so look at unlinkedAtTimestamp
    // before using the date.
    engine::DateTime GetUnlinkedAtDateTime() const { return DateOfTimeStamp(unlinkedAtTimestamp); }

    std::string linkedAccountId;
    std::int64_t linkedAtTimestamp = 0;
    std::int64_t unlinkedAtTimestamp = 0;
    JSON_FIELDS(linkedAccountId, linkedAtTimestamp, unlinkedAtTimestamp)
};

// What administrators see of an account. Its links are kept by the id of the game.
struct MasterAccountMetadata : MasterAccountUserData {
    // Means something only for a deleted account. Ask isDeleted first, because a stamp of 0 gives
    // 1970 here.
    engine::DateTime GetDeletionDateTime() const { return DateOfTimeStamp(deletionTimeStamp); }

    std::int64_t deletionTimeStamp = 0;
    bool isDeleted = false;
    bool hasUsernamePasswordAuth = false;
    bool hasGooglePlayAuth = false;
    bool hasGameCenterAuth = false;
    bool hasAccountLinks = false;
    bool isAdmin = false;
    // One link for each key, whereas linkedFromAccounts has a list for each: an account leads to
    // one other per game, but several may lead to it.
    Json::Map<AccountLinkMetadata> linkedToAccounts;
    Json::Map<std::vector<AccountLinkMetadata>> linkedFromAccounts;
    JSON_FIELDS_AFTER(MasterAccountUserData, deletionTimeStamp, isDeleted, hasUsernamePasswordAuth, hasGooglePlayAuth,
                      hasGameCenterAuth, hasAccountLinks, isAdmin, linkedToAccounts, linkedFromAccounts)
};

struct GetMasterAccountMetadataResponse : PellorBaseAPIResponse {
    MasterAccountMetadata masterAccountMetadata;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, masterAccountMetadata)
};

struct GetMasterAccountsMetadataResponse : PellorBaseAPIResponse {
    MasterAccountMetadata requestedMasterAccountMetadata;
    std::vector<MasterAccountMetadata> relatedMasterAccounts;
    JSON_FIELDS_AFTER(PellorBaseAPIResponse, requestedMasterAccountMetadata, relatedMasterAccounts)
};

} // namespace vtl
