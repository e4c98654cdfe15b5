#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Enum.h"
#include "Engine/Base/Error.h"

#include <cstdint>
#include <optional>
#include <span>
#include <string>

namespace vtl {

// How the pictures of the later islands come from the store.
ENUM(TestDelivery, Installed, Slow, Failing, Mobile)

// What the player or a script wants on the command line.
struct Options {
    bool isOffscreen = false;
    std::optional<int> frames; // then it quits
    std::string screenshot;
    std::string profile = "phone";
    std::string dataFolder;
    std::string contentFolder;
    std::string server; // an address, or "none"; otherwise those of the settings
    std::string link;   // through which the game is opened
    std::string script; // "-" for standard input
    std::optional<std::uint64_t> seed;
    std::optional<engine::DateTime> now; // when a script begins
    bool isVerbose = false;              // whether a script shows the whole log
    bool lacksGamesService = false;
    bool hasOrderedEarly = false; // whether the store has a reward for it
    TestDelivery delivery = TestDelivery::Installed;
    bool proofreads = false; // whether a script reads each screen in all languages
    bool isBlind = false;    // whether pictures stay empty, so that the graphics driver has nothing to do
    bool wantsHelp = false;
};

class UsageError : public engine::Error {
public:
    using Error::Error;
};

Options ParseCommandLine(std::span<const char* const> arguments);
std::string GetHelp();

std::string GetDataFolder(const Options& options);
std::string GetContentFolder(const Options& options);

} // namespace vtl
