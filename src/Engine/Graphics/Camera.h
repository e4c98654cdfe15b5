#pragma once

#include "Engine/Graphics/Matrix.h"
#include "Engine/Graphics/Texture.h"
#include "Engine/Scene/SceneObject.h"

#include <memory>
#include <optional>
#include <vector>

namespace engine {

struct Ray {
    Vector3 origin;
    Vector3 direction; // of length 1
};

// Shows the world as seen from its object, along its z axis, with x to the right and y up. Places on the screen are in
// pixels from the lower left corner; their z is the distance from the camera. Works without a window too: the size of
// the screen is known from the device's facts.
class Camera : public Component {
public:
    FIELDS(Component, _order, _isOrthographic, _orthographicSize, _fieldOfView, _near, _far, _viewport, _clears,
           _background, _layers)

    void SetOrthographic(bool orthographic) { _isOrthographic = orthographic; }
    // Half the height of what is seen, in units.
    float GetOrthographicSize() const { return _orthographicSize; }
    void SetOrthographicSize(float size) { _orthographicSize = size; }

    // The part of the target it fills, in shares.
    Rect GetViewport() const { return _viewport; }
    void SetViewport(Rect viewport) { _viewport = viewport; }
    Rect GetPixelRect() const;
    float GetAspect() const; // width for a height of 1

    // Cameras with a higher order draw later.
    int GetOrder() const { return _order; }
    void SetOrder(int order) { _order = order; }
    // What it fills its part of the target with first. None: it draws over what others drew.
    std::optional<Color> GetBackground() const { return _clears ? std::optional(_background) : std::nullopt; }
    void SetBackground(std::optional<Color> background) {
        _clears = background.has_value();
        _background = background.value_or(_background);
    }
    LayerMask GetLayerMask() const;
    void SetLayers(std::vector<ObjectLayer> layers) { _layers = std::move(layers); } // none: all

    // Draws into a texture instead of the window.
    const std::shared_ptr<RenderTexture>& GetTarget() const { return _target; }
    void SetTarget(std::shared_ptr<RenderTexture> target) { _target = std::move(target); }
    // Draws at once, apart from the frame.
    void Render();

    Vector3 WorldToScreen(Vector3 point) const;
    Vector3 ScreenToWorld(Vector3 point) const;
    Ray GetRay(Vector2 screenPoint) const;
    Rect GetVisibleArea() const; // nothing outside it shows, whatever its z
    Matrix GetMatrix() const;    // from the world to the picture

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Vector2 GetHalfSize() const; // of the picture, at distance 1 if it is a perspective one

    int _order = 0;
    bool _isOrthographic = true;
    float _orthographicSize = 5;
    float _fieldOfView = 60; // from the lower to the upper edge, in degrees
    float _near = -1000;
    float _far = 1000;
    Rect _viewport{0, 0, 1, 1};
    bool _clears = true;
    Color _background = Color::Black;
    std::vector<ObjectLayer> _layers;
    std::shared_ptr<RenderTexture> _target;
};

} // namespace engine
