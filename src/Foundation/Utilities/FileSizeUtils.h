#pragma once

#include "Engine/Base/Decimal.h"

#include <cstdint>
#include <string_view>

namespace vtl::FileSizeUtils {

inline constexpr std::int64_t Kilobytes = 1024, Megabytes = 1024 * Kilobytes, Gigabytes = 1024 * Megabytes;

struct ScaledSize {
    engine::Decimal current, max;
    std::string_view unit;
};

// Both sizes in the largest unit that the maximum reaches: B, KB, MB or GB.
ScaledSize CalcSize(std::int64_t currentBytes, std::int64_t maxBytes);

} // namespace vtl::FileSizeUtils
