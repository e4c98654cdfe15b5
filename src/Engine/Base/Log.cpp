#include "Engine/Base/Log.h"

#include "Engine/Base/Error.h"

#include <cstdio>
#include <mutex>

namespace engine {
namespace {

// Recursive, because whoever gets a message may log too.
std::recursive_mutex& OutputMutex() {
    static std::recursive_mutex mutex;
    return mutex;
}

LogOutput* currentOutput = nullptr;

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
}

void Exception(const std::exception& error, std::string_view where) {
    Write(LogType::Exception, Describe(error), std::string(where));
}

void CurrentException(std::string_view where) {
    Write(LogType::Exception, Describe(std::current_exception()), std::string(where));
}

} // namespace Log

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
