/*
 * Finds what each tile offers to roads, in one grid or in a draft laid over another. Reading asks
 * the grid's own map first and then the one below; registering changes only its own map and raises
 * only its own events. The draft keeps a plain pointer, so the grid below must outlive it.
 */
#include "Model/World/Roads/RoadsConnectionGrid.h"

namespace vtl {

RoadsConnectionGrid RoadsConnectionGrid::Over(const RoadsConnectionGrid& other) {
    RoadsConnectionGrid draft;
    draft._below = &other;
    return draft;
}

void RoadsConnectionGrid::RegisterConnectionProvider(GridIndex index, const IRoadConnectionProvider& provider) {
    _roadConnectionProviders[index] = &provider;
    ConnectionAddedEvent.Raise(index, provider);
}

void RoadsConnectionGrid::DeregisterConnectionProvider(GridIndex index) {
    // Taken out before the event, so that a listener who looks the tile up no longer finds it
    // here.
    if (const auto removed = _roadConnectionProviders.extract(index)) {
        ConnectionRemovedEvent.Raise(index, *removed.mapped());
    }
}

const IRoadConnectionProvider* RoadsConnectionGrid::GetConnectionProvider(GridIndex index) const {
    if (const auto found = _roadConnectionProviders.find(index); found != _roadConnectionProviders.end()) {
        return found->second;
    }
    return _below ? _below->GetConnectionProvider(index) : nullptr;
}

std::vector<std::pair<GridIndex, RoadConnection>>
RoadsConnectionGrid::FindConnections(const std::function<bool(const RoadConnection&)>& isWanted) const {
    std::vector<std::pair<GridIndex, RoadConnection>> found;
    if (_below) {
        found = _below->FindConnections(isWanted);
        // A tile registered here hides the one below even if none of its connections is wanted.
        std::erase_if(found, [this](const auto& entry) { return _roadConnectionProviders.contains(entry.first); });
    }
    for (const auto& [index, provider] : _roadConnectionProviders) {
        for (const RoadConnection& connection : provider->GetConnections()) {
            if (isWanted(connection)) {
                found.emplace_back(index, connection);
            }
        }
    }
    return found;
}

} // namespace vtl
