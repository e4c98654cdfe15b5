#include "Views/UI/Levels/LevelIconView.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

void LevelIconView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _levelText);
}

void LevelIconView::Initialize(const XPLevelRequirement& levelRequirement) {
    _levelRequirement = &levelRequirement;
    _levelText->SetLocalizedString(Localization::Integer(levelRequirement.GetUnlockLevel()));
    UpdateVisibility();
}

void LevelIconView::Deinitialize() {
    _levelRequirement = nullptr;
    UpdateVisibility();
}

void LevelIconView::UpdateVisibility() {
    GetObject().SetActive(_levelRequirement && !_levelRequirement->IsUnlocked());
}

} // namespace vtl
