/*
 * Keeps a map from agents to their views and fills it from the manager's present agents, then from
 * its events. An agent without settings or a template gets no view.
 */
#include "Views/World/Traffic/RoadAgentManagerView.h"

#include "Engine/Base/Log.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/Features/CitySituations/CatchingCrooksAgents.h"
#include "Model/World/Traffic/RoadAgentManager.h"
#include "Model/World/Traffic/Walker.h"

#include <typeinfo>
#include <vector>

namespace vtl {

void RoadAgentManagerView::Initialize(RoadAgentManager& manager, const RoadAgentViewDependencies& dependencies) {
    _dependencies.emplace(dependencies);
    // Walks over a copy, so that a change to the manager's list during the setup can't upset the
    // loop. The dependencies come first because AddView reads them.
    for (const auto& agent : std::vector(manager.GetRoadAgents())) {
        AddView(agent);
    }
    manager.RoadAgentSpawnedEvent.Subscribe(this, &RoadAgentManagerView::AddView);
    manager.RoadAgentRemovedEvent.Subscribe(this, &RoadAgentManagerView::OnRoadAgentRemoved);
}

RoadAgentView* RoadAgentManagerView::FindRoadAgentView(const RoadAgent& agent) const {
    // The entry goes when the agent is removed, so this gives null while the old view may still be
    // fading.
    const auto found = _views.find(&agent);
    return found == _views.end() ? nullptr : found->second.Get();
}

void RoadAgentManagerView::AddView(const std::shared_ptr<RoadAgent>& agent) {
    auto settings = RoadAgentAssetCollection::FindSettings(agent->GetWalkerProperties().baseKey);
    const RoadAgentView* original = settings ? FindTemplate(*agent) : nullptr;
    if (!original) {
        return;
    }
    RoadAgentView& view = Instantiate(*original, GetObject());
    _views[agent.get()] = &view;
    view.Initialize(agent, std::move(settings), *_dependencies);
}

const RoadAgentView* RoadAgentManagerView::FindTemplate(const RoadAgent& agent) const {
    // The first cast that fits wins, so a class that derives from another one in this list has to
    // be asked for before it.
    if (dynamic_cast<const PoliceCar*>(&agent)) {
        return _policeCarViewTemplate.Get();
    }
    if (dynamic_cast<const Robber*>(&agent)) {
        return _robberViewTemplate.Get();
    }
    if (dynamic_cast<const Walker*>(&agent)) {
        return _walkerViewTemplate.Get();
    }
    engine::Log::Error("Cannot determine prefab for RoadAgent: {}", typeid(agent).name());
    return nullptr;
}

} // namespace vtl
