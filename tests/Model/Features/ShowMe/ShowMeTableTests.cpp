/*
 * Follows the ways that the game shows to a player who wants to earn something or finish a quest,
 * and puts into short words where each of them leads. Follow closes the open popups, runs the
 * way's action and names what is then on top. The results fill a table with a row for each way and
 * four columns for stages of one growing game, and ExpectWays compares it with the expected one.
 * The first half does this for the regular islands and their quests, the second for the event
 * islands. Tests with a single situation stand between them.
 */
#include "Model/Core/Buildings/BuildingShopPopupRequest.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/Core/Processes/SpeedupPopupRequest.h"
#include "Model/EventIslands/Events/EventIslandEventManagerBase.h"
#include "Model/EventIslands/Events/EventIslandPopupRequests.h"
#include "Model/Features/Citydex/CitydexPopupRequest.h"
#include "Model/Features/Quests/QuestTest.h"
#include "Model/Services/Store/IAPShopPopupRequest.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Cranes/CraneProcess.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/Roads/RoadSelectionPopupRequest.h"
#include "Model/World/ShowMe/Advice.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Model/World/Warehouse/BuildingWarehousePopupRequest.h"
#include "Support/EventGame.h"
#include "Support/EventIslandPlayer.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <map>
#include <span>

using namespace vtl;

namespace {

using Row = std::array<std::string, 4>;
using Rows = std::map<std::string, Row>;

Row Always(const std::string& way) {
    return {way, way, way, way};
}

// A building goes by the key of its kind, so two of the same kind can't be told apart.
std::string GetName(const IGridObject& object) {
    const auto* building = dynamic_cast<const AnyBuilding*>(&object);
    return building                                       ? building->GetBuildingProperties().baseKey
           : dynamic_cast<const ExpansionChest*>(&object) ? "chest"
                                                          : "object";
}

// Shops are named with their tab, as in "shop Commercial", and must have one, since value() throws
// otherwise. A popup of a kind not known here is just "popup".
std::string GetName(const PopupRequest& popup) {
    if (const auto* shop = dynamic_cast<const BuildingShopPopupRequest*>(&popup)) {
        return "shop " + engine::ToText(shop->GetTab().value());
    }
    if (const auto* shop = dynamic_cast<const EventIslandShopPopupRequest*>(&popup)) {
        return "shop " + engine::ToText(shop->GetTab().value());
    }
    const std::pair<bool, const char*> kinds[] = {
        {dynamic_cast<const BuiltBuildingPopupRequest*>(&popup), "opens"},
        {dynamic_cast<const SpeedupPopupRequest*>(&popup), "at work"},
        {dynamic_cast<const BuildingWarehousePopupRequest*>(&popup), "warehouse"},
        {dynamic_cast<const EventIslandBuildingWarehousePopupRequest*>(&popup), "warehouse"},
        {dynamic_cast<const RoadSelectionPopupRequest*>(&popup), "roads"},
        {dynamic_cast<const IAPShopPopupRequest*>(&popup), "store"},
        {dynamic_cast<const CitydexPopupRequest*>(&popup), "catalogue"}};
    for (const auto& [isOfKind, name] : kinds) {
        if (isOfKind) {
            return name;
        }
    }
    return "popup";
}

// Puts the place and the popup together: a bakery whose popup opens is "bakery opens", one that is
// only shown is "bakery", and a shop without a place is "shop Commercial". An empty text means
// that there is no way at all, while "there" means that the way leads somewhere that has no name
// here, such as a piece of land.
std::string Follow(Game& game, const AnimationBuilder& builder) {
    auto& popups = game.Get<PopupManager>();
    // Otherwise a popup left by the way before could be taken for the result of this one.
    popups.CloseAllPopups(true);
    const auto way = builder ? builder(game) : std::nullopt;
    if (!way) {
        return "";
    }
    way->action();
    std::string text = way->isOnWorldMap ? "map" : way->gridObject ? GetName(*way->gridObject) : "";
    if (const auto popup = popups.GetTopPopupRequest()) {
        text += (text.empty() ? "" : " ") + GetName(*popup);
    }
    return text.empty() ? "there" : text;
}

// By the name of the currency, and of the way to earn it.
std::map<std::string, std::string> FollowWaysToEarn(Game& game, std::span<const GameplayFeatureType> features) {
    std::map<std::string, std::string> ways;
    for (const CurrencyType currency : engine::EnumValues<CurrencyType>()) {
        if (currency == CurrencyType::Unknown) {
            continue;
        }
        for (auto* feature : game.Get<GameplayFeaturesCollection>().GetGameplayFeaturesForCurrency(currency)) {
            const auto type = feature->GetGameplayFeatureType();
            // Ways of other kinds are not followed, so the tables don't have to list them.
            if (std::ranges::find(features, type) != features.end()) {
                ways[engine::ToText(currency) + " " + engine::ToText(type)] =
                    Follow(game, feature->CallToAction(currency));
            }
        }
    }
    return ways;
}

// An expected text only has to be the beginning of the real one: "shop" accepts each tab, and
// "bakery" accepts "bakery opens" too. An empty one accepts nothing but an empty way. A name that
// the table lacks is a failure and is printed with its ways, so a new quest type or currency has
// to be given a row.
void ExpectWays(const Rows& ways, const Rows& expected) {
    for (const auto& [name, led] : ways) {
        if (!expected.contains(name)) {
            ADD_FAILURE() << "Where does " << name << " lead? " << testing::PrintToString(led);
            continue;
        }
        for (std::size_t column = 0; column < led.size(); ++column) {
            const std::string& way = expected.at(name)[column];
            EXPECT_TRUE(way.empty() ? led[column].empty() : led[column].starts_with(way))
                << name << " in column " << column << ": " << led[column];
        }
    }
}

// Where all the buttons lead that say "Show me", in four cities: a new one, one of a high level in which nothing was
// built, one whose buildings are all at work, and one that has everything.
class ShowMeTableTest : public QuestTest {
protected:
    // Has the name of the free function and hides it, hence the leading colons in the call.
    std::string Follow(const AnimationBuilder& builder) const {
        const std::string way = ::Follow(*game->model->GetGame(), builder);
        // A way to the roads may start building one. That is cancelled, or it would still be going
        // on when the next way is followed.
        if (const auto roads = GetIsland().GetRoadBuilder().GetCurrentProcess()) {
            roads->Cancel();
        }
        return way;
    }

    // By the name of the quest, or by those of the currency and the way to earn it. All other ways open a popup.
    std::map<std::string, std::string> FollowAll() {
        using enum GameplayFeatureType;
        static constexpr GameplayFeatureType OnTheIsland[] = {BuildingConstruction, BuildingProfit, BuildingUpgrade,
                                                              CurrencyConversion, ExpansionChests};
        std::map<std::string, std::string> ways = FollowWaysToEarn(*game->model->GetGame(), OnTheIsland);
        for (const Type type : engine::EnumValues<Type>()) {
            if (type != Type::Unknown) {
                const auto quest = MakeDaily(type, "1");
                if (quest) {
                    // Only queues the animation. It is taken out of the queue below and followed
                    // at once, so none is left for the next type. A quest that has nothing to show
                    // queues no way and gives an empty text.
                    quest->ShowMe();
                }
                ways[engine::ToText(type)] =
                    quest ? Follow(Get<GameAnimationQueue>().TakePendingAnimationBuilder()) : "no quest";
            }
        }
        return ways;
    }
};

TEST_F(ShowMeTableTest, LeadsToWhatCanBeUsedAndElseToWhatCanBeHad) {
    // The columns are the four cities in their order. "Cash BuildingProfit", for example, leads to
    // the shop while there is no bakery, to the bakery at work in the third city, and to the
    // bakery with its profit in the last.
    const Rows expected = {
        {"AllDailyQuests", Always("popup")},
        {"BuildBeachBuildings", {"there", "there", "there", "shop"}},
        {"BuildCommercialBuildings", Always("shop Commercial")},
        {"BuildCommunityBuildings", Always("shop Community")},
        {"BuildDecorationBuildings", Always("shop Decorations")},
        {"BuildGrassBuildings", Always("shop")},
        {"BuildMudBuildings", {"map", "map", "map", "shop"}},
        {"BuildResidentialBuildings", Always("shop Residential")},
        {"BuildRoads", Always("roads")},
        {"BuildRockBuildings", {"map", "map", "map", "shop"}},
        {"BuildSandBuildings", {"map", "map", "map", "shop"}},
        {"BuildSnowBuildings", {"map", "map", "map", "shop"}},
        {"BuildTrainStationBuildings", Always("shop Trains")},
        {"BuildUniqueURBs", Always("store")},
        {"BuildWaterBuildings", {"there", "there", "there", "shop"}},
        {"BuildingConstruct", Always("shop Commercial")},
        {"BuildingUpgrade", Always("shop Commercial")},
        {"BuyExpansions", {"there", "there", "there", "no quest"}},
        {"Cash BuildingProfit", {"shop Commercial", "shop Commercial", "bakery at work", "bakery"}},
        {"Cash ExpansionChests", {"chest popup", "chest popup", "chest popup", ""}},
        {"Collect", {"shop Commercial", "shop Commercial", "bakery at work", "bakery"}},
        {"CollectTrainStationProfit", Always("shop Trains")},
        {"CollectTrainStationTrackLength", Always("shop Trains")},
        {"Employees", {"shop Commercial", "shop Commercial", "shop Residential", "shop Residential"}},
        {"Gold CurrencyConversion", {"shop Commercial", "shop Commercial", "bakery at work", "bakery opens"}},
        {"Gold ExpansionChests", {"chest popup", "chest popup", "chest popup", ""}},
        {"GoldBuildingsBuild", Always("shop")},
        {"GoldKey BuildingUpgrade", {"shop Commercial", "shop Commercial", "cottage at work", "shop Commercial"}},
        {"GoldKey CurrencyConversion", {"shop Commercial", "shop Commercial", "bakery at work", "bakery opens"}},
        {"LevelTenUpgrades", Always("shop Commercial")},
        {"LevelUp", Always("popup")},
        {"OpenDiamondChest", Always("store")},
        {"OpenFacebookFanGroup", Always("popup")},
        {"OpenGoldChest", Always("store")},
        {"OpenInstagram", Always("popup")},
        {"OpenSilverChest", Always("store")},
        {"OpenWoodenChest", Always("store")},
        {"OpenX", Always("popup")},
        {"OpenYouTube", Always("popup")},
        {"PlayDaysStreak", Always("")},
        {"PlayFiveMinuteSessions", Always("")},
        {"PlayMinutes", Always("")},
        {"PlaySessions", Always("")},
        {"Population", Always("shop Residential")},
        {"PurchaseKeyDeal", Always("shop KeyDeals")},
        {"SilverKey BuildingUpgrade", {"shop Commercial", "shop Commercial", "cottage at work", "shop Commercial"}},
        {"SilverKey CurrencyConversion", {"shop Commercial", "shop Commercial", "bakery at work", "bakery opens"}},
        {"SilverKey ExpansionChests", {"chest popup", "chest popup", "chest popup", ""}},
        {"Speedup", {"shop Commercial", "shop Commercial", "cottage at work", "shop Commercial"}},
        {"SpendDiamondKeys", Always("store")},
        {"SpendGold", Always("shop Commercial")},
        {"SpendGoldKeys", Always("store")},
        {"SpendSilverKeys", Always("store")},
        {"TapBoatBalloons", Always("roads")},
        {"TapCarBalloons", Always("there")},
        {"TapCitizenBalloons", Always("there")},
        {"TapPedestrianBalloons", Always("there")},
        {"TrainStationUpgrade", Always("shop Trains")},
        {"UnlockIsland", {"map", "map", "map", "no quest"}},
        {"XP BuildingConstruction", Always("shop Commercial")},
        {"XP BuildingProfit", {"shop Commercial", "shop Commercial", "bakery at work", "bakery opens"}},
    };
    Rows rows;
    // Fills one column. The first city creates the rows, with empty texts in the columns still to
    // come.
    const auto readCity = [&](std::size_t city) {
        for (const auto& [name, way] : FollowAll()) {
            rows[name][city] = way;
        }
    };
    readCity(0);
    // The cities are one game that goes on, so the steps between the readings can't change places.
    game->ReachLevel(40);
    readCity(1);

    Earn({Currency::GoldCurrency(1'000'000)});
    const std::vector<AnyBuilding*> buildings = {&Build("cottage", {18, 22}), &Build("bakery", {21, 22}),
                                                 &Build("school", {25, 22})};
    for (AnyBuilding* building : buildings) {
        // An upgrade that takes its time, so the three buildings are at work when the third column
        // is read.
        building->StartUpgrade(building->GetTimedUpgradeCost(), false);
    }
    readCity(2);

    for (AnyBuilding* building : buildings) {
        // Ends the running upgrade, and the second of play lets the building take it in. After
        // that it is upgraded for nothing until no level is left.
        building->GetUpgradeCraneProcess()->upspeedableProcess->PaidSpeedup();
        Play(1);
        while (building->CanUpgrade()) {
            building->StartUpgrade(Currency::GoldCurrency(0), true);
        }
    }
    // With no land or island left to buy, "BuyExpansions" and "UnlockIsland" have no quest any
    // more, and there are no chests to lead to.
    for (const auto& island : Get<IslandsManager>().GetIslands()) {
        GetMayor().MoveTo(island->GetIslandId());
        GetMayor().UnlockAllLand();
    }
    // Back to where the three buildings stand, as the tour ended on another island.
    GetMayor().MoveTo(IslandId::IslandA);
    // The bakery gets 5 cash to collect, so the ways to profit have a reason to choose it.
    dynamic_cast<IProfitBuilding&>(*buildings[1])
        .GetProfitCollectionHandler()
        .AddProfit(
            std::make_shared<FullProfitCollectBehaviour>(Currency::CashCurrency(5), CurrenciesEarnedReason(), true));
    readCity(3);

    ExpectWays(rows, expected);
}

TEST_F(ShowMeTableTest, WhatWasWonIsPlacedBeforeMoreIsBought) {
    game->ReachLevel(10);
    // A gift that has not stood in the city yet, unlike the bakery in the next test, which is
    // saved with false.
    Get<BuildingWarehouseManager>().SaveBuilding(GetKind("cottage"), 0, 0, true, BuildingObtainSource::Gift);
    const auto follow = [&](Type type) {
        MakeDaily(type, "1")->ShowMe();
        return Follow(Get<GameAnimationQueue>().TakePendingAnimationBuilder());
    };
    EXPECT_EQ(follow(Type::BuildResidentialBuildings), "warehouse");
    EXPECT_EQ(follow(Type::Population), "warehouse");
    EXPECT_EQ(follow(Type::BuildWaterBuildings), "there"); // no house counts before there is such land
    // A cottage in the warehouse is no help to a quest for shops.
    EXPECT_EQ(follow(Type::BuildCommercialBuildings), "shop Commercial");
}

TEST_F(ShowMeTableTest, AHouseThatHasStoodBringsPeopleButNothingThatOnlyNewOnesBring) {
    // Saved as a building that was bought and has stood before. Placing it again gives profit, but
    // doesn't count as building something new.
    Get<BuildingWarehouseManager>().SaveBuilding(GetKind("bakery"), 0, 0, false, BuildingObtainSource::ShopCash);
    auto ways = FollowAll();
    EXPECT_EQ(ways["Cash BuildingProfit"], "warehouse");
    EXPECT_EQ(ways["XP BuildingConstruction"], "shop Commercial");
    EXPECT_EQ(ways["BuildCommercialBuildings"], "shop Commercial");
}

TEST_F(ShowMeTableTest, WhoeverIsShortOfCashIsShownTheCheapestAndNothingForGold) {
    // Empties the purse before each question, so the advice is for somebody who can pay for
    // nothing.
    const auto find = [this](const Wish& wish) {
        Get<Balance>().SpendCurrencies(Currency::CashCurrency(GetCash()), CurrenciesSpentReason::UnitTest, {});
        return Advice::Find(*game->model->GetGame(), GameContext::Default, wish).value();
    };
    AnyBuilding* school = Buy("school", {18, 22}); // the next one costs gold
    Skip(600);
    school->OnPressed();
    // Another school would cost gold, so the one that stands is shown instead of a new one.
    EXPECT_EQ(find(Wish::ForMore(BuildingType::Community)).building, school);
    game->ReachLevel(10);
    // Nothing can be paid here either, and the answer is the kind to save for.
    EXPECT_EQ(find(Wish::ForNew(BuildingType::Commercial)).kind, &GetKind("bakery"));
}

TEST_F(ShowMeTableTest, WhoeverNeedsWorkToFinishIsShownSomeThatCanBePaid) {
    Build("cottage", {18, 22});
    Get<Balance>().SpendCurrencies(Currency::CashCurrency(GetCash()), CurrenciesSpentReason::UnitTest, {});
    // Exactly the price of a cottage, after everything else was spent. That is why the way leads
    // to the homes here and not to the shops, as it does in the table above.
    Earn(GetKind("cottage").baseConstructionCost);
    EXPECT_EQ(FollowAll()["Speedup"], "shop Residential");
}

TEST_F(ShowMeTableTest, OnlyAQuestLeadsToTheShopsOfAnotherIsland) {
    Build("bakery", {21, 22});
    GetMayor().MoveTo(IslandId::IslandB);
    auto ways = FollowAll();
    // The bakery stands on the island that the mayor has left. Earning cash is about the island he
    // is on, which has no shop yet, while the quest goes back to the bakery.
    EXPECT_EQ(ways["Cash BuildingProfit"], "shop Commercial");
    EXPECT_EQ(ways["Collect"], "bakery opens");
}

TEST_F(ShowMeTableTest, WhatCanStandOnTheOpenIslandIsBoughtFirst) {
    game->ReachLevel(40);
    GetMayor().MoveTo(IslandId::IslandB); // which has a beach
    // Houses for the beach are now within reach of the player, but not on the first island, to
    // which the mayor returns.
    GetMayor().UnlockAllLand();
    GetMayor().MoveTo(IslandId::IslandA);
    const ExpansionManager& land = GetIsland().GetExpansionManager();
    // Asked many times, because a single good answer would not show that a wrong one can't come.
    for (int i = 0; i < 50; ++i) {
        const auto advice =
            Advice::Find(*game->model->GetGame(), GameContext::Default, Wish::ForNew(BuildingType::Residential));
        EXPECT_TRUE(land.HasUnlockedSurfaceType(advice->kind->surfaceType)) << advice->kind->baseKey;
    }
}

TEST_F(ShowMeTableTest, NobodyIsSentToAHouseForGroundThatTheyLack) {
    Get<BuildingWarehouseManager>().SaveBuilding(GetKind("houseboat"), 0, 0, true, BuildingObtainSource::Gift);
    // A houseboat waits in the warehouse just as the cottage did in an earlier test, but there is
    // no ground for it, so the way goes past it to the shop.
    EXPECT_EQ(FollowAll()["Population"], "shop Residential");
}

TEST_F(ShowMeTableTest, PeopleComeForWhatTheCityLacks) {
    // Homes and jobs are given in plenty, which leaves happiness as what is lacking.
    Get<GameState>().AddGlobalHousing(50);
    Get<GameState>().AddGlobalJobs(18);
    auto ways = FollowAll();
    EXPECT_EQ(ways["Population"], "shop Community");
    EXPECT_EQ(ways["Employees"], "shop Community");
    Build("school", {18, 18}); // away from the street
    // As many people come as there is happiness, so it is short again. Now there is a school that
    // needs a road, and the way leads to it instead of the shop.
    Get<GameState>().AddGlobalPopulation(Get<GameState>().GetHappiness());
    ways = FollowAll();
    EXPECT_EQ(ways["Population"], "school opens");
}

TEST_F(ShowMeTableTest, AShopThatLacksARoadIsHelpedBeforeAnotherIsBought) {
    Build("bakery", {18, 18}); // away from the street
    auto ways = FollowAll();
    // The bakery earns nothing without a road, so it is shown before another one is offered.
    EXPECT_EQ(ways["Collect"], "bakery opens");
    EXPECT_TRUE(ways["XP BuildingConstruction"].starts_with("shop")) << "A road brings nothing new.";
}

TEST_F(ShowMeTableTest, UpgradesThatAreSoughtAreThoseOfTheHighestBuilding) {
    game->ReachLevel(10);
    Build("cottage", {18, 22});
    auto& bakery = Build("bakery", {21, 22});
    // Puts the bakery a level above the cottage, which is all that tells the two apart for the
    // upgrades below.
    bakery.StartUpgrade(Currency::GoldCurrency(0), true);
    dynamic_cast<IProfitBuilding&>(bakery).GetProfitCollectionHandler().AddProfit(
        std::make_shared<FullProfitCollectBehaviour>(Currency::CashCurrency(5), CurrenciesEarnedReason(), true));
    const auto ways = FollowAll();
    for (const char* name : {"LevelTenUpgrades", "GoldKey BuildingUpgrade", "Gold CurrencyConversion"}) {
        EXPECT_EQ(ways.at(name), "bakery opens") << name;
    }
    EXPECT_EQ(ways.at("BuildingUpgrade"), "cottage opens"); // where any counts
}

// One event and where its ways should lead. The section is the prefix of the event's property
// lines.
struct ServedIsland {
    const char* type; // of the event, as servers call it
    const char* name;
    const char* section;
    Rows expected;

    // Makes a failed test print the island's name instead of the raw contents of the struct.
    friend void PrintTo(const ServedIsland& island, std::ostream* out) { *out << island.name; }
};

class EventIslandTableTest : public testing::TestWithParam<ServedIsland> {
protected:
    static constexpr double Hours = 72;

    // Starts the event for a new player. The unlock level of 1 lets them in at once, and the
    // island has to be open before anything on it can be read.
    EventIslandTableTest() {
        online.StartWith({.type = GetParam().type,
                          .name = GetParam().name,
                          .end = Hours,
                          .moreLines = fmt::format("{}.unlockLevel = 1", GetParam().section)});
        event = &online.GetIslandEvent();
        event->OpenEventIsland(true);
    }

    Game& GetGame() const { return *online.model->GetGame(); }

    // There is only a crane for two at a time.
    void Build(const tests::EventIslandPlayer& player, int rounds) const {
        // Each round takes an hour of game time, and finishing the buildings frees the crane for
        // the next two. Two rounds therefore place up to four buildings.
        for (int round = 0; round < rounds; ++round) {
            player.BuildWhatWaits();
            online.Wait(3600);
            for (AnyBuilding* building : event->GetEventIsland().GetGridObjectCollection().FindBuildings()) {
                building->FinishConstruction(true);
            }
        }
    }

    // The kinds of features come from the event's own properties, since each kind of event names
    // its own. The fixed names below are added beside them, so the rows have names like "People"
    // as well as those of currencies.
    void Read(std::size_t column) {
        const GameContext context = event->GetGameContext();
        const auto& features = event->GetProps().features;
        auto ways = FollowWaysToEarn(GetGame(),
                                     std::array{features.construction, features.profit, features.currencyConversion});
        for (const auto& [name, type] : {std::pair("People", BuildingType::Residential),
                                         {"Work", BuildingType::Commercial},
                                         {"Happiness", BuildingType::Community}}) {
            ways[name] = Follow(GetGame(), ShowAdvice(context, Wish::ForMore(type)));
        }
        for (const auto& [name, type] : {std::pair("Power", BuildingType::PowerGenerator),
                                         {"Air", BuildingType::OxygenGenerator},
                                         {"Refining", BuildingType::Refinery}}) {
            // Three of the four tables expect no way for these, and only the island with
            // generators and a refinery has one.
            ways[name] = Follow(GetGame(), ShowAdvice(context, Wish::ForMoreAt({}, type)));
        }
        ways["Crane"] = Follow(GetGame(), ShowWorkForCrane(context));
        for (const auto& [name, way] : ways) {
            rows[name][column] = way;
        }
    }

    tests::EventGame online;
    // Belongs to the game in online, which lives as long as the test.
    EventIslandEventBase* event = nullptr;
    Rows rows;
};

// At its beginning, with the first buildings placed, with all land bought whose chests are still closed, and in the
// last hour with all of them opened.
TEST_P(EventIslandTableTest, AdviceHelpsFromTheFirstHourToTheLast) {
    tests::EventIslandPlayer player(*online.app, GetGame(), event->GetGround());
    Read(0);

    Build(player, 2);
    Read(1);

    auto& land = event->GetEventIsland().GetExpansionManager();
    // Goes on until no block is left to buy. The chests on the new land are left closed, so the
    // third column can lead to them.
    while (ExpansionBlock* block = land.FindClosestUnlockableExpansionBlock({})) {
        block->TryPurchase({});
    }
    Read(2);

    tests::EventIslandPlayer settler(*online.app, GetGame(), event->GetGround()); // who has laid streets there
    // The rewards of all the chests come in together, and the ten rounds below place what was in
    // them.
    settler.Receive(land.GetUnclaimedExpansionChestRewards());
    Build(settler, 10);
    // The rounds have used 2 and 10 hours. Waiting 72 - 13 = 59 more brings the event to hour 71,
    // so one hour is left.
    online.Wait((Hours - 13) * 3600);
    Read(3);
    // Comes after the last reading, so it doesn't change the table. Even with each building at its
    // highest level, the crane must still be given something to do.
    for (AnyBuilding* building : event->GetEventIsland().GetGridObjectCollection().FindBuildings()) {
        while (building->CanUpgrade()) {
            building->StartUpgrade(Currency::GoldCurrency(0), true);
        }
    }
    EXPECT_NE(Follow(GetGame(), ShowWorkForCrane(event->GetGameContext())), "") << "There is no work left.";
    ExpectWays(rows, GetParam().expected);
}

// "there" is land for sale. Two kinds of islands give the first buildings from a warehouse, and differ in what they
// pay.
Rows WithWarehouse(Rows rows) {
    // Adds the rows that both kinds share. A row that the caller has already given is kept, since
    // insert doesn't replace it.
    rows.insert({
        {"Air", Always("")},
        {"Crane", {"warehouse", "there", "middleShop opens", "middleShop opens"}},
        {"Happiness", {"there", "there", "chest", "park opens"}},
        {"People", {"warehouse", "there", "chest", "smallHome opens"}},
        {"Power", Always("")},
        {"Refining", Always("")},
        {"Work", {"warehouse", "there", "middleShop opens", "middleShop opens"}},
    });
    return rows;
}
const Rows ExpectedForLastChest = WithWarehouse({
    {"EventIsland_Currency1 EI_BuildingProfit", {"warehouse", "smallShop", "smallShop", "smallShop"}},
});
// There is no warehouse at the beginning here, so the first ways lead to the shop.
const Rows ExpectedForBlossoms = {
    {"Air", Always("")},
    {"Crane", {"shop Commercial", "there", "middleShop opens", "smallHome opens"}},
    {"GoldPassEventIsland_Cash GPEI_BuildingProfit", {"shop Commercial", "smallShop", "smallShop", "smallShop"}},
    {"GoldPassEventIsland_Points GPEI_BuildingConstruction",
     {"shop Residential", "there", "middleShop opens", "shop Community"}},
    {"GoldPassEventIsland_Points GPEI_CurrencyConversion",
     {"shop Residential", "smallHome opens", "smallHome opens", "smallHome opens"}},
    {"Happiness", {"there", "there", "chest", "shop Community"}},
    {"People", {"shop Residential", "there", "chest", "smallHome opens"}},
    {"Power", Always("")},
    {"Refining", Always("")},
    {"Work", {"shop Commercial", "there", "middleShop opens", "smallShop opens"}},
};
const Rows ExpectedForSunstones = WithWarehouse({
    {"LeaderboardEventIsland_Cash LEI_BuildingProfit", {"warehouse", "smallShop", "smallShop", "smallShop"}},
    {"LeaderboardEventIsland_Points LEI_BuildingConstruction",
     {"warehouse", "there", "middleShop opens", "middleShop opens"}},
    {"LeaderboardEventIsland_Points LEI_CurrencyConversion",
     {"warehouse", "smallHome opens", "smallHome opens", "smallHome opens"}},
});
// Some buildings stand from the beginning, so three ways open a building before anything is
// placed. Power leads to the shop until the last column, where a solar field can be shown.
const Rows ExpectedForOre = {
    {"Air", {"oxygenPlant opens", "shop Generator", "shop Generator", "oxygenPlant opens"}},
    {"Crane", {"shop Commercial", "shop Commercial", "shop Commercial", "smallHome opens"}},
    {"Happiness", {"there", "there", "chest", "shop Community"}},
    {"M2M_Cash M2M_BuildingProfit", Always("smallShop")},
    {"M2M_Ore M2M_BuildingProfit", Always("shop Refinery")},
    {"People", {"smallHome opens", "shop Residential", "shop Residential", "smallHome opens"}},
    {"Power", {"shop Generator", "shop Generator", "shop Generator", "solarField opens"}},
    {"Refining", Always("shop Refinery")},
    {"Work", {"smallShop opens", "shop Commercial", "shop Commercial", "smallShop opens"}},
};

// Copies the tables, so it has to stay below them: constants in one file are made from top to
// bottom. The first three events share a type and a table and differ only in their names.
const ServedIsland ServedIslands[] = {
    {"EventIslandV1Event", "pumpkin-hollow", "eventIslandEvent", ExpectedForLastChest},
    {"EventIslandV1Event", "snowbell-bay", "eventIslandEvent", ExpectedForLastChest},
    {"EventIslandV1Event", "pirate-cove", "eventIslandEvent", ExpectedForLastChest},
    {"GoldPassEventIsland", "blossom-isle", "goldPassEventIslandEvent", ExpectedForBlossoms},
    {"LeaderboardEventIsland", "sunstone-oasis", "leaderboardEventIslandEvent", ExpectedForSunstones},
    {"MissionToMarsEvent", "red-planet", "missionEventIslandEvent", ExpectedForOre},
};

INSTANTIATE_TEST_SUITE_P(Served, EventIslandTableTest, testing::ValuesIn(ServedIslands));

} // namespace
