/*
 * Loads the game's own balance, as it is, with further lines or with values from a server, and
 * checks the lists built from it and the problems the balance check reports. The tests rely on one
 * distinction: a mistake in the balance itself throws, while a bad server value is logged and the
 * game's value used in its place. Some mistakes show only when a whole list is built, and then
 * that list is built again without the server's values. The log of the test application tells
 * which of these happened.
 */
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Definitions/Buildings/PropertyDictionaryExtensions.h"
#include "Definitions/Chests/TreasureChestProperties.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Definitions/Economy/GoldCostBuckets.h"
#include "Definitions/Islands/IslandProperties.h"
#include "Definitions/Levels/XPLevelsProperties.h"
#include "Definitions/Properties/BalanceCheck.h"
#include "Definitions/Properties/Properties.h"
#include "Storage/Properties/PropertiesFileParser.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

#include <algorithm>

using vtl::BuildingAvailability;
using vtl::BuildingType;
using vtl::GameContext;
using vtl::SurfaceType;

namespace {

// The game's own balance, followed by further lines.
class PropertiesTest : public testing::Test {
protected:
    // The lines are joined to the balance with nothing between, so its text must end with a line
    // break.
    static std::string GetBalance(const std::string& lines = "") {
        return vtl::PropertiesFileParser::LoadTextFromResources(engine::Content(VTL_CONTENT),
                                                                vtl::Properties::PropertiesResourcesPath) +
               lines;
    }
    // Added lines come later in the text and win over the game's own for the same key.
    static vtl::Properties Load(const std::string& lines = "", const vtl::PropertyOverrideProviders& overrides = {}) {
        return vtl::Properties(vtl::PropertiesFileParser::ParsePropertyFileFormat(GetBalance(lines), overrides));
    }

    tests::TestApplication _application{{.content = VTL_CONTENT}};
};

// Gives out a pointer to its own lines, so a test keeps the server alive for as long as the
// properties are being built.
class Server : public vtl::IPropertyOverrideProvider {
public:
    explicit Server(vtl::PropertyLines lines) : _lines(std::move(lines)) {}
    std::string_view GetName() const override { return "WebService"; }
    const vtl::PropertyLines* GetPropertyOverrides() const override { return &_lines; }

private:
    vtl::PropertyLines _lines;
};

TEST_F(PropertiesTest, EveryBuildingHasTenUpgradesAndEachIsDearerAndGivesMore) {
    const auto properties = Load();
    // Eleven values for levels 0 to 10. Equal neighbours pass, but the last must be at least twice
    // the first: 10 to 20 is enough, 10 to 19 is not.
    const auto grows = [](const auto& perLevel) {
        return perLevel.size() == 11 && std::ranges::is_sorted(perLevel) && perLevel.back() >= 2 * perLevel.front();
    };
    const auto costOf = [](const vtl::Currency& currency) { return currency.GetValue(); };
    for (const auto* kind : properties.Get<vtl::BuildingPropertiesList>().GetBuildings(
             BuildingAvailability::All, BuildingType::All & ~BuildingType::AllDecorations)) {
        SCOPED_TRACE(kind->baseKey);
        EXPECT_EQ(kind->maximumLevel, 10);
        // With less_equal, equal neighbours count as unsorted, so each timed upgrade must cost
        // strictly more: 100, 100 fails. The other prices below may stay level.
        EXPECT_TRUE(std::ranges::is_sorted(kind->timedUpgradeCosts, std::less_equal(), costOf));
        for (const auto* prices :
             {&kind->instantUpgradeCosts, &kind->timedUpgradeRewards, &kind->instantUpgradeRewards}) {
            EXPECT_EQ(prices->size(), 10u);
            EXPECT_TRUE(std::ranges::is_sorted(*prices, {}, costOf));
        }
        EXPECT_EQ(kind->timedUpgradeDurationsSeconds.size(), 10u);
        // The first group of values that a kind has decides what must grow; a kind with none of
        // the four is checked by its upgrades alone.
        if (const auto* home = dynamic_cast<const vtl::ResidentialValues*>(kind)) {
            EXPECT_TRUE(grows(home->peoplePerLevel));
        } else if (const auto* shop = dynamic_cast<const vtl::CommercialValues*>(kind)) {
            EXPECT_TRUE(grows(shop->employeesPerLevel));
        } else if (const auto* school = dynamic_cast<const vtl::HappinessValues*>(kind)) {
            EXPECT_TRUE(grows(school->happinessPerLevel));
        } else if (const auto* landmark = dynamic_cast<const vtl::LandmarkValues*>(kind)) {
            EXPECT_TRUE(grows(landmark->boostPercentagePerLevel));
        }
    }
}

// Else a few coins buy what others save for all week.
TEST_F(PropertiesTest, GoldBuysNothingForLessThanItIsWorth) {
    const auto properties = Load();
    for (const auto* kind : properties.Get<vtl::BuildingPropertiesList>().GetAllBuildingProperties()) {
        if (kind->baseConstructionCost.IsMatchingName(vtl::CurrencyType::Cash)) {
            EXPECT_GT(kind->constructionInstantGoldCost, kind->goldCostAtMax) << kind->baseKey;
        }
    }
}

TEST_F(PropertiesTest, TheCatalogueKnowsEveryKindOfTile) {
    const auto properties = Load("attic.type = decor\nattic.blocksX = 1\nattic.blocksY = 1\nattic.surface = Rock\n");
    const auto& list = properties.Get<vtl::BuildingPropertiesList>();

    // Asking for all types must give as many as the plain list, or some building has a type that
    // the mask doesn't cover.
    EXPECT_EQ(list.GetBuildings(BuildingAvailability::All, BuildingType::AllBuildings).size(),
              list.GetAllBuildingProperties().size());
    EXPECT_EQ(list.GetBuildings(BuildingAvailability::Shop, BuildingType::Fence).size(), 6u);
    EXPECT_EQ(list.GetBuildings(BuildingAvailability::Nowhere, BuildingType::AllBuildings),
              list.GetBuildings(BuildingAvailability::Nowhere, BuildingType::Landmark))
        << "Only prizes are sold nowhere.";

    // A road is a tile but no building: it is null here, found as a grid tile, and dropped from
    // the three keys below, which leaves two.
    EXPECT_EQ(list.GetBuildingProperties("road"), nullptr);
    EXPECT_EQ(list.GetGridTileProperties("road"), &list.GetRoadProperties());
    EXPECT_NE(list.GetSpecialGridTileProperties("attic"), nullptr);
    EXPECT_EQ(list.GetSpecialGridTileProperties("cottage"), nullptr);
    EXPECT_EQ(list.GetAllIBuildingProperties({"cottage", "road", "bakery"}).size(), 2u);
    EXPECT_TRUE(_application.log.Expect(engine::LogType::Error, "Invalid key for BuildingProperties: 'road'"));
}

TEST_F(PropertiesTest, WhereNothingSpecialGrowsTheUsualSceneryDoes) {
    const auto properties = Load("lamp.type = scenery\nlamp.context = Visiting\nlamp.surface = Grass\n"
                                 "lamp.blocksX = 1\nlamp.blocksY = 1\n");
    const auto& list = properties.Get<vtl::BuildingPropertiesList>();
    // The lamp alone is left, so scenery of a context replaces the usual one and isn't added to
    // it.
    EXPECT_EQ(list.TryGetSceneryProperties(SurfaceType::Grass, GameContext::Visiting)->size(), 1u);
    // The fallback goes by context, not by ground: Visiting has the lamp, so sand stays bare
    // there, while an event without scenery gets the very list of Default.
    EXPECT_EQ(list.TryGetSceneryProperties(SurfaceType::Sand, GameContext::Visiting), nullptr);
    EXPECT_EQ(list.TryGetSceneryProperties(SurfaceType::Sand, GameContext::PresentsEvent),
              list.TryGetSceneryProperties(SurfaceType::Sand, GameContext::Default));
}

TEST_F(PropertiesTest, AWrongBalanceStopsTheGameAndNamesTheKey) {
    const auto getFailure = [](const std::string& lines) {
        try {
            // These lines are part of the balance, with nothing behind them to fall back on, so
            // loading must throw.
            Load(lines);
        } catch (const std::exception& error) {
            return std::string(error.what());
        }
        return std::string("none");
    };
    EXPECT_EQ(getFailure("cottage.blocksX = two"), "Failed to parse property key 'cottage.blocksX'");
    EXPECT_EQ(getFailure("bakery.templateName = cottage"), "Two kinds of buildings have the template 'cottage'.");
    EXPECT_EQ(getFailure("expansionChest.buildingRewards = castel,1"),
              "Couldn't find BuildingProperties for Building base key 'castel'");
}

TEST_F(PropertiesTest, AServerCanChangeTheBalanceButNotBreakIt) {
    // One good value and three bad ones: an empty list, prices for 60 seconds before those for 5,
    // and a building that doesn't exist.
    const Server server({{"featureFlags.citydexEnabled", "false"},
                         {"speedupGoldCost.buildingUpgrade", ""},
                         {"speedupGoldCost.buildingDemolish", "60,5 | 5,1"},
                         {"expansionChest.buildingRewards", "castel,1"}});
    const auto properties = Load("", vtl::PropertyOverrideProviders({&server}));

    EXPECT_FALSE(properties.Get<vtl::FeatureFlagProperties>().citydexEnabled);
    const auto& prices = properties.Get<vtl::GoldCostBucketsProperties>();
    EXPECT_GT(prices.GetBuildingUpgradeBuckets().GetGoldCostForSeconds(3600), 1);
    // Still the game's price of 1, not the 5 that the refused list has for 60 seconds.
    EXPECT_EQ(prices.GetBuildingDemolishBuckets().GetGoldCostForSeconds(60), 1);
    EXPECT_TRUE(_application.log.Expect(engine::LogType::Error, "must have an entry"));
    EXPECT_TRUE(_application.log.Expect(engine::LogType::Error, "must be in ascending order"));

    const auto& list = properties.Get<vtl::BuildingPropertiesList>();
    // The misspelt building is noticed only while the list is built, so the whole list goes back
    // to the game's values, here a chest without buildings.
    EXPECT_TRUE(list.GetExpansionChestProperties(vtl::ExpansionChestType::Type1)->buildingRewards.empty());
    EXPECT_TRUE(_application.log.Expect(
        engine::LogType::Error, "[Properties] BuildingPropertiesList is built without overrides: Couldn't find"));
}

TEST_F(PropertiesTest, NoServerLocksPlayersOutOrSellsForWhatNobodyHas) {
    const Server server({{"xpLevels.level43.level", "0"}, {"bakery.constructionCost", "Csh,100"}});
    const auto properties = Load("", vtl::PropertyOverrideProviders({&server}));
    // A level numbered 0 in the place of 43 would break the count, so its own number has to be
    // back.
    for (int level = 0; level <= properties.Get<vtl::XPLevelsProperties>().GetMaxLevel(); ++level) {
        EXPECT_EQ(properties.Get<vtl::XPLevelsProperties>().GetLevelProperties(level)->GetLevel(), level);
    }
    const auto* bakery = properties.Get<vtl::BuildingPropertiesList>().GetBuildingProperties("bakery");
    EXPECT_TRUE(bakery->baseConstructionCost.IsMatchingName(vtl::CurrencyType::Cash));
    EXPECT_TRUE(_application.log.Expect(engine::LogType::Error, "There is no currency 'Csh'"));
    EXPECT_TRUE(_application.log.Expect(engine::LogType::Error, "must count up by one"));
}

TEST_F(PropertiesTest, WhateverAServerSendsTheGameStartsAndIsPlayable) {
    const auto lines = vtl::PropertiesFileParser::ParsePropertyLines(GetBalance());
    // Every key of the balance gets the same value at once: nothing, zero, a negative, a huge
    // number, one past the range of 32 bits, lists of the wrong shape, and a building with such a
    // count.
    for (const auto* value : {"", "0", "-1", "999999999", "99999999999", "a,b|c", "cottage,99999999999"}) {
        vtl::PropertyLines overrides;
        for (const auto& [key, given] : lines) {
            overrides.emplace_back(key, value);
        }
        const Server server(std::move(overrides));
        const auto properties = Load("", vtl::PropertyOverrideProviders({&server}));

        const auto& list = properties.Get<vtl::BuildingPropertiesList>();
        for (const auto* building : list.GetAllBuildingProperties()) {
            EXPECT_GT(building->size.GetMagnitude(), 0) << value;
            EXPECT_LE(std::max(building->size.u, building->size.v), 100) << value;
            const auto* shop = dynamic_cast<const vtl::CommercialValues*>(building);
            // A duration of zero would make a shop's profit due all the time.
            EXPECT_TRUE(!shop || shop->profitDurationSeconds > 0) << value;
        }
        const double hours = properties.Get<vtl::TreasureChestManagerProperties>().woodenChestRefreshTimerHours;
        EXPECT_TRUE(hours >= 0 && hours <= 365 * 24) << value;
        const auto& chest = *list.GetExpansionChestProperties(vtl::ExpansionChestType::Type1);
        // A count such as 99999999999 must not fill a reward with that many buildings.
        EXPECT_LE(chest.GenerateRandomReward().GetBuildings().size(), 1000u) << value;
        EXPECT_GT(properties.Get<vtl::GoldCostBucketsProperties>().GetIslandUnlockBuckets().GetGoldCostForSeconds(60),
                  0)
            << value;
    }
    // The refused values have logged errors that this test doesn't look at one by one.
    _application.log.messages.clear();
}

TEST_F(PropertiesTest, AChestHoldsAnAmountOfItsRange) {
    const auto properties = Load("expansionChest.currencyRewards = Cash,3~5 | Cash,10\n"
                                 "expansionChest.buildingRewards = cottage,2\n");
    const auto& list = properties.Get<vtl::BuildingPropertiesList>();
    const auto& chest = *list.GetExpansionChestProperties(vtl::ExpansionChestType::Type1);
    // One draw could hit the range by luck, so it takes twenty. Cash adds up over both entries: 3
    // + 10 = 13 to 5 + 10 = 15.
    for (int i = 0; i < 20; ++i) {
        const auto reward = chest.GenerateRandomReward();
        EXPECT_GE(reward.GetCurrencies().GetValue(vtl::CurrencyType::Cash), 13);
        EXPECT_LE(reward.GetCurrencies().GetValue(vtl::CurrencyType::Cash), 15);
        EXPECT_EQ(reward.GetBuildings().size(), 2u);
    }
    EXPECT_EQ(chest.TryGetOnlyCurrencyType(), std::nullopt);
}

TEST_F(PropertiesTest, TheCheckNamesEveryMistakeWithItsPlace) {
    // Each mistake has a line of its own, and its number is used below. A new one belongs at the
    // end, and both 13s in the loop have to rise with it.
    const std::string mistakes = "cottage.rarity = Comon\n" // unreadable
                                 "cottage.pepole = 3\n"     // unknown
                                 "cottage.people = 3\n"     // too short, and given twice
                                 "kiosk.type = comercial\n" // a section that nothing reads
                                 "expansionChest.buildingRewards = castel,1\n"
                                 "barn.type = residential\n" // misses nearly everything
                                 "speedupGoldCost.unlockIsland = 9,1|1,2\n"
                                 "bakery.constructionCost = Csh,100\n"
                                 "craneOfferManager.offerOrder = forMoney,nowhere\n"
                                 "questGroup1.identifiers = dailyHome,nowhere\n"
                                 "xpLevels.level5.level = 4\n"
                                 "starterPacks.pack1.iap = starterOne\n"
                                 "villageStation.blocksY = 4\n";
    const auto balance = GetBalance(mistakes);
    std::vector<std::string> places;
    const auto lineCount = std::ranges::count(balance, '\n');
    // Names each line of the joined text. With 100 lines in all, it runs from -87 to 12: 87 places
    // called game, then new:1 to new:13.
    for (auto line = 13 - lineCount; line < 13; ++line) {
        places.push_back(line < 0 ? "game" : "new:" + std::to_string(line + 1));
    }

    const auto problems = vtl::FindBalanceProblems(balance, places, [](auto) { return true; });
    // The place has to open the message, and with its colon new:1 can't match new:10; the text may
    // stand anywhere.
    const auto has = [&](std::string_view place, std::string_view text) {
        return std::ranges::any_of(problems, [&](const std::string& problem) {
            return problem.starts_with(place) && problem.find(text) != problem.npos;
        });
    };
    EXPECT_TRUE(has("new:1: cottage.rarity", "'Comon' to type 'BuildingRarity'"));
    EXPECT_TRUE(has("new:2: cottage.pepole", "Nothing reads this key."));
    // A single line can have two problems, and both must be named.
    EXPECT_TRUE(has("new:3: cottage.people", "already has a value in game"));
    EXPECT_TRUE(has("new:3: cottage.people", "must fit the length of upgradeCash"));
    EXPECT_TRUE(has("new:4: kiosk", "Nothing reads this section."));
    EXPECT_TRUE(has("new:5: expansionChest.buildingRewards", "castel"));
    // The barn's missing keys have no line, so they are reported at the line where the barn is
    // named.
    EXPECT_TRUE(has("new:6: barn.people", "does not exist"));
    EXPECT_TRUE(has("new:6: barn.blocksX", "does not exist"));
    EXPECT_TRUE(has("new:7: speedupGoldCost.unlockIsland", "ascending"));
    EXPECT_TRUE(has("new:8: bakery.constructionCost", "There is no currency 'Csh'"));
    EXPECT_TRUE(has("new:9: craneOfferManager.offerOrder", "must name nodes of the same section"));
    EXPECT_TRUE(has("new:10: questGroup1.identifiers", "must name nodes of the balance"));
    EXPECT_TRUE(has("new:11: xpLevels.level5.level", "must count up by one"));
    EXPECT_TRUE(has("new:12: starterPacks.pack1.iap", "must name a product"));
    EXPECT_TRUE(has("new:13: villageStation.blocksY", "must be the same as blocksX"));
}

TEST_F(PropertiesTest, TheCheckAsksWhyARoadThatNobodyCanLayIsAPrize) {
    const auto properties = Load();
    // Three choices, split by bars; the last holds two things, a road and gold. The railroad
    // passes the check, the muddy path doesn't.
    const auto problems = vtl::FindEventProblems(
        "step.choices = Gold,5 | Railroad,1 | MuddyPath,1,Gold,5\n", {"event:1"}, [&](const auto& root) {
            const auto& kinds = properties.Get<vtl::BuildingPropertiesList>();
            EXPECT_EQ(vtl::PropertyDictionaryExtensions::GetRewardList(root.GetNested("step"), "choices", kinds).size(),
                      3u);
        });
    EXPECT_EQ(problems,
              std::vector<std::string>({"event:1: step.choices: No island lets the player lay the road 'MuddyPath'."}));
}

TEST_F(PropertiesTest, MoreUpgradesThanLevelsOfAHomeAreIgnored) {
    vtl::PropertyLines longer;
    for (const auto& [key, value] : vtl::PropertiesFileParser::ParsePropertyLines(GetBalance())) {
        // Nine commas are ten values, one per upgrade; doubled they make 20. All such lists of the
        // cottage grow alike, so they agree among themselves, while a list of eleven values keeps
        // its length.
        if (key.starts_with("cottage.") && std::ranges::count(value, ',') == 9) {
            longer.emplace_back(key, value + "," + value);
        }
    }
    const Server server(longer);
    Load("", vtl::PropertyOverrideProviders({&server}));
    EXPECT_TRUE(_application.log.Expect(engine::LogType::Error, "is built without overrides"));
}

TEST(BalanceRulesTest, KnowPairsKindsOfBuildingsAndAllWhiteSpace) {
    using namespace vtl::BalanceValidation;
    const Server server({{"a.prices", "600,2"}, {"a.gift", "hut"}});
    tests::TestApplication app;
    // No-break, em and ideographic spaces stand around key and value and must be trimmed like
    // plain ones.
    const auto root = vtl::PropertiesFileParser::ParsePropertyFileFormat(
        "a.prices = 1,1\n\u00a0a.gift\u2003= tower\u3000\ntower.type = landmark\nhut.type = residential",
        vtl::PropertyOverrideProviders({&server}));
    const auto& node = root->GetNested("a");
    // The inner parentheses keep the macro from splitting its arguments at the comma of the pair.
    // A single pair is in order by itself, so the server's 600,2 holds.
    EXPECT_EQ((node.GetPropertyList<std::pair<int, int>>("prices", {SortedAscending}).at(0).first), 600);
    // The server's hut is residential, which isn't among the types allowed, so the tower stays.
    EXPECT_EQ(node.GetProperty<std::string>("gift", {BuildingReference("landmark,fence")}), "tower");
    EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "must name buildings of the types"));
}

TEST_F(PropertiesTest, AServerCantGiveABuildingATemplateThatIsNotThere) {
    const Server server(vtl::PropertyLines{{"cottage.templateName", "unicornStable"}});
    // The added line is what the game goes back to when the server names a template that the
    // content lacks.
    const auto properties = Load("cottage.templateName = cottage\n", vtl::PropertyOverrideProviders({&server}));
    EXPECT_EQ(properties.Get<vtl::BuildingPropertiesList>().GetBuildingProperties("cottage")->templateName, "cottage");
    EXPECT_TRUE(_application.log.Expect(engine::LogType::Error, "must name a template"));
}

} // namespace
