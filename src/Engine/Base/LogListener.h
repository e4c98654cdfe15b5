#pragma once

#include <functional>
#include <string_view>

namespace engine {

struct LogMessage;

// Hears every message while it lives, wherever the output goes. Called on the thread that writes, one message at a
// time; it must not log.
class LogListener {
public:
    using Handler = std::function<void(const LogMessage& message, bool isUnhandled)>;

    explicit LogListener(Handler onMessage);
    ~LogListener();
    LogListener(const LogListener&) = delete;
    LogListener& operator=(const LogListener&) = delete;

private:
    Handler _onMessage;
};

namespace Log {

// In place of CurrentException where the frame loop itself catches a failure, because no code of the game did.
void UnhandledException(std::string_view where);

} // namespace Log

// The frame loop's own Guard.
template <class Function>
bool GuardUnhandled(std::string_view where, Function&& function) {
    try {
        function();
        return true;
    } catch (...) {
        Log::UnhandledException(where);
        return false;
    }
}

} // namespace engine
