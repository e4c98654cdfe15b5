/*
 * Plays the hunt for crooks through its states: the police arrive once there are paths, an intro
 * dialog leads to the timed chase, an outro dialog follows and the reward is handed out. The
 * fixture sets up a city at level 8 with a cottage, and its helpers build on each other, from
 * drawing paths to announcing the police to beginning the hunt. Other tests cut in with lessons,
 * popups, restarts or leaving the island. The last one serves settings that make features
 * impossible and expects them to be switched off with a warning.
 */
#include "Model/Features/CitySituations/CitySituationsManager.h"

#include "Definitions/Balloons/WalkerBalloonProperties.h"
#include "Model/Core/Dialogs/DialogManager.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Features/CitySituations/CatchingCrooksEvent.h"
#include "Model/World/Traffic/RoadAgentManager.h"
#include "Support/CityTest.h"
#include "Support/OnlineGame.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace vtl;

namespace {

class CitySituationTest : public tests::CityTest {
protected:
    using State = CitySituationState;

    CitySituationTest() {
        game->ReachLevel(8);
        Build("cottage", {24, 22});
    }

    CitySituationsManager& GetSituations() const { return Get<CitySituationsManager>(); }
    BaseCitySituationEventManager& GetCrooks() const { return *GetSituations().GetEventManagers().at(0); }
    State GetState() const { return GetSituations().GetCurrentState(); }
    CatchingCrooksEvent& GetHunt() const { return dynamic_cast<CatchingCrooksEvent&>(*GetCrooks().GetActiveEvent()); }
    void DrawPaths() const { GetMayor().DrawRoad({{16, 26}, {31, 26}}, RoadType::Path); }
    // Leaves the police waiting for an answer. Popups are closed because an open one would keep
    // the intro dialog from starting, and the hunt would go straight to Playing.
    void Announce() const {
        DrawPaths();
        Play(135);
        Get<PopupManager>().CloseAllPopups(true);
        ASSERT_EQ(GetState(), State::PreStart);
    }
    // The copied pointer keeps the dialog alive while it is being skipped, even if the manager
    // lets go of it in the meantime.
    void FinishDialog() const { std::shared_ptr(Get<DialogManager>().GetActiveDialog())->SkipDialog(); }
    void BeginHunt() const {
        Announce();
        GetHunt().StartIntroDialog();
        // The second call stands for a double click; it must not start another dialog, as only one
        // is finished below.
        GetHunt().StartIntroDialog();
        FinishDialog();
    }
    void Catch(std::size_t robber) const { GetHunt().GetSpawnedRobbers().at(robber)->OnClicked(); }
    template <class Agent>
    auto Count() const {
        return std::ranges::count_if(GetIsland().GetRoadAgentManager().GetRoadAgents(),
                                     [](const auto& agent) { return dynamic_cast<Agent*>(agent.get()) != nullptr; });
    }
    // As if so many hunts had ended so many seconds ago.
    void ComeBackWithHistory(std::vector<double> ages, int cooldown) {
        std::vector<engine::DateTime> times;
        for (const double age : ages) {
            times.push_back(AntiCheatDateTime::GetUtcNow().AddSeconds(-age));
        }
        // Writes the history into the saved game, so that it is loaded on the return as a real one
        // would be.
        ComeBackAfter(0, [&](StorageDictionary root) {
            auto stored = root.GetStorageDict("CitySituationsManager")
                              .GetStorageDict("EventManagers")
                              .GetStorageDict("catchingCrooks");
            stored.SetDateTimes("PlayedEvents", times);
            stored.Set("CooldownTime", cooldown);
        });
    }
};

TEST_F(CitySituationTest, ThePoliceComeOnceThereArePathsAndLeaveIfNobodyAnswers) {
    Play(135);
    EXPECT_EQ(GetState(), State::None);
    EXPECT_TRUE(GetCrooks().GetNotifications().empty());

    DrawPaths();
    // The waiting time has already passed without paths, so drawing them brings the police at
    // once, with no further play.
    EXPECT_EQ(GetState(), State::PreStart);
    EXPECT_EQ(Count<PoliceCar>(), 1);

    // Nobody answers for 121 seconds, so the police leave, with no dialog.
    Skip(121);
    EXPECT_EQ(GetState(), State::None);
    EXPECT_EQ(Count<PoliceCar>(), 0);
    EXPECT_FALSE(Get<DialogManager>().HasActiveDialog());

    // Having been ignored, they stay away for at least these 1500 seconds and are back after
    // another 7200.
    Skip(1500);
    EXPECT_EQ(GetState(), State::None);
    Skip(7200);
    EXPECT_EQ(GetState(), State::PreStart);
}

TEST_F(CitySituationTest, ThePoliceWaitUntilALessonIsOver) {
    Announce();
    auto& tutorials = Get<TutorialIntermediary>();
    tutorials.OnTutorialStarted({});
    Play(130);
    EXPECT_EQ(GetState(), State::PreStart);
    // Time during the lesson does not count: the police outlast its 130 seconds and another 90,
    // and leave only when 121 have passed since its end.
    tutorials.OnTutorialStopped({});
    Play(90);
    EXPECT_EQ(GetState(), State::PreStart);
    Play(31);
    EXPECT_EQ(GetState(), State::None);
}

TEST_F(CitySituationTest, ThePoliceAlsoComeToWhoeverOnlyCollectsAndUpgradesAfterAStart) {
    // The paths are drawn before the restart and nothing is built after it, so the police have to
    // come for what was loaded.
    DrawPaths();
    ComeBackAfter(3600);
    Play(135);
    EXPECT_EQ(GetState(), State::PreStart);
}

TEST_F(CitySituationTest, WhoWasCaughtInTimeIsPaidForEvenAfterARestartAndOnlyOnce) {
    BeginHunt();
    EXPECT_NEAR(Count<Robber>(), 4, 1);
    Catch(0);
    // A second click on the same robber adds nothing; the reward below is for two caught, not
    // three.
    Catch(0);
    Catch(1);
    // More than a minute passes, which ends the hunt although some robbers are still free.
    Skip(61);
    EXPECT_EQ(GetState(), State::SuccessOutroDialog);
    EXPECT_EQ(Count<Robber>() + Count<PoliceCar>(), 0);
    FinishDialog();
    EXPECT_EQ(GetState(), State::None);

    // The reward was not taken before the restart, so it has to come from the save. After it is
    // taken, the next restart offers none.
    ComeBackAfter(5);
    const auto popup = TakePopup<ReceiveRewardPopupRequest>();
    ASSERT_TRUE(popup);
    EXPECT_EQ(popup->GetReward().GetCurrencies(),
              Currencies({Currency::CashCurrency(300), Currency::SilverKeyCurrency(2)}));
    ComeBackAfter(5);
    EXPECT_FALSE(TakePopup<ReceiveRewardPopupRequest>());
}

TEST_F(CitySituationTest, NobodyGetsAwayAtTheEndOfAOneWayRoad) {
    for (const int row : {17, 19, 28, 30}) {
        GetMayor().DrawRoad({{16, row}, {31, row}}, RoadType::OneWayRoad);
    }
    BeginHunt();
    const auto robbers = Count<Robber>();
    // The game plays only 50 seconds, fewer than end a hunt, while each robber gets an extra
    // Update(40) every time, 2000 in all, to reach the road ends again and again.
    for (int second = 0; second < 50; ++second) {
        Play(1);
        for (const auto& robber : GetHunt().GetSpawnedRobbers()) {
            robber->Update(40);
        }
    }
    EXPECT_EQ(Count<Robber>(), robbers);
}

TEST_F(CitySituationTest, IfAllGetAwayNothingIsPaidAndTheQuestionToLeaveGoes) {
    BeginHunt();
    // Opens the question whether to leave and does not answer it. When the hunt ends by itself,
    // the question has to go too.
    GetHunt().QuitDuringGameplay();
    Skip(61);
    EXPECT_EQ(GetState(), State::FailedOutroDialog);
    FinishDialog();
    EXPECT_FALSE(Get<PopupManager>().IsShowingPopup());
}

TEST_F(CitySituationTest, PopupsOfOthersWaitForTheEndAndAreNotLostByLeaving) {
    BeginHunt();
    Catch(0);
    const auto other = std::make_shared<GenericPopupRequest>("other");
    Get<PopupManager>().RequestSinglePopup(other);
    EXPECT_FALSE(Get<PopupManager>().IsShowingPopup());

    GetHunt().QuitDuringGameplay();
    // The left button of the question confirms leaving. The other popup, held back during the
    // hunt, then comes to the top.
    TakePopup<GenericPopupRequest>()->GetLeftButton()->action();
    EXPECT_EQ(GetState(), State::None);
    EXPECT_EQ(Get<PopupManager>().GetTopPopupRequest(), other);
}

TEST_F(CitySituationTest, ADialogThatCannotBeginIsPassedOver) {
    Announce();
    // An open popup stands in the way of the intro dialog, so that step is skipped and the hunt
    // begins.
    Get<PopupManager>().RequestSinglePopup(std::make_shared<GenericPopupRequest>("other"));
    GetHunt().StartIntroDialog();
    EXPECT_EQ(GetState(), State::Playing);
    TakePopup<GenericPopupRequest>();
    EXPECT_FALSE(Get<DialogManager>().HasActiveDialog());

    // Without its asset the success dialog cannot begin either; the situation then ends directly
    // and still pays.
    DialogSettingsAssetCollection::RemoveAsset(DialogType::CatchingCrooks_Success);
    // Loops over a copy, because a click may change the hunt's own list.
    for (const auto& robber : std::vector(GetHunt().GetSpawnedRobbers())) {
        robber->OnClicked();
    }
    EXPECT_EQ(GetState(), State::None);
    EXPECT_TRUE(TakePopup<ReceiveRewardPopupRequest>());
}

TEST_F(CitySituationTest, LeavingTheIslandEndsTheSituationWithItsDialog) {
    Announce();
    GetHunt().StartIntroDialog();
    // The island is closed in the middle of the intro, so neither the situation nor its dialog may
    // stay behind.
    Get<IslandsManager>().CloseCurrentIsland();
    EXPECT_EQ(GetState(), State::None);
    EXPECT_FALSE(Get<DialogManager>().HasActiveDialog());
}

TEST_F(CitySituationTest, HalfTheCooldownIsEnough) {
    // The last hunt was 100 seconds ago and half of 600 is 300: after 190 more it is 290, too
    // early, and after another 20 it is 310.
    ComeBackWithHistory({100}, 600);
    Play(190);
    EXPECT_FALSE(GetCrooks().HasMetTimingRequirements());
    Play(20);
    EXPECT_TRUE(GetCrooks().HasMetTimingRequirements());
}

TEST_F(CitySituationTest, AfterTheLastHuntOfADayTheNotificationWaitsForTheNextOne) {
    DrawPaths();
    EXPECT_EQ(GetCrooks().GetNotifications().at(0).seconds, 43200);
    // Three hunts within 24 hours are the most for a day. The oldest drops out in one hour, so the
    // notification moves from 12 hours to 13, or 46,800 seconds.
    ComeBackWithHistory({23 * 3600, 9 * 3600, 3 * 3600}, 600);
    EXPECT_NEAR(GetCrooks().GetNotifications().at(0).seconds, 3600 + 43200, 5);
    Play(135);
    EXPECT_EQ(GetState(), State::None);
    // Now the oldest hunt is more than 24 hours old, and the police may come again.
    Skip(3600);
    EXPECT_EQ(GetState(), State::PreStart);
}

TEST(CityLife, WhatAServerMakesImpossibleIsSwitchedOff) {
    tests::OnlineGame game;
    // Robbers that are available nowhere and waves that last 0 seconds cannot work; each turns off
    // its own feature, and the game still starts.
    game.server.SetFile("server/user-properties.txt", "property.robber.availability = None\n"
                                                      "property.walkerBalloons.presentWaveDurationSeconds = 0");
    game.Start();

    EXPECT_FALSE(game.Get<CitySituationsManager>().GetEventManagers().at(0)->IsEnabled());
    EXPECT_TRUE(game.Logged(engine::LogType::Warning, "no police car or no robber"));
    EXPECT_FALSE(GetSection<WalkerBalloonSpawnerProperties>(*game.model->GetGame()).presentWaveEnabled);
    EXPECT_TRUE(game.Logged(engine::LogType::Warning, "Waves of presents are off"));
}

} // namespace
