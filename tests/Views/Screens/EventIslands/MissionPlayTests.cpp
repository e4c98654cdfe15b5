/*
 * Plays a timed mission from its rocket launch to its reward, with and without the tutorial, and
 * checks that neither an interruption nor the end of its time leaves the player stuck. The scripts
 * drive the screens, while the checks read the event's buildings, the active tutorial and the
 * silver keys. The key balance is read just before a reward is collected and compared with the
 * value after it, since the player may hold keys already.
 */
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/EventIslands/Mission/M2MEventIslandEvent.h"
#include "Model/Tutorials/EventIslands/Mission/M2MIntroTutorial.h"
#include "Model/Tutorials/TutorialManager.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/Roads/RoadBuilderProcess.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "ScreenSupport/EventIslandGame.h"
#include "Views/Screens/Mission/M2MEventView.h"
#include "Views/World/BuildingImages/BuildingPropertyAssetCollection.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Views/UI/Ladders/LadderStrip.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace vtl {
namespace {

bool IsWholeBaseAtWork(tests::EventIslandGame& game) {
    // all_of asks IsOperational of each building on the event's island through the member pointer.
    // It also holds for an island without buildings, so it is asked after the tutorial has run to
    // its end.
    return std::ranges::all_of(game.GetEvent().GetEventIsland().GetGridObjectCollection().GetBuildings(),
                               &AnyBuilding::IsOperational);
}

auto GetSettlersIcon() {
    return BuildingPropertyAssetCollection::GetAsset(BuildingProperty::People, GameContext::MissionToMarsEvent)
        ->defaultIcon;
}

TEST(PlayedMission, LeadsFromTheRocketOverPowerAndAirToTheLastReward) {
    tests::EventIslandGame game("red-planet", tests::Tutorials::On);
    // Taken before the event begins, because the asset behind the same property changes while the
    // event runs and has to change back when it is over.
    const auto citizens = GetSettlersIcon();
    game.BeginEvent();
    EXPECT_NE(GetSettlersIcon(), citizens);
    game.Play(R"(tap "Play now"
                 expect "Mars is calling"
                 follow 5
                 give Gold 40
                 tap buyPartsButton
                 tap launchButton
                 back
                 expect "Touchdown"
                 follow)");
    EXPECT_TRUE(IsWholeBaseAtWork(game));

    game.Play(R"(give M2M_Ore 130
                 tap rewardTrackButton
                 expect "170 to go"
                 expect no collectButton
                 give M2M_Ore 2170
                 wait 5s
                 expect collectButton)");
    auto& first = *game.GetEvent<M2MEventIslandEvent>().GetRewardTrack().GetMilestones().front();
    // Index 1 is the second reward and pays 8 keys; the last test reaches the same one on the
    // screen as "2/2".
    first.SetChosenRewardIndex(1);
    const std::int64_t keys = game.Get<Balance>().GetValue(CurrencyType::SilverKey);
    game.Play("tap collectButton \n begin \n wait 1s \n begin \n expect no missionButton");
    EXPECT_EQ(game.Get<BuildingWarehouseManager>().GetBuildingCount("rocketGarden", true, true), 1);
    EXPECT_EQ(game.Get<Balance>().GetValue(CurrencyType::SilverKey), keys + 8);
    EXPECT_EQ(GetSettlersIcon(), citizens);
}

TEST(PlayedMission, ItsLessonCompletesATunnelThatWasBegunAndResumesAfterARestart) {
    tests::EventIslandGame game("red-planet", tests::Tutorials::On);
    game.BeginEvent();
    const auto tunnel = CachedM2MIntroTutorialData::TryCacheTutorialData(game.GetEvent())->oxygenGeneratorTunnelIndices;
    ASSERT_EQ(tunnel.size(), 2u);
    // Lays only the first of the two tunnel tiles, so the lesson meets a tunnel that is half done
    // and has to get it finished from there.
    const auto drawing = game.GetEvent().GetEventIsland().GetRoadBuilder().StartProcess(RoadType::Tunnel);
    drawing->PlaceRoad(tunnel.front(), false, false);
    drawing->ApplyRoads();

    game.Enter();
    game.Play("follow 7");
    game.Quit();
    game.Start();
    game.Play("begin \n tap missionButton \n expect eventBanner \n expect no \"Touchdown\" \n follow");
    EXPECT_TRUE(IsWholeBaseAtWork(game));
}

TEST(PlayedMission, ThePlayerIsFreeOnceTheRocketsPopupIsClosedAndArrivesIfTheSceneHangs) {
    tests::EventIslandGame game("red-planet", tests::Tutorials::On);
    game.BeginEvent();
    game.Play("tap \"Play now\" \n follow 2");
    game.Get<PopupManager>().CloseAllOpenPopups(true);
    EXPECT_FALSE(game.Get<TutorialManager>().HasActiveTutorial());

    game.Play("give M2M_RocketParts 30 \n tap missionButton \n tap launchButton");
    const auto* scene = engine::Application::Get().GetScenes().FindComponent<M2MLaunchSceneView>();
    // With its animator at speed 0 the launch scene can't play to its end, so the arrival within
    // 8s has to come about without the animation.
    scene->GetObject().GetComponent<engine::Animator>()->SetSpeed(0);
    game.Play("wait 8s \n expect no eventBanner \n expect \"Touchdown\"");
}

TEST(PlayedMission, AfterItsTimeThePlayerLeavesWithNothingOrBuysALastChance) {
    tests::EventIslandGame game("red-planet");
    for (const bool buys : {false, true}) {
        const std::int64_t id = game.BeginEvent();
        game.Enter();
        game.Play("give Gold 5 \n give M2M_Ore 15 \n tap rewardTrackButton");
        game.MoveEnd(id, 0);
        game.Play("expect \"Leave\" \n back \n expect \"Leave\"");
        EXPECT_TRUE(engine::Application::Get().GetScenes().FindComponent<LadderStrip>()->IsHorizontal());
        const std::int64_t keys = game.Get<Balance>().GetValue(CurrencyType::SilverKey);
        if (buys) {
            game.Play("tap lastChanceButton \n expect \"Collect\"");
            const bool showsKeys = game.Look().find("2/2") != std::string::npos;
            // The test doesn't rely on which of the two rewards is shown first. If it isn't the
            // second, one step back from the first wraps around to "2/2".
            game.Play(showsKeys ? "" : "tap previousButton \n expect \"2/2\"");
        }
        game.Play("tap collectButton \n begin \n wait 1s \n begin");
        EXPECT_EQ(game.FindEvent(), nullptr);
        EXPECT_EQ(game.Get<Balance>().GetValue(CurrencyType::SilverKey), keys + (buys ? 8 : 0));
    }
}

} // namespace
} // namespace vtl
