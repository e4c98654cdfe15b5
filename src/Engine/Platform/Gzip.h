#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace engine {

std::string Gzip(std::string_view bytes);
// An error for a stream that is damaged, cut off, or would grow beyond the limit.
std::string Gunzip(std::string_view packed, std::size_t maxSize);

} // namespace engine
