/*
 * Registers the HUD parts of a visit and its manager view by type, without templates.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Visiting/VisitingManagerView.h"

namespace vtl {

void AddVisitingComponents(engine::ComponentRegistry& registry) {
    registry.Add<IslandVisitingHUDHeader, IslandVisitingHUDView, IslandVisitingWorldMapButton, VisitingManagerView>();
}

} // namespace vtl
