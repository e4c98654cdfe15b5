/*
 * Takes a rating request through the store's two-step review flow. RateThisApp fetches or creates
 * the service and starts the request step; OnRequested starts the launch step, and OnLaunched
 * closes the request. Both steps go through Call, and a missing store, an exception or an error
 * code leads to FallbackRateThisApp instead. The events of SystemQuestions bracket the whole
 * request: AskedEvent at its start, AnsweredEvent in End.
 */
#include "Model/Services/Outreach/InAppReview.h"

#include "Engine/Base/Error.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Utilities/DebugUtility.h"
#include "Model/Core/Device/NativeBindings.h"
#include "Model/Core/Device/SystemQuestions.h"

#include <utility>

namespace vtl {

void InAppReview::RateThisApp(std::string appId) {
    auto& review = engine::Application::Get().GetOrAddService<InAppReview>();
    // The flag is set before the first store call, so a second request made meanwhile changes
    // nothing, not even the stored app id.
    if (!std::exchange(review._isUnderWay, true)) {
        review._appId = std::move(appId);
        SystemQuestions::Get().AskedEvent.Raise();
        review.Call("RequestReviewFlow", &IReviewManager::RequestReviewFlow, &InAppReview::OnRequested);
    }
}

void InAppReview::OnRequested(ReviewErrorCode code) {
    if (!HasFailed(code, "Request review flow failed")) {
        Call("LaunchReviewFlow", &IReviewManager::LaunchReviewFlow, &InAppReview::OnLaunched);
    }
}

void InAppReview::OnLaunched(ReviewErrorCode code) {
    if (!HasFailed(code, "Launch review flow failed")) {
        End();
    }
}

void InAppReview::Call(const char* operation, void (IReviewManager::*function)(engine::Callback<ReviewErrorCode>),
                       void (InAppReview::*onDone)(ReviewErrorCode)) {
    auto* store = engine::Application::Get().FindService<IReviewManager>();
    if (!store) {
        return FallbackRateThisApp();
    }
    try {
        (store->*function)({this, onDone});
    } catch (const std::exception& error) {
        DebugUtility("InAppReview").LogError(fmt::format("Failed to {}:\n{}", operation, engine::Describe(error)));
        FallbackRateThisApp();
    }
}

// Besides testing the code, this runs the fallback on failure, so a caller that gets true must
// simply stop.
bool InAppReview::HasFailed(ReviewErrorCode code, const char* message) {
    if (code == ReviewErrorCode::NoError) {
        return false;
    }
    DebugUtility("InAppReview")
        .Log(fmt::format("{}: {}", message, engine::ToText(code)),
             code == ReviewErrorCode::PlayStoreNotFound ? engine::LogType::Warning : engine::LogType::Error);
    FallbackRateThisApp();
    return true;
}

void InAppReview::FallbackRateThisApp() {
    // Closed first, so the flag is already clear when the native call is made.
    End();
    NativeBindings::RateThisApp(_appId);
}

void InAppReview::End() {
    _isUnderWay = false;
    SystemQuestions::Get().AnsweredEvent.Raise();
}

} // namespace vtl
