#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/Component.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

// The level of a building, on a ground that goes from red to green. Template: levels/label.
class LevelLabelView : public engine::Component {
public:
    FIELDS(engine::Component, _balloonImage, _levelLabel)

    void Initialize(int level);

private:
    engine::Ref<engine::UIImage> _balloonImage;
    engine::Ref<VTLText> _levelLabel;
};

} // namespace vtl
