/*
 * Registers the components of the HUD's frame under the names that templates use as tags. A name
 * changed here must be changed in the templates too. The buttons of features are not among them:
 * AddHUDButton registers those, and notes the template of each for the main HUD as well.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/HUD/BuildingsCountBadge.h"
#include "Views/World/HUD/CraneBarView.h"
#include "Views/World/HUD/HUDController.h"
#include "Views/World/HUD/HUDSlots.h"
#include "Views/World/HUD/LevelBarParts.h"
#include "Views/World/HUD/LevelBarView.h"
#include "Views/World/HUD/TemporaryCraneTooltipView.h"

namespace vtl {

void AddHUDFrameComponents(engine::ComponentRegistry& registry) {
    registry.Add<BuildingsCountBadge>("BuildingsCountBadge");
    registry.Add<CraneBarView>("CraneBarView");
    registry.Add<HUDController>("HUDController");
    registry.Add<HUDSlot>("HUDSlot");
    registry.Add<HUDTray>("HUDTray");
    registry.Add<LevelBarView>("LevelBarView");
    registry.Add<LevelExtraXPEventView>("LevelExtraXPEventView");
    registry.Add<PopupCraneBarView>("PopupCraneBarView");
    registry.Add<TemporaryCraneTooltipItemView>("TemporaryCraneTooltipItemView");
    registry.Add<TemporaryCraneTooltipView>("TemporaryCraneTooltipView");
    registry.Add<XPNeededTooltip>("XPNeededTooltip");
}

} // namespace vtl
