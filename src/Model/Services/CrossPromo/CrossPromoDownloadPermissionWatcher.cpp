/*
 * Links the download permissions to the ad downloader. An allowed type is either handed to the
 * downloader or, if switched off, reported as completed straight away. When the downloader ends a
 * pass, the types of that pass are reported as completed too.
 */
#include "Model/Services/CrossPromo/CrossPromoDownloadPermissionWatcher.h"

namespace vtl {

namespace {

DownloadType ToDownloadType(promo::AdType type) {
    if (type == promo::AdType::Icon) {
        return DownloadType::CrossPromo_Icon;
    }
    return type == promo::AdType::Banner ? DownloadType::CrossPromo_Banner : DownloadType::CrossPromo_Interstitial;
}

} // namespace

CrossPromoDownloadPermissionWatcher::CrossPromoDownloadPermissionWatcher(const CrossPromoProperties& properties,
                                                                         DownloadPermissionManager& permissions,
                                                                         promo::AdDownloader& downloader)
    : _properties(properties),
      _permissions(permissions),
      _downloader(downloader) {
    using Self = CrossPromoDownloadPermissionWatcher;
    permissions.AllowedDownloadTypesChangedEvent.Subscribe(this, &Self::OnAllowedDownloadTypesChanged);
    downloader.DownloadRoutineCompletedEvent.Subscribe(this, &Self::OnDownloadRoutineCompleted);
    // Picks up types that were allowed before the subscription, for which no event would come.
    OnAllowedDownloadTypesChanged();
}

void CrossPromoDownloadPermissionWatcher::OnAllowedDownloadTypesChanged() {
    Allow(promo::AdType::Icon, _properties.welcomeSceneIconsEnabled);
    Allow(promo::AdType::Interstitial, _properties.interstitialAdsEnabled);
    // Banners have no switch here, so their permission always leads to a download pass.
    Allow(promo::AdType::Banner, true);
}

void CrossPromoDownloadPermissionWatcher::Allow(promo::AdType type, bool isEnabled) {
    if (_permissions.IsAllowed(ToDownloadType(type))) {
        isEnabled ? _downloader.SetDownloadingAllowed(type) : _permissions.DownloadCompleted(ToDownloadType(type));
    }
}

void CrossPromoDownloadPermissionWatcher::OnDownloadRoutineCompleted(const std::vector<promo::AdType>& types) {
    // The downloader never withdraws a type, so later passes name the earlier types again and they
    // are reported as completed more than once.
    for (const promo::AdType type : types) {
        _permissions.DownloadCompleted(ToDownloadType(type));
    }
}

} // namespace vtl
