/*
 * Turns the arguments of the program into Options and finds the folders to work with.
 * ParseCommandLine looks an argument up in Switches, which set a flag, or in Values, which consume
 * the next argument as well. Whatever doesn't fit ends in a UsageError with a text for the player.
 * Rules that concern two options are checked at the end, so their order on the command line
 * doesn't matter.
 */
#include "App/CommandLine.h"

#include "App/DeviceProfile.h"

#include <fmt/format.h>

#include <charconv>
#include <cstdlib>
#include <map>
#include <string_view>

namespace vtl {
namespace {

// The whole text has to be a number: "12x" fails because parsing stops before the x, "0" and "-3"
// because they are below 1, and a number too large for an int through the error code.
int ParseCount(std::string_view option, std::string_view text) {
    int count = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), count);
    if (error != std::errc() || end != text.data() + text.size() || count < 1) {
        throw UsageError(fmt::format("{} takes a number from 1, not '{}'.", option, text));
    }
    return count;
}

engine::DateTime ParseMoment(std::string_view text) {
    if (const auto moment = engine::DateTime::Parse(text)) {
        return *moment;
    }
    throw UsageError(fmt::format("--now takes a moment such as 2027-03-01T09:00:00Z, not '{}'.", text));
}

// Checks just the beginning; whether the rest is a usable address isn't found out here.
std::string_view ParseServer(std::string_view text) {
    if (text == "none" || text.starts_with("https://") || text.starts_with("http://")) {
        return text;
    }
    throw UsageError(fmt::format("--server takes an address such as https://example.org or 'none', not '{}'.", text));
}

TestDelivery ParseDelivery(std::string_view text) {
    if (const auto delivery = engine::TryParseEnum<TestDelivery>(text)) {
        return *delivery;
    }
    throw UsageError(fmt::format("--delivery takes slow, failing or mobile, not '{}'.", text));
}

// Maps a name to the member it sets. A new switch needs an entry here and a line in GetHelp, which
// is written by hand.
const std::map<std::string_view, bool Options::*> Switches{{"--blind", &Options::isBlind},
                                                           {"--help", &Options::wantsHelp},
                                                           {"--no-games-service", &Options::lacksGamesService},
                                                           {"--offscreen", &Options::isOffscreen},
                                                           {"--ordered-early", &Options::hasOrderedEarly},
                                                           {"--proofread", &Options::proofreads},
                                                           {"--verbose", &Options::isVerbose}};

const std::map<std::string_view, void (*)(Options&, std::string_view)> Values{
    {"--content", [](Options& options, std::string_view value) { options.contentFolder = value; }},
    {"--data", [](Options& options, std::string_view value) { options.dataFolder = value; }},
    {"--delivery", [](Options& options, std::string_view value) { options.delivery = ParseDelivery(value); }},
    {"--frames", [](Options& options, std::string_view value) { options.frames = ParseCount("--frames", value); }},
    {"--link", [](Options& options, std::string_view value) { options.link = value; }},
    {"--now", [](Options& options, std::string_view value) { options.now = ParseMoment(value); }},
    {"--profile", [](Options& options, std::string_view value) { options.profile = value; }},
    {"--screenshot", [](Options& options, std::string_view value) { options.screenshot = value; }},
    {"--script", [](Options& options, std::string_view value) { options.script = value; }},
    {"--seed", [](Options& options, std::string_view value) { options.seed = ParseCount("--seed", value); }},
    {"--server", [](Options& options, std::string_view value) { options.server = ParseServer(value); }},
};

} // namespace

// Expects the arguments without the program's own name, which would be refused as an unknown
// option. If an option is repeated, the last value counts: "--seed 3 --seed 7" gives 7.
Options ParseCommandLine(std::span<const char* const> arguments) {
    Options options;
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        const std::string_view name = arguments[i];
        if (Switches.contains(name)) {
            options.*Switches.at(name) = true;
            continue;
        }
        if (!Values.contains(name)) {
            throw UsageError(fmt::format("There is no option '{}'.", name));
        }
        // Moves i on to the value, so that the loop doesn't take it for an option. A last option
        // without a value gets an empty text and is refused below.
        const std::string_view value = i + 1 < arguments.size() ? arguments[++i] : "";
        // In "--data --blind" the value was forgotten, so this is an error and not a folder named
        // "--blind". A single "-" passes, as --script needs it for standard input.
        if (value.empty() || value.starts_with("--")) {
            throw UsageError(fmt::format("{} needs a value.", name));
        }
        Values.at(name)(options, value);
    }
    if (options.now && options.script.empty()) {
        throw UsageError("--now needs --script.");
    }
    if (!options.screenshot.empty() && !options.frames) {
        throw UsageError("--screenshot needs --frames.");
    }
    // Checked even if --profile wasn't given, so the default has to be the name of a known profile
    // too.
    if (!FindDeviceProfile(options.profile)) {
        throw UsageError(fmt::format("There is no profile '{}'.", options.profile));
    }
    return options;
}

// Playing without a display leaves the player's own city alone.
std::string GetDataFolder(const Options& options) {
    if (!options.dataFolder.empty()) {
        return options.dataFolder;
    }
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    // An empty XDG_DATA_HOME counts as unset. With HOME=/home/me the result is then
    // /home/me/.local/share/vantreel, or vantreel-offscreen without a display. If HOME is missing
    // too, the path starts from the working directory.
    const std::string folder = data && *data ? data : std::string(home ? home : ".") + "/.local/share";
    return folder + (options.isOffscreen ? "/vantreel-offscreen" : "/vantreel");
}

// The default is relative, so it depends on the directory in which the program was started.
std::string GetContentFolder(const Options& options) {
    return options.contentFolder.empty() ? "content" : options.contentFolder;
}

std::string GetHelp() {
    std::string help = R"(Plays Vantreel 6.

  --offscreen          without a display
  --script FILE        play by the lines of a file (docs/scripts.md); - reads standard input
  --delivery HOW       the later islands' sharp pictures come late from the store: slow, failing or mobile
  --blind              paint no pixel, not even of photos: for measuring memory
  --proofread          fail the script if a text on its screens can't be read in some language
  --now MOMENT         when the script begins, such as 2027-03-01T09:00:00Z
  --seed N             the same number brings the same luck
  --verbose            show a script's whole log
  --frames N           quit after N frames
  --screenshot FILE    write what the last of --frames shows as PNG
  --profile NAME       the device to play on (see below)
  --no-games-service   as a device without one, where players sign in with name and password
  --ordered-early      as somebody who ordered the game before it came out, and gets a reward for it
  --data DIR           where saves are kept
  --server URL         play with these servers instead of the stand-in; "none" plays offline
  --link URL           open the game through a link, such as https://link.vantreel.example/?code=WELCOME
  --content DIR        what the game was delivered with
  --help               show this

Profiles:
)";
    for (const DeviceProfile& profile : GetDeviceProfiles()) {
        // Names are padded to 20 characters to keep the sizes in one column.
        help += fmt::format("  {:<20} {} x {} at {} dots per inch, {}\n", profile.name, profile.width, profile.height,
                            profile.dotsPerInch, profile.hasTouch ? "touch" : "mouse");
    }
    return help;
}

} // namespace vtl
