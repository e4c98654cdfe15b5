/*
 * Registers the level views under their class names. A new component of this folder needs a line
 * here, with a name that no other one uses.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Levels/LevelIconView.h"
#include "Views/UI/Levels/LevelIconViewWithTooltip.h"
#include "Views/UI/Levels/LevelLabelView.h"
#include "Views/UI/Levels/LevelLockOverlay.h"

namespace vtl {

void AddLevelsComponents(engine::ComponentRegistry& registry) {
    registry.Add<LevelIconView>("LevelIconView");
    registry.Add<LevelIconViewWithTooltip>("LevelIconViewWithTooltip");
    registry.Add<LevelLabelView>("LevelLabelView");
    registry.Add<LevelLockOverlay>("LevelLockOverlay");
}

} // namespace vtl
