#pragma once

#include "Engine/Base/Error.h"

#include <string>

namespace tests {

// What the action's error says, or "no error".
template <class Action>
std::string ErrorOf(Action action) {
    try {
        action();
    } catch (const engine::Error& error) {
        return error.what();
    }
    return "no error";
}

} // namespace tests
