#pragma once

#include "Engine/Base/Callback.h"
#include "Model/Core/Popups/PopupRequest.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <utility>

namespace vtl {

class IIconSettings;

// Before a video: watch it, or look at the pass.
struct ConfirmWatchAdPopupRequest : PopupRequest {
    ConfirmWatchAdPopupRequest(engine::Callback<> onConfirmed, std::function<bool()> isStillWanted,
                               std::shared_ptr<IIconSettings> icon)
        : confirmCallback(std::move(onConfirmed)),
          iconSettings(std::move(icon)) {
        SetStillWanted(std::move(isStillWanted));
    }

    bool OffersVideo() const override { return true; }

    engine::Callback<> confirmCallback;
    std::shared_ptr<IIconSettings> iconSettings; // what the video brings
};

// What the pass brings, and what it costs.
struct NoAdsOfferPopupRequest : PopupRequest {
    // A price that a link has brought, and that is gone once the player turns it down.
    struct DeepLinkOffer {
        std::string gameProductName;
        engine::Callback<> ignoreOffer;
    };

    explicit NoAdsOfferPopupRequest(std::optional<DeepLinkOffer> offer = {}) : deepLinkOffer(std::move(offer)) {}

    std::optional<DeepLinkOffer> deepLinkOffer;
};

} // namespace vtl
