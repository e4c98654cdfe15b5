/*
 * Supplies fixed selections of game contexts as spans, which own nothing and so must point to
 * storage that outlives the call, and gives contexts their short names.
 */
#include "Foundation/Utilities/GameContext.h"

#include <vector>

namespace vtl::GameContextExtensions {

std::span<const GameContext> All() {
    return engine::EnumValues<GameContext>();
}

std::span<const GameContext> None() {
    return {};
}

std::span<const GameContext> DefaultOnly() {
    // Relies on Default being declared first in the enumeration.
    return All().first(1);
}

std::span<const GameContext> AllExceptM2M() {
    // Static, since the returned span points into this vector; it is built on the first call and
    // shared by later ones.
    static const std::vector<GameContext> Contexts = [] {
        std::vector<GameContext> contexts(All().begin(), All().end());
        std::erase(contexts, GameContext::MissionToMarsEvent);
        return contexts;
    }();
    return Contexts;
}

std::string Abbreviate(GameContext context) {
    switch (context) {
    case GameContext::EventIslandEvent:
        return "EI";
    case GameContext::LeaderboardEventIslandEvent:
        return "LEI";
    case GameContext::GoldPassEventIslandEvent:
        return "GPEI";
    case GameContext::MissionToMarsEvent:
        return "M2M";
    default:
        return engine::ToText(context);
    }
}

} // namespace vtl::GameContextExtensions
