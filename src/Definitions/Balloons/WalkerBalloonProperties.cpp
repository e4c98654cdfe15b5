/*
 * Loads what the spawner of walker balloons needs: its own pace and wave settings, then the kinds
 * of balloons and their groups. The spawner's constructor builds the balloon list before it judges
 * the waves, because that check searches the list for presents. Waves that can't work are switched
 * off with a warning, and the rest of the settings stays usable.
 */
#include "Definitions/Balloons/WalkerBalloonProperties.h"

#include "Engine/Base/Log.h"
#include "Foundation/Collections/Queries.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

WalkerBalloonProperties::WalkerBalloonProperties(const PropertyDictionary& section)
    : balloonType(section.GetProperty<WalkerBalloonType>("balloonType")),
      groupType(section.GetProperty<WalkerBalloonType>("groupType")),
      showDuration(section.GetProperty<double>("showDuration")),
      cooldownAfterClickMinutes(section.GetProperty<int>("cooldownAfterClickMinutes")),
      cooldownAfterShowMinutes(section.GetProperty<int>("cooldownAfterShowMinutes")) {
    using enum WalkerBalloonType;
    // Only these three kinds carry an amount. For the others the keys aren't read, and both bounds
    // keep their default of 0.
    if (balloonType == XP || balloonType == SilverKey || balloonType == Present) {
        minAmount = section.GetProperty<int>("minAmount");
        maxAmount = section.GetProperty<int>("maxAmount");
    }
}

// The multipliers are held by reference, so they must outlive this object.
WalkerBalloonSpawnerProperties::WalkerBalloonSpawnerProperties(const PropertyDictionary& section,
                                                               const MultiplierProperties& multiplierProperties)
    : multipliers(multiplierProperties),
      unlockLevel(section.GetProperty<int>("unlockLevel")),
      normalPace{section.GetProperty<int>("maxBalloons"), section.GetProperty<float>("minSpawnDelay"),
                 section.GetProperty<float>("maxSpawnDelay")},
      presentPace{section.GetProperty<int>("presentWaveMaxPresentBalloons"),
                  section.GetProperty<float>("presentWaveMinSpawnDelay"),
                  section.GetProperty<float>("presentWaveMaxSpawnDelay")},
      presentWaveEnabled(section.GetProperty<bool>("presentWaveEnabled")),
      presentWaveDurationSeconds(section.GetProperty<double>("presentWaveDurationSeconds")),
      presentWaveIntervalSeconds(section.GetProperty<double>("presentWaveIntervalSeconds")),
      presentWaveMaxCollect(section.GetProperty<int>("presentWaveMaxCollect")) {
    // Balloons and groups are collected from the root of the dictionary, not from the spawner's
    // own section.
    for (const auto* balloon : section.GetRoot().GetAllNestedWithType("walkerBalloon")) {
        allWalkerBalloonProperties.emplace_back(*balloon);
    }
    for (const auto* group : section.GetRoot().GetAllNestedWithType("walkerBalloonGroup")) {
        allWalkerBalloonGroupProperties.push_back(
            {group->GetProperty<WalkerBalloonType>("groupType"), group->GetProperty<int>("maxSimultaneousVisible")});
    }
    const bool hasPresents = QuorLinq::FindBy(allWalkerBalloonProperties, &WalkerBalloonProperties::balloonType,
                                              WalkerBalloonType::Present) != nullptr;
    // A wave needs a positive length, but the pause may be 0: 30 seconds with a pause of 0 passes,
    // while a length of 0 turns waves off. If they are disabled already, nothing is checked or
    // logged.
    if (presentWaveEnabled && !(hasPresents && presentWaveDurationSeconds > 0 && presentWaveIntervalSeconds >= 0)) {
        engine::Log::Warning(
            "[WalkerBalloonSpawnerProperties] Waves of presents are off: they lack a balloon or a length.");
        presentWaveEnabled = false;
    }
}

} // namespace vtl
