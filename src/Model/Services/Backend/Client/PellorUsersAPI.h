#pragma once

#include "Model/Services/Backend/Client/PellorWebservice.h"
#include "Model/Services/Backend/Records/AccountRecords.h"

namespace vtl {

// To link two devices, one shows a short-lived code. The other looks whose it is, links, and goes on under that
// account.
class PellorUsersAPI {
public:
    PellorUsersAPI(PellorWebservice& webservice, PellorCredentialManager& credentials)
        : _web(webservice),
          _credentials(credentials) {}

    void GetActiveMasterAccountData(const OnPellorAnswer<GetMasterUserAccountResponse>& onSuccess,
                                    const OnPellorError& onError) const;
    void DeleteAccount(const OnPellorAnswer<PellorBaseAPIResponse>& onSuccess, const OnPellorError& onError) const;
    void RegisterAccountWithUsernamePassword(const std::string& username, const std::string& password,
                                             const OnPellorAnswer<CreateAccountUsernamePasswordResponse>& onSuccess,
                                             const OnPellorError& onError) const;
    void GetAccountLinkCode(const OnPellorAnswer<GetAccountLinkCodeResponse>& onSuccess,
                            const OnPellorError& onError) const;
    void GetAccountLinkMetadata(const std::string& linkCode,
                                const OnPellorAnswer<GetAccountLinkMetadataResponse>& onSuccess,
                                const OnPellorError& onError) const;
    // An answer without a session is an error and changes nothing, and so is one that finds the player signed out.
    void LinkAccount(const std::string& linkCode, const OnPellorAnswer<UserLinkAccountResponse>& onSuccess,
                     const OnPellorError& onError) const;

private:
    PellorWebservice& _web;
    PellorCredentialManager& _credentials;
};

} // namespace vtl
