#pragma once

#include "Engine/Base/Text.h"
#include "Engine/Scene/Fields.h"
#include "Foundation/Collections/RandomProvider.h"

namespace vtl {

// Bounds that a template sets: delay="1.5 ~ 4". A pick among floats may be the maximum, one among integers never is.
template <class T>
struct SerializedRange {
    T minimum{};
    T maximum{};

    T PickRandom() const { return EngineRandomProvider::GetInstance().Range(minimum, maximum); }
};

using SerializedIntRange = SerializedRange<int>;
using SerializedFloatRange = SerializedRange<float>;

template <class T>
void ReadField(const engine::FieldSource& source, SerializedRange<T>& field) {
    const auto bounds = engine::Split(source.GetText(), '~');
    if (bounds.size() != 2) {
        engine::FailField(source, "range (minimum ~ maximum)");
    }
    using engine::ReadField;
    ReadField(source.With(engine::Trim(bounds[0])), field.minimum);
    ReadField(source.With(engine::Trim(bounds[1])), field.maximum);
}

} // namespace vtl
