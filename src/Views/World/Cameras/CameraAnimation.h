#pragma once

#include "Engine/Animation/AnimationCurve.h"
#include "Engine/Base/Callback.h"
#include "Engine/Base/Math.h"
#include "Engine/Base/Ref.h"

#include <optional>
#include <variant>

namespace engine {
class SceneObject;
}

namespace vtl {

class Timing;

// Where a camera looks that is sent to the object: the middle of its collider, or else of its picture.
engine::Vector2 GetBoundsCenter(const engine::SceneObject& object);

// Describes a move of a camera. It goes to a place, follows something or runs out, whichever was set last, and may zoom
// meanwhile. Without a value to start from it starts where the camera is when its turn comes; without a curve it eases
// in and out.
class CameraAnimationBuilder {
public:
    using Curve = std::optional<engine::AnimationCurve>;

    // In seconds. Without one it goes on until it is stopped.
    explicit CameraAnimationBuilder(std::optional<float> duration = {}) : _duration(duration) {}

    CameraAnimationBuilder& SetPosition(std::optional<engine::Vector2> from, engine::Vector2 to, Curve curve = {});
    // To the middle of its collider or sprite.
    CameraAnimationBuilder& SetPosition(const engine::SceneObject& object, float yOffset, Curve curve = {});
    CameraAnimationBuilder& SetFollowTarget(const engine::SceneObject& target, engine::Vector2 offset = {});
    // In the units of the camera's input for a second.
    CameraAnimationBuilder& SetVelocity(engine::Vector2 velocity, Curve curve = {});
    CameraAnimationBuilder& SetZoom(std::optional<float> from, float to, Curve curve = {});
    // Hears whether the time was up. Not called if its turn never came.
    CameraAnimationBuilder& SetFinishedCallback(engine::Callback<bool> callback);

private:
    friend class CameraAnimation;

    template <class T>
    struct Lerp {
        std::optional<T> from;
        T to;
        Curve curve;
    };
    struct Follow {
        engine::Ref<const engine::SceneObject> target;
        engine::Vector2 offset;
    };
    struct RunOut : Lerp<engine::Vector2> {};

    std::optional<float> _duration;
    std::variant<std::monostate, Lerp<engine::Vector2>, Follow, RunOut> _move;
    std::optional<Lerp<float>> _zoom;
    engine::Callback<bool> _finishedCallback;
};

// Such a move while it runs, at the speed of the animation clock, which may itself be set back under way. What it
// doesn't change it has no value for.
class CameraAnimation {
public:
    CameraAnimation(const Timing& timing, CameraAnimationBuilder plan, engine::Vector2 position, float zoom);

    float GetProgressPercentage() const; // above 1 once the time is up
    bool IsFinished() const { return GetProgressPercentage() >= 1; }

    // Once a frame: whoever follows comes nearer with every call.
    std::optional<engine::Vector2> AdvancePosition();
    std::optional<engine::Vector2> GetVelocity() const; // while it runs out, in units of the input for a second
    std::optional<float> GetZoom() const;
    void AnimationEnded() const;

private:
    template <class T>
    T Evaluate(const CameraAnimationBuilder::Lerp<T>& lerp, T start) const;

    const Timing& _timing;
    CameraAnimationBuilder _plan;
    double _startTime;
    engine::Vector2 _position; // at the start, or how far it has followed
    float _startZoom;
};

} // namespace vtl
