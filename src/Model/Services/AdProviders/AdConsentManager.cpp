/*
 * Asks the ad service about the player's consent, opens its forms, and passes the outcome to
 * Privacy and to listeners. The functions of AdConsentManager are thin: they go through one
 * AdMobAdConsentRequester, kept as a service of the application, so its callers share the result
 * of the last update. An update has to succeed before consent counts or a form can be opened,
 * which is why RequestConsent updates first and shows its form from the answer. When an update
 * fails, a routine waits and updates again, with growing pauses.
 */
#include "Model/Services/AdProviders/AdConsentManager.h"

#include "Engine/Base/Error.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Routines/RestartableRoutine.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Foundation/Routines/RoutineWaits.h"
#include "Foundation/Utilities/DebugUtility.h"
#include "Model/Core/Device/Privacy.h"
#include "Model/Core/Device/SystemQuestions.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Services/AdProviders/AdSdk.h"
#include "Model/Services/AdProviders/FirstOnMainThread.h"

#include <algorithm>
#include <fmt/format.h>

namespace vtl {
namespace {

// Each operation calls back once, with whether it went well.
class AdMobAdConsentRequester : public engine::Subscriber {
public:
    static AdMobAdConsentRequester& Get() {
        return engine::Application::Get().GetOrAddService<AdMobAdConsentRequester>();
    }

    engine::ConcurrentEvent<bool> ConsentChangedEvent;

    // The flag is tested first: it becomes true only through an answer from the service, so
    // FindSdk isn't followed before there was one.
    bool HasConsent() const { return _hasUpdatedSuccessfully && FindSdk()->CanRequestAds(); }
    bool CanManageConsent() const { return _hasUpdatedSuccessfully && FindSdk()->IsConsentFormAvailable(); }

    void UpdateConsentInformation(const engine::Callback<bool>& callback = {}) {
        // A retry that is still waiting gives way to this update, so that the two don't both ask.
        _retryUpdateInformationRoutine.StopRoutine();
        // Without a service the answer is false at once. OnUpdated isn't reached, so no retry is
        // started and no listener is told.
        if (!FindSdk()) {
            return callback(false);
        }
        Ask("Update", [](IAdSdk& sdk, auto onAnswer) { sdk.UpdateConsentInformation(false, onAnswer); },
            {this, [this, callback](bool success) { OnUpdated(success, callback); }});
    }

    void RequestConsent(const engine::Callback<bool>& callback) {
        const auto showForm = [this, callback](bool isUpdated) {
            if (!isUpdated) {
                return callback(false);
            }
            Ask("RequestConsentIfRequired", &IAdSdk::LoadAndShowConsentFormIfRequired, AndTell(callback));
        };
        UpdateConsentInformation({this, showForm});
    }

    void ManageConsent(const engine::Callback<bool>& callback) {
        if (!CanManageConsent()) {
            return callback(false);
        }
        Ask("ShowPrivacyOptionsForm", &IAdSdk::ShowPrivacyOptionsForm, AndTell(callback));
    }

private:
    static IAdSdk* FindSdk() { return engine::Application::Get().FindService<IAdSdk>(); }

    // Runs one operation of the service and reduces its outcome to a bool: an answer without an
    // error gives true, an error or an exception gives false. The context only names the operation
    // in the log; it is kept as a bare pointer until the answer comes, so pass a string literal.
    void Ask(const char* context, const std::function<void(IAdSdk&, IAdSdk::OnConsentAnswer)>& operation,
             const engine::Callback<bool>& callback) {
        const auto onAnswer = [this, context, callback](const std::optional<AdConsentError>& error) {
            if (error) {
                const bool isPassing = error->code == 2 || error->code == 4; // no network, or no answer in time
                _debug.Log(fmt::format("'{}' failed with error code {}: {}", context, error->code, error->message),
                           isPassing ? engine::LogType::Warning : engine::LogType::Error);
            }
            callback(!error);
        };
        try {
            operation(*FindSdk(), FirstOnMainThread(IAdSdk::OnConsentAnswer(this, onAnswer)));
        } catch (const std::exception& error) {
            _debug.LogError(fmt::format("'{}' threw an exception:\n{}", context, engine::Describe(error)));
            callback(false);
        }
    }

    // Wraps a callback so that the consent is told after it, whatever the outcome, because a form
    // may have changed what CanRequestAds answers.
    engine::Callback<bool> AndTell(const engine::Callback<bool>& callback) {
        return {this, [this, callback](bool success) {
                    callback(success);
                    TellConsent();
                }};
    }

    void OnUpdated(bool success, const engine::Callback<bool>& callback) {
        // Stored before TellConsent, which reads it through HasConsent. A failed update therefore
        // also withdraws the consent that an earlier one had found, until a retry succeeds.
        _hasUpdatedSuccessfully = success;
        TellConsent();
        callback(success);
        if (!success) {
            _retryUpdateInformationRoutine.StartRoutine(false);
        }
    }

    void TellConsent() {
        // Privacy receives the consent to ads, but the event carries what Privacy concludes about
        // the device, so the two values can differ.
        Privacy::Get().SetConsent(HasConsent());
        ConsentChangedEvent.Raise(Privacy::Get().MayTellDevice());
    }

    engine::Routine Retry() {
        constexpr float SecondDelay = 300, LongestDelay = 3600;
        _debug.LogWarning(fmt::format("Retrying UpdateConsentInformation after {} seconds", _retryDelaySeconds));
        co_yield engine::Seconds(_retryDelaySeconds);
        // The first wait is 30 seconds. Doubling gives 60, which is raised to 300; then come 600,
        // 1200 and 2400, and as 4800 is too long, 3600 from there on. A success doesn't set it
        // back.
        _retryDelaySeconds = std::clamp(2 * _retryDelaySeconds, SecondDelay, LongestDelay);
        // UpdateConsentInformation begins by stopping the retry routine, which is this one, so it
        // must not be called from within it.
        _runner.InvokeOnMainThread({this, [this] { UpdateConsentInformation(); }}); // once this routine is over
    }

    DebugUtility _debug{"AdMobAdConsentRequester"};
    RoutineRunner _runner{"AdMobAdConsentRequester"};
    RestartableRoutine _retryUpdateInformationRoutine{_runner, [this] { return Retry(); }};
    float _retryDelaySeconds = 30;
    bool _hasUpdatedSuccessfully = false;
};

void TellThatConsentFormFailed(PopupManager& popups) {
    auto request = std::make_shared<GenericPopupRequest>("consent_failed_to_show");
    request->SetTexts(Localization::Key("error"), Localization::Key("social_code_error")).SetLeftOkButton();
    popups.RequestInActiveSequence(std::move(request));
}

} // namespace

engine::ConcurrentEvent<bool>& AdConsentManager::ConsentChangedEvent() {
    return AdMobAdConsentRequester::Get().ConsentChangedEvent;
}

bool AdConsentManager::HasConsent() {
    return AdMobAdConsentRequester::Get().HasConsent();
}

bool AdConsentManager::CanManageConsent() {
    return AdMobAdConsentRequester::Get().CanManageConsent();
}

engine::Routine AdConsentManager::RequestConsentRoutine() {
    // The value serves only to end the wait. Whoever needs the outcome asks HasConsent afterwards.
    co_yield WaitUntilCallbackValue<bool>(
        [](const auto& onAnswer) { AdMobAdConsentRequester::Get().RequestConsent(onAnswer); });
}

void AdConsentManager::UpdateConsentInformation() {
    AdMobAdConsentRequester::Get().UpdateConsentInformation();
}

void AdConsentManager::ManageConsent(PopupManager& popups) {
    const auto onAnswer = [&popups](bool success) {
        SystemQuestions::Get().AnsweredEvent.Raise();
        if (!success) {
            TellThatConsentFormFailed(popups);
        }
    };
    // Raised before the request, since ManageConsent may answer false at once and AnsweredEvent
    // has to come second.
    SystemQuestions::Get().AskedEvent.Raise();
    AdMobAdConsentRequester::Get().ManageConsent({&popups, onAnswer});
}

} // namespace vtl
