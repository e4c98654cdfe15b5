#include "Views/World/Islands/VisitingIslandView.h"

#include "Model/World/Trains/TrainAgent.h"
#include "Model/World/Visiting/VisitingIsland.h"
#include "Views/World/Traffic/TrainAgentManagerView.h"

namespace vtl {

void VisitingIslandView::VisitFields(engine::FieldBinder& binder) {
    BaseIslandView::VisitFields(binder);
    binder.Bind("trainAgentManagerView", _trainAgentManagerView);
}

void VisitingIslandView::Initialize(BaseIsland& island, const IslandViewDependencies& dependencies) {
    BaseIslandView::Initialize(island, dependencies);
    _trainAgentManagerView->Initialize(dynamic_cast<VisitingIsland&>(island).GetTrainAgentManager());
}

AgentView* VisitingIslandView::FindAgentView(const IRoadAgent& agent) const {
    const auto* section = dynamic_cast<const TrainAgent*>(&agent);
    return section ? _trainAgentManagerView->FindTrainAgentView(*section) : BaseIslandView::FindAgentView(agent);
}

} // namespace vtl
