/*
 * Runs a loop that waits, picks a walker without a balloon and tries to give it one. During a wave
 * a present is tried first, then the other kinds in random order, and the pace of what came sets
 * the next delay. Balloons stay in _activeBalloons until their ExpiredEvent, and the length of
 * that list limits how many there may be at once.
 */
#include "Model/World/Balloons/WalkerBalloonSpawner.h"

#include "Foundation/Collections/RandomPicks.h"
#include "Model/Core/Time/TimeWaits.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/World/Balloons/PresentWalkerBalloonWaveController.h"
#include "Model/World/Traffic/Walker.h"
#include "Model/World/Traffic/WalkerSpawnerManager.h"

#include <array>

namespace vtl {

WalkerBalloonSpawner::WalkerBalloonSpawner(StorageDictionary storage, const WalkerSpawnerManager& walkers,
                                           const TutorialIntermediary& tutorial,
                                           const WalkerBalloonDependencies& dependencies)
    : _storage(std::move(storage)),
      _properties(dependencies.properties),
      _walkers(walkers),
      _tutorial(tutorial),
      _presentWaves(dependencies.presentWaves),
      _factory(_storage.GetStorageDict("WalkerBalloonFactory"), dependencies),
      _levelRequirement(dependencies.xpLevel, _properties.unlockLevel),
      _normalKinds(QuorLinq::Select(_properties.allWalkerBalloonProperties, &WalkerBalloonProperties::balloonType)),
      _spawnRoutine(dependencies.runner, [this] { return SpawnRegularly(); }) {
    // Presents have to pass the wave check in TrySpawn, so they must not be drawn among the
    // others.
    std::erase(_normalKinds, WalkerBalloonType::Present);
    _presentWaves.PresentsGoneEvent.Subscribe(this, &WalkerBalloonSpawner::ExpirePresents);
    _levelRequirement.UnlockedEvent.Subscribe(this, &WalkerBalloonSpawner::UpdateSpawnRoutine);
    // Checked here too, for a player who already has the level.
    UpdateSpawnRoutine();
}

StorageDictionary WalkerBalloonSpawner::Serialize() {
    _factory.Serialize();
    return _storage;
}

void WalkerBalloonSpawner::UpdateSpawnRoutine() {
    if (_tutorial.IsInitialTutorialFinished() && _levelRequirement.IsUnlocked()) {
        _spawnRoutine.StartRoutine(false);
    } else {
        _spawnRoutine.StopRoutine();
    }
}

engine::Routine WalkerBalloonSpawner::SpawnRegularly() {
    for (double delay = DefaultSpawnDelay;;) {
        co_yield WaitForUnscaledTimeSeconds(delay);
        const WalkerBalloonPace* pace = TrySpawn();
        delay = pace ? EngineRandomProvider::GetInstance().Range(pace->minSpawnDelay, pace->maxSpawnDelay)
                     : DefaultSpawnDelay;
    }
}

const WalkerBalloonPace* WalkerBalloonSpawner::TrySpawn() {
    const auto walker =
        QuorLinq::PickRandom(_walkers.FindWalkers([](const Walker& one) { return !one.GetWalkerBalloon(); }));
    if (!walker) {
        return nullptr;
    }
    // The wave is asked on each try that finds a walker, which also keeps its count up to date. If
    // no present can be given, the same walker may still get another kind.
    if (_presentWaves.CanSpawnMoreBalloons() &&
        TrySpawnBalloon(*walker, std::array{WalkerBalloonType::Present}, _properties.presentPace)) {
        return &_properties.presentPace;
    }
    return TrySpawnBalloon(*walker, QuorLinq::ShuffleNonAlloc(_normalKinds), _properties.normalPace)
               ? &_properties.normalPace
               : nullptr;
}

bool WalkerBalloonSpawner::TrySpawnBalloon(Walker& walker, std::span<const WalkerBalloonType> kinds,
                                           const WalkerBalloonPace& pace) {
    // Balloons of all kinds count against the pace at hand: with 4 active, a present pace of 6
    // lets one more come while a normal pace of 3 doesn't.
    if (std::ssize(_activeBalloons) >= pace.maxBalloons) {
        return false;
    }
    for (const WalkerBalloonType kind : kinds) {
        // A balloon is made just to be asked. One that isn't available is dropped and the next
        // kind tried, so the first in order that may come wins.
        if (const auto balloon = _factory.CreateBalloon(kind, walker.GetWalkerType());
            balloon && balloon->IsAvailable()) {
            _activeBalloons.push_back(balloon);
            // Subscribed before the walker gets it, so that an end from then on takes it off the
            // list.
            balloon->ExpiredEvent.Subscribe(this, &WalkerBalloonSpawner::OnBalloonExpired);
            walker.SetWalkerBalloon(balloon);
            return true;
        }
    }
    return false;
}

void WalkerBalloonSpawner::OnBalloonExpired(WalkerBalloon& balloon) {
    // The list holds shared pointers, so the balloon is found by its own; Expire keeps it alive
    // until the event is through.
    std::erase(_activeBalloons, balloon.shared_from_this());
}

void WalkerBalloonSpawner::ExpirePresents() {
    // Goes over a copy, since Expire leads to OnBalloonExpired, which erases from _activeBalloons.
    for (const auto& balloon : QuorLinq::ToList(_activeBalloons)) {
        if (balloon->GetWalkerBalloonType() == WalkerBalloonType::Present) {
            balloon->Expire();
        }
    }
}

} // namespace vtl
