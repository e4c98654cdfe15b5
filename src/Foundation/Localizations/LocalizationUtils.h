#pragma once

#include "Foundation/Localizations/LocalizedString.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace vtl {

// Texts that many screens share.
namespace LocalizationCache {

const LocalizedString& Unknown();
const LocalizedString& Jane(); // the advisor's name
const LocalizedString& GameTitle();

} // namespace LocalizationCache

namespace LocalizationUtils {

// "3/10"
LocalizedString FormatXY(std::int32_t x, std::int32_t y);
LocalizedString FormatXY(std::int64_t x, std::int64_t y);
LocalizedString FormatXY(LocalizedString x, LocalizedString y);
LocalizedString FormatXY(std::int32_t x); // "3/1"

} // namespace LocalizationUtils

// For checking translations against what the code puts into them.
namespace LocalizationUtilities {

// The numbers of "{0}", "{1:N0}" and so on, each once and ascending; doubled braces are none.
std::vector<int> GetPlaceholderIds(std::string_view text);
int CountPlaceholders(std::string_view text); // the highest number plus 1
// In the current language. The error is set only if the answer is no.
bool TryValidateFormatPlaceholders(const LocalizedString& text, int expectedAmount, std::string& error);

} // namespace LocalizationUtilities
} // namespace vtl
