/*
 * Registers the components of the traffic views, each under the name of its class.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/Traffic/CatchingCrooksAgentViews.h"
#include "Views/World/Traffic/RoadAgentManagerView.h"
#include "Views/World/Traffic/TrainAgentManagerView.h"
#include "Views/World/Traffic/WalkerBalloonView.h"
#include "Views/World/Traffic/WalkerView.h"

namespace vtl {

// RoadAgentView is left out because it is abstract; the views that derive from it stand here
// instead, and a new one needs its own line.
void AddTrafficComponents(engine::ComponentRegistry& registry) {
    registry.Add<PoliceCarView>("PoliceCarView");
    registry.Add<RoadAgentManagerView>("RoadAgentManagerView");
    registry.Add<RobberView>("RobberView");
    registry.Add<TrainAgentManagerView>("TrainAgentManagerView");
    registry.Add<TrainAgentView>("TrainAgentView");
    registry.Add<WalkerBalloonView>("WalkerBalloonView");
    registry.Add<WalkerView>("WalkerView");
}

} // namespace vtl
