#include "Model/Core/Game/ModelCounter.h"

#include "Engine/Scene/Application.h"

#include <utility>

namespace vtl::ModelCounter {
namespace {

// A service of the application. What outlives that isn't counted any more.
struct Counts {
    std::map<std::pair<GameContext, std::string>, int> alive;
};

void Add(std::string_view kind, GameContext context, int change) {
    if (engine::Application::IsRunning()) {
        engine::Application::Get().GetOrAddService<Counts>().alive[{context, std::string(kind)}] += change;
    }
}

} // namespace

void RegisterInstance(std::string_view kind, GameContext context) {
    Add(kind, context, 1);
}

void UnregisterInstance(std::string_view kind, GameContext context) {
    Add(kind, context, -1);
}

std::string GetId(std::string_view kind, GameContext context) {
    return (context == GameContext::Default ? "" : engine::ToText(context)) + std::string(kind);
}

std::map<std::string, int> GetCounts() {
    std::map<std::string, int> counts;
    for (const auto& [part, count] : engine::Application::Get().GetOrAddService<Counts>().alive) {
        counts[GetId(part.second, part.first)] = count;
    }
    return counts;
}

} // namespace vtl::ModelCounter
