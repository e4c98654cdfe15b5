#pragma once

#include <string>
#include <string_view>

namespace vtl {

// The base address of one of the maker's servers, such as "game", without a slash at its end. Stands in
// content/settings/servers.xml; empty if the game was delivered without that server.
std::string GetServerAddress(std::string_view server);

} // namespace vtl
