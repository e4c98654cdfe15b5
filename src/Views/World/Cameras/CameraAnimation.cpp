/*
 * Turns the plan of a camera move into a position, a velocity and a zoom for the current frame.
 * The builder stores the plan; CameraAnimation takes it over with the start time and the camera's
 * state. Progress comes from the clock at each call, so the getters can be asked repeatedly, while
 * AdvancePosition moves a follower on.
 */
#include "Views/World/Cameras/CameraAnimation.h"

#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Interface/Collider.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"
#include "Model/Core/Time/Timing.h"

#include <algorithm>

namespace vtl {
namespace {

using engine::Vector2;

// Depends on the frame rate: after 10 frames 0.9^10, about 35 percent of the way, is still left if
// the target stands still.
constexpr float FollowShare = 0.1f; // of the way, in each frame

} // namespace

// A disabled collider is passed over. An object with neither collider nor sprite yields its own
// position.
Vector2 GetBoundsCenter(const engine::SceneObject& object) {
    if (const auto* collider = object.GetComponent<engine::Collider>(); collider && collider->IsEnabled()) {
        return collider->GetBounds().GetCenter();
    }
    const auto* renderer = object.GetComponent<engine::SpriteRenderer>();
    return renderer ? renderer->GetBounds().GetCenter() : object.GetTransform().GetPosition().GetXY();
}

CameraAnimationBuilder& CameraAnimationBuilder::SetPosition(std::optional<Vector2> from, Vector2 to, Curve curve) {
    _move = Lerp<Vector2>{from, to, std::move(curve)};
    return *this;
}

CameraAnimationBuilder& CameraAnimationBuilder::SetPosition(const engine::SceneObject& object, float yOffset,
                                                            Curve curve) {
    return SetPosition(std::nullopt, GetBoundsCenter(object) + Vector2{0, yOffset}, std::move(curve));
}

CameraAnimationBuilder& CameraAnimationBuilder::SetFollowTarget(const engine::SceneObject& target, Vector2 offset) {
    _move = Follow{&target, offset};
    return *this;
}

CameraAnimationBuilder& CameraAnimationBuilder::SetVelocity(Vector2 velocity, Curve curve) {
    // A fling is a Lerp from the velocity to zero, so Evaluate slows it down like any other value.
    _move = RunOut{{velocity, {}, std::move(curve)}};
    return *this;
}

CameraAnimationBuilder& CameraAnimationBuilder::SetZoom(std::optional<float> from, float to, Curve curve) {
    _zoom = Lerp<float>{from, to, std::move(curve)};
    return *this;
}

CameraAnimationBuilder& CameraAnimationBuilder::SetFinishedCallback(engine::Callback<bool> callback) {
    _finishedCallback = std::move(callback);
    return *this;
}

CameraAnimation::CameraAnimation(const Timing& timing, CameraAnimationBuilder plan, Vector2 position, float zoom)
    : _timing(timing),
      _plan(std::move(plan)),
      _startTime(engine::Application::Get().GetTime().unscaled),
      _position(position),
      _startZoom(zoom) {}

float CameraAnimation::GetProgressPercentage() const {
    // Without a duration the progress stays 0, so the move never finishes by itself. A duration of
    // 0 or less counts as done at once. At a scale of 1, 0.6 of 1.2 seconds give 0.5.
    if (!_plan._duration) {
        return 0;
    }
    const double elapsed = engine::Application::Get().GetTime().unscaled - _startTime;
    const double scale = _timing.GetTimeScale(DeltaTimeType::Animation);
    return *_plan._duration > 0 ? float(elapsed * scale) / *_plan._duration : 1;
}

template <class T>
T CameraAnimation::Evaluate(const CameraAnimationBuilder::Lerp<T>& lerp, T start) const {
    static const auto Ease = engine::AnimationCurve::EaseInOut(0, 0, 1, 1);
    // Progress passes 1 in the last frame, and a curve may overshoot; the clamp makes the move end
    // exactly on its target. Halfway from 10 to 20 the default curve gives 15.
    const float share = std::clamp((lerp.curve ? *lerp.curve : Ease).Evaluate(GetProgressPercentage()), 0.0f, 1.0f);
    const T from = lerp.from.value_or(start);
    return from + (lerp.to - from) * share;
}

std::optional<Vector2> CameraAnimation::AdvancePosition() {
    if (const auto* follow = std::get_if<CameraAnimationBuilder::Follow>(&_plan._move)) {
        if (follow->target) {
            const Vector2 target = follow->target->GetTransform().GetPosition().GetXY() + follow->offset;
            // Only a follower changes _position. For a Lerp it must stay the start value, or the
            // way would be measured from a new place in each frame.
            _position += (target - _position) * FollowShare;
        }
        return _position;
    }
    const auto* lerp = std::get_if<CameraAnimationBuilder::Lerp<Vector2>>(&_plan._move);
    return lerp ? std::optional(Evaluate(*lerp, _position)) : std::nullopt;
}

std::optional<Vector2> CameraAnimation::GetVelocity() const {
    const auto* runOut = std::get_if<CameraAnimationBuilder::RunOut>(&_plan._move);
    return runOut ? std::optional(Evaluate<Vector2>(*runOut, {})) : std::nullopt;
}

std::optional<float> CameraAnimation::GetZoom() const {
    return _plan._zoom ? std::optional(Evaluate(*_plan._zoom, _startZoom)) : std::nullopt;
}

void CameraAnimation::AnimationEnded() const {
    // Stopping a move early reports false, since its progress is still below 1.
    if (_plan._finishedCallback) {
        _plan._finishedCallback(IsFinished());
    }
}

} // namespace vtl
