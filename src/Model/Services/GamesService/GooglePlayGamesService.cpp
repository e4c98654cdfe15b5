/*
 * Signs the player in to the phone's games service and runs what needs them signed in. Requests
 * wait in one queue while a single sign-in is under way, and its answer, good or bad, empties the
 * queue. Names, ids and server codes are asked for in the success callback of such a request,
 * whereas achievements are dropped while the player is signed out.
 */
#include "Model/Services/GamesService/GooglePlayGamesService.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Waits.h"
#include "Model/Core/Analytics/Analytics.h"

#include <memory>
#include <utility>

namespace vtl {

namespace {

constexpr double SecondsToWaitForSignIn = 10;

bool IsSignedInToGames() {
    const IGamesSdk* sdk = IGamesSdk::Find();
    return sdk && sdk->IsAuthenticated();
}

// Doesn't check for a missing service, so call it only after a successful sign-in, as the callers
// here do.
std::string AskGamesSdk(const char* breadcrumb, std::string (IGamesSdk::*question)() const) {
    const auto call = PluginBreadcrumbs::AddBreadcrumb(breadcrumb);
    return (IGamesSdk::Find()->*question)();
}

} // namespace

bool GPGSAuthentication::IsAuthenticated() const {
    return IsSignedInToGames();
}

std::optional<std::string> GPGSAuthentication::GetUserId() const {
    return IsAuthenticated() ? std::optional(IGamesSdk::Find()->GetUserId()) : std::nullopt;
}

void GPGSAuthentication::Authenticate(engine::Callback<> onSuccess, TextAction onError) {
    _waiting.Add(std::move(onSuccess), std::move(onError));
    _hasPlayerCancelled = false;
    if (IsAuthenticated()) {
        _waiting.Succeed();
    } else if (!IGamesSdk::Find()) {
        // Takes the same way as a real failure, so those waiting get the text of InternalError.
        OnAuthenticated(SignInStatus::InternalError);
    } else if (!_authenticating) {
        // Set before the call because the service may answer at once. Set afterwards, it would
        // outlive that answer and keep later sign-ins from starting.
        _authenticating.emplace(PluginBreadcrumbs::AddBreadcrumb("gpgs_authenticate"));
        IGamesSdk::Find()->Authenticate({this, &GPGSAuthentication::OnAuthenticated});
    }
}

void GPGSAuthentication::OnAuthenticated(SignInStatus status) {
    // Reset before the callbacks run, so that one which tries again after a failure starts a new
    // sign-in instead of waiting for an answer that won't come.
    _authenticating.reset();
    _hasPlayerCancelled = status == SignInStatus::Canceled;
    if (status == SignInStatus::Success) {
        Analytics::LogEvent("login_googleplaygames", {{"id", AskGamesSdk("gpgs_get_user_id", &IGamesSdk::GetUserId)}});
        _waiting.Succeed();
    } else {
        _waiting.Fail(engine::ToText(status));
    }
}

void GPGSAuthentication::GetServerAuthCode(TextAction onCode, TextAction onError) {
    const auto ask = [this, onCode = std::move(onCode), onError] {
        // Shared with the answer, which completes it and may come long after this lambda has
        // returned.
        const auto call =
            std::make_shared<PluginBreadcrumbs::Call>(PluginBreadcrumbs::AddBreadcrumb("gpgs_get_server_auth_code"));
        const auto answer = [call, onCode, onError](const std::string& code) {
            call->Complete();
            code.empty() ? onError("Received empty server auth code.") : onCode(code);
        };
        IGamesSdk::Find()->RequestServerSideAccess({this, answer});
    };
    Authenticate(ask, std::move(onError));
}

void GPGSAuthentication::GetDisplayName(TextAction onName, TextAction onError) {
    Authenticate([onName = std::move(
                      onName)] { onName(AskGamesSdk("gpgs_get_user_display_name", &IGamesSdk::GetUserDisplayName)); },
                 std::move(onError));
}

void GPGSAuthentication::GetUserId(TextAction onId, TextAction onError) {
    Authenticate([onId = std::move(onId)] { onId(AskGamesSdk("gpgs_get_user_id", &IGamesSdk::GetUserId)); },
                 std::move(onError));
}

bool GPGSAchievements::IsAvailable() const {
    return IsSignedInToGames();
}

void GPGSAchievements::OpenNativeUI() const {
    if (IsAvailable()) {
        IGamesSdk::Find()->ShowAchievements();
    }
}

void GPGSAchievements::SetProgress(const std::string& name, const std::string& achievementId, bool isIncremental,
                                   std::int32_t progress) const {
    if (!IsAvailable()) {
        return;
    }
    // Captures copies, since the answer may come when the caller's strings are gone.
    const auto onAnswer = [=](bool isSet) {
        if (!isSet) {
            engine::Log::Error("[{}] Failed to set achievement progress for '{}' to {}", name, achievementId, progress);
        }
    };
    // A progress of 0 is still sent for an incremental achievement, but sends nothing for any
    // other.
    if (isIncremental) {
        IGamesSdk::Find()->SetStepsAtLeast(achievementId, progress, onAnswer);
    } else if (progress > 0) {
        IGamesSdk::Find()->UnlockAchievement(achievementId, onAnswer);
    }
}

engine::Routine GooglePlayGamesService::AuthenticateRoutine() {
    // Shared because the answer may come after the wait has run out and this routine has ended.
    const auto isAnswered = std::make_shared<bool>(false);
    const auto onAnswer = [isAnswered](auto&&...) { *isAnswered = true; };
    _authentication.Authenticate(onAnswer, onAnswer);
    engine::RealSeconds patience(SecondsToWaitForSignIn);
    // A failure ends the wait just as a success does. Running out of patience doesn't cancel the
    // sign-in, whose answer still reaches the queue.
    co_yield engine::WaitWhile([&] { return !*isAnswered && patience.KeepWaiting(); });
}

} // namespace vtl
