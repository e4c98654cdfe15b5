#pragma once

#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/World/Balloons/WalkerBalloonFactory.h"

#include <memory>
#include <span>
#include <vector>

namespace vtl {

class TutorialIntermediary;
class Walker;
class WalkerSpawnerManager;

// Now and then gives a balloon to one of the walkers of an island, whether the player looks or not: a present during a
// wave, otherwise any kind that may come.
class WalkerBalloonSpawner : public engine::Subscriber, public IStorable {
public:
    static constexpr double DefaultSpawnDelay = 10; // seconds before the first try, and after one that failed

    WalkerBalloonSpawner(StorageDictionary storage, const WalkerSpawnerManager& walkers,
                         const TutorialIntermediary& tutorial, const WalkerBalloonDependencies& dependencies);
    StorageDictionary Serialize() override;

    WalkerBalloonFactory& GetFactory() { return _factory; }
    const std::vector<std::shared_ptr<WalkerBalloon>>& GetActiveBalloons() const { return _activeBalloons; }

private:
    void UpdateSpawnRoutine();
    engine::Routine SpawnRegularly();
    const WalkerBalloonPace* TrySpawn(); // the pace of what came; null if nothing did
    bool TrySpawnBalloon(Walker& walker, std::span<const WalkerBalloonType> kinds, const WalkerBalloonPace& pace);
    void OnBalloonExpired(WalkerBalloon& balloon);
    void ExpirePresents();

    StorageDictionary _storage;
    const WalkerBalloonSpawnerProperties& _properties;
    const WalkerSpawnerManager& _walkers;
    const TutorialIntermediary& _tutorial;
    PresentWalkerBalloonWaveController& _presentWaves;
    WalkerBalloonFactory _factory;
    XPLevelRequirement _levelRequirement;
    std::vector<WalkerBalloonType> _normalKinds;
    std::vector<std::shared_ptr<WalkerBalloon>> _activeBalloons;
    RestartableRoutine _spawnRoutine;
};

} // namespace vtl
