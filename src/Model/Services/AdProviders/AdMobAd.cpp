/*
 * Takes a single ad through loading, showing, ending and the report of its revenue. The service's
 * answers go through FirstOnMainThread, so they arrive on the main thread in a later frame, and a
 * repeated one is dropped. While the ad is shown, the answers set flags; End reads these to decide
 * whether the ad counts as watched, and AwaitsPayment reads them to tell whether a report is still
 * due.
 */
#include "Model/Services/AdProviders/AdMobAd.h"

#include "Engine/Base/Error.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Routines/MainThreadDispatcher.h"
#include "Foundation/Utilities/Guid.h"
#include "Model/Core/Ads/AdAnalyticsEvents.h"
#include "Model/Core/Analytics/ScreenView.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/AdProviders/FirstOnMainThread.h"

#include <fmt/format.h>
#include <utility>

namespace vtl {

AdMobAd::AdMobAd(const AdFormat& format, std::string adUnitId)
    : _format(format),
      _debug(std::string(format.providerName)),
      _adUnitId(std::move(adUnitId)),
      _uniqueIdentifier(CreateGuid()),
      _expirationDateTime(AntiCheatDateTime::GetUtcNow().AddHours(format.lifetimeHours)) {}

// Guarded so that no exception leaves the destructor. An ad destroyed while it is shown, or whose
// showing failed, still has its screen pushed, so the screen is popped here.
AdMobAd::~AdMobAd() {
    engine::Guard("AdMobAd", [this] {
        LeaveScreen();
        if (_ad) {
            const auto call = AddBreadcrumb(PluginBreadcrumbKeys::AdMobReleaseAd);
            _ad = nullptr;
        }
    });
}

PluginBreadcrumbs::Call AdMobAd::AddBreadcrumb(std::string_view key) const {
    auto call = PluginBreadcrumbs::AddBreadcrumb(fmt::format("{}_{}", key, engine::ToText(_format.providerType)));
    call.AddMetadata("uid", _uniqueIdentifier);
    call.AddMetadata("adapter_name", GetAdapterName());
    return call;
}

// Gives the fallback when there is no ad, when the name is empty and when the getter throws.
// Before loading, breadcrumbs therefore carry "unknown_adapter".
std::string AdMobAd::ReadName(std::string (ISdkAd::*getName)() const, const char* unknown) const {
    try {
        const std::string name = _ad ? (*_ad.*getName)() : "";
        return name.empty() ? unknown : name;
    } catch (const std::exception& error) {
        _debug.LogError("TryGetResponseInfo: " + engine::Describe(error));
        return unknown;
    }
}

engine::Routine AdMobAd::LoadAd(IAdSdk* sdk) {
    const auto call = AddBreadcrumb(PluginBreadcrumbKeys::AdMobLoadAd);
    // The answer can't come before this assignment, as it is put off to a later frame, so
    // OnAdLoaded's false isn't overwritten. If the call throws, the flag is false and the wait
    // below ends at once.
    _isLoading = engine::Guard(_format.providerName, [&] {
        sdk->LoadAd(_format.adType, _adUnitId, FirstOnMainThread(IAdSdk::OnLoaded(this, &AdMobAd::OnAdLoaded)));
    });
    co_yield engine::WaitWhile([this] { return _isLoading; });
}

void AdMobAd::OnAdLoaded(std::shared_ptr<ISdkAd> ad, const std::string& error) {
    _isLoading = false;
    if (ad && error.empty()) {
        _ad = std::move(ad);
    } else {
        _debug.LogWarning("OnAdLoaded error:\nReason=" + (error.empty() ? "Unknown reason" : error));
    }
}

bool AdMobAd::HasExpired() const {
    return _expirationDateTime <= AntiCheatDateTime::GetUtcNow();
}

bool AdMobAd::ShowAd(VideoSource source, AdWatchedDelegate onEnded) {
    if (!IsLoaded()) {
        return false;
    }
    const auto call = AddBreadcrumb(PluginBreadcrumbKeys::AdMobShowAd);
    // Kept because LeaveScreen must pop the very name that was pushed, such as
    // "video_admob_unknown_adapter", even if the adapter's name reads differently later.
    _screenName = std::string(_format.screenName) + GetAdapterName();
    ScreenView::PushScreenView(_screenName);
    _source = source;
    _onEnded = std::move(onEnded);
    return engine::Guard(_format.providerName, [this] { _ad->Show(MakeListener()); });
}

ISdkAd::Listener AdMobAd::MakeListener() {
    const auto call = [this](auto method) { return FirstOnMainThread(engine::Callback(this, method)); };
    // The flags are members, so the captured reference is good for as long as this ad exists.
    const auto set = [this](bool& flag) {
        return FirstOnMainThread(engine::Callback<>(this, [&flag] { flag = true; }));
    };
    return {.opened = set(_hasOpened),
            .failedToShow = call(&AdMobAd::OnFailedToShow),
            .closed = call(&AdMobAd::OnClosed),
            .impressionRecorded = set(_hasImpression),
            .rewardEarned = set(_isCompleted),
            .paid = FirstOnMainThread(engine::Callback<std::optional<AdValue>>(this, &AdMobAd::OnAdPaid))};
}

// One that has opened will also be closed.
void AdMobAd::OnFailedToShow() {
    if (!_hasOpened) {
        OnClosed();
    }
}

// Some networks tell of the reward a moment after the closing.
void AdMobAd::OnClosed() {
    MainThreadDispatcher::InvokeOnMainThread({this, &AdMobAd::End});
}

void AdMobAd::End() {
    LeaveScreen();
    // A rewarded ad needs both impression and reward: with an impression alone it gives false,
    // while an interstitial gives true. The callback is taken out before it is called, so the ad
    // no longer holds it.
    std::exchange(_onEnded, {})(_hasImpression && (_isCompleted || !_format.isRewarded));
}

void AdMobAd::LeaveScreen() {
    if (!_screenName.empty()) {
        ScreenView::PopScreenView(std::exchange(_screenName, {}));
    }
}

void AdMobAd::OnAdPaid(const std::optional<AdValue>& value) {
    // Set even when the value is missing, so that AwaitsPayment stops holding the ad back.
    _isPaid = true;
    if (!value) {
        _debug.LogError("OnAdPaid:\nadValue was null!");
        return;
    }
    AdAnalyticsEvents::AdmobAdRevenue(value->micros, value->currencyCode, value->precision, _source, _format.adType);
    AdAnalyticsEvents::AdmobAdImpression(value->micros, value->currencyCode, _adUnitId, GetAdapterName(),
                                         ReadName(&ISdkAd::GetAdSourceName, "unknown_adsource"), _format.adType);
}

} // namespace vtl
