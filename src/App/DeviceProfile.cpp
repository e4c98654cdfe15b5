/*
 * Keeps a fixed table of screens and finds one by its name, so that a window can take its size and
 * the engine can be told matching device facts. The table is static and constant, so spans and
 * pointers into it stay valid for the whole run.
 */
#include "App/DeviceProfile.h"

#include <algorithm>

namespace vtl {

std::span<const DeviceProfile> GetDeviceProfiles() {
    static constexpr DeviceProfile Profiles[] = {
        {.name = "phone", .width = 1600, .height = 720, .dotsPerInch = 270, .left = 66, .bottom = 20},
        {.name = "small-phone", .width = 1136, .height = 640, .dotsPerInch = 326},
        {.name = "large-phone",
         .width = 2556,
         .height = 1179,
         .dotsPerInch = 460,
         .left = 177,
         .bottom = 63,
         .right = 177},
        {.name = "tablet", .width = 2048, .height = 1536, .dotsPerInch = 264},
        {.name = "large-tablet", .width = 2732, .height = 2048, .dotsPerInch = 264, .bottom = 40},
        {.name = "desktop", .width = 1280, .height = 720, .dotsPerInch = 96, .hasTouch = false},
    };
    return Profiles;
}

const DeviceProfile* FindDeviceProfile(std::string_view name) {
    const auto profiles = GetDeviceProfiles();
    const auto found = std::ranges::find(profiles, name, &DeviceProfile::name);
    // The pointer leads into the table itself, so the caller must not delete it.
    return found == profiles.end() ? nullptr : &*found;
}

void Describe(const DeviceProfile& profile, engine::DeviceFacts& facts) {
    facts.dotsPerInch = profile.dotsPerInch;
    facts.hasTouch = profile.hasTouch;
    // Touch and mouse exclude each other: "desktop" gets a mouse, the other profiles get touch.
    facts.hasMouse = !profile.hasTouch;
    facts.kind = profile.hasTouch ? engine::DeviceKind::Handheld : engine::DeviceKind::Desktop;
}

} // namespace vtl
