/*
 * Plays on an island that is shown, changes the model through the mayor, the balance or the script
 * commands of Play, and checks what the views make of it: icons, signs, underlays, materials,
 * smoke and flights. The fixture goes from a building to its view, joins the names of its icons
 * into a string and asks whether a named part is active. The switches for level icons and hidden
 * tiles are static and act on all views at once, also on those built later. Where a view catches
 * up later, the case waits a moment before it looks.
 */
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/TemplateBuilder.h"
#include "Engine/Scene/TemplateReader.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/Sales/BuildingSaleEvent.h"
#include "Model/World/Buildings/LandmarkBuilding.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Profit/CommercialBuilding.h"
#include "Model/World/Profit/CurrencyConverter.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Model/World/Tiles/Scenery.h"
#include "Model/World/Trains/TrainAgent.h"
#include "Model/World/Trains/TrainRegistration.h"
#include "Model/World/Trains/TrainStationBuilding.h"
#include "ScreenSupport/ShownIsland.h"
#include "Views/UI/Flights/Flights.h"
#include "Views/World/BuildingComponents/LaunchPlatformTweener.h"
#include "Views/World/BuildingComponents/VFXBuildingViewComponent.h"
#include "Views/World/Grid/IsometricProjection.h"
#include "Views/World/Overlays/GridTileIconManager.h"
#include "Views/World/Overlays/OverlayManager.h"
#include "Views/World/Plings/PlingManager.h"
#include "Views/World/Tiles/BuildingUnderlay.h"
#include "Views/World/Tiles/LandmarkBuildingView.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

class BuildingViewTest : public testing::Test, public tests::ShownIsland {
protected:
    BuildingView& Of(const AnyBuilding& building) { return ViewOf<BuildingView>(building); }

    // All that it has, also those that give way to a more important one.
    std::string GetIcons(const AnyBuilding& building) {
        // The names come in the order of the enum with a space between them, so a case can compare
        // the whole string or just its beginning or end.
        std::string icons;
        for (const GridTileIconType type : engine::EnumValues<GridTileIconType>()) {
            if (Of(building).GetObject().GetComponent<GridTileIconManager>()->FindIcon(type)) {
                icons += (icons.empty() ? "" : " ") + engine::ToText(type);
            }
        }
        return icons;
    }

    bool Shows(const AnyBuilding& building, std::string_view part) {
        // A part that doesn't exist counts as not shown, and so does one whose parent is switched
        // off.
        const engine::SceneObject* object = Of(building).GetObject().Find(part);
        return object && object->IsActiveInHierarchy();
    }

    // With true the upgrade is complete on return, and loops may call this again without waiting.
    // With false it takes its time and shows a progress overlay.
    static void Upgrade(AnyBuilding& building) { building.StartUpgrade(Currency::CashCurrency(1), true); }
};

TEST_F(BuildingViewTest, AShopShowsEachStageOfItsLife) {
    GetMayor().Build("cottage", {{19, 25}});
    // Buy starts a real construction, unlike Build, which yields a finished building. While it
    // lasts the overlay stands in for the hidden picture.
    AnyBuilding& shop = *GetMayor().Buy("bakery", {{25, 27}});
    EXPECT_EQ(GetIcons(shop), "ProgressOverlay");
    EXPECT_TRUE(Of(shop).GetRendererGroup().IsHidden());

    Play("wait 7s");
    EXPECT_EQ(GetIcons(shop), "OpeningBannerOverlay");
    EXPECT_FALSE(Of(shop).GetRendererGroup().IsHidden());
    // The press on the banner opens the shop, and only then does it complain about what it lacks.
    shop.OnPressed();
    EXPECT_EQ(GetIcons(shop), "MissingRoadBalloon NoEmployeesBalloon");

    // Two tiles nearer it has its road. Employees and the first profit take a while, hence the
    // long limit.
    GetMayor().GetIsland().MoveBuilding(shop, {25, 25}, false);
    GetStage().WaitUntil([&] { return GetIcons(shop).find("ProfitBalloon") != std::string::npos; }, 60);
    Play("begin");
    // Read just before the tap, so that the comparison sees nothing but the collected profit.
    const auto cash = Get<Balance>().GetValue(CurrencyType::Cash);
    Play("tap bakery \n wait 0.1s");
    EXPECT_GT(Get<Balance>().GetValue(CurrencyType::Cash), cash);
    // Looked at a tenth of a second after the tap, while the building is still stretched by it.
    EXPECT_GT(Of(shop).GetRendererGroup().GetTransform().GetLocalScale().y, 1.02f);
    EXPECT_EQ(GetIcons(shop).find("Profit"), std::string::npos);

    shop.StartUpgrade(Currency::CashCurrency(1), false);
    // Just the end is compared, as other icons may come first.
    EXPECT_TRUE(GetIcons(shop).ends_with("UpgradeArrowIcon ProgressOverlay"));

    AnyBuilding& locked = GetMayor().Build("cottage", {{29, 25}});
    locked.SetLocked();
    // A lock replaces all other icons, and the building is veiled.
    EXPECT_EQ(GetIcons(locked), "LockBalloon");
    EXPECT_EQ(Of(locked).GetSpriteRenderer().GetMaterial()->shading, engine::Shading::Veiled);
}

TEST_F(BuildingViewTest, ABalloonIsNarrowWhereItsTailIs) {
    AnyBuilding& locked = GetMayor().Build("cottage", {{25, 25}});
    locked.SetLocked();
    const auto* balloon =
        Of(locked).GetObject().GetComponent<GridTileIconManager>()->FindIcon(GridTileIconType::LockBalloon);
    const auto& area = *balloon->GetObject().GetComponent<engine::Graphic>();
    const engine::Rect rect = area.GetRectTransform().GetRect();
    // A point 5 units above the lower edge, where just the tail is left.
    const float middle = rect.GetCenter().x, tip = rect.y + 5;
    EXPECT_TRUE(area.Contains(rect.GetCenter()) && area.Contains({middle, tip}));
    // The body fills the rectangle almost to its side, so the narrowness below isn't simply a
    // smaller area.
    EXPECT_TRUE(area.Contains({rect.x + 2, rect.GetCenter().y}));
    // Beside the tail the rectangle goes on but the balloon doesn't, so a tap there must reach
    // what lies behind it.
    EXPECT_FALSE(area.Contains({middle - 20, tip}) || area.Contains({middle + 20, tip}));
}

TEST_F(BuildingViewTest, WhoAsksForLevelsSeesSignsThatOfferUpgradesFromLevelTenAndTellOfTheLastOne) {
    AnyBuilding& home = GetMayor().Build("cottage", {{25, 25}});
    AnyBuilding& best = GetMayor().Build("cottage", {{20, 25}});
    // Raised to its last level first, since such a building has a sign of its own kind.
    while (best.CanUpgrade()) {
        Upgrade(best);
    }
    Play("level 9 \n begin");
    EXPECT_FALSE(Shows(best, "upgradeSign"));
    BuildingView::ToggleLevelIcons(true);
    // Below level ten a building that could be upgraded stays without a sign, while the one at its
    // maximum has it.
    EXPECT_FALSE(Shows(home, "upgradeSign"));
    EXPECT_TRUE(Shows(best, "upgradeSign"));
    // Neither of the two roots for upgradable buildings may show on the last sign.
    EXPECT_FALSE(Shows(best, "level0Root") || Shows(best, "upgradedRoot"));
    EXPECT_EQ(Of(best).GetSpriteRenderer().GetSprite()->name, "city/cottage-3");

    Play("level 10 \n begin");
    EXPECT_TRUE(Shows(home, "level0Root"));
    // The same sign changes from its first form to the upgraded one, without being asked for
    // again.
    Upgrade(home);
    EXPECT_TRUE(Shows(home, "upgradedRoot"));

    EXPECT_TRUE(GetIcons(home).starts_with("BuildingLevelBalloon"));
    // Each of the three ways opens a mode in which the signs would be in the way. They must come
    // back when it is closed, after a second for the closing.
    for (const std::string_view way : {"tap photoButton", "tap roadsButton", "hold cottage"}) {
        Play(way);
        EXPECT_FALSE(Shows(home, "upgradeSign") || Shows(best, "upgradeSign")) << way;
        Play("tap closeButton \n wait 1s");
        EXPECT_TRUE(Shows(home, "upgradeSign") && Shows(best, "upgradeSign")) << way;
    }
}

TEST_F(BuildingViewTest, TheBalloonOfAnUpgradeKnowsWhatASaleBringsWithinReach) {
    AnyBuilding& home = GetMayor().Build("cottage", {{25, 25}});
    BuildingView::ToggleLevelIcons(true);
    // Looks the balloon up anew on each call, so no reference to an older one is kept.
    const auto getColor = [&] {
        const auto* balloon =
            Of(home).GetObject().GetComponent<GridTileIconManager>()->FindIcon(GridTileIconType::BuildingLevelBalloon);
        return balloon->GetObject().Find("body")->GetComponent<engine::UIImage>()->GetColor();
    };
    auto& balance = Get<Balance>();
    const auto payable = getColor();
    // Leaves exactly one less than the upgrade costs. With 1000 in cash and a cost of 300, 701 are
    // spent and 299 remain.
    const auto tooMuch = balance.GetValue(CurrencyType::Cash) - home.GetTimedUpgradeCost().GetValue() + 1;
    balance.SpendCurrencies(Currency::CashCurrency(tooMuch), CurrenciesSpentReason::Unknown, GameContext::Default, {});
    EXPECT_NE(getColor(), payable);

    const auto now = AntiCheatDateTime::GetUtcNow();
    // Half off from this moment for a day. In the example the cost falls to 150, which the 299
    // cover. Dividing a Decimal matters: 1 / 2 in whole numbers would be 0.
    Get<LiveOps>().GetLiveOpsEventsManager().AddLiveOpsEvent(std::make_shared<UpgradeSaleEvent>(
        LiveOpsEventSchedule{1, now, now.AddDays(1)}, Get<LiveOpsEventDependencies>(), UpgradeSaleBuildingType::Cash,
        BuildingDiscountType::PurchasePrice, engine::Decimal(1) / 2));
    Play("wait 0.1s");
    EXPECT_EQ(getColor(), payable);
}

TEST_F(BuildingViewTest, OneBalloonSpeaksForNeighboursThatWantTheSame) {
    const auto build = [&](GridIndex tile) -> AnyBuilding& {
        AnyBuilding& bench = GetMayor().Build("parkBench", {tile});
        // The icon is set by hand, as a bench has no need of employees. Having an icon and showing
        // it are two things, and this case is about the second.
        Of(bench).GetObject().GetComponent<GridTileIconManager>()->SetIcon(GridTileIconType::NoEmployeesBalloon);
        return bench;
    };
    const auto speaks = [&](const AnyBuilding& bench) {
        const auto& icons = *Of(bench).GetObject().GetComponent<GridTileIconManager>();
        return icons.FindIcon(GridTileIconType::NoEmployeesBalloon)->IsVisible();
    };
    // Two tiles apart counts as neighbours here, the third bench is out of reach.
    AnyBuilding &first = build({25, 25}), &beside = build({23, 25}), &far = build({17, 17});
    EXPECT_TRUE(speaks(first) && speaks(far));
    EXPECT_FALSE(speaks(beside));

    const auto move = [&](AnyBuilding& bench, GridIndex tile) {
        GetMayor().GetIsland().MoveBuilding(bench, tile, false);
        Play("wait 0.1s");
    };
    // Next to a bench that already speaks, the newcomer falls silent, and the one it left behind
    // has to speak for itself.
    move(first, {17, 19});
    EXPECT_TRUE(speaks(beside) && speaks(far) && !speaks(first));
    move(first, {25, 25});
    // Coming back doesn't restore the old order: whoever speaks at the moment keeps the word.
    EXPECT_TRUE(speaks(beside) && !speaks(first)) << "They take it from one another.";
    // The speaker is gone, so the silent neighbour must take over.
    beside.Destroy();
    Play("wait 0.1s");
    EXPECT_TRUE(speaks(first));
}

TEST_F(BuildingViewTest, AProfitArrivesInPiecesThatAddUp) {
    AnyBuilding& shop = GetMayor().Build("bakery", {{25, 25}});
    Play("begin \n wait 3s"); // the starting money has landed
    // 821 is a prime number and can't be split into equal whole pieces, so a lost remainder would
    // show in the sums.
    Get<Balance>().EarnCurrencies(Currency::CashCurrency(821), CurrenciesEarnedReason::Unknown, GameContext::Default,
                                  {.earnSource = &shop});
    const auto getUnderWay = [] { return Flights::Get().GetAmountUnderWay(CurrencyType::Cash); };
    EXPECT_EQ(getUnderWay(), 821);
    Play("wait 1.15s");
    // Some pieces have landed and some are still flying; after another second nothing may be left.
    EXPECT_GT(getUnderWay(), 0);
    EXPECT_LT(getUnderWay(), 821);
    Play("wait 1s");
    EXPECT_EQ(getUnderWay(), 0);
}

TEST_F(BuildingViewTest, AShopThatConvertsOffersNoUpgrade) {
    auto& shop = GetMayor().Build<CommercialBuilding>("bakery", {{25, 25}});
    Play("level 12 \n begin");
    BuildingView::ToggleLevelIcons(true);
    // Without a sign at this point the check after the start of the conversion would prove
    // nothing.
    ASSERT_TRUE(Shows(shop, "upgradeSign"));
    CurrencyConverter& converter = shop.GetCurrencyConverter();
    // The sign has to go at once; after the cancellation it may take a moment to return.
    converter.StartCurrencyConversion(converter.GetAvailableCurrencyConversions().front());
    EXPECT_FALSE(Shows(shop, "upgradeSign"));
    converter.GetCurrencyConversionProcess()->Cancel();
    Play("wait 0.1s");
    EXPECT_TRUE(Shows(shop, "upgradeSign"));
}

TEST_F(BuildingViewTest, UnderTheMagnifyingGlassLotsAndReachShowInsteadOfBuildingsAndTrains) {
    auto& landmark = GetMayor().Build<LandmarkBuilding>("lighthouse", {{25, 25}});
    auto& station = GetMayor().Build<TrainStationBuilding>("villageStation", {{20, 22}});
    // The island has its chests from the beginning, so one is looked up by its type instead of
    // being built.
    const auto& chest = *GetGridView().GetIsometricGrid().FindGridObject(
        [](const IGridObject& object) { return dynamic_cast<const ExpansionChest*>(&object) != nullptr; });
    const engine::SceneObject& sparks = *ViewOf<GridTileView>(chest).GetObject().Find("sparks");
    // A locked chest doesn't sparkle. The last part of the case depends on this.
    ASSERT_FALSE(sparks.IsActive());
    IsometricGridView::SetTilesHidden(true);
    // Built while the tiles are already hidden, to see that a new view takes over the current
    // state.
    AnyBuilding& villa = GetMayor().Build("villa", {{29, 29}});

    EXPECT_TRUE(Of(villa).GetRendererGroup().IsHidden());
    const auto& plings = engine::Application::Get().GetScenes().FindComponent<OverlayManager>()->GetPlingParent();
    EXPECT_FALSE(plings.IsActive());
    const engine::Transform& lot = Of(villa).GetObject().Find("underlay")->GetTransform();
    EXPECT_TRUE(Shows(villa, "underlay"));
    // Slightly less than the 3 tiles of the lot, so that a narrow gap remains to the next one.
    EXPECT_FLOAT_EQ(lot.GetLocalScale().x, 2.95f);
    // The middle of a lot of 3 by 3 tiles.
    EXPECT_EQ(lot.GetLocalPosition(), (engine::Vector3{0, 75, 0}));
    EXPECT_TRUE(Shows(landmark, "boostUnderlay"));
    EXPECT_EQ(Of(landmark).GetObject().Find("boostUnderlay")->GetTransform().GetLocalScale().x,
              float(landmark.GetBoostedArea().size.u));
    const auto getMarkedTiles = [&](const AnyBuilding& building, std::string_view underlay) {
        const auto* mark = Of(building).GetObject().Find(underlay)->GetComponentInChildren<engine::SpriteRenderer>();
        // The drawn width divided by that of one tile. The scale alone wouldn't reveal a sprite
        // that isn't one tile wide to begin with.
        return mark->GetBounds().width / IsometricProjection::ElementSize.x;
    };
    EXPECT_NEAR(getMarkedTiles(villa, "underlay"), 3, 0.1);
    EXPECT_NEAR(getMarkedTiles(landmark, "boostUnderlay"), landmark.GetBoostedArea().size.u, 0.1);
    // The train is hidden along with the buildings, although it is no part of the station's view.
    EXPECT_TRUE(station.GetTrainRegistration()->GetHeadSection()->IsHidden());

    IsometricGridView::SetTilesHidden(false);
    EXPECT_FALSE(Of(villa).GetRendererGroup().IsHidden() || Shows(villa, "underlay") ||
                 Shows(landmark, "boostUnderlay"));
    EXPECT_FALSE(station.GetTrainRegistration()->GetHeadSection()->IsHidden());
    // Showing the tiles again must not simply switch on every part that could have been hidden.
    EXPECT_FALSE(sparks.IsActive()) << "A locked chest looks like one that can be opened.";
    // Hiding a single station takes its train along as well, without the switch for all tiles.
    GetGridView().HideGridObject(station);
    EXPECT_TRUE(station.GetTrainRegistration()->GetHeadSection()->IsHidden());
}

TEST_F(BuildingViewTest, ALandmarkLetsWhatItBoostsGlowNowAndThen) {
    GetMayor().Build("lighthouse", {{25, 25}});
    AnyBuilding& near = GetMayor().Build("cottage", {{23, 25}});
    AnyBuilding& far = GetMayor().Build("cottage", {{17, 17}});
    const auto glows = [&](const AnyBuilding& building) {
        // The glow needs a material of its own, so the shading tells whether it is on.
        return Of(building).GetSpriteRenderer().GetMaterial()->shading == engine::Shading::AddedColor;
    };
    ASSERT_TRUE(GetStage().WaitUntil([&] { return glows(near); }, 25));
    Play("wait 2s");
    // Two seconds in, the colour has reached its far end; the other building, outside the boosted
    // area, is untouched.
    EXPECT_NEAR(Of(near).GetSpriteRenderer().GetColor().b, LandmarkBuildingView::ToColor.b, 0.02);
    EXPECT_FALSE(glows(far));
    // After a little more than four seconds in all, both material and colour have to be back, or
    // the building would keep a tint.
    Play("wait 2.1s");
    EXPECT_FALSE(glows(near));
    EXPECT_EQ(Of(near).GetSpriteRenderer().GetColor(), engine::Color::White);
}

TEST_F(BuildingViewTest, AFactorySmokesOnlyWhileItHasARoad) {
    AnyBuilding& factory = GetMayor().Build("toyFactory", {{25, 29}});
    const auto& smoke = *Of(factory).GetObject().GetComponentInChildren<VFXBuildingViewComponent>();
    const auto& particles = *smoke.GetObject().GetComponent<engine::ParticleSystem>();
    EXPECT_FALSE(smoke.IsPlaying());
    GetMayor().GetIsland().MoveBuilding(factory, {25, 26}, false);
    // Particles come out some time after the smoke has begun, so they are waited for.
    EXPECT_TRUE(GetStage().WaitUntil([&] { return particles.HasParticles(); }, 25));
    // Drawn above the building's own picture, or it would vanish behind the factory.
    EXPECT_GT(smoke.GetObject().GetComponent<engine::Renderer>()->GetSortingOrder(),
              Of(factory).GetSpriteRenderer().GetSortingOrder());
    // Drawing with no road type erases the stretch the factory depends on, and the smoke stops at
    // once.
    GetMayor().DrawRoad({{22, 23}, {26, 23}}, RoadType::None);
    EXPECT_FALSE(smoke.IsPlaying());
}

TEST_F(BuildingViewTest, WhatIsLaunchedLandsAgainAndStaysDownWithoutARoad) {
    // Both ends of each delay are the same, which leaves nothing to chance. One round is 1 second
    // of waiting, 0.3 up, 1 of waiting and 0.3 down, 2.6 seconds together.
    constexpr auto Platform = R"(<object>
        <LaunchPlatformTweener launchDelaySeconds="1 ~ 1" landingDelaySeconds="1 ~ 1"/>
        <object name="rocket"/>
        <object name="launchTweener">
            <Tweener><tracks><TransformLocalPositionY component="/rocket" from="0" to="90" duration="0.3"/></tracks></Tweener>
        </object>
        <object name="landingTweener">
            <Tweener><tracks><TransformLocalPositionY component="/rocket" from="90" to="0" duration="0.3"/></tracks></Tweener>
        </object>
    </object>)";
    AnyBuilding& building = GetMayor().Build("cottage", {{25, 25}});
    engine::SceneObject& view = Of(building).GetObject();
    engine::SceneObject& platform = view.AddChild("platform");
    // The platform sleeps while its parts are built and wakes when the whole tree is there. Only
    // after that is it tied to the building.
    engine::TemplateBuilder::PutToSleep(platform);
    engine::TemplateBuilder(engine::Application::Get().GetService<engine::TemplateLibrary>().GetRegistry())
        .Build(platform, engine::ReadTemplate(Platform, "platform.xml", {}));
    engine::TemplateBuilder::WakeUp(platform);
    platform.GetComponent<LaunchPlatformTweener>()->TryInitialize(
        building, {Of(building), *view.GetComponent<GridTileIconManager>(), *view.GetComponent<PlingManager>(), view});
    // The waits add up from call to call.
    const auto getHeightAfter = [&](double seconds) {
        GetStage().Wait(seconds);
        return platform.Find("rocket")->GetTransform().GetLocalPosition().y;
    };
    // Seen from the start: at 0.8 s it still waits, at 2.0 s it is up, at 3.3 s it is down again,
    // and at 4.6 s the second launch is over.
    EXPECT_EQ(getHeightAfter(0.8), 0);
    EXPECT_EQ(getHeightAfter(1.2), 90);
    EXPECT_EQ(getHeightAfter(1.3), 0);
    EXPECT_EQ(getHeightAfter(1.3), 90);
    // Moved away from the road while the rocket is in the air: it is down immediately, and two
    // more seconds, more than a delay and a launch take, don't raise it.
    GetMayor().GetIsland().MoveBuilding(building, {25, 29}, false);
    EXPECT_EQ(getHeightAfter(0), 0);
    EXPECT_EQ(getHeightAfter(2), 0);
}

TEST_F(BuildingViewTest, TheTreesOfNewLandBurstWithinASecond) {
    ExpansionBlock& block = *GetMayor().GetIsland().GetExpansionManager().GetBlock(GridIndex{12, 28});
    // Collected before the purchase, because afterwards the views can't be found through the grid
    // any more. A Ref turns false when its view is destroyed, so counting the true ones gives the
    // trees still standing.
    std::vector<engine::Ref<GridObjectView>> trees;
    for (const IGridObject* object : GetGridView().GetIsometricGrid().GetGridObjects(block.GetGridArea())) {
        if (dynamic_cast<const Scenery*>(object)) {
            trees.emplace_back(&ViewOf<GridObjectView>(*object));
        }
    }
    const auto countStanding = [&] {
        return std::ranges::count_if(trees, [](const auto& tree) { return bool(tree); });
    };
    block.TryPurchase(block.GetCosts().normalCost);
    // Right after the purchase the trees are still there, as they burst one after another and not
    // in the same moment.
    EXPECT_GT(countStanding(), 2);
    Play("wait 1.1s");
    EXPECT_EQ(countStanding(), 0);
}

} // namespace
} // namespace vtl
