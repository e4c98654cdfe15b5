#include "Views/Screens/Placing/BuildConfirmCameraController.h"

#include "Engine/Interface/Canvas.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"
#include "Views/World/Builders/BuildingBuilderView.h"

#include <algorithm>

namespace vtl {

void BuildConfirmCameraController::SetBuilderView(BuildingBuilderView* view) {
    _builderView = view;
    SetEnabled(view != nullptr);
}

float BuildConfirmCameraController::GetPull(float position, float size) const {
    const float band = _areaPercentage * size;
    return std::clamp(1 - (size - position) / band, 0.0f, 1.0f) - std::clamp(1 - position / band, 0.0f, 1.0f);
}

void BuildConfirmCameraController::OnUpdate() {
    if (!_builderView || !_builderView->IsDraggingPreview()) {
        return;
    }
    const engine::Vector2 screen = GetObject().GetComponentInParents<engine::Canvas>()->GetPixelSize();
    const engine::Vector2 pointer = _builderView->GetPreviewView()->GetPointerPosition();
    const engine::Vector2 pull{GetPull(pointer.x, screen.x), GetPull(pointer.y, screen.y)};
    if (pull != engine::Vector2()) {
        _builderView->Move(pointer, pull * _velocity * engine::Application::Get().GetTime().unscaledDelta);
    }
}

} // namespace vtl
