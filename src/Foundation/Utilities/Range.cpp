/*
 * Draws random values from ranges through the shared random provider, and averages or words
 * integer ranges.
 */
#include "Foundation/Utilities/Range.h"

#include "Foundation/Localizations/Localization.h"

#include <algorithm>
#include <limits>

namespace vtl {

using engine::Decimal;

std::int32_t PickRandom(const Range<std::int32_t>& range) {
    constexpr std::int32_t largest = std::numeric_limits<std::int32_t>::max();
    // The provider's integer range leaves out its upper end, so 1 to 3 is asked for as 1 to 4.
    // Capping the maximum first keeps the addition from overflowing.
    return EngineRandomProvider::GetInstance().Range(range.minimum, std::min(range.maximum, largest - 1) + 1);
}

float PickRandom(const Range<float>& range) {
    return EngineRandomProvider::GetInstance().Range(range.minimum, range.maximum);
}

double PickRandom(const Range<double>& range) {
    return range.minimum + (range.maximum - range.minimum) * EngineRandomProvider::GetInstance().Range();
}

Decimal PickRandom(const Range<Decimal>& range) {
    return range.minimum + Decimal(EngineRandomProvider::GetInstance().Range()) * (range.maximum - range.minimum);
}

float Average(const Range<std::int32_t>& range) {
    // Widening to 64 bits keeps the sum of two large bounds from overflowing, and dividing by 2.0
    // keeps the half: 1 and 2 give 1.5.
    return float((std::int64_t(range.minimum) + range.maximum) / 2.0);
}

LocalizedString ToLocalizedString(const Range<std::int32_t>& range, bool showOne) {
    const auto times = [](std::int32_t value) { return Localization::Integer(value, NumberFormatting::TimesX); };
    if (!range.AreEqual()) {
        return Localization::Format("{0} - {1}", {times(range.minimum), times(range.maximum)});
    }
    // Only a single 1 can become empty; a single 0 still gets its text.
    return range.maximum == 1 && !showOne ? Localization::LiteralEmpty() : times(range.maximum);
}

} // namespace vtl
