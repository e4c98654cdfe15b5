/*
 * Keeps the list of HUDs and passes changes of visibility on to them and to the region updater.
 * Initialize has to come before the first RegisterHUD, which uses the updater.
 */
#include "Views/World/HUD/HUDController.h"

#include "Views/UI/HUD/HUDRegionUpdater.h"

namespace vtl {

void HUDController::Initialize(HUDRegionUpdater& hudRegionUpdater) {
    _hudRegionUpdater = &hudRegionUpdater;
}

void HUDController::RegisterHUD(HUDBase& hud) {
    _registeredHuds.emplace_back(&hud);
    _hudRegionUpdater->RegisterGroup(hud.GetHUDRegionGroup());
    hud.UpdateVisibility();
}

void HUDController::RemoveHUD(HUDBase& hud) {
    std::erase(_registeredHuds, &hud);
    if (_hudRegionUpdater) {
        _hudRegionUpdater->DeregisterGroup(hud.GetHUDRegionGroup());
    }
    hud.GetObject().Destroy();
}

void HUDController::UpdateHUDVisibility() {
    // The copy keeps the loop valid if a HUD is registered or removed during it.
    for (const auto& hud : std::vector(_registeredHuds)) {
        if (hud) {
            hud->UpdateVisibility();
        }
    }
    _hudRegionUpdater->UpdateVisibility(true);
}

} // namespace vtl
