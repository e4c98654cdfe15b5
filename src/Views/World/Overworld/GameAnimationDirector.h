#pragma once

#include "Engine/Scene/Component.h"
#include "Engine/Scene/Routine.h"
#include "Model/Core/Animations/GameAnimationQueue.h"

namespace vtl {

class InputDisableRequestHandler;
class OverworldManagerView;

// Plays what the GameAnimationQueue is given: closes the popups, travels, moves the camera and acts. Meanwhile there
// is no input and nobody else's popup opens. A new animation replaces the running one; tutorials come before both.
class GameAnimationDirector : public engine::Component {
public:
    // Plays what has been waiting.
    void Initialize(Game& game, OverworldManagerView& overworldManagerView,
                    InputDisableRequestHandler& inputDisableRequestHandler);
    bool IsPlaying() const { return !_animationRoutine.IsOver(); }

private:
    void TryPlay();
    engine::Routine AnimationRoutine(AnimationData data);
    engine::Routine Travel(AnimationData data);

    Game* _game = nullptr;
    engine::Ref<OverworldManagerView> _overworldManagerView;
    engine::Ref<InputDisableRequestHandler> _inputDisableRequestHandler;
    engine::Routine _animationRoutine;
};

} // namespace vtl
