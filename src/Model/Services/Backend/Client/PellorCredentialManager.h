#pragma once

#include "Engine/Base/DateTime.h"
#include "Foundation/Utilities/VTLGameConstants.h"

#include <optional>
#include <string>

namespace vtl {

struct PellorSessionResponse;

// As secret as a password: never log it.
struct PellorAuthenticationToken {
    explicit PellorAuthenticationToken(const PellorSessionResponse& answer);
    bool IsValid() const; // by the trusted clock

    std::string token;
    engine::DateTime tokenExpirationDate;
};

// Who is signed in, and how.
struct PellorAuthenticationData {
    PellorAuthenticationType authenticationType = PellorAuthenticationType::None;
    std::string masterAccountId;
    std::string identity;     // the user name, or the player's id at the other maker's service
    std::string refreshToken; // only Apple's sign-in has one
};

// The session. Nothing renews one that has expired.
struct PellorCredentialManager {
    bool IsAuthenticated() const { return authenticationToken && authenticationToken->IsValid(); }
    PellorAuthenticationType GetCurrentAuthenticationType() const {
        return currentAuthenticationData ? currentAuthenticationData->authenticationType
                                         : PellorAuthenticationType::None;
    }
    std::string GetMasterAccountId() const {
        return currentAuthenticationData ? currentAuthenticationData->masterAccountId : "";
    }

    std::optional<PellorAuthenticationToken> authenticationToken;
    std::optional<PellorAuthenticationData> currentAuthenticationData;
};

} // namespace vtl
