#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace vtl {

// The number of a version of the game, such as 6.3.1.
struct VTLGameVersion {
    std::int32_t major = 0, minor = 0, revision = 0;

    static const VTLGameVersion Current; // of the running game. docs/architecture.md tells when to raise it.
    static const VTLGameVersion Zero;

    static std::optional<VTLGameVersion> TryParse(std::string_view text);
    static VTLGameVersion Parse(std::string_view text); // an error for other texts

    constexpr auto operator<=>(const VTLGameVersion&) const = default;
};
inline constexpr VTLGameVersion VTLGameVersion::Current{6, 3, 1};
inline constexpr VTLGameVersion VTLGameVersion::Zero{};

std::string ToText(const VTLGameVersion& version);

} // namespace vtl
