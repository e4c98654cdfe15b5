#pragma once

#include "Engine/Base/Math.h"

#include <cstdint>
#include <memory>

namespace engine {

// The engine's source of chance. Tests set the seed.
class Random {
public:
    explicit Random(std::uint64_t seed);
    ~Random();

    int Range(int min, int maxExclusive); // min when the range is empty
    float Range(float min, float max);    // both ends included
    float GetValue() { return Range(0.0f, 1.0f); }
    Vector3 GetPointInSphere(); // no further than 1 from the middle

private:
    struct Generator; // the library behind it is too heavy for a header that everyone includes
    std::unique_ptr<Generator> _generator;
};

} // namespace engine
