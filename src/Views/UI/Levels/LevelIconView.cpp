/*
 * Shows the level of a requirement for as long as that is locked. Initialize and Deinitialize set
 * or drop the requirement, and both leave it to UpdateVisibility to switch the object on or off.
 */
#include "Views/UI/Levels/LevelIconView.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

void LevelIconView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _levelText, _saysLevel);
}

void LevelIconView::Initialize(const XPLevelRequirement& levelRequirement) {
    _levelRequirement = &levelRequirement;
    const LocalizedString level = Localization::Integer(levelRequirement.GetUnlockLevel());
    _levelText->SetLocalizedString(_saysLevel ? Localization::Format(Localization::Key("level_x"), {level}) : level);
    UpdateVisibility();
}

void LevelIconView::Deinitialize() {
    _levelRequirement = nullptr;
    UpdateVisibility();
}

void LevelIconView::UpdateVisibility() {
    // The requirement isn't watched here, so an unlock shows at the next call. Without a
    // requirement the object is hidden.
    GetObject().SetActive(_levelRequirement && !_levelRequirement->IsUnlocked());
}

} // namespace vtl
