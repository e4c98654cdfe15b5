/*
 * Takes in agents that find a way on the roads and lets go of them once they are removed, passing
 * both on to its own subscribers. An agent without a way is neither held nor announced.
 */
#include "Model/World/Traffic/RoadAgentManager.h"

#include "Model/World/Traffic/PathsGrid.h"
#include "Model/World/Traffic/RoadAgent.h"

namespace vtl {

int RoadAgentManager::GetSpawnableIndicesCount(WalkerType type) const {
    return int(_pathsGrid.GetSpawnableIndices(type).size());
}

bool RoadAgentManager::TrySpawnRoadAgent(const std::shared_ptr<RoadAgent>& agent) {
    if (!agent->TryMoveToRandomPath()) {
        return false;
    }
    agent->RemovedEvent.Subscribe(this, &RoadAgentManager::OnRoadAgentRemoved);
    _roadAgents.push_back(agent);
    RoadAgentSpawnedEvent.Raise(agent);
    return true;
}

void RoadAgentManager::OnRoadAgentRemoved(RoadAgent& agent) {
    // Erased before the event, so subscribers no longer find it in the list.
    std::erase_if(_roadAgents, [&](const auto& held) { return held.get() == &agent; });
    RoadAgentRemovedEvent.Raise(agent);
}

} // namespace vtl
