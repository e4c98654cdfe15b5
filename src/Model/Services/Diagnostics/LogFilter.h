#pragma once

#include <map>
#include <set>
#include <string>
#include <string_view>

namespace engine {
struct LogMessage;
}

namespace vtl {

// Decides which messages of the log are worth a report: errors and exceptions, but no known noise and no flood.
class LogFilter {
public:
    static constexpr double LogCooldownSeconds = 1;

    // A message that passes counts as reported. The time is in seconds.
    bool TryPass(const engine::LogMessage& message, double now);

private:
    bool IsRepeatedNoise(std::string_view text);

    std::map<std::string, double> _logCooldowns; // when each text was last reported
    std::set<std::string_view> _logLimiterBlacklist;
};

} // namespace vtl
