#pragma once

#include "Engine/Scene/Component.h"

namespace vtl {

class VTLText;
class XPLevelRequirement;

// The level at which something opens. Hidden once the player has it.
class LevelIconView : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Initialize(const XPLevelRequirement& levelRequirement);
    void Deinitialize();
    void UpdateVisibility();

private:
    engine::Ref<VTLText> _levelText;
    bool _saysLevel = false; // "Level 6" in place of the number alone
    engine::Ref<const XPLevelRequirement> _levelRequirement;
};

} // namespace vtl
