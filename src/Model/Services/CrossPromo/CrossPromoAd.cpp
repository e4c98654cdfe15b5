/*
 * Carries one offered ad from its picture to the store page. Views and clicks go to the statistics
 * together with the campaign's id, and a flag for each keeps repeated calls from counting twice.
 * The page opens with a referrer that names this game and the creative.
 */
#include "Model/Services/CrossPromo/CrossPromoAd.h"

#include "Engine/Base/Log.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Interface/RectTransform.h"
#include "Engine/Network/WebForm.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Files.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Model/Core/Analytics/OutsideEvents.h"
#include "Model/Core/Device/NativeBindings.h"
#include "Model/Services/CrossPromo/CrossPromoRules.h"
#include "Model/Services/CrossPromo/CrossPromoStatistics.h"

#include <algorithm>
#include <utility>

namespace vtl::promo {

CrossPromoAd::CrossPromoAd(CrossPromoStatistics& statistics, std::shared_ptr<const Ad> ad,
                           std::optional<std::uint32_t> campaignId)
    : _statistics(&statistics),
      _ad(std::move(ad)),
      _campaignId(campaignId) {}

// A failure to read the file and a failure to decode it both end in a warning and null, so callers
// need to check the result.
std::shared_ptr<const engine::Sprite> CrossPromoAd::TryLoadSprite() const {
    try {
        const std::string bytes = engine::Application::Get().GetFiles().Read(_ad->GetAssetPath());
        return engine::Sprite::FromImage(_ad->GetCreativeName(), engine::DecodeImage(bytes));
    } catch (const std::exception& error) {
        engine::Log::Warning("[CrossPromoSDK] Failed to load '{}': {}", _ad->assetFile, engine::Describe(error));
        return nullptr;
    }
}

void CrossPromoAd::AddView() {
    if (!std::exchange(_isViewed, true) && _statistics) {
        _statistics->AddAdView(*_ad, _campaignId);
    }
}

void CrossPromoAd::AddViewIfFullyVisible(const engine::RectTransform& picture, const engine::RectTransform& viewport) {
    const engine::Rect window = viewport.GetWorldRect();
    // One corner outside the viewport is enough to count nothing; the caller has to ask again
    // after scrolling.
    if (std::ranges::all_of(picture.GetWorldCorners(), [&](auto corner) { return window.Contains(corner.GetXY()); })) {
        AddView();
    }
}

void CrossPromoAd::Click() {
    // Counts the view first, so that a click never stands without one, even if the picture was
    // never fully visible.
    AddView();
    if (!std::exchange(_isClicked, true) && _statistics) {
        _statistics->AddAdClick(*_ad, _campaignId);
    }
    // Runs at every click, also when the click itself is no longer counted.
    OpenAppInStore();
}

void CrossPromoAd::OpenAppInStore() const {
    const std::string& page = _ad->game.downloadUrl;
    // The inner '=' and '&' are written as %3D and %26 so that the whole referrer stays one
    // parameter. A page ending in "?id=abc" is continued with "&referrer=", one without a '?' with
    // "?referrer=".
    const auto address =
        fmt::format("{}{}referrer=utm_source%3D{}%26utm_campaign%3D{}%26utm_medium%3Dcrosspromo", page,
                    page.find('?') == std::string::npos ? '?' : '&', VTLGameConstants::AppID, _ad->GetCreativeName());
    if (page.starts_with("market://")) {
        TellIfThere<INativePlugins>([&](INativePlugins& plugins) { plugins.OpenStore(address); });
    } else {
        engine::Application::Get().GetDevice().OpenAddress(address);
    }
}

} // namespace vtl::promo
