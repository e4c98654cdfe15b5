/*
 * Keeps one tally of living model parts for the whole process, by game context and kind, which
 * registering raises, unregistering lowers and GetCounts reports under readable ids.
 */
#include "Model/Core/Game/ModelCounter.h"

#include <utility>

namespace vtl::ModelCounter {
namespace {

// No service of the application, which some of what is counted may outlast.
std::map<std::pair<GameContext, std::string>, int>& GetAlive() {
    static std::map<std::pair<GameContext, std::string>, int> alive;
    return alive;
}

} // namespace

void RegisterInstance(std::string_view kind, GameContext context) {
    ++GetAlive()[{context, std::string(kind)}];
}

void UnregisterInstance(std::string_view kind, GameContext context) {
    // A count that falls to zero keeps its entry, so GetCounts goes on listing that id with 0.
    --GetAlive()[{context, std::string(kind)}];
}

std::string GetId(std::string_view kind, GameContext context) {
    return (context == GameContext::Default ? "" : engine::ToText(context)) + std::string(kind);
}

std::map<std::string, int> GetCounts() {
    std::map<std::string, int> counts;
    for (const auto& [part, count] : GetAlive()) {
        counts[GetId(part.second, part.first)] = count;
    }
    return counts;
}

} // namespace vtl::ModelCounter
