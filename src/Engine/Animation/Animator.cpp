/*
 * Drives the tracks of one state at a time along its curves, with repeating layers laid over them.
 * Each update finds the current state by its name and moves the time on. It then applies the
 * state's tracks, fades and applies the layers, raises the events passed on the way, and last
 * takes at most one transition. Triggers and bools share one set of names. Layers move only while
 * there is a current state, since its step carries them along.
 */
#include "Engine/Animation/Animator.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

template <class T>
T* FindByName(std::vector<T>& things, std::string_view name) {
    const auto found = std::ranges::find(things, name, &T::name);
    return found == things.end() ? nullptr : &*found;
}

// Reads the whole place, changes what belongs to the property and writes everything back. Scale
// stands in the table twice, so the loop must not stop at the first match; it sets x and y and
// leaves z.
void SetPlace(Transform& transform, AnimatedProperty property, float value) {
    using enum AnimatedProperty;
    Vector3 position = transform.GetLocalPosition(), degrees = transform.GetLocalDegrees(),
            scale = transform.GetLocalScale();
    const std::pair<AnimatedProperty, float*> numbers[] = {
        {X, &position.x},        {Y, &position.y},        {Z, &position.z},   {Rotation, &degrees.z},
        {RotationX, &degrees.x}, {RotationY, &degrees.y}, {ScaleX, &scale.x}, {ScaleY, &scale.y},
        {Scale, &scale.x},       {Scale, &scale.y},
    };
    for (const auto& [each, number] : numbers) {
        if (each == property) {
            *number = value;
        }
    }
    transform.SetLocalPosition(position);
    transform.SetLocalDegrees(degrees);
    transform.SetLocalScale(scale);
}

} // namespace

void Animator::SetBool(std::string_view name, bool value) {
    if (value) {
        _set.emplace(name);
    } else if (const auto found = _set.find(name); found != _set.end()) {
        _set.erase(found);
    }
}

void Animator::OnCreated() {
    // OnDisabled puts this name back, so it has to be taken before Play overwrites _state.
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
        // Play assigns _state, so it gets a view of a copy.
        Play(std::string(_state));
    }
}

void Animator::OnDisabled() {
    _state = _firstState;
    _set.clear();
}

void Animator::Play(std::string_view name) {
    State* state = FindByName(_states, name);
    if (!state) {
        Log::Error("The animator of '{}' has no state '{}'.", GetObject().GetName(), name);
        return;
    }
    _state = state->name;
    _time = 0;
    // Fades start from the weights of this moment, so a state that cuts off another's fade goes on
    // without a jump.
    for (UpdateAnimatorLayer& fade : state->fades) {
        const Layer* layer = FindByName(_layers, fade.layerName);
        fade.startValue = layer ? layer->weight : 0;
        fade.timer = 0;
    }
    // A step of 0 applies the first values but raises no events; one at time 0 comes with the
    // first step that moves.
    Advance(*state, 0);
}

void Animator::OnUpdate() {
    State* state = FindByName(_states, _state);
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
    // A looping state stops exactly at its end for one step, so that atEnd can hold, and starts
    // from 0 in the next. With length 0.8, a step of 0.2 from 0.7 ends at 0.8, and the 0.1 left
    // over is dropped.
    const float from = state.loops && _time >= state.length ? 0 : _time;
    _time = state.length > 0 ? std::min(from + seconds, state.length) : from + seconds;
    // An event may call Play, which resets _time, so the events are compared with a copy.
    const float to = _time;
    for (const Track& track : state.tracks) {
        Apply(track, track.curve.Evaluate(to));
    }
    AdvanceLayers(state, seconds);
    const bool hasEnded = state.length > 0 && to >= state.length;
    for (const AnimationEvent& event : state.events) {
        // The start of a step counts and its end doesn't, so an event at 0.5 is raised in the step
        // from 0.5 to 0.6, not in the one from 0.4 to 0.5. The last step also takes those at the
        // end or later. A state that rests at its end has from equal to to and raises nothing
        // again.
        if (event.time >= from && (event.time < to || (hasEnded && from < to))) {
            RaiseGuarded("Animator", event.call);
        }
    }
}

void Animator::AdvanceLayers(State& state, float seconds) {
    for (UpdateAnimatorLayer& fade : state.fades) {
        fade.timer += seconds;
        if (Layer* layer = FindByName(_layers, fade.layerName)) {
            // From 0.4 to 1 in 2 seconds, the weight is 0.7 after one. A duration of 0 gives the
            // target at once.
            const float share = fade.timer < fade.duration ? fade.timer / fade.duration : 1;
            layer->weight = std::lerp(fade.startValue, fade.targetValue, share);
        }
    }
    // Layers come after the state's tracks, and in order, so the last one to write a property
    // wins; they don't add up.
    for (Layer& layer : _layers) {
        layer.time = layer.length > 0 ? std::fmod(layer.time + seconds, layer.length) : 0;
        for (const Track& track : layer.tracks) {
            Apply(track, std::lerp(track.curve.Evaluate(0), track.curve.Evaluate(layer.time), layer.weight));
        }
    }
}

// Whatever the transition leaves empty counts as fulfilled. Trigger and condition are looked up in
// the same set; only the trigger is removed on use.
bool Animator::IsReady(const Transition& transition, bool hasEnded) const {
    return (transition.from.empty() || transition.from == _state) &&
           (transition.trigger.empty() || _set.contains(transition.trigger)) &&
           (transition.condition.empty() || _set.contains(transition.condition)) && (!transition.atEnd || hasEnded);
}

void Animator::TakeTransition(bool hasEnded) {
    const auto ready =
        std::ranges::find_if(_transitions, [&](const Transition& each) { return IsReady(each, hasEnded); });
    if (ready != _transitions.end()) {
        // Comes before Play, so that a trigger set by a Call track of the new state isn't lost.
        ResetTrigger(ready->trigger);
        Play(ready->to);
    }
}

void Animator::Apply(const Track& track, float value) {
    SceneObject* target = track.target.Get();
    if (!target) {
        return;
    }
    if (track.property == AnimatedProperty::Active) {
        target->SetActive(value >= 0.5f);
    } else if (track.property == AnimatedProperty::Call) {
        track.call(value);
    } else {
        SetPlace(target->GetTransform(), track.property, value);
    }
}

} // namespace engine
