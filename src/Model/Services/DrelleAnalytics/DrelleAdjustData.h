#pragma once

#include <optional>
#include <string>

namespace vtl {

// Which advertisement led to this installation; empty where that isn't known.
struct DrelleAdjustData {
    bool operator==(const DrelleAdjustData&) const = default;

    std::string sdkVersion, adid;
    std::string network, adgroup, campaign, creative, clickLabel, trackerName, trackerToken, costType;
    std::optional<double> costAmount;
    std::string costCurrency;
};

} // namespace vtl
