/*
 * Compares what identifies and describes the device with what the save says was last reported, and
 * logs an event for what differs. All of this happens while DeviceIds is constructed: first the
 * install referrer, then four ids through ReportIfChanged, then the hardware as a DeviceInfo. The
 * ids depend on the answers Privacy holds at that moment, so those must be set before. What is
 * withheld isn't noted as sent and gets another chance at the next construction.
 */
#include "Model/Core/Device/DeviceIds.h"

#include "Engine/Base/Text.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Device/NativeBindings.h"
#include "Model/Core/Device/Privacy.h"

#include <fmt/format.h>

namespace vtl {
namespace {

// The graphics name is cut to this by PrefixInUtf16, while the pieces of the referrer are measured
// in bytes.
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

// Services cut long texts, so it goes in pieces of whole fields: "value", "value2" and so on.
void ReportInstallReferrer(std::string_view referrer) {
    std::vector<std::string> pieces;
    for (const auto field : engine::Split(engine::Trim(referrer), '&')) {
        // The 1 is for the "&" that joins two fields. A piece of 60 bytes takes a field of 39,
        // which makes 100, but one of 40 starts a new piece. A single field above the limit gets a
        // piece of its own and stays uncut. Between two pieces the "&" is left out, so whoever
        // joins them must put it back.
        if (pieces.empty() || pieces.back().size() + 1 + field.size() > MaxParameterLength) {
            pieces.emplace_back(field);
        } else {
            pieces.back().append("&").append(field);
        }
    }
    AnalyticsParameters parameters;
    for (std::size_t i = 0; i < pieces.size(); ++i) {
        parameters.Set(i == 0 ? "value" : fmt::format("value{}", i + 1), pieces[i]);
    }
    Analytics::LogEvent("android_set_install_referrer", parameters);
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

// A field missing from the save gets the same default as a fresh DeviceInfo. If the device knows
// better, the comparison fails and the whole record is reported again.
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

// Keys must match those in FromStorage, or the values read back would differ and the hardware
// would be reported at every start.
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

// What was reported is noted in the save at once.
DeviceIds::DeviceIds(StorageDictionary storage) : _storage(std::move(storage)) {
    // Without consent the flag stays unset, so a later start can still report the referrer.
    if (!_storage.Get("SentAndroidInstallReferrer", false) && Privacy::Get().MayTellDevice()) {
        ReportInstallReferrer(NativeBindings::GetReferrer());
        _storage.Set("SentAndroidInstallReferrer", true);
    }
    // Fetched once and used twice, so the event and the user properties below carry the same
    // value.
    const auto advertisingId = NativeBindings::GetAdvertisingID();
    const auto vendorId = NativeBindings::GetVendorID();
    ReportIfChanged("LastSentDeviceUUID", "device_uuid", NativeBindings::GetDeviceUUID());
    ReportIfChanged("LastSentUUID", "uuid", NativeBindings::GetUniqueID());
    ReportIfChanged("LastSentAdvertisersID", "advertisers_id", advertisingId);
    ReportIfChanged("LastSentVendorID", "vendor_id", vendorId);

    const auto info = DeviceInfo::GetCurrent();
    const auto lastSent = _storage.TryGetStorageDict("LastSentDeviceInfo");
    // Equality covers all fields, so another screen size alone is enough to send everything again.
    if (!lastSent || info != DeviceInfo::FromStorage(*lastSent)) {
        Report(info);
        // Holds the full graphics name, not the cut one that was sent; otherwise a longer name
        // would count as changed each time.
        _storage.Set("LastSentDeviceInfo", info.Serialize());
    }
    Analytics::SetUserProperty("advertising_id", advertisingId);
    Analytics::SetUserProperty("vendor_id", vendorId);
    Analytics::SetUserProperty("user_idfv", vendorId);
}

void DeviceIds::ReportIfChanged(std::string_view key, const std::string& event, const std::string& id) {
    std::string lastSent = _storage.Get(key, "");
    // An empty id is never news: after "A", an empty one leaves "A" noted, and "A" coming back
    // isn't reported again, but "B" is. GetUniqueID answers even without consent, so for "uuid" it
    // is MayTell that holds the event back. An event without a row in Privacy's table would pass.
    if (!id.empty() && id != lastSent && Privacy::Get().MayTell(event, "id")) {
        Analytics::LogEvent(event, {{"id", id}});
        lastSent = id;
    }
    _storage.Set(key, lastSent);
}

} // namespace vtl
