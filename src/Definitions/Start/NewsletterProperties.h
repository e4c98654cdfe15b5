#pragma once

#include "Foundation/Currencies/Currencies.h"
#include "Storage/Properties/PersistentProperty.h"

namespace vtl {

// When the player is asked to subscribe, and what the first subscription brings.
struct NewsletterProperties {
    explicit NewsletterProperties(const PropertyDictionary& section)
        : subscribeReward(section.GetProperty<Currencies>("reward")),
          requestEnabled(section, "requestEnabled"),
          requestMinimumLevel(section.GetProperty<int>("requestMinimumLevel")),
          requestLevelInterval(section.GetProperty<int>("requestLevelInterval")),
          requestMinimumDelayHours(section.GetProperty<double>("requestMinimumDelayHours")),
          requestMaximumRequestCount(section.GetProperty<int>("requestMaximumRequestCount")) {}

    Currencies subscribeReward;
    PersistentProperty<bool> requestEnabled;
    int requestMinimumLevel; // of the first question
    int requestLevelInterval;
    double requestMinimumDelayHours;
    int requestMaximumRequestCount; // in one session; below 0 there is no limit
};

} // namespace vtl
