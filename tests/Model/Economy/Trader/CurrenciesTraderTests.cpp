/*
 * Tests the trader at two depths. The plain tests hand a wallet and a level straight to
 * CurrenciesTraderOfferGenerator and compare the deals it collects, first with small made-up
 * properties, then with the game's own ones against shop prices. The TraderTest fixture plays in a
 * city instead: level and land unlock the trader, passing seconds let him make an offer, and
 * purchases, absences and changes of the wallet decide when the next one comes.
 */
#include "Definitions/Economy/CurrencyConversionsProperties.h"
#include "Definitions/Properties/Properties.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Economy/Trader/CurrenciesTrader.h"
#include "Model/World/Tiles/CurrenciesTraderBuilding.h"
#include "Storage/Properties/PropertiesFileParser.h"
#include "Storage/Properties/PropertyDictionary.h"
#include "Support/CityTest.h"
#include "Support/TestAnalytics.h"

#include <map>
#include <numeric>

using namespace vtl;

namespace {

// Below 100 one digit is kept, from 100 on two: 47 becomes 50, but 149 becomes 150. A half goes to
// the even neighbour, so 15 rises to 20 and 25 falls to 20.
TEST(TraderAmountsTest, KeepAboutTwoDigits) {
    for (const auto [amount, rounded] : {std::pair(7, 7),
                                         {15, 20},
                                         {25, 20},
                                         {47, 50},
                                         {149, 150},
                                         {999, 1000},
                                         {1234, 1200},
                                         {12345, 12000},
                                         {2500, 2500}}) {
        EXPECT_EQ(RoundCurrencyAmount(amount), rounded);
    }
}

TEST(TraderDealsTest, FollowWhatThePlayerHasTooMuchOrTooLittleOf) {
    const auto root = PropertiesFileParser::ParsePropertyFileFormat(R"(
unlockLevel = 1
currencyHierarchy = A,B,C
missingCurrencyAmountMultiplier = 0.5
excessCurrencyAmountMultiplier = 0.5
fromCurrencyOwnedAmountMultiplier = 0.5
offerDurationSeconds = 1
refreshIntervalSecondsMin = 1
refreshIntervalSecondsMax = 1
splitFromCurrenciesIterations = 3
A.type = currenciesTraderCurrency
A.conversionMultiplier = 0.1
A.excessCurrencyThreshold = 1000
A.scaleFactor = 0.1
A.maxScaleFactorLevel = 20
B.type = currenciesTraderCurrency
B.conversionMultiplier = 0.25
B.excessCurrencyThreshold = 200
B.minimumOfferAmount = 8
B.maximumOfferAmount = 400
C.type = currenciesTraderCurrency
C.missingCurrencyThreshold = 100
)");
    const CurrenciesTraderProperties properties(*root);
    const auto deals = [&](const Currencies& owned) {
        return CurrenciesTraderOfferGenerator(properties, owned, 30).CollectAvailableOffers();
    };
    using Deals = CurrenciesTraderOfferGenerator::Deals;
    // Exactly the missingCurrencyThreshold of C, which already counts as enough, so that no deal
    // arises from a lack of C.
    const Currency enoughC("C", 100);

    // At this level 7400 of A are as much as 1000 were.
    EXPECT_EQ(deals({{"A", 7400}, enoughC}), Deals());
    // Level 30 is capped at 20, so A scales by e^(0.1 * 20), about 7.39. Half of the excess,
    // (22200 - 7400) * 0.5, is 7400 of A, which is about 1000 unscaled and gives 100 of B at 0.1.
    EXPECT_EQ(deals({{"A", 22200}, enoughC}), (Deals{{{"A", 7400}, {"B", 100}}}));
    // Half of the excess of B would be (2200 - 200) * 0.5 = 1000, but the maximum is 400, which
    // gives 100 of C at 0.25. The 2000 of A in the second deal add about 27 of B, or 6.8 of C, and
    // 106.8 is rounded to 110.
    EXPECT_EQ(deals({{"B", 2200}, enoughC}),
              (Deals{{{"B", 400}, {"C", 100}}, {{{"B", 400}, {"A", 2000}}, {"C", 110}}}));
    // The player owns no B, and the deal rests on its minimum of 8, for 2 of C. With 160 of A the
    // sum is about 2.54, rounded to 3.
    EXPECT_EQ(deals({"C", 60}), (Deals{{{"B", 8}, {"C", 2}}, {{{"B", 8}, {"A", 160}}, {"C", 3}}}));
}

// What a currency costs in cash where shops are turned into its source.
std::map<std::string, double> GetWorthInShops(const CurrencyConversionsProperties& conversions) {
    // Cash is the unit. The source of a recipe must have its worth before that recipe is reached,
    // or at() throws. A recipe that turns 300 cash into 2 of something would make one of them
    // worth 150.
    std::map<std::string, double> worth{{"Cash", 1}};
    for (const auto& recipe : conversions.allCurrencyConversionProperties) {
        const double rate = double(recipe.fromCurrency.GetValue()) / double(recipe.toCurrency.GetValue());
        worth[recipe.toCurrency.GetName()] = worth.at(recipe.fromCurrency.GetName()) * rate;
    }
    return worth;
}

TEST(TraderDealsTest, AreAtNoLevelWorseThanTheExchangeOfTheShops) {
    const tests::TestApplication app({.content = VTL_CONTENT});
    const Properties balance(PropertiesFileParser::ParsePropertyFileFormat(
        PropertiesFileParser::LoadTextFromResources(engine::Content(VTL_CONTENT), Properties::PropertiesResourcesPath),
        {}));
    const auto inShops = GetWorthInShops(balance.Get<CurrencyConversionsProperties>());
    const auto worthOf = [&](const Currencies& currencies) {
        return std::accumulate(currencies.begin(), currencies.end(), 0.0, [&](double sum, const auto& amount) {
            return sum + inShops.at(amount.GetKey()) * double(amount.GetValue());
        });
    };
    // Counted to show that the comparison was really made: 38 levels, 6 amounts of cash and 5 of
    // keys are 1140 cases, and a trader without offers would pass through them unnoticed.
    int deals = 0;
    for (int level = 13; level <= 50; ++level) {
        for (const int cash : {300, 2000, 3500, 9000, 14'500, 40'000'000}) {
            for (const int keys : {0, 7, 24, 70, 300}) {
                const Currencies owned{Currency::CashCurrency(cash), Currency::SilverKeyCurrency(keys),
                                       Currency::GoldKeyCurrency(keys / 3)};
                const CurrenciesTraderOfferGenerator trader(balance.Get<CurrenciesTraderProperties>(), owned, level);
                for (const auto& deal : trader.CollectAvailableOffers()) {
                    if (!deal.toCurrencies.Contains(CurrencyType::DiamondKey)) { // of which shops make none
                        EXPECT_GE(worthOf(deal.toCurrencies), worthOf(deal.fromCurrencies)) << ToText(deal);
                        ++deals;
                    }
                }
            }
        }
    }
    EXPECT_GT(deals, 1000);
}

class TraderTest : public tests::CityTest {
protected:
    CurrenciesTrader& Trader() const { return Get<CurrenciesTrader>(); }
    void TapHut() const { At<CurrenciesTraderBuilding>({23, 15}).OnPressed(); }
    // Meets both conditions at once; the second that passes afterwards lets the trader bring his
    // offer.
    void Unlock() const {
        game->ReachLevel(13);
        GetMayor().UnlockAllLand();
        Skip(1);
    }
};

TEST_F(TraderTest, NeedsTheLevelAndTheLandBelowHisHut) {
    TapHut();
    EXPECT_TRUE(TakePopup<CharacterWithMessagePopupRequest>());
    game->ReachLevel(13);
    EXPECT_EQ(Trader().GetUnlockState(), UnlockStateType::ExpansionLocked);

    Unlock();
    ASSERT_TRUE(Trader().RequiresAttention());
    const Currencies price = Trader().GetCurrentOffer()->GetFromCurrencies();
    ComeBackAfter(60);

    EXPECT_TRUE(Trader().RequiresAttention());
    TapHut();
    EXPECT_EQ(TakePopup<CurrenciesTraderPopupRequest>()->GetCurrentOffer()->GetFromCurrencies(), price);
}

TEST_F(TraderTest, ADealIsMadeOnceAndTheNextComesLater) {
    auto& analytics = tests::TestAnalytics::Install();
    Unlock();
    const auto offer = Trader().GetCurrentOffer();
    Earn(offer->GetFromCurrencies());
    // Worked out before the purchase, from a wallet that can pay. The second Purchase must change
    // neither this balance nor the number of analytics events.
    const Currencies after = Get<Balance>().GetCurrentBalance() - offer->GetFromCurrencies() + offer->GetToCurrencies();

    offer->SetOfferViewed();
    EXPECT_FALSE(Trader().RequiresAttention());
    offer->Purchase({});
    offer->Purchase({});

    EXPECT_EQ(Get<Balance>().GetCurrentBalance(), after);
    EXPECT_EQ(analytics.events["trader_accepted_offer"].size(), 1u);
    // The next offer is still missing 3500 seconds after the deal and is there after 10900.
    Skip(3500);
    EXPECT_FALSE(Trader().GetCurrentOffer());
    Skip(7400);
    EXPECT_TRUE(Trader().GetCurrentOffer());
}

TEST_F(TraderTest, AnOfferRunsOutWhileTheGameIsClosed) {
    Unlock();

    // After five hours the offer is over but the wait for the next one still runs; the twelve
    // hours of the next test outlast both.
    ComeBackAfter(5 * 3600);

    EXPECT_FALSE(Trader().GetCurrentOffer());
    EXPECT_GT(Trader().GetRefreshTime(), AntiCheatDateTime::GetUtcNow());
}

TEST_F(TraderTest, WhoComesTwiceADayMeetsHimEachTime) {
    Unlock();
    for (int visit = 0; visit < 3; ++visit) {
        ComeBackAfter(12 * 3600);
        Trader().SetExpansionUnlocked();
        Skip(1);
        EXPECT_TRUE(Trader().GetCurrentOffer()) << visit;
    }
}

TEST_F(TraderTest, WithoutADealHeWaitsForTheWalletToChange) {
    game->ReachLevel(13);
    Get<Balance>().SpendCurrencies(Currency::CashCurrency(GetCash()), CurrenciesSpentReason::UnitTest, {});
    Earn({Currency::SilverKeyCurrency(25), Currency::GoldKeyCurrency(10), Currency::DiamondKeyCurrency(5)});
    Trader().SetExpansionUnlocked();
    Skip(1);
    EXPECT_FALSE(Trader().GetCurrentOffer());

    // No refresh interval has to pass here: one second after the cash arrives, the offer is there.
    Earn(Currency::CashCurrency(100'000));
    Skip(1);

    ASSERT_TRUE(Trader().CanAffordOffer());
    EXPECT_TRUE(Trader().GetCurrentOffer()->GetToCurrencies().ContainsOnly({CurrencyType::SilverKey}));
}

} // namespace
