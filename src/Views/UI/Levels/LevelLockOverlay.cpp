/*
 * Shows the level icon with its tooltip text and switches between locked and unlocked looks, both
 * of which go through SetLocked.
 */
#include "Views/UI/Levels/LevelLockOverlay.h"

#include "Engine/Scene/SceneObject.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"

namespace vtl {

void LevelLockOverlay::Initialize(const XPLevelRequirement& levelRequirement, LocalizedString title,
                                  LocalizedString description) {
    _levelIconView->Initialize(levelRequirement, std::move(title), std::move(description));
    SetLocked(!levelRequirement.IsUnlocked());
}

// Ends in the unlocked look, so neither blur nor greyscale outlasts the requirement that caused
// them.
void LevelLockOverlay::Deinitialize() {
    _levelIconView->Deinitialize();
    SetLocked(false);
}

void LevelLockOverlay::SetLocked(bool isLocked) {
    _blurOverlayObject->SetActive(isLocked);
    _materialSetter->SetMaterial(isLocked ? MaterialType::UI_TransparentGreyscale : MaterialType::UI_Transparent);
}

} // namespace vtl
