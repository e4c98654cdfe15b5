/*
 * Starts the whole game against a simulated server and checks which sale is then active and what
 * it does to a price. Live events go in as JSON through SetEvents, the older server's sale as
 * lines of a properties file, and both must be in place before Start. The tests then look a sale
 * up by building type, event type or product and pass it to ApplyDiscount or read its terms.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/Sales/BuildingSaleEvent.h"
#include "Model/Services/Sales/CurrencyExchangeLiveOpsEvent.h"
#include "Model/Services/Sales/ExpansionSaleEvent.h"
#include "Model/Services/Sales/IAPSaleEvents.h"
#include "Model/Services/Sales/IslandSaleEvent.h"
#include "Support/OnlineGame.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class SaleEventsTest : public testing::Test {
protected:
    // The type of the question picks the lookup. The result is null when no such event is active,
    // which the tests use to prove a sale absent.
    template <class T, class Question>
    std::shared_ptr<T> GetActive(Question question) const {
        return game.Get<LiveOps>().GetLiveOpsEventQueryManager().GetQuery(question).template GetActiveEvent<T>();
    }
    std::shared_ptr<MultiCurrencyIAPSaleEvent> GetStoreSale() const {
        return GetActive<MultiCurrencyIAPSaleEvent>(LiveOpsEventType::MultiCurrencyIAP);
    }

    tests::OnlineGame game;
};

TEST_F(SaleEventsTest, SalesKeepTheirTermsWithinBoundsAndOverARestart) {
    game.SetEvents(R"(
        {"id": 1, "event_type": "BuildingSaleEvent", "start": 0, "end": 9, "building_type": "commercial",
         "building_cost_type": "Cash", "discount_type": "2", "discount_multiplier": 0.05},
        {"id": 2, "event_type": "UpgradeSaleEvent", "start": 0, "end": 9, "building_type": "GoldAndLandmark",
         "discount_type": "All", "discount_multiplier": 1.4},
        {"id": 3, "event_type": "ExpansionSaleEvent", "start": 0, "end": 9, "discount_type": "Gold"},
        {"id": 4, "event_type": "IslandSaleEvent", "start": 0, "end": 9, "discount_type": "InstantPrice",
         "discount_multiplier": 0.7},
        {"id": 5, "event_type": "MultipliedXPEvent", "start": 0, "end": 9, "multiplier": 1})");
    game.Start();
    // The event list is replaced before the second start, so the terms checked below have to come
    // from what the first start stored.
    game.SetEvents("");
    game.Start();
    const auto& bakery = *GetSection<BuildingPropertiesList>(*game.model->GetGame()).GetBuildingProperties("bakery");
    const Currency price = Currency::CashCurrency(1000);

    const auto buildings = GetActive<BuildingSaleEvent>(BuildingType::Commercial);
    EXPECT_TRUE(buildings->IsRelevantForBuilding(bakery));
    EXPECT_EQ(buildings->GetActiveDiscountType(), BuildingDiscountType::InstantPrice);
    // The multiplier 0.05 is raised to 0.1, so 1000 becomes 100 and not 50.
    EXPECT_EQ(ApplyDiscount(price, buildings.get()).GetValue(), 100);
    EXPECT_EQ(ApplyDiscount(price, GetActive<BuildingSaleEvent>(BuildingType::Residential).get()), price);
    EXPECT_FALSE(BuildingSaleEvent::MatchCostType(BuildingCostType::CashAndGold, BuildingRarity::Legendary));

    const auto upgrades = GetActive<UpgradeSaleEvent>(LiveOpsEventType::Upgrade);
    EXPECT_FALSE(upgrades->IsRelevantForBuilding(bakery));
    EXPECT_TRUE(UpgradeSaleEvent::MatchBuildingType(upgrades->GetActiveBuildingType(), BuildingRarity::Legendary));
    // A multiplier of 1.4 would make upgrades dearer, so it is held at 1.
    EXPECT_EQ(upgrades->GetDiscountMultiplier(), 1);

    const auto land = GetActive<ExpansionSaleEvent>(LiveOpsEventType::Expansion);
    EXPECT_FALSE(land->IsSaleAllowed(ExpansionDiscountType::Cash));
    // Event 3 names no multiplier and gets one half. The discount applies to a cash price although
    // this sale is for gold, so a caller has to ask IsSaleAllowed as well.
    EXPECT_EQ(ApplyDiscount(price, land.get()).GetValue(), 500);
    EXPECT_EQ(ApplyDiscount(price, GetActive<IslandSaleEvent>(LiveOpsEventType::Island).get()).GetValue(), 700);
    // The multiplier 1 in event 5 would give no bonus and is raised to 1.1.
    EXPECT_EQ(engine::ToText(game.Get<LiveOps>().GetLiveOpsEventQueryManager().GetXPMultiplier()), "1.1");
}

TEST_F(SaleEventsTest, AnOldExchangeTradesAShareOfTheKeys) {
    game.Start();
    StorageDictionary stored;
    stored.Set("ExchangeRate", engine::Decimal(0.5));
    CurrencyExchangeLiveOpsEvent exchange(stored, game.Get<LiveOpsEventDependencies>());
    EXPECT_FALSE(exchange.TradeCurrencies(1));
    auto& balance = game.Get<Balance>();
    balance.EarnCurrencies(Currency::GoldKeyCurrency(10), CurrenciesEarnedReason::Quest, GameContext::Default);
    // A share of 0.7 takes 7 of the 10 gold keys and leaves 3. At the rate 0.5 they are worth 3.5
    // diamond keys, of which only 3 whole ones are paid.
    EXPECT_TRUE(exchange.TradeCurrencies(engine::Decimal(0.7)));
    EXPECT_EQ(balance.GetValue(CurrencyType::GoldKey), 3);
    EXPECT_EQ(balance.GetValue(CurrencyType::DiamondKey), 3);
}

TEST_F(SaleEventsTest, ASaleOfOneProductNeedsBothVariants) {
    game.SetEvents(R"({"id": 1, "event_type": "SingleIAPSaleEvent", "start": 0, "end": 9, "iap_suffix": "crane1"},
                      {"id": 2, "event_type": "SingleIAPSaleEvent", "start": 0, "end": 9, "iap_suffix": "goldchest"})");
    game.Start();
    // The event for crane1 is dropped while loading, so only the one for goldchest remains.
    EXPECT_EQ(game.Get<LiveOps>().GetLiveOpsEventsManager().GetTimeline().GetLiveOpsEvents().size(), 1u);
    EXPECT_TRUE(GetActive<LiveOpsEvent>(StoreProductCategory::Chest));
    EXPECT_TRUE(GetActive<LiveOpsEvent>(game.GetGameServer().GetIAPStore().FindProduct("vtl6.chestsale.goldchest")));
    EXPECT_FALSE(GetActive<LiveOpsEvent>(StoreProductCategory::Shop));
}

TEST_F(SaleEventsTest, TheOlderServersSaleRunsItsTimeAndDoesntBeginAgainOffline) {
    // With a space after the comma only cash counts; the same list without it, further down, means
    // cash and gold.
    game.server.SetFile("server/user-properties.txt", "saletype = cash, gold\nsaleseconds = 3600");
    game.Start();
    EXPECT_EQ(GetStoreSale()->GetActiveIAPType(), SaleIAPType::Cash);
    EXPECT_EQ(GetStoreSale()->GetEndDateTime(), game.beginning.AddHours(1));

    game.server.SetFault("/", server::Fault::Dead);
    // Two hours later the sale of one hour is over. The server can't be reached, and what the game
    // knew of the sale must not start it anew.
    game.Start(7200);
    EXPECT_FALSE(GetStoreSale());

    game.server.SetFault("/", server::Fault::None);
    game.server.SetFile("server/user-properties.txt", "saletype = cash,gold\nsaleseconds = 60");
    game.Start();
    EXPECT_EQ(GetStoreSale()->GetActiveIAPType(), SaleIAPType::CashAndGold);
}

TEST_F(SaleEventsTest, TheOlderServerStartsNoSaleWithoutAnEndOrAgainstTheBalance) {
    // A duration of 1e300 seconds is too long to give an end date. In the last case the duration
    // is usable, but the balance property names LiveOps as the source of sales and wins over the
    // older server.
    for (const std::string more :
         {"", "saleseconds = 1e300", "saleseconds = 60\nproperty.multiCurrencyIAPSales.saleSource = LiveOps"}) {
        game.server.SetFile("server/user-properties.txt", "saletype = gold\n" + more);
        game.Start();
        EXPECT_FALSE(GetStoreSale()) << more;
    }
}

} // namespace
