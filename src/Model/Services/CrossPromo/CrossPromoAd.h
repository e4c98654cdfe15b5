#pragma once

#include "Engine/Base/Ref.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace engine {
class RectTransform;
struct Sprite;
} // namespace engine

namespace vtl::promo {

class CrossPromoStatistics;
struct Ad;

// An ad as it is offered once: it counts at most one view and one click.
class CrossPromoAd {
public:
    CrossPromoAd(CrossPromoStatistics& statistics, std::shared_ptr<const Ad> ad,
                 std::optional<std::uint32_t> campaignId);

    const Ad& GetAd() const { return *_ad; }
    std::shared_ptr<const engine::Sprite> TryLoadSprite() const; // null if its file is gone or damaged

    void AddView();
    void AddViewIfFullyVisible(const engine::RectTransform& picture, const engine::RectTransform& viewport);
    void Click(); // opens the game's page

private:
    void OpenAppInStore() const;

    engine::Ref<CrossPromoStatistics> _statistics;
    std::shared_ptr<const Ad> _ad;
    std::optional<std::uint32_t> _campaignId;
    bool _isViewed = false;
    bool _isClicked = false;
};

using CrossPromoAds = std::vector<std::shared_ptr<CrossPromoAd>>;

} // namespace vtl::promo
