/*
 * Plays tutorials from a town where they are due until the player is free again, and disturbs them
 * on the way. Begin builds and saves such a town, marks the other tutorials as completed and
 * starts a scripted game on a copy of the save. GetStep then tells where the tested sequence
 * stands, and the tests follow it, interrupt it or quit it. ExpectFreePlayer closes each run by
 * checking that nothing of the tutorial still holds the player back. The slow tests run for one
 * type unless the disabled suite is asked for.
 */
#include "App/Script/TutorialSight.h"
#include "App/Script/WayHome.h"
#include "Definitions/Buildings/BuildingProperties.h"
#include "Model/Core/Device/Device.h"
#include "Model/Core/Input/InputFilters.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Tutorials/TutorialManager.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "ScreenSupport/ScriptedGame.h"
#include "Support/FindInScenes.h"
#include "Support/PlayedCity.h"
#include "Views/Screens/Hud/HUDView.h"
#include "Views/Screens/Tutorials/TutorialDialog.h"
#include "Views/Screens/Tutorials/TutorialPointers.h"
#include "Views/Screens/Tutorials/TutorialQuitButtons.h"
#include "Views/UI/HUD/HUDRegion.h"
#include "Views/UI/HUD/HUDRegionUpdater.h"
#include "Views/UI/Store/IAPButtons.h"
#include "Views/World/Grid/IsometricGridView.h"

#include <filesystem>
#include <functional>
#include <gtest/gtest.h>
#include <optional>
#include <set>
#include <string>
#include <utility>

namespace vtl {
namespace {

using Type = TutorialType;

// A town in which the tutorial of that type is due.
void BuildTownFor(Type type, const tests::PlayedCity& city) {
    const tests::Mayor mayor = city.GetMayor();
    city.game->ReachLevel(10);
    for (const int u : {17, 19, 21, 23, 25, 27}) {
        mayor.Build("cottage", GridIndex{u, 22});
    }
    mayor.Build("school", GridIndex{18, 26});
    mayor.Build("bakery", GridIndex{21, 25});
    mayor.Build("bakery", GridIndex{23, 25});
    mayor.Build("villageStation", GridIndex{28, 28});
    // The types below need something more than the common town: a stored building, open land,
    // keys, or a higher level with cash. The others make do with what stands above.
    if (type == Type::Warehouse) {
        city.Get<BuildingWarehouseManager>().SaveBuilding(mayor.GetKind("bakery"), 0, 0, true,
                                                          BuildingObtainSource::Gift);
    } else if (type == Type::PortalBuilding) {
        mayor.UnlockAllLand();
    } else if (type == Type::PaidTreasureChest) {
        mayor.Earn(Currency(CurrencyType::SilverKey, 30));
    } else if (type == Type::CurrencyConversion) {
        city.game->ReachLevel(20);
        mayor.Earn(Currency::CashCurrency(20'000)); // enough for a recipe
    }
}

// Leaves only the sequence of that tutorial to be done.
void LeaveOnly(Type type, StorageDictionary root) {
    StorageDictionary manager = root.GetStorageDict("TutorialManager");
    manager.Set(TutorialManager::IsSwitchedOffKey, false);
    // Goes through the whole enum, so a tutorial that is added later is marked as completed here
    // too and can't get in the way. The keys are the numbers of the types.
    for (const Type other : engine::EnumValues<Type>()) {
        manager.GetStorageDict("Tutorials")
            .GetStorageDict(std::to_string(int(other)))
            .Set("IsCompleted", other != type);
    }
}

class TutorialPlay : public testing::TestWithParam<Type> {
protected:
    using Step = std::pair<Type, int>;

    // Starts from nothing each time, so that a test can call it repeatedly without traces of the
    // previous run.
    void Begin(std::string profile = "small-phone", bool proofreads = false) {
        // The old game goes before the folder it was started on is replaced.
        game.reset();
        folder.emplace();
        Options options;
        options.proofreads = proofreads;
        options.profile = std::move(profile);
        options.dataFolder = folder->GetPath();
        // The very first tutorial needs a player without a save, so its folder stays empty.
        if (GetParam() != Type::Start) {
            tests::PlayedCity city;
            BuildTownFor(GetParam(), city);
            const StorageDictionary root = city.Save();
            city.game->model->StopGame();
            // The marks are set in the saved data after the game has stopped, and the second Save
            // brings them into the folder that is copied below.
            LeaveOnly(GetParam(), root);
            city.Save();
            // The new game goes on from the time at which the town was left, not from a time
            // before its own save.
            options.now = city.game->app.clock.utcNow.AddSeconds(
                GetParam() == Type::FreeTreasureChest ? 86400 : 0); // until a chest is ready
            // The town and its folder object end with this block, so the game gets a copy that
            // belongs to the fixture.
            std::filesystem::copy(city.folder.GetPath(), options.dataFolder, std::filesystem::copy_options::recursive);
            std::filesystem::remove(options.dataFolder + "/progress.dat"); // a script has a clock of its own
        }
        game.emplace(options, tests::Tutorials::On);
        game->Play("begin");
        if (GetParam() == Type::BigWarehouse) { // it lets the player play first
            game->Play("wait 30s \n give Cash 1 \n begin");
        }
    }

    // Of the sequence that is tested.
    std::optional<Step> GetStep() {
        // Follow-up tutorials of the same sequence count as well, since the sequences are compared
        // by address. Any other tutorial, or none, gives nullopt, which is how the loops notice
        // the end. The type is part of the step because a number alone wouldn't tell two tutorials
        // of a sequence apart.
        const Tutorial* active = game->Get<TutorialManager>().GetActiveTutorial();
        return active && &active->GetSequence() == &TutorialSequence::Of(GetParam())
                   ? std::optional(Step{active->GetTutorialType(), active->GetStep()})
                   : std::nullopt;
    }

    // Compares both quit buttons with each region of the HUD that is enabled and not hidden at the
    // moment. Buttons that aren't visible, or that stand there while a popup is showing, are
    // passed over.
    void ExpectQuitButtonBesideOthers() {
        const HUDRegionFlags hidden = tests::FindInScenes<HUDRegionUpdater>().GetHiddenRegions();
        std::vector<HUDRegion*> regions;
        tests::FindInScenes<HUDView>().GetObject().CollectComponents(regions);
        for (const char* name : {"leftQuitButton", "rightQuitButton"}) {
            auto& button = *tests::FindInScenes<TutorialQuitButtons>().GetObject().Find(name);
            if (!button.IsActiveInHierarchy() || game->Get<PopupManager>().IsShowingPopup()) {
                continue;
            }
            const engine::Rect place = engine::RectTransform::GetOrAdd(button).GetWorldRect();
            for (const HUDRegion* region : regions) {
                const engine::Rect other = engine::RectTransform::GetOrAdd(region->GetObject()).GetWorldRect();
                const bool isShown = region->IsRegionEnabled() && !hidden.Contains(region->GetHudRegionType());
                // Two rectangles overlap if each begins before the other ends, on both axes. Edges
                // that merely touch don't count: a button from 0 to 10 and a region from 10 to 20
                // fail at 10 < 10.
                const bool isCovered = isShown && place.x < other.GetRight() && other.x < place.GetRight() &&
                                       place.y < other.GetTop() && other.y < place.GetTop();
                EXPECT_FALSE(isCovered) << engine::ToText(region->GetHudRegionType());
            }
        }
    }

    // Whoever taps the hand itself must not find themselves in the store.
    static void ExpectHandBesidePrices() {
        engine::SceneObject& pointer = tests::FindInScenes<TutorialPointer>().GetObject();
        if (!pointer.IsActiveInHierarchy()) {
            return;
        }
        // What counts is the centre of the drawn hand, so its edge may still reach over a price.
        const auto hand = engine::RectTransform::GetOrAdd(*pointer.Find("hand/art")).GetWorldRect().GetCenter();
        std::vector<IAPSaleButton*> prices;
        engine::Application::Get().GetScenes().FindScene("Game")->CollectComponents(prices);
        for (const IAPSaleButton* price : prices) {
            const engine::Rect place = engine::RectTransform::GetOrAdd(price->GetObject()).GetWorldRect();
            // The collected buttons can include hidden ones, whose place doesn't matter.
            EXPECT_FALSE(price->GetObject().IsActiveInHierarchy() && place.Contains(hand));
        }
    }

    // The player goes on from wherever that has led.
    void InterruptEveryStep(const std::function<void()>& interrupt) {
        Begin();
        // Outlives the single step on purpose: if an interruption throws the player back to
        // earlier steps, those are followed and not interrupted again, so the tutorial can still
        // reach its end.
        std::set<Step> interrupted;
        for (int turns = 0; const auto step = GetStep(); ++turns) {
            // Ends the test if an interruption and the step after it keep leading to each other.
            ASSERT_LT(turns, 300);
            SCOPED_TRACE(engine::ToText(step->first) + " " + std::to_string(step->second));
            game->Play("wait 0.5s");
            ExpectQuitButtonBesideOthers();
            ExpectHandBesidePrices();
            // On the first visit to a step this interrupts it. If the same step is still there on
            // the next turn, it is followed instead.
            interrupted.insert(*step).second ? interrupt() : game->Play("follow 1");
        }
        ExpectFreePlayer(GetParam() != Type::UpgradeBuilding); // which has no more to teach once the upgrade is paid
    }

    // With mustBeFinished the tutorials of the sequence must also count as finished; without it,
    // only the player's freedom is checked.
    void ExpectFreePlayer(bool mustBeFinished = true) {
        // Plays whatever is left of the tutorial. The second follow takes up what may come due
        // after the first.
        game->Play("follow \n begin \n follow \n begin");
        mustBeFinished &= GetParam() != Type::PaidTreasureChest; // which comes back
        for (const Type type : TutorialSequence::Of(GetParam()).tutorialTypes) {
            EXPECT_TRUE(game->Get<TutorialManager>().IsTutorialFinished(type) || !mustBeFinished)
                << engine::ToText(type);
        }
        // A tutorial may hold back taps on buildings, hide tiles or stop the island's input. Each
        // of these has to be undone, and the shop must open as usual.
        EXPECT_FALSE(game->Get<InputFilters>().HasFilter<IBuildingInputFilter>());
        EXPECT_FALSE(IsometricGridView::AreTilesHidden());
        EXPECT_TRUE(IsIslandTakingInput(game->GetStage()));
        game->Play("tap shopButton \n expect \"Homes\"");
    }

    // Declared before the game, so that it is destroyed after it. Both are optional because Begin
    // replaces them.
    std::optional<tests::TemporaryFolder> folder;
    std::optional<tests::ScriptedGame> game;
};

TEST_P(TutorialPlay, PointerAndDialogLeadThroughIt) {
    for (const char* profile : {"small-phone", "tablet"}) {
        SCOPED_TRACE(profile);
        // Only the first round proofreads; the second repeats the same way on the tablet's layout.
        Begin(profile, profile == std::string_view("small-phone"));
        ASSERT_TRUE(GetStep());
        // No step is followed by hand here: the follow inside this call leads through the whole
        // tutorial.
        ExpectFreePlayer();
        game->GetStage().CheckScreens();
    }
}

TEST_P(TutorialPlay, TheBackKeyLosesNobody) {
    InterruptEveryStep([this] { game->Play("back"); });
}

TEST_P(TutorialPlay, ALevelUpLosesNobody) {
    InterruptEveryStep([this] {
        // Gives exactly the XP that is missing, whatever level the player has reached by then.
        game->Play("give XP " + std::to_string(game->Get<XPLevel>().GetRemainingXpUntilLevelUp()) + " \n wait 1s");
    });
}

TEST_P(TutorialPlay, AJourneyToTheMapLosesNobody) {
    InterruptEveryStep([this] {
        // Leaves the island and returns through the manager, without the HUD, since the step may
        // not let the player tap the buttons for it.
        game->Get<IslandsManager>().CloseCurrentIsland();
        game->Play("wait 1s");
        game->Get<IslandsManager>().OpenIsland(IslandId::IslandA);
        game->Play("wait 1s");
    });
}

// Whoever reads from the right sees the advisor on the left, but the island as it is everywhere.
TEST(MirroredTutorial, TheAdvisorStandsBesideTheBuildingToTap) {
    Options options;
    options.profile = "tablet";
    tests::ScriptedGame game(options, tests::Tutorials::On);
    game.Play("begin");
    game.GetStage().GetGame().GetSurroundings().device.GetSettings().SwitchLanguage("Arabic", false);
    // The restart lets the screens be built in the new language. Eight steps then lead to the
    // building that the pointer shows, which the next line makes sure of.
    game.Play("restart \n begin \n follow 8 \n wait 1s");
    ASSERT_EQ(game.Get<TutorialManager>().GetActiveTutorial()->GetTutorialType(), Type::FinishConstruction);

    // The object is called "right" although it is on the left here, because its name doesn't
    // change with the mirrored layout.
    engine::SceneObject& advisor = *tests::FindInScenes<TutorialDialog>().GetObject().Find("right/character");
    ASSERT_TRUE(advisor.IsActiveInHierarchy());
    // The advisor's right edge has to lie left of the spot that the hand points at, or the advisor
    // would cover what is to be tapped.
    const auto covered = TutorialTarget(engine::RectTransform::GetOrAdd(advisor)).FindOnScreen();
    EXPECT_LT(covered->GetRight(), TutorialSight::FindPointedPlace()->x);
}

// These start the game anew for each step.
class SlowTutorialPlay : public TutorialPlay {};

TEST_P(SlowTutorialPlay, ARestartLosesNobody) {
    InterruptEveryStep([this] { game->Play("restart \n begin"); });
}

TEST_P(SlowTutorialPlay, ItCanBeSkippedAtEveryStep) {
    // Each round begins anew and goes one step further before it quits. The loop ends in the round
    // whose steps use up the tutorial, where there is nothing left to quit.
    for (int steps = 0;; ++steps) {
        SCOPED_TRACE(steps);
        Begin();
        for (int step = 0; step < steps && GetStep(); ++step) {
            game->Play("follow 1");
        }
        game->Play("wait 0.5s");
        if (!GetStep()) {
            break;
        }
        // A step that can't be quit is passed over, and the next round tries the one after it.
        if (TutorialSight::IsShown() && game->Get<TutorialManager>().GetActiveTutorial()->CanQuit()) {
            game->Play("tap quitButtons/label \n wait 0.5s \n tap \"OK\" \n wait 0.1s");
            // Quitting may lead on to the gift of the same sequence, but to no other tutorial of
            // it.
            EXPECT_TRUE(!GetStep() || GetStep()->first == Type::CraneGift);
            ExpectFreePlayer();
        }
    }
}

// A type that is added here may also need its conditions in BuildTownFor, or Begin won't find its
// tutorial due.
constexpr Type PlayedTypes[] = {Type::Start,
                                Type::UpgradeBuilding,
                                Type::Warehouse,
                                Type::CurrencyConversion,
                                Type::Expansion,
                                Type::BigWarehouse,
                                Type::OneWayRoads,
                                Type::DragRoads,
                                Type::PortalBuilding,
                                Type::BuildingVariations,
                                Type::TrainStation,
                                Type::FortuneSpinner,
                                Type::FreeTreasureChest,
                                Type::PaidTreasureChest,
                                Type::UncollectedQuests};

std::string NameTutorial(const testing::TestParamInfo<Type>& test) {
    return engine::ToText(test.param);
}

INSTANTIATE_TEST_SUITE_P(Every, TutorialPlay, testing::ValuesIn(PlayedTypes), NameTutorial);
INSTANTIATE_TEST_SUITE_P(WithGift, SlowTutorialPlay, testing::Values(Type::Expansion), NameTutorial);
// Takes minutes: run it with --gtest_also_run_disabled_tests when you have changed a tutorial.
INSTANTIATE_TEST_SUITE_P(DISABLED_Every, SlowTutorialPlay, testing::ValuesIn(PlayedTypes), NameTutorial);

} // namespace
} // namespace vtl
