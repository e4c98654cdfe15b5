#pragma once

#include "Engine/Base/Subscriber.h"
#include "Model/Services/GamesService/GPGSAchievements.h"

#include <map>
#include <string>

namespace vtl {

// Lists in a file what a games service would know: a line for each achievement that was begun, with its id and, after a
// tab, its steps (1 for one that is simply unlocked). The file is written whenever the player leaves the game.
class DesktopAchievements : public engine::Subscriber, public IGPGSAchievements {
public:
    DesktopAchievements();

    static std::string GetFilePath();

    bool IsEnabled() const override { return true; }
    void SetProgress(const std::string& name, const std::string& achievementId, bool isIncremental,
                     std::int32_t progress) override;

private:
    void OnPaused(bool) { Write(); }
    void Write();

    std::map<std::string, std::int32_t> _steps;
    bool _hasNews = false;
};

} // namespace vtl
