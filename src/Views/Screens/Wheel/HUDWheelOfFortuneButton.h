/*
 * Declares the wheel's HUD button, which adds its own click, setup and badge to the level-locked
 * base button.
 */
#pragma once

#include "Views/World/HUD/UnlockableFeatureXPLevelRequirementButton.h"

namespace vtl {

class HUDWheelOfFortuneButton : public UnlockableFeatureXPLevelRequirementButton {
public:
    void OnClicked() override;

private:
    void OnInitialized() override;
    void UpdateVisuals() override;
};

} // namespace vtl
