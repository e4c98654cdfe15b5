/*
 * Forwards every draw to the running application's generator, so picks made here and other users
 * of that generator advance one shared sequence.
 */
#include "Foundation/Collections/RandomProvider.h"

#include "Engine/Scene/Application.h"

namespace vtl {

// Built on the first call; it holds no numbers of its own.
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

} // namespace vtl
