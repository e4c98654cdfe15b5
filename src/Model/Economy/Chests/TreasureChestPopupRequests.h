#pragma once

#include "Model/Core/Popups/PopupRequest.h"
#include "Model/Economy/Chests/TreasureChestRewards.h"

#include <memory>
#include <optional>
#include <utility>

namespace vtl {

class TreasureChest;

// The opening of a chest. It ends only when the player collects.
class TreasureChestPopupRequest : public PopupRequest {
public:
    explicit TreasureChestPopupRequest(std::shared_ptr<TreasureChestRewards> rewards)
        : PopupRequest({.dismissable = PopupDismissableType::None,
                        .showModalBackground = false,
                        .hiddenHudRegions = HUDRegionFlags::All}),
          _rewards(std::move(rewards)) {}

    const std::shared_ptr<TreasureChestRewards>& GetRewards() const { return _rewards; }
    bool OffersVideo() const override { return _rewards->CanMultiplyWithVideo(); }

private:
    std::shared_ptr<TreasureChestRewards> _rewards;
};

// What a kind of chest may hold, and how to get one.
class TreasureChestContentsPopupRequest : public PopupRequest {
public:
    explicit TreasureChestContentsPopupRequest(TreasureChest& chest, std::optional<bool> isOnSaleOverride = {})
        : _chest(chest),
          _isOnSaleOverride(isOnSaleOverride) {}

    TreasureChest& GetTreasureChest() const { return _chest; }
    std::optional<bool> GetIsOnSaleOverride() const { return _isOnSaleOverride; } // empty: as in the shop

private:
    TreasureChest& _chest;
    std::optional<bool> _isOnSaleOverride;
};

} // namespace vtl
