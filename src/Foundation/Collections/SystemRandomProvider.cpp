/*
 * Turns the seeded generator's output into ranged numbers; an empty integer range draws nothing.
 */
#include "Foundation/Collections/SystemRandomProvider.h"

namespace vtl {

int SystemRandomProvider::Range(int minInclusive, int maxExclusive) {
    // 64 bits hold spans wider than int. From 3 to 7, a draw of 10 gives 3 + 10 % 4 = 5.
    const std::int64_t count = std::int64_t(maxExclusive) - minInclusive;
    return count <= 0 ? minInclusive : int(minInclusive + std::int64_t(_rng()) % count);
}

float SystemRandomProvider::Range(float minInclusive, float maxInclusive) {
    return (maxInclusive - minInclusive) * Range() + minInclusive;
}

float SystemRandomProvider::Range() {
    return float(_rng() / double(std::mt19937::max()));
}

} // namespace vtl
