/*
 * Sends the player between islands and the world map and checks that clouds, curtain, popups and
 * input follow. Calls on the managers change the model at once, while the views catch up over many
 * frames; tests therefore wait with Arrive or for a chosen time that falls inside an animation.
 * Show-me animations go through one queue, and the fixture's press counter tells whether one got
 * as far as its action.
 */
#include "App/Script/WayHome.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Analytics/ScreenView.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/World/Map/OverworldManager.h"
#include "Model/World/Map/WorldMap.h"
#include "Model/World/ShowMe/IslandAnimationBuilders.h"
#include "Model/World/Tiles/PortalBuilding.h"
#include "ScreenSupport/ShownIsland.h"
#include "Support/FindInScenes.h"
#include "Views/UI/HUD/HUDRegionUpdater.h"
#include "Views/World/Map/WorldMapCloudController.h"
#include "Views/World/Map/WorldMapIslandView.h"
#include "Views/World/Map/WorldMapView.h"
#include "Views/World/Overworld/OverworldManagerView.h"

#include <gtest/gtest.h>

#include <random>

namespace vtl {
namespace {

using tests::FindInScenes;

class OverworldTest : public testing::Test, public tests::ShownIsland {
protected:
    // Waits until the overworld has finished loading, for at most ten seconds. It returns nothing
    // because ASSERT_TRUE can stand only in a void function.
    void Arrive() {
        ASSERT_TRUE(GetStage().WaitUntil([] { return !FindInScenes<OverworldManagerView>().IsLoading(); }, 10));
    }
    // The map is what is shown when no island is open, so closing the island is enough to get
    // there.
    void GoToMap() {
        Get<IslandsManager>().CloseCurrentIsland();
        Arrive();
    }
    // Gives None while no island view exists, so a journey to the map can be compared with its
    // goal like any other.
    IslandId GetShownIsland() const {
        const BaseIslandView* view = GetIslands().GetCurrentIslandView();
        return view ? view->GetIsland()->GetIslandId() : IslandId::None;
    }
    static bool IsUnderClouds(IslandId id) {
        return FindInScenes<WorldMapCloudController>().HasCloudsAround(
            *FindInScenes<WorldMapView>().FindIslandView(id));
    }
    static bool IsInputOff(InputHandlerFlags kind) {
        return FindInScenes<InputDisableRequestHandler>().IsDisabled(kind);
    }
    void ShowMe(AnimationBuilder builder) { Get<GameAnimationQueue>().PlayAnimation(std::move(builder)); }
    // The callback counts on the fixture itself, so the count survives a restart of the game
    // within a test.
    AnimationBuilder CountPressesOn(AnyBuilding& building) {
        return ShowGridObjectAnimationBuilder(building, [this](AnyBuilding&) { ++presses; });
    }
    static std::shared_ptr<PopupRequest> Message(std::string text) {
        auto request = std::make_shared<GenericPopupRequest>("test");
        request->SetTexts(Localization::Literal(std::move(text)), {});
        return request;
    }

    int presses = 0;
};

TEST_F(OverworldTest, IslandsWithinReachAreRevealedOneAfterTheOtherAndOnlyOnce) {
    GoToMap();
    EXPECT_EQ(ScreenView::GetBottomScreenView(), "worldmap");
    EXPECT_EQ(FindInScenes<HUDRegionUpdater>().GetHiddenRegions(), ~WorldMapView::WorldmapShownRegions);
    EXPECT_FALSE(IsUnderClouds(IslandId::IslandA));
    // The reveals run one by one: after two seconds the first island is clear and the second still
    // covered, and the map camera stays locked until both are done.
    Play("wait 2s");
    EXPECT_FALSE(IsUnderClouds(IslandId::IslandB));
    EXPECT_TRUE(IsUnderClouds(IslandId::IslandC));
    EXPECT_TRUE(IsInputOff(InputHandlerFlags::WorldMapCamera));
    Play("wait 4s");
    EXPECT_FALSE(IsUnderClouds(IslandId::IslandC) || IsInputOff(InputHandlerFlags::WorldMapCamera));
    EXPECT_TRUE(IsUnderClouds(IslandId::IslandD));

    // Unlocking this island brings the next one within reach, which is revealed while the map is
    // open.
    Get<IslandsManager>().GetIsland(IslandId::IslandB)->FinishUnlocking();
    Play("wait 3s");
    EXPECT_FALSE(IsUnderClouds(IslandId::IslandD));

    Play("restart \n begin");
    GoToMap();
    // Far too short for a reveal, so the island can be clear only because the saved game remembers
    // it.
    Play("wait 0.1s");
    EXPECT_FALSE(FindInScenes<WorldMapView>().IsShowingNewIslands() || IsUnderClouds(IslandId::IslandD));
    EXPECT_TRUE(IsUnderClouds(IslandId::IslandE));
}

TEST_F(OverworldTest, ThePopupOfAnIslandHidesNoneThatIsRevealed) {
    // The animation goes to the map by itself; the test never leaves the island. The popup has to
    // wait behind the reveals, which are still running after four seconds.
    ShowMe(ShowWorldMapIslandAnimationBuilder(
        [](const WorldMapIsland& island) { return island.GetIslandId() == IslandId::IslandB; }));
    Play("wait 4s");
    EXPECT_TRUE(FindInScenes<WorldMapView>().IsShowingNewIslands());
    EXPECT_FALSE(Get<PopupManager>().IsShowingPopup());
    Play("wait 5s");
    EXPECT_FALSE(FindInScenes<WorldMapView>().IsShowingNewIslands());
    EXPECT_TRUE(Get<PopupManager>().IsPopupRequested<IslandPopupRequest>());
}

TEST_F(OverworldTest, NoIslandIsRevealedDuringTheFirstTutorialOrBehindThePlayersBack) {
    Get<TutorialIntermediary>().SetInitialTutorialFinished(false);
    GoToMap();
    Play("wait 2s");
    EXPECT_TRUE(IsUnderClouds(IslandId::IslandB));
    Play("begin \n tutorials off");

    GoToMap();
    // Leaves while the first island is being revealed. That reveal counts, but the next must not
    // start unseen, although six seconds would be enough for both.
    Play("wait 0.7s");
    Get<IslandsManager>().OpenIsland(IslandId::IslandA);
    Play("wait 6s");
    EXPECT_FALSE(IsUnderClouds(IslandId::IslandB));
    EXPECT_TRUE(IsUnderClouds(IslandId::IslandC));
    EXPECT_FALSE(Get<WorldMap>().GetIsland(IslandId::IslandC)->HasBeenRevealed());
}

TEST_F(OverworldTest, AHundredJourneysEndWhereTheModelIsAndLeaveNothingBehind) {
    auto& islands = Get<IslandsManager>();
    // Visits the other island and sits through the reveals first, so that things which happen once
    // do not disturb the object counts.
    TravelTo(IslandId::IslandB);
    GoToMap();
    Play("wait 9s");
    const auto countObjectsAtHome = [&] {
        TravelTo(IslandId::IslandA);
        Play("wait 3s");
        return engine::Application::Get().GetScenes().GetObjectCount();
    };
    const std::size_t objects = countObjectsAtHome();

    // A fixed seed gives the same journeys on each run, so a failure can be repeated; the
    // journey's number is printed with it.
    std::minstd_rand dice(7);
    for (int journey = 1; journey <= 100; ++journey) {
        const IslandId goal = std::array{IslandId::None, IslandId::IslandA, IslandId::IslandB}[dice() % 3];
        goal == IslandId::None ? islands.CloseCurrentIsland() : islands.OpenIsland(goal);
        // About two journeys in three are cut short after 0 to 35 frames by the next one. The rest
        // are awaited and compared with the model.
        if (dice() % 3 != 0) {
            GetStage().Wait(double(dice() % 36) * Stage::FrameSeconds); // in any phase of the curtain
            continue;
        }
        Arrive();
        ASSERT_EQ(GetShownIsland(), goal) << journey;
        ASSERT_EQ(FindInScenes<WorldMapView>().IsVisible(), goal == IslandId::None) << journey;
        ASSERT_FALSE(FindInScenes<CinematicEffect>().IsShowing()) << journey;
    }
    EXPECT_EQ(countObjectsAtHome(), objects);
    EXPECT_TRUE(IsIslandTakingInput(GetStage()));
}

TEST_F(OverworldTest, WhoeverTurnsBackBehindTheCurtainFindsTheViewAsItWas) {
    const float zoom = GetCamera().GetZoom();
    // After 0.2 seconds the journey has begun but not ended. Turning back then must not leave the
    // camera at another zoom.
    Get<IslandsManager>().CloseCurrentIsland();
    Play("wait 0.2s");
    Get<IslandsManager>().OpenIsland(IslandId::IslandA);
    Play("wait 3s");
    EXPECT_NEAR(GetCamera().GetZoom(), zoom, 1);
}

TEST_F(OverworldTest, TheCurtainShowsTheIslandWhereAJourneyBeginsOrEnds) {
    // Gives "none" both when the image is missing and when it is switched off.
    const auto getPicture = [] {
        const auto* image = FindInScenes<CinematicEffect>().GetObject().Find("screen/defaultScreen/islandImage");
        return image && image->IsActive() ? image->GetComponent<engine::UIImage>()->GetSprite()->name : "none";
    };
    Get<IslandsManager>().CloseCurrentIsland();
    Play("wait 0.2s");
    EXPECT_EQ(getPicture(), "island/island-a");
    // The second journey has to begin at the map, so that the picture can only come from the
    // island it goes to.
    Arrive();
    GetMayor().MoveTo(IslandId::IslandB);
    Play("wait 0.2s");
    EXPECT_EQ(getPicture(), "island/island-b");
}

TEST_F(OverworldTest, TheCurtainWaitsForAVisitAndGoesWhenThatIsCancelled) {
    auto& overworld = FindInScenes<OverworldManagerView>();
    // Cancelling a visit that never started must not set off a journey.
    overworld.OnLoadVisitingDataCancelled();
    EXPECT_FALSE(overworld.IsLoading());

    // Still valid at the end only if the home island stayed loaded behind the curtain.
    const engine::Ref<BaseIslandView> home = &GetIslandView();
    overworld.OnLoadVisitingDataStarted(Localization::Literal("Ada"));
    Play("wait 3s \n expect \"Travelling to Ada\"");
    EXPECT_FALSE(IsIslandTakingInput(GetStage()));
    overworld.OnLoadVisitingDataCancelled();
    Arrive();
    EXPECT_TRUE(home && IsIslandTakingInput(GetStage()));
}

TEST_F(OverworldTest, AnEventsOwnScreenGoesOnlyWhenItHasPlayedToItsEnd) {
    constexpr auto Context = GameContext::EventIslandEvent;
    const CinematicEffect::Parameters there{ContextSwitch::ToSpecialContext, TransitionType::FromIsland,
                                            TransitionType::ToIsland};
    auto& curtain = FindInScenes<CinematicEffect>();
    // A reference to the live list, so the later checks see the screens come and go.
    const auto& screens = curtain.GetObject().Find("customScreenParent")->GetChildren();
    CinematicEffect::RegisterLoadingScreen(Context, "overworld/screen");
    curtain.ShowAnimated(Context, there);
    Play("wait 0.1s");
    // Deregistered while its screen is on show: the screen stays until the curtain has been hidden
    // completely.
    CinematicEffect::DeregisterLoadingScreen(Context);
    EXPECT_EQ(screens.size(), 1);
    curtain.HideAnimated(there);
    Play("wait 1s");
    EXPECT_TRUE(screens.empty());

    // Nothing is registered for this context any more, yet the curtain still has a screen to show
    // and its routine ends.
    const engine::Routine coming = curtain.ShowAnimated(Context, there);
    Play("expect eventIslandScreen \n wait 1s");
    EXPECT_TRUE(coming.IsOver());
}

TEST_F(OverworldTest, ShowMeClosesPopupsTravelsAndActsWhileOthersPopupsWait) {
    auto& cottage = GetMayor().Build("cottage", GridIndex{18, 22});
    auto& popups = Get<PopupManager>();
    GoToMap();
    popups.RequestSinglePopup(Message("Open"));
    popups.RequestSinglePopup(Message("Waiting"));
    ShowMe(CountPressesOn(cottage));
    // Too early for the first animation to have acted. The second request replaces it, which is
    // why no press is counted at the end.
    Play("wait 0.3s");
    ShowMe(ShowGridObjectAnimationBuilder(cottage,
                                          [&](AnyBuilding&) { popups.RequestInActiveSequence(Message("Goal")); }));
    // An empty animation must not push out the one that is waiting.
    ShowMe(GameAnimationBuilder({}));
    Play("wait 1s");
    EXPECT_TRUE(IsInputOff(InputHandlerFlags::DefaultHUD));
    EXPECT_FALSE(popups.IsShowingPopup());

    // The popup of the active sequence comes before the one requested earlier, which opens only
    // after this one is closed.
    Play("expect \"Goal\"");
    EXPECT_EQ(presses, 0);
    EXPECT_EQ(GetShownIsland(), IslandId::IslandA);
    EXPECT_LT((ToScreen(cottage.GetArea()) - engine::Vector2(800, 360)).GetLength(), 10);
    Play("tap closeButton \n expect \"Waiting\"");
}

TEST_F(OverworldTest, APopupThatWaitsForShowMeDoesNotOpenInTheClosingScene) {
    ShowMe(CountPressesOn(GetMayor().Build("cottage")));
    Get<PopupManager>().RequestSinglePopup(Message("Waiting"));
    // Closing the scene ends the animation that held the popup back. The popup must not try to
    // open at that moment.
    EXPECT_NO_THROW(GetStage().Restart());
}

TEST_F(OverworldTest, ShowMeGivesInputBackWhateverGoesWrong) {
    auto& tutorials = Get<TutorialIntermediary>();
    // Each mishap strikes half a second into the animation. The first destroys the building, so
    // its reference must not be used afterwards.
    const std::function<void(AnyBuilding&)> mishaps[] = {
        [&](AnyBuilding& building) { building.Destroy(); },
        [&](AnyBuilding&) { Get<IslandsManager>().CloseCurrentIsland(); },
        [&](AnyBuilding&) { tutorials.OnTutorialStarted({}); }};
    for (const auto& mishap : mishaps) {
        Play("begin");
        auto& cottage = GetMayor().Build("cottage");
        ShowMe(CountPressesOn(cottage));
        Play("wait 0.5s");
        mishap(cottage);
        Play("wait 1s");
        EXPECT_FALSE(IsInputOff(InputHandlerFlags::DefaultHUD));
    }
    // The last mishap left a tutorial running, so this request is dropped and not merely
    // postponed: nothing happens after the tutorial stops. The count of 0 covers the loop above as
    // well.
    ShowMe(CountPressesOn(GetMayor().Build("cottage")));
    tutorials.OnTutorialStopped({});
    Play("wait 1.5s");
    EXPECT_EQ(presses, 0);

    ShowMe(PerformActionAnimationBuilder([](Game&) { throw engine::Error("No way."); }));
    // The action runs inside a frame, so its exception comes out of Play. Input and popups have to
    // work again afterwards.
    EXPECT_THROW(Play("wait 0.5s"), engine::Error);
    EXPECT_FALSE(IsInputOff(InputHandlerFlags::DefaultHUD));
    Get<PopupManager>().RequestSinglePopup(Message("Next"));
    EXPECT_TRUE(Get<PopupManager>().IsShowingPopup());
}

} // namespace
} // namespace vtl
