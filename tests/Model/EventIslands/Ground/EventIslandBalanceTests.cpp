#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Model/World/Tiles/Scenery.h"
#include "Support/EventIslandPlayer.h"
#include "Support/PlayedGame.h"
#include "Support/ServedEventIsland.h"

#include <gtest/gtest.h>

namespace {

using namespace vtl;

struct ServedIsland {
    const char* name;
    GameContext mode;
    double days;          // that it runs
    CurrencyType counted; // towards its goal; without one the goal is the last chest
    std::int64_t goal;

    friend void PrintTo(const ServedIsland& island, std::ostream* out) { *out << island.name; }
};

using EventIslandBalanceTest = testing::TestWithParam<ServedIsland>;

TEST_P(EventIslandBalanceTest, AnEagerPlayerNeedsMoreThanTwoDaysAndHasOneToSpare) {
    constexpr double Luck = 0.25; // days more or less
    const ServedIsland& island = GetParam();
    tests::PlayedGame game;
    game.ReachLevel(15);
    tests::ServedEventIsland event(*game.model->GetGame(), island.name, island.mode);
    EXPECT_EQ(event.ground.GetEventIsland().GetGridObjectCollection().FindBuildings().size(),
              event.properties.preBuiltBuildings.size());
    tests::EventIslandPlayer player(game.app, *game.model->GetGame(), event.ground);
    player.Receive(event.properties.event.startReward);
    const auto isDone = [&] {
        return island.goal > 0 ? game.Get<Balance>().GetValue(island.counted) >= island.goal
                               : player.GetPrizes().HasBuildings();
    };

    while (!isDone() && player.GetDaysPlayed() < island.days) {
        player.Visit();
    }

    RecordProperty("days", fmt::format("{:.1f}", player.GetDaysPlayed()));
    EXPECT_GT(player.GetDaysPlayed(), 2);
    EXPECT_LE(player.GetDaysPlayed(), island.days - 1 + Luck);
}

TEST_P(EventIslandBalanceTest, NothingGrowsBeforeAChest) {
    tests::PlayedGame game;
    for (int round = 0; round < 5; ++round) {
        tests::ServedEventIsland event(*game.model->GetGame(), GetParam().name, GetParam().mode);
        EventIsland& island = event.ground.GetEventIsland();
        const auto land =
            island.GetExpansionManager().FindExpansionBlocks([](auto& block) { return block.GetChest(); });
        EXPECT_FALSE(land.empty());
        for (ExpansionBlock* block : land) {
            const GridIndex chest = block->GetChest()->GetArea().index;
            for (const GridIndex next : {GridIndex{1, 0}, GridIndex{0, 1}, GridIndex{1, 1}}) {
                EXPECT_FALSE(island.GetIsometricGrid().GetGridObject<Scenery>(chest + next)) << ToText(chest);
            }
        }
    }
}

constexpr ServedIsland ServedIslands[] = {
    {"pumpkin-hollow", GameContext::EventIslandEvent, 5, {}, 0},
    {"snowbell-bay", GameContext::EventIslandEvent, 5, {}, 0},
    {"pirate-cove", GameContext::EventIslandEvent, 5, {}, 0},
    {"blossom-isle", GameContext::GoldPassEventIslandEvent, 7, CurrencyType::GoldPassEventIsland_Points, 4000},
    {"sunstone-oasis", GameContext::LeaderboardEventIslandEvent, 5, CurrencyType::LeaderboardEventIsland_Points, 2000},
    {"red-planet", GameContext::MissionToMarsEvent, 7, CurrencyType::M2M_Ore, 2300},
};

INSTANTIATE_TEST_SUITE_P(Served, EventIslandBalanceTest, testing::ValuesIn(ServedIslands));

} // namespace
