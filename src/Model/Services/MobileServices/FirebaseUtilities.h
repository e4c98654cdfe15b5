#pragma once

#include "Engine/Base/Log.h"
#include "Engine/Scene/Routine.h"

#include <exception>
#include <memory>
#include <string>
#include <string_view>

namespace vtl {

struct SdkTask;

// The log of one adapter of the mobile services.
struct FirebaseUtilities {
    void LogWarning(std::string_view message) const;
    // With its causes. Only a server that can't be reached is no more than a warning.
    void LogFailure(std::string_view heading, const std::exception_ptr& exception) const;

    // Whether it went well.
    template <class Function>
    bool Try(std::string_view action, Function function) const {
        try {
            function();
            return true;
        } catch (const std::exception&) {
            LogFailure(std::string(action) + " failed with exception:", std::current_exception());
            return false;
        }
    }
    // Of a task that has ended; logs why not.
    bool HasSucceeded(const SdkTask& task, std::string_view name) const;

    std::string_view component;
};

engine::Routine YieldOnTask(std::shared_ptr<const SdkTask> task);

} // namespace vtl
