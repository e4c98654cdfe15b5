/*
 * Keeps the highest number of steps reported for each achievement in a map, which is filled from a
 * text file at the start and written back as a whole when the application pauses or quits. A flag
 * for news spares the writes that would change nothing.
 */
#include "App/StandIns/DesktopAchievements.h"

#include "Engine/Base/Log.h"
#include "Engine/Platform/Files.h"
#include "Engine/Scene/Application.h"

#include <algorithm>
#include <fmt/format.h>
#include <sstream>
#include <utility>

namespace vtl {

DesktopAchievements::DesktopAchievements() {
    auto& application = engine::Application::Get();
    application.PausedEvent.Subscribe(this, &DesktopAchievements::OnPaused);
    application.QuitEvent.Subscribe(this, &DesktopAchievements::Write);
    engine::Guard("DesktopAchievements", [&] {
        const auto& files = application.GetFiles();
        std::istringstream lines(files.Exists(GetFilePath()) ? files.Read(GetFilePath()) : "");
        std::string id;
        // Reads pairs of id and steps parted by white space, and ends at the first pair that
        // doesn't parse.
        for (std::int32_t steps = 0; lines >> id >> steps;) {
            _steps[id] = steps;
        }
    });
}

std::string DesktopAchievements::GetFilePath() {
    return engine::Application::Get().GetFiles().GetPersistentFolder() + "/achievements.txt";
}

void DesktopAchievements::SetProgress(const std::string&, const std::string& achievementId, bool isIncremental,
                                      std::int32_t progress) {
    // Without increments, any progress from 1 up counts as one step: 100 becomes 1.
    const std::int32_t steps = isIncremental ? progress : std::min(progress, 1);
    // Steps only ever grow. Zero is ruled out first because the lookup by itself would add an
    // entry for the id.
    if (steps > 0 && steps > _steps[achievementId]) {
        _steps[achievementId] = steps;
        _hasNews = true;
    }
}

// What can't be written is reported again at the next start.
void DesktopAchievements::Write() {
    // The flag falls before the write, so after a failure the next attempt comes with the next
    // progress. It then writes the whole map.
    if (!std::exchange(_hasNews, false)) {
        return;
    }
    std::string lines;
    for (const auto& [id, steps] : _steps) {
        lines += fmt::format("{}\t{}\n", id, steps);
    }
    try {
        engine::Application::Get().GetFiles().Write(GetFilePath(), lines);
    } catch (const std::exception& failure) {
        engine::Log::Warning("Failed to list the achievements: {}", failure.what());
    }
}

} // namespace vtl
