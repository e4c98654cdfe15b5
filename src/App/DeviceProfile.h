#pragma once

#include "Engine/Platform/Device.h"

#include <span>
#include <string_view>

namespace vtl {

// A device whose screen the window takes the shape of.
struct DeviceProfile {
    std::string_view name;
    int width, height;
    float dotsPerInch;
    float left = 0, bottom = 0, right = 0; // pixels that notches and the system's bar cover
    bool hasTouch = true;
};

std::span<const DeviceProfile> GetDeviceProfiles();
const DeviceProfile* FindDeviceProfile(std::string_view name); // null if there is none
void Describe(const DeviceProfile& profile, engine::DeviceFacts& facts);

} // namespace vtl
