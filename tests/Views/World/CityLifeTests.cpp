/*
 * Runs the shown city for some seconds at a time and compares what moves in it, such as cars,
 * balloons, a train and the weather, with the views that draw it. The fixture's helpers lead from
 * the model to the view: a walker or agent is taken from the island, and its view is found through
 * the island view. Removed things are checked twice, since the link from agent to view is cut
 * before the view has faded out. Tests that need a particular moment set the model directly and
 * then let time pass.
 */
#include "App/Script/Hand.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Time/Timing.h"
#include "Model/World/Balloons/WalkerBalloonSpawner.h"
#include "Model/World/Traffic/RoadAgentManager.h"
#include "Model/World/Traffic/Walker.h"
#include "Model/World/Traffic/WalkerSpawnerManager.h"
#include "Model/World/Trains/TrainRegistration.h"
#include "Model/World/Trains/TrainStationBuilding.h"
#include "Model/World/Weather/WeatherManager.h"
#include "ScreenSupport/ShownIsland.h"
#include "Views/World/Builders/RoadConnectionGridView.h"
#include "Views/World/Traffic/RoadAgentManagerView.h"
#include "Views/World/Traffic/TrainAgentView.h"
#include "Views/World/Weather/WeatherManagerView.h"
#include "Views/World/Weather/WeatherStateView.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

class CityLifeTest : public testing::Test, public tests::ShownIsland {
protected:
    Island& GetIsland() { return GetMayor().GetIsland(); }
    // The predicate accepts whatever it is given, so the tests must not rely on which walker they
    // get.
    std::shared_ptr<Walker> FindWalker() {
        return GetIsland().GetWalkerSpawnerManager().FindWalker([](const Walker&) { return true; });
    }
    RoadAgentView& ViewOfAgent(const RoadAgent& agent) const {
        return *engine::Ref<RoadAgentView>(GetIslandView().GetRoadAgentManagerView().FindRoadAgentView(agent));
    }
    template <class View>
    std::vector<View*> FindViews() const {
        std::vector<View*> views;
        GetIslandView().GetObject().CollectComponents(views);
        return views;
    }
    WeatherStateView* GetWeather() const { return FindViews<WeatherManagerView>().at(0)->GetCurrentState(); }
    // Passes the time in one long step instead of many frames, then adds a step of the default
    // length.
    void Skip(double seconds) {
        GetStage().Step(seconds);
        GetStage().Step();
    }
};

TEST_F(CityLifeTest, ACarFacesWhereItDrivesAndFadesWhenItsRoadIsGone) {
    const auto car = FindWalker();
    // The view is held from the start because the island view no longer finds it by its agent once
    // the car is fading.
    const engine::Ref<RoadAgentView> view = &ViewOfAgent(*car);
    for (const float way : {1.0f, -1.0f}) {
        engine::Vector3 before = view->GetTransform().GetPosition();
        int frames = 0;
        // Counts frames in a row that go the wanted way and starts again at zero when one does
        // not, so a car in a bend does not pass. A step of (2, -1) gives 2 + 2 * -1 = 0 and lies
        // on the road's slanted line; its x of 2 fits way 1 but not way -1. More than 10 such
        // frames are needed.
        const auto drivesThatWay = [&] {
            const engine::Vector3 step = view->GetTransform().GetPosition() - before;
            // Adding the step makes this the current position, so the next call measures only the
            // way since this one. The limit of 5 on its length catches a car that jumps.
            before += step;
            EXPECT_LT(step.GetLength(), 5);
            frames = std::abs(step.x + 2 * step.y) < 0.05f && step.x * way > 0 ? frames + 1 : 0;
            return frames > 10;
        };
        ASSERT_TRUE(GetStage().WaitUntil(drivesThatWay, 40));
        const auto& headings = view->GetState().directionalSprites.directions;
        // The two ways are opposite headings: index 6 has x growing, index 2 has x shrinking. The
        // first picture of the heading's animation is expected.
        EXPECT_EQ(view->GetSpriteRenderer().GetSprite(), headings[way > 0 ? 6 : 2].animation.sprites.front());
    }

    // Erasing the row takes the road from under the car. After 1 s it is about half transparent
    // and already cut off from its agent, and after 2.2 s no car view may be left.
    GetMayor().DrawRoad({{16, 23}, {31, 23}}, RoadType::None);
    Play("wait 1s");
    EXPECT_NEAR(view->GetSpriteRenderer().GetColor().a, 0.5, 0.1);
    EXPECT_FALSE(GetIslandView().FindAgentView(*car));
    Play("wait 1.2s");
    EXPECT_TRUE(FindViews<RoadAgentView>().empty());
}

TEST_F(CityLifeTest, WhoeverIsSoughtComesToTheMiddleOfTheScreen) {
    const auto car = FindWalker();
    // The 3 s at the end of a round let the car drive on, so the next scroll has to find it in a
    // new place. The distance of 40 leaves room for what it drives while the camera arrives.
    for (int i = 0; i < 5; ++i) {
        GetIsland().GetCameraOperator().ScrollTo(*car, ZoomLevel::Max, 0.01f);
        Play("wait 0.05s");
        const engine::Vector3 place = ViewOfAgent(*car).GetTransform().GetPosition();
        EXPECT_LT((place.GetXY() - GetCamera().GetCameraPosition()).GetLength(), 40) << i;
        Play("wait 3s");
    }
}

TEST_F(CityLifeTest, ABalloonIsCollectedOnceByATapOnItOrOnItsWalker) {
    const auto car = FindWalker();
    // Following the car keeps it and its balloon on the screen, where the taps can reach them.
    GetCamera().StartAnimation(CameraAnimationBuilder().SetFollowTarget(ViewOfAgent(*car).GetObject()), true);
    Play("wait 2s");
    // The first round taps the balloon itself, the second the object of the car that carries it.
    // Cash is read again in each round, so each gain is measured alone and must lie between 20 and
    // 50.
    for (const std::string& place : {std::string("walkerBalloon"), ViewOfAgent(*car).GetObject().GetName()}) {
        const auto cash = Get<Balance>().GetValue(CurrencyType::Cash);
        auto& factory = GetIsland().GetWalkerBalloonSpawner().GetFactory();
        car->SetWalkerBalloon(factory.CreateBalloon(WalkerBalloonType::Cash, WalkerType::Car));
        Play("wait 0.5s \n tap " + place + "\n expect no walkerBalloon");
        EXPECT_NEAR(Get<Balance>().GetValue(CurrencyType::Cash) - cash, 35, 15) << place;
    }
}

TEST_F(CityLifeTest, ATrainHasAViewForEachSectionAndHidesAndGoesWithItsStation) {
    auto& station = GetMayor().Build<TrainStationBuilding>("villageStation", GridIndex{20, 29});
    Play("wait 0.1s");
    const auto train = station.GetTrainRegistration();
    ASSERT_EQ(std::ssize(FindViews<TrainAgentView>()), train->GetLength());
    const engine::Ref<AgentView> head = GetIslandView().FindAgentView(*train->GetHeadSection());
    EXPECT_GT(head->GetSpriteRenderer().GetSortingOrder(),
              ViewOf<GridObjectView>(station).GetSpriteRenderer().GetSortingOrder());

    // Hiding comes first, so that the second round proves the way back. The second of waiting lets
    // the particles follow: a hidden head must have none, a shown one must have some.
    for (const bool isHidden : {true, false}) {
        train->GetHeadSection()->SetHidden(isHidden);
        Play("wait 1s");
        EXPECT_EQ(head->GetRendererGroup().IsHidden(), isHidden);
        EXPECT_NE(head->GetObject().GetComponentInChildren<engine::ParticleSystem>()->HasParticles(), isHidden);
    }

    const engine::Ref<engine::SceneObject> arrows =
        FindViews<RoadConnectionGridView>().at(0)->GetObject().Find("arrows");
    EXPECT_FALSE(arrows->IsActive());
    Play("tap roadsButton");
    EXPECT_TRUE(arrows->IsActive());
    EXPECT_EQ(arrows->GetChildren().size(), 3);
    std::vector<engine::SpriteRenderer*> pictures;
    arrows->CollectComponents(pictures);
    const engine::SpriteRenderer& building = ViewOf<GridObjectView>(station).GetSpriteRenderer();
    // A renderer without a sprite draws nothing and is exempt. The others must share the
    // building's layer and have a higher order in it, or the station would be drawn over them.
    for (const engine::SpriteRenderer* picture : pictures) {
        EXPECT_TRUE(!picture->GetSprite() || (picture->GetSortingLayer() == building.GetSortingLayer() &&
                                              picture->GetSortingOrder() > building.GetSortingOrder()))
            << "The station covers " << picture->GetObject().GetName();
    }

    // The arrows and the link from the section to its view must be gone at once, without a frame
    // in between, while the section views get 2.2 s to disappear.
    station.Destroy();
    EXPECT_TRUE(arrows->GetChildren().empty());
    EXPECT_FALSE(GetIslandView().FindAgentView(*train->GetHeadSection()));
    Play("wait 2.2s");
    EXPECT_TRUE(FindViews<TrainAgentView>().empty());
}

TEST_F(CityLifeTest, TheCameraFollowsTheVehicleThatIsTappedInItsBuildingsPopup) {
    const auto& parlour = GetMayor().Build("iceCreamParlour", GridIndex{24, 22});
    Play("wait 1s \n begin \n tap iceCreamParlour \n tap walkers \n wait 3s");
    // The vehicle that has to be on the screen is the one of the parlour's first reservation. With
    // no reservation at(0) throws, so the test cannot go on with some other car.
    const AgentView* van = GetIslandView().FindAgentView(*parlour.GetReservations().at(0)->roadAgent);
    EXPECT_LT((GetCamera().GetCameraPosition() - van->GetTransform().GetPosition().GetXY()).GetLength(), 40);
    EXPECT_EQ(GetCamera().GetZoom(), IslandCameraOperatorView::MaxZoom);
}

TEST_F(CityLifeTest, WeatherBeginsWithItsLevelChangesInTimeAndSurvivesAStateThatIsGone) {
    EXPECT_FALSE(GetWeather());
    Play("level 3 \n begin");
    ASSERT_TRUE(GetWeather());

    constexpr int Rain = 3;
    WeatherManager& weather = GetIsland().GetWeatherManager();
    // The rain began 100 s ago and lasts 110, so 10 s of it are left. Its particles must be there
    // without a single frame having run, as for a player who comes in the middle of it.
    weather.SetState(Rain, Get<Timing>().GetGameTime() - 100, 110);
    const engine::Ref<engine::SceneObject> rain = &GetWeather()->GetObject();
    EXPECT_TRUE(rain->GetComponentInChildren<engine::ParticleSystem>()->HasParticles());
    // 11 s go past the remaining 10. That the state is not expired afterwards means that a new one
    // has taken over.
    Skip(11);
    Skip(1);
    EXPECT_FALSE(weather.IsStateExpired());

    // The rain's object is still held here, so it can be seen to become inactive once the change
    // to state 0 has had its 14 s.
    weather.SetState(0, Get<Timing>().GetGameTime(), 100);
    Play("wait 14s");
    EXPECT_FALSE(rain->IsActive());

    // Index 99 stands for a saved state that no longer exists. The manager must settle on a lower
    // index, and a weather must still be shown.
    weather.SetState(99, Get<Timing>().GetGameTime(), 1000);
    EXPECT_TRUE(GetWeather());
    EXPECT_LT(weather.GetCurrentStateIndex(), 99);
}

TEST_F(CityLifeTest, EveryIslandHasAClimate) {
    auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
    for (const auto& island : Get<IslandsManager>().GetIslands()) {
        // The climate is checked on its prototype, so no island has to be opened for it.
        const std::string& climate = island->GetIslandSetup().weatherManagerViewTemplate;
        EXPECT_TRUE(templates.GetPrototype(climate).GetComponentInChildren<WeatherStateView>()) << climate;
    }
}

} // namespace
} // namespace vtl
