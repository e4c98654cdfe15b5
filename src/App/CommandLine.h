#pragma once

#include "Engine/Base/Error.h"

#include <optional>
#include <span>
#include <string>

namespace vtl {

// What the player or a script wants on the command line.
struct Options {
    bool isOffscreen = false;
    std::optional<int> frames; // then it quits
    std::string screenshot;
    std::string profile = "phone";
    std::string dataFolder;
    std::string contentFolder;
    bool wantsHelp = false;
};

class UsageError : public engine::Error {
public:
    using Error::Error;
};

Options ParseCommandLine(std::span<const char* const> arguments);
std::string GetHelp();

} // namespace vtl
