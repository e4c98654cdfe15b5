#include "App/StandIns/DesktopAchievements.h"

#include "Engine/Base/Log.h"
#include "Engine/Platform/Files.h"
#include "Engine/Scene/Application.h"

#include <algorithm>
#include <fmt/format.h>
#include <sstream>

namespace vtl {

DesktopAchievements::DesktopAchievements() {
    auto& files = engine::Application::Get().GetFiles();
    std::istringstream lines(files.Exists(GetFilePath()) ? files.Read(GetFilePath()) : "");
    std::string id;
    for (std::int32_t steps = 0; lines >> id >> steps;) {
        _steps[id] = steps;
    }
}

std::string DesktopAchievements::GetFilePath() {
    return engine::Application::Get().GetFiles().GetPersistentFolder() + "/achievements.txt";
}

void DesktopAchievements::SetProgress(const std::string& name, const std::string& achievementId, bool isIncremental,
                                      std::int32_t progress) {
    const std::int32_t steps = isIncremental ? progress : std::min(progress, 1);
    if (steps <= 0 || steps <= _steps[achievementId]) {
        return;
    }
    _steps[achievementId] = steps;
    try {
        Write();
    } catch (const std::exception&) {
        engine::Log::Error("[{}] Failed to set achievement progress for '{}' to {}", name, achievementId, progress);
    }
}

void DesktopAchievements::Write() {
    std::string lines;
    for (const auto& [id, steps] : _steps) {
        lines += fmt::format("{}\t{}\n", id, steps);
    }
    engine::Application::Get().GetFiles().Write(GetFilePath(), lines);
}

} // namespace vtl
