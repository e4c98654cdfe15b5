#include "App/CommandLine.h"

#include "App/DeviceProfile.h"

#include <fmt/format.h>

#include <charconv>
#include <map>
#include <string_view>

namespace vtl {
namespace {

int ParseFrames(std::string_view text) {
    int frames = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), frames);
    if (error != std::errc() || end != text.data() + text.size() || frames < 1) {
        throw UsageError(fmt::format("--frames takes a number from 1, not '{}'.", text));
    }
    return frames;
}

} // namespace

Options ParseCommandLine(std::span<const char* const> arguments) {
    Options options;
    const std::map<std::string_view, std::string*> texts{{"--screenshot", &options.screenshot},
                                                         {"--profile", &options.profile},
                                                         {"--data", &options.dataFolder},
                                                         {"--content", &options.contentFolder}};
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        const std::string_view name = arguments[i];
        if (name == "--help") {
            options.wantsHelp = true;
            continue;
        }
        if (name == "--offscreen") {
            options.isOffscreen = true;
            continue;
        }
        if (name != "--frames" && !texts.contains(name)) {
            throw UsageError(fmt::format("There is no option '{}'.", name));
        }
        const std::string_view value = i + 1 < arguments.size() ? arguments[++i] : "";
        if (value.empty() || value.starts_with("--")) {
            throw UsageError(fmt::format("{} needs a value.", name));
        }
        if (name == "--frames") {
            options.frames = ParseFrames(value);
        } else {
            *texts.at(name) = value;
        }
    }
    if (!FindDeviceProfile(options.profile)) {
        throw UsageError(fmt::format("There is no profile '{}'.", options.profile));
    }
    return options;
}

std::string GetHelp() {
    std::string help = R"(Plays Vantreel 6.

  --offscreen          without a display; plays a little by itself
  --frames N           quit after N frames
  --screenshot FILE    write what the last frame shows as PNG
  --profile NAME       the device to play on (see below)
  --data DIR           where saves are kept
  --content DIR        what the game was delivered with
  --help               show this

Profiles:
)";
    for (const DeviceProfile& profile : GetDeviceProfiles()) {
        help += fmt::format("  {:<20} {} x {} at {} dots per inch, {}\n", profile.name, profile.width, profile.height,
                            profile.dotsPerInch, profile.hasTouch ? "touch" : "mouse");
    }
    return help;
}

} // namespace vtl
