/*
 * Answers the calls by which players register, sign in, link accounts and delete them, with its
 * state kept in the database behind the call. A sign-in finds the login by its type and identity,
 * checks a secret or registers a new account, and then goes through SignIn to BeginSession, which
 * issues the token. A session knows two accounts: the one signed in, and the one it acts for,
 * which differs once the first is linked. To link, one account gets a short-lived code and the
 * other hands it in.
 */
#include "Engine/Base/Encoding.h"
#include "Engine/Base/Text.h"
#include "Foundation/Utilities/Guid.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Model/Services/Backend/PellorUtils.h"
#include "Model/Services/Backend/Records/AccountRecords.h"
#include "server/Backend/Profiles.h"
#include "server/Backend/Secrets.h"

namespace vtl::server {

namespace {

using LoginType = PellorAuthenticationType;

constexpr std::int64_t SessionSeconds = 30 * 24 * 3600;
constexpr std::int64_t LinkCodeSeconds = 10 * 60;
constexpr std::size_t TokenLength = 52;
constexpr std::size_t LinkCodeLength = 6;

MasterAccountUserData GetAccount(const Call& call, const std::string& id) {
    const Row row = call.db.All("SELECT name, created FROM accounts WHERE id = ?", id).at(0);
    return {id, row.Text(0), row.Long(1)};
}

// The account, and the digest of its secret.
std::optional<Row> FindLogin(const Call& call, LoginType type, const std::string& identity) {
    return call.db.First("SELECT account, secret_digest FROM logins WHERE type = ? AND identity = ?", type, identity);
}

// The digest starts empty; Register and SignInWithApple set it afterwards through SetSecret, while
// Google Play and Game Center logins get none here.
std::string CreateAccount(const Call& call, LoginType type, const std::string& identity, std::string_view name) {
    std::string id = CreateGuid();
    call.db.Run("INSERT INTO accounts (id, name, created) VALUES (?, ?, ?)", id, name, call.Now());
    call.db.Run("INSERT INTO logins VALUES (?, ?, '', ?)", type, identity, id);
    return id;
}

// The account's id goes into the digest, so CheckSecret has to use the same id or no secret would
// match.
void SetSecret(const Call& call, const std::string& account, const std::string& secret) {
    call.db.Run("UPDATE logins SET secret_digest = ? WHERE account = ?", DigestSecret(secret, account), account);
}

std::string CheckSecret(const Call& call, LoginType type, const std::string& identity, const std::string& secret) {
    const Row login = Require(FindLogin(call, type, identity), Code::AccountNotFound, "There is no such account.");
    Require(DigestSecret(secret, login.Text(0)) == login.Text(1), Code::InvalidCredential, "The secret is wrong.");
    return login.Text(0);
}

// The other makers' services aren't here to be asked, so their stand-ins are taken at their word.
std::string FindOrRegister(const Call& call, LoginType type, const std::string& identity, std::string_view name) {
    Require(!identity.empty(), Code::InvalidCredential, "The proof names nobody.");
    if (const auto login = FindLogin(call, type, identity)) {
        return login->Text(0);
    }
    Require(call.Flag("registerIfNotExist"), Code::AccountNotFound, "There is no such account.");
    return CreateAccount(call, type, identity,
                         name.empty() ? "Mayor" : engine::PrefixInUtf16(name, PellorUtils::MaxUserNameLength));
}

// If A is linked to B, a sign-in as A gives a session that acts for B but still records A, which
// LinkAccount and DeleteAccount need. Only the digest of the token is stored, so the token itself
// can't be read back from the database. Each sign-in also sweeps out the sessions that have
// expired.
void BeginSession(const Call& call, const std::string& signedIn, PellorSessionResponse& response) {
    const auto link = call.db.First("SELECT target FROM links WHERE account = ?", signedIn);
    response.masterAccountData = GetAccount(call, link ? link->Text(0) : signedIn);
    response.sessionToken = CreateCode(TokenLength);
    response.sessionTokenExpirationTimeStamp = call.Now() + SessionSeconds;
    response.responseMessage = "Signed in.";
    call.db.Run("DELETE FROM sessions WHERE expires <= ?", call.Now());
    call.db.Run("INSERT INTO sessions VALUES (?, ?, ?, ?)", engine::Sha256(response.sessionToken),
                response.masterAccountData.userId, signedIn, response.sessionTokenExpirationTimeStamp);
}

template <class Response>
Response SignIn(const Call& call, const std::string& account, std::string Response::* field,
                const std::string& identity) {
    Response response;
    BeginSession(call, account, response);
    // Copied only after BeginSession has filled the account in; for a linked account it is the
    // target's id.
    response.masterAccountUserId = response.masterAccountData.userId;
    response.*field = identity;
    return response;
}

void Register(const Call& call) {
    const std::string name = call.Text("username");
    RequireGoodName(name);
    // Accounts are searched without regard to ASCII case, so Anna also blocks anna, whichever
    // service that account came from.
    Require(!call.db.First("SELECT 1 FROM accounts WHERE name = ? COLLATE NOCASE", name) &&
                !FindLogin(call, LoginType::UsernamePassword, name),
            Code::AccountExists, "This name is taken.");
    SetSecret(call, CreateAccount(call, LoginType::UsernamePassword, name, name), call.Text("password"));
}

auto SignInByPassword(const Call& call) {
    const std::string name = call.Text("username");
    return SignIn(call, CheckSecret(call, LoginType::UsernamePassword, name, call.Text("password")),
                  &UserAuthenticateUsernamePasswordResponse::username, name);
}

// The desktop's code reads "ID:Display Name".
auto SignInByGooglePlay(const Call& call) {
    const std::string code = call.Text("serverAuthCode");
    // "7:Ann" gives the id 7 and the name Ann. Without a colon, npos + 1 wraps to 0, so the whole
    // code serves as both; with nothing before the colon, FindOrRegister refuses.
    const std::string id = code.substr(0, code.find(':'));
    return SignIn(call, FindOrRegister(call, LoginType::GooglePlay, id, code.substr(code.find(':') + 1)),
                  &UserAuthenticateGooglePlayResponse::googlePlayUserId, id);
}

auto SignInByGameCenter(const Call& call) {
    const std::string id = call.Text("playerid");
    return SignIn(call, FindOrRegister(call, LoginType::GameCenter, id, call.Text("name")),
                  &UserAuthenticateGameCenterResponse::gameCenterUserId, id);
}

auto SignInWithApple(const Call& call) {
    const std::string id = call.Text("appleUserId");
    const std::string account = FindOrRegister(call, LoginType::SignInWithApple, id, "");
    auto response = SignIn(call, account, &UserAuthenticateSIWAResponse::appleUserId, id);
    response.appleRefreshToken = CreateCode(TokenLength);
    // Replaces the previous digest, so only the newest refresh token works. The account here is
    // the login's own, not the linked one in the response, as CheckSecret digests with that.
    SetSecret(call, account, response.appleRefreshToken);
    return response;
}

auto SignInWithAppleAgain(const Call& call) {
    const std::string id = call.Text("appleUserId");
    auto response = SignIn(call, CheckSecret(call, LoginType::SignInWithApple, id, call.Text("refreshToken")),
                           &UserAuthenticateSIWAResponse::appleUserId, id);
    response.appleRefreshToken = call.Text("refreshToken");
    return response;
}

GetMasterUserAccountResponse GetOwnAccount(const Call& call) {
    return {.masterAccountData = GetAccount(call, call.user)};
}

// For a linked account this deletes both ends; otherwise the two ids are the same.
void DeleteAccount(const Call& call) {
    call.db.Run("DELETE FROM accounts WHERE id IN (?, ?)", call.user, call.signedIn);
}

GetAccountLinkCodeResponse CreateLinkCode(const Call& call) {
    const AccountLinkingCode code{CreateCode(LinkCodeLength), call.Now() + LinkCodeSeconds};
    // An account has one code at a time; a new one replaces the last.
    call.db.Run("DELETE FROM link_codes WHERE account = ? OR expires <= ?", call.user, call.Now());
    call.db.Run("INSERT INTO link_codes VALUES (?, ?, ?)", code.code, call.user, code.expirationUTCSeconds);
    return {.linkCode = code};
}

std::string FindOwnerOfLinkCode(const Call& call) {
    const Row code = Require(call.db.First("SELECT account FROM link_codes WHERE code = upper(?) AND expires > ?",
                                           call.Text("linkCode"), call.Now()),
                             Code::LinkCodeInvalidOrExpired, "The code is unknown or has expired.");
    Require(code.Text(0) != call.user, Code::LinkingSameAccountBlocked, "This is the account's own code.");
    return code.Text(0);
}

// Leaves the code in place, so that the player can see whose it is and still hand it to
// LinkAccount.
GetAccountLinkMetadataResponse DescribeLinkCode(const Call& call) {
    const auto owner = GetProfile(call, FindOwnerOfLinkCode(call), {});
    return {.linkCode = call.Text("linkCode"), .accountLinkMetadata = {owner.displayName, owner.playerLevel}};
}

// Links never form chains: every session acts for an account that isn't linked itself.
UserLinkAccountResponse LinkAccount(const Call& call) {
    const std::string target = FindOwnerOfLinkCode(call);
    // Refuses an account on either side of a link: one that others are linked to can't itself be
    // linked onwards.
    Require(!call.db.First("SELECT 1 FROM links WHERE ? IN (account, target)", call.signedIn),
            Code::AccountAlreadyLinkedForThisGame, "This account is linked already.");
    call.db.Run("INSERT INTO links VALUES (?, ?, ?)", call.signedIn, target, call.Now());
    // The target's code is used up. The other account's own code must go too, or a third could
    // link to it and form a chain.
    call.db.Run("DELETE FROM link_codes WHERE account IN (?, ?)", target, call.signedIn);
    // Old sessions, this one included, would go on acting for the account as if it were not
    // linked. They have to go before BeginSession, whose new session would otherwise be deleted
    // with them, and the link has to be stored before it, so that the new session acts for the
    // target.
    call.db.Run("DELETE FROM sessions WHERE signed_in = ?", call.signedIn);
    call.db.Run("DELETE FROM scores WHERE account = ?", call.signedIn); // or the player would be their own rival
    UserLinkAccountResponse response;
    BeginSession(call, call.signedIn, response);
    return response;
}

} // namespace

void AddAccountCalls(Backend& backend) {
    // These six need no session, since they come before one or create it; the handlers below them
    // rely on call.user or call.signedIn.
    backend.On("POST users/createUserUsernamePassword", Register, Access::GameKey);
    backend.On("POST auth/authenticateUsernamePassword", SignInByPassword, Access::GameKey);
    backend.On("POST auth/authenticateGooglePlay", SignInByGooglePlay, Access::GameKey);
    backend.On("POST auth/authenticateGameCenter", SignInByGameCenter, Access::GameKey);
    backend.On("POST auth/authenticateSignInWithApple", SignInWithApple, Access::GameKey);
    backend.On("POST auth/reauthenticateSignInWithApple", SignInWithAppleAgain, Access::GameKey);
    backend.On("POST users/getCurrentMasterUser", GetOwnAccount);
    backend.On("POST users/deleteAccount", DeleteAccount);
    backend.On("POST users/getLinkCode", CreateLinkCode);
    backend.On("POST users/getLinkCodeMetaData", DescribeLinkCode);
    backend.On("POST users/linkAccount", LinkAccount);
}

} // namespace vtl::server
