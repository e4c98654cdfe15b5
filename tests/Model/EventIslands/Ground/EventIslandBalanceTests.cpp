/*
 * Lets simulated players play the served islands and checks that each goal takes neither too
 * little nor too much time, and that chests are worth less than their land or equal to it and stay
 * clear of scenery. One table of islands feeds the tests, and IsDone decides for both kinds of
 * player when the goal is reached. The playing loops also stop when the event's days are over, so
 * an island that can't be finished fails an expectation instead of running forever.
 */
#include "Definitions/Properties/PriceCheck.h"
#include "Definitions/Properties/Properties.h"
#include "Model/EventIslands/Events/EventIslandEventManagerBase.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/ShowMe/GameAnimationFactory.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Model/World/Tiles/Scenery.h"
#include "Support/EventGame.h"
#include "Support/EventIslandPlayer.h"
#include "Support/ObedientIslandPlayer.h"
#include "Support/PlayedGame.h"
#include "Support/ServedEventIsland.h"

#include <gtest/gtest.h>

namespace {

using namespace vtl;

struct ServedIsland {
    const char* name;
    const char* type; // of the event, as servers call it
    GameContext mode;
    double days;          // that it runs
    CurrencyType counted; // towards its goal; without one the goal is the last chest
    std::int64_t goal;

    // GoogleTest finds this by argument-dependent lookup and shows the island's name in place of
    // its raw bytes.
    friend void PrintTo(const ServedIsland& island, std::ostream* out) { *out << island.name; }
};

class EventIslandBalanceTest : public testing::TestWithParam<ServedIsland> {
protected:
    // A goal of 0 means that no currency is counted; then the buildings among the player's prizes
    // decide.
    static bool IsDone(const tests::EventIslandPlayer& player, const Balance& balance) {
        const ServedIsland& island = GetParam();
        return island.goal > 0 ? balance.GetValue(island.counted) >= island.goal : player.GetPrizes().HasBuildings();
    }
};

TEST_P(EventIslandBalanceTest, AnEagerPlayerNeedsMoreThanTwoDaysAndHasOneToSpare) {
    // On an island of 5 days the goal must be reached after more than 2 and within 5 - 1 + 0.25 =
    // 4.25 days; one of 7 days allows 6.25.
    constexpr double Luck = 0.25; // days more or less
    const ServedIsland& island = GetParam();
    tests::PlayedGame game;
    game.ReachLevel(15);
    tests::ServedEventIsland event(*game.model->GetGame(), island.name, island.mode);
    EXPECT_EQ(event.ground.GetEventIsland().GetGridObjectCollection().FindBuildings().size(),
              event.properties.preBuiltBuildings.size());
    tests::EventIslandPlayer player(game.app, *game.model->GetGame(), event.ground);
    player.Receive(event.properties.event.startReward);

    while (!IsDone(player, game.Get<Balance>()) && player.GetDaysPlayed() < island.days) {
        player.Visit();
    }

    RecordProperty("days", fmt::format("{:.1f}", player.GetDaysPlayed()));
    EXPECT_GT(player.GetDaysPlayed(), 2);
    EXPECT_LE(player.GetDaysPlayed(), island.days - 1 + Luck);
}

TEST_P(EventIslandBalanceTest, WhoeverFollowsTheAdviceReachesTheGoalInTime) {
    const ServedIsland& island = GetParam();
    tests::EventGame game;
    game.StartWith({.type = island.type, .name = island.name, .end = island.days * 24});
    EventIslandEventBase& event = game.GetIslandEvent();
    // An island without a counted currency has its player go after the event's cash instead.
    const CurrencyType wanted = island.goal > 0 ? island.counted : event.GetProps().cashCurrencyType;
    tests::ObedientIslandPlayer player(*game.app, *game.model->GetGame(), event.GetGround(), wanted);

    while (!IsDone(player, game.Get<Balance>()) && player.GetDaysPlayed() < island.days) {
        player.Visit();
    }

    RecordProperty("days", fmt::format("{:.1f}", player.GetDaysPlayed()));
    EXPECT_TRUE(IsDone(player, game.Get<Balance>()));
    EXPECT_FALSE(event.GetEventIsland().GetGridObjectCollection().FindBuilding<AnyBuilding>(
        BuildingWithMissingRequirementPredicate));
}

// Each block is asked when as few as possible have been bought, since the price grows with their number.
TEST_P(EventIslandBalanceTest, NoChestHoldsMoreGoldThanItsLandCosts) {
    tests::PlayedGame game;
    game.Get<Balance>().EarnCurrencies(Currency::GoldCurrency(1000), CurrenciesEarnedReason::UnitTest, GetParam().mode);
    tests::ServedEventIsland event(*game.model->GetGame(), GetParam().name, GetParam().mode);
    const ExpansionManager& land = event.ground.GetEventIsland().GetExpansionManager();
    const GoldWorth worth(game.Get<Properties>());
    while (land.HasUnlockableExpansions()) {
        const auto forSale = land.FindExpansionBlocks(&ExpansionBlock::IsPlayerUnlockable);
        // All blocks now for sale are compared before one of them is bought, as the first purchase
        // would raise the price of the others. The comparison collects the chest, so it is made
        // once for each block.
        for (ExpansionBlock* block : forSale) {
            const Reward content = block->GetChest()->CollectReward();
            EXPECT_LE(worth.Get(content.GetCurrencies()), double(block->GetCosts().premiumCost.GetValue()))
                << ToText(block->GetGridArea().index) << ": " << ToText(content);
        }
        // The first block is paid with gold, the others are taken for nothing. That opens the land
        // behind them for the next round.
        forSale.front()->TryPurchase(forSale.front()->GetCosts().premiumCost);
        for (ExpansionBlock* block : forSale) {
            block->TryPurchase({});
        }
    }
}

TEST_P(EventIslandBalanceTest, NothingGrowsBeforeAChest) {
    tests::PlayedGame game;
    // Five islands are laid out afresh, so a single layout that happens to keep clear is not
    // enough.
    for (int round = 0; round < 5; ++round) {
        tests::ServedEventIsland event(*game.model->GetGame(), GetParam().name, GetParam().mode);
        EventIsland& island = event.ground.GetEventIsland();
        const auto land =
            island.GetExpansionManager().FindExpansionBlocks([](auto& block) { return block.GetChest(); });
        // Without a chest the loop below would check nothing and the test would pass.
        EXPECT_FALSE(land.empty());
        for (ExpansionBlock* block : land) {
            const GridIndex chest = block->GetChest()->GetArea().index;
            // For a chest at (5,5) these are (6,5), (5,6) and (6,6).
            for (const GridIndex next : {GridIndex{1, 0}, GridIndex{0, 1}, GridIndex{1, 1}}) {
                EXPECT_FALSE(island.GetIsometricGrid().GetGridObject<Scenery>(chest + next)) << ToText(chest);
            }
        }
    }
}

// Where the goal is 0 the currency is left empty, since IsDone does not look at it.
constexpr ServedIsland ServedIslands[] = {
    {"pumpkin-hollow", "EventIslandV1Event", GameContext::EventIslandEvent, 5, {}, 0},
    {"snowbell-bay", "EventIslandV1Event", GameContext::EventIslandEvent, 5, {}, 0},
    {"pirate-cove", "EventIslandV1Event", GameContext::EventIslandEvent, 5, {}, 0},
    {"blossom-isle", "GoldPassEventIsland", GameContext::GoldPassEventIslandEvent, 7,
     CurrencyType::GoldPassEventIsland_Points, 4000},
    {"sunstone-oasis", "LeaderboardEventIsland", GameContext::LeaderboardEventIslandEvent, 5,
     CurrencyType::LeaderboardEventIsland_Points, 2000},
    {"red-planet", "MissionToMarsEvent", GameContext::MissionToMarsEvent, 7, CurrencyType::M2M_Ore, 2300},
};

INSTANTIATE_TEST_SUITE_P(Served, EventIslandBalanceTest, testing::ValuesIn(ServedIslands));

} // namespace
