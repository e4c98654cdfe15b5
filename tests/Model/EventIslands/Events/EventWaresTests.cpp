/*
 * Checks the prices in the events of the calendar against an estimate of what the wares are worth
 * in gold. ForEachEvent reads the calendar, adds the bundle of each event to the content and hands
 * the event's type and lines to a visitor. There ForEachEventWare lists the wares, GetWorth values
 * them, and FindEventPriceProblems gives the game's own verdict, which must be empty for the
 * events as they are and must name a problem once a bad line is added.
 */
#include "Model/EventIslands/Events/EventWares.h"

#include "Definitions/Properties/Properties.h"
#include "Engine/Base/Text.h"
#include "Engine/Platform/Content.h"
#include "Engine/Platform/ContentBundle.h"
#include "Engine/Scene/Application.h"
#include "Storage/Properties/PropertiesFileParser.h"
#include "Support/TestApplication.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <set>
#include <string>
#include <utility>

namespace vtl {
namespace {

// In gold: one flat estimate for each road and each lasting building, whatever its kind.
constexpr double WorthOfThing = 200;

// Only what outlasts the event.
double GetWorth(const Reward& reward) {
    using enum CurrencyType;
    // In gold, by what the shop asks in money for it, or for the chest that it opens.
    static constexpr std::pair<CurrencyType, double> Worths[] = {{Gold, 1},
                                                                 {SilverKey, 3.3},
                                                                 {GoldKey, 25},
                                                                 {DiamondKey, 100},
                                                                 {SilverTreasureChest, 100},
                                                                 {GoldTreasureChest, 250},
                                                                 {DiamondTreasureChest, 500},
                                                                 {Token, 5},
                                                                 {Shovel, 3},
                                                                 {Crane24h, 40}};
    // Two roads and 10 tokens come to 2 * 200 + 10 * 5 = 450. A currency outside the table adds
    // nothing.
    double worth = WorthOfThing * double(reward.GetRoads().size());
    for (const auto& [type, each] : Worths) {
        worth += each * double(reward.GetCurrencies().GetValue(type));
    }
    for (const auto& building : reward.GetBuildings()) {
        worth += building->buildingProperties.context == GameContext::Default ? WorthOfThing : 0;
    }
    return worth;
}

class EventWaresTest : public testing::Test {
protected:
    // With the lines of every event of the calendar, and the bundle that goes with them.
    template <class Function>
    void ForEachEvent(Function visit, const std::string& furtherLines = "") {
        engine::Content& content = _app.application.GetContent();
        const std::string uses = content.Read("server/events/uses");
        // A line gives the event's file, its type and its bundle, parted by commas; lines without
        // a type or a bundle are passed over.
        for (const std::string_view line : engine::Split(uses, '\n')) {
            const auto fields = engine::Split(line, ',');
            if (fields.size() < 3 || fields[1].empty() || fields[2].empty()) {
                continue;
            }
            const std::string bundleName(fields[2]);
            const auto bundle = std::make_shared<engine::ContentBundle>(
                bundleName, content.Read("server/bundles/" + bundleName + ".zip"), 0);
            // Has to be in place before the visit, so that the event's own content can be found,
            // and is taken out afterwards so that the next event does not see it.
            content.Add(bundle);
            // The further lines come last, after a line break of their own, so that they can
            // replace values which the event sets itself.
            visit(fields[1], *PropertiesFileParser::ParsePropertyFileFormat(
                                 content.Read("server/events/" + std::string(fields[0])) + "\n" + furtherLines));
            content.Remove(*bundle);
        }
    }

    tests::TestApplication _app{{.content = VTL_CONTENT}};
    // Declared after _app, because it reads the content of that application while it is built.
    const Properties _main{_app.application.GetContent()};
};

TEST_F(EventWaresTest, HoldMoreThanTheyCostButNotInGold) {
    std::set<std::string> listed;
    ForEachEvent([&](std::string_view type, const PropertyDictionary& lines) {
        ForEachEventWare(type, lines, _main, [&](const EventWare& ware) {
            // Copied into a string of its own, as the type is good only during the visit.
            listed.emplace(type);
            // A ware with no lasting worth, such as one that holds only event currency, cannot be
            // measured against a price in gold.
            if (type != "WeeklyChallengesEvent" && GetWorth(ware.content) > 0) { // those sell their points
                EXPECT_GT(GetWorth(ware.content), ware.price) << type << ", " << ware.name << ToText(ware.content);
            }
        });
        EXPECT_EQ(FindEventPriceProblems(type, lines, _main), std::vector<std::string>()) << type;
    });
    // Guards against a run that meets no wares: they have to turn up in four types of event.
    EXPECT_EQ(listed.size(), 4u);
}

TEST_F(EventWaresTest, AnEventThatOpensAWayRoundIsRefused) {
    const struct {
        std::string_view type;
        const char* lines;
    } holes[] = {{"PresentsEvent", "step09.reward = Gold,60"},
                 {"GoldPassEventIsland", "goldPassEventIslandEvent.step04.goldPassReward = Gold,30"},
                 {"GoldPassEventIsland", "goldPassEventIslandEvent.step12.skipCostGold = 70"},
                 {"MissionToMarsEvent", "missionEventIslandEvent.step1.rewardChoices = Gold,10"},
                 {"WeeklyChallengesEvent", "shops.skipPrice = Gold,4"},
                 {"GoldPassEventIsland", "goldPassEventIslandEvent.step08.freeReward = monument,1"},
                 {"GoldPassEventIsland", "smallShop.constructionCost = GoldPassEventIsland_Cash,40"},
                 {"MissionToMarsEvent", "solarField.constructionCost = M2M_Cash,50"},
                 {"EventIslandV1Event", "rewardedAds.maxAdsPerTimespan = 10"}};
    // Each line is added to every event but judged only with its own type. It has to give exactly
    // one problem, since the test above finds none in the events by themselves.
    for (const auto& [wanted, lines] : holes) {
        ForEachEvent(
            [&](std::string_view type, const PropertyDictionary& root) {
                if (type == wanted) {
                    EXPECT_EQ(FindEventPriceProblems(type, root, _main).size(), 1u) << type << ": " << lines;
                }
            },
            lines);
    }
}

} // namespace
} // namespace vtl
