/*
 * Keeps a button in step with the level requirement of its feature. FollowRequirement stores the
 * requirement and subscribes to its two events, and each of them leads to UpdateLock, which sets
 * availability, level icon, interaction and material anew.
 */
#include "Views/World/HUD/UnlockableFeatureXPLevelRequirementButton.h"

#include "Engine/Scene/SceneObject.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Images/Materials.h"
#include "Views/UI/Levels/LevelIconViewWithTooltip.h"

namespace vtl {

void UnlockableFeatureXPLevelRequirementButton::FollowRequirement(UnlockableFeatureXPLevelRequirement& requirement,
                                                                  LocalizedString title, LocalizedString description) {
    // Stored before anything else, since UpdateLock and IsUnlocked read it without a check; they
    // may be called only after this.
    _levelRequirement = &requirement;
    Get<LevelIconViewWithTooltip>().Initialize(requirement, std::move(title), std::move(description));
    requirement.UnlockedEvent.Subscribe(this, &UnlockableFeatureXPLevelRequirementButton::UpdateLock);
    requirement.NextUnlockableFeatureChangedEvent.Subscribe(this,
                                                            &UnlockableFeatureXPLevelRequirementButton::UpdateLock);
    UpdateLock();
}

bool UnlockableFeatureXPLevelRequirementButton::IsUnlocked() const {
    return _levelRequirement->IsUnlocked();
}

void UnlockableFeatureXPLevelRequirementButton::UpdateLock() {
    // A locked feature that isn't the next one to open has no button at all.
    SetAvailable(IsUnlocked() || _levelRequirement->IsNextUnlockableFeature());
    Get<LevelIconViewWithTooltip>().UpdateVisibility();
    Get<VTLButton>().SetInteractable(IsUnlocked());
    if (IsUnlocked()) {
        Get<MaterialSetter>().ResetToDefaultMaterial();
    } else {
        Get<MaterialSetter>().SetMaterial(MaterialType::UI_TransparentGreyscale);
    }
    // Comes last, so that an override can change what was set above.
    UpdateVisuals();
}

} // namespace vtl
