/*
 * Checks the city's HUD in a running scripted game: how shown balances trail the real ones while
 * icons fly, when badges, level popups and tooltips appear, and how buttons are laid out. A gain
 * shows in its bar when its icons land, so the tests of gains wait a chosen time and compare the
 * bar with what is expected by then. Scene objects are looked up by path or type at the moment of
 * use. The last fixture fills the slots of a small screen with buttons.
 */
#include "Engine/Interface/Graphic.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Roads/RoadsManager.h"
#include "Model/Core/XPLevel/LevelUpPopupRequest.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "ScreenSupport/ScriptedGame.h"
#include "Support/FindInScenes.h"
#include "Support/Mayor.h"
#include "Views/Screens/Hud/CityButtons.h"
#include "Views/Screens/Hud/HUDView.h"
#include "Views/UI/CurrencyBars/CurrencyBarView.h"
#include "Views/UI/Flights/CurrencyAnimationSource.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"
#include "Views/UI/Flights/Flights.h"
#include "Views/UI/HUD/HUDRegion.h"
#include "Views/UI/HUD/HUDRegionUpdater.h"
#include "Views/World/CityStats/CityStatsResolver.h"
#include "Views/World/Flights/CityCurrencyAnimatorTrigger.h"
#include "Views/World/Flights/CurrencyAnimationSpawner.h"
#include "Views/World/HUD/CraneBarView.h"
#include "Views/World/HUD/HUDSlots.h"
#include "Views/World/HUD/LevelBarView.h"
#include "Views/World/HUD/UnlockableFeatureXPLevelRequirementButton.h"

#include <gtest/gtest.h>

#include <functional>

namespace {

using tests::FindInScenes;
using namespace vtl;

// The fixture is the game itself, so tests call Play and Get directly. The ScriptedGame base is
// complete before the constructor's body runs the first script, which switches the tutorials off.
class HUDTest : public testing::Test, public tests::ScriptedGame {
protected:
    explicit HUDTest(Options options = {}) : ScriptedGame(std::move(options)) { Play("begin \n tutorials off"); }

    template <class T = engine::Component>
    static T& InHUD(std::string_view path) {
        // Finds the object below the HUD by path and then the component on it. The default T
        // accepts any component, which is enough when only the object is wanted, as in IsShown.
        return *engine::Ref<T>(
            engine::Ref<engine::SceneObject>(FindInScenes<HUDView>().GetObject().Find(path))->GetComponent<T>());
    }
    static bool IsShown(std::string_view path) { return InHUD(path).GetObject().IsActiveInHierarchy(); }
    static std::int64_t GetShownCash() { return InHUD<CurrencyBarView>("cashBar").GetShownValue(); }
    static bool IsHUDLocked() {
        return FindInScenes<InputDisableRequestHandler>().IsDisabled(InputHandlerFlags::DefaultHUD);
    }

    void Earn(const Currencies& currencies, int icons = 1) {
        Get<Balance>().EarnCurrencies(currencies, CurrenciesEarnedReason::Quest, GameContext::Default,
                                      FlyingCurrenciesData::WithIcons(icons));
    }
    void EarnLevel(int level, int icons = 1) {
        auto& xpLevel = Get<XPLevel>();
        // Earns just the difference to the level's threshold: with 30 XP and a threshold of 100 it
        // would be 70. The level therefore has to lie above the current one.
        Earn(Currency::XPCurrency(xpLevel.GetProperties().GetXpRequiredForLevel(level) - xpLevel.GetCurrentXP()),
             icons);
    }
    // 0 unless the popup of a level is on top.
    int GetCelebratedLevel() {
        const auto request = std::dynamic_pointer_cast<LevelUpPopupRequest>(Get<PopupManager>().GetTopPopupRequest());
        return request ? request->GetXPLevelProperties().GetLevel() : 0;
    }
};

TEST_F(HUDTest, AGainCountsWhenItsLastIconLandsAndALossAtOnce) {
    Earn(Currency::CashCurrency(500), 12);
    Play("wait 1.5s");
    // The game starts with 1000 cash. After 1.5s the last of the 12 icons is still on its way, so
    // the bar hasn't moved.
    EXPECT_EQ(GetShownCash(), 1000);
    Get<Balance>().SpendCurrencies(Currency::CashCurrency(300), CurrenciesSpentReason::Unknown, GameContext::Default);
    Play("wait 0.2s");
    EXPECT_LT(GetShownCash(), 1000);
    // 1000 + 500 - 300 = 1200: the loss was shown while the gain was still flying, and both are in
    // the final value.
    Play("expect \"1,200\"");

    Earn(Currency::CashCurrency(50), 0);
    Play("wait 0.6s");
    EXPECT_EQ(GetShownCash(), 1250);
}

TEST_F(HUDTest, TheIconsOfSeveralCurrenciesFollowEachOther) {
    CityCurrencyAnimatorTrigger trigger(GetStage().GetGame());
    std::string flights;
    trigger.TriggeredEvent.Subscribe(
        [&](const FlyingObjectData& data) { flights += fmt::format("{:.1f}:{} ", data.delay, data.value); });
    Earn({Currency::CashCurrency(500), Currency::GoldCurrency(20)}, 3);
    Earn(Currency(CurrencyType::Crane, 2), 5);
    // Icons leave 0.1s apart, and the last one of a currency carries its whole amount while the
    // others carry 0. Gold continues at 0.3 where cash stopped at 0.2. The second call starts
    // again from 0.0, and its 2 cranes get two icons although five were asked for.
    EXPECT_EQ(flights, "0.0:0 0.1:0 0.2:500 0.3:0 0.4:0 0.5:20 0.0:0 0.1:2 ");
}

TEST_F(HUDTest, IconsTakeOffWhereSomethingWasEarnedAlsoOnceThatIsGone) {
    auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
    auto& layer = FindInScenes<CurrencyAnimationSpawner>().GetObject();
    for (const auto& [gain, icons] :
         {std::pair(Currency::CashCurrency(500), 5), {Currency(CurrencyType::SilverKey, 1), 1}}) {
        struct : engine::Subscriber {
        } earner;
        auto& balloon = templates.Instantiate("overlays/walker-balloon", layer);
        balloon.GetTransform().SetPosition({-3, -2, 0});
        balloon.GetComponent<CurrencyAnimationSource>()->Initialize(earner);
        Get<Balance>().EarnCurrencies(gain, CurrenciesEarnedReason::Quest, GameContext::Default,
                                      {.earnSource = &earner});
        // The balloon goes right after the gain and before the script plays on, so the place of
        // take-off has to be known by then.
        balloon.Destroy();

        std::map<const FlyingCurrency*, engine::Vector2> starts;
        // Samples positions for 20 * 0.03s = 0.6s, which leaves time for icons that start one
        // after another. try_emplace keeps the first position seen of each icon, close to where it
        // took off.
        for (int i = 0; i < 20; ++i) {
            for (const auto* icon : engine::Application::Get().GetScenes().FindComponents<FlyingCurrency>()) {
                if (icon->IsActiveAndEnabled()) {
                    starts.try_emplace(icon, icon->GetTransform().GetPosition().GetXY());
                }
            }
            Play("wait 0.03s");
        }
        EXPECT_EQ(int(starts.size()), icons);
        for (const auto& [icon, start] : starts) {
            EXPECT_LT((start - starts.begin()->second).GetLength(), 60) << "the middle is far";
        }
        Play("wait 3s");
    }
}

TEST_F(HUDTest, TheShownBalanceEndsRightWhateverInterruptsAFlight) {
    const HUDRegionHideRequest hideAll(HUDRegionHideRequestSource::Dialog, HUDRegionFlags::All);
    auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
    // A second cash bar with a finder of its own gives the flights a target that can be reset and
    // destroyed without touching the HUD's own bar.
    auto& copy = templates.Instantiate<CurrencyBarView>("currencies/bar", FindInScenes<HUDView>().GetObject());
    auto& finder = copy.GetObject().AddComponent<CurrencyAnimatorTargetFinder>();
    copy.Initialize(CurrencyType::Cash, Get<Balance>());
    finder.RegisterDynamicCurrencyAnimationTarget(copy);
    finder.Initialize();
    FindInScenes<HUDView>().GetTargetFinder().Initialize(); // now it is asked second

    // The order matters. The copy has to begin anew before it is destroyed, and the HUD has to be
    // hidden before it can come back. The captures are by reference, so each step acts on what the
    // earlier ones left.
    const std::pair<const char*, std::function<void()>> interruptions[] = {
        {"a bar begins anew", [&] { copy.Initialize(CurrencyType::Cash, Get<Balance>()); }},
        {"the target goes", [&] { copy.GetObject().Destroy(); }},
        {"the HUD hides", [&] { FindInScenes<HUDRegionUpdater>().RequestHide(hideAll, true); }},
        {"the HUD comes back", [&] { FindInScenes<HUDRegionUpdater>().RequestShow(hideAll, false); }},
        {"the app pauses", [&] { Play("away 20s"); }},
        {"the icons are switched off",
         [&] {
             FindInScenes<CurrencyAnimationSpawner>().GetObject().SetActive(false);
             Earn(Currency::CashCurrency(1));
             FindInScenes<CurrencyAnimationSpawner>().GetObject().SetActive(true);
         }},
    };
    for (const auto& [what, interrupt] : interruptions) {
        Earn(Currency::CashCurrency(100), 1);
        Earn(Currency::CashCurrency(10), 6);
        Play("wait 0.3s");
        interrupt();
        Play("wait 2.2s");
        EXPECT_EQ(Flights::Get().GetAmountUnderWay(CurrencyType::Cash), 0) << what;
        // A hidden bar isn't compared. Its value is checked in the next round, when the HUD is
        // back.
        if (IsShown("cashBar")) {
            EXPECT_EQ(GetShownCash(), Get<Balance>().GetValue(CurrencyType::Cash)) << what;
        }
    }
}

TEST_F(HUDTest, CranesBuildingsAndRoadsShowWhenTheyLand) {
    Earn(Currency(CurrencyType::Crane24h, 1));
    Get<BuildingWarehouseManager>().SaveBuilding(tests::Mayor(GetStage().GetGame()).GetKind("cottage"), 0, 0, true,
                                                 BuildingObtainSource::Gift);
    Get<RoadsManager>().UnlockRoadType(RoadType::Railroad);
    Play("wait 0.5s");
    // Three cranes are shown until the icon lands, then the fourth. The badges of the warehouse
    // and the roads wait in the same way, although both managers were given their new entry at the
    // start.
    EXPECT_EQ(FindInScenes<HUDView>().Get<CraneBarView>().GetShownValue(), 3);
    EXPECT_FALSE(IsShown("warehouseButton/badge") || IsShown("roadsButton/badge"));
    Play("wait 1s");
    EXPECT_EQ(FindInScenes<HUDView>().Get<CraneBarView>().GetShownValue(), 4);
    EXPECT_TRUE(IsShown("warehouseButton/badge") && IsShown("roadsButton/badge"));

    Play("tap craneBar \n expect \"Hired crane 1\"");
    Get<BuildingWarehouseManager>().RemoveBuilding(Get<BuildingWarehouseManager>().GetNewBuildings().front());
    Get<RoadsManager>().RoadTypeSeen(RoadType::Railroad);
    Play("wait 0.5s");
    EXPECT_FALSE(IsShown("warehouseButton/badge") || IsShown("roadsButton/badge"));
}

TEST_F(HUDTest, TwoLevelsAtOnceAreCelebratedInTurnWhileTheHUDTakesNoInput) {
    EarnLevel(3);
    // One gain passes two thresholds. Level 3 has to wait until the popup of level 2 is closed,
    // each level counts as rewarded after its own back, and the HUD stays locked in between.
    for (const int level : {2, 3}) {
        EXPECT_TRUE(IsHUDLocked());
        Play("wait 2.5s");
        ASSERT_EQ(GetCelebratedLevel(), level);
        Play("back \n wait 0.5s");
        EXPECT_EQ(Get<XPLevel>().GetLastRewardedLevel(), level);
    }
    EXPECT_FALSE(IsHUDLocked());
    Play("tap settingsButton \n expect \"Music\"");
}

TEST_F(HUDTest, ALevelWhosePopupWasDroppedOrClosedByTheGameIsShownAgain) {
    // The error popup comes first, so the level's popup waits behind it and is dropped from there.
    // In the second round it is the one on the screen and gets closed. Both times it has to be
    // requested again, since the level is marked as rewarded when the player closes the popup, not
    // the game.
    Get<PopupManager>().RequestSinglePopup(GenericPopupRequest::PellorErrorPopup());
    EarnLevel(2, 0);
    for (int time = 0; time < 2; ++time) {
        Play("wait 1.5s");
        ASSERT_TRUE(Get<PopupManager>().IsPopupRequested<LevelUpPopupRequest>());
        Get<PopupManager>().CloseAllPopups(true);
    }
    Play("wait 1.5s");
    ASSERT_EQ(GetCelebratedLevel(), 2);
    Play("back \n wait 1s");
    EXPECT_EQ(Get<XPLevel>().GetLastRewardedLevel(), 2);
    EXPECT_FALSE(IsHUDLocked());
}

TEST_F(HUDTest, OnlyTheFirstLackHasTheSignAndItsTapsGoFromWarningToMeaningToNothing) {
    Get<GameState>().AddGlobalHousing(40);
    Play("expect \"0/40\"");
    EXPECT_TRUE(IsShown("happinessBar/warningIcon"));
    EXPECT_FALSE(IsShown("housingBar/warningIcon"));

    // The three taps go through one cycle: the warning with its help, the meaning without it, and
    // then no tooltip.
    Play("tap happinessBar/valueText \n expect \"Show me\"");
    Play("tap happinessBar/valueText \n expect \"The happier\" \n expect no \"Show me\"");
    Play("tap happinessBar/valueText \n wait 0.5s");
    EXPECT_FALSE(IsShown("happinessBar/tooltip"));

    Get<GameState>().AddGlobalHappiness(20);
    Play("expect housingBar/warningIcon");
    EXPECT_FALSE(CityStatsResolver::TryResolveCityStatsWarning(GetStage().GetGame(), Get<GameState>(),
                                                               GameContext::Default, BuildingType::Community));
}

TEST_F(HUDTest, HelpIsOnlyAskedForIfABuildingLacksSomething) {
    Get<GameState>().AddGlobalHousing(10);
    Play("tap housingBar/valueText \n expect \"People are moving in\" \n expect no \"Show me\"");
    // Two more taps finish the cycle of three, so the next tap starts with the warning again.
    Play("tap housingBar/valueText \n tap housingBar/valueText \n wait 0.5s");

    tests::Mayor(GetStage().GetGame()).Build("cottage", GridIndex{28, 28}); // far from any road
    Play("tap housingBar/valueText \n expect \"need a hand\" \n expect \"Show me\"");
}

TEST_F(HUDTest, WhatWasExplainedOnTheMapIsGoneOnTheIsland) {
    Play("tap mapButton \n expect \"Windy Heights\" \n wait 3s \n tap jobsBar \n expect \"Jobs that are taken\"");
    Play("tap \"Sunrise Island\" \n wait 2s");
    EXPECT_FALSE(IsShown("jobsBar/tooltip"));
}

TEST_F(HUDTest, AHUDInWhichNothingChangesRebuildsNothing) {
    Earn({Currency::CashCurrency(5), Currency::XPCurrency(1)});
    Get<GameState>().AddGlobalHousing(40);
    // Flights and counting bars have to come to rest first, since they change meshes and
    // transforms by themselves.
    Play("wait 3s");
    std::vector<engine::Graphic*> graphics;
    FindInScenes<HUDView>().GetObject().CollectComponents(graphics);
    const auto getVersions = [&] {
        std::vector<unsigned> versions;
        for (const auto* graphic : graphics) {
            versions.insert(versions.end(), {graphic->GetMeshVersion(), graphic->GetTransform().GetVersion()});
        }
        return versions;
    };
    const auto before = getVersions();
    Play("wait 2s");
    EXPECT_EQ(getVersions(), before);
}

class LockedButton : public UnlockableFeatureXPLevelRequirementButton {
public:
    using UnlockableFeatureXPLevelRequirementButton::FollowRequirement;
    void OnClicked() override { ++clicks; }

    int clicks = 0;
};

TEST_F(HUDTest, AFeatureShowsItsButtonWhenItIsNextAndTakesTapsWhenItIsOpen) {
    auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
    auto& object = templates.Instantiate("hud/feature-button", InHUD("left").GetObject());
    object.SetName("lockedButton");
    templates.Instantiate("hud/level-lock", *object.Find("body"));
    auto& button = object.AddComponent<LockedButton>();
    button.Initialize(FindInScenes<HUDView>());
    UnlockableFeatureXPLevelManager features(Get<XPLevel>());
    // Isn't handed to the button, but stands ahead of its requirement among the features: level 3
    // becomes the next one only when level 2 is reached.
    const UnlockableFeatureXPLevelRequirement earlier(features, Get<XPLevel>(), 2);
    UnlockableFeatureXPLevelRequirement requirement(features, Get<XPLevel>(), 3);
    button.FollowRequirement(requirement, Localization::Literal("Circus"), Localization::Literal("Comes to town."));

    Play("expect no lockedButton \n level 2 \n wait 1s \n tap lockedButton \n expect \"Comes to town\"");
    EXPECT_EQ(button.clicks, 0);
    Play("level 3 \n wait 1s \n expect no lockedButton/levelIcon \n tap lockedButton");
    EXPECT_EQ(button.clicks, 1);
}

class CrowdedHUDTest : public HUDTest {
protected:
    CrowdedHUDTest() : HUDTest({.profile = "small-phone"}) {}

    static bool DoOverlap(const engine::Rect& a, const engine::Rect& b) {
        // Strict comparisons, so rectangles that merely share an edge don't overlap: with x 0 and
        // width 10 against x 10, the test 10 < 10 fails.
        return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
    }
    static void FillSlot(std::string_view path, std::string_view templateName, int count) {
        auto& slot = InHUD<HUDSlot>(path).GetObject();
        const auto isOn = [](const auto& child) {
            return child->IsActive() && child->template GetComponent<HUDRegion>();
        };
        // Starts at the number of children that are on and carry a region, so only the missing
        // ones are added. With 3 there already, a count of 7 adds the numbers 3 to 6. A slot that
        // has enough is left alone.
        for (auto i = std::ranges::count_if(slot.GetChildren(), isOn); i < count; ++i) {
            auto& button =
                engine::Application::Get().GetService<engine::TemplateLibrary>().Instantiate(templateName, slot);
            button.SetName(fmt::format("{}{}", path, i));
        }
    }
};

TEST_F(CrowdedHUDTest, WithEveryButtonOnThreeQuartersStayFreeAndAllCanBeReached) {
    FillSlot("left", "hud/timed-button", 27);
    FillSlot("right", "hud/tool-button", 7);
    FillSlot("bottomLeft", "hud/button", 4);
    FillSlot("bottomRight", "hud/button", 3);
    Play("wait 0.5s");

    std::vector<HUDRegion*> regions;
    FindInScenes<HUDView>().GetObject().CollectComponents(regions);
    const auto screen = InHUD<engine::RectTransform>("hud").GetWorldRect();
    std::vector<engine::Rect> taken{InHUD<engine::RectTransform>("moreButton").GetWorldRect()};
    for (const HUDRegion* region : regions) {
        const auto rect = region->GetObject().GetComponent<engine::RectTransform>()->GetWorldRect();
        if (region->IsVisible() && region->GetHudRegionType() != HUDRegionType::HUDIAPButtons &&
            DoOverlap(rect, screen)) {
            EXPECT_TRUE(std::ranges::none_of(taken, [&](const auto& other) { return DoOverlap(other, rect); }))
                << region->GetObject().GetName();
            taken.push_back(rect);
        }
    }
    float area = 0;
    for (const auto& rect : taken) {
        area += rect.width * rect.height;
    }
    // The rectangles in the list are expected not to overlap, so their areas can simply be added
    // up; less than 0.25 leaves three quarters of the screen free.
    EXPECT_LT(area / (screen.width * screen.height), 0.25f);

    for (int i = 9; i < 27; ++i) {
        // The buttons turn over in pages of four while left4 stays: 9 to 12, 13 to 16 and so on.
        // (i - 5) % 4 is 0 at 9, 13, 17, 21 and 25, the first of each page. One more tap after 26
        // wraps around to the page of left5.
        if ((i - 5) % 4 == 0) {
            Play("tap moreButton");
        }
        Play(fmt::format("expect left{} \n expect left4", i));
    }
    Play("tap moreButton \n expect left5 \n expect no left26");
}

} // namespace
