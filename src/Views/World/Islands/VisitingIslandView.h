#pragma once

#include "Views/World/Islands/BaseIslandView.h"

namespace vtl {

class TrainAgentManagerView;

// The view of another player's island: no builders and no land for sale. See world/visited-island.
class VisitingIslandView : public BaseIslandView {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    // An error unless it is a VisitingIsland.
    void Initialize(BaseIsland& island, const IslandViewDependencies& dependencies) override;
    AgentView* FindAgentView(const IRoadAgent& agent) const override;

private:
    engine::Ref<TrainAgentManagerView> _trainAgentManagerView;
};

} // namespace vtl
