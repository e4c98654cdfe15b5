/*
 * Composes the letters first, then takes the SHA-1 of the result as text.
 */
#include "Model/Services/GameServer/SecurityUtils.h"

#include "Engine/Base/Encoding.h"
#include "Engine/Base/Letters.h"

namespace vtl {

std::string SecurityUtils::ToHashedString(std::string_view text) {
    return engine::Sha1(engine::ComposeLetters(text));
}

} // namespace vtl
