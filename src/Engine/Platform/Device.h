#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/Math.h"

#include <string>
#include <vector>

namespace engine {

ENUM(DeviceKind, Unknown, Handheld, Console, Desktop)

// What is known of the device the game runs on. Filled when the application starts; a test fills in what it likes.
struct DeviceFacts {
    std::string platform = "Linux";
    DeviceKind kind = DeviceKind::Desktop;
    std::string name;
    std::string model;
    std::string uniqueId;
    std::string operatingSystem;
    std::string country;                // two letters, empty if unknown
    std::vector<std::string> languages; // preferred first, such as "en-GB"

    std::string processor;
    int systemMemoryInMegabytes = 0;

    int graphicsId = 0;
    std::string graphicsName;
    std::string graphicsVendor;
    std::string graphicsVersion;
    int graphicsMemoryInMegabytes = 0;
    int maxTextureSize = 0;

    int screenWidth = 0;
    int screenHeight = 0;
    float dotsPerInch = 0; // 0 if unknown
    Rect safeArea;         // in pixels, free of notches and rounded corners
    bool hasTouch = false;
    bool hasMouse = true;
};

// What the game asks the device to do.
class IDevice {
public:
    virtual ~IDevice() = default;

    const DeviceFacts& GetFacts() const { return _facts; }
    // Changed by the window when the screen turns or the graphics are known.
    DeviceFacts& ChangeFacts() { return _facts; }

    virtual void OpenAddress(const std::string& address) = 0;

private:
    DeviceFacts _facts;
};

class DesktopDevice : public IDevice {
public:
    DesktopDevice();
    // Opens web addresses (http, https, mailto) in the user's browser and refuses all others.
    void OpenAddress(const std::string& address) override;
};

} // namespace engine
