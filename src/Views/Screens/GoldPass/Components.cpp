/*
 * Registers the Gold Pass views with the engine, so that templates can use them. The button and
 * the popups are each tied to a template path; the remaining components are registered by type
 * alone.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/GoldPass/GPEIHUDButtons.h"
#include "Views/Screens/GoldPass/GPEIOfferPopups.h"
#include "Views/Screens/GoldPass/GPEIRewardTrackPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddGoldPassComponents(engine::ComponentRegistry& registry) {
    AddHUDButton<GoldPassEventIslandEventButton>(registry, "gold-pass/button");
    AddPopup<GPEIRewardTrackPopup>(registry, "gold-pass/reward-track");
    AddPopup<GPEIGoldPassPopup>(registry, "gold-pass/purchase");
    AddPopup<GPEILastChancePopup>(registry, "gold-pass/last-chance");
    AddPopup<GPEISkipMilestonePopup>(registry, "gold-pass/skip");
    // These have no template path here, so they are used as parts inside other templates.
    registry.Add<GPEIHUDButtonBGStyler, GPEIRewardTrackHUDButton, GPEIEndMilestoneView, GPEIMilestoneView,
                 GPEIRewardFrameView, GPEIRewardTrackView, GPEIRewardView>();
}

} // namespace vtl
