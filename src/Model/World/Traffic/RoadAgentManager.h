#pragma once

#include "Definitions/Traffic/TrafficEnums.h"
#include "Engine/Base/Event.h"

#include <memory>
#include <vector>

namespace vtl {

class PathsGrid;
class RoadAgent;

// Holds whatever wanders over one island, from its appearing until it is removed.
class RoadAgentManager : public engine::Subscriber {
public:
    explicit RoadAgentManager(const PathsGrid& pathsGrid) : _pathsGrid(pathsGrid) {}

    engine::Event<const std::shared_ptr<RoadAgent>&> RoadAgentSpawnedEvent;
    engine::Event<RoadAgent&> RoadAgentRemovedEvent;

    const std::vector<std::shared_ptr<RoadAgent>>& GetRoadAgents() const { return _roadAgents; }
    int GetSpawnableIndicesCount(WalkerType type) const;

    // Puts it on a random tile. False if the island has no road for it.
    bool TrySpawnRoadAgent(const std::shared_ptr<RoadAgent>& agent);

private:
    void OnRoadAgentRemoved(RoadAgent& agent);

    const PathsGrid& _pathsGrid;
    std::vector<std::shared_ptr<RoadAgent>> _roadAgents;
};

} // namespace vtl
