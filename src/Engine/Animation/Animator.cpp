#include "Engine/Animation/Animator.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"

#include <algorithm>

namespace engine {

void Animator::SetBool(std::string_view name, bool value) {
    if (value) {
        _set.emplace(name);
    } else if (const auto found = _set.find(name); found != _set.end()) {
        _set.erase(found);
    }
}

void Animator::OnCreated() {
    _firstState = _state;
    for (State& state : _states) {
        for (Track& track : state.tracks) {
            if (track.property != AnimatedProperty::Call) {
                continue;
            }
            MethodFinder finder(track.method);
            for (const auto& component : track.target->GetComponents()) {
                component->VisitMethods(finder);
            }
            track.call = finder.withNumber;
            if (!track.call) {
                Log::Error("The animator of '{}' found no method '{}'.", GetObject().GetName(), track.method);
            }
        }
    }
}

void Animator::OnEnabled() {
    if (!_state.empty()) {
        Play(std::string(_state));
    }
}

void Animator::OnDisabled() {
    _state = _firstState;
    _set.clear();
}

const Animator::State* Animator::FindState(std::string_view name) const {
    const auto found = std::ranges::find(_states, name, &State::name);
    return found == _states.end() ? nullptr : &*found;
}

void Animator::Play(std::string_view name) {
    const State* state = FindState(name);
    if (!state) {
        Log::Error("The animator of '{}' has no state '{}'.", GetObject().GetName(), name);
        return;
    }
    _state = state->name;
    _time = 0;
    Advance(*state, 0);
}

void Animator::OnUpdate() {
    const State* state = FindState(_state);
    if (!state || _speed == 0) {
        return;
    }
    const FrameTime& time = Application::Get().GetTime();
    Advance(*state, (_usesUnscaledTime ? time.unscaledDelta : time.scaledDelta) * _speed);
    if (_state == state->name) { // an event may have begun another one
        TakeTransition(state->length > 0 && _time >= state->length);
    }
}

void Animator::Advance(const State& state, float seconds) {
    const float from = state.loops && _time >= state.length ? 0 : _time;
    _time = state.length > 0 ? std::min(from + seconds, state.length) : from + seconds;
    const float to = _time;
    for (const Track& track : state.tracks) {
        Apply(track, track.curve.Evaluate(to));
    }
    const bool hasEnded = state.length > 0 && to >= state.length;
    for (const AnimationEvent& event : state.events) {
        if (event.time >= from && (event.time < to || (hasEnded && from < to))) {
            RaiseGuarded("Animator", event.call);
        }
    }
}

bool Animator::IsReady(const Transition& transition, bool hasEnded) const {
    return (transition.from.empty() || transition.from == _state) &&
           (transition.trigger.empty() || _set.contains(transition.trigger)) &&
           (transition.condition.empty() || _set.contains(transition.condition)) &&
           (transition.absentCondition.empty() || !_set.contains(transition.absentCondition)) &&
           (!transition.atEnd || hasEnded);
}

void Animator::TakeTransition(bool hasEnded) {
    const auto ready =
        std::ranges::find_if(_transitions, [&](const Transition& each) { return IsReady(each, hasEnded); });
    if (ready != _transitions.end()) {
        ResetTrigger(ready->trigger);
        Play(ready->to);
    }
}

void Animator::Apply(const Track& track, float value) {
    SceneObject* target = track.target.Get();
    if (!target) {
        return;
    }
    Transform& transform = target->GetTransform();
    Vector3 place = transform.GetLocalPosition(), degrees = transform.GetLocalDegrees(),
            scale = transform.GetLocalScale();
    switch (track.property) {
    case AnimatedProperty::X:
        place.x = value;
        break;
    case AnimatedProperty::Y:
        place.y = value;
        break;
    case AnimatedProperty::Z:
        place.z = value;
        break;
    case AnimatedProperty::Rotation:
        degrees.z = value;
        break;
    case AnimatedProperty::ScaleX:
        scale.x = value;
        break;
    case AnimatedProperty::ScaleY:
        scale.y = value;
        break;
    case AnimatedProperty::Scale:
        scale = {value, value, scale.z};
        break;
    case AnimatedProperty::Active:
        target->SetActive(value >= 0.5f);
        return;
    case AnimatedProperty::Call:
        track.call(value);
        return;
    }
    transform.SetLocalPosition(place);
    transform.SetLocalDegrees(degrees);
    transform.SetLocalScale(scale);
}

} // namespace engine
