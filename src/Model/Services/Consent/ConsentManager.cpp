/*
 * Leads the player through the consent questions in a fixed order and passes the results on. The
 * game's own consent comes first, then the tracking permission, whose outcome is given to Privacy
 * and decides whether the ad consent is asked for or only updated. Answers are not kept here: each
 * query goes to a platform service again. TrySendDataToServer reports the current answer to the
 * consent service and to analytics.
 */
#include "Model/Services/Consent/ConsentManager.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Routines/RoutineWaits.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Model/Core/Device/NativeBindings.h"
#include "Model/Core/Device/Privacy.h"
#include "Model/Core/Device/User.h"
#include "Model/Services/AdProviders/AdConsentManager.h"
#include "Model/Services/Consent/ConsentAPI.h"
#include "Model/Services/DrelleAnalytics/DrelleAnalytics.h"

namespace vtl {
namespace {

// Whether it went well.
template <class Function>
bool CallRequester(std::string_view operation, Function function) {
    // Covers both finding the service and calling it. On an error the caller's variables keep
    // their initial values, so those must be the cautious ones, such as no consent.
    try {
        function(engine::Application::Get().GetService<IConsentRequester>());
        return true;
    } catch (const std::exception& error) {
        engine::Log::Error("[ConsentRequester] Failed to call '{}'.\n {}", operation, engine::Describe(error));
        return false;
    }
}

void RequestConsent(const engine::Callback<bool>& onAnswer) {
    using Localization::Key;
    using Localization::TranslateSafely;
    const ConsentDialog dialog{TranslateSafely(Key("important")),
                               TranslateSafely(Key("by_choosing_accept_tos_privacy")), TranslateSafely(Key("QVP_TOS")),
                               TranslateSafely(Key("social_option_accept"))};
    if (!CallRequester("ShowConsentDialog", [&](auto& requester) { requester.ShowConsentDialog(dialog, onAnswer); })) {
        // The routine waits for this callback; if the dialog couldn't be shown, nobody else would
        // answer and it would wait on.
        onAnswer(false);
    }
}

engine::DateTime GetTimeAnswered() {
    // Zero remains if the call fails, and TellPrivacy reads zero as no answer yet.
    std::int64_t milliseconds = 0;
    CallRequester("ConsentRequestTimeStamp",
                  [&](auto& requester) { milliseconds = requester.GetConsentRequestTimeStamp(); });
    return engine::DateTime::FromUnixMilliseconds(milliseconds);
}

// Supplies the shortcode, so that the service can be created without arguments when it is first
// asked for.
struct GameConsentAPI : ConsentAPI {
    GameConsentAPI() : ConsentAPI(VTLGameConstants::GameShortcode) {}
};

// Null where no permission is needed.
ITrackingPermission* FindTrackingPermission() {
    auto* service = engine::Application::Get().FindService<ITrackingPermission>();
    return service && service->IsPermissionRequired() ? service : nullptr;
}

} // namespace

engine::Routine ConsentManager::RequestConsentRoutine() {
    co_yield QuorvaneConsentManager::RequestConsentRoutine();
    co_yield AppleATTManager::RequestATTIfRequiredRoutine();
    // Set after the permission routine has ended and before the ad consent starts, so that the ad
    // side already finds the player's choice.
    Privacy::Get().SetRefusesTracking(!AppleATTManager::HasConsent());
    if (AppleATTManager::HasConsent()) {
        co_yield AdConsentManager::RequestConsentRoutine();
    } else {
        // Without tracking permission the ad consent isn't asked for, but its information is still
        // brought up to date.
        AdConsentManager::UpdateConsentInformation();
    }
}

bool QuorvaneConsentManager::HasConsent() {
    bool hasConsent = false;
    CallRequester("HasConsent", [&](auto& requester) { hasConsent = requester.HasConsent(); });
    return hasConsent;
}

void QuorvaneConsentManager::TellPrivacy() {
    // A refusal is an answer too: it shows as no consent with a time above zero.
    Privacy::Get().SetAnswered(HasConsent() || GetTimeAnswered().GetUnixMilliseconds() > 0);
}

engine::Routine QuorvaneConsentManager::RequestConsentRoutine() {
    // Only consent skips the dialog, so a player who refused is asked again the next time this
    // routine runs.
    if (!HasConsent()) {
        co_yield WaitUntilCallbackValue<bool>(RequestConsent);
        // The callback's value isn't used; the answer is read back from the requester, which has
        // to hold it by then.
        TellPrivacy();
    }
}

void QuorvaneConsentManager::TrySendDataToServer(const User& user, const std::string& saveGuid,
                                                 const std::string& googlePlayId) {
    // The first call creates the service, which loads its file; later calls reuse it. Ids not
    // named in this list stay empty and so are missing from the message.
    engine::Application::Get().GetOrAddService<GameConsentAPI>().SetConsentStatus(
        HasConsent(), GetTimeAnswered(),
        {.installId = user.GetInstallId(),
         .saveId = saveGuid,
         .advertisingId = NativeBindings::GetAdvertisingID(),
         .vendorId = NativeBindings::GetVendorID(),
         .ostrinFriendCode = user.GetUserKey(),
         .googlePlayId = Privacy::Get().MayTellAccount() ? googlePlayId : ""});
    DrelleAnalytics::TrySendConsent(HasConsent(), GetTimeAnswered());
}

bool AppleATTManager::HasConsent() {
    const auto* permission = FindTrackingPermission();
    // Where no permission is needed this counts as consent. A status not yet determined doesn't,
    // so the answer is meaningful only after the request routine has run.
    return !permission || permission->GetStatus() == TrackingPermissionStatus::Authorized;
}

engine::Routine AppleATTManager::RequestATTIfRequiredRoutine() {
    auto* permission = FindTrackingPermission();
    // A status already decided, either way, isn't asked about again, and the routine then ends
    // without waiting.
    if (permission && permission->GetStatus() == TrackingPermissionStatus::NotDetermined) {
        co_yield WaitUntilCallbackValue<TrackingPermissionStatus>(
            [permission](auto onAnswer) { permission->RequestPermission(onAnswer); });
    }
}

} // namespace vtl
