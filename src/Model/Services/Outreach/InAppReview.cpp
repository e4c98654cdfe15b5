#include "Model/Services/Outreach/InAppReview.h"

#include "Engine/Base/Error.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Utilities/DebugUtility.h"
#include "Model/Core/Ads/QuietAfterAds.h"
#include "Model/Core/Device/NativeBindings.h"

#include <utility>

namespace vtl {

void InAppReview::RateThisApp(std::string appId) {
    QuietAfterAds::Get().Begin();
    auto& review = engine::Application::Get().GetOrAddService<InAppReview>();
    if (!std::exchange(review._isUnderWay, true)) {
        review._appId = std::move(appId);
        review.Call("RequestReviewFlow", &IReviewManager::RequestReviewFlow, &InAppReview::OnRequested);
    }
}

void InAppReview::OnRequested(ReviewErrorCode code) {
    if (!HasFailed(code, "Request review flow failed")) {
        Call("LaunchReviewFlow", &IReviewManager::LaunchReviewFlow, &InAppReview::OnLaunched);
    }
}

void InAppReview::OnLaunched(ReviewErrorCode code) {
    _isUnderWay = false;
    HasFailed(code, "Launch review flow failed");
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
    _isUnderWay = false;
    NativeBindings::RateThisApp(_appId);
}

} // namespace vtl
