/*
 * Works out what to put before a player who is short of a currency: packs from the shop, or gold
 * in exchange for the missing cash. Both functions only read their arguments and keep nothing. The
 * packs are pointers into the bundles that the ShopManager holds, so they are void once it
 * rebuilds them.
 */
#include "Model/Economy/Shop/MissingCurrencyOffers.h"

#include "Model/Core/Balance/Balance.h"
#include "Model/Economy/Shop/ShopManager.h"

#include <algorithm>

namespace vtl {

std::vector<const CurrencyShopProductBundle*> FindPacksFor(const Currency& missing, const ShopManager& shop,
                                                           bool hasOtherWay) {
    using Pack = CurrencyShopProductBundle;
    const CurrencyType type = missing.ToCurrencyType();
    if (!shop.HasShopBundles(type) || shop.GetShopBundles(type).bundles.empty()) {
        return {};
    }
    const std::vector<Pack>& all = shop.GetShopBundles(type).bundles;
    const auto amountOf = [type](const Pack& pack) {
        return pack.GetActiveProduct().GetContent().currencies.GetValue(type);
    };
    const auto isEnough = [&](const Pack& pack) { return amountOf(pack) >= missing.GetValue(); };

    const auto first = std::ranges::find_if(all, isEnough);
    if (first == all.end() && hasOtherWay) {
        return {};
    }
    // An empty list has returned above, so max_element finds a pack here.
    std::vector packs{first != all.end() ? &*first : &*std::ranges::max_element(all, {}, amountOf)};
    for (const IapBannerType banner : {IapBannerType::PopularChoice, IapBannerType::BestValue}) {
        const auto praised = std::ranges::find_if(
            all, [&](const Pack& pack) { return pack.GetIapBannerType() == banner && isEnough(pack); });
        // A pack has one banner, so the two searches can't meet on the same pack and the
        // comparison with the first one is enough to keep out duplicates.
        if (praised != all.end() && &*praised != packs.front()) {
            packs.push_back(&*praised);
        }
    }
    std::ranges::sort(
        packs, [](const Pack* a, const Pack* b) { return a->GetActiveProduct().CompareTo(b->GetActiveProduct()) < 0; });
    return packs;
}

std::optional<CurrencyExchangeData> FindExchangeFor(const Currency& price, std::int64_t maxGoldCost,
                                                    const Balance& balance) {
    using engine::Decimal;
    if (!price.IsMatchingName(CurrencyType::Cash) || maxGoldCost <= 0 || balance.CanAfford(price)) {
        return {};
    }
    // With 300 cash, a price of 1000 and a maxGoldCost of 50 the share is 1 - 0.3 = 0.7, which
    // makes 35 gold for 700 cash.
    const Decimal share = Decimal(1) - Decimal(balance.GetValue(CurrencyType::Cash)) / Decimal(price.GetValue());
    return CurrencyExchangeData{(Currency::GoldCurrency(maxGoldCost) * share).MaxValue(1),
                                balance.MissingCurrency(price)};
}

} // namespace vtl
