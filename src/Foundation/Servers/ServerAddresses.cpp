#include "Foundation/Servers/ServerAddresses.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateReader.h"

namespace vtl {
namespace {

constexpr auto SettingsFile = "settings/servers.xml";

struct AllServers {
    std::string address;
};

} // namespace

std::string GetServerAddress(std::string_view server) {
    if (const auto* all = engine::Application::Get().FindService<AllServers>()) {
        return all->address.empty() ? "" : all->address + "/" + std::string(server);
    }
    const auto& content = engine::Application::Get().GetContent();
    if (!content.Exists(SettingsFile)) {
        return {};
    }
    const auto settings = engine::ReadTemplate(content.Read(SettingsFile), SettingsFile, {});
    const std::string* address = settings->FindAttribute(server);
    return address ? *address : "";
}

void SetAddressOfAllServers(std::string address) {
    address.erase(address.find_last_not_of('/') + 1);
    engine::Application::Get().GetOrAddService<AllServers>().address = std::move(address);
}

} // namespace vtl
