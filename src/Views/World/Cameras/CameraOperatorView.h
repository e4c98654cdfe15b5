#pragma once

#include "Engine/Scene/Component.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"
#include "Views/World/Cameras/CameraAnimation.h"
#include "Views/World/Cameras/KeyboardPanning.h"

#include <deque>
#include <memory>
#include <optional>

namespace vtl {

// What the cameras of island and world map share: keys, flings, and animations that run one after the other. A larger
// zoom shows more. Disabling the input stops no animation.
class CameraOperatorView : public engine::Component, public IInputHandler {
public:
    static constexpr float VelocityStartMagnitudeThreshold = 30; // below it nothing is flung

    virtual engine::Vector2 GetCameraPosition() const = 0;
    virtual void SetCameraPosition(engine::Vector2 position) = 0;
    virtual float GetZoom() const = 0;
    virtual void SetZoom(float zoom) = 0;

    bool IsAnimating() const { return _animation != nullptr; }
    bool IsFlying() const; // flung, and still so fast that one sees it
    // Takes the place of all others, or waits for its turn.
    void StartAnimation(const CameraAnimationBuilder& builder, bool stopQueuedAnimations);
    void StopAnimation(); // the next one starts
    void StopAllAnimations();

    void ScrollTo(const engine::SceneObject& object, float yOffset, float duration, bool stopQueuedAnimations);
    void ScrollTo(std::optional<engine::Vector2> from, engine::Vector2 to, float duration, bool stopQueuedAnimations);
    void ZoomTo(std::optional<float> from, float to, float duration, bool stopQueuedAnimations);
    void ScrollAndZoom(std::optional<engine::Vector2> from, engine::Vector2 to, std::optional<float> fromZoom,
                       float toZoom, float duration);
    void ScrollAndZoomTo(const engine::SceneObject& object, std::optional<float> fromZoom, float toZoom, float yOffset,
                         float duration);
    // A fling: the faster, the longer it runs out.
    void SetVelocityAnimation(engine::Vector2 velocity);

    bool IsInputDisabled() const { return _isInputDisabled; }
    InputHandlerFlags GetFlags() const override { return _traits.flags; }
    void EnableInput() override { _isInputDisabled = false; }
    void DisableInput() override;

protected:
    struct Traits {
        InputHandlerFlags flags;
        engine::Vector2 panDirection; // 1 where a velocity is that of a finger, -1 where it is that of the camera
        float zoomSmoothTime;
        float closestZoom, widestZoom; // that keys reach
    };

    void InitializeCameraOperator(const Timing& timing, InputDisableRequestHandler& handler, const Traits& traits);
    void OnUpdate() override;
    void OnLateUpdate() override;
    void OnDestroyed() override;

    virtual void HandleInput();     // once a frame, unless it is disabled
    virtual void FinishFrame() = 0; // after all that moves, before it is drawn
    virtual engine::Vector2 ScaleVelocity(engine::Vector2 velocity) const = 0; // from input to world
    virtual void OnInputDisabled() {}

    bool ApplyCameraAnimation(); // whether there was one
    static void RequestSmoothFrames(bool wanted);
    float GetAnimationDeltaTime() const;
    // A step of the spring that pulls the zoom back between the limits; none if it is there.
    std::optional<float> SpringZoomInto(float closest, float widest) const;

    // With a mouse the zoom glides to a target, because wheel and keys come in steps.
    bool IsSmoothing() const { return _isSmoothing; }
    void ResetZoomTarget();
    void GlideToZoomTarget();
    float _zoomTarget = 0;
    float _zoomVelocity = 0;

private:
    void Start(const CameraAnimationBuilder& builder);

    engine::Ref<const Timing> _timing;
    engine::Ref<InputDisableRequestHandler> _inputDisableRequestHandler;
    Traits _traits{};
    std::unique_ptr<CameraAnimation> _animation;
    std::deque<CameraAnimationBuilder> _queue;
    KeyboardPanning _keyboard;
    bool _isSmoothing = false;
    bool _isInputDisabled = false;
};

} // namespace vtl
