/*
 * Registers the grid's view, its border and its overlays under their names. GridColorManager
 * itself is left out, as only the overlays derived from it are registered, each with its own way
 * to choose colours.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/Grid/GridColorManager.h"
#include "Views/World/Grid/GridOverlay.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Grid/LandBorder.h"

namespace vtl {

void AddGridComponents(engine::ComponentRegistry& registry) {
    registry.Add<AvailableTilesGridOverlay>("AvailableTilesGridOverlay");
    registry.Add<BuildableTilesGridOverlay>("BuildableTilesGridOverlay");
    registry.Add<ExpansionsGridOverlay>("ExpansionsGridOverlay");
    registry.Add<GridOverlay>("GridOverlay");
    registry.Add<IsometricGridView>("IsometricGridView");
    registry.Add<LandBorder>("LandBorder");
}

} // namespace vtl
