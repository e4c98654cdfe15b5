/*
 * Reads tiles from text and writes them back, steps between tiles, and turns points between tiles
 * into the tiles below them. Moves towards NW and NE lower u and v, those towards SE and SW raise
 * them.
 */
#include "Foundation/Grid/GridIndex.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Numbers.h"
#include "Engine/Base/Text.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

namespace vtl {

GridIndex GridIndex::Parse(std::string_view text) {
    constexpr std::string_view brackets = "()[]{}";
    // The limit matters for a text of nothing but brackets, where substr would throw for a start
    // past the end.
    const std::size_t begin = std::min(text.find_first_not_of(brackets), text.size());
    text = text.substr(begin, text.find_last_not_of(brackets) + 1 - begin);
    const auto parts = engine::Split(text, ',');
    if (parts.size() != 2) {
        throw engine::Error("valueString does not contain two entries.");
    }
    const auto u = engine::ParseInt32(parts[0]), v = engine::ParseInt32(parts[1]);
    if (!u || !v) {
        // Names the first entry that could not be read.
        throw engine::Error(fmt::format("'{}' is not a whole number.", parts[u ? 1 : 0]));
    }
    return {*u, *v};
}

GridIndex GridIndex::GetNeighbour(Direction direction) const {
    const auto has = [&](Direction wanted) { return (direction & wanted) != Direction::None; };
    return WithOffset(has(Direction::NW)   ? -1
                      : has(Direction::SE) ? 1
                                           : 0,
                      has(Direction::NE)   ? -1
                      : has(Direction::SW) ? 1
                                           : 0);
}

bool GridIndex::IsNeighbour(GridIndex other) const {
    const GridIndex step = other - *this;
    // The same tile gives 0 and a diagonal one 2, so neither is a neighbour.
    return std::abs(step.u) + std::abs(step.v) == 1;
}

Direction GridIndex::GetSingleMoveDirection(GridIndex to) const {
    // A difference in v counts only when u is equal: from (3,4) to (5,1) is SE.
    if (to.u != u) {
        return to.u < u ? Direction::NW : Direction::SE;
    }
    if (to.v != v) {
        return to.v < v ? Direction::NE : Direction::SW;
    }
    return Direction::None;
}

std::string ToText(GridIndex index) {
    return fmt::format("({},{})", index.u, index.v);
}

GridPoint GridPoint::Lerp(GridPoint a, GridPoint b, float t) {
    return a + (b - a) * std::clamp(t, 0.0f, 1.0f);
}

GridIndex GridPoint::ToIndex() const {
    // Rounds down, since a plain cast would turn -0.5 into tile 0 instead of the invalid -1.
    return {std::int32_t(std::floor(u)), std::int32_t(std::floor(v))};
}

std::string ToText(GridPoint point) {
    return fmt::format("({}, {})", point.u, point.v);
}

} // namespace vtl
