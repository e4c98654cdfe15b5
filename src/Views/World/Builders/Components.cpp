/*
 * Ties the builder components to the names under which the registry knows them; each name equals
 * its class name. BuildingPreviewView and PreviewLot have no include of their own here and come in
 * through the other headers.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/Builders/BuildingBuilderView.h"
#include "Views/World/Builders/ExpansionManagerView.h"
#include "Views/World/Builders/RoadBuilderView.h"
#include "Views/World/Builders/RoadConnectionGridView.h"

namespace vtl {

void AddBuildersComponents(engine::ComponentRegistry& registry) {
    registry.Add<BuildingBuilderView>("BuildingBuilderView");
    registry.Add<BuildingPreviewView>("BuildingPreviewView");
    registry.Add<ExpansionManagerView>("ExpansionManagerView");
    registry.Add<PreviewLot>("PreviewLot");
    registry.Add<RoadBuilderView>("RoadBuilderView");
    registry.Add<RoadConnectionGridView>("RoadConnectionGridView");
}

} // namespace vtl
