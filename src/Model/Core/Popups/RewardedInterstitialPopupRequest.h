#pragma once

#include "Engine/Base/Callback.h"
#include "Foundation/Currencies/Currencies.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Model/Core/Popups/PopupRequest.h"

#include <cstdint>
#include <memory>
#include <string>

namespace vtl {

class IIconSettings;
class RewardedAdsManager;
enum class VideoSource : std::int32_t;

// Offers a reward for an ad, which begins by itself after a countdown.
class RewardedInterstitialPopupRequest : public PopupRequest {
public:
    struct Content {
        RewardedAdsManager& rewardedAds;
        std::string analyticsScreenName;
        Currencies currencies;
        std::shared_ptr<IIconSettings> icon;
        VideoSource videoSource;
        LocalizedString title;
        LocalizedString description;
        engine::Callback<bool> onAnswer; // whether the ad was watched; comes once, when the popup has closed
    };

    explicit RewardedInterstitialPopupRequest(Content content)
        : PopupRequest({.dismissable = PopupDismissableType::BackButton}),
          _content(std::move(content)) {}

    const Content& GetContent() const { return _content; }
    bool OutlastsIsland() const override { return true; } // the video pays only while its offer is open
    bool OffersVideo() const override { return true; }

private:
    Content _content;
};

} // namespace vtl
