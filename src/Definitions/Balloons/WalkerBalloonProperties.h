#pragma once

#include "Engine/Base/Enum.h"

#include <vector>

namespace vtl {

class MultiplierProperties;
class PropertyDictionary;

// The names stand in save files.
ENUM(WalkerBalloonType, Upgrade, Community, Residential, Unemployed, Cash, XP, Advisor, SilverKey, Present)

// A kind of balloon that walkers carry.
struct WalkerBalloonProperties {
    explicit WalkerBalloonProperties(const PropertyDictionary& section);

    WalkerBalloonType balloonType;
    WalkerBalloonType groupType;
    double showDuration;           // in seconds; for ever if it is negative
    int cooldownAfterClickMinutes; // of playing
    int cooldownAfterShowMinutes;
    int minAmount = 0, maxAmount = 0; // of experience, silver keys or presents
};

// Kinds of which only so many are seen at a time.
struct WalkerBalloonGroupProperties {
    WalkerBalloonType groupType;
    int maxSimultaneousVisible; // 0 for any number
};

// How often balloons of some kinds come.
struct WalkerBalloonPace {
    int maxBalloons; // none comes while the island has so many of any kind
    float minSpawnDelay, maxSpawnDelay;
};

struct WalkerBalloonSpawnerProperties {
    WalkerBalloonSpawnerProperties(const PropertyDictionary& section, const MultiplierProperties& multiplierProperties);

    const MultiplierProperties& multipliers;
    int unlockLevel;
    WalkerBalloonPace normalPace, presentPace;

    // While a presents event runs, its balloons come in waves.
    bool presentWaveEnabled;
    double presentWaveDurationSeconds;
    double presentWaveIntervalSeconds; // between two of them
    int presentWaveMaxCollect;

    std::vector<WalkerBalloonProperties> allWalkerBalloonProperties;
    std::vector<WalkerBalloonGroupProperties> allWalkerBalloonGroupProperties;
};

} // namespace vtl
