#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Scene/Application.h"

namespace vtl {

// What the phone itself asks the player, in front of the game: whether it may notify, say, or for a rating. Whoever
// lets it ask tells so here.
struct SystemQuestions {
    static SystemQuestions& Get() { return engine::Application::Get().GetOrAddService<SystemQuestions>(); }

    engine::Event<> AskedEvent;
    engine::Event<> AnsweredEvent;
};

} // namespace vtl
