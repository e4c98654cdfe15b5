/*
 * Evaluates a curve through timed keys and reads such curves from text. The constructor sorts the
 * keys by time, which the search in Evaluate relies on. Evaluate first lets Wrap bring the time
 * into the range of the keys, then blends the two neighbouring keys using their values and slopes.
 * ReadField builds the keys from text and works out slopes where none are written.
 */
#include "Engine/Animation/AnimationCurve.h"

#include "Engine/Base/Text.h"
#include "Engine/Scene/Fields.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

float GetSlope(const AnimationCurve::Key& from, const AnimationCurve::Key& to) {
    return to.time > from.time ? (to.value - from.value) / (to.time - from.time) : 0;
}

} // namespace

AnimationCurve::AnimationCurve(std::vector<Key> keys, WrapMode wrapMode) : _keys(std::move(keys)), _wrapMode(wrapMode) {
    // Stable, so keys with equal times keep their given order and can form a jump.
    std::ranges::stable_sort(_keys, {}, &Key::time);
}

AnimationCurve AnimationCurve::Linear(float fromTime, float fromValue, float toTime, float toValue) {
    const float slope = GetSlope({fromTime, fromValue}, {toTime, toValue});
    return AnimationCurve({{fromTime, fromValue, slope, slope}, {toTime, toValue, slope, slope}});
}

AnimationCurve AnimationCurve::EaseInOut(float fromTime, float fromValue, float toTime, float toValue) {
    return AnimationCurve({{fromTime, fromValue}, {toTime, toValue}});
}

// Needs at least one key, which Evaluate checks beforehand. Times before the first key are clamped
// in every mode. For keys from 0 to 2, time 3.5 becomes 0.5 with PingPong, being on the way back,
// and 1.5 in a mode that repeats.
float AnimationCurve::Wrap(float time) const {
    const float begin = _keys.front().time, length = _keys.back().time - begin;
    if (_wrapMode == WrapMode::Clamp || time <= begin || length <= 0) {
        return std::clamp(time, begin, begin + length);
    }
    const float passed = std::fmod(time - begin, length);
    const bool isOnWayBack = _wrapMode == WrapMode::PingPong && std::fmod(time - begin, 2 * length) >= length;
    return begin + (isOnWayBack ? length - passed : passed);
}

float AnimationCurve::Evaluate(float time) const {
    if (_keys.empty()) {
        return 0;
    }
    time = Wrap(time);
    // Finds the first key strictly later than the time. On a jump the last of the equal keys thus
    // counts, and the length below can't be zero.
    const auto next = std::ranges::upper_bound(_keys, time, {}, &Key::time);
    if (next == _keys.begin() || next == _keys.end()) {
        return next == _keys.end() ? _keys.back().value : _keys.front().value;
    }
    const Key& a = *(next - 1);
    const Key& b = *next;
    const float length = b.time - a.time;
    const float t = (time - a.time) / length, t2 = t * t, t3 = t2 * t;
    // Cubic Hermite interpolation. Slopes are per unit of time while t runs from 0 to 1, hence the
    // factor length. Between the values 0 and 1 with flat slopes, t = 0.25 gives about 0.156.
    return (2 * t3 - 3 * t2 + 1) * a.value + (t3 - 2 * t2 + t) * length * a.out + (3 * t2 - 2 * t3) * b.value +
           (t3 - t2) * length * b.in;
}

void ReadField(const FieldSource& source, AnimationCurve& field) {
    if (source.GetText() == "EaseInOut") {
        field = AnimationCurve::EaseInOut(0, 0, 1, 1);
        return;
    }
    std::vector<AnimationCurve::Key> keys;
    std::vector<bool> isStraight;
    WrapMode wrapMode = WrapMode::Clamp;
    for (const auto part : SplitList(source.GetText())) {
        if (const auto mode = TryParseEnum<WrapMode>(part)) {
            wrapMode = *mode;
            continue;
        }
        std::vector<float> numbers;
        for (const auto number : Split(part, ' ')) {
            ReadField(source.With(number), numbers.emplace_back());
        }
        if (numbers.size() != 2 && numbers.size() != 4) {
            FailField(source.With(part), "a time and a value");
        }
        // Must be noted before the resize, which pads each key to four numbers and hides how many
        // were written.
        isStraight.push_back(numbers.size() == 2);
        numbers.resize(4);
        keys.push_back({numbers[0], numbers[1], numbers[2], numbers[3]});
    }
    // A second pass, because a slope needs the following key as well. For (0, 0), (1, 2), (3, 2)
    // the middle key gets 2 coming in and 0 going out, which makes both stretches straight.
    // Neighbours are taken in the order of the text, before the constructor sorts.
    for (std::size_t i = 0; i < keys.size(); ++i) {
        if (isStraight[i]) {
            keys[i].in = i > 0 ? GetSlope(keys[i - 1], keys[i]) : 0;
            keys[i].out = i + 1 < keys.size() ? GetSlope(keys[i], keys[i + 1]) : 0;
        }
    }
    field = AnimationCurve(std::move(keys), wrapMode);
}

} // namespace engine
