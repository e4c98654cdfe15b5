/*
 * Builds the session token from a session answer and decides whether it can still be used.
 */
#include "Model/Services/Backend/Client/PellorCredentialManager.h"

#include "Engine/Base/Text.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/Backend/Records/AccountRecords.h"

namespace vtl {

PellorAuthenticationToken::PellorAuthenticationToken(const PellorSessionResponse& answer)
    : token(answer.sessionToken),
      tokenExpirationDate(DateOfTimeStamp(answer.sessionTokenExpirationTimeStamp)) {}

// Blank text fails, and so does a token whose expiry equals the present moment.
bool PellorAuthenticationToken::IsValid() const {
    return !engine::Trim(token).empty() && tokenExpirationDate > AntiCheatDateTime::GetUtcNow();
}

} // namespace vtl
