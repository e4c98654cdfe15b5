/*
 * Pairs the component types that draw roads, their previews and their direction arrows with the
 * names under which a registry knows them. It only fills the registry and creates no component.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/Roads/RoadDirectionView.h"
#include "Views/World/Roads/RoadImage.h"
#include "Views/World/Roads/RoadPreviewView.h"
#include "Views/World/Roads/RoadView.h"

namespace vtl {

void AddRoadsComponents(engine::ComponentRegistry& registry) {
    registry.Add<RoadConnectionDirectionView>("RoadConnectionDirectionView");
    registry.Add<RoadDirectionView>("RoadDirectionView");
    registry.Add<RoadImage>("RoadImage");
    registry.Add<RoadPreviewView>("RoadPreviewView");
    registry.Add<RoadRenderer>("RoadRenderer");
    registry.Add<RoadView>("RoadView");
}

} // namespace vtl
