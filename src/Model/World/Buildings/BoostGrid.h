#pragma once

#include "Engine/Base/Decimal.h"
#include "Engine/Base/Event.h"
#include "Foundation/Grid/GridArea.h"

#include <optional>
#include <string>
#include <vector>

namespace vtl {

class Currencies;

// Where on an island the landmarks raise the figures of buildings, and by how many percent.
class BoostGrid {
public:
    explicit BoostGrid(GridSize size) : _size(size) {}

    engine::Event<GridIndex> BoostChangedEvent; // for each tile of the island that is concerned

    // In place of the landmark's earlier boost. The area may reach beyond the island.
    void SetBoost(const std::string& landmark, const GridArea& area, int amount);
    void RemoveBoost(const std::string& landmark);
    // Each landmark that reaches any of the tiles counts once.
    int GetBoostInArea(const GridArea& area) const;

    static engine::Decimal ToMultiplier(int amount) { return 1 + engine::Decimal(amount) / 100; }
    static int ApplyBoostPercentage(int value, int amount); // rounded up
    static Currencies ApplyBoostPercentage(const Currencies& value, int amount);

private:
    struct Boost {
        std::string landmark;
        GridArea area;
        int amount;
    };

    std::optional<Boost> Take(const std::string& landmark);
    void Announce(GridArea area, std::optional<GridArea> except) const;

    GridSize _size;
    std::vector<Boost> _boosts;
};

} // namespace vtl
