#pragma once

#include "Engine/Animation/AnimationCurve.h"
#include "Engine/Scene/SceneObject.h"

#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// What a track changes of its target: its place in relation to its parent, whether it is active (from a half on), or
// whatever one of its components does with a number.
ENUM(AnimatedProperty, X, Y, Z, Rotation, RotationX, RotationY, ScaleX, ScaleY, Scale, Active, Call)

// Plays animations that have names, one at a time, and goes from one to the next by itself or when it is told. In a
// template:
//
//     <Animator state="Closed">
//         <states>
//             <state name="Closed"/>
//             <state name="Opening" length="0.8">
//                 <tracks><track target="lid" property="Rotation" curve="0 0, 0.8 70"/></tracks>
//                 <events><event time="0.5" call="OnChestOpened"/></events>
//             </state>
//         </states>
//         <transitions>
//             <transition from="Closed" to="Opening" trigger="Tapped"/>
//             <transition from="Opening" to="Closed" atEnd="true"/>
//         </transitions>
//     </Animator>
//
// A layer is a motion that repeats beside the states, as strongly as its weight says. States fade that:
//
//     <layers><layer name="Rocking" length="3"><tracks>...</tracks></layer></layers>
//     <state name="Sailing"><fades><UpdateAnimatorLayer layerName="Rocking" targetValue="1"
//     duration="2"/></fades></state>
class Animator : public Component {
public:
    // Time runs as the application scales it, times the speed; at 0 the animation stands still.
    void SetSpeed(float speed) { _speed = speed; }

    // A trigger is kept until a transition uses it.
    void SetTrigger(std::string_view name) { _set.emplace(name); }
    void ResetTrigger(std::string_view name) { SetBool(name, false); }
    void SetBool(std::string_view name, bool value);

    // Begins a state and shows its first moment at once, even at speed 0. An unknown one is logged.
    void Play(std::string_view state);
    const std::string& GetState() const { return _state; }

    FIELDS(Component, _state, _speed, _usesUnscaledTime, _states, _transitions, _layers)

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnUpdate() override;

private:
    struct Track {
        Ref<SceneObject> target;
        AnimatedProperty property = AnimatedProperty::X;
        AnimationCurve curve;
        std::string method; // for Call: of one of the target's components
        Callback<float> call;

        RECORD_FIELDS(target, property, curve, method)
    };
    struct AnimationEvent {
        float time = 0;
        Event<> call;

        RECORD_FIELDS(time, call)
    };
    struct Layer {
        std::string name;
        float length = 1;
        float weight = 0; // at 0 its tracks rest in their first moment
        std::vector<Track> tracks;
        float time = 0;

        RECORD_FIELDS(name, length, weight, tracks)
    };
    // From the weight that the layer has whenever the state begins.
    struct UpdateAnimatorLayer {
        std::string layerName;
        float targetValue = 0;
        float duration = 0;
        float startValue = 0, timer = 0;

        RECORD_FIELDS(layerName, targetValue, duration)
    };
    struct State {
        std::string name;
        float length = 0; // 0: without end
        bool loops = false;
        std::vector<Track> tracks;
        std::vector<AnimationEvent> events;
        std::vector<UpdateAnimatorLayer> fades;

        RECORD_FIELDS(name, length, loops, tracks, events, fades)
    };
    // Taken as soon as everything it names holds.
    struct Transition {
        std::string from; // empty: any
        std::string to;
        std::string trigger;
        std::string condition; // a bool that has to be set
        bool atEnd = false;    // of the state

        RECORD_FIELDS(from, to, trigger, condition, atEnd)
    };

    void FindMethod(Track& track) const;
    void Advance(State& state, float seconds);
    void AdvanceLayers(State& state, float seconds);
    bool IsReady(const Transition& transition, bool hasEnded) const;
    void TakeTransition(bool hasEnded);
    static void Apply(const Track& track, float value);

    std::string _state; // the current one; at first the one to begin with
    float _speed = 1;
    bool _usesUnscaledTime = false;
    std::vector<State> _states;
    std::vector<Transition> _transitions;
    std::vector<Layer> _layers;

    std::string _firstState; // where it begins again whenever it is enabled
    float _time = 0;
    std::set<std::string, std::less<>> _set; // triggers and bools
};

} // namespace engine
