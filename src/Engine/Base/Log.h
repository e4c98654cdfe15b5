#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/Event.h"

#include <fmt/core.h>

#include <exception>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

namespace engine {

ENUM(LogType, Error, Assert, Warning, Log, Exception)

struct LogMessage {
    LogType type;
    std::string text;
    std::string trace; // where it came from, for exceptions the causes; may be empty
};

// The log. Messages of game classes begin with the class name in square brackets. Callable from any thread.
namespace Log {

void Write(LogType type, std::string text, std::string trace = {});

// A failure that was caught at a boundary: the frame goes on.
void CurrentException(std::string_view where = {});

template <class... A>
void Info(fmt::format_string<A...> text, A&&... arguments) {
    Write(LogType::Log, fmt::format(text, std::forward<A>(arguments)...));
}
template <class... A>
void Warning(fmt::format_string<A...> text, A&&... arguments) {
    Write(LogType::Warning, fmt::format(text, std::forward<A>(arguments)...));
}
template <class... A>
void Error(fmt::format_string<A...> text, A&&... arguments) {
    Write(LogType::Error, fmt::format(text, std::forward<A>(arguments)...));
}

} // namespace Log

// Where messages go while it lives: by default to the standard error stream. The latest one gets them all.
class LogOutput {
public:
    LogOutput();
    virtual ~LogOutput();
    LogOutput(const LogOutput&) = delete;
    LogOutput& operator=(const LogOutput&) = delete;

    // Called on the thread that writes, one message at a time.
    virtual void OnMessage(const LogMessage& message);

private:
    LogOutput* _previous;
};

// Calls a function that must not stop its caller: a failure is logged with the place's name. Returns whether it
// went well.
template <class Function>
bool Guard(std::string_view where, Function&& function) {
    try {
        function();
        return true;
    } catch (...) {
        Log::CurrentException(where);
        return false;
    }
}

// Raises an event of the engine: a handler that fails is logged and the others are still called.
template <class Mutex, class... A>
void RaiseGuarded(std::string_view where, const BasicEvent<Mutex, A...>& event, std::type_identity_t<A>... arguments) {
    event.ForEachHandler([&](const auto& handler) { Guard(where, [&] { handler(arguments...); }); });
}

} // namespace engine
