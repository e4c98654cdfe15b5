/*
 * Finds related directions by looking a single direction up in a clockwise circle of four and
 * counting steps from there. The turning functions differ only in that number, and the pairwise
 * tests compare with their results. Sets are handled by their bits, and mirroring a set takes it
 * apart first.
 */
#include "Foundation/Grid/Direction.h"

#include "Engine/Base/Log.h"

#include <algorithm>
#include <array>

namespace vtl {

namespace {

// Clockwise.
constexpr std::array Circle{Direction::NE, Direction::SE, Direction::SW, Direction::NW};

// The single direction that stands so many steps further round the circle.
Direction Turn(Direction direction, std::size_t steps, std::string_view operation) {
    const auto found = std::ranges::find(Circle, direction);
    if (found == Circle.end()) {
        engine::Log::Warning("Missing {} case for '{}'", operation, engine::ToText(direction));
        return Direction::None;
    }
    // The remainder wraps round the end: the opposite of NW is at (3 + 2) % 4 = 1, which is SE.
    return Circle[(std::size_t(found - Circle.begin()) + steps) % Circle.size()];
}

} // namespace

std::span<const Direction> GetOrdinalDirections() {
    static constexpr std::array directions{Direction::NW, Direction::NE, Direction::SE, Direction::SW};
    return directions;
}

Direction Opposite(Direction direction) {
    return direction == Direction::None ? direction : Turn(direction, 2, "Opposite");
}

Direction Next(Direction direction) {
    return Turn(direction, 1, "Next");
}

Direction Previous(Direction direction) {
    return Turn(direction, 3, "Previous");
}

Direction Mirror(Direction direction) {
    const bool isNorthEastOrSouthWest = direction == Direction::NE || direction == Direction::SW;
    // NE to NW and SW to SE are one step back, the other two one step on.
    return Turn(direction, isNorthEastOrSouthWest ? 3 : 1, "Mirror");
}

bool IsOpposite(Direction a, Direction b) {
    return b == Opposite(a);
}

bool IsNext(Direction a, Direction b) {
    return b == Next(a);
}

bool IsPrevious(Direction a, Direction b) {
    return b == Previous(a);
}

bool IsNextOrPrevious(Direction a, Direction b) {
    return IsNext(a, b) || IsPrevious(a, b);
}

bool IsOneWay(Direction direction) {
    return std::ranges::find(Circle, direction) != Circle.end();
}

Direction Invert(Direction directions) {
    // The complement also sets the bits above the four directions, so these are masked off: 1
    // gives 14.
    return ~directions & Direction::NW_SW_SE_NE;
}

Direction Flip(Direction directions) {
    Direction flipped = Direction::None;
    // Mirror takes single directions only, so the set goes through it bit by bit: NW_SE becomes
    // SW_NE.
    for (const Direction direction : Circle) {
        if ((directions & direction) != Direction::None) {
            flipped |= Mirror(direction);
        }
    }
    return flipped;
}

} // namespace vtl
