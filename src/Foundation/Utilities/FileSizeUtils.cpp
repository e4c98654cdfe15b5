#include "Foundation/Utilities/FileSizeUtils.h"

#include <utility>

namespace vtl::FileSizeUtils {

// The maximum alone picks the unit, so both numbers compare directly: 1572864 of 2097152 bytes
// become 1.5 of 2 MB. Units must stand largest first, as the first match returns.
ScaledSize CalcSize(std::int64_t currentBytes, std::int64_t maxBytes) {
    const std::pair<std::int64_t, std::string_view> units[] = {{Gigabytes, "GB"}, {Megabytes, "MB"}, {Kilobytes, "KB"}};
    for (const auto& [size, name] : units) {
        if (maxBytes >= size) {
            return {engine::Decimal(currentBytes) / size, engine::Decimal(maxBytes) / size, name};
        }
    }
    return {currentBytes, maxBytes, "B"};
}

} // namespace vtl::FileSizeUtils
