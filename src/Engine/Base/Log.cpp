#include "Engine/Base/Log.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/LogListener.h"

#include <cstdio>
#include <mutex>
#include <vector>

namespace engine {
namespace {

// Recursive, because whoever gets a message may log too.
std::recursive_mutex& OutputMutex() {
    static std::recursive_mutex mutex;
    return mutex;
}

LogOutput* currentOutput = nullptr;
std::vector<const std::function<void(const LogMessage&)>*> logListeners;

void Print(const LogMessage& message) {
    const auto line = fmt::format("{}: {}{}{}\n", ToText(message.type), message.text,
                                  message.trace.empty() ? "" : "\n    ", message.trace);
    std::fwrite(line.data(), 1, line.size(), stderr);
}

} // namespace

namespace Log {

void Write(LogType type, std::string text, std::string trace) {
    const LogMessage message{type, std::move(text), std::move(trace)};
    const std::scoped_lock lock(OutputMutex());
    if (currentOutput) {
        currentOutput->OnMessage(message);
    } else {
        Print(message);
    }
    for (const auto* listener : logListeners) {
        (*listener)(message);
    }
}

void Exception(const std::exception& error, std::string_view where) {
    Write(LogType::Exception, Describe(error), std::string(where));
}

void CurrentException(std::string_view where) {
    Write(LogType::Exception, Describe(std::current_exception()), std::string(where));
}

} // namespace Log

LogListener::LogListener(std::function<void(const LogMessage&)> onMessage) : _onMessage(std::move(onMessage)) {
    const std::scoped_lock lock(OutputMutex());
    logListeners.push_back(&_onMessage);
}

LogListener::~LogListener() {
    const std::scoped_lock lock(OutputMutex());
    std::erase(logListeners, &_onMessage);
}

LogOutput::LogOutput() {
    const std::scoped_lock lock(OutputMutex());
    _previous = currentOutput;
    currentOutput = this;
}

LogOutput::~LogOutput() {
    const std::scoped_lock lock(OutputMutex());
    currentOutput = _previous;
}

void LogOutput::OnMessage(const LogMessage& message) {
    Print(message);
}

} // namespace engine
