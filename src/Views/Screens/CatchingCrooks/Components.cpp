/*
 * Registers the components of the hunt: the HUD button through its own helper and under a key, the
 * others by their type alone.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/CatchingCrooks/CatchingCrooksEventView.h"
#include "Views/Screens/CatchingCrooks/HUDCatchingCrooksButtonView.h"

namespace vtl {

void AddCatchingCrooksComponents(engine::ComponentRegistry& registry) {
    AddHUDButton<HUDCatchingCrooksButtonView>(registry, "crooks/hud-button");
    registry.Add<CatchingCrooksEventView, CatchingCrooksPopupScoreItemView, CatchingCrooksPopupScoreView,
                 CatchingCrooksUI>();
}

} // namespace vtl
