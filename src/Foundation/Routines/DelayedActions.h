#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Scene/Routine.h"

#include <memory>
#include <optional>
#include <vector>

namespace vtl {

// An action that is called later. The routines that wait for its time share it; it is empty once it was called or
// cancelled.
using DelayedAction = std::shared_ptr<engine::Callback<>>;

struct ActionDelay {
    float time = 0;                  // in seconds; at least a frame passes
    std::optional<float> repeatRate; // seconds between further calls; without it there are none
    bool realTime = false;           // instead of the engine's scaled time
};

// The routine that waits for the time and calls the action.
engine::Routine CallLater(DelayedAction action, ActionDelay delay);

// Actions that wait for their time, to be found by what they call. Forgets those whose routines are gone.
class DelayedActions {
public:
    DelayedAction Add(engine::Callback<> action);
    DelayedAction Find(const engine::Callback<>& action); // null if it isn't waiting
    bool Cancel(const engine::Callback<>& action);        // whether it was waiting

private:
    std::vector<std::weak_ptr<engine::Callback<>>> _actions;
};

} // namespace vtl
