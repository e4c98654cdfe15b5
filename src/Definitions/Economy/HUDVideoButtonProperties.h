#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace vtl {

class PropertyDictionary;

struct HUDVideoButtonRewardProperties {
    std::string currencyType;
    int minimumAmount = 0;
    int maximumAmount = 0; // is never reached, unless both are equal
    float weight = 0;
    bool enabled = false;
};

// The small gifts that the HUD offers for a video.
struct HUDVideoButtonProperties {
    explicit HUDVideoButtonProperties(const PropertyDictionary& section);

    std::int64_t availableIntervalMinutes; // of play, from the start of one offer to the next
    double availableDurationSeconds;
    double showAfterSeconds; // after a HUD came up
    std::vector<HUDVideoButtonRewardProperties> rewardProperties;
};

} // namespace vtl
