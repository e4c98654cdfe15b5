#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Ref.h"

#include <functional>
#include <memory>
#include <optional>

namespace vtl {

class BaseIsland;
class Game;
class IGridObject;

// Where the game leads the player, and what it does there.
struct AnimationData {
    engine::Ref<BaseIsland> island;          // is opened first
    bool isOnWorldMap = false;               // or else the open island is closed
    std::shared_ptr<IGridObject> gridObject; // the camera goes there
    engine::Callback<> action;               // comes last
};

// Looks at the game when its turn has come. Empty if there is nothing to show then.
using AnimationBuilder = std::function<std::optional<AnimationData>(Game&)>;

// The answer to a "show me" on its way to the screen. At most one waits: the latest.
class GameAnimationQueue {
public:
    engine::Event<> AnimationEnqueuedEvent;

    void PlayAnimation(AnimationBuilder builder) {
        _pending = std::move(builder);
        AnimationEnqueuedEvent.Raise();
    }
    void PlayAnimation(AnimationData data) {
        PlayAnimation([data = std::move(data)](Game&) { return data; });
    }

    bool HasPendingAnimation() const { return bool(_pending); }
    AnimationBuilder TakePendingAnimationBuilder() { return std::exchange(_pending, nullptr); } // may be empty
    void ClearQueue() { _pending = nullptr; }

private:
    AnimationBuilder _pending;
};

} // namespace vtl
