/*
 * Waits and calls actions that can be found and cancelled meanwhile. The waiting routine owns the
 * action and the table only watches it, so cancelling means emptying the shared callback.
 */
#include "Foundation/Routines/DelayedActions.h"

#include "Foundation/Routines/Package/Utilities.h"

namespace vtl {

using Routines::Utilities::YieldSeconds;

// The action may cancel itself or start anew while it runs, so a copy is called.
engine::Routine CallLater(DelayedAction action, ActionDelay delay) {
    co_yield YieldSeconds(delay.time, delay.realTime);
    // With time 2 and rate 5, calls come after about 2, 7 and 12 seconds, until the action is
    // found empty after a wait.
    while (*action && delay.repeatRate) {
        const auto called = *action;
        called();
        co_yield YieldSeconds(*delay.repeatRate, delay.realTime);
    }
    // Emptied before the call, so that an action which invokes itself again is not found as still
    // waiting and gets a new entry.
    const auto called = std::exchange(*action, nullptr);
    called();
}

DelayedAction DelayedActions::Add(engine::Callback<> action) {
    std::erase_if(_actions, [](const auto& waiting) { return waiting.expired(); });
    auto added = std::make_shared<engine::Callback<>>(std::move(action));
    _actions.push_back(added);
    return added;
}

DelayedAction DelayedActions::Find(const engine::Callback<>& action) {
    for (const auto& candidate : _actions) {
        // A cancelled action may still be held by its sleeping routine; the check for empty skips
        // it.
        if (auto waiting = candidate.lock(); waiting && *waiting && *waiting == action) {
            return waiting;
        }
    }
    return nullptr;
}

bool DelayedActions::Cancel(const engine::Callback<>& action) {
    const auto waiting = Find(action);
    if (waiting) {
        *waiting = nullptr;
    }
    return waiting != nullptr;
}

} // namespace vtl
