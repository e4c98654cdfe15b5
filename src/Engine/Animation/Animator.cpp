#include "Engine/Animation/Animator.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"

#include <algorithm>
#include <cmath>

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
    const auto findMethod = [this](Track& track) { FindMethod(track); };
    for (State& state : _states) {
        std::ranges::for_each(state.tracks, findMethod);
    }
    for (Layer& layer : _layers) {
        std::ranges::for_each(layer.tracks, findMethod);
    }
}

void Animator::FindMethod(Track& track) const {
    if (track.property != AnimatedProperty::Call) {
        return;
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

void Animator::OnEnabled() {
    if (!_state.empty()) {
        Play(std::string(_state));
    }
}

void Animator::OnDisabled() {
    _state = _firstState;
    _set.clear();
}

Animator::State* Animator::FindState(std::string_view name) {
    const auto found = std::ranges::find(_states, name, &State::name);
    return found == _states.end() ? nullptr : &*found;
}

Animator::Layer* Animator::FindLayer(std::string_view name) {
    const auto found = std::ranges::find(_layers, name, &Layer::name);
    return found == _layers.end() ? nullptr : &*found;
}

void Animator::Play(std::string_view name) {
    State* state = FindState(name);
    if (!state) {
        Log::Error("The animator of '{}' has no state '{}'.", GetObject().GetName(), name);
        return;
    }
    _state = state->name;
    _time = 0;
    for (UpdateAnimatorLayer& fade : state->fades) {
        const Layer* layer = FindLayer(fade.layerName);
        fade.startValue = layer ? layer->weight : 0;
        fade.timer = 0;
    }
    Advance(*state, 0);
}

void Animator::OnUpdate() {
    State* state = FindState(_state);
    if (!state || _speed == 0) {
        return;
    }
    const FrameTime& time = Application::Get().GetTime();
    Advance(*state, (_usesUnscaledTime ? time.unscaledDelta : time.scaledDelta) * _speed);
    if (_state == state->name) { // an event may have begun another one
        TakeTransition(state->length > 0 && _time >= state->length);
    }
}

void Animator::Advance(State& state, float seconds) {
    const float from = state.loops && _time >= state.length ? 0 : _time;
    _time = state.length > 0 ? std::min(from + seconds, state.length) : from + seconds;
    const float to = _time;
    for (const Track& track : state.tracks) {
        Apply(track, track.curve.Evaluate(to));
    }
    AdvanceLayers(state, seconds);
    const bool hasEnded = state.length > 0 && to >= state.length;
    for (const AnimationEvent& event : state.events) {
        if (event.time >= from && (event.time < to || (hasEnded && from < to))) {
            RaiseGuarded("Animator", event.call);
        }
    }
}

void Animator::AdvanceLayers(State& state, float seconds) {
    for (UpdateAnimatorLayer& fade : state.fades) {
        fade.timer += seconds;
        if (Layer* layer = FindLayer(fade.layerName)) {
            const float share = fade.timer < fade.duration ? fade.timer / fade.duration : 1;
            layer->weight = std::lerp(fade.startValue, fade.targetValue, share);
        }
    }
    for (Layer& layer : _layers) {
        layer.time = layer.length > 0 ? std::fmod(layer.time + seconds, layer.length) : 0;
        for (const Track& track : layer.tracks) {
            Apply(track, std::lerp(track.curve.Evaluate(0), track.curve.Evaluate(layer.time), layer.weight));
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
    case AnimatedProperty::RotationX:
        degrees.x = value;
        break;
    case AnimatedProperty::RotationY:
        degrees.y = value;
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
