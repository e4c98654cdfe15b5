/*
 * Sets up a visited island like any other and then shows its trains; the reference cast throws
 * std::bad_cast for another kind of island.
 */
#include "Views/World/Islands/VisitingIslandView.h"

#include "Model/World/Visiting/VisitingIsland.h"

namespace vtl {

void VisitingIslandView::Initialize(BaseIsland& island, const IslandViewDependencies& dependencies) {
    BaseIslandView::Initialize(island, dependencies);
    ShowTrains(dynamic_cast<VisitingIsland&>(island).GetTrainAgentManager());
}

} // namespace vtl
