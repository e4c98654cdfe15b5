/*
 * Stands in for an ad SDK with a test screen. LoadAd lets the chosen fill decide whether there is
 * no ad, one that fails when shown, or one that works. A shown ad reports to its listener from
 * Show, from its countdown and from its close button. The consent answer lives in the preferences,
 * where both the SDK and each loaded ad look it up anew at every question.
 */
#include "App/StandIns/DesktopAdSdk.h"

#include "App/StandIns/PhoneSheet.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Engine/Scene/Waits.h"
#include "Model/Services/AdProviders/AdFormat.h"

#include <fmt/format.h>
#include <memory>
#include <utility>

namespace vtl {
namespace {

constexpr auto AdConsentKey = "StandIn_AdConsent";

// "yes", "no", or empty as long as nobody has answered.
std::string ReadAdConsent() {
    return engine::Application::Get().GetPreferences().GetText(AdConsentKey);
}

// One loaded ad. Whether it fails is settled at loading but comes out only in Show, as
// failedToShow, before any screen is made. The screen goes with the ad, if the close button hasn't
// removed it before.
class DesktopAd : public engine::Subscriber, public ISdkAd {
public:
    DesktopAd(AdType type, std::string adUnitId, bool fails)
        : _isRewarded(AdFormat::Of(type).isRewarded),
          _adUnitId(std::move(adUnitId)),
          _fails(fails) {}
    ~DesktopAd() override { Remove(); }

    // Asked at each call, so an ad that was loaded under consent can't be shown once the answer
    // has become "no".
    bool CanShow() const override { return ReadAdConsent() == "yes"; }
    std::string GetAdapterName() const override { return "desktop"; }
    std::string GetAdSourceName() const override { return "Test ads"; }

    void Show(Listener listener) override {
        _listener = std::move(listener);
        if (_fails) {
            return _listener.failedToShow();
        }
        auto& application = engine::Application::Get();
        // Put into the lasting scene rather than into one that the game may close under the ad.
        _screen = &application.GetService<engine::TemplateLibrary>().Instantiate(
            "stand-ins/ad", application.GetScenes().GetLastingScene());
        Write("adUnit", _adUnitId);
        auto* close = _screen->Find("closeButton")->GetComponent<engine::Button>();
        close->ClickedEvent.Subscribe(this, &DesktopAd::Close);
        close->StartRoutine(CountDown());
        // These come after the screen is complete, in the order opened, impression, paid. The
        // amount is 0, so test ads add nothing to any sum of revenue.
        _listener.opened();
        _listener.impressionRecorded();
        _listener.paid(AdValue{0, "USD", "Unknown"});
    }

private:
    engine::Routine CountDown() {
        // Shows 5, 4, 3, 2 and 1 for a real second each, then the final text: "Reward in 5" down
        // to "Reward in 1", then "Reward earned".
        for (int seconds = 5; seconds > 0; --seconds) {
            Write("countdown", fmt::format("{} in {}", _isRewarded ? "Reward" : "Over", seconds));
            co_yield engine::RealSeconds(1);
        }
        Write("countdown", _isRewarded ? "Reward earned" : "The ad is over");
        _listener.rewardEarned();
    }

    void Write(const char* name, std::string text) const {
        _screen->Find(name)->GetComponent<engine::UIText>()->SetText(std::move(text));
    }

    void Close() {
        // The screen goes first, so that the listener doesn't find the ad still in front when it
        // hears of the closing.
        Remove();
        _listener.closed();
    }

    void Remove() const {
        // An ad that was never shown, or that failed to show, has no screen to destroy.
        if (_screen) {
            _screen->Destroy();
        }
    }

    bool _isRewarded;
    std::string _adUnitId;
    bool _fails;
    Listener _listener;
    engine::Ref<engine::SceneObject> _screen;
};

} // namespace

void DesktopAdSdk::LoadAd(AdType type, const std::string& adUnitId, OnLoaded onLoaded) {
    if (_fill == TestAdFill::None) {
        onLoaded(nullptr, "No fill.");
    } else {
        // With the fill Rewarded, an ad of a format without reward still loads, but fails when it
        // is shown. With All, none fails.
        const bool fails =
            _fill == TestAdFill::Failing || (_fill == TestAdFill::Rewarded && !AdFormat::Of(type).isRewarded);
        onLoaded(std::make_shared<DesktopAd>(type, adUnitId, fails), {});
    }
}

bool DesktopAdSdk::CanRequestAds() const {
    return ReadAdConsent() == "yes";
}

void DesktopAdSdk::LoadAndShowConsentFormIfRequired(OnConsentAnswer onDismissed) {
    // Only a missing answer brings up the form. A "no" counts as an answer and isn't asked about
    // again; the settings can still open the form.
    ReadAdConsent().empty() ? ShowPrivacyOptionsForm(onDismissed) : onDismissed(std::nullopt);
}

void DesktopAdSdk::ShowPrivacyOptionsForm(OnConsentAnswer onDismissed) {
    // The inner function copies what it needs, since it runs when the player taps, long after this
    // method has returned. It stores the answer before it calls back, so that CanRequestAds
    // already goes by it.
    const auto answer = [&](const char* consent) {
        return engine::Callback<>([onDismissed, consent] {
            engine::Application::Get().GetPreferences().SetText(AdConsentKey, consent);
            onDismissed(std::nullopt);
        });
    };
    PhoneSheet::Show(
        {"Test consent: no data leaves this device",
         "May other companies show you ads here? Without them there are no videos to watch for rewards. You "
         "can change your mind in the settings.",
         {{.label = "Do not consent", .action = answer("no"), .name = "declineButton"},
          {.label = "Consent", .action = answer("yes"), .name = "acceptButton"}}});
}

} // namespace vtl
