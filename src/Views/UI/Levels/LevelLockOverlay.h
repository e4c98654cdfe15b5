#pragma once

#include "Engine/Scene/Component.h"
#include "Views/UI/Images/Materials.h"
#include "Views/UI/Levels/LevelIconViewWithTooltip.h"

namespace vtl {

// Veils a panel that opens at a level, and the graphics of its MaterialSetter. Template:
// levels/lock-overlay.
class LevelLockOverlay : public engine::Component {
public:
    FIELDS(engine::Component, _levelIconView, _blurOverlayObject, _materialSetter)

    void Initialize(const XPLevelRequirement& levelRequirement, LocalizedString title, LocalizedString description);
    void Deinitialize();

private:
    void SetLocked(bool isLocked);

    engine::Ref<LevelIconViewWithTooltip> _levelIconView;
    engine::Ref<engine::SceneObject> _blurOverlayObject;
    engine::Ref<MaterialSetter> _materialSetter;
};

} // namespace vtl
