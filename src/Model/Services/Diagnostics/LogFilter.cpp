/*
 * Turns away ordinary lines, warnings and known noise, lets some messages through once in the life
 * of the filter, and holds back repeats of the same text and trace for a short time.
 */
#include "Model/Services/Diagnostics/LogFilter.h"

#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"

#include <algorithm>

namespace vtl {
namespace {

// Parts of messages; a star stands for any text.
constexpr std::string_view NeverReported[] = {
    "[EGL]",
    "Could not pull cloud storage: (TimedOut)",
    "Assertion failed on expression: 'FenceHasBeenSynced((hierarchy).fence)'",
    "Time will not advance anymore and transitions with exit times will not be taken.",
};
constexpr std::string_view ReportedOnce[] = {
    "Screen position out of view frustum",
    "Attempting to complete future before FCM initialized",
    "Remote Config: Fetch encountered an error",
    "CRC Mismatch. Provided *, calculated * from data. Will not load AssetBundle '*'",
};

bool HoldsPattern(std::string_view text, std::string_view pattern) {
    // The pieces must occur in this order without overlapping, anywhere in the text: "a*b" fits
    // "xa1b" but not "ba".
    for (const std::string_view piece : engine::Split(pattern, '*')) {
        const std::size_t at = text.find(piece);
        if (at == text.npos) {
            return false;
        }
        text.remove_prefix(at + piece.size());
    }
    return true;
}

} // namespace

bool LogFilter::TryPass(const engine::LogMessage& message, double now) {
    const auto holds = [&](std::string_view pattern) { return HoldsPattern(message.text, pattern); };
    // IsRepeatedNoise comes last because it notes the pattern as seen; asked earlier, a mere
    // warning could use up the one report.
    if (message.type == engine::LogType::Log || message.type == engine::LogType::Warning ||
        std::ranges::any_of(NeverReported, holds) || IsRepeatedNoise(message.text)) {
        return false;
    }
    // Repeats don't renew the time: a text reported at 10.0 is refused at 10.5 and at 11.0, but
    // passes at 11.2.
    std::erase_if(_logCooldowns, [now](const auto& entry) { return now > entry.second + LogCooldownSeconds; });
    return _logCooldowns.try_emplace(message.text + "\n" + message.trace, now).second;
}

bool LogFilter::IsRepeatedNoise(std::string_view text) {
    const auto* found = std::ranges::find_if(ReportedOnce, [&](auto pattern) { return HoldsPattern(text, pattern); });
    // The set holds views of the constant patterns, never of the passing message, whose text won't
    // last.
    return found != std::end(ReportedOnce) && !_logLimiterBlacklist.insert(*found).second;
}

} // namespace vtl
