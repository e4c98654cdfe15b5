#pragma once

#include "Engine/Base/Math.h"
#include "Engine/Scene/Component.h"

namespace vtl {

class BuildingBuilderView;

// Moves the camera while the preview is dragged near an edge of the screen: the nearer, the faster.
class BuildConfirmCameraController : public engine::Component {
public:
    FIELDS(engine::Component, _areaPercentage, _velocity)

    void SetBuilderView(BuildingBuilderView* view); // or none

protected:
    void OnUpdate() override;

private:
    float GetPull(float position, float size) const; // from -1 to 1

    float _areaPercentage = 0.25f; // of the screen, at each edge
    float _velocity = 900;         // in units a second, at the very edge
    engine::Ref<BuildingBuilderView> _builderView;
};

} // namespace vtl
