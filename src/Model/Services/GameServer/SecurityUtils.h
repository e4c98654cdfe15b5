#pragma once

#include <string>
#include <string_view>

namespace vtl::SecurityUtils {

// What the backend takes in place of a password, and so as secret as one: never log it.
std::string ToHashedString(std::string_view text);

} // namespace vtl::SecurityUtils
