#include "Foundation/Servers/ServerAddresses.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateReader.h"

namespace vtl {
namespace {

constexpr auto SettingsFile = "settings/servers.xml";

} // namespace

std::string GetServerAddress(std::string_view server) {
    const auto& content = engine::Application::Get().GetContent();
    if (!content.Exists(SettingsFile)) {
        return {};
    }
    const auto settings = engine::ReadTemplate(content.Read(SettingsFile), SettingsFile, {});
    const std::string* address = settings->FindAttribute(server);
    return address ? *address : "";
}

} // namespace vtl
