#include "Engine/Base/Random.h"

#include <random>

namespace engine {

struct Random::Generator : std::mt19937_64 {
    using std::mt19937_64::mt19937_64;
};

Random::Random(std::uint64_t seed) : _generator(std::make_unique<Generator>(seed)) {}
Random::~Random() = default;

int Random::Range(int min, int maxExclusive) {
    if (maxExclusive <= min) {
        return min;
    }
    const auto count = std::uint64_t(std::int64_t(maxExclusive) - min);
    // 64 random bits over at most 2^32 values: the unevenness is too small to ever show.
    return int(min + std::int64_t((*_generator)() % count));
}

float Random::Range(float min, float max) {
    constexpr std::uint64_t Steps = (1u << 24) - 1;
    const float share = float((*_generator)() >> 40) / float(Steps);
    return min + (max - min) * share;
}

Vector3 Random::GetPointInSphere() {
    // About every second point of a cube lies in the sphere.
    Vector3 point;
    do {
        point = {Range(-1.0f, 1.0f), Range(-1.0f, 1.0f), Range(-1.0f, 1.0f)};
    } while (point.GetLength() > 1);
    return point;
}

} // namespace engine
