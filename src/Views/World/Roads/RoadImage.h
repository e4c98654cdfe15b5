#pragma once

#include "Definitions/Roads/RoadType.h"
#include "Engine/Scene/Component.h"

namespace engine {
class UIImage;
}

namespace vtl {

class GradientFrameViewBase;
class VTLText;

// A kind of road in the interface, perhaps with a frame in its colours and with its name. See world/road-image.
class RoadImage : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Initialize(RoadType roadType); // again at any time

private:
    engine::Ref<engine::UIImage> _icon;
    engine::OptionalRef<GradientFrameViewBase> _frameView;
    engine::OptionalRef<VTLText> _nameText;
};

} // namespace vtl
