/*
 * Plays through the tutorials of a real game and checks which one is active, what it lets the
 * player touch and what it reports. The fixture keeps one folder for all games of a test, so
 * Restart() saves and builds a new game that goes on from there. Most tests first bring the player
 * to a known point, with Listen(), BuildFirstHome() or FinishAllThatAreDue(), and then cause one
 * event. After the first minutes, the next tutorial waits until something has been built, which is
 * why quitting and building go together in the helpers.
 */
#include "Engine/Base/Error.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Input/InputFilters.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Economy/Chests/TreasureChest.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Features/CitySituations/CitySituationsManager.h"
#include "Model/Tutorials/FirstMinutes/BuildTutorial.h"
#include "Model/Tutorials/Roads/BuildRoadTutorial.h"
#include "Model/Tutorials/TutorialManager.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/Roads/RoadBuilderProcess.h"
#include "Model/World/Tiles/PortalBuilding.h"
#include "Support/Mayor.h"
#include "Support/PlayedGame.h"
#include "Support/TemporaryFolder.h"
#include "Support/TestAnalytics.h"

#include <gtest/gtest.h>
#include <memory>
#include <optional>
#include <vector>

namespace vtl {
namespace {

class Tutorials : public testing::Test {
protected:
    using Type = TutorialType;

    Tutorials() { Start(); }

    // emplace() destroys the previous game before it makes the next, so two games don't share the
    // folder at once. References to the old game's objects, and the old reports, must not be used
    // afterwards.
    void Start() {
        game.emplace(folder.GetPath(), tests::TestClock().utcNow, tests::PlayedGame::Wallet::AsForPlayers,
                     tests::Tutorials::On);
        reports = &tests::TestAnalytics::Install();
    }
    void Restart() {
        // The save is forced, as the new game knows only what is in the folder.
        game->model->GetStorageController().Save(SaveContext::ForceSave);
        Start();
    }

    TutorialManager& GetManager() const { return game->Get<TutorialManager>(); }
    // Needs an active tutorial, since the reference is taken without a check; GetActiveType() asks
    // first and gives None instead.
    Tutorial& GetActive() const { return *engine::Ref<Tutorial>(GetManager().GetActiveTutorial()); }
    Type GetActiveType() const { return GetManager().HasActiveTutorial() ? GetActive().GetTutorialType() : Type::None; }
    tests::Mayor GetMayor() const { return tests::Mayor(*game->model->GetGame()); }
    bool IsInputFiltered() const { return game->Get<InputFilters>().HasFilter<IBuildingInputFilter>(); }

    // Dismisses texts until another tutorial, or none, is active. It must start with an active one
    // that texts alone can finish: with one that waits for a deed the loop wouldn't end.
    void Listen() const {
        for (const Type type = GetActiveType(); GetActiveType() == type;) {
            GetActive().TextDismissed();
        }
    }
    // The clock jumps by the whole time at once, and the two frames let the game notice it.
    void Wait(double seconds) {
        game->app.clock.Advance(seconds);
        game->app.RunFrames(2);
    }
    // Quitting alone would leave the next tutorial waiting, so something is built at once to let
    // it begin.
    void QuitTutorial() {
        GetManager().QuitTutorial();
        BuildSomething();
    }
    // Only the count of buildings grows, and the map stays as it is, so no tile is taken that a
    // test needs later.
    void BuildSomething() const { // without a place for it
        game->Get<GameStats>().BuildingAdded(BuildingType::Residential, BuildingRarity::Common, {});
        GetManager().TryStartTutorial();
    }
    // Level 8 makes a number of tutorials due. Each round dismisses a text, quits and builds,
    // until a build brings no further tutorial.
    void FinishAllThatAreDue() {
        game->ReachLevel(8);
        for (; GetManager().HasActiveTutorial(); QuitTutorial()) {
            GetActive().TextDismissed(); // some can't be quit
        }
    }
    // Leads from the greeting to the road tutorial: the texts end, the cottage is bought, its
    // popups are closed, five seconds pass for the construction, and the press finishes it. It
    // must be called on a new game, while the greeting is active.
    AnyBuilding& BuildFirstHome() {
        Listen();
        AnyBuilding& home = *engine::Ref<AnyBuilding>(GetMayor().Buy("cottage", GridIndex{20, 20}));
        game->Get<PopupManager>().CloseAllPopups(true);
        Wait(5);
        home.OnPressed();
        return home;
    }

    // Declared before the game, so it is destroyed after it and the folder exists as long as the
    // game does.
    tests::TemporaryFolder folder;
    std::optional<tests::PlayedGame> game;
    tests::TestAnalytics* reports = nullptr;
};

TEST_F(Tutorials, ANewPlayerIsGreetedAndCanTouchNothingMeanwhile) {
    EXPECT_EQ(GetActiveType(), Type::Start);
    EXPECT_TRUE(game->Get<TutorialIntermediary>().HasActiveTutorial());
    EXPECT_FALSE(game->Get<TutorialIntermediary>().IsInitialTutorialFinished());
    EXPECT_TRUE(IsInputFiltered());
    EXPECT_FALSE(GetActive().CanInteractWithGrid());
    EXPECT_FALSE(GetActive().CanInteractWithIndex({20, 20}, RoadType::Road));

    Listen();
    EXPECT_EQ(GetActiveType(), Type::BuildResidential);
    const AnalyticsParameters begun{{"type", "BuildResidential"},
                                    {"sequence_number", "InitialSequence"},
                                    {"tutorial_number", 1},
                                    {"delta", 1},
                                    {"abs_value", 2}};
    // Two tutorials have begun by now but one beginning is expected: the greeting was already
    // active when the game had been built, and the reports are installed only after that.
    EXPECT_EQ(reports->events["tutorial_begin"], std::vector{begun});
    EXPECT_EQ(reports->events["tutorial_complete"].size(), 1u);
}

// The first text is dismissed before the restart and again after it. The step that this reaches
// was reported the first time, so the new reports stay empty until the second dismissal reaches a
// step that is new.
TEST_F(Tutorials, OneThatWasInterruptedBeginsAnewAndReportsNoStepTwice) {
    GetActive().TextDismissed();
    Restart();
    EXPECT_EQ(GetActive().GetStep(), 1);
    EXPECT_EQ(game->Get<GameStats>().TutorialsRestarted.GetValue(), 1);

    GetActive().TextDismissed();
    EXPECT_TRUE(reports->events["tutorial_step_reached"].empty());
    GetActive().TextDismissed();
    EXPECT_EQ(reports->events["tutorial_step_reached"].size(), 1u);

    // A finished tutorial isn't repeated: the restart comes after the greeting's end, and the game
    // goes on with the next one.
    Listen();
    Restart();
    EXPECT_EQ(GetActiveType(), Type::BuildResidential);
}

TEST_F(Tutorials, WhoSkipsTheFirstMinutesStillGetsTheCrane) {
    BuildFirstHome();
    ASSERT_EQ(GetActiveType(), Type::BuildRoad);
    std::vector<Type> finished;
    // Subscribed only now, so the greeting and the two tutorials of the first home aren't in the
    // list.
    GetManager().TutorialFinishedEvent.Subscribe([&](Tutorial& one) { finished.push_back(one.GetTutorialType()); });

    GetManager().QuitTutorial();
    // One quit finishes the whole rest of the sequence, the crane's gift included, yet the gift is
    // still the active tutorial afterwards. A second quit doesn't remove it; only its texts lead
    // to the end, where a popup appears and the input is free again.
    EXPECT_EQ(finished, (std::vector{Type::BuildRoad, Type::BuildCommercial, Type::BuildCommunity, Type::Cranes,
                                     Type::CraneGift, Type::CityStatsBars}));
    EXPECT_EQ(GetActiveType(), Type::CraneGift);
    GetManager().QuitTutorial();
    EXPECT_EQ(GetActiveType(), Type::CraneGift);
    EXPECT_FALSE(game->Get<TutorialIntermediary>().IsInitialTutorialFinished());

    Listen();
    EXPECT_TRUE(game->Get<PopupManager>().IsShowingPopup());
    EXPECT_TRUE(game->Get<TutorialIntermediary>().IsInitialTutorialFinished());
    EXPECT_FALSE(game->Get<TutorialIntermediary>().HasActiveTutorial());
    EXPECT_FALSE(IsInputFiltered());
}

// The listener throws while the greeting is being finished. The error must end up in the log and
// not in Listen(), and the next tutorial must begin all the same.
TEST_F(Tutorials, WhatFailsAtTheEndOfOneDoesNotHoldUpTheNext) {
    game->Get<TutorialIntermediary>().TutorialFinishedEvent.Subscribe(
        [](TutorialType) { throw engine::Error("A listener failed."); });
    Listen();
    EXPECT_TRUE(game->app.log.Expect(engine::LogType::Exception, "A listener failed."));
    EXPECT_EQ(GetActiveType(), Type::BuildResidential);
}

TEST_F(Tutorials, LeavingTheIslandStopsItOnceAndComingBackBeginsIt) {
    auto& islands = game->Get<IslandsManager>();
    islands.CloseCurrentIsland();
    EXPECT_EQ(GetActiveType(), Type::None);
    EXPECT_FALSE(IsInputFiltered());
    // One stop is reported, though closing the island both ends the tutorial and takes its filter
    // away.
    EXPECT_EQ(reports->events["tutorial_stopped"].size(), 1u);

    islands.OpenIsland(IslandId::IslandA);
    EXPECT_EQ(GetActiveType(), Type::Start);
    islands.CloseCurrentIsland();
    EXPECT_FALSE(IsInputFiltered());
}

TEST_F(Tutorials, WhoLacksTheMoneyGetsWhatIsMissingAndNoMore) {
    Listen();
    auto& balance = game->Get<Balance>();
    // Spending all but 30 leaves exactly 30, whatever the wallet began with.
    balance.SpendCurrencies(Currency::CashCurrency(balance.GetValue(CurrencyType::Cash) - 30),
                            CurrenciesSpentReason::Unknown, GameContext::Default, {});
    auto& tutorial = dynamic_cast<BuildTutorial&>(GetActive());
    // The first call adds the missing 50, from 30 to 80. The second finds enough and adds nothing;
    // a fixed gift would have led to 130.
    tutorial.ShopPopupCorrectTabOpened();
    tutorial.ShopPopupCorrectTabOpened();
    EXPECT_EQ(balance.GetValue(CurrencyType::Cash), 80);
}

TEST_F(Tutorials, ABuildingOfAnotherKindFinishesNothing) {
    Listen();
    GetMayor().Buy("bakery");
    EXPECT_EQ(GetActiveType(), Type::BuildResidential);
    EXPECT_EQ(GetActive().GetStep(), int(BuildTutorialState::OpenShop));
}

// Two buildings are under construction and the tutorial points at the first. Once that is
// destroyed it must turn to the second, and finishing that one leads on to the road as usual. The
// first pointer isn't used after Destroy().
TEST_F(Tutorials, WhenItsBuildingGoesItFollowsAnotherToTheEnd) {
    Listen();
    AnyBuilding* first = GetMayor().Buy("cottage");
    AnyBuilding* second = GetMayor().Buy("bakery");
    ASSERT_EQ(GetActiveType(), Type::FinishConstruction);
    EXPECT_TRUE(GetActive().CanInteractWithBuilding(*first));
    EXPECT_FALSE(GetActive().CanInteractWithBuilding(*second));

    first->Destroy();
    EXPECT_TRUE(GetActive().CanInteractWithBuilding(*second));
    Wait(5);
    second->OnPressed();
    EXPECT_EQ(GetActiveType(), Type::BuildRoad);
}

TEST_F(Tutorials, ThatOfRailsMovesAndEndsWithItsStation) {
    FinishAllThatAreDue();
    game->ReachLevel(10);
    AnyBuilding& station = GetMayor().Build("villageStation", GridIndex{28, 28});
    // Other tutorials may come first at level 10; they are quit one by one until that of the
    // station is active.
    while (GetManager().HasActiveTutorial() && GetActiveType() != Type::TrainStation) {
        QuitTutorial();
    }
    ASSERT_EQ(GetActiveType(), Type::TrainStation);

    // Asks the active tutorial anew on each call, because its tiles change when the station moves.
    // The cast throws if another kind of tutorial has taken its place.
    const auto getFirstTile = [this] {
        return dynamic_cast<const RoadTutorial&>(GetActive()).GetTutorialData().tiles.front();
    };
    const GridIndex before = getFirstTile();
    ASSERT_TRUE(GetMayor().Move(station, GridIndex{28, 27}));
    ASSERT_EQ(GetActiveType(), Type::TrainStation);
    // The station went from {28, 28} to {28, 27}, so the first tile has to follow by the same {0,
    // -1}.
    EXPECT_EQ(getFirstTile(), before.WithOffset(0, -1));

    station.Destroy();
    EXPECT_EQ(GetActiveType(), Type::None);
}

TEST_F(Tutorials, TheFirstRoadGoesTileByTileToTheHomeAndAlongIt) {
    using State = BuildRoadTutorialState;
    const AnyBuilding& home = BuildFirstHome();
    const auto& tutorial = dynamic_cast<BuildRoadTutorial&>(GetActive());
    const auto process = GetMayor().GetIsland().GetRoadBuilder().StartProcess(RoadType::Road);
    EXPECT_FALSE(tutorial.CanCancelChanges());
    // At each step just the next tile is open: while {21, 17} is due, {21, 18} is refused, and
    // nothing can be applied until all four are placed.
    for (const GridIndex tile : {GridIndex{21, 17}, GridIndex{21, 18}, GridIndex{21, 19}, GridIndex{21, 20}}) {
        EXPECT_FALSE(tutorial.CanApplyChanges());
        EXPECT_FALSE(tutorial.CanInteractWithIndex(tile.WithOffset(0, 1), RoadType::Road));
        EXPECT_TRUE(tutorial.CanInteractWithIndex(tile, RoadType::Road));
        process->PlaceRoad(tile, true, true);
    }
    EXPECT_EQ(tutorial.GetCurrentState(), State::ApplyRoads);

    // Taking back one tile returns the tutorial from applying to building, so a road with a gap
    // can't be applied. Placing it again is enough to go on.
    process->RemoveRoad({21, 19});
    EXPECT_EQ(tutorial.GetCurrentState(), State::BuildRoad);
    process->PlaceRoad({21, 19}, true, true);
    process->ApplyRoads();
    EXPECT_TRUE(home.HasRoad());
    EXPECT_EQ(GetActiveType(), Type::BuildCommercial);
}

TEST_F(Tutorials, NoneTakesTheGroundFromWhoeverDrawsRoads) {
    FinishAllThatAreDue();
    const auto process = GetMayor().GetIsland().GetRoadBuilder().StartProcess(RoadType::Road);
    // These keys make the tutorial of paid chests due, but the open road process holds it back. It
    // comes once the process is cancelled and no popup is in the way.
    GetMayor().Earn(Currency(CurrencyType::SilverKey, 100));
    EXPECT_EQ(GetActiveType(), Type::None);
    process->Cancel();
    game->Get<PopupManager>().CloseAllPopups(true);
    EXPECT_EQ(GetActiveType(), Type::PaidTreasureChest);
}

TEST_F(Tutorials, NoneComesBetweenThePlayerAndTheCrooks) {
    FinishAllThatAreDue();
    GetMayor().Build("cottage", GridIndex{24, 22});
    GetMayor().DrawRoad({{16, 26}, {31, 26}, {31, 30}, {16, 30}}, RoadType::Path);
    game->app.RunSecondsCoarsely(135);
    // More tutorials may have become due in the meantime. They are finished here, so that the keys
    // below are the only reason for another.
    FinishAllThatAreDue();
    const engine::Ref<BaseCitySituationEvent> hunt(game->Get<CitySituationsManager>().GetActiveEvent());
    // From the intro dialog until the event is stopped no tutorial may begin, even though the keys
    // have made one due.
    hunt->StartIntroDialog();
    GetMayor().Earn(Currency(CurrencyType::SilverKey, 100));
    EXPECT_EQ(GetActiveType(), Type::None);
    hunt->StopEvent(false);
    EXPECT_EQ(GetActiveType(), Type::PaidTreasureChest);
}

TEST_F(Tutorials, ThePlayerBuildsSomethingAloneBetweenTwo) {
    FinishAllThatAreDue();
    GetMayor().Earn(Currency(CurrencyType::SilverKey, 100));
    ASSERT_EQ(GetActiveType(), Type::PaidTreasureChest);
    // The manager is called directly, as the fixture's QuitTutorial() would build at once and hide
    // the wait that this test is about.
    GetManager().QuitTutorial();
    GetMayor().Earn(Currency(CurrencyType::SilverKey, 100));
    EXPECT_EQ(GetActiveType(), Type::None);
    BuildSomething();
    EXPECT_EQ(GetActiveType(), Type::PaidTreasureChest);
}

TEST_F(Tutorials, WhoeverAsksForAnotherIslandIsToldOfPortalsBeforeTheirLevel) {
    FinishAllThatAreDue();
    GetMayor().UnlockAllLand();
    // Opening all the land can make further tutorials due, so they are cleared a second time
    // before the portal is pressed.
    FinishAllThatAreDue();
    game->Get<PopupManager>().CloseAllPopups(true);
    const auto portals = GetMayor().GetIsland().GetGridObjectCollection().FindSpecialBuildings<PortalBuilding>(
        &PortalBuilding::IsMainBuilding);
    portals.at(0)->OnPressed();
    EXPECT_EQ(GetActiveType(), Type::PortalBuilding);
}

TEST_F(Tutorials, OnlyWhoNeverTookAQuestsRewardIsShownWhereItWaits) {
    FinishAllThatAreDue();
    Restart();
    BuildSomething();
    EXPECT_EQ(GetActiveType(), Type::UncollectedQuests);

    // Restart() saves, so the claimed reward is known to the next game, and the same steps as
    // above now bring no tutorial.
    game->Get<GameStats>().QuestRewardClaimed();
    Restart();
    BuildSomething();
    EXPECT_EQ(GetActiveType(), Type::None);
}

TEST_F(Tutorials, ThatOfPaidChestsComesBackWithTheKeysForOneMore) {
    GetManager().QuitTutorial();
    Listen();
    game->ReachLevel(6);
    // Earns the keys, builds, and then goes through every tutorial that follows, as the one for
    // paid chests needn't be the first of them.
    const auto isShownAfter = [this](int keys) {
        GetMayor().Earn(Currency(CurrencyType::SilverKey, keys));
        BuildSomething();
        bool isShown = false;
        for (; GetManager().HasActiveTutorial(); QuitTutorial()) {
            isShown |= GetActiveType() == Type::PaidTreasureChest;
        }
        return isShown;
    };
    const auto& chests = game->Get<TreasureChestManager>();
    const auto price = int(chests.GetTreasureChest(TreasureChestType::Silver).GetProperties().cost.GetValue());
    // What the player already owns is subtracted, so the total ends one key short of the price;
    // the three keys of the next line pass it.
    EXPECT_FALSE(isShownAfter(price - 1 - int(game->Get<Balance>().GetValue(CurrencyType::SilverKey))));
    EXPECT_TRUE(isShownAfter(3));

    Restart();
    // Having been shown once, it needs another full price: price - 1 further keys aren't enough,
    // and the one after them is. The restart in between shows that this is remembered.
    EXPECT_FALSE(isShownAfter(price - 1));
    EXPECT_TRUE(isShownAfter(1));
}

} // namespace
} // namespace vtl
