/*
 * Sends the account calls. Those of a signed-in player go with the session's token, while
 * registration goes with the game's key and so needs no session. LinkAccount is the one call that
 * changes local state: it replaces the stored credentials, which later calls read.
 */
#include "Model/Services/Backend/Client/PellorUsersAPI.h"

namespace vtl {

// Sends no fields, so the token alone tells the backend whose account is meant.
void PellorUsersAPI::GetActiveMasterAccountData(const OnPellorAnswer<GetMasterUserAccountResponse>& onSuccess,
                                                const OnPellorError& onError) const {
    _web.Post("users/getCurrentMasterUser", {}, onSuccess, onError);
}

void PellorUsersAPI::DeleteAccount(const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess,
                                   const OnPellorError& onError) const {
    _web.Post("users/deleteAccount", {}, onSuccess, onError);
}

// The answer goes straight to the caller and no credentials are stored here, so registering does
// not by itself start a session.
void PellorUsersAPI::RegisterAccountWithUsernamePassword(
    const std::string& username, const std::string& password,
    const OnPellorAnswer<CreateAccountUsernamePasswordResponse>& onSuccess, const OnPellorError& onError) const {
    _web.MakeUnauthenticatedAPICall(
        {.endPoint = "users/createUserUsernamePassword", .fields = {{"username", username}, {"password", password}}},
        onSuccess, onError);
}

void PellorUsersAPI::GetAccountLinkCode(const OnPellorAnswer<GetAccountLinkCodeResponse>& onSuccess,
                                        const OnPellorError& onError) const {
    _web.Post("users/getLinkCode", {}, onSuccess, onError);
}

void PellorUsersAPI::GetAccountLinkMetadata(const std::string& linkCode,
                                            const OnPellorAnswer<GetAccountLinkMetadataResponse>& onSuccess,
                                            const OnPellorError& onError) const {
    _web.Post("users/getLinkCodeMetaData", {{"linkCode", linkCode}}, onSuccess, onError);
}

void PellorUsersAPI::LinkAccount(const std::string& linkCode, const OnPellorAnswer<UserLinkAccountResponse>& onSuccess,
                                 const OnPellorError& onError) const {
    // Captures the credential manager rather than this object, so the manager must live until the
    // answer comes. The callbacks are copied because the call outlasts this method.
    const auto onAnswer = [&credentials = _credentials, onSuccess, onError](const UserLinkAccountResponse& answer) {
        auto& data = credentials.currentAuthenticationData;
        if (!answer.HasSession() || answer.masterAccountData.userId.empty()) {
            onError(answer.ToError());
        } else if (!data) {
            onError({PellorAPIResponseCode::Unauthorized, "The player has signed out meanwhile."});
        } else {
            // The account ID and token change together, and before onSuccess, so that calls
            // started from it already run under the linked account.
            data->masterAccountId = answer.masterAccountData.userId;
            credentials.authenticationToken = PellorAuthenticationToken(answer);
            onSuccess(answer);
        }
    };
    // The answer type is named because it can't be deduced from a lambda.
    _web.Post<UserLinkAccountResponse>("users/linkAccount", {{"linkCode", linkCode}}, onAnswer, onError);
}

} // namespace vtl
