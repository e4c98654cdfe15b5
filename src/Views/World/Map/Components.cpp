/*
 * Registers components of the world map under fixed names. The names are literals of their own, so
 * renaming a class does not change the name it is registered under.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/Map/DottedRoute.h"
#include "Views/World/Map/IslandIconView.h"
#include "Views/World/Map/WorldMapCloudController.h"
#include "Views/World/Map/WorldMapIslandView.h"
#include "Views/World/Map/WorldMapView.h"

namespace vtl {

void AddMapComponents(engine::ComponentRegistry& registry) {
    registry.Add<DottedRoute>("DottedRoute");
    registry.Add<IslandIconPortalBuildingView>("IslandIconPortalBuildingView");
    registry.Add<IslandIconView>("IslandIconView");
    registry.Add<WorldMapCloudController>("WorldMapCloudController");
    registry.Add<WorldMapIslandView>("WorldMapIslandView");
    registry.Add<WorldMapView>("WorldMapView");
}

} // namespace vtl
