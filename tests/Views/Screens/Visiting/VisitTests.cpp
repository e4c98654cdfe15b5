#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Engine/Interface/RichText.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Animations/GameAnimationQueue.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Services/Backend/SaveBlob.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Islands/Island.h"
#include "Model/World/Leaderboards/SimpleLeaderboardsManagers.h"
#include "Model/World/Map/OverworldManager.h"
#include "Model/World/OneTapCollect/OneTapCollect.h"
#include "Model/World/Profit/ProfitBuilding.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"
#include "Model/World/Traffic/RoadAgentManager.h"
#include "Model/World/Trains/TrainRegistration.h"
#include "Model/World/Visiting/VisitingManager.h"
#include "Model/World/Visiting/VisitingPlayer.h"
#include "ScreenSupport/ScriptedGame.h"
#include "Storage/StorageController.h"
#include "Support/Damage.h"
#include "Support/Mayor.h"
#include "Support/TestApplication.h"
#include "Views/Screens/Visiting/IslandVisitingHUDView.h"
#include "Views/UI/HUD/CurrencyAnimationTarget.h"
#include "Views/UI/Text/PlayerName.h"
#include "Views/World/Islands/BaseIslandView.h"
#include "Views/World/Overworld/OverworldManagerView.h"
#include "server/StandInServer.h"

#include <gtest/gtest.h>

#include <random>
#include <set>

namespace vtl {
namespace {

// The request that brings a city. Tests make it fail or answer it themselves.
constexpr auto FetchCity = "/backend/api/vtl6/visiting/v1/getVisitingData";

// Signed in, and looking at the leaderboard.
class VisitTest : public testing::Test {
protected:
    // The server has to run before the game is made, since the game's options take its address.
    VisitTest() {
        server.SetFile("server/calendar.txt", "");
        server.Start();
        game.emplace(Options{.server = server.GetUrl()});
        game->Play(R"(tutorials off
                      begin
                      level 14
                      tap leaderboardButton
                      tap socialLoginButton
                      tap "I am Alex"
                      expect visitButton)");
        auto& manager = game->Get<SimpleLeaderboardsManager>();
        // Subscribed before the entries are asked for, so that the answer can't be missed. Later
        // changes of the table replace rivals as well.
        manager.LeaderboardChangedEvent.Subscribe(
            [this](const SimpleLeaderboard& table, LeaderboardEntriesType) { rivals = table.GetEntries(); });
        manager.GetLeaderboard(LeaderboardEntriesType::Top, false);
    }

    template <class T>
    static T* Find() {
        return engine::Application::Get().GetScenes().FindComponent<T>();
    }
    static std::string GetCityFile(const SimpleLeaderboardEntry& rival) {
        return fmt::format("cities/{}.txt", rival.userId);
    }
    VisitingManager& GetVisiting() { return game->Get<VisitingManager>(); }
    // Serves both directions, since the way home loads too. If the time runs out, the failed
    // ASSERT leaves only this helper, and the test goes on.
    void Arrive() {
        ASSERT_TRUE(game->GetStage().WaitUntil([] { return !Find<OverworldManagerView>()->IsLoading(); }, 90));
    }
    // Popups are closed first because they could cover the buttons. The like button belongs to a
    // visit, so it must be gone, and the island must be the player's own.
    void ExpectToBeHome() {
        Arrive();
        game->Get<PopupManager>().CloseAllPopups(true);
        game->Play("expect shopButton \n expect no likeButton");
        EXPECT_EQ(Find<BaseIslandView>()->GetIsland()->GetGameContext(), GameContext::Default);
    }

    // The server gets this folder's path when it is made, so the folder must be declared before
    // it.
    tests::TemporaryFolder folder;
    server::StandInServer server{VTL_CONTENT, folder.GetPath()};
    std::optional<tests::ScriptedGame> game;
    std::vector<SimpleLeaderboardEntry> rivals;
};

TEST_F(VisitTest, ATapOnARowLeadsToACityWithTrafficAndTrainsAndShowMeLeadsHome) {
    game->Play("tap visitButton \n expect mapButton");
    Arrive();
    auto& island = dynamic_cast<VisitingIsland&>(*Find<BaseIslandView>()->GetIsland());
    const auto train = island.GetTrainAgentManager().GetTrainRegistrations().at(0)->GetHeadSection();
    const GridPoint start = train->GetPosition();
    game->Play("wait 1s");
    // A train that merely exists could stand still; one that has moved shows that the visited
    // island is being updated.
    EXPECT_NE(train->GetPosition(), start);
    EXPECT_FALSE(island.GetRoadAgentManager().GetRoadAgents().empty());

    // Held weakly, so that the test itself doesn't keep the visited player alive. If it hasn't
    // expired at home, something still holds on to the visit.
    const std::weak_ptr<VisitingPlayer> visited = GetVisiting().GetVisitingPlayer();
    // Nothing here asks to stop visiting: an animation that is due in the home game is enough to
    // lead the player back.
    game->Get<GameAnimationQueue>().PlayAnimation(AnimationData{});
    game->Play("wait 0.2s");
    ExpectToBeHome();
    EXPECT_TRUE(visited.expired());
}

TEST_F(VisitTest, EachOfTheFirstFiftyHasACityOfItsOwnThatShowsWhatTheRowSays) {
    const auto kinds = GetSection<BuildingPropertiesList>(game->GetStage().GetGame())
                           .GetBuildings(BuildingAvailability::All, BuildingType::AllBuildings,
                                         [](const BuildingProperties& kind) { return kind.maximumLevel > 1; });
    // The primary score counts kinds brought to their highest level. The leader must have fewer
    // than there are kinds that can be upgraded, or no player could pass them.
    EXPECT_LT(rivals.at(0).scores.primary, std::ssize(kinds)) << "Nobody could ever come first.";
    std::set<std::string> cities;
    for (std::size_t i = 0; i < 50; ++i) {
        // The set drops equal texts, so two rivals with the same city would leave fewer than 50.
        cities.insert(server.Read(GetCityFile(rivals.at(i))));
    }
    EXPECT_EQ(cities.size(), 50u);

    for (const auto& row : {rivals[0], rivals[20], rivals[49]}) {
        GetVisiting().StartVisiting(row.userId);
        Arrive();
        VisitingGame& city = *GetVisiting().GetVisitingPlayer()->game;
        std::set<std::string> finishedKinds;
        int finished = 0;
        // Counts over all islands of the city, not just the one on show. Two bakeries at their
        // highest level add one kind but two finished buildings.
        for (const BaseIsland* island : city.GetIslandsManager().GetBaseIslands()) {
            for (const AnyBuilding* building :
                 island->GetGridObjectCollection().FindBuildings(&AnyBuilding::IsMaxLevel)) {
                finishedKinds.insert(building->GetProperties().baseKey);
                ++finished;
            }
        }
        // The row's three scores stand for different kinds finished, buildings finished, and
        // employees, in this order.
        EXPECT_EQ(std::tuple(std::ssize(finishedKinds), finished, city.GetEmployees()),
                  std::tuple(row.scores.primary, row.scores.secondary, row.scores.tertiary));
        GetVisiting().StopVisiting();
    }
}

TEST_F(VisitTest, NothingOfTheHomeCityOpensOrIsBuiltThere) {
    const tests::Mayor mayor(game->GetStage().GetGame());
    // Leaves profit waiting at home, so that the collection there has a reason to offer itself
    // during the visit.
    mayor.Build<ProfitBuilding>("bakery").GetProfitCollectionHandler().AddProfit(
        std::make_shared<MultiTapProfitCollectBehaviour>(Currency::CashCurrency(100),
                                                         CurrenciesEarnedReason::BuildingCollect, 1));
    // Without this the missing popup below would prove nothing.
    ASSERT_TRUE(mayor.GetIsland().GetOneTapCollect().AreConditionsMet());
    game->Play("tap visitButton");
    Arrive();
    game->Play("expect likeButton \n wait 2s");
    EXPECT_EQ(game->Get<PopupManager>().GetTopPopupRequest(), nullptr);

    game->Play(R"(link https://link.vantreel.example/?popup=citypedia
                  tap "Bakery"
                  tap timedButton/buyButton
                  tap confirmButton)");
    // One bakery was built above and the other bought during the visit, so the purchase went to
    // the home island although another city was on the screen.
    EXPECT_EQ(mayor.GetIsland().GetGridObjectCollection().FindBuildings<ProfitBuilding>().size(), 2);
    ExpectToBeHome();
}

TEST_F(VisitTest, WhatIsEarnedThereFliesToTheWayHome) {
    game->Play("tap visitButton");
    Arrive();
    game->Play("link https://link.vantreel.example/?code=WELCOME \n tap \"Collect\"");
    // Asked again and again while the game runs, since the target may be visible for just a short
    // while.
    const auto isTarget = [] {
        const auto* target =
            Find<IslandVisitingHUDHeader>()->GetObject().GetComponentInChildren<CurrencyAnimationTarget>();
        return target && target->ShouldBeVisible();
    };
    EXPECT_TRUE(game->GetStage().WaitUntil(isTarget, 5));
}

TEST_F(VisitTest, TheWayHomeWorksAtAnyMomentOfAJourney) {
    // The delays let the call home fall into different moments of the journey, from before the
    // first frame to well into it.
    for (const char* wait : {"0s", "0.1s", "0.5s", "0.7s", "1.2s"}) {
        GetVisiting().StartVisiting(rivals.back().userId);
        game->Play(fmt::format("wait {}", wait));
        // If the visit is under way by then, a return and a second visit are piled on top, so that
        // journeys overlap before the last call home.
        if (GetVisiting().IsVisiting()) {
            game->Get<OverworldManager>().GetCurrentIslandsManager().OpenIsland(IslandId::IslandA);
            game->Play(fmt::format("wait {}", wait));
            GetVisiting().StartVisiting(rivals.front().userId);
        }
        GetVisiting().StopVisiting();
        ExpectToBeHome();
    }
}

TEST_F(VisitTest, WithoutACityTheCurtainGoesAgain) {
    // The leaderboard still works and only the city fails, so the player gets as far as the tap.
    // Afterwards the row has to be there again.
    server.SetFault(FetchCity, server::Fault::Dead);
    game->Play("tap visitButton \n expect \"can't be visited\" \n tap \"OK\" \n expect visitButton");
    ExpectToBeHome();
}

TEST_F(VisitTest, ACityWithNonsenseInItIsShownAndTellsOfItsBuildings) {
    const std::string city = UnpackBlob(server.Read(GetCityFile(rivals[40])));
    game->GetStage().Tolerate(""); // it may well complain
    // The fixed seed damages the same numbers in each run, so a failure can be repeated. The
    // generator lives on between the rounds, so they get different damage.
    std::mt19937 random(5);
    for (int round = 0; round < 2; ++round) {
        StorageDictionary root;
        ASSERT_TRUE(StorageController::StringToStorage(city, root));
        // Changes just the part that describes the islands, in place, so that root holds the
        // damage when it is packed below.
        tests::ScrambleNumbers(*root.GetStorageDict("IslandsManager").GetInternalDictionary(), random);
        server.SetAnswer(FetchCity,
                         fmt::format(R"({{"ResponseCode": 1, "VisitingData": {{"VisitingDataPayloadBase64": "{}"}}}})",
                                     PackBlob(StorageController::StorageToString(root))));
        // The answer set above is given whatever city is asked for, so the id needn't belong to a
        // rival. A different one each round asks for a new city.
        GetVisiting().StartVisiting(std::to_string(round));
        game->Play("expect mapButton");
        Arrive();
        const auto& buildings = Find<BaseIslandView>()->GetIsland()->GetGridObjectCollection().GetBuildings();
        // Presses every eighth building, which keeps the test short, and closes what opens so that
        // it can't cover the next.
        for (std::size_t i = 0; i < buildings.size(); i += 8) {
            buildings[i]->OnPressed();
            game->Play("wait 0.05s");
            game->Get<PopupManager>().CloseAllPopups(true);
        }
        game->Play("tap \"Home\"");
        ExpectToBeHome();
    }
}

TEST(PlayerNameTest, ANameIsOneShortLineWithoutMarkup) {
    const auto show = [](std::string_view name) {
        return engine::ParseRichText(Localization::Translate(ToPlayerName(name)), 20).text;
    };
    const tests::TestApplication app({.content = VTL_CONTENT});
    // The line break becomes a space, while the tag and the placeholder stay as plain letters:
    // they neither change the size nor get filled in.
    EXPECT_EQ(show("<size=900>Al\n</size>{0}"), u"<size=900>Al </size>{0}");
    // A long name is cut to 25 letters and three dots.
    EXPECT_EQ(show(std::string(5000, 'a')), std::u16string(25, u'a') + u"...");
}

} // namespace
} // namespace vtl
