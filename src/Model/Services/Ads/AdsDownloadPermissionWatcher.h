#pragma once

#include "Model/Services/AdProviders/AdConsentManager.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/Downloads/DownloadPermissionManager.h"

namespace vtl {

// Lets ads be loaded when it is their turn, which is over after their first round, or at once if there will be none.
class AdsDownloadPermissionWatcher : public engine::Subscriber {
public:
    AdsDownloadPermissionWatcher(DownloadPermissionManager& permissions, Ads& ads)
        : _permissions(permissions),
          _ads(ads) {
        permissions.AllowedDownloadTypesChangedEvent.Subscribe(this, &AdsDownloadPermissionWatcher::BeginIfAllowed);
        BeginIfAllowed();
    }
    void Release() { EndLife(); }

private:
    void BeginIfAllowed() {
        if (!_permissions.IsAllowed(DownloadType::Ads)) {
            return;
        }
        _permissions.AllowedDownloadTypesChangedEvent.Unsubscribe(this, &AdsDownloadPermissionWatcher::BeginIfAllowed);
        if (_ads.GetNoAdsManager().HasNoAdsPass()) {
            return Complete();
        }
        _ads.GetAdProviderPool().CachingStateChangedEvent.Subscribe(this, &AdsDownloadPermissionWatcher::Complete);
        _ads.GetAdProviderPool().AllowAdCaching();
        if (!AdConsentManager::HasConsent()) {
            Complete();
        }
    }
    void Complete() { _permissions.DownloadCompleted(DownloadType::Ads); }

    DownloadPermissionManager& _permissions;
    Ads& _ads;
};

} // namespace vtl
