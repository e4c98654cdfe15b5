#include "Foundation/Utilities/Guid.h"

#include "Engine/Scene/Application.h"

#include <fmt/format.h>

#include <array>
#include <cerrno>
#include <cstdint>
#include <limits>
#include <system_error>
#include <unistd.h>

namespace vtl {
namespace {

using Bits = std::array<std::uint32_t, 4>;

// From the system's own source of chance: two devices must never get the same. It is asked once for all the bits, since
// std::random_device may take microseconds for each number, and a full island wants thousands of names.
Bits DrawBits() {
    Bits bits;
    if (getentropy(bits.data(), sizeof bits) != 0) {
        throw std::system_error(errno, std::generic_category(), "No random numbers for a new identifier");
    }
    return bits;
}

Bits DrawBits(RepeatableGuids& guids) {
    Bits bits;
    for (std::uint32_t& each : bits) {
        each = std::uint32_t(guids.Range(std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
    }
    return bits;
}

RepeatableGuids* FindRepeatableGuids() {
    return engine::Application::IsRunning() && engine::Application::Get().IsMainThread()
               ? engine::Application::Get().FindService<RepeatableGuids>()
               : nullptr;
}

} // namespace

std::string CreateGuid() {
    auto* repeatable = FindRepeatableGuids();
    const Bits bits = repeatable ? DrawBits(*repeatable) : DrawBits();
    return fmt::format("{:08x}-{:04x}-{:04x}-{:04x}-{:04x}{:08x}", bits[0], bits[1] >> 16, (bits[1] & 0x0FFF) | 0x4000,
                       (bits[2] >> 16 & 0x3FFF) | 0x8000, bits[2] & 0xFFFF, bits[3]);
}

} // namespace vtl
