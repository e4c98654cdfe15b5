/*
 * Sets up and clears a level icon and its tooltip together. Hiding the icon follows the
 * requirement and leaves the tooltip's contents alone.
 */
#include "Views/UI/Levels/LevelIconViewWithTooltip.h"

namespace vtl {

void LevelIconViewWithTooltip::Initialize(const XPLevelRequirement& levelRequirement, LocalizedString title,
                                          LocalizedString description) {
    _levelIconView->Initialize(levelRequirement);
    _tooltip->Initialize({std::move(title), std::move(description)});
}

void LevelIconViewWithTooltip::Deinitialize() {
    _levelIconView->Deinitialize();
    _tooltip->Deinitialize();
}

} // namespace vtl
