#pragma once

#include "Foundation/Collections/RandomProvider.h"

#include <cstdint>
#include <random>

namespace vtl {

// Gives the same numbers for the same seed, on every device and in every version: layouts are made again from it.
class SystemRandomProvider : public IRandomProvider {
public:
    explicit SystemRandomProvider(int seed) : _rng(std::uint32_t(seed)) {}

    int Range(int minInclusive, int maxExclusive) override;
    float Range(float minInclusive, float maxInclusive) override;
    float Range() override;

private:
    std::mt19937 _rng;
};

} // namespace vtl
