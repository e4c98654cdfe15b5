#pragma once

#include "Engine/Base/Event.h"
#include "Model/Core/Popups/PopupRequest.h"

#include <memory>

namespace vtl {

// A proposal that is gone once the player has turned it down. Always held by a std::shared_ptr.
class OneTimeOffer : public engine::Subscriber {
public:
    virtual ~OneTimeOffer() = default;

    engine::Event<> OfferStoppedEvent; // bought or ignored

    virtual void IgnoreOffer() = 0;
};

class OneTimeOfferPopupRequest : public PopupRequest {
public:
    explicit OneTimeOfferPopupRequest(std::shared_ptr<OneTimeOffer> offer)
        : PopupRequest({.hiddenHudRegions = HUDRegionFlags::All}),
          _offer(std::move(offer)) {}

    OneTimeOffer& GetOneTimeOffer() const { return *_offer; }

private:
    std::shared_ptr<OneTimeOffer> _offer;
};

} // namespace vtl
