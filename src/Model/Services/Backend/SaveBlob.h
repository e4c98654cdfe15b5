#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

// How cities travel to the backend and back: as Base64 of the gzip stream of their text. For any thread.

namespace vtl {

inline constexpr std::size_t MaxUnpackedSaveSize = 64 << 20; // some twenty times the largest city

std::string PackBlob(std::string_view text);
// An error for what is no such blob, or would grow beyond the limit.
std::string UnpackBlob(std::string_view blob, std::size_t maxSize = MaxUnpackedSaveSize);

// The text of a cloud save, also of one in the older wrapping. Nothing for a blank or damaged one; damage is logged.
std::optional<std::string> TryDecompressSaveData(std::string_view blob);

} // namespace vtl
