/*
 * Checks the small rules behind prices and islands: how factors round, how waiting time turns into
 * gold, which surfaces count as land, and how islands divide into regular ones and those of
 * events.
 */
#include "Definitions/Economy/GoldCostBuckets.h"
#include "Definitions/Islands/IslandEnums.h"
#include "Definitions/Islands/SurfaceType.h"
#include "Storage/Properties/PropertiesFileParser.h"

#include <gtest/gtest.h>

using vtl::Currency;
using vtl::CurrencyType;
using vtl::MultiplierType;

namespace {

vtl::MultiplierProperties MakeMultipliers(const std::string& lines) {
    return vtl::MultiplierProperties(*vtl::PropertiesFileParser::ParsePropertyFileFormat(lines));
}

TEST(MultiplierTest, RoundsAmountsUpAndPricesToTheNearest) {
    const auto factors = MakeMultipliers("XP = 1.5\nExpansionCashCost = -1.5\nExpansionGoldCost = 0.5");
    // Up means towards the greater number: 4.5 becomes 5, but -4.5 becomes -4. A type without a
    // line keeps its amount, and a result too large for an int throws.
    EXPECT_EQ(factors.MultiplyProperty(3, MultiplierType::XP), 5);
    EXPECT_EQ(factors.MultiplyProperty(3, MultiplierType::ExpansionCashCost), -4);
    EXPECT_EQ(factors.MultiplyProperty(3, MultiplierType::LevelUpCashReward), 3);
    EXPECT_THROW(factors.MultiplyProperty(std::numeric_limits<int>::max(), MultiplierType::XP), engine::Error);

    const auto scale = [&](const Currency& price) {
        return factors.MultiplyProperty(price, MultiplierType::XP, MultiplierType::ExpansionGoldCost);
    };
    // Gold takes the second of the two types: 5 * 0.5 = 2.5, and the half goes to 2, not 3. Tokens
    // aren't scaled at all.
    EXPECT_EQ(scale(Currency::GoldCurrency(5)), Currency::GoldCurrency(2));
    EXPECT_EQ(scale(Currency::TokenCurrency(5)), Currency::TokenCurrency(5));
}

TEST(GoldCostTest, FollowsTheStepsAndIsNeverFree) {
    const auto getCost = [](const std::string& factor, double seconds) {
        const auto factors = MakeMultipliers("UpspeedGoldCost = " + factor);
        // Each step pairs a limit in minutes with a price. 60 seconds still fit into the first, 61
        // need the second, and two days, beyond the last limit, cost as much as the last. The
        // factor comes afterwards, with 1 as the least price.
        return vtl::GoldCostBuckets(factors, {{1, 5}, {60, 50}, {1440, 500}}).GetGoldCostForSeconds(seconds);
    };
    EXPECT_EQ(getCost("1", 0), 5);
    EXPECT_EQ(getCost("1", 60), 5);
    EXPECT_EQ(getCost("1", 61), 50);
    EXPECT_EQ(getCost("1", 2 * 86400), 500);
    EXPECT_EQ(getCost("0.5", 61), 25);
    EXPECT_EQ(getCost("0", 30), 1);
}

TEST(SurfaceTest, WaterIsNoLand) {
    using namespace vtl::SurfaceTypeExtensions;
    using vtl::SurfaceType;
    EXPECT_TRUE(IsLand(SurfaceType::Grass | SurfaceType::Sand));
    // IsLand wants nothing but land, while ContainsLand is content with a part.
    EXPECT_FALSE(IsLand(SurfaceType::Grass | SurfaceType::Water));
    EXPECT_FALSE(IsLand(SurfaceType::None));
    EXPECT_TRUE(ContainsLand(SurfaceType::Grass | SurfaceType::Water));
    EXPECT_FALSE(ContainsLand(SurfaceType::Water));
}

TEST(IslandIdTest, EveryIslandIsRegularOrOfAnEvent) {
    using namespace vtl::IslandEnumExtensions;
    EXPECT_EQ(AllIslandIds().size(), std::size_t(AllIslandCount));
    EXPECT_TRUE(std::ranges::all_of(AllRegularIslandIds(), IsRegularIsland));
    EXPECT_TRUE(std::ranges::all_of(AllEventIslandIds(), IsEventIsland));
    // None belongs to neither group.
    EXPECT_FALSE(IsRegularIsland(vtl::IslandId::None) || IsEventIsland(vtl::IslandId::None));
}

} // namespace
