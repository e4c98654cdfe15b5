/*
 * Makes builders that decide what to show only when they are run with the game. Each returns data
 * whose action is carried out later, or nothing, which lets GameAnimationBuilder go on to its next
 * alternative.
 */
#include "Model/Core/Animations/AnimationBuilders.h"

#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"

namespace vtl {

AnimationBuilder GameAnimationBuilder(std::vector<AnimationBuilder> alternatives) {
    return [alternatives = std::move(alternatives)](Game& game) -> std::optional<AnimationData> {
        for (const AnimationBuilder& alternative : alternatives) {
            // Later alternatives aren't even called once one has answered, so their order is their
            // priority.
            if (auto data = alternative ? alternative(game) : std::nullopt) {
                return data;
            }
        }
        return std::nullopt;
    };
}

AnimationBuilder OpenPopupAnimationBuilder(std::function<std::shared_ptr<PopupRequest>(Game&)> createRequest,
                                           engine::Ref<BaseIsland> island) {
    return [createRequest = std::move(createRequest),
            island = std::move(island)](Game& game) -> std::optional<AnimationData> {
        const auto request = createRequest(game);
        if (!request) {
            return std::nullopt;
        }
        // Keeps the request alive until the action runs; the game is held by reference and must
        // outlive it.
        return AnimationData{.island = island,
                             .action = [&game, request] { game.Get<PopupManager>().RequestInActiveSequence(request); }};
    };
}

AnimationBuilder PerformActionAnimationBuilder(std::function<void(Game&)> action) {
    // Always has an answer, so alternatives listed after it never get a turn.
    return
        [action = std::move(action)](Game& game) { return AnimationData{.action = [&game, action] { action(game); }}; };
}

AnimationBuilder TryPerformActionAnimationBuilder(std::function<engine::Callback<>(Game&)> findAction) {
    return [findAction = std::move(findAction)](Game& game) {
        // The search happens now, the found action later.
        const engine::Callback<> action = findAction(game);
        return action ? std::optional(AnimationData{.action = action}) : std::nullopt;
    };
}

} // namespace vtl
