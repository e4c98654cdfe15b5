/*
 * Covers single currencies and ordered sets of them: reading and writing text, rounding,
 * filtering, comparing and capping. Results are mostly compared through ToText, which shows the
 * order of the entries as well as their amounts. Tests that expect log messages create a TestLog
 * before the calls that write them.
 */
#include "Engine/Base/Error.h"
#include "Foundation/Currencies/Currencies.h"
#include "Support/TestApplication.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <limits>

using engine::Decimal;
using engine::operator""_dec;
using vtl::Currencies;
using vtl::Currency;
using vtl::CurrencyType;

namespace {

// Returns either the text of the parsed value or the message of the error, so that one table can
// list good and bad inputs side by side.
std::string TryParse(auto&& parse, std::string_view text) {
    try {
        return ToText(parse(text));
    } catch (const engine::Error& error) {
        return error.what();
    }
}

TEST(CurrencyTest, ReadsText) {
    // The name keeps its leading blank in " Gold, -5 " while the amount is read without its
    // blanks. Empty text and the word "empty" give an invalid currency and no error.
    const std::pair<const char*, const char*> cases[] = {
        {"Gold,5", "Gold:5"},
        {"empty", "Invalid:0"},
        {"", "Invalid:0"},
        {" Gold, -5 ", " Gold:-5"},
        {"Gold,5,3", "currencyString does not contain two entries."},
        {"Gold,five", "five could not be parsed to long."},
    };
    for (const auto& [text, expected] : cases) {
        EXPECT_EQ(TryParse(Currency::Parse, text), expected) << text;
    }
}

TEST(CurrencyTest, RoundsTiesToEvenAndQuotientsDown) {
    // 2.5 goes to the even 2, and 3.5 in the next line to the even 4.
    EXPECT_EQ(Currency::CashCurrency(5) * 0.5_dec, Currency::CashCurrency(2));
    EXPECT_EQ(Currency::CashCurrency(7) * 0.5_dec, Currency::CashCurrency(4));
    EXPECT_EQ(Currency::CashCurrency(100) * Decimal(1.1f), Currency::CashCurrency(110));
    EXPECT_EQ(Currency::CashCurrency(7) / 2, Currency::CashCurrency(3));
    // -3.5 goes down to -4, whereas the integer division of C++ would cut it to -3.
    EXPECT_EQ(Currency::CashCurrency(-7) / 2, Currency::CashCurrency(-4));
    constexpr auto Most = std::numeric_limits<std::int64_t>::max();
    // A product beyond the range of 64 bits stops at the largest value and does not wrap around.
    EXPECT_EQ(Currency::CashCurrency(Most) * 2, Currency::CashCurrency(Most));
    EXPECT_THROW(Currency::CashCurrency(1) / 0, engine::Error);
}

TEST(CurrencyTest, ADiscountNeverMakesThingsFree) {
    // Half of 1 would round to 0, so the price is held at 1. The factor is the share still to be
    // paid: 10 at 0.7 costs 7.
    EXPECT_EQ(ApplyDiscount(Currency::GoldCurrency(1), 0.5_dec), Currency::GoldCurrency(1));
    EXPECT_EQ(ApplyDiscount(Currency::GoldCurrency(10), 0.7_dec), Currency::GoldCurrency(7));
}

TEST(CurrencyTest, ReadsTypes) {
    tests::TestLog log;
    EXPECT_EQ(vtl::TryParseCurrencyType("Invalid"), CurrencyType::Unknown);
    // The number of a type is accepted in place of its name. Names must match in case, as "gold"
    // shows below.
    EXPECT_EQ(vtl::ToCurrencyType("1"), CurrencyType::Gold);
    EXPECT_EQ(vtl::ToCurrencyType("Crane168h"), CurrencyType(37));
    EXPECT_EQ(vtl::TryParseCurrencyType("gold"), std::nullopt);
    EXPECT_EQ(vtl::ToCurrencyType("Diamonds"), CurrencyType::Unknown);
    EXPECT_TRUE(log.Expect(engine::LogType::Warning, "Failed to parse string to CurrencyType: Diamonds"));
    EXPECT_EQ(ToSortingIndex(CurrencyType::Gold), 0);
    EXPECT_EQ(ToSortingIndex(CurrencyType::Crane18h), 10);
    EXPECT_EQ(ToSortingIndex(CurrencyType::Unknown), 22);
    // Ticket has no place in the sorting order, and -1 says so.
    EXPECT_EQ(ToSortingIndex(CurrencyType::Ticket), -1);
    EXPECT_EQ(vtl::GetCurrencyTypes().back(), CurrencyType::Unknown);
}

TEST(CurrenciesTest, ReadBalanceText) {
    // The outer brackets may be missing or doubled, and names are trimmed. "1.00" passes because
    // it is whole, while "1.5" is refused. If a currency is repeated, the later amount replaces
    // the earlier one.
    const std::pair<const char*, const char*> cases[] = {
        {"[Cash,100,Gold,5]", "{[Cash, 100],[Gold, 5]}"},
        {"[[Cash,100]]", "{[Cash, 100]}"},
        {" Cash , 1.00", "{[Cash, 1]}"},
        {"Cash,5,Cash,7", "{[Cash, 7]}"},
        {"", "{}"},
        {"[]", "{}"},
        {"empty", "{}"},
        {"Cash,100,Gold", "Input string 'Cash,100,Gold' does not contain an even amount of entries."},
        {"Cash,1.5", "The second value of an entry could not be parsed to long: 1.5."},
        {" ,5", "Currency can't be null or empty."},
    };
    for (const auto& [text, expected] : cases) {
        EXPECT_EQ(TryParse(Currencies::Parse, text), expected) << text;
    }
}

TEST(CurrenciesTest, ReadShopProducts) {
    tests::TestLog log;
    EXPECT_EQ(ToText(Currencies::TryParseStoreProductString("Cash=500&Gold=20").value()), "{[Cash, 500],[Gold, 20]}");
    // A trailing & leaves an empty entry, and that spoils the whole text. Failure gives an empty
    // optional and a log entry here, not an exception as in Parse.
    for (const char* text : {"Cash=500&", "", "Cash=5=5", "Cash", "=5"}) {
        EXPECT_FALSE(Currencies::TryParseStoreProductString(text)) << text;
        EXPECT_TRUE(log.Expect(engine::LogType::Error, "Failed to parse " + std::string(text) + " to Currencies!"));
    }
}

TEST(CurrenciesTest, KeepTheirOrder) {
    const Currencies cash{CurrencyType::Cash, 5}, gold{CurrencyType::Gold, 3};
    EXPECT_EQ(ToText(cash + gold), "{[Cash, 5],[Gold, 3]}");
    EXPECT_EQ(ToText(gold + cash), "{[Gold, 3],[Cash, 5]}");
    // Repeated currencies are added up by this constructor, so Gold becomes 2 + 2 = 4 and keeps
    // its first position.
    Currencies set{Currency::CashCurrency(1), Currency::GoldCurrency(2), Currency::TokenCurrency(3),
                   Currency::GoldCurrency(2)};
    set.Remove(CurrencyType::Cash);
    set.SetValue("XP", 1);
    EXPECT_EQ(ToText(set), "{[Gold, 4],[Token, 3],[XP, 1]}");
    EXPECT_EQ(set.GetCurrencyAt(2), Currency::XPCurrency(1));
    EXPECT_FALSE(set.GetCurrencyAt(3).IsValid());
    EXPECT_FALSE(set.GetCurrencyAt(-1).IsValid());
    // The named currencies are kept, in the order of the argument and not of the set. Cash is
    // named but was removed, so it is left out. Filter does the opposite and keeps the order of
    // the set.
    EXPECT_EQ(ToText(set.InverseFilter({"XP", CurrencyType::Gold, "Cash"})), "{[XP, 1],[Gold, 4]}");
    EXPECT_EQ(ToText(set.Filter({"XP", "Cash"})), "{[Gold, 4],[Token, 3]}");
}

TEST(CurrenciesTest, TreatZeroAsMissingWhenCompared) {
    const Currencies cash{CurrencyType::Cash, 5};
    const Currencies none = cash - cash;
    // Subtracting leaves an entry of 0 behind. Contains still sees it, but IsEmpty and the
    // comparison treat it as absent.
    EXPECT_TRUE(none.Contains(CurrencyType::Cash));
    EXPECT_TRUE(none.IsEmpty());
    EXPECT_EQ(none, Currencies());
    EXPECT_NE(cash, Currencies());
    EXPECT_NE(Currencies(), cash);
    EXPECT_EQ(ToText(-cash), "{[Cash, -5]}");
}

TEST(CurrenciesTest, CalculateEveryAmount) {
    // 1.5 becomes 2 and -2.5 becomes -2, both the even neighbour. The division below rounds -2.5
    // down to -3 instead.
    EXPECT_EQ(ToText(Currencies::Parse("Cash,3,Gold,-5") * 0.5_dec), "{[Cash, 2],[Gold, -2]}");
    EXPECT_EQ(ToText(Currencies::Parse("Cash,5,Gold,-5") / 2), "{[Cash, 2],[Gold, -3]}");
    EXPECT_EQ(ToText(Currencies::Parse("Cash,10,XP,10").Multiply("XP", 2)), "{[Cash, 10],[XP, 20]}");
}

TEST(CurrenciesTest, TellWhatIsMissingAndWhatFits) {
    const Currencies held = Currencies::Parse("Cash,5,Gold,2");
    // Cash lacks 8 - 5 = 3, and Token is wanted but not held at all. Gold is covered and therefore
    // left out, while MissingCurrency reports such a surplus as a negative amount.
    EXPECT_EQ(ToText(held.MissingCurrencies(Currencies::Parse("Cash,8,Gold,1,Token,2"))), "{[Cash, 3],[Token, 2]}");
    EXPECT_EQ(held.MissingCurrency(Currency::GoldCurrency(1)), Currency::GoldCurrency(-1));
    // The flag decides what a negative limit means: with false, Gold passes uncapped, and with
    // true it falls to 0. XP has no limit entry and becomes 0 either way.
    const Currencies limits = Currencies::Parse("Cash,4,Gold,-1");
    const Currencies input = Currencies::Parse("Cash,10,Gold,10,XP,10");
    EXPECT_EQ(ToText(limits.Cap(input, false)), "{[Cash, 4],[Gold, 10],[XP, 0]}");
    EXPECT_EQ(ToText(limits.Cap(input, true)), "{[Cash, 4],[Gold, 0],[XP, 0]}");
}

} // namespace
