/*
 * Turns an app event into one line: its name, the sum if given, then the parameters.
 */
#include "App/StandIns/DesktopSocialSdk.h"

#include <fmt/format.h>

#include <utility>
#include <variant>

namespace vtl {

void DesktopSocialSdk::LogAppEvent(const std::string& name, std::optional<float> valueToSum,
                                   const AnalyticsParameters& parameters) {
    // The optional is tested, not its number, so a sum of 0 is written too.
    std::string line = valueToSum ? fmt::format("{} {}", name, *valueToSum) : name;
    for (const auto& [key, value] : parameters) {
        line += " " + key + "=" + std::visit([](const auto& plain) { return fmt::to_string(plain); }, value);
    }
    _log.Add(std::move(line));
}

} // namespace vtl
