#include "App/DeviceProfile.h"

#include <algorithm>

namespace vtl {

std::span<const DeviceProfile> GetDeviceProfiles() {
    static constexpr DeviceProfile Profiles[] = {
        {"phone", 1600, 720, 270, 66, 20, 0, true},           {"small-phone", 1136, 640, 326, 0, 0, 0, true},
        {"large-phone", 2556, 1179, 460, 177, 63, 177, true}, {"tablet", 2048, 1536, 264, 0, 0, 0, true},
        {"large-tablet", 2732, 2048, 264, 0, 40, 0, true},    {"desktop", 1280, 720, 96, 0, 0, 0, false},
    };
    return Profiles;
}

const DeviceProfile* FindDeviceProfile(std::string_view name) {
    const auto profiles = GetDeviceProfiles();
    const auto found = std::ranges::find(profiles, name, &DeviceProfile::name);
    return found == profiles.end() ? nullptr : &*found;
}

} // namespace vtl
