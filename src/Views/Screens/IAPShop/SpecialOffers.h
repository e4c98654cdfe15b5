#pragma once

#include "Definitions/Rewards/BuildingReward.h"
#include "Engine/Base/DateTime.h"
#include "Engine/Base/Event.h"
#include "Engine/Graphics/Sprite.h"
#include "Foundation/Currencies/Currency.h"
#include "Model/Services/Store/StoreProduct.h"
#include "Views/UI/Frames/BannerViews.h"

#include <optional>

namespace vtl {

class Game;
class LiveOpsEvent;
class PurchaseHandler;

// What the card of an offer shows among the shop's specials.
struct SpecialOffer {
    std::string name; // of its object
    LocalizedString title;
    std::shared_ptr<const engine::Sprite> frame, picture;
    std::shared_ptr<const engine::Sprite> cornerIcon; // on the picture
    const BuildingReward* building = nullptr;         // in place of the picture
    const StoreProduct* usualProduct = nullptr;
    const StoreProduct* saleProduct = nullptr;
    std::optional<Currency> price; // with this or a sale product that `buys`, the button shows what it costs
    bool buys = false;
    const StoreProduct* quotedProduct = nullptr; // its price stands on the button that opens the offer
    EdgeBannerStyleType bannerStyle = EdgeBannerStyleType::Red;
    std::optional<EdgeBannerTextType> bannerText; // else Sale, if there is a usual price
    IapBannerType headerBanner = IapBannerType::None;
    bool playsSaleAnimation = false;
    std::optional<engine::DateTime> end;
    std::shared_ptr<LiveOpsEvent> saleEvent;
    engine::Callback<> onTap;
};

// All that are open now, those that end first in front.
std::vector<SpecialOffer> ListSpecialOffers(const Game& game);
// Raised when that list may have changed.
std::vector<engine::Event<>*> GetSpecialOfferEvents(const Game& game);

} // namespace vtl
