/*
 * Supplies an uptime in seconds and tells whether it can still be compared with an earlier one.
 * DeviceTime checks the boot id against the one kept in the preferences, while FallbackDeviceTime
 * counts from the application's start.
 */
#include "Model/Core/Time/DeviceTime.h"

#include "Engine/Platform/Clock.h"
#include "Engine/Platform/Preferences.h"
#include "Foundation/Diagnostics/PluginBreadcrumbs.h"

#include <utility>

namespace vtl {
namespace {

constexpr auto BootIdKey = "AntiCheatDateTime_BootId";
constexpr std::int64_t SecondsAfterBoot = 120; // in which a restart is taken for granted

} // namespace

DeviceTime::DeviceTime(const engine::IClock& clock, engine::Preferences& preferences)
    : _clock(clock),
      _preferences(preferences) {
    if (!_preferences.Has(BootIdKey)) {
        _preferences.SetText(BootIdKey, _clock.GetBootId());
    }
}

std::int64_t DeviceTime::GetTimeSinceBoot() const {
    const auto call = PluginBreadcrumbs::AddBreadcrumb("acdt_get_time_since_boot");
    return std::int64_t(_clock.GetSecondsSinceBoot());
}

bool DeviceTime::SupportsRestartCheck() const {
    const auto call = PluginBreadcrumbs::AddBreadcrumb("acdt_supports_reboot_check");
    return !_clock.GetBootId().empty();
}

bool DeviceTime::HasRestartedSinceLastCheck(std::int64_t lastDeviceUptime) {
    const auto call = PluginBreadcrumbs::AddBreadcrumb("acdt_get_has_rebooted_since_last_check");
    const std::string bootId = _clock.GetBootId();
    const bool isNewBoot = _preferences.GetText(BootIdKey) != bootId;
    // Stored at once, so the changed id counts as a new boot in one check only.
    _preferences.SetText(BootIdKey, bootId);
    const std::int64_t uptime = GetTimeSinceBoot();
    // An uptime below the last one can't continue it: after 5000, a reading of 300 means a restart
    // even under the same id.
    return isNewBoot || uptime < SecondsAfterBoot || uptime < lastDeviceUptime;
}

std::int64_t FallbackDeviceTime::GetTimeSinceBoot() const {
    return std::int64_t(_clock.GetSecondsSinceStart());
}

bool FallbackDeviceTime::HasRestartedSinceLastCheck(std::int64_t) {
    // True on the first call, since the count began anew with the application, and false from then
    // on.
    return std::exchange(_hasRestarted, false);
}

} // namespace vtl
