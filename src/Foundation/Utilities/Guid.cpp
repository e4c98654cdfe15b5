#include "Foundation/Utilities/Guid.h"

#include <fmt/format.h>

#include <random>

namespace vtl {

// From the system's own source of chance: two devices must never get the same.
std::string CreateGuid() {
    thread_local std::random_device random; // opening it is slow
    const auto bits = [](std::uint32_t mask, std::uint32_t fixed = 0) { return (random() & mask) | fixed; };
    return fmt::format("{:08x}-{:04x}-{:04x}-{:04x}-{:04x}{:08x}", bits(0xFFFF'FFFF), bits(0xFFFF),
                       bits(0x0FFF, 0x4000), bits(0x3FFF, 0x8000), bits(0xFFFF), bits(0xFFFF'FFFF));
}

} // namespace vtl
