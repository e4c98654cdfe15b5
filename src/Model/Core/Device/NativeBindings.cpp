/*
 * Answers for the device from three sources: the engine's device facts, the native plugins and,
 * for ids that must last, the preferences. Getters of ids by which others know the device check
 * consent before they touch a source, and give an empty text without it. Actions such as the
 * spinner or the store are passed to the plugins and do nothing where there are none.
 */
#include "Model/Core/Device/NativeBindings.h"

#include "Engine/Base/Text.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Diagnostics/PluginBreadcrumbs.h"
#include "Foundation/Utilities/Guid.h"
#include "Model/Core/Analytics/OutsideEvents.h"
#include "Model/Core/Device/InstallReferrers.h"
#include "Model/Core/Device/Privacy.h"

namespace vtl {
namespace {

using IdSource = std::string (INativePlugins::*)();

// Empty if the system has none, fails, or withholds it because the player doesn't want to be tracked.
std::string AskForId(IdSource source) {
    try {
        std::string id;
        TellIfThere<INativePlugins>([&](INativePlugins& plugins) { id = (plugins.*source)(); });
        return id == "00000000-0000-0000-0000-000000000000" ? "" : id;
    } catch (const std::exception&) {
        return {};
    }
}

// What the source gives the first time, or else a random one; from then on always the same.
std::string GetLastingId(std::string_view key, IdSource source = nullptr) {
    auto& preferences = engine::Application::Get().GetPreferences();
    std::string id = preferences.GetText(key);
    if (id.empty()) {
        // An empty answer, even from a passing failure, is settled for good: the random id made
        // next is saved, and later calls no longer ask the source.
        id = source ? AskForId(source) : "";
        // The assignment inside the call puts the same new id into the preferences and into the
        // result.
        preferences.SetText(key, id.empty() ? id = CreateGuid() : id);
    }
    return id;
}

const engine::DeviceFacts& GetDeviceFacts() {
    return engine::Application::Get().GetDevice().GetFacts();
}

} // namespace

std::string NativeBindings::GetCountryCode() {
    return GetDeviceFacts().country;
}

std::string NativeBindings::GetDeviceUUID() {
    return Privacy::Get().MayTellDevice() ? GetDeviceFacts().uniqueId : "";
}

std::string NativeBindings::GetDeviceOSVersion() {
    return GetDeviceFacts().operatingSystem;
}

std::string NativeBindings::GetReferrer() {
    return Privacy::Get().MayTellDevice() ? InstallReferrers::GetReferrerUrl() : "";
}

std::string NativeBindings::GetAdvertisingID() {
    return Privacy::Get().MayTellDevice() ? AskForId(&INativePlugins::GetAdvertisingId) : "";
}

std::string NativeBindings::GetVendorID() {
    // With consent checked first, no id is made or saved before it is given. If it is withdrawn
    // the result is empty, but the saved id stays and returns with renewed consent.
    return Privacy::Get().MayTellDevice() ? GetLastingId("nativebindings_appSetID", &INativePlugins::GetAppSetId) : "";
}

// Earlier versions took the advertising id. Who has one of theirs keeps it, since the servers know the player by it.
std::string NativeBindings::GetUniqueID() {
    // Needs no consent and never comes back empty, so a caller that sends it has to ask Privacy
    // itself, as DeviceIds does.
    return GetLastingId("nativebindings_uniqueID");
}

std::string NativeBindings::GetAppIconName() {
    auto* plugins = engine::Application::Get().FindService<INativePlugins>();
    return plugins ? plugins->GetAppIconName() : "";
}

void NativeBindings::ShowSpinner() {
    TellIfThere<INativePlugins>([](INativePlugins& plugins) { plugins.SetSpinnerVisible(true); });
}

void NativeBindings::HideSpinner() {
    TellIfThere<INativePlugins>([](INativePlugins& plugins) { plugins.SetSpinnerVisible(false); });
}

void NativeBindings::RateThisApp(const std::string& storeId) {
    TellIfThere<INativePlugins>([&](INativePlugins& plugins) { plugins.OpenStore("market://details?id=" + storeId); });
}

bool InstallChecker::IsAppInstalled(const std::string& appId) {
    const auto call = PluginBreadcrumbs::AddBreadcrumb("app_installed_checker_is_app_installed");
    auto* plugins = engine::Application::Get().FindService<INativePlugins>();
    try {
        // Without plugins the answer is false. The id is tidied first: " ABC.Def " is looked up as
        // "abc.def".
        return plugins && plugins->HasPackage(engine::ToLowerAscii(engine::Trim(appId)));
    } catch (const std::exception&) {
        return false;
    }
}

void VTLApp::Quit() {
    // Does nothing without plugins, whereas ForceQuit goes through the engine and works there too.
    TellIfThere<INativePlugins>([](INativePlugins& plugins) { plugins.MoveTaskToBack(); });
}

void VTLApp::ForceQuit() {
    engine::Application::Get().Quit();
}

} // namespace vtl
