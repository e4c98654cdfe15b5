#pragma once

#include "Engine/Platform/Device.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace vtl {

// The hardware as it is reported.
struct DeviceInfo {
    static DeviceInfo GetCurrent();
    static DeviceInfo FromStorage(const StorageDictionary& storage);
    StorageDictionary Serialize() const;
    bool operator==(const DeviceInfo&) const = default;

    std::string deviceModel;
    engine::DeviceKind deviceType = engine::DeviceKind::Unknown;
    std::int32_t graphicsDeviceId = -1;
    std::string graphicsDeviceName;
    std::int32_t graphicsMemorySize = -1; // in megabytes
    std::string processorType;
    std::int32_t systemMemorySize = -1;
    std::int32_t screenHeight = -1;
    std::int32_t screenWidth = -1;
};

// Reports how the device is known and what it is made of, once and again whenever that changes.
class DeviceIds : public IStorable {
public:
    explicit DeviceIds(StorageDictionary storage);
    StorageDictionary Serialize() override { return _storage; }

private:
    void ReportIfChanged(std::string_view key, const std::string& event, const std::string& id);

    StorageDictionary _storage;
};

} // namespace vtl
