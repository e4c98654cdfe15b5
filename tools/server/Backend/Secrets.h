#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace vtl::server {

// That nobody can guess: capitals and digits that aren't mistaken for each other, 5 bits to each.
std::string CreateCode(std::size_t length);

// What is kept in the place of a secret that somebody chose: salted, and slow to try.
std::string DigestSecret(std::string_view secret, std::string_view salt);

} // namespace vtl::server
