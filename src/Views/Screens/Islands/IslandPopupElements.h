#pragma once

#include "Definitions/Islands/SurfaceType.h"
#include "Engine/Scene/Component.h"
#include "Foundation/SceneObjects/InstancePool.h"

namespace engine {
class UIImage;
}

namespace vtl {

class VTLText;

// How much of an island is of one kind of ground.
class IslandPopupSurfaceTypeElement : public engine::Component, public IObjectPoolElement {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Initialize(SurfaceType type, float share);
    void Deinitialize() override {}

private:
    engine::Ref<VTLText> _label;
    engine::Ref<engine::UIImage> _icon;
};

} // namespace vtl
