#pragma once

#include "Foundation/Localizations/LocalizedString.h"
#include "Views/World/HUD/HUDButton.h"

namespace vtl {

class UnlockableFeatureXPLevelRequirement;

// The button of a feature that opens at a level. While it is the next to open it stands there under a veil, with its
// level. Its template has a hud/level-lock in its body.
class UnlockableFeatureXPLevelRequirementButton : public HUDButton {
protected:
    // The texts are those of its tooltip.
    void FollowRequirement(UnlockableFeatureXPLevelRequirement& requirement, LocalizedString title,
                           LocalizedString description);
    bool IsUnlocked() const;
    virtual void UpdateVisuals() {} // at first, and whenever it may have been unlocked

private:
    void UpdateLock();

    engine::Ref<UnlockableFeatureXPLevelRequirement> _levelRequirement;
};

} // namespace vtl
