/*
 * Fetches remote values, activates them and turns those with a known prefix into balance
 * overrides. Initialize comes first: it sets the SDK and reads the values already active, and
 * without it SyncWithServer ends at once.
 */
#include "Model/Services/MobileServices/VTLFirebaseRemoteConfig.h"

#include "Engine/Base/Text.h"
#include "Model/Services/MobileServices/FirebaseUtilities.h"
#include "Model/Services/MobileServices/MobileSdk.h"

#include <algorithm>
#include <optional>

namespace vtl {
namespace {

constexpr FirebaseUtilities ConfigLog{"VTLFirebaseRemoteConfig"};
constexpr std::string_view OverriddenPropertiesPrefix1 = "property_";
constexpr std::string_view OverriddenPropertiesPrefix2 = "property2__";

std::optional<std::string> ToBalanceKey(const std::string& key) {
    // The order of the two checks doesn't matter, since "property2__" doesn't begin with
    // "property_". In the second form every underscore becomes a dot, so "property_a_b_c" gives
    // "a.b.c".
    if (key.starts_with(OverriddenPropertiesPrefix2)) {
        return engine::ReplaceAll(key.substr(OverriddenPropertiesPrefix2.size()), "__", ".");
    }
    if (key.starts_with(OverriddenPropertiesPrefix1)) {
        return engine::ReplaceAll(key.substr(OverriddenPropertiesPrefix1.size()), "_", ".");
    }
    return std::nullopt;
}

} // namespace

void VTLFirebaseRemoteConfig::Initialize(IMobileSdk& sdk) {
    _sdk = &sdk;
    ParseFetchedProperties();
}

engine::Routine VTLFirebaseRemoteConfig::SyncWithServer() {
    if (!_sdk) {
        co_return;
    }
    std::shared_ptr<const SdkTask> task;
    if (!ConfigLog.Try("GetFetchTask", [&] { task = _sdk->Fetch(); }) || !task) {
        // Leaves before the flags are touched, so they still tell how the previous sync went.
        co_return;
    }
    co_yield YieldOnTask(task);
    _lastSyncSuccess = _didConnectWithServer = false;
    if (!ConfigLog.HasSucceeded(*task, "fetchTask") ||
        !ConfigLog.Try("GetActivateTask", [&] { task = _sdk->Activate(); })) {
        co_return;
    }
    co_yield YieldOnTask(task);
    _didConnectWithServer = ConfigLog.HasSucceeded(*task, "activateTask");
    // Needs the parse as well, so a sync can have reached the server and still not count as a
    // success.
    _lastSyncSuccess = _didConnectWithServer && ParseFetchedProperties();
}

bool VTLFirebaseRemoteConfig::ParseFetchedProperties() {
    return ConfigLog.Try("ParseFetchedProperties", [this] {
        // If reading throws, neither list has been changed yet.
        _properties = _sdk->GetRemoteValues();
        _propertyOverrides.clear();
        for (const auto& [key, text] : _properties) {
            if (const auto balanceKey = ToBalanceKey(key); balanceKey && !text.empty()) {
                // "property2__a__b" and "property_a_b" both mean "a.b". The later one replaces the
                // earlier, but an empty text replaces nothing.
                std::erase_if(_propertyOverrides, [&](const auto& earlier) { return earlier.first == *balanceKey; });
                _propertyOverrides.emplace_back(*balanceKey, text);
            }
        }
    });
}

} // namespace vtl
