#pragma once

#include "Model/Core/Animations/GameAnimationQueue.h"

#include <functional>
#include <memory>
#include <vector>

// The answers to a "show me" that need no island. Those that do are in World/ShowMe.
namespace vtl {

class PopupRequest;

// Alternatives, not steps: the first that has something to show is played. Empty ones are passed over.
AnimationBuilder GameAnimationBuilder(std::vector<AnimationBuilder> alternatives);

// Shows nothing if the function has no request. With an island, the popup opens there.
AnimationBuilder OpenPopupAnimationBuilder(std::function<std::shared_ptr<PopupRequest>(Game&)> createRequest,
                                           engine::Ref<BaseIsland> island = {});

AnimationBuilder PerformActionAnimationBuilder(std::function<void(Game&)> action);
// Shows nothing if the function has no action.
AnimationBuilder TryPerformActionAnimationBuilder(std::function<engine::Callback<>(Game&)> findAction);

} // namespace vtl
