/*
 * Converts between the world, the camera's own space and pixels, and signs the camera on and off
 * with the graphics service. The conversions build on two values: the pixel rectangle, from the
 * target or else the screen, and half the size of the picture. For a perspective camera that half
 * size holds at distance 1 and is multiplied by the distance.
 */
#include "Engine/Graphics/Camera.h"

#include "Engine/Base/Rects.h"
#include "Engine/Graphics/Graphics.h"
#include "Engine/Scene/Application.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace engine {

void Camera::OnEnabled() {
    // Without a graphics service, as when there is no window, the camera still works for
    // conversions.
    if (auto* graphics = Application::Get().FindService<Graphics>()) {
        graphics->Add(*this);
    }
}

void Camera::OnDisabled() {
    if (auto* graphics = Application::Get().FindService<Graphics>()) {
        graphics->Remove(*this);
    }
}

void Camera::Render() {
    Application::Get().GetService<Graphics>().Draw(*this);
}

Rect Camera::GetPixelRect() const {
    const auto& facts = Application::Get().GetDevice().GetFacts();
    const float width = float(_target ? _target->GetWidth() : facts.screenWidth);
    const float height = float(_target ? _target->GetHeight() : facts.screenHeight);
    return {_viewport.x * width, _viewport.y * height, _viewport.width * width, _viewport.height * height};
}

float Camera::GetAspect() const {
    const Rect pixels = GetPixelRect();
    // An empty rectangle counts as square, which avoids a division by zero.
    return pixels.width > 0 && pixels.height > 0 ? pixels.width / pixels.height : 1;
}

LayerMask Camera::GetLayerMask() const {
    // An empty list means all layers; otherwise the mask starts empty and gathers the listed ones.
    LayerMask mask = _layers.empty() ? AllLayers : 0;
    std::ranges::for_each(_layers, [&mask](ObjectLayer layer) { mask |= ToMask(layer); });
    return mask;
}

Vector2 Camera::GetHalfSize() const {
    constexpr float Radians = std::numbers::pi_v<float> / 180;
    // With 60 degrees, the half height at distance 1 is tan(30°), about 0.577.
    const float height = _isOrthographic ? _orthographicSize : std::tan(_fieldOfView * Radians / 2);
    return {height * GetAspect(), height};
}

Matrix Camera::GetMatrix() const {
    const Vector2 half = GetHalfSize();
    // A perspective picture needs a near plane in front of the camera, so the default of -1000
    // becomes 0.1 here.
    const Matrix picture = _isOrthographic ? Matrix::Orthographic(half.x, half.y, _near, _far)
                                           : Matrix::Perspective(half.x, half.y, std::max(_near, 0.1f), _far);
    return picture * Matrix(GetTransform().GetWorld().GetInverse());
}

Rect Camera::GetVisibleArea() const {
    std::array<Vector3, 8> corners;
    auto next = corners.begin();
    // A perspective view starts as a point at the camera, so its first four corners coincide; an
    // orthographic one is a box from near to far.
    for (const float distance : {_isOrthographic ? _near : 0, _far}) {
        const Vector2 half = GetHalfSize() * (_isOrthographic ? 1 : distance);
        for (const Vector2 corner : {half, -half, Vector2(half.x, -half.y), Vector2(-half.x, half.y)}) {
            *next++ = GetTransform().ToWorld({corner, distance});
        }
    }
    return GetRectAround(corners);
}

Vector3 Camera::WorldToScreen(Vector3 point) const {
    const Rect pixels = GetPixelRect();
    const Vector3 local = GetTransform().ToLocal(point);
    const Vector2 half = GetHalfSize() * (_isOrthographic ? 1 : local.z);
    // Dividing by the half size gives -1 to 1 across the picture, then 0 to 1, then pixels. With
    // an orthographic size of 5 and a height of 600, a local y of 5 gives (1 + 1) / 2 * 600 = 600.
    return {pixels.x + (local.x / half.x + 1) / 2 * pixels.width, pixels.y + (local.y / half.y + 1) / 2 * pixels.height,
            local.z};
}

// Reverses WorldToScreen, with z as the distance from the camera. In an empty rectangle the share
// is 0, which means the left or lower edge.
Vector3 Camera::ScreenToWorld(Vector3 point) const {
    const Rect pixels = GetPixelRect();
    const Vector2 half = GetHalfSize() * (_isOrthographic ? 1 : point.z);
    const float x = pixels.width > 0 ? (point.x - pixels.x) / pixels.width : 0;
    const float y = pixels.height > 0 ? (point.y - pixels.y) / pixels.height : 0;
    return GetTransform().ToWorld({(x * 2 - 1) * half.x, (y * 2 - 1) * half.y, point.z});
}

Ray Camera::GetRay(Vector2 screenPoint) const {
    // Perspective rays all start at the camera itself, orthographic ones on the near plane.
    const float distance = _isOrthographic ? _near : 0;
    const Vector3 origin = ScreenToWorld({screenPoint.x, screenPoint.y, distance});
    const Vector3 ahead = ScreenToWorld({screenPoint.x, screenPoint.y, distance + 1}) - origin;
    // Away from the middle of a perspective picture, one unit of depth is a longer way: at the
    // upper edge with 60 degrees it is about 1.155, hence the division.
    return {origin, ahead / ahead.GetLength()};
}

} // namespace engine
