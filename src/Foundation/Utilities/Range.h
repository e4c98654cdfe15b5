#pragma once

#include "Engine/Base/Decimal.h"
#include "Foundation/Collections/RandomProvider.h"
#include "Foundation/Localizations/LocalizedString.h"

#include <concepts>
#include <cstdint>
#include <string>

namespace vtl {

// All values from a lowest to a highest one, both included. With the bounds the wrong way round it isn't valid: it
// then neither holds, touches nor lies in another range.
template <class T>
struct Range {
    T minimum{};
    T maximum{};

    bool IsValid() const { return minimum <= maximum; }
    bool ContainsValue(const T& value) const { return minimum <= value && value <= maximum; }
    bool AreEqual() const { return minimum == maximum; } // whether it is a single value

    bool IsInsideRange(const Range& other) const { return other.ContainsRange(*this); }
    bool ContainsRange(const Range& other) const {
        return IsValid() && other.IsValid() && minimum <= other.minimum && other.maximum <= maximum;
    }
    bool OverlapsRange(const Range& other) const {
        return IsValid() && other.IsValid() && minimum <= other.maximum && other.minimum <= maximum;
    }

    bool operator==(const Range&) const = default;
};

// Any value of the range, its bounds included.
std::int32_t PickRandom(const Range<std::int32_t>& range);
float PickRandom(const Range<float>& range);
double PickRandom(const Range<double>& range);
engine::Decimal PickRandom(const Range<engine::Decimal>& range);

float Average(const Range<std::int32_t>& range);
template <std::floating_point T>
T Average(const Range<T>& range) {
    return range.minimum + (range.maximum - range.minimum) / 2;
}

inline bool IsPositive(const Range<std::int64_t>& range) {
    return range.minimum >= 0 && range.maximum >= 0;
}

// "x1 - x3", or "x2" for a single value. A single one isn't worth a text unless it is asked for.
LocalizedString ToLocalizedString(const Range<std::int32_t>& range, bool showOne = false);

} // namespace vtl
