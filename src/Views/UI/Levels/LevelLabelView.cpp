/*
 * Shows the level as a localized number and switches the object off for zero or less.
 */
#include "Views/UI/Levels/LevelLabelView.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"

namespace vtl {

void LevelLabelView::Initialize(int level) {
    GetObject().SetActive(level > 0);
    _levelLabel->SetLocalizedString(Localization::Integer(level));
}

} // namespace vtl
