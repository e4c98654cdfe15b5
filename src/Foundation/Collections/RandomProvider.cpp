#include "Foundation/Collections/RandomProvider.h"

#include "Engine/Scene/Application.h"

namespace vtl {

EngineRandomProvider& EngineRandomProvider::GetInstance() {
    static EngineRandomProvider instance;
    return instance;
}

int EngineRandomProvider::Range(int minInclusive, int maxExclusive) {
    return engine::Application::Get().GetRandom().Range(minInclusive, maxExclusive);
}

float EngineRandomProvider::Range(float minInclusive, float maxInclusive) {
    return engine::Application::Get().GetRandom().Range(minInclusive, maxInclusive);
}

float EngineRandomProvider::Range() {
    return engine::Application::Get().GetRandom().GetValue();
}

int SystemRandomProvider::Range(int minInclusive, int maxExclusive) {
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
