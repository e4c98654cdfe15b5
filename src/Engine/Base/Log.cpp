/*
 * Hands each log message to the latest output, or to the standard error stream if there is none,
 * and then to the listeners. All ways of writing end in Deliver, whose lock also guards the
 * registration of outputs and listeners. The two functions for exceptions must be called inside a
 * catch block, since they describe the exception being handled.
 */
#include "Engine/Base/Log.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/LogListener.h"

#include <algorithm>
#include <cstdio>
#include <mutex>
#include <vector>

namespace engine {
namespace {

// Recursive, because whoever gets a message may log too.
std::recursive_mutex& OutputMutex() {
    // Created on first use, so it is ready whoever asks for it first.
    static std::recursive_mutex mutex;
    return mutex;
}

LogOutput* currentOutput = nullptr;
std::vector<const LogListener::Handler*> logListeners;

void Print(const LogMessage& message) {
    const auto line = fmt::format("{}: {}{}{}\n", ToText(message.type), message.text,
                                  message.trace.empty() ? "" : "\n    ", message.trace);
    std::fwrite(line.data(), 1, line.size(), stderr);
}

void Deliver(const LogMessage& message, bool isUnhandled) {
    const std::scoped_lock lock(OutputMutex());
    if (currentOutput) {
        currentOutput->OnMessage(message);
    } else {
        Print(message);
    }
    // Walks a copy, because a change to the list during a call would invalidate the loop's
    // iterators.
    for (const auto* listener : std::vector(logListeners)) {
        if (std::ranges::count(logListeners, listener) > 0) { // one may come or go meanwhile
            (*listener)(message, isUnhandled);
        }
    }
}

} // namespace

namespace Log {

void Write(LogType type, std::string text, std::string trace) {
    Deliver({type, std::move(text), std::move(trace)}, false);
}

void UnhandledException(std::string_view where) {
    Deliver({LogType::Exception, Describe(std::current_exception()), std::string(where)}, true);
}

void CurrentException(std::string_view where) {
    Write(LogType::Exception, Describe(std::current_exception()), std::string(where));
}

} // namespace Log

LogListener::LogListener(Handler onMessage) : _onMessage(std::move(onMessage)) {
    const std::scoped_lock lock(OutputMutex());
    // The list holds only the address, so the handler must stay in place until the destructor
    // takes it out.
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
    // Puts back the output it replaced, so outputs must end in reverse order of their creation.
    currentOutput = _previous;
}

void LogOutput::OnMessage(const LogMessage& message) {
    Print(message);
}

} // namespace engine
