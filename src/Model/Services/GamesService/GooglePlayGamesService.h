#pragma once

#include "Engine/Base/Subscriber.h"
#include "Engine/Scene/Routine.h"
#include "Foundation/Diagnostics/PluginBreadcrumbs.h"
#include "Model/Services/GamesService/GamesSdk.h"
#include "Model/Services/GamesService/SignInQueue.h"

#include <cstdint>
#include <optional>
#include <string>

namespace vtl {

// Who the player is to the games service. Whatever needs them signed in signs them in first.
class GPGSAuthentication : public engine::Subscriber {
public:
    using TextAction = engine::Callback<const std::string&>;

    bool IsAuthenticated() const;
    std::optional<std::string> GetUserId() const;                   // none while signed out
    bool HasPlayerCancelled() const { return _hasPlayerCancelled; } // when they were last asked to sign in

    void Authenticate(engine::Callback<> onSuccess, TextAction onError);
    void GetServerAuthCode(TextAction onCode, TextAction onError);
    void GetDisplayName(TextAction onName, TextAction onError);
    void GetUserId(TextAction onId, TextAction onError);

private:
    void OnAuthenticated(SignInStatus status);

    SignInQueue _waiting;
    std::optional<PluginBreadcrumbs::Call> _authenticating;
    bool _hasPlayerCancelled = false;
};

// Nothing is reported while the player is signed out, and nothing is ever taken back.
class GPGSAchievements {
public:
    bool IsEnabled() const { return IGamesSdk::Find() != nullptr; }
    bool IsAvailable() const;
    void OpenNativeUI() const;

    // An incremental one gets at least so many steps; any other is unlocked by a progress above 0.
    void SetProgress(const std::string& name, const std::string& achievementId, bool isIncremental,
                     std::int32_t progress) const;
};

class GooglePlayGamesService : public engine::Subscriber {
public:
    GPGSAuthentication& GetAuthentication() { return _authentication; }
    GPGSAchievements& GetAchievements() { return _achievements; }

    // For the start, which goes on after ten seconds without an answer.
    engine::Routine AuthenticateRoutine();

private:
    GPGSAuthentication _authentication;
    GPGSAchievements _achievements;
};

} // namespace vtl
