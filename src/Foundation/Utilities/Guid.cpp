#include "Foundation/Utilities/Guid.h"

#include <fmt/format.h>

#include <array>
#include <cerrno>
#include <cstdint>
#include <system_error>
#include <unistd.h>

namespace vtl {

// From the system's own source of chance: two devices must never get the same. It is asked once for all the bits, since
// std::random_device may take microseconds for each number, and a full island wants thousands of names.
std::string CreateGuid() {
    std::array<std::uint32_t, 4> bits;
    if (getentropy(bits.data(), sizeof bits) != 0) {
        throw std::system_error(errno, std::generic_category(), "No random numbers for a new identifier");
    }
    return fmt::format("{:08x}-{:04x}-{:04x}-{:04x}-{:04x}{:08x}", bits[0], bits[1] >> 16, (bits[1] & 0x0FFF) | 0x4000,
                       (bits[2] >> 16 & 0x3FFF) | 0x8000, bits[2] & 0xFFFF, bits[3]);
}

} // namespace vtl
