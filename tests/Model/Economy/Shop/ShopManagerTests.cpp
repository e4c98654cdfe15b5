/*
 * Serves sale events or changed properties to a test game, starts it and reads the resulting packs
 * from ShopManager. What the server offers is set before Start, because the packs are expected to
 * reflect it right afterwards.
 */
#include "Model/Economy/Shop/ShopManager.h"

#include "Support/OnlineGame.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

TEST(ShopManagerTest, DuringASaleAPackHoldsMoreForTheSameMoney) {
    tests::OnlineGame game;
    game.SetEvents(R"({"id": 1, "event_type": "SingleIAPSaleEvent", "start": 0, "end": 1, "iap_suffix": "gold2"},
                      {"id": 2, "event_type": "MultiCurrencyIAPSaleEvent", "start": 2, "end": 3, "iap_type": "Cash"})");
    game.Start();
    const auto& shop = game.Get<ShopManager>();
    const auto& gold = shop.GetGoldBundles().bundles;
    const auto& cash = shop.GetCashBundles().bundles;
    EXPECT_EQ(gold[1].GetDefaultCurrency(), Currency::GoldCurrency(275));
    EXPECT_EQ(gold[1].GetCurrentCurrency(), Currency::GoldCurrency(410));
    EXPECT_EQ(shop.GetShopBundleForStoreProduct(gold[1].GetActiveProduct()), &gold[1]);
    // The event names gold2 alone: the currency type counts as on sale for gold[0] too, though
    // that pack itself is not.
    EXPECT_TRUE(gold[0].IsCurrencyTypeOnSale());
    EXPECT_FALSE(gold[0].IsOnSale() || cash[0].IsCurrencyTypeOnSale());

    // 2.5 hours lie past the gold sale (0 to 1) and inside the cash sale (2 to 3).
    game.Wait(2.5 * 3600);
    EXPECT_EQ(gold[1].GetCurrentCurrency(), Currency::GoldCurrency(275));
    EXPECT_TRUE(std::ranges::all_of(cash, &CurrencyShopProductBundle::IsOnSale));
}

TEST(ShopManagerTest, PacksThatAreSwitchedOffOrUnknownLeaveAGap) {
    tests::OnlineGame game;
    game.server.SetFile("server/user-properties.txt",
                        "property.goldIaps.pack2.enabled = false\nproperty.goldIaps.pack3.identifier = cash1");
    game.Start();
    EXPECT_TRUE(game.Logged(engine::LogType::Error, "StoreProductCategory Shop with GameProductName 'cash1'"));
    const auto& packs = game.Get<ShopManager>().GetShopBundles(CurrencyType::Gold);
    // Packs 2 and 3 drop out but the next one keeps its index, so position 1 holds index 3.
    EXPECT_EQ(packs.bundles[1].GetIndex(), 3);
    EXPECT_EQ(packs.GetLowestAmountPerPrice(), 50); // 100 for 1.99
}

} // namespace
