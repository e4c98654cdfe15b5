/*
 * Runs the camera moves that keys, flings and callers ask for, one at a time. OnUpdate reads the
 * keys; OnLateUpdate calls FinishFrame, where the derived camera applies the running animation
 * through ApplyCameraAnimation. Further animations wait in a queue, and StopAnimation is the one
 * place that ends a move and starts the next. Until InitializeCameraOperator has set the timing,
 * both updates do nothing.
 */
#include "Views/World/Cameras/CameraOperatorView.h"

#include "Engine/Base/SmoothDamp.h"
#include "Engine/Input/Input.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Utilities/VTLUtilities.h"
#include "Model/Core/Time/FPSLimiter.h"
#include "Model/Core/Time/Timing.h"

#include <algorithm>
#include <cmath>

namespace vtl {
namespace {

using engine::Vector2;

// Together with the threshold below it sets how long a fling lasts, not the shape of its slowing
// down.
constexpr double VelocityReductionFactor = 0.95; // in a sixtieth of a second
constexpr double VelocityEndMagnitudeThreshold = 5;
constexpr float KeyZoomSpeed = 500 * 1.1f;
constexpr float ZoomElasticity = 0.6f;

} // namespace

void CameraOperatorView::InitializeCameraOperator(const Timing& timing, InputDisableRequestHandler& handler,
                                                  const Traits& traits) {
    _timing = &timing;
    _inputDisableRequestHandler = &handler;
    _traits = traits;
    _isSmoothing = InputCapabilitiesManager::HasMouseInput();
    handler.RegisterInputHandler(*this);
}

void CameraOperatorView::OnUpdate() {
    if (_timing && !_isInputDisabled) {
        HandleInput();
    }
}

void CameraOperatorView::OnLateUpdate() {
    if (_timing) {
        FinishFrame();
    }
}

void CameraOperatorView::OnDestroyed() {
    RequestSmoothFrames(false);
    if (_inputDisableRequestHandler) {
        _inputDisableRequestHandler->UnregisterInputHandler(*this);
    }
}

void CameraOperatorView::DisableInput() {
    _isInputDisabled = true;
    OnInputDisabled();
}

void CameraOperatorView::HandleInput() {
    const auto& application = engine::Application::Get();
    const auto& input = application.GetService<engine::Input>();
    // Q shows more, E less, and Q wins if both are held. In a frame of 0.02 seconds the zoom
    // changes by 11. When smoothing, the step is added to the target rather than to the zoom,
    // which still lags behind, so that held keys don't lose speed.
    if (input.IsHeld(engine::Key::Q) || input.IsHeld(engine::Key::E)) {
        const float speed = input.IsHeld(engine::Key::Q) ? KeyZoomSpeed : -KeyZoomSpeed;
        _zoomTarget = std::clamp((_isSmoothing ? _zoomTarget : GetZoom()) + speed * application.GetTime().scaledDelta,
                                 _traits.closestZoom, _traits.widestZoom);
        if (!_isSmoothing) {
            SetZoom(_zoomTarget);
        }
    }
    if (const Vector2 velocity = _keyboard.Update(input); velocity != Vector2()) {
        // Each frame with a key velocity starts a new fling in place of the last, so the camera
        // runs out once the velocity is zero.
        SetVelocityAnimation(velocity * _traits.panDirection);
    }
}

void CameraOperatorView::StartAnimation(const CameraAnimationBuilder& builder, bool stopQueuedAnimations) {
    if (stopQueuedAnimations) {
        StopAllAnimations();
    }
    // If the callback of a stopped animation has started another one, this one waits behind it,
    // even though the queue was to be cleared.
    _animation ? _queue.push_back(builder) : Start(builder);
}

void CameraOperatorView::Start(const CameraAnimationBuilder& builder) {
    // Position and zoom are read here and not when the animation was queued, so a queued move goes
    // on from where the one before it ended.
    _animation = std::make_unique<CameraAnimation>(*_timing, builder, GetCameraPosition(), GetZoom());
    RequestSmoothFrames(true);
}

// Whoever hears of the end may start another one.
void CameraOperatorView::StopAnimation() {
    RequestSmoothFrames(false);
    // The animation is moved out before its callback runs, so the callback finds none running and
    // can start its own. The queue goes on only if it didn't.
    if (const auto ended = std::move(_animation)) {
        ended->AnimationEnded();
    }
    if (!_animation && !_queue.empty()) {
        Start(_queue.front());
        _queue.pop_front();
    }
}

void CameraOperatorView::StopAllAnimations() {
    // Must come first, or StopAnimation would start the next one in the queue.
    _queue.clear();
    StopAnimation();
}

void CameraOperatorView::ScrollTo(const engine::SceneObject& object, float yOffset, float duration,
                                  bool stopQueuedAnimations) {
    StartAnimation(CameraAnimationBuilder(duration).SetPosition(object, yOffset), stopQueuedAnimations);
}

void CameraOperatorView::ScrollTo(std::optional<Vector2> from, Vector2 to, float duration, bool stopQueuedAnimations) {
    StartAnimation(CameraAnimationBuilder(duration).SetPosition(from, to), stopQueuedAnimations);
}

void CameraOperatorView::ZoomTo(std::optional<float> from, float to, float duration, bool stopQueuedAnimations) {
    StartAnimation(CameraAnimationBuilder(duration).SetZoom(from, to), stopQueuedAnimations);
}

void CameraOperatorView::ScrollAndZoom(std::optional<Vector2> from, Vector2 to, std::optional<float> fromZoom,
                                       float toZoom, float duration) {
    // One builder holds both, so they run together; two separate animations would run one after
    // the other.
    StartAnimation(CameraAnimationBuilder(duration).SetPosition(from, to).SetZoom(fromZoom, toZoom), true);
}

void CameraOperatorView::ScrollAndZoomTo(const engine::SceneObject& object, std::optional<float> fromZoom, float toZoom,
                                         float yOffset, float duration) {
    StartAnimation(CameraAnimationBuilder(duration).SetPosition(object, yOffset).SetZoom(fromZoom, toZoom), true);
}

void CameraOperatorView::SetVelocityAnimation(Vector2 velocity) {
    // Solves speed * 0.95^frames = 5 for the frames. A speed of 500 gives about 90 frames, or 1.5
    // seconds. A speed of 5 or less gives no positive duration, and the animation ends in the
    // first frame in which it is applied.
    const double frames =
        std::log(VelocityEndMagnitudeThreshold / velocity.GetLength()) / std::log(VelocityReductionFactor);
    StartAnimation(CameraAnimationBuilder(float(frames / 60)).SetVelocity(velocity), true);
}

bool CameraOperatorView::IsFlying() const {
    const auto velocity = _animation ? _animation->GetVelocity() : std::nullopt;
    return velocity && velocity->GetLength() >= VelocityStartMagnitudeThreshold;
}

bool CameraOperatorView::ApplyCameraAnimation() {
    if (!_animation) {
        return false;
    }
    // The zoom comes first, since it decides how near to the edge the camera may go.
    if (const auto zoom = _animation->GetZoom()) {
        SetZoom(*zoom);
    }
    if (const auto position = _animation->AdvancePosition()) {
        SetCameraPosition(*position);
    }
    if (const auto velocity = _animation->GetVelocity()) {
        // The velocity is in units of the input for a second: the frame's time makes it a
        // distance, and ScaleVelocity turns that into world units.
        SetCameraPosition(GetCameraPosition() + ScaleVelocity(*velocity * GetAnimationDeltaTime()));
    }
    // Checked after the last values are applied, so the camera reaches its end before the callback
    // runs. The result is true for this frame too.
    if (_animation->IsFinished()) {
        StopAnimation();
    }
    return true;
}

void CameraOperatorView::RequestSmoothFrames(bool wanted) {
    wanted ? FPSLimiter::PushUnlimitedFPSRequest(FPSLimitRequestSource::CameraOperator)
           : FPSLimiter::PopUnlimitedFPSRequest(FPSLimitRequestSource::CameraOperator);
}

float CameraOperatorView::GetAnimationDeltaTime() const {
    return _timing->GetDeltaTime(DeltaTimeType::Animation);
}

std::optional<float> CameraOperatorView::SpringZoomInto(float closest, float widest) const {
    // Between limits of 100 and 300, a zoom of 200 gives none and one of 340 is pulled towards
    // 300. The velocity starts from 0 at each call; nothing is kept between frames.
    const float zoom = GetZoom(), limit = std::clamp(zoom, closest, widest);
    if (zoom == limit) {
        return std::nullopt;
    }
    float velocity = 0;
    const float next = engine::SmoothDamp(zoom, limit, velocity, ZoomElasticity, GetAnimationDeltaTime());
    return next + velocity;
}

void CameraOperatorView::ResetZoomTarget() {
    // Called after the zoom was set from elsewhere; otherwise the next glide would pull it back to
    // the old target.
    _zoomTarget = GetZoom();
    _zoomVelocity = 0;
}

void CameraOperatorView::GlideToZoomTarget() {
    const float deltaTime = engine::Application::Get().GetTime().scaledDelta;
    // Once it is close enough the zoom snaps to the target, which ends the endless approach of the
    // damping.
    SetZoom(VTLUtilities::Approximately(GetZoom(), _zoomTarget)
                ? _zoomTarget
                : engine::SmoothDamp(GetZoom(), _zoomTarget, _zoomVelocity, _traits.zoomSmoothTime, deltaTime));
}

} // namespace vtl
