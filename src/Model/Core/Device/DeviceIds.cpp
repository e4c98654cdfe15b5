#include "Model/Core/Device/DeviceIds.h"

#include "Engine/Base/Text.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Analytics/Analytics.h"

#include <fmt/format.h>

namespace vtl {
namespace {

constexpr std::size_t MaxParameterLength = 100;

void Report(const DeviceInfo& info) {
    Analytics::LogEvent(
        "device_info",
        {{"device_model", info.deviceModel},
         {"device_type", engine::ToText(info.deviceType)},
         {"graphics_device_id", info.graphicsDeviceId},
         {"graphics_device_name", std::string(engine::PrefixInUtf16(info.graphicsDeviceName, MaxParameterLength))},
         {"graphics_memory_size", info.graphicsMemorySize},
         {"processor_type", info.processorType},
         {"system_memory_size", info.systemMemorySize},
         {"resolution", fmt::format("{}x{}", info.screenWidth, info.screenHeight)}});
}

} // namespace

DeviceInfo DeviceInfo::GetCurrent() {
    const auto& facts = engine::Application::Get().GetDevice().GetFacts();
    return {.deviceModel = facts.model,
            .deviceType = facts.kind,
            .graphicsDeviceId = facts.graphicsId,
            .graphicsDeviceName = facts.graphicsName,
            .graphicsMemorySize = facts.graphicsMemoryInMegabytes,
            .processorType = facts.processor,
            .systemMemorySize = facts.systemMemoryInMegabytes,
            .screenHeight = facts.screenHeight,
            .screenWidth = facts.screenWidth};
}

DeviceInfo DeviceInfo::FromStorage(const StorageDictionary& storage) {
    return {.deviceModel = storage.Get("DeviceModel", ""),
            .deviceType = storage.GetEnum("DeviceType", engine::DeviceKind::Unknown),
            .graphicsDeviceId = storage.Get("GraphicsDeviceID", -1),
            .graphicsDeviceName = storage.Get("GraphicsDeviceName", ""),
            .graphicsMemorySize = storage.Get("GraphicsMemorySize", -1),
            .processorType = storage.Get("ProcessorType", ""),
            .systemMemorySize = storage.Get("SystemMemorySize", -1),
            .screenHeight = storage.Get("ScreenHeight", -1),
            .screenWidth = storage.Get("ScreenWidth", -1)};
}

StorageDictionary DeviceInfo::Serialize() const {
    StorageDictionary storage;
    storage.Set("DeviceModel", deviceModel);
    storage.SetEnum("DeviceType", deviceType);
    storage.Set("GraphicsDeviceID", graphicsDeviceId);
    storage.Set("GraphicsDeviceName", graphicsDeviceName);
    storage.Set("GraphicsMemorySize", graphicsMemorySize);
    storage.Set("ProcessorType", processorType);
    storage.Set("SystemMemorySize", systemMemorySize);
    storage.Set("ScreenHeight", screenHeight);
    storage.Set("ScreenWidth", screenWidth);
    return storage;
}

DeviceIds::DeviceIds(StorageDictionary storage)
    : _storage(std::move(storage)),
      _lastSentUniqueId(_storage.Get("LastSentUUID", "")) {
    if (auto stored = _storage.TryGetStorageDict("LastSentDeviceInfo")) {
        _lastSentDeviceInfo = DeviceInfo::FromStorage(*stored);
    }
    const auto& uniqueId = engine::Application::Get().GetDevice().GetFacts().uniqueId;
    if (!uniqueId.empty() && uniqueId != _lastSentUniqueId) {
        Analytics::LogEvent("uuid", {{"id", uniqueId}});
        _lastSentUniqueId = uniqueId;
    }
    const auto info = DeviceInfo::GetCurrent();
    if (info != _lastSentDeviceInfo) {
        Report(info);
        _lastSentDeviceInfo = info;
    }
}

StorageDictionary DeviceIds::Serialize() {
    _storage.Set("LastSentUUID", _lastSentUniqueId);
    _storage.Set("LastSentDeviceInfo", _lastSentDeviceInfo->Serialize());
    return _storage;
}

} // namespace vtl
