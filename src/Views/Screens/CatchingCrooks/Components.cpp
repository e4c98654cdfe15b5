#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/CatchingCrooks/CatchingCrooksEventView.h"
#include "Views/Screens/CatchingCrooks/HUDCatchingCrooksButtonView.h"

namespace vtl {

void AddCatchingCrooksComponents(engine::ComponentRegistry& registry) {
    registry.Add<CatchingCrooksEventView>("CatchingCrooksEventView");
    registry.Add<CatchingCrooksPopupScoreItemView>("CatchingCrooksPopupScoreItemView");
    registry.Add<CatchingCrooksPopupScoreView>("CatchingCrooksPopupScoreView");
    registry.Add<CatchingCrooksUI>("CatchingCrooksUI");
    AddHUDButton<HUDCatchingCrooksButtonView>(registry, "HUDCatchingCrooksButtonView", "crooks/hud-button");
}

} // namespace vtl
