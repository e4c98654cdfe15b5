#pragma once

#include <string>

namespace vtl {

// A new random identifier, such as "0b1d7a5e-3c4f-4a6b-9d2e-8f1c5a7b3e90".
std::string CreateGuid();

} // namespace vtl
