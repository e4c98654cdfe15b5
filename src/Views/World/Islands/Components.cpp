/*
 * Registers the components of the islands by name, so that templates can refer to them. Each name
 * equals its class name. BaseIslandView isn't registered itself, only views derived from it.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/Islands/CinematicHUD.h"
#include "Views/World/Islands/IslandCinematicView.h"
#include "Views/World/Islands/IslandView.h"
#include "Views/World/Islands/IslandsManagerView.h"
#include "Views/World/Islands/VisitingIslandView.h"

namespace vtl {

void AddIslandsComponents(engine::ComponentRegistry& registry) {
    registry.Add<BuildingIslandCinematicView>("BuildingIslandCinematicView");
    registry.Add<CinematicHUD>("CinematicHUD");
    registry.Add<IslandCinematicView>("IslandCinematicView");
    registry.Add<IslandView>("IslandView");
    registry.Add<IslandsManagerView>("IslandsManagerView");
    registry.Add<VisitingIslandView>("VisitingIslandView");
}

} // namespace vtl
