/*
 * Follows a product from the text of a price list to the goods it grants. The first tests parse
 * text directly and show which mistakes reject it as a whole. The others serve a list from the
 * simulated server, start the game and look at the store: when it asks for the list, in what order
 * products stand, which one a watcher picks and what reward they give.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Services/Store/IAPWatcher.h"
#include "Model/Services/Store/NamedProducts.h"
#include "Model/Services/Store/PricePoints.h"
#include "Support/Damage.h"
#include "Support/OnlineGame.h"
#include "Support/TestPayments.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

using namespace vtl;
using engine::LogType;

namespace {

// Mixes both kinds of line ends, so the parser has to take either. The default group x is what
// ListGroup looks for, and a caller that passes its own properties must repeat it to be listed.
std::string Product(std::string_view name, std::string_view dollar, std::string_view properties = "iap_group:x") {
    return fmt::format("{0}.name = {0}\r\n{0}.dollar = {1}\n{0}.available = TRUE\n{0}.game_category = crane\n"
                       "{0}.properties = {2}\n",
                       name, dollar, properties);
}

TEST(PricePointsTest, OneMistakeRejectsTheWholeText) {
    // Most cases add one bad line or value to an otherwise valid product, so that nothing else can
    // be to blame. In the last one a lacks its availability, category and properties, and only b
    // is complete.
    const std::pair<std::string, std::string> cases[] = {
        {"", "Empty response"},
        {"<html>", "Non-empty response contains no pricepoints"},
        {Product("a", "1") + "a.dollar = 1", "Duplicate key 'a.dollar'"},
        {Product("a", "1") + "version = new", "Cannot convert version 'new' to int."},
        {Product("a", "one"), "Cannot convert dollar price 'one' to decimal"},
        {Product("a", "1") + "b.available = yes", "Cannot convert available 'yes' to bool"},
        {"a.name = a\na.dollar = 1\n" + Product("b", "1"), "First product is missing data"}};
    tests::TestApplication app({.content = VTL_CONTENT});
    for (const auto& [text, reason] : cases) {
        EXPECT_FALSE(PricePoints::TryParse(text)) << reason;
        EXPECT_TRUE(app.log.Expect(LogType::Error, "Failed to parse pricepoints: " + reason)) << reason;
    }
}

TEST(PricePointsTest, NeighbouringLinesMakeOneProduct) {
    tests::TestApplication app({.content = VTL_CONTENT});
    // Lines belong together while the name before the last dot stays the same. The line for b
    // interrupts gold.pack, so its later type makes a third product instead of changing the first.
    // The comma in 1,007 groups digits and gives 1007.
    const auto read =
        PricePoints::TryParse("version = 1,007\n" + Product("gold.pack", "2", "currencies:Gold=100&Cash=5000,a:b:c") +
                              "gold.pack.euro = 1.5\nb.type = bundle\ngold.pack.type = nonconsumable");
    ASSERT_TRUE(read);
    EXPECT_EQ(read->version, 1007);
    ASSERT_EQ(read->products.size(), 3u);
    const StoreProduct first(read->products[0]), second(read->products[1]), third(read->products[2]);
    // The euro price is the one displayed, while the dollar price stays 2 beside it.
    EXPECT_EQ(first.GetPrice().formattedPrice, "€ 1.50");
    EXPECT_EQ(first.GetPrice().dollarPrice, 2);
    EXPECT_EQ(first.GetIdentity().category, StoreProductCategory::Crane);
    EXPECT_EQ(first.GetContent().currencies, (Currencies{{"Gold", 100}, {"Cash", 5000}}));
    // A property pair that can't be split is logged and skipped, and the currencies before it are
    // kept.
    EXPECT_TRUE(app.log.Expect(LogType::Error, "Cannot split IAP property pair 'a:b:c'"));
    EXPECT_EQ(second.GetIdentity().type, IAPType::Unknown);
    EXPECT_EQ(third.GetIdentity().type, IAPType::NonConsumable);
    EXPECT_EQ(third.GetIdentity().identifier, "unknown");
}

TEST(PricePointsTest, DamagedTextsAreReadOrRefusedButHarmNobody) {
    tests::TestApplication app({.content = VTL_CONTENT});
    const auto text = "version = 3\n" + Product("a", "1.99", "currencies:Gold=1&Cash=2,roads:Path") + Product("b", "5");
    tests::ForManyDamaged(text, [&](const std::string& damaged) {
        const auto read = PricePoints::TryParse(damaged);
        // A damaged text may still be readable, but one that is refused has to say so in the log.
        ASSERT_TRUE(read || app.log.Expect(LogType::Error, "Failed to parse pricepoints: ")) << damaged;
        for (const auto& metadata : read ? read->products : std::vector<StorageDictionary>()) {
            const StoreProduct product(metadata);
            EXPECT_EQ(product.CompareTo(product), 0);
        }
        // Old messages would let the next refused text pass without logging its own.
        app.log.messages.clear();
    });
}

class StoreCatalogTest : public testing::Test {
protected:
    static constexpr auto Api = "/game/v2/vtl6/api.php";

    // What the game was delivered with, and these.
    void ServeAlso(const std::string& products) {
        game.server.SetAnswer(Api, game.server.Read("store/defaultpricepoints-android.txt") + products);
    }
    IAPStore& GetStore() const { return game.GetGameServer().GetIAPStore(); }
    std::string ListGroup() const {
        std::string names;
        for (const auto* product : GetStore().GetProducts([](auto& p) { return p.GetIdentity().iapGroup == "x"; })) {
            names += product->GetIdentity().identifier + " ";
        }
        return names;
    }

    tests::OnlineGame game;
};

TEST_F(StoreCatalogTest, TheServerIsAskedOnceADayAndWhatItWithdrawsStaysAway) {
    ServeAlso(Product("old", "1") + Product("kept", "2"));
    game.Start();
    EXPECT_EQ(ListGroup(), "old kept ");

    ServeAlso(Product("kept", "2"));
    // After 23 hours the stored list is still used; 2 hours more make 25, past the day, and the
    // new one is fetched.
    game.Start(23 * 3600);
    EXPECT_EQ(ListGroup(), "old kept ");
    game.Start(2 * 3600);
    EXPECT_EQ(ListGroup(), "kept ");

    game.server.SetFault("/", server::Fault::Dead);
    game.Start(48 * 3600);
    EXPECT_EQ(ListGroup(), "kept ");
    // A withdrawn product can still be found by its identifier but no longer counts as available,
    // even with the server down.
    EXPECT_FALSE(GetStore().FindProduct("old")->IsAvailable());
}

TEST_F(StoreCatalogTest, WithoutAGoodAnswerTheDeliveredPricesHold) {
    for (const auto fault : {server::Fault::Late, server::Fault::Refusing, server::Fault::Garbled}) {
        game.server.SetFault(Api, fault);
        game.Start();
        EXPECT_EQ(GetStore().FindProduct("vtl6.shop.gold1")->GetPrice().formattedPrice, "$ 1.99");
    }
    EXPECT_TRUE(game.Logged(LogType::Error, "Failed to parse pricepoints"));
    EXPECT_TRUE(game.Logged(LogType::Error, "Invalid remote pricepoints"));
}

TEST_F(StoreCatalogTest, ProductsAreOrderedByPriceThenByGoldThenByContent) {
    ServeAlso(Product("dear", "5") + Product("gold", "2", "iap_group:x,currencies:Gold=1") +
              Product("much", "2", "iap_group:x,currencies:Cash=9") +
              Product("little", "2", "iap_group:x,currencies:Cash=3") + Product("free", "0"));
    game.Start();
    // The products were served in another order. The three at 2 dollars are split by gold first,
    // which puts gold last, then by cash, 3 before 9.
    EXPECT_EQ(ListGroup(), "free little much gold dear ");
}

TEST_F(StoreCatalogTest, AWatcherFollowsTheLocalPrices) {
    ServeAlso(Product("a", "1", "game_product_name:n") + Product("b", "2", "game_product_name:n"));
    tests::TestPayments* payments = nullptr;
    game.addServices = [&](auto&) { payments = &tests::TestPayments::Install(); };
    game.Start();
    const auto cheapest = IAPWatcher::FindWithGameProductName(GetStore(), "n");
    const auto dearest = IAPWatcher::FindWithGameProductName(GetStore(), "n", IAPWatcher::MatchType::MostExpensive);
    EXPECT_EQ(cheapest->GetStoreProduct(), GetStore().FindProduct("a"));

    // Once the service reports 30 for a, it is dearer than b at 2, so the existing watchers change
    // their products without being made again. The dollar price of a stays 1.
    payments->products = {{.identifier = "a", .currencyCode = "SEK", .formattedPrice = "30 kr", .price = 30}};
    payments->listener->OnInitialized();
    EXPECT_EQ(cheapest->GetStoreProduct(), GetStore().FindProduct("b"));
    EXPECT_EQ(dearest->GetStoreProduct()->GetPrice().formattedPrice, "30 kr");
    EXPECT_EQ(dearest->GetStoreProduct()->GetPrice().dollarPrice, 1);
}

TEST_F(StoreCatalogTest, AProductGrantsAllItNamesOrNothing) {
    ServeAlso(Product("good", "1", "game_product_name:good,currencies:Gold=5,buildings:bakery&bakery,roads:path") +
              Product("bad", "1", "game_product_name:bad,currencies:Gold=5,buildings:bakery&moon"));
    game.Start();
    const StoreRewardProducts products(GetStore(), GetSection<BuildingPropertiesList>(*game.model->GetGame()));
    // Two bakeries stay two, and path is read as the road type Path.
    EXPECT_EQ(ToText(*products.GetReward(StoreProductCategory::Crane, "good")),
              "[Currencies: {[Gold, 5]}], [Buildings: bakery,bakery], [Roads: Path]");
    EXPECT_TRUE(products.HasProduct(StoreProductCategory::Crane, "bad"));
    // One unknown building, moon, voids the whole reward, so the 5 gold aren't granted alone
    // either. The product itself still exists.
    EXPECT_FALSE(products.GetReward(StoreProductCategory::Crane, "bad"));
    EXPECT_TRUE(game.Logged(LogType::Error, "moon"));
    EXPECT_FALSE(products.HasProduct(StoreProductCategory::Shop, "good"));
}

} // namespace
