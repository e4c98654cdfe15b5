#pragma once

#include "Engine/Interface/RectTransform.h"

namespace vtl {

class BuildingBuilderView;

// Moves the camera while the preview is dragged near an edge of the screen: the nearer, the faster. One that is let go
// behind the bar is brought out.
class BuildConfirmCameraController : public engine::Component {
public:
    FIELDS(engine::Component, _bar, _areaPercentage, _velocity)

    void SetBuilderView(BuildingBuilderView* view); // or none

protected:
    void OnUpdate() override;

private:
    void PullCamera();
    float GetPull(float position, float size) const; // from -1 to 1
    float GetHeightOfBar() const;                    // in pixels from the lower edge of the screen

    engine::Ref<engine::RectTransform> _bar;
    float _areaPercentage = 0.25f; // of the screen, at each edge
    float _velocity = 900;         // in units a second, at the very edge
    engine::Ref<BuildingBuilderView> _builderView;
    bool _wasDragging = false;
};

} // namespace vtl
