/*
 * Handles the settings button and the two toggles, which hide the tiles or show level icons. The
 * state of a toggle lives in static members of the grid and building views, not in the button.
 * ToggleButton flips it through PerformToggle and then reads it back for the sprite, and Follow
 * does the same for changes made elsewhere.
 */
#include "Views/Screens/Hud/ToolButtons.h"

#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Views/UI/Buttons/VTLButtonComponents.h"
#include "Views/UI/HUD/HUDRegion.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Tiles/BuildingView.h"

#include <memory>

namespace vtl {

void HUDSettingsButton::OnClicked() {
    RequestPopup(std::make_shared<SettingsPopupRequest>());
}

void ToggleButton::OnClicked() {
    PerformToggle();
    UpdateToggle();
}

void ToggleButton::Follow(engine::Event<bool>& changed) {
    changed.Subscribe(this, [this](bool) { UpdateToggle(); });
    // The event reports only changes, so the state at the start has to be read once.
    UpdateToggle();
}

void ToggleButton::UpdateToggle() {
    Get<ToggleSpriteSwapper>().SetActive(IsToggleEnabled());
}

void HUDMagnifyingGlassToggle::OnInitialized() {
    Follow(IsometricGridView::TilesHiddenChangedEvent());
}

bool HUDMagnifyingGlassToggle::IsToggleEnabled() const {
    return IsometricGridView::AreTilesHidden();
}

void HUDMagnifyingGlassToggle::PerformToggle() {
    IsometricGridView::SetTilesHidden(!IsToggleEnabled());
}

void MagnifyingGlassLegend::OnCreated() {
    const engine::Ref<HUDRegion> region = GetObject().GetComponent<HUDRegion>();
    region->SetRegionEnabled(IsometricGridView::AreTilesHidden(), true);
    // The region is captured by value, because the local reference is gone by the time the event
    // fires.
    IsometricGridView::TilesHiddenChangedEvent().Subscribe(
        this, [region](bool isOn) { region->SetRegionEnabled(isOn, false); });
}

void HUDUpgradeToggle::OnInitialized() {
    Follow(BuildingView::ToggleLevelIconEvent());
}

bool HUDUpgradeToggle::IsToggleEnabled() const {
    return BuildingView::AreLevelIconsActive();
}

void HUDUpgradeToggle::PerformToggle() {
    BuildingView::ToggleLevelIcons(!IsToggleEnabled());
}

} // namespace vtl
