#pragma once

#include "Engine/Base/Enum.h"

#include <vector>

namespace engine {

class FieldSource;

// What a curve does after its last key.
ENUM(WrapMode, Clamp, Loop, PingPong)

// A number that changes with time, smoothly from key to key.
class AnimationCurve {
public:
    struct Key {
        float time = 0, value = 0;
        float in = 0, out = 0; // how fast the value changes on arriving and on leaving
    };

    AnimationCurve() = default; // 0 at all times
    explicit AnimationCurve(std::vector<Key> keys, WrapMode wrapMode = WrapMode::Clamp);

    static AnimationCurve Linear(float fromTime, float fromValue, float toTime, float toValue);
    // Begins and ends at rest.
    static AnimationCurve EaseInOut(float fromTime, float fromValue, float toTime, float toValue);

    float Evaluate(float time) const;

    WrapMode GetWrapMode() const { return _wrapMode; }

private:
    float Wrap(float time) const;

    std::vector<Key> _keys;
    WrapMode _wrapMode = WrapMode::Clamp;
};

// Keys of time and value, joined by straight lines, or with the speeds on arriving and leaving: "0 0, 0.3 1.2 0 0, 1
// 1". A wrap mode may follow: "0 0, 1 360, Loop". EaseInOut alone goes from 0 to 1.
void ReadField(const FieldSource& source, AnimationCurve& field);

} // namespace engine
