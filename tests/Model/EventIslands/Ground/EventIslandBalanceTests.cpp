#include "Definitions/Properties/Properties.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Storage/Properties/PropertiesFileParser.h"
#include "Support/EventIslandPlayer.h"
#include "Support/PlayedGame.h"

#include <gtest/gtest.h>

#include <fstream>
#include <sstream>

namespace {

using namespace vtl;

struct ServedIsland {
    const char* name;
    GameContext mode;
    double days;          // that it runs
    CurrencyType counted; // towards its goal; without one the goal is the last chest
    std::int64_t goal;
};

class EventIslandBalanceTest : public testing::TestWithParam<ServedIsland>, public IEventCurrenciesSource {
protected:
    EventIslandBalanceTest() {
        game.ReachLevel(16);
        game.Get<Balance>().RegisterEventCurrenciesSource(*this);
    }
    ~EventIslandBalanceTest() override {
        ground.Release();
        game.Get<Balance>().DeregisterEventCurrenciesSource(*this);
    }

    static std::string ReadLines() {
        const std::ifstream file(fmt::format("{}/server/events/{}.txt", VTL_CONTENT, GetParam().name));
        return (std::ostringstream() << file.rdbuf()).str();
    }

    const std::string& GetIdentifier() const override { return identifier; }
    bool IsAvailable() const override { return true; }
    const std::vector<CurrencyType>& GetCurrencyTypes() const override { return properties.props.eventCurrencies; }

    const std::string identifier = "Served";
    tests::PlayedGame game;
    EventIslandEventBaseProperties properties{*PropertiesFileParser::ParsePropertyFileFormat(ReadLines()),
                                              game.Get<Properties>(), GetEventIslandEventProps(GetParam().mode)};
    RoutineRunner runner{"Served"};
    EventIslandGround ground{StorageDictionary(), properties, runner,
                             EventIslandGround::Dependencies::Of(*game.model->GetGame()), [] { return nullptr; }};
};

TEST_P(EventIslandBalanceTest, AnEagerPlayerNeedsMoreThanTwoDaysAndHasOneToSpare) {
    const ServedIsland& island = GetParam();
    EXPECT_EQ(ground.GetEventIsland().GetGridObjectCollection().FindBuildings().size(),
              properties.preBuiltBuildings.size());
    tests::EventIslandPlayer player(game.app, *game.model->GetGame(), ground);
    player.Receive(properties.event.startReward);
    const auto isDone = [&] {
        return island.goal > 0 ? game.Get<Balance>().GetValue(island.counted) >= island.goal
                               : player.GetPrizes().HasBuildings();
    };

    while (!isDone() && player.GetDaysPlayed() < island.days) {
        player.Visit();
    }

    RecordProperty("days", fmt::format("{:.1f}", player.GetDaysPlayed()));
    EXPECT_GT(player.GetDaysPlayed(), 2);
    EXPECT_LE(player.GetDaysPlayed(), island.days - 1);
}

constexpr ServedIsland ServedIslands[] = {
    {"pumpkin-hollow", GameContext::EventIslandEvent, 5, {}, 0},
    {"snowbell-bay", GameContext::EventIslandEvent, 5, {}, 0},
    {"pirate-cove", GameContext::EventIslandEvent, 5, {}, 0},
    {"blossom-isle", GameContext::GoldPassEventIslandEvent, 7, CurrencyType::GoldPassEventIsland_Points, 4000},
    {"sunstone-oasis", GameContext::LeaderboardEventIslandEvent, 5, CurrencyType::LeaderboardEventIsland_Points, 2000},
    {"red-planet", GameContext::MissionToMarsEvent, 7, CurrencyType::M2M_Ore, 2800},
};

INSTANTIATE_TEST_SUITE_P(Served, EventIslandBalanceTest, testing::ValuesIn(ServedIslands));

} // namespace
