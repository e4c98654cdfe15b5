/*
 * Answers where a server is found from one of two sources: an address set at run time, held as an
 * application service, or else the settings file, which is read and parsed again on each lookup.
 */
#include "Foundation/Servers/ServerAddresses.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateReader.h"

namespace vtl {
namespace {

constexpr auto SettingsFile = "settings/servers.xml";

struct AllServers {
    std::string address;
};

std::string ReadServerSetting(const engine::Content& content, std::string_view name) {
    if (!content.Exists(SettingsFile)) {
        return {};
    }
    const auto settings = engine::ReadTemplate(content.Read(SettingsFile), SettingsFile, {});
    const std::string* value = settings->FindAttribute(name);
    return value ? *value : "";
}

} // namespace

std::string GetServerAddress(std::string_view server) {
    // Once the service exists the file is no longer asked for addresses, even if the service's
    // address is empty.
    if (const auto* all = engine::Application::Get().FindService<AllServers>()) {
        return all->address.empty() ? "" : all->address + "/" + std::string(server);
    }
    return ReadServerSetting(engine::Application::Get().GetContent(), server);
}

std::string GetBackendKey(const engine::Content& content) {
    return ReadServerSetting(content, "backendKey");
}

void SetAddressOfAllServers(std::string address) {
    // If the text is empty or all slashes, find_last_not_of gives npos, and adding 1 wraps to 0,
    // so everything is erased. "a//" keeps its first character.
    address.erase(address.find_last_not_of('/') + 1);
    engine::Application::Get().GetOrAddService<AllServers>().address = std::move(address);
}

} // namespace vtl
