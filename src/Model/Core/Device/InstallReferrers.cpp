/*
 * Wraps the two referrer calls of the native plugin, so that a missing plugin or an exception
 * never reaches the caller. Initialize starts the request, and GetReferrerUrl reads what has
 * arrived by then.
 */
#include "Model/Core/Device/InstallReferrers.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Foundation/Diagnostics/PluginBreadcrumbs.h"
#include "Model/Core/Analytics/OutsideEvents.h"
#include "Model/Core/Device/NativeBindings.h"

namespace vtl {
namespace {

template <class Function>
void CallReferrerPlugin(const char* breadcrumb, std::string_view action, Function function) {
    TellIfThere<INativePlugins>([&](INativePlugins& plugins) {
        try {
            // Named so that it lives until the plugin has returned or thrown.
            const auto call = PluginBreadcrumbs::AddBreadcrumb(breadcrumb);
            function(plugins);
        } catch (const std::exception& error) {
            engine::Log::Error("[InstallReferrerGooglePlay] Failed to {}. Reason: {}", action, engine::Describe(error));
        }
    });
}

} // namespace

void InstallReferrers::Initialize() {
    CallReferrerPlugin("install_referrer_initialize", "Initialize the InstallReferrer",
                       [](INativePlugins& plugins) { plugins.RequestInstallReferrer(); });
}

std::string InstallReferrers::GetReferrerUrl() {
    std::string referrer;
    // If the plugin is missing or throws, the assignment doesn't happen and the text stays empty.
    CallReferrerPlugin("install_referrer_method_getReferrerUrl", "call 'getReferrerUrl'",
                       [&](INativePlugins& plugins) { referrer = plugins.GetInstallReferrer(); });
    return referrer;
}

} // namespace vtl
