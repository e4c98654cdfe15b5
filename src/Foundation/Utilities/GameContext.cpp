#include "Foundation/Utilities/GameContext.h"

namespace vtl::GameContextExtensions {

std::span<const GameContext> All() {
    return engine::EnumValues<GameContext>();
}

std::span<const GameContext> None() {
    return {};
}

std::span<const GameContext> DefaultOnly() {
    return All().first(1);
}

std::span<const GameContext> AllExceptM2M() {
    return All().first(All().size() - 1); // it is the last one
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
