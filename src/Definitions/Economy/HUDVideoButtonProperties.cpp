/*
 * Reads the timing of the HUD's video offer and the rewards it can bring, one from each nested
 * section.
 */
#include "Definitions/Economy/HUDVideoButtonProperties.h"

#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

HUDVideoButtonProperties::HUDVideoButtonProperties(const PropertyDictionary& section)
    : availableIntervalMinutes(section.GetProperty<std::int64_t>("availableIntervalMinutes")),
      availableDurationSeconds(section.GetProperty<double>("availableDurationSeconds")),
      showAfterSeconds(section.GetProperty<double>("showAfterSeconds")) {
    // Disabled rewards are kept along with their flag, so whoever picks one has to look at it. The
    // currency's name isn't a property but the key of the nested section.
    for (const auto* reward : section.GetAllNestedWithType("hudVideoButtonReward")) {
        rewardProperties.push_back({.currencyType = std::string(reward->GetBaseKey()),
                                    .minimumAmount = reward->GetProperty<int>("minimumAmount"),
                                    .maximumAmount = reward->GetProperty<int>("maximumAmount"),
                                    .weight = reward->GetProperty<float>("weight"),
                                    .enabled = reward->GetProperty<bool>("enabled")});
    }
}

} // namespace vtl
