#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/GoldPass/GPEIHUDButtons.h"
#include "Views/Screens/GoldPass/GPEIOfferPopups.h"
#include "Views/Screens/GoldPass/GPEIRewardTrackPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddGoldPassComponents(engine::ComponentRegistry& registry) {
    AddHUDButton<GoldPassEventIslandEventButton>(registry, "GoldPassEventIslandEventButton", "gold-pass/button");
    registry.Add<GPEIHUDButtonBGStyler>("GPEIHUDButtonBGStyler");
    registry.Add<GPEIRewardTrackHUDButton>("GPEIRewardTrackHUDButton");

    AddPopup<GPEIRewardTrackPopup>(registry, "GPEIRewardTrackPopup", "gold-pass/reward-track");
    registry.Add<GPEIEndMilestoneView>("GPEIEndMilestoneView");
    registry.Add<GPEIMilestoneView>("GPEIMilestoneView");
    registry.Add<GPEIRewardFrameView>("GPEIRewardFrameView");
    registry.Add<GPEIRewardTrackView>("GPEIRewardTrackView");
    registry.Add<GPEIRewardView>("GPEIRewardView");

    AddPopup<GPEIGoldPassPopup>(registry, "GPEIGoldPassPopup", "gold-pass/purchase");
    AddPopup<GPEILastChancePopup>(registry, "GPEILastChancePopup", "gold-pass/last-chance");
    AddPopup<GPEISkipMilestonePopup>(registry, "GPEISkipMilestonePopup", "gold-pass/skip");
}

} // namespace vtl
