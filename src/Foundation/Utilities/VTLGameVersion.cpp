/*
 * Converts versions between text and three numbers. Parse relies on TryParse and differs only in
 * throwing where TryParse returns nothing, so both accept the same texts, and what ToText writes
 * for a released version such as 6.3.1 can be read back.
 */
#include "Foundation/Utilities/VTLGameVersion.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Numbers.h"
#include "Engine/Base/Text.h"

#include <fmt/format.h>

namespace vtl {

std::optional<VTLGameVersion> VTLGameVersion::TryParse(std::string_view text) {
    const auto parts = engine::Split(text, '.');
    if (parts.size() != 3) {
        return std::nullopt;
    }
    const auto major = engine::ParseInt32(parts[0]), minor = engine::ParseInt32(parts[1]),
               revision = engine::ParseInt32(parts[2]);
    return major && minor && revision ? std::optional(VTLGameVersion{*major, *minor, *revision}) : std::nullopt;
}

VTLGameVersion VTLGameVersion::Parse(std::string_view text) {
    if (const auto version = TryParse(text)) {
        return *version;
    }
    throw engine::Error(fmt::format("Version '{}' could not be parsed to a VTLGameVersion.", text));
}

std::string ToText(const VTLGameVersion& version) {
    return fmt::format("{}.{}.{}", version.major, version.minor, version.revision);
}

} // namespace vtl
