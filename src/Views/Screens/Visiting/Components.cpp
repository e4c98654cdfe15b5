#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Visiting/VisitingManagerView.h"

namespace vtl {

void AddVisitingComponents(engine::ComponentRegistry& registry) {
    registry.Add<IslandVisitingHUDHeader>("IslandVisitingHUDHeader");
    registry.Add<IslandVisitingHUDView>("IslandVisitingHUDView");
    registry.Add<IslandVisitingWorldMapButton>("IslandVisitingWorldMapButton");
    registry.Add<VisitingManagerView>("VisitingManagerView");
}

} // namespace vtl
