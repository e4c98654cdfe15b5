#pragma once

#include "Definitions/Outreach/OutreachProperties.h"
#include "Model/Services/CrossPromo/AdDownloader.h"
#include "Model/Services/Downloads/DownloadPermissionManager.h"

#include <vector>

namespace vtl {

// The last turns are those of the icons, interstitials and banners of other games. What is switched off passes its
// turn on at once.
class CrossPromoDownloadPermissionWatcher : public engine::Subscriber {
public:
    CrossPromoDownloadPermissionWatcher(const CrossPromoProperties& properties, DownloadPermissionManager& permissions,
                                        promo::AdDownloader& downloader);
    void Release() { EndLife(); }

private:
    void OnAllowedDownloadTypesChanged();
    void Allow(promo::AdType type, bool isEnabled);
    void OnDownloadRoutineCompleted(const std::vector<promo::AdType>& types);

    const CrossPromoProperties& _properties;
    DownloadPermissionManager& _permissions;
    promo::AdDownloader& _downloader;
};

} // namespace vtl
