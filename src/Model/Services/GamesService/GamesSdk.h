#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Base/Enum.h"

#include <cstdint>
#include <string>

namespace vtl {

ENUM(SignInStatus, Success, InternalError, Canceled)

// The games service of the phone, which knows the player and their achievements. A service of the application; it
// answers on the main thread, perhaps at once.
class IGamesSdk {
public:
    static IGamesSdk* Find(); // null on a device without one

    virtual ~IGamesSdk() = default;

    virtual bool IsAuthenticated() const = 0;
    virtual void Authenticate(engine::Callback<SignInStatus> onAnswer) = 0;

    // Only while the player is signed in.
    virtual std::string GetUserId() const = 0;
    virtual std::string GetUserDisplayName() const = 0;
    // A fresh code by which a server knows the player; empty after a failure.
    virtual void RequestServerSideAccess(engine::Callback<const std::string&> onCode) = 0;
    virtual void ShowAchievements() = 0;
    virtual void SetStepsAtLeast(const std::string& achievementId, std::int32_t steps,
                                 engine::Callback<bool> onAnswer) = 0;
    virtual void UnlockAchievement(const std::string& achievementId, engine::Callback<bool> onAnswer) = 0;
};

} // namespace vtl
