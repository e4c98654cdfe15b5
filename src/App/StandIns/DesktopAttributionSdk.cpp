#include "App/StandIns/DesktopAttributionSdk.h"

#include <fmt/format.h>

namespace vtl {

void DesktopAttributionSdk::Start(const std::string& appToken, engine::Callback<const ConversionValues&>) {
    _log.Add("start " + appToken);
}

// Parameters follow the token in the order of their container, as in "event abc level=3" for the
// token abc and a parameter level of 3.
void DesktopAttributionSdk::TrackEvent(const std::string& token, const Parameters& parameters) {
    std::string line = "event " + token;
    for (const auto& [key, value] : parameters) {
        line += fmt::format(" {}={}", key, value);
    }
    _log.Add(line);
}

void DesktopAttributionSdk::TrackAdRevenue(const std::string& source, double amount, const std::string& currencyCode) {
    _log.Add(fmt::format("revenue {} {} {}", source, amount, currencyCode));
}

void DesktopAttributionSdk::UpdateConversionValue(int value, const std::string& coarseValue) {
    _log.Add(fmt::format("conversion {} {}", value, coarseValue));
}

} // namespace vtl
