#pragma once

#include "Engine/Base/Math.h"

#include <cstdint>
#include <random>

namespace engine {

// The engine's source of chance. Tests set the seed.
class Random {
public:
    explicit Random(std::uint64_t seed) : _generator(seed) {}

    void SetSeed(std::uint64_t seed) { _generator.seed(seed); }

    int Range(int min, int maxExclusive); // min when the range is empty
    float Range(float min, float max);    // both ends included
    float GetValue() { return Range(0.0f, 1.0f); }
    Vector3 GetPointInSphere(); // no further than 1 from the middle

private:
    std::mt19937_64 _generator;
};

} // namespace engine
