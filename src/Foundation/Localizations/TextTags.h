#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace vtl {

// Between these two letters, which aren't seen, stands what no language writes in its own way.
inline constexpr char32_t VerbatimBegin = U'\u2068', VerbatimEnd = U'\u2069';

// Changes what stands between style tags such as "<b>" or "<color=#FF0000>" and leaves the tags as they are.
std::string ChangeOutsideTags(std::string_view text, const std::function<std::string(std::string_view)>& change);

} // namespace vtl
