#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Scene/Routine.h"
#include "Foundation/Diagnostics/PluginBreadcrumbs.h"
#include "Foundation/Utilities/DebugUtility.h"
#include "Model/Core/Ads/AdEnums.h"
#include "Model/Services/AdProviders/AdFormat.h"
#include "Model/Services/AdProviders/AdSdk.h"

#include <memory>
#include <optional>
#include <string>

namespace vtl {

using AdWatchedDelegate = engine::Callback<bool>; // whether it was seen and, if it has one, its reward earned

// One ad of any format, from its loading to the report of what it has earned. It is shown once.
class AdMobAd : public engine::Subscriber {
public:
    AdMobAd(const AdFormat& format, std::string adUnitId);
    ~AdMobAd();
    AdMobAd(const AdMobAd&) = delete;
    AdMobAd& operator=(const AdMobAd&) = delete;

    engine::Routine LoadAd(IAdSdk* sdk); // until the service has answered
    bool IsLoaded() const { return _ad && _ad->CanShow(); }
    bool HasExpired() const;

    // Whether it began; then the callback comes once, when it has ended.
    bool ShowAd(VideoSource source, AdWatchedDelegate onEnded);
    bool AwaitsPayment() const { return _hasImpression && !_isPaid; }

private:
    PluginBreadcrumbs::Call AddBreadcrumb(std::string_view key) const;
    std::string ReadName(std::string (ISdkAd::*getName)() const, const char* unknown) const;
    std::string GetAdapterName() const { return ReadName(&ISdkAd::GetAdapterName, "unknown_adapter"); }
    void OnAdLoaded(std::shared_ptr<ISdkAd> ad, const std::string& error);
    ISdkAd::Listener MakeListener();
    void OnFailedToShow();
    void OnClosed();
    void End();
    void LeaveScreen();
    void OnAdPaid(const std::optional<AdValue>& value);

    const AdFormat& _format;
    DebugUtility _debug;
    std::string _adUnitId;
    std::string _uniqueIdentifier;
    engine::DateTime _expirationDateTime;
    std::shared_ptr<ISdkAd> _ad;
    VideoSource _source = VideoSource::Unknown;
    std::string _screenName; // while it is shown
    AdWatchedDelegate _onEnded;
    bool _isLoading = false, _hasOpened = false, _hasImpression = false, _isCompleted = false, _isPaid = false;
};

} // namespace vtl
