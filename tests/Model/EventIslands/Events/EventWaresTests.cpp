// What the events of the server's calendar sell for gold, over all their steps.
#include "Definitions/Presents/PresentsEventProperties.h"
#include "Definitions/Properties/Properties.h"
#include "Engine/Base/Text.h"
#include "Engine/Platform/Content.h"
#include "Engine/Platform/ContentBundle.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/EventIslands/GoldPass/GoldPassEventIslandEventProperties.h"
#include "Model/EventIslands/Mission/M2MEventProperties.h"
#include "Storage/Properties/PropertiesFileParser.h"
#include "Support/TestApplication.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <map>
#include <string>
#include <utility>
#include <vector>

namespace vtl {
namespace {

struct Ware {
    std::string name;
    double price; // the highest that is ever asked
    double worth;
    std::string content;
};
using Wares = std::vector<Ware>;

constexpr double WorthOfThing = 200, PriceOfThePass = 350;

// Only what outlasts the event.
double GetWorth(const Reward& reward) {
    using enum CurrencyType;
    // In gold, by what the shop asks in money for it, or for the chest that it opens.
    static constexpr std::pair<CurrencyType, double> Worths[] = {{Gold, 1},
                                                                 {Cash, 0.005},
                                                                 {SilverKey, 3.3},
                                                                 {GoldKey, 25},
                                                                 {DiamondKey, 100},
                                                                 {SilverTreasureChest, 100},
                                                                 {GoldTreasureChest, 250},
                                                                 {DiamondTreasureChest, 500},
                                                                 {Token, 5},
                                                                 {Shovel, 3},
                                                                 {Crane24h, 40}};
    double worth = 0;
    for (const Currency& currency : reward.GetCurrencies().ToCurrencyList()) {
        const auto known =
            std::ranges::find(Worths, currency.ToCurrencyType(), &std::pair<CurrencyType, double>::first);
        worth += known == std::end(Worths) ? 0 : known->second * double(currency.GetValue());
    }
    for (const auto& building : reward.GetBuildings()) {
        worth += building->buildingProperties.context == GameContext::Default ? WorthOfThing : 0;
    }
    return worth + WorthOfThing * double(reward.GetRoads().size());
}

// Rewards may hold buildings that go with the event's properties.
Ware MakeWare(std::string name, double price, const Reward& content) {
    return {std::move(name), price, GetWorth(content), ToText(content)};
}

Wares ListPresents(const PropertyDictionary& root, const Properties& main) {
    const PresentsEventProperties event(root, main);
    Wares wares;
    for (std::int64_t before = 0; const auto& step : event.allMilestoneProperties) {
        const double tickets = double(step.milestone - std::exchange(before, step.milestone));
        wares.push_back(MakeWare(fmt::format("{} tickets", step.milestone),
                                 tickets * event.ticketToGoldPrice.ToDouble(), Reward(step.reward)));
    }
    return wares;
}

// Without the pass, and with it. What would all go with the island isn't sold.
Wares ListGoldPass(const PropertyDictionary& root, const Properties& main) {
    const GoldPassEventIslandEventProperties event(root, main);
    Wares wares{MakeWare("the pass", PriceOfThePass, event.milestones.front().goldPassReward)};
    for (const auto& step : event.milestones) {
        const double price = double(step.skipCost.GetValue());
        for (const Reward& content : {step.freeReward, step.freeReward + step.goldPassReward}) {
            if (GetWorth(content) > 0) {
                wares.push_back(MakeWare(fmt::format("{} points", step.milestone), price, content));
            }
        }
    }
    return wares;
}

Wares ListMission(const PropertyDictionary& root, const Properties& main) {
    Wares wares;
    for (const auto& step : M2MEventProperties(root, main).milestones) {
        for (const Reward& choice : step.rewardChoices) {
            wares.push_back(
                MakeWare(fmt::format("{} ore", step.milestone), double(step.lastChanceGoldCost.GetValue()), choice));
        }
    }
    return wares;
}

TEST(EventWares, HoldMoreThanTheyCost) {
    const std::map<std::string_view, Wares (*)(const PropertyDictionary&, const Properties&)> lists{
        {"PresentsEvent", ListPresents}, {"GoldPassEventIsland", ListGoldPass}, {"MissionToMarsEvent", ListMission}};
    tests::TestApplication app({.content = VTL_CONTENT});
    engine::Content& content = app.application.GetContent();
    const Properties main(content);
    std::size_t listed = 0;
    const std::string uses = content.Read("server/events/uses");
    for (const std::string_view line : engine::Split(uses, '\n')) {
        const auto fields = engine::Split(line, ',');
        const auto list = lists.find(fields.size() == 3 ? fields[1] : "");
        if (list == lists.end()) {
            continue;
        }
        ++listed;
        const std::string bundleName(fields[2]);
        const auto bundle = std::make_shared<engine::ContentBundle>(
            bundleName, content.Read("server/bundles/" + bundleName + ".zip"), 0);
        content.Add(bundle);
        const auto root =
            PropertiesFileParser::ParsePropertyFileFormat(content.Read("server/events/" + std::string(fields[0])));
        for (const Ware& ware : list->second(*root, main)) {
            EXPECT_GT(ware.worth, ware.price) << bundleName << ", " << ware.name << ": " << ware.content;
        }
        content.Remove(*bundle);
    }
    EXPECT_EQ(listed, lists.size());
}

} // namespace
} // namespace vtl
