#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/UIText.h"

namespace vtl {

// The first thing a player sees: the game's name over a town, which the play button leads into.
class StartScreen : public engine::Component {
public:
    FIELDS(engine::Component, _version, _animator)
    METHODS(engine::Component, OnPlayClicked, OnBackClicked)

    void OnPlayClicked() { Go("Play"); }
    void OnBackClicked() { Go("Back"); }

protected:
    void OnStart() override;

private:
    void Go(std::string_view trigger);

    engine::Ref<engine::UIText> _version;
    engine::Ref<engine::Animator> _animator;
};

} // namespace vtl
