#pragma once

#include "Foundation/Localizations/LocalizedString.h"

#include <cstdint>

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
} // namespace vtl
