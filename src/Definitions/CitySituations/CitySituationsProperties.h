#pragma once

#include "Engine/Base/Enum.h"
#include "Foundation/Currencies/Currencies.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Utilities/Range.h"

#include <cstdint>
#include <string>
#include <vector>

namespace vtl {

class PropertyDictionary;

// When a kind of situation may come up, and how long it takes.
struct BaseCitySituationProperties {
    explicit BaseCitySituationProperties(const PropertyDictionary& section);

    std::string identifier; // its key in the save
    bool isEnabled;
    int unlockLevel;

    bool willSendNotification;
    LocalizedString notificationText; // may be none
    int notificationTimeSeconds;

    Range<std::int32_t> cooldownSeconds;
    float minSessionTimeSeconds;
    float preStartDurationSeconds; // how long it waits for the player
    float eventPlayDurationSeconds;
    int timespanDurationHours;
    int maxEventsPerTimespan;
};

struct CatchingCrooksProperties : BaseCitySituationProperties {
    explicit CatchingCrooksProperties(const PropertyDictionary& section);

    int minPaths; // tiles on which people walk
    int minBuildings;
    Currencies rewardPerCaughtCrook;
    Range<std::int32_t> crooksAmountRange;
};

struct CitySituationsProperties {
    explicit CitySituationsProperties(const PropertyDictionary& section);

    Range<std::int32_t> cooldownBetweenCitySituationsSeconds;
    std::vector<CatchingCrooksProperties> catchingCrooks; // those that are enabled
};

} // namespace vtl
