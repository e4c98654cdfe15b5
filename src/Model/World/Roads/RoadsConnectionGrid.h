#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Grid/GridIndex.h"
#include "Model/World/Roads/RoadConnections.h"

#include <functional>
#include <unordered_map>
#include <utility>
#include <vector>

namespace vtl {

// What each tile of an island offers to the roads beside it. Whoever registers a provider deregisters it before it
// ends.
class RoadsConnectionGrid {
public:
    RoadsConnectionGrid() = default;

    // A draft that reads as the other grid wherever nothing is registered in it, and never changes the other one.
    static RoadsConnectionGrid Over(const RoadsConnectionGrid& other);

    engine::Event<GridIndex, const IRoadConnectionProvider&> ConnectionAddedEvent;
    engine::Event<GridIndex, const IRoadConnectionProvider&> ConnectionRemovedEvent; // not for one that is replaced

    void RegisterConnectionProvider(GridIndex index, const IRoadConnectionProvider& provider);
    void DeregisterConnectionProvider(GridIndex index);

    // Null if there is none.
    const IRoadConnectionProvider* GetConnectionProvider(GridIndex index) const;
    const IRoadConnectionProvider* GetNeighbourConnectionProvider(GridIndex index, Direction direction) const {
        return GetConnectionProvider(index.GetNeighbour(direction));
    }

    std::vector<std::pair<GridIndex, RoadConnection>>
    FindConnections(const std::function<bool(const RoadConnection&)>& isWanted) const;

private:
    std::unordered_map<GridIndex, const IRoadConnectionProvider*> _roadConnectionProviders;
    const RoadsConnectionGrid* _below = nullptr;
};

} // namespace vtl
