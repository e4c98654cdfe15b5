#pragma once

#include "Engine/Scene/Component.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

// The level of a building; nothing for one that was never upgraded. Template: levels/label.
class LevelLabelView : public engine::Component {
public:
    FIELDS(engine::Component, _levelLabel)

    void Initialize(int level);

private:
    engine::Ref<VTLText> _levelLabel;
};

} // namespace vtl
