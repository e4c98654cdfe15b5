#pragma once

#include "Engine/Scene/Component.h"
#include "Views/UI/Levels/LevelIconView.h"
#include "Views/UI/Tooltips/TooltipVisuals.h"

namespace vtl {

// The level at which something opens, and on a tap what that is. Template: levels/icon-with-tooltip.
class LevelIconViewWithTooltip : public engine::Component {
public:
    FIELDS(engine::Component, _levelIconView, _tooltip)
    METHODS(engine::Component, ShowTooltip)

    void Initialize(const XPLevelRequirement& levelRequirement, LocalizedString title, LocalizedString description);
    void Deinitialize();
    void UpdateVisibility() { _levelIconView->UpdateVisibility(); }
    void ShowTooltip() { _tooltip->GetTooltipDisplayHandler().Show(); }

private:
    engine::Ref<LevelIconView> _levelIconView;
    engine::Ref<TooltipTitleDescription> _tooltip;
};

} // namespace vtl
