/*
 * Keeps a bounded list of lines in memory and puts them all into one file when Write finds
 * something new.
 */
#include "App/StandIns/StandInLog.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"

#include <utility>

namespace vtl {

StandInLog::StandInLog(const std::string& fileName)
    : _path(engine::Application::Get().GetFiles().GetPersistentFolder() + "/" + fileName) {
    engine::Application::Get().PausedEvent.Subscribe(this, &StandInLog::OnPaused);
}

void StandInLog::Add(std::string line) {
    constexpr std::size_t MaxLines = 2000;
    _lines.push_back(std::move(line));
    // The 2001st line pushes out the first.
    if (_lines.size() > MaxLines) {
        _lines.pop_front();
    }
    _hasNews = true;
}

void StandInLog::OnPaused(bool paused) {
    if (paused) {
        Write();
    }
}

void StandInLog::Write() {
    // Pausing and then ending without a new line in between writes once.
    if (!std::exchange(_hasNews, false)) {
        return;
    }
    std::string text;
    for (const std::string& line : _lines) {
        text.append(line).append("\n");
    }
    // The destructor also comes through here, and an exception that left it would end the program.
    try {
        engine::Application::Get().GetFiles().Write(_path, text);
    } catch (const std::exception& failure) {
        engine::Log::Warning("Failed to write '{}': {}", _path, failure.what());
    }
}

} // namespace vtl
