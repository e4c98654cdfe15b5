#pragma once

#include "Engine/Base/Subscriber.h"
#include "Model/Services/GamesService/GamesSdk.h"

#include <cstdint>
#include <map>
#include <string>

namespace vtl {

// A games service with two invented players, of whom a sheet offers the choice; the device stays signed in from then
// on. It lists in a file each achievement that was begun, with its id and, after a tab, its steps (1 for one that is
// simply unlocked). The file is written whenever the player leaves the game.
class DesktopGamesSdk : public engine::Subscriber, public IGamesSdk {
public:
    DesktopGamesSdk();

    static std::string GetFilePath();
    static void SignInAs(const std::string& player);

    bool IsAuthenticated() const override { return !GetUserDisplayName().empty(); }
    void Authenticate(engine::Callback<SignInStatus> onAnswer) override;
    std::string GetUserId() const override { return "desktop-" + GetUserDisplayName(); }
    std::string GetUserDisplayName() const override;
    void RequestServerSideAccess(engine::Callback<const std::string&> onCode) override;
    void ShowAchievements() override;
    void SetStepsAtLeast(const std::string& achievementId, std::int32_t steps,
                         engine::Callback<bool> onAnswer) override;
    void UnlockAchievement(const std::string& achievementId, engine::Callback<bool> onAnswer) override {
        SetStepsAtLeast(achievementId, 1, onAnswer);
    }

private:
    std::string ListAchievements() const;
    void OnPaused(bool) { Write(); }
    void Write();

    std::map<std::string, std::int32_t> _steps;
    bool _hasNews = false;
};

} // namespace vtl
