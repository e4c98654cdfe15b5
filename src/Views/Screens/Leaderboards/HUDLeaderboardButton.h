#pragma once

#include "Views/World/HUD/UnlockableFeatureXPLevelRequirementButton.h"

namespace vtl {

// Whoever isn't signed in is asked to first.
class HUDLeaderboardButton : public UnlockableFeatureXPLevelRequirementButton {
public:
    void OnClicked() override;

private:
    void OnInitialized() override;
};

} // namespace vtl
