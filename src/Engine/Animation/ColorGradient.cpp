/*
 * Finds a colour for a time by searching the colour keys and the alpha keys separately and joining
 * the two results. The search relies on sorted keys, which reading from text provides; whoever
 * fills the lists directly has to keep that order.
 */
#include "Engine/Animation/ColorGradient.h"

#include "Engine/Scene/Fields.h"

#include <algorithm>

namespace engine {
namespace {

Color Mix(const Color& from, const Color& to, float share) {
    const auto mix = [share](float a, float b) { return a + (b - a) * share; };
    return {mix(from.r, to.r), mix(from.g, to.g), mix(from.b, to.b), mix(from.a, to.a)};
}

// Between the keys around the time, or the nearest one at the ends.
template <class Key, class Value>
Color FindColor(const std::vector<Key>& keys, float time, Value value) {
    if (keys.empty()) {
        return Color::White;
    }
    // The first key after the time. Of several keys at the same time the last one counts from
    // there on, which makes a hard step. The divisor below can't be 0, because next is later than
    // the time and before isn't.
    const auto next = std::ranges::upper_bound(keys, time, {}, &Key::time);
    if (next == keys.begin() || next == keys.end()) {
        return value(next == keys.end() ? keys.back() : keys.front());
    }
    const Key& before = *(next - 1);
    return Mix(value(before), value(*next), (time - before.time) / (next->time - before.time));
}

} // namespace

Color ColorGradient::Evaluate(float time) const {
    const Color color = FindColor(colorKeys, time, [](const ColorKey& key) { return key.color; });
    // Alpha keys pass through the same search as white colours, of which only the alpha is used.
    const Color alpha = FindColor(alphaKeys, time, [](const AlphaKey& key) { return Color(1, 1, 1, key.alpha); });
    return color.WithAlpha(alpha.a);
}

void ReadField(const FieldSource& source, ColorGradient& field) {
    field = {};
    for (const auto part : SplitList(source.GetText())) {
        const auto space = part.find(' ');
        if (space == std::string_view::npos) {
            FailField(source.With(part), "a time and a colour, or a time and an alpha");
        }
        float time = 0;
        ReadField(source.With(part.substr(0, space)), time);
        const auto value = source.With(part.substr(space + 1));
        // Only the '#' tells a colour key from an alpha key, so both kinds may be mixed in any
        // order.
        if (value.GetText().starts_with('#')) {
            ReadField(value, field.colorKeys.emplace_back(time).color);
        } else {
            ReadField(value, field.alphaKeys.emplace_back(time).alpha);
        }
    }
    // Stable, so that keys at the same time stay as written and a step keeps its direction.
    std::ranges::stable_sort(field.colorKeys, {}, &ColorGradient::ColorKey::time);
    std::ranges::stable_sort(field.alphaKeys, {}, &ColorGradient::AlphaKey::time);
}

} // namespace engine
