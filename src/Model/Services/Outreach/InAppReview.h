#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Base/Enum.h"
#include "Engine/Base/Subscriber.h"

#include <string>

namespace vtl {

ENUM(ReviewErrorCode, NoError, ErrorRequestingFlow, ErrorLaunchingFlow, PlayStoreNotFound)

// The store's own dialog for ratings. A service of the application, which calls back on the main thread; both calls may
// fail. What a request has prepared is good for one launch, and nobody learns whether the player saw anything.
class IReviewManager {
public:
    virtual ~IReviewManager() = default;

    virtual void RequestReviewFlow(engine::Callback<ReviewErrorCode> onDone) = 0;
    virtual void LaunchReviewFlow(engine::Callback<ReviewErrorCode> onDone) = 0;
};

// Lets the player rate the game without leaving it, or else on its page in the store.
class InAppReview : public engine::Subscriber {
public:
    static void RateThisApp(std::string appId); // nothing happens while an earlier call is under way

private:
    void OnRequested(ReviewErrorCode code);
    void OnLaunched(ReviewErrorCode code);
    void Call(const char* operation, void (IReviewManager::*function)(engine::Callback<ReviewErrorCode>),
              void (InAppReview::*onDone)(ReviewErrorCode));
    bool HasFailed(ReviewErrorCode code, const char* message);
    void FallbackRateThisApp();
    void End();

    std::string _appId;
    bool _isUnderWay = false;
};

} // namespace vtl
