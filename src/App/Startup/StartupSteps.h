#pragma once

#include "Engine/Scene/Routine.h"

#include <span>

namespace vtl {

class Model;

// One piece of work behind the splash. Each fills the same share of the bar and sees to its own time limit.
struct StartupStep {
    enum class Needs {
        Nothing, // the model is there only if the session is restarted
        Model,   // and no game runs
        Game,
    };

    const char* name;
    Needs needs;
    engine::Routine (*process)(Model* model);
};

// In their order.
std::span<const StartupStep> GetStartupSteps();

} // namespace vtl
