/*
 * Follows a price that the player can't pay, from the sums behind the offers to the popup that
 * makes them. The first tests call the functions that find an exchange or a pack directly, with
 * amounts chosen to hit the limits. The later ones spend through the balance, answer the popup and
 * count in the callback how often the price was really paid.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Properties/Properties.h"
#include "Model/Core/Animations/GameAnimationQueue.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/Processes/UpspeedableProcess.h"
#include "Model/Economy/Shop/MissingCurrencyOffers.h"
#include "Model/Economy/Shop/ShopManager.h"
#include "Model/World/Cranes/CraneProcess.h"
#include "ScreenSupport/PopupScreen.h"
#include "ScreenSupport/ShownIsland.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace vtl {
namespace {

TEST(NotEnoughCurrencyTest, MissingCashCostsItsShareOfTheGoldPrice) {
    tests::PlayedGame game;
    auto& balance = game.Get<Balance>();
    balance.EarnCurrencies(Currency::CashCurrency(7500), CurrenciesEarnedReason::Quest, {});
    // With 7,500 cash in hand, a price of 10,000 lacks 2,500, which is a quarter, so a gold price
    // of 40 gives 10. A quarter of 1 is rounded up to 1 rather than given away. No exchange is
    // offered, and 0 is expected, when the gold price is 0, when the cash suffices or when the
    // price is in gold.
    const struct {
        Currency price;
        int maxGold, expected;
    } cases[] = {{Currency::CashCurrency(10'000), 40, 10}, {Currency::CashCurrency(10'000), 1, 1},
                 {Currency::CashCurrency(10'000), 0, 0},   {Currency::CashCurrency(0), 40, 0},
                 {Currency::CashCurrency(5000), 40, 0},    {Currency::GoldCurrency(12), 12, 0}};
    for (const auto& [price, maxGold, expected] : cases) {
        const auto exchange = FindExchangeFor(price, maxGold, balance);
        EXPECT_EQ(exchange ? exchange->fromCurrency.GetValue() : 0, expected) << ToText(price) << " " << maxGold;
    }
}

// At every level, so a late city isn't asked for a hundred times the price.
TEST(NotEnoughCurrencyTest, CashForABuildingCostsAboutAsMuchMoneyAsItsGold) {
    tests::PlayedGame game;
    const auto& shop = game.Get<ShopManager>();
    const auto moneyOf = [](const CurrencyShopProductBundle& pack) {
        return pack.GetNormalStoreProduct().GetPrice().dollarPrice.ToDouble();
    };
    const auto& smallest = shop.GetGoldBundles().bundles.front();
    // The smallest bundle sets the rate in dollars for one piece of gold, by which the gold price
    // of a building is turned into money.
    const double moneyForGold = moneyOf(smallest) / double(smallest.GetDefaultCurrency().GetValue());
    for (const auto* kind : game.Get<Properties>().Get<BuildingPropertiesList>().GetBuildings(
             BuildingAvailability::Shop, BuildingType::AllBuildings)) {
        if (kind->baseConstructionCost.IsMatchingName(CurrencyType::Cash)) {
            const auto packs = FindPacksFor(kind->baseConstructionCost, shop, true);
            ASSERT_FALSE(packs.empty()) << kind->baseKey;
            // The smallest pack is the least that one can buy, so a cheap building is measured
            // against its price instead of against a few pieces of gold. The factor of 4 leaves
            // room for the steps between the packs.
            EXPECT_LE(moneyOf(*packs.front()),
                      4 * std::max(moneyOf(smallest), moneyForGold * double(kind->goldCostAtMax)))
                << kind->baseKey;
        }
    }
    // A sum beyond what the packs can cover gives an empty list, so callers can't count on a first
    // entry.
    EXPECT_TRUE(FindPacksFor(Currency::CashCurrency(1'000'000'000'000), shop, true).empty());
}

TEST(NotEnoughCurrencyTest, AnEventsCurrencyIsAskedForInItsEvent) {
    const tests::TestApplication app({.content = VTL_CONTENT});
    EXPECT_EQ(NotEnoughCurrencyPopupRequest(Currency::TicketCurrency(1)).GetContext(), GameContext::PresentsEvent);
    EXPECT_FALSE(NotEnoughCurrencyPopupRequest(Currency()).IsValid());
}

TEST(NotEnoughCurrencyTest, WhatNoShopSellsIsShownWhereItIsEarned) {
    tests::PlayedGame game;
    tests::PopupScreen screen(game);
    screen.Open(std::make_shared<NotEnoughCurrencyPopupRequest>(Currency::XPCurrency(50)));
    EXPECT_TRUE(screen.GetText("title").starts_with("Get more"));
    EXPECT_FALSE(screen.IsShown("missingCurrencyRoot"));
    // Instead of an offer there is a button that queues an animation.
    screen.Tap("callToActionButton");
    EXPECT_TRUE(game.Get<GameAnimationQueue>().HasPendingAnimation());
}

TEST(NotEnoughCurrencyTest, AnExchangeOrAPackPaysWhatThePlayerWanted) {
    tests::ScriptedGame game;
    game.Play("begin \n tutorials off");
    auto& balance = game.Get<Balance>();
    const auto has = [&](CurrencyType type) { return balance.GetValue(type); };
    int paid = 0;
    // Adds one for each call with true, so a refused payment leaves the count as it was and a
    // double one would be noticed.
    const auto count = [&](bool isPaid) { paid += isPaid; };

    const auto gold = has(CurrencyType::Gold);
    // The price is twice the cash there is, so half is missing and half of the 8 gold is due,
    // which makes 4. The player's own cash goes into the price as well and ends at 0.
    balance.SpendCurrencies(Currency::CashCurrency(has(CurrencyType::Cash) * 2), CurrenciesSpentReason::CashBuilding,
                            {}, count, 8);
    game.Play("expect \"Not enough\" \n tap exchangeButton \n expect no exchangeButton");
    EXPECT_EQ(paid, 1);
    EXPECT_EQ(has(CurrencyType::Cash), 0);
    EXPECT_EQ(has(CurrencyType::Gold), gold - 4);

    const auto& shop = game.Get<ShopManager>();
    // When no bundle covers the price, only the largest is offered, whereas a price of 1 gold
    // brings three to choose from.
    const auto largest = FindPacksFor(Currency::GoldCurrency(1'000'000'000), shop);
    ASSERT_EQ(largest.size(), 1u);
    EXPECT_EQ(largest.front(), &shop.GetGoldBundles().bundles.back());
    EXPECT_EQ(FindPacksFor(Currency::GoldCurrency(1), shop).size(), 3u);

    // Asks for the gold of the beginning, of which the exchange has already taken 4. Gold can't be
    // exchanged for gold, so a pack is the only way.
    balance.SpendCurrencies(Currency::GoldCurrency(gold), CurrenciesSpentReason::GoldBuilding, {}, count);
    game.Play("expect \"Not enough\" \n expect no exchangeButton \n tap pack/buyButton \n tap payButton");
    game.Play("tap \"Collect\" \n expect no \"Not enough\"");
    EXPECT_EQ(paid, 2);

    // Nothing is exchanged before the gold is there that the price also asks for.
    const auto left = has(CurrencyType::Gold);
    // The price takes all the gold that is left, so the gold that the missing cash costs on top
    // has to be bought first. Tapping exchange therefore leads on to the packs and leaves the gold
    // as it was.
    const Balance::Item both{{Currency::CashCurrency(100), Currency::GoldCurrency(left)},
                             CurrenciesSpentReason::CashBuilding};
    balance.SpendMultipleCurrencies({&both, 1}, {}, count, 8);
    game.Play("tap exchangeButton \n expect no exchangeButton");
    EXPECT_EQ(has(CurrencyType::Gold), left);
    game.Play("tap pack/buyButton \n tap payButton \n tap \"Collect\" \n expect no \"Not enough\"");
    EXPECT_EQ(paid, 3);
}

TEST(NotEnoughCurrencyTest, NobodyIsAskedForMoneyOnceTheBuildingIsReady) {
    tests::ShownIsland game;
    auto& balance = game.Get<Balance>();
    AnyBuilding& school = game.GetMayor().Build("school");
    school.StartUpgrade(school.GetTimedUpgradeCost(), false);
    // Without any gold the paid speedup can't go through and brings up the popup. A minute later
    // the upgrade has ended by itself, and the popup must go with it.
    balance.SpendCurrencies(balance.GetCurrency(CurrencyType::Gold), CurrenciesSpentReason::UnitTest, {});
    school.GetUpgradeCraneProcess()->upspeedableProcess->PaidSpeedup();
    game.Play("expect \"Not enough\" \n wait 1m \n expect no \"Not enough\"");
}

} // namespace

} // namespace vtl
