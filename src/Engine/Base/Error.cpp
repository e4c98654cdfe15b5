/*
 * Joins the message of a failure and those of its causes into one text, such as "Load failed <-
 * File missing", by two functions that call each other until a failure has no cause or isn't an
 * Error.
 */
#include "Engine/Base/Error.h"

#include <utility>

namespace engine {

Error::Error(const std::string& message, std::exception_ptr cause)
    : std::runtime_error(message),
      _cause(std::move(cause)) {}

std::string Describe(const std::exception& error) {
    std::string text = error.what();
    if (const auto* ours = dynamic_cast<const Error*>(&error); ours && ours->GetCause()) {
        text += " <- " + Describe(ours->GetCause());
    }
    return text;
}

std::string Describe(const std::exception_ptr& error) {
    if (!error) {
        return {};
    }
    try {
        // The exception behind the pointer can only be examined by throwing and catching it again.
        std::rethrow_exception(error);
    } catch (const std::exception& known) {
        return Describe(known);
    } catch (...) {
        return "unknown failure";
    }
}

} // namespace engine
