/*
 * Declares the trigger that listens to the city's model and raises an icon event for each gain.
 * All handlers are private and run only through the subscriptions made in the constructor.
 */
#pragma once

#include "Views/World/Flights/CurrencyAnimatorTrigger.h"

#include <memory>
#include <utility>
#include <vector>

namespace vtl {

class AnyBuilding;
class Currencies;
class Game;
class StoredBuilding;
struct DistributedBuildingData;

// What flies for the wallet, the cranes, the warehouse, new roads, rewards and a collection with one tap.
class CityCurrencyAnimatorTrigger : public CurrencyAnimatorTrigger {
public:
    // Uses the game only to subscribe and keeps no reference to it.
    explicit CityCurrencyAnimatorTrigger(const Game& game);

private:
    void OnBalanceChanged(const Currencies& before, const Currencies& now, const FlyingCurrenciesData& flying) const;
    // This event names no currency type, so the permanent crane is filled in before the shared
    // handler takes over.
    void OnCraneCountChanged(int change) const { OnCranesChanged(change, CurrencyType::Crane); }
    void OnCranesChanged(int change, CurrencyType type) const;
    void OnBuildingStored(const std::shared_ptr<StoredBuilding>& building, const BuildingImageData& image,
                          const FlyingCurrenciesData& flying) const;
    // Raised directly, without a burst: one icon with the value 1, no delay and no earn source.
    void OnRoadUnlocked(RoadType type) const { TriggeredEvent.Raise({FlyingRoadData{type}, 1}); }
    void OnBuildingsDistributed(const std::vector<DistributedBuildingData>& buildings,
                                const FlyingCurrenciesData& flying) const;
    void OnCollectedWithOneTap(const std::vector<std::pair<Currencies, AnyBuilding*>>& collected) const;
};

} // namespace vtl
