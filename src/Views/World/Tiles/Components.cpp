/*
 * Enters the component classes of the tile views into the registry, each under a string that
 * equals its class name.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/Tiles/BuildingAnimations.h"
#include "Views/World/Tiles/BuildingUnderlay.h"
#include "Views/World/Tiles/BuildingViewKinds.h"
#include "Views/World/Tiles/LandmarkBuildingView.h"
#include "Views/World/Tiles/SceneryView.h"
#include "Views/World/Tiles/UpgradeSign.h"

namespace vtl {

// OccupiedBuildingView has no entry because it is abstract: its two pure virtual methods leave
// nothing to create, and only the homes and workplaces derived from it can be registered. A new
// kind of view needs a line of its own here, with a string that no other line uses.
void AddTilesComponents(engine::ComponentRegistry& registry) {
    registry.Add<AnimatedBuildingUnderlay>("AnimatedBuildingUnderlay");
    registry.Add<BuildingPulseAnimation>("BuildingPulseAnimation");
    registry.Add<BuildingScaleAnimation>("BuildingScaleAnimation");
    registry.Add<BuildingUnderlay>("BuildingUnderlay");
    registry.Add<BuildingView>("BuildingView");
    registry.Add<CommercialBuildingView>("CommercialBuildingView");
    registry.Add<DecorBuildingView>("DecorBuildingView");
    registry.Add<FenceBuildingView>("FenceBuildingView");
    registry.Add<GridTileView>("GridTileView");
    registry.Add<LandmarkBuildingView>("LandmarkBuildingView");
    registry.Add<ResidentialBuildingView>("ResidentialBuildingView");
    registry.Add<SceneryView>("SceneryView");
    registry.Add<TrainStationBuildingView>("TrainStationBuildingView");
    registry.Add<UpgradeSign>("UpgradeSign");
}

} // namespace vtl
