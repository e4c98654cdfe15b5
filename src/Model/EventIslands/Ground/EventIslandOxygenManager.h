#pragma once

#include "Engine/Base/Event.h"

#include <unordered_map>

namespace vtl {

class AnyBuilding;
class BaseIsland;
class EventIslandOxygenGeneratorBuilding;
class IGridObject;

// Hands out the oxygen of an island, anew after every change. One generator after the other follows the tunnels from
// its own doors, also through buildings, and gives the nearest ones what they still need until it has none left.
class EventIslandOxygenManager : public engine::Subscriber {
public:
    explicit EventIslandOxygenManager(BaseIsland& island) : _island(island) {}

    void SetReady(); // once the grid is filled

private:
    using Amounts = std::unordered_map<const AnyBuilding*, int>;

    void Track(IGridObject& object);
    void Redistribute();
    void CalculateAndApplyOxygenDistribution();
    int Distribute(const EventIslandOxygenGeneratorBuilding& generator, Amounts& received) const; // how much it gave

    BaseIsland& _island;
    bool _isDistributing = false;
    bool _isOutOfDate = false;
};

} // namespace vtl
