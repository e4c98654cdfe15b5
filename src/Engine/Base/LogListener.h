#pragma once

#include <functional>

namespace engine {

struct LogMessage;

// Hears every message while it lives, wherever the output goes. Called on the thread that writes, one message at a
// time; it must not log.
class LogListener {
public:
    explicit LogListener(std::function<void(const LogMessage&)> onMessage);
    ~LogListener();
    LogListener(const LogListener&) = delete;
    LogListener& operator=(const LogListener&) = delete;

private:
    std::function<void(const LogMessage&)> _onMessage;
};

} // namespace engine
