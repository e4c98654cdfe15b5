#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Grid/GridArea.h"

#include <map>
#include <optional>
#include <string>

namespace vtl {

// Which tiles of an island the power generators reach.
class EventIslandPowerGrid {
public:
    explicit EventIslandPowerGrid(GridSize size) : _size(size) {}

    // For each tile of the island that has gained power, then for each that has lost it; after the whole change.
    engine::Event<GridIndex> PoweredChangedEvent;

    // In place of the generator's earlier area. It may reach beyond the island.
    void SetPower(const std::string& generator, const GridArea& area) { Replace(generator, area); }
    void RemovePower(const std::string& generator) { Replace(generator, std::nullopt); }

    bool GetPowerInArea(const GridArea& area) const; // on any of its tiles

private:
    void Replace(const std::string& generator, const std::optional<GridArea>& area);

    GridSize _size;
    std::map<std::string, GridArea> _areas;
};

} // namespace vtl
