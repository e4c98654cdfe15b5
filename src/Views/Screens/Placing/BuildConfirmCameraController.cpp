/*
 * Watches the drag of a building preview frame by frame. While it lasts, the pointer's distance to
 * the edges sets the pull on the camera; in the frame after its end, the preview is lifted above
 * the bar.
 */
#include "Views/Screens/Placing/BuildConfirmCameraController.h"

#include "Engine/Graphics/Camera.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"
#include "Views/World/Builders/BuildingBuilderView.h"

#include <algorithm>

namespace vtl {

void BuildConfirmCameraController::SetBuilderView(BuildingBuilderView* view) {
    _builderView = view;
    _wasDragging = false;
    // Without a view to watch, the component is switched off altogether.
    SetEnabled(view != nullptr);
}

// With a size of 1000 and a band of 0.25, the band is 250 wide. A position of 900 gives 1 - 100 /
// 250 = 0.6, a position of 50 gives -0.8, and anything between 250 and 750 gives 0.
float BuildConfirmCameraController::GetPull(float position, float size) const {
    const float band = _areaPercentage * size;
    return std::clamp(1 - (size - position) / band, 0.0f, 1.0f) - std::clamp(1 - position / band, 0.0f, 1.0f);
}

float BuildConfirmCameraController::GetHeightOfBar() const {
    const engine::Vector3 top = _bar->GetTransform().ToWorld({0, _bar->GetRect().GetTop(), 0});
    return _bar->GetCanvas()->GetCamera()->WorldToScreen(top).y;
}

void BuildConfirmCameraController::OnUpdate() {
    if (!_builderView) {
        return;
    }
    const bool isDragging = _builderView->IsDraggingPreview();
    if (isDragging) {
        PullCamera();
    } else if (_wasDragging && _builderView->GetPreviewView()) {
        // Reached only in the one update where the drag has just ended, and only if a preview is
        // left to lift.
        _builderView->LiftPreviewAbove(GetHeightOfBar());
    }
    _wasDragging = isDragging;
}

void BuildConfirmCameraController::PullCamera() {
    const engine::Vector2 screen = GetObject().GetComponentInParents<engine::Canvas>()->GetPixelSize();
    const engine::Vector2 pointer = _builderView->GetPreviewView()->GetPointerPosition();
    const engine::Vector2 pull{GetPull(pointer.x, screen.x), GetPull(pointer.y, screen.y)};
    if (pull != engine::Vector2()) {
        // Unscaled time keeps the speed the same when game time is slowed or stopped. At a full
        // pull of 1 and a velocity of 900, a frame of 0.02 seconds moves by 18.
        _builderView->Move(pointer, pull * _velocity * engine::Application::Get().GetTime().unscaledDelta);
    }
}

} // namespace vtl
