/*
 * Turns the outcome of SDK calls and tasks into log entries under the name of one adapter. A
 * caller waits with YieldOnTask, which ends whatever the outcome, and then asks HasSucceeded,
 * which logs a cancelled or failed task.
 */
#include "Model/Services/MobileServices/FirebaseUtilities.h"

#include "Engine/Scene/Waits.h"
#include "Model/Services/MobileServices/MobileSdk.h"

namespace vtl {

void FirebaseUtilities::LogWarning(std::string_view message) const {
    engine::Log::Warning("[Firebase] [{}] {}", component, message);
}

void FirebaseUtilities::LogFailure(std::string_view heading, const std::exception_ptr& exception) const {
    std::string text = "No exception";
    bool isError = false;
    try {
        // The exception is thrown again because its type can only be told by catching it. Without
        // one, the entry stays a warning that says "No exception".
        if (exception) {
            std::rethrow_exception(exception);
        }
    } catch (const FirebaseException& error) {
        text = fmt::format("Encountered FirebaseException with error code {} and message: {}", error.errorCode,
                           engine::Describe(error));
        isError = error.errorCode != FirebaseException::Unreachable;
    } catch (const std::exception& error) {
        text = "Encountered exception with message: " + engine::Describe(error);
        isError = true;
    }
    engine::Log::Write(isError ? engine::LogType::Error : engine::LogType::Warning,
                       fmt::format("[Firebase] [{}] {}\n{}", component, heading, text));
}

// A task that is still running would be logged as a failure, so the wait has to come first.
bool FirebaseUtilities::HasSucceeded(const SdkTask& task, std::string_view name) const {
    if (task.status == SdkTaskStatus::Canceled) {
        LogWarning(fmt::format("{} was cancelled!", name));
    } else if (task.status != SdkTaskStatus::RanToCompletion) {
        LogFailure(fmt::format("{} failed with the '{}' status and exception:", name, engine::ToText(task.status)),
                   task.exception);
    }
    return task.status == SdkTaskStatus::RanToCompletion;
}

// The pointer is taken by value so that the coroutine owns it. The condition refers to it across
// frames, when the caller's own pointer may be gone.
engine::Routine YieldOnTask(std::shared_ptr<const SdkTask> task) {
    co_yield engine::WaitWhile([&task] { return task->status == SdkTaskStatus::Running; });
}

} // namespace vtl
