#include "Model/Core/Buildings/BuildingShopPopupRequest.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/Core/Processes/SpeedupPopupRequest.h"
#include "Model/Features/Citydex/CitydexPopupRequest.h"
#include "Model/Features/Quests/QuestTest.h"
#include "Model/Services/Store/IAPShopPopupRequest.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Cranes/CraneProcess.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/Roads/RoadSelectionPopupRequest.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Model/World/Warehouse/BuildingWarehousePopupRequest.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <map>

using namespace vtl;

namespace {

// Where all the buttons lead that say "Show me", in four cities: a new one, one of a high level in which nothing was
// built, one whose buildings are all at work, and one that has everything.
class ShowMeTableTest : public QuestTest {
protected:
    using Row = std::array<std::string, 4>;
    static Row Always(const std::string& way) { return {way, way, way, way}; }

    static std::string GetName(const IGridObject& object) {
        const auto* building = dynamic_cast<const AnyBuilding*>(&object);
        return building                                       ? building->GetBuildingProperties().baseKey
               : dynamic_cast<const ExpansionChest*>(&object) ? "chest"
                                                              : "object";
    }

    static std::string GetName(const PopupRequest& popup) {
        if (const auto* shop = dynamic_cast<const BuildingShopPopupRequest*>(&popup)) {
            return "shop " + engine::ToText(shop->GetTab().value());
        }
        const std::pair<bool, const char*> kinds[] = {
            {dynamic_cast<const BuiltBuildingPopupRequest*>(&popup), "opens"},
            {dynamic_cast<const SpeedupPopupRequest*>(&popup), "at work"},
            {dynamic_cast<const BuildingWarehousePopupRequest*>(&popup), "warehouse"},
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

    std::string Follow(const AnimationBuilder& builder) const {
        Get<PopupManager>().CloseAllPopups(true);
        const auto way = builder ? builder(*game->model->GetGame()) : std::nullopt;
        if (!way) {
            return "";
        }
        way->action();
        std::string text = way->isOnWorldMap ? "map" : way->gridObject ? GetName(*way->gridObject) : "";
        if (const auto popup = Get<PopupManager>().GetTopPopupRequest()) {
            text += (text.empty() ? "" : " ") + GetName(*popup);
        }
        if (const auto roads = GetIsland().GetRoadBuilder().GetCurrentProcess()) {
            roads->Cancel();
        }
        return text.empty() ? "there" : text;
    }

    // By the name of the quest, or by those of the currency and the way to earn it. All other ways open a popup.
    std::map<std::string, std::string> FollowAll() {
        using enum GameplayFeatureType;
        static constexpr GameplayFeatureType OnTheIsland[] = {BuildingConstruction, BuildingProfit, BuildingUpgrade,
                                                              CurrencyConversion, ExpansionChests};
        std::map<std::string, std::string> ways;
        for (const Type type : engine::EnumValues<Type>()) {
            if (type != Type::Unknown) {
                const auto quest = MakeDaily(type, "1");
                if (quest) {
                    quest->ShowMe();
                }
                ways[engine::ToText(type)] =
                    quest ? Follow(Get<GameAnimationQueue>().TakePendingAnimationBuilder()) : "no quest";
            }
        }
        for (const CurrencyType currency : engine::EnumValues<CurrencyType>()) {
            for (auto* feature : Get<GameplayFeaturesCollection>().GetGameplayFeaturesForCurrency(currency)) {
                const auto type = feature->GetGameplayFeatureType();
                if (std::ranges::find(OnTheIsland, type) != std::end(OnTheIsland)) {
                    ways[engine::ToText(currency) + " " + engine::ToText(type)] =
                        Follow(feature->CallToAction(currency));
                }
            }
        }
        return ways;
    }
};

TEST_F(ShowMeTableTest, LeadsToWhatCanBeUsedAndElseToWhatCanBeHad) {
    const std::map<std::string, Row> expected = {
        {"AllDailyQuests", Always("popup")},
        {"BuildBeachBuildings", Always("shop")},
        {"BuildCommercialBuildings", Always("shop Commercial")},
        {"BuildCommunityBuildings", Always("shop Community")},
        {"BuildDecorationBuildings", Always("shop Decorations")},
        {"BuildGrassBuildings", Always("shop")},
        {"BuildMudBuildings", Always("shop")},
        {"BuildResidentialBuildings", Always("shop Residential")},
        {"BuildRoads", Always("roads")},
        {"BuildRockBuildings", Always("shop")},
        {"BuildSandBuildings", Always("shop")},
        {"BuildSnowBuildings", Always("shop")},
        {"BuildTrainStationBuildings", Always("shop Trains")},
        {"BuildUniqueURBs", Always("store")},
        {"BuildWaterBuildings", Always("shop")},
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
    std::map<std::string, Row> rows;
    const auto readCity = [&](std::size_t city) {
        for (const auto& [name, way] : FollowAll()) {
            rows[name][city] = way;
        }
    };
    readCity(0);
    game->ReachLevel(40);
    readCity(1);

    Earn({Currency::GoldCurrency(1'000'000)});
    const std::vector<AnyBuilding*> buildings = {&Build("cottage", {18, 22}), &Build("bakery", {21, 22}),
                                                 &Build("school", {25, 22})};
    for (AnyBuilding* building : buildings) {
        building->StartUpgrade(building->GetTimedUpgradeCost(), false);
    }
    readCity(2);

    for (AnyBuilding* building : buildings) {
        building->GetUpgradeCraneProcess()->upspeedableProcess->PaidSpeedup();
        Play(1);
        while (building->CanUpgrade()) {
            building->StartUpgrade(Currency::GoldCurrency(0), true);
        }
    }
    for (const auto& island : Get<IslandsManager>().GetIslands()) {
        GetMayor().MoveTo(island->GetIslandId());
        GetMayor().UnlockAllLand();
    }
    GetMayor().MoveTo(IslandId::IslandA);
    dynamic_cast<IProfitBuilding&>(*buildings[1])
        .GetProfitCollectionHandler()
        .AddProfit(
            std::make_shared<FullProfitCollectBehaviour>(Currency::CashCurrency(5), CurrenciesEarnedReason(), true));
    readCity(3);

    for (const auto& [name, ways] : rows) {
        ASSERT_TRUE(expected.contains(name)) << "Where does " << name << " lead?";
        for (std::size_t city = 0; city < ways.size(); ++city) {
            const std::string& way = expected.at(name)[city];
            EXPECT_TRUE(way.empty() ? ways[city].empty() : ways[city].starts_with(way))
                << name << " in city " << city << ": " << ways[city];
        }
    }
}

TEST_F(ShowMeTableTest, WhatWasWonIsPlacedBeforeMoreIsBought) {
    game->ReachLevel(10);
    Get<BuildingWarehouseManager>().SaveBuilding(GetKind("cottage"), 0, 0, true, BuildingObtainSource::Gift);
    const auto follow = [&](Type type) {
        MakeDaily(type, "1")->ShowMe();
        return Follow(Get<GameAnimationQueue>().TakePendingAnimationBuilder());
    };
    EXPECT_EQ(follow(Type::BuildResidentialBuildings), "warehouse");
    EXPECT_EQ(follow(Type::Population), "warehouse");
    EXPECT_TRUE(follow(Type::BuildWaterBuildings).starts_with("shop"));
    EXPECT_EQ(follow(Type::BuildCommercialBuildings), "shop Commercial");
}

TEST_F(ShowMeTableTest, PeopleComeForWhatTheCityLacks) {
    Get<GameState>().AddGlobalHousing(50);
    Get<GameState>().AddGlobalJobs(18);
    auto ways = FollowAll();
    EXPECT_EQ(ways["Population"], "shop Community");
    EXPECT_EQ(ways["Employees"], "shop Community");
    Build("school", {18, 18}); // away from the street
    Get<GameState>().AddGlobalPopulation(Get<GameState>().GetHappiness());
    ways = FollowAll();
    EXPECT_EQ(ways["Population"], "school opens");
}

TEST_F(ShowMeTableTest, AShopThatLacksARoadIsHelpedBeforeAnotherIsBought) {
    Build("bakery", {18, 18}); // away from the street
    EXPECT_EQ(FollowAll()["Collect"], "bakery opens");
}

TEST_F(ShowMeTableTest, UpgradesThatAreSoughtAreThoseOfTheHighestBuilding) {
    game->ReachLevel(10);
    Build("cottage", {18, 22});
    auto& bakery = Build("bakery", {21, 22});
    bakery.StartUpgrade(Currency::GoldCurrency(0), true);
    dynamic_cast<IProfitBuilding&>(bakery).GetProfitCollectionHandler().AddProfit(
        std::make_shared<FullProfitCollectBehaviour>(Currency::CashCurrency(5), CurrenciesEarnedReason(), true));
    const auto ways = FollowAll();
    for (const char* name : {"LevelTenUpgrades", "GoldKey BuildingUpgrade", "Gold CurrencyConversion"}) {
        EXPECT_EQ(ways.at(name), "bakery opens") << name;
    }
    EXPECT_EQ(ways.at("BuildingUpgrade"), "cottage opens"); // where any counts
}

} // namespace
