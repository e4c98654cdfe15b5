/*
 * Builds a small event island from a test balance and checks its rules for buying, cranes, land,
 * chests, income, power and oxygen. Begin lays out the island, with changed balance lines where a
 * test needs them; Build, Buy and Lay fill it, and Play or Skip lets time pass before states and
 * wallet are read. Many tests call Reload halfway, which makes them prove that a state is saved as
 * well as reached. References to buildings are therefore looked up again by tile after a reload.
 */
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/EventIslands/Ground/EventIslandBuildings.h"
#include "Model/EventIslands/Ground/EventIslandFeatures.h"
#include "Model/EventIslands/Ground/EventIslandGenerators.h"
#include "Model/World/Buildings/EventIslandBuildingRequirements.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Support/PlayedGame.h"
#include "Support/SmallEventIsland.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

// A mission, which has a shop, power and oxygen.
class EventIslandGroundTest : public testing::Test {
protected:
    static constexpr auto Cash = CurrencyType::M2M_Cash;

    void Begin(const std::string& changes = {}, GameContext mode = GameContext::MissionToMarsEvent) {
        // The old island has to be gone before the new one is made; a plain assignment would
        // construct the second while the first still lives.
        event = nullptr;
        event = std::make_unique<tests::SmallEventIsland>(*game.model->GetGame(), mode, changes);
    }
    std::int64_t Has(CurrencyType type) const { return game.Get<Balance>().GetValue(type); }
    void Play(int seconds) { game.app.RunSecondsCoarsely(seconds); }
    // Jumps over the time in one step and then runs three frames, while Play runs through it.
    void Skip(double seconds) {
        game.app.clock.Advance(seconds);
        game.app.RunFrames(3);
    }
    ExpansionBlock& Block(int u) const {
        return *event->GetIsland().GetExpansionManager().GetBlock(ExpansionIndex{u, 0});
    }
    int OxygenAt(GridIndex tile) const { return event->At(tile).GetRequirements()->GetOxygen()->GetCurrentAmount(); }
    // With a hut on (0,1), whose people take the jobs.
    void Settle() {
        event->Lay(RoadType::Tunnel, {0, 0}, {7, 0});
        event->Build("hut", {0, 1});
    }

    // The order of these members matters: the game reads the content that is written into this
    // folder while it is constructed, and the event, declared last, is destroyed before the game
    // it belongs to.
    tests::TemporaryFolder content;
    tests::PlayedGame game{{},
                           tests::TestClock().utcNow,
                           tests::PlayedGame::Wallet::Empty,
                           tests::Tutorials::Off,
                           tests::SmallEventIsland::WriteContent(content.GetPath())};
    std::unique_ptr<tests::SmallEventIsland> event;
};

TEST_F(EventIslandGroundTest, ABalanceThatCannotWorkIsRefusedAsAWhole) {
    // Each line spoils an otherwise working balance by itself, and reading must throw. The last
    // two ask for a reach of 2000000000, which has to be refused before an island is laid out with
    // it.
    for (const char* change :
         {"road.type = eventLandmark", "event.startBuildings = bakery,1", "event.eventIslandId = IslandB",
          "hut.rarity = Odd", "x.type = preBuiltBuilding\nx.building = bakery\nx.anchor = camp",
          "speedupGoldCost.buildingUpgrade = 1,1", "statue.boostTiles = 2000000000",
          "plant.powerRangePerLevel = 2000000000"}) {
        EXPECT_ANY_THROW(
            tests::SmallEventIsland::ReadBalance(*game.model->GetGame(), GameContext::EventIslandEvent, change))
            << change;
    }
}

TEST_F(EventIslandGroundTest, StartBuildingsTakeTheirLooksInTurnAndWaitInTheWarehouse) {
    Begin({}, GameContext::EventIslandEvent);
    for (const auto& building : event->properties->event.startReward.GetBuildings()) {
        event->ground->EarnBuilding(*building, BuildingObtainSource::Gift);
    }
    event->Reload();

    const auto& waiting = event->ground->GetBuildingWarehouseManager().GetNewBuildings();
    ASSERT_EQ(waiting.size(), 3u);
    EXPECT_NE(waiting[0]->GetAccessoryIndex(), waiting[1]->GetAccessoryIndex());
    EXPECT_TRUE(event->Build("hut", {1, 1}).TryMoveToWarehouse());
}

TEST_F(EventIslandGroundTest, OnMarsABuildingWithoutARoadAsksForATunnel) {
    Begin();
    EXPECT_EQ(event->GetKind("hut").GetFirstRequiredRoadType(), RoadType::Tunnel);
}

TEST_F(EventIslandGroundTest, TheShopSellsEachEarnedCopyOnceAndAgainAfterItsDemolition) {
    Begin();
    const auto& hut = event->GetKind("hut");
    event->ground->EarnBuilding({hut}, BuildingObtainSource::Gift);
    event->ground->EarnBuilding({hut}, BuildingObtainSource::Gift);
    const auto left = [&] {
        return event->ground->GetBuildingsManager().GetPurchasableBuildings(BuildingType::Residential).at(0).second;
    };
    // Build sets up a hut without using an earned copy, Buy uses one. Of the two copies one is
    // therefore left, also after the reload, and the demolition below gives the used one back.
    event->Build("hut", {3, 3});
    event->Buy("hut", {1, 1});
    event->Reload();
    EXPECT_EQ(left(), 1);
    EXPECT_EQ(event->ground->GetBuildingsManager().GetNewBuildingCount(BuildingType::All), 1);
    EXPECT_EQ(event->ground->GetBuildingsManager().GetInstantConstructionCost(hut), Currency::GoldCurrency(900));

    Skip(60);
    event->At({1, 1}).OnPressed();
    EXPECT_EQ(Has(Cash), 1000 - 50 + 7);
    EXPECT_FALSE(event->At({1, 1}).TryMoveToWarehouse());
    event->At({1, 1}).StartDemolishing();
    Skip(10);
    EXPECT_EQ(left(), 2);
}

TEST_F(EventIslandGroundTest, BuildingAtOnceCostsTheGoldOfItsPriceAndOfItsTime) {
    Begin("hut.constructionCost = Gold,900");
    const auto& shop = event->ground->GetBuildingsManager();
    const auto& hut = event->GetKind("hut");
    const std::int64_t speedup = shop.GetConstructionTimeSpeedupCost(hut).GetValue();
    // With a speedup of 0 the sum below would equal the bare price and prove nothing about the
    // time.
    ASSERT_GT(speedup, 0);
    EXPECT_EQ(shop.GetInstantConstructionCost(hut), Currency::GoldCurrency(900 + speedup));
}

TEST_F(EventIslandGroundTest, AHiredCraneIsPaidWithTheBuildingAndOccupiesNoneOfThePlayers) {
    Begin();
    game.Get<Balance>().EarnCurrencies(Currency::GoldCurrency(1), CurrenciesEarnedReason::UnitTest,
                                       GameContext::Default); // which would also end a minute's work at once
    event->Buy("hut", {1, 1});
    // The first hut occupies the player's crane, so this purchase returns nothing and asks with a
    // popup. Its left button hires a crane for the 1 gold, and both huts together cost 1000 - 900
    // = 100 cash.
    EXPECT_EQ(event->Buy("hut", {2, 2}), nullptr);

    dynamic_cast<GenericPopupRequest&>(*game.Get<PopupManager>().GetTopPopupRequest()).GetLeftButton()->action();
    event->Reload();
    EXPECT_EQ(event->At({2, 2}).GetState(), BuildingState::Constructing);
    EXPECT_EQ(Has(CurrencyType::Gold), 0);
    EXPECT_EQ(Has(Cash), 900);
    EXPECT_EQ(event->ground->GetCraneManager().GetOccupiedCranes().size(), 2u);
    EXPECT_EQ(event->ground->GetCraneManager().GetAvailableCraneCount(), 0);

    EXPECT_TRUE(event->GetIsland().GetNotifications().empty());
    // Without texts there is nothing to notify with, so the list stays empty until they are set.
    event->GetIsland().SetNotificationTexts({Localization::Key("cranes"), Localization::Key("ok")});
    EXPECT_EQ(event->GetIsland().GetNotifications().at(0).seconds, 300);
}

TEST_F(EventIslandGroundTest, WorkThatWaitsForACraneBeginsOnceOneIsFree) {
    Begin();
    event->Buy("hut", {1, 1});
    EXPECT_EQ(event->Buy("hut", {2, 2}), nullptr);
    // The minute finishes the first hut and frees its crane. The second then begins without an
    // answer, its question disappears and its 50 cash are paid.
    Skip(60);
    EXPECT_FALSE(game.Get<PopupManager>().IsPopupRequested<GenericPopupRequest>());
    EXPECT_EQ(event->At({2, 2}).GetState(), BuildingState::Constructing);
    EXPECT_EQ(Has(Cash), 900);
}

TEST_F(EventIslandGroundTest, EndlesslyManyCranesInADamagedWalletCanStillBeListed) {
    Begin();
    const auto& cranes = event->ground->GetCraneManager();
    game.Get<Balance>().EarnCurrencies(Currency(cranes.GetCraneType(), 1'000'000'000'000),
                                       CurrenciesEarnedReason::UnitTest, GameContext::Default);
    // The list has to be capped, as one entry for each of the 1'000'000'000'000 cranes would
    // exhaust the memory.
    EXPECT_LE(cranes.GetUnoccupiedCranes().size(), 1000u);
}

TEST_F(EventIslandGroundTest, PreBuiltBuildingsComeOnceAndWaitForTheirLandOrTheirPrice) {
    // The camp lies at (10,1), so the hut stands there and the stall with its offset of 2,1 at
    // (12,2). Two buildings after the reload mean that they were not set up again.
    Begin("a.type = preBuiltBuilding\na.building = hut\na.anchor = camp\na.isUnlocked = true\n"
          "b.type = preBuiltBuilding\nb.building = stall\nb.anchor = camp\nb.offset = 2,1\n");
    event->Reload();
    EXPECT_EQ(event->GetIsland().GetGridObjectCollection().GetBuildings().size(), 2u);
    EXPECT_EQ(event->GetIsland().GetIslandState().GetHappiness(), 6);
    EXPECT_EQ(event->At({12, 2}).GetState(), BuildingState::ExpansionLocked);

    // The land costs 100 cash. It frees the stall, while the hut stays Locked.
    Block(1).TryPurchase(Block(1).GetCosts().normalCost);
    EXPECT_EQ(Has(Cash), 900);
    EXPECT_EQ(event->At({12, 2}).GetState(), BuildingState::Normal);
    EXPECT_EQ(event->At({10, 1}).GetState(), BuildingState::Locked);
}

TEST_F(EventIslandGroundTest, LandKeepsBothPricesThatItFirstShowedIfTheEventWantsThat) {
    Begin("featureFlags.cacheExpansionCostWhenViewed = true");
    // Peeking fixes no price, but GetCosts does, and each fixed block makes the next one dearer.
    // Block 2 is thus the first with 10 gold and block 1 the second with 20 gold and 200 cash. Had
    // the peek counted, block 1 would have kept the lower price.
    Block(1).PeekCashCost();
    Block(2).GetCosts();
    Block(1).GetCosts();
    event->Reload();
    EXPECT_EQ(Block(2).GetCosts().premiumCost, Currency::GoldCurrency(10));
    EXPECT_EQ(Block(1).GetCosts().premiumCost, Currency::GoldCurrency(20));
    EXPECT_EQ(Block(1).GetCosts().normalCost, Currency(Cash, 200));
}

TEST_F(EventIslandGroundTest, ChestsStandFromTheStartAndThoseOnBoughtLandCanBeClaimedOnce) {
    Begin();
    auto& land = event->GetIsland().GetExpansionManager();
    const auto features = CreateEventIslandFeatures(*event->ground, [] { return true; });
    EXPECT_EQ(features.back()->GetEarnableCurrencies(), std::vector{CurrencyType::Gold});
    EXPECT_TRUE(land.GetUnclaimedExpansionChestRewards().IsEmpty());

    Block(1).TryPurchase({});
    Block(2).TryPurchase({});
    // This must be asked before the next line, because fetching the unclaimed rewards also claims
    // them and leaves no chest behind.
    EXPECT_TRUE(event->GetIsland().HasUncollectedExpansionChests());
    EXPECT_TRUE(land.GetUnclaimedExpansionChestRewards().ContainsBuilding(event->GetKind("mine")));
    EXPECT_FALSE(event->GetIsland().HasUncollectedExpansionChests());
    EXPECT_TRUE(features.back()->GetEarnableCurrencies().empty());
}

TEST_F(EventIslandGroundTest, AnEventThatEndsClaimsNoChestTwiceAndSellsNoMoreLand) {
    Begin();
    auto& popups = game.Get<PopupManager>();
    Block(1).TryShowPopup(false);
    popups.RemovePopupsWithContext(GameContext::MissionToMarsEvent);
    EXPECT_FALSE(popups.IsPopupRequested<BuyExpansionPopupRequest>());

    Block(1).TryPurchase({});
    Block(2).TryPurchase({});
    // A chest that was opened by hand must not turn up again among the rewards that are still to
    // be claimed.
    Block(2).GetChest()->EarnRewardWithPopup();
    EXPECT_TRUE(event->GetIsland().GetExpansionManager().GetUnclaimedExpansionChestRewards().IsEmpty());
    EXPECT_FALSE(event->GetIsland().HasUncollectedExpansionChests());
}

TEST_F(EventIslandGroundTest, ShopsEarnOnDuringAnUpgradeAndRefineriesPayInSteps) {
    Begin();
    Settle();
    auto& stall = dynamic_cast<CommercialBuilding&>(event->Build("stall", {2, 1}));
    auto& mine = dynamic_cast<CommercialBuilding&>(event->Build("mine", {4, 1}));
    Play(20);
    // The people of the island do not count towards the population of the city.
    EXPECT_EQ(game.Get<GameState>().GetPopulation(), 0);
    stall.StartUpgrade(stall.GetTimedUpgradeCost(), false);
    Skip(300);
    EXPECT_TRUE(event->GetIsland().HasAllProfitAvailable());

    // The upgrade of the stall took 5 cash, and one tap on the mine brings a step of 2.
    mine.OnPressed();
    EXPECT_EQ(Has(Cash), 1000 - 5 + 2);
}

TEST_F(EventIslandGroundTest, AHomeConvertsOnlyWhileItHasARoadAndKeepsTheYield) {
    Begin();
    Settle();
    Play(5);
    // Looks the home up at every call, since the reload below replaces the building.
    const auto home = [&]() -> auto& { return event->At<EventIslandResidentialBuilding>({0, 1}); };
    home().GetCurrencyConverter().StartCurrencyConversion(
        home().GetCurrencyConverter().GetAvailableCurrencyConversions().at(0));
    EXPECT_FALSE(home().IsDestructible());
    // Takes away one tile of the tunnel. The conversion stands still without it, so 100 seconds
    // bring no profit; it goes on once the tile is back and survives the reload.
    event->Lay(RoadType::None, {0, 0}, {0, 0});
    Skip(100);
    EXPECT_FALSE(home().GetProfitCollectionHandler().HasProfit());

    event->Lay(RoadType::Tunnel, {0, 0}, {0, 0});
    Play(5);
    event->Reload();
    Skip(100);
    home().GetProfitCollectionHandler().CollectAll();
    EXPECT_EQ(Has(CurrencyType::Gold), 2);
}

TEST_F(EventIslandGroundTest, ALandmarkBoostsOnlyWhileAGeneratorReachesIt) {
    Begin();
    Settle();
    const auto housing = [&] { return event->At<ResidentialBuilding>({0, 1}).GetHousing(); };
    // The statue warns of missing power, and from (4,1) the plant does not reach it, so the
    // housing stays at 4. One tile closer it rises to 6, and it falls back as soon as the
    // demolition starts.
    EXPECT_EQ(event->Build("statue", {1, 1}).GetWarnings(), std::vector{BuildingProperty::RequiredPower});
    event->Build("plant", {4, 1});
    EXPECT_EQ(housing(), 4);

    event->GetIsland().MoveBuilding(event->At({4, 1}), {3, 1}, false);
    EXPECT_EQ(housing(), 6);
    event->Reload();
    EXPECT_EQ(housing(), 6);
    event->At({3, 1}).StartDemolishing();
    EXPECT_EQ(housing(), 4);
}

TEST(EventIslandPowerGridTest, OnlyTilesOfTheIslandThatGainOrLosePowerAreAnnounced) {
    EventIslandPowerGrid grid({4, 4});
    std::vector<GridIndex> changed;
    struct : engine::Subscriber {
    } listener;
    grid.PoweredChangedEvent.Subscribe(&listener, [&](GridIndex tile) { changed.push_back(tile); });

    // An area reaches from its index towards lower coordinates. Of "a" only (0,0) lies on the
    // island, and "b" with (0,0) and (1,0) adds just (1,0). Removing "a" announces nothing, as "b"
    // still powers (0,0). Moving "b" to (1,0) and (2,0) announces the gained (2,0) first and the
    // lost (0,0) after it.
    grid.SetPower("a", {{0, 0}, {3, 3}});
    grid.SetPower("b", {{1, 0}, {2, 1}});
    grid.RemovePower("a");
    grid.SetPower("b", {{2, 0}, {2, 1}});
    EXPECT_EQ(changed, (std::vector<GridIndex>{{0, 0}, {1, 0}, {2, 0}, {0, 0}}));
}

TEST_F(EventIslandGroundTest, APumpGivesOxygenOnlyWhileItHasPower) {
    // The plant needs no road here, so its distance alone decides whether the pump has power.
    Begin("pump.requirements.requiresPower = true\nplant.checkForRoad = false");
    event->Build("pump", {0, 3});
    event->Build("dome", {1, 3});
    EXPECT_EQ(OxygenAt({1, 3}), 0);
    event->Build("plant", {0, 5});
    EXPECT_EQ(OxygenAt({1, 3}), 4);
    event->GetIsland().MoveBuilding(event->At({0, 5}), {0, 6}, false);
    EXPECT_EQ(OxygenAt({1, 3}), 0);
}

TEST_F(EventIslandGroundTest, OxygenServesTheNearestFirstAndFlowsThroughFinishedBuildings) {
    Begin();
    const auto provided = [&](GridIndex tile) {
        return event->At<EventIslandOxygenGeneratorBuilding>(tile).GetProvidedOxygen();
    };
    const auto domes = [&] { return std::vector{OxygenAt({2, 3}), OxygenAt({3, 3}), OxygenAt({5, 3})}; };
    event->Build("pump", {0, 3});
    event->Build("dome", {2, 3});
    event->Buy("dome", {3, 3});
    event->Build("dome", {5, 3});
    event->Build("dome", {1, 4}); // its doors face away from the tunnel
    event->Lay(RoadType::Tunnel, {1, 3}, {1, 3});
    event->Lay(RoadType::Tunnel, {4, 3}, {4, 3});
    // The dome on (3,3) is still under construction and passes nothing on, so (5,3) behind it gets
    // none either.
    EXPECT_EQ(domes(), (std::vector{4, 0, 0}));

    Skip(60);
    event->At({3, 3}).OnPressed();
    // The pump gives 10 and a dome takes up to 4, so the nearest two are filled and the third gets
    // the remaining 2. It adds no happiness: only the two full domes bring 3 each.
    EXPECT_EQ(domes(), (std::vector{4, 4, 2}));
    EXPECT_EQ(OxygenAt({1, 4}), 0);
    EXPECT_EQ(event->GetIsland().GetIslandState().GetHappiness(), 6 + 2 * 3);

    event->Build("pump", {6, 3});
    event->Reload();
    EXPECT_EQ(domes(), (std::vector{4, 4, 4}));
    // The first pump keeps giving its 10, and the second adds only the 2 that were missing.
    // Without the tunnel on (4,3) the first serves two domes with 8.
    EXPECT_EQ(provided({0, 3}), 10);
    EXPECT_EQ(provided({6, 3}), 2);

    event->Lay(RoadType::None, {4, 3}, {4, 3});
    EXPECT_EQ(provided({0, 3}), 8);
    event->At({0, 3}).StartDemolishing();
    EXPECT_EQ(domes(), (std::vector{0, 0, 4}));
    // The dome stays on its tile and only the last argument differs from the other moves, which is
    // enough to cut it off from the pump.
    event->GetIsland().MoveBuilding(event->At({5, 3}), {5, 3}, true);
    EXPECT_EQ(provided({6, 3}), 0);
}

} // namespace
} // namespace vtl
