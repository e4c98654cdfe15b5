/*
 * Builds building definitions from a few lines of balance text and checks the values derived from
 * them: defaults, unlock levels, prices after multipliers, and profits. Build puts the lines of a
 * test behind a common set of required keys, parses everything as one file and hands the nested
 * parts to the definition under test. A test therefore names just the keys that matter to it.
 */
#include "Definitions/Buildings/BuildingKinds.h"
#include "Definitions/Buildings/BuildingXpSourcesProperties.h"
#include "Storage/Properties/PropertiesFileParser.h"

#include <gtest/gtest.h>

#include <limits>

using vtl::BuildingObtainSource;
using vtl::Currency;
using vtl::CurrencyType;

namespace {

// Definitions from lines of the balance, with the keys that every building needs.
class BuildingPropertiesTest : public testing::Test {
protected:
    // Order matters: a key given again in the lines replaces the common one, which is how tests
    // change surface or rarity. The entries for "m" and "x" make sure that both nested parts
    // exist. Multipliers and sources are members, so they outlive the call, but the next Build
    // replaces them; finish with one result before building another.
    template <class T>
    T Build(const std::string& lines, const std::string& multipliers = "") {
        _tree = vtl::PropertiesFileParser::ParsePropertyFileFormat(
            "b.blocksX = 2\nb.blocksY = 3\nb.surface = Grass\nb.constructionDurationSeconds = 10\n"
            "b.constructionCranes = 1\nb.demolishDurationSeconds = 1\nb.demolishCranes = 1\nb.upgradeCranes = 1\n"
            "b.stringReference = name\nb.rarity = Common\nb.tags =\nm.none = 1\nx.Gift = false\n" +
            lines + "\n" + multipliers);
        _multipliers = std::make_unique<vtl::MultiplierProperties>(_tree->GetNested("m"));
        _xpSources = std::make_unique<vtl::BuildingXpSourcesProperties>(_tree->GetNested("x"));
        return T(_tree->GetNested("b"), {*_xpSources, *_multipliers});
    }

private:
    std::unique_ptr<vtl::PropertyDictionary> _tree;
    std::unique_ptr<vtl::MultiplierProperties> _multipliers;
    std::unique_ptr<vtl::BuildingXpSourcesProperties> _xpSources;
};

TEST_F(BuildingPropertiesTest, MissingKeysHaveTheirDefaults) {
    const auto home = Build<vtl::ResidentialBuildingProperties>("b.people = 4");
    EXPECT_EQ(home.templateName, "b");
    EXPECT_EQ(home.size, (vtl::GridSize{2, 3}));
    EXPECT_TRUE(home.canMirror && home.movable && home.destructible && home.checkForRoad);
    EXPECT_EQ(home.GetFirstRequiredRoadType(), vtl::RoadType::Road);
    EXPECT_FALSE(home.baseConstructionCost.IsValid());
    EXPECT_EQ(home.maximumLevel, 0);
    EXPECT_TRUE(home.IsUnlocked(0));
    // There is no constructionXP here, so even a purchase brings no reward.
    EXPECT_FALSE(home.CanReceiveConstructionReward(BuildingObtainSource::ShopCash));
}

// One kind of surface that isn't land is enough to drop the need: "Grass,Water" needs no road,
// though "Grass,Sand" does.
TEST_F(BuildingPropertiesTest, OnlyBuildingsThatStayOnLandNeedARoad) {
    const auto needsRoad = [this](const std::string& surface) {
        return Build<vtl::ResidentialBuildingProperties>("b.people = 1\nb.surface = " + surface).checkForRoad;
    };
    EXPECT_TRUE(needsRoad("Grass,Sand"));
    EXPECT_FALSE(needsRoad("Water"));
    EXPECT_FALSE(needsRoad("Grass,Water"));
    EXPECT_FALSE(needsRoad("None"));
}

TEST_F(BuildingPropertiesTest, MultipliersRoundTheFirstPriceToTheNearestAndTheOthersUp) {
    const auto home = Build<vtl::ResidentialBuildingProperties>(
        "b.people = 1,2,3\nb.constructionCost = Cash,1001\nb.upgradeCash = 1001,1000\nb.upgradeDurationSeconds = 3",
        "m.Residential_TimedConstructionCostCash = 1.5\nm.Residential_TimedUpgradeCost = 1.5\n"
        "m.Residential_TimedUpgradeDuration = 0.5\nm.Residential_TimedConstructionDuration = 1.01\n"
        "m.Commercial_TimedUpgradeCost = 9");
    // 1001 * 1.5 = 1501.5 becomes 1502, for building and for the first upgrade; 1000 * 1.5 is
    // exactly 1500.
    EXPECT_EQ(home.baseConstructionCost, Currency::CashCurrency(1502));
    EXPECT_EQ(home.timedUpgradeCosts, (std::vector{Currency::CashCurrency(1502), Currency::CashCurrency(1500)}));
    // Durations round up: 3 * 0.5 = 1.5 gives 2, and the common 10 * 1.01 = 10.1 gives 11. The
    // factor 9 for commercial buildings must leave this home alone.
    EXPECT_EQ(home.timedUpgradeDurationsSeconds, std::vector{2});
    EXPECT_EQ(home.constructionDurationSeconds, 11);
    EXPECT_EQ(home.maximumLevel, 2);
}

TEST_F(BuildingPropertiesTest, EachUnlockLevelBringsOneMoreCopy) {
    const auto home = Build<vtl::ResidentialBuildingProperties>("b.people = 1\nb.unlocks = 5,10,20");
    EXPECT_FALSE(home.IsUnlocked(4));
    EXPECT_EQ(home.GetNextUnlockLevel(4), 5);
    // The next level is strictly above the given one, so 10 leads to 20. Beyond the last unlock
    // the greatest int stands for "never".
    EXPECT_EQ(home.GetNextUnlockLevel(10), 20);
    EXPECT_EQ(home.GetNextUnlockLevel(25), std::numeric_limits<int>::max());
}

// Gifts are switched off by the common line "x.Gift = false", while a purchase for cash has no
// line and counts as allowed. The bare number 99 gets nothing.
TEST_F(BuildingPropertiesTest, ExperienceDependsOnHowABuildingWasObtained) {
    const auto home = Build<vtl::ResidentialBuildingProperties>("b.people = 1\nb.constructionXP = 5");
    EXPECT_TRUE(home.CanReceiveConstructionReward(BuildingObtainSource::ShopCash));
    EXPECT_FALSE(home.CanReceiveConstructionReward(BuildingObtainSource::Gift));
    EXPECT_FALSE(home.CanReceiveConstructionReward(BuildingObtainSource(99)));
}

TEST_F(BuildingPropertiesTest, KeyDealsOfCommonBuildingsCostSilverKeys) {
    // Both prices are present each time, so the rarity alone decides between them.
    const std::string keys = "b.people = 1\nb.constructionCostKeysSilver = 3\nb.constructionCostKeysGold = 2\n";
    EXPECT_EQ(Build<vtl::ResidentialBuildingProperties>(keys).GetKeyDealCost(), Currency::SilverKeyCurrency(3));
    EXPECT_EQ(Build<vtl::ResidentialBuildingProperties>(keys + "b.rarity = Legendary").GetKeyDealCost(),
              Currency::GoldKeyCurrency(2));
}

TEST_F(BuildingPropertiesTest, ShopsPayCashAndExperience) {
    const std::string shop = "b.conversionMultiplier = 1\nb.profitXP = 3\nb.profitPerLevel = 10,20\nb.upgradeCash = 1\n"
                             "b.profitDurationSeconds = 60\nb.jobs = 4,5\nb.profitCurrencyType = ";
    const std::string factors = "m.Commercial_Profit = 1.25\nm.XP = 2";
    const auto bakery = Build<vtl::CommercialBuildingProperties>(shop + "Cash", factors);
    // 10 * 1.25 = 12.5 rounds up to 13 cash, and 3 * 2 makes 6 experience.
    EXPECT_EQ(bakery.profitPerLevel[0], (vtl::Currencies{{CurrencyType::Cash, 13}, {CurrencyType::XP, 6}}));
    const auto school = Build<vtl::CommercialBuildingProperties>(shop + "XP", factors);
    // If the profit is itself experience, both parts add up: 20 * 1.25 = 25 plus 3 * 2 = 6 gives
    // 31. The XP factor isn't applied to the 25.
    EXPECT_EQ(school.profitPerLevel[1], vtl::Currencies(CurrencyType::XP, 31));
}

TEST_F(BuildingPropertiesTest, StationsPayForEachTileOfTheRoute) {
    const auto station = Build<vtl::TrainStationBuildingProperties>(
        "b.profitCurrencyType = Cash\nb.profitXP = 2\nb.profitPerTilePerLevel = 5,6\nb.profitDurationPerTile = 30\n"
        "b.jobs = 3,4\nb.wagonsPerLevel = 1\nb.hasTail = true\nb.upgradeCash = 1");
    EXPECT_EQ(station.profitPerTilePerLevel[1], vtl::Currencies(CurrencyType::Cash, 6));
    // The experience is paid per trip and not per tile, with the same 2 on both levels.
    EXPECT_EQ(station.profitPerLevel, (std::vector<vtl::Currencies>(2, {CurrencyType::XP, 2})));
    EXPECT_EQ(station.profitDurationSeconds, 30);
}

} // namespace
