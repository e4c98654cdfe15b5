/*
 * Asks for the shop popup, optionally at a certain tab. Callers name the tab or give the currency
 * that the player lacks, which ToIAPShopTab turns into one.
 */
#pragma once

#include "Foundation/Currencies/CurrencyEnums.h"
#include "Model/Core/Popups/PopupRequest.h"

#include <optional>

namespace vtl {

ENUM(IAPShopTab, Unknown, Specials, TreasureChests, Gold, Cash)

// Where the shop has more of a currency.
constexpr IAPShopTab ToIAPShopTab(CurrencyType type) {
    switch (type) {
    case CurrencyType::Cash:
        return IAPShopTab::Cash;
    case CurrencyType::SilverKey:
    case CurrencyType::GoldKey:
    case CurrencyType::DiamondKey:
    case CurrencyType::WoodenTreasureChest:
    case CurrencyType::SilverTreasureChest:
    case CurrencyType::GoldTreasureChest:
    case CurrencyType::DiamondTreasureChest:
        return IAPShopTab::TreasureChests;
    // Every other currency leads to the Gold tab, so Unknown and Specials are never chosen here.
    default:
        return IAPShopTab::Gold;
    }
}

// The shop that sells for money.
class IAPShopPopupRequest : public PopupRequest {
public:
    explicit IAPShopPopupRequest(std::optional<IAPShopTab> tab = {})
        : PopupRequest({.showModalBackground = false, .hiddenHudRegions = HUDRegionFlags::All}),
          _tabToOpen(tab) {}
    // GoldKey, for instance, opens TreasureChests. A request made from a currency always has a
    // tab.
    explicit IAPShopPopupRequest(CurrencyType type) : IAPShopPopupRequest(ToIAPShopTab(type)) {}

    // Empty if the caller named no tab.
    std::optional<IAPShopTab> GetTabToOpen() const { return _tabToOpen; }

private:
    std::optional<IAPShopTab> _tabToOpen;
};

} // namespace vtl
