#pragma once

#include <string>
#include <string_view>

namespace engine {
class Content;
}

namespace vtl {

// The base address of one of the maker's servers, such as "game", without a slash at its end. Stands in
// content/settings/servers.xml; empty if the game was delivered without that server.
std::string GetServerAddress(std::string_view server);

// By which the backend knows the game. The publisher adds it to the same file.
std::string GetBackendKey(const engine::Content& content);

// From now on every server is found below this address, under its name. An empty one: there are none at all.
void SetAddressOfAllServers(std::string address);

} // namespace vtl
