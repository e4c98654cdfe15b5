/*
 * Checks what appears on and around buildings: scaffolding, the speed-up popup, icons, profit
 * balloons and plings. The tests build through the mayor, let time pass with Play and then look at
 * scene objects, balances and pooled views. Much of this changes over time, so the waits between
 * the steps are part of what is tested. Several tests also check that temporary objects are gone
 * or can be used again.
 */
#include "App/Script/Stage.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Processes/UpspeedableProcess.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Cranes/CraneProcess.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"
#include "ScreenSupport/ShownIsland.h"
#include "Views/Screens/Common/Processes/UpspeedableProcessView.h"
#include "Views/World/Overlays/GridTileIconManager.h"
#include "Views/World/Overlays/OverlayManager.h"
#include "Views/World/Plings/PlingManager.h"
#include "Views/World/Plings/SpawnedParticles.h"
#include "Views/World/Tiles/BuildingView.h"
#include "Views/World/Yards/ConstructionYardAnimationView.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace vtl {

namespace {

class BuildingSiteTest : public testing::Test, public tests::ShownIsland {
protected:
    engine::SceneObject& ObjectOf(const AnyBuilding& building) { return ViewOf<BuildingView>(building).GetObject(); }
    template <class T>
    static std::vector<T*> FindAll() {
        return engine::Application::Get().GetScenes().FindComponents<T>();
    }
    // The pieces exist from the start and are only switched on and off, so the active ones are
    // counted.
    int CountScaffolding(const AnyBuilding& building) {
        const auto& pieces = ObjectOf(building).Find("scaffoldingParent")->GetChildren();
        return int(std::ranges::count_if(pieces, [](const auto& piece) { return piece->IsActive(); }));
    }
    // The building counts as revealed once the floor of its site is hidden.
    bool IsRevealed(const AnyBuilding& building) { return !ObjectOf(building).Find("floorParent")->IsActive(); }

    // A kind that takes a few minutes at least.
    AnyBuilding& BeginLongConstruction() {
        // The level is raised before the purchase, and popups that follow are played through
        // before and after it.
        Play("level 20 \n begin");
        AnyBuilding& building = *GetMayor().Buy("hotel", {{24, 22}});
        Play("begin");
        return building;
    }
};

TEST_F(BuildingSiteTest, ScaffoldingRisesInTheFirstMinuteAndFallsInTheLast) {
    AnyBuilding& site = BeginLongConstruction();
    const int pieces = int(ObjectOf(site).Find("scaffoldingParent")->GetChildren().size());
    // The test lets 64 seconds pass. With more than 150 at the start, over 86 are left, so the
    // last minute hasn't begun when the full scaffolding is checked.
    ASSERT_GT(site.GetConstructionTimeLeft(), 150);
    Play("away 24s");
    EXPECT_GT(CountScaffolding(site), 0);
    EXPECT_LT(CountScaffolding(site), pieces);
    EXPECT_FALSE(IsRevealed(site));

    // Now 64 seconds have passed, so the first minute is over: all the pieces stand and the
    // building behind them is revealed.
    Play("away 40s");
    EXPECT_EQ(CountScaffolding(site), pieces);
    EXPECT_TRUE(IsRevealed(site));

    // Moves the site straight into its last minute, where much of the scaffolding must already be
    // down.
    site.OverrideConstructionDuration(10);
    Play("wait 0.1s");
    EXPECT_GT(CountScaffolding(site), 0);
    EXPECT_LE(CountScaffolding(site), pieces / 2);
}

TEST_F(BuildingSiteTest, GoldRunsTheTimeDownAndThenThePopupCloses) {
    AnyBuilding& site = BeginLongConstruction();
    const auto gold = Get<Balance>().GetValue(CurrencyType::Gold);
    // Taken before the tap, because this is the price that the popup has to name and the balance
    // has to lose.
    const auto price = site.GetConstructionCraneProcess()->upspeedableProcess->GetUpspeedCost().GetValue();
    Play("tap hotel \n expect no stopButton");
    // Half a second after the tap the time is still running down, so the button is still there.
    // The popup closes only after that.
    Play("tap speedupButton \n wait 0.5s \n expect speedupButton \n expect \"takes " + std::to_string(price) +
         " gold\"");
    Play("expect no speedupButton");
    EXPECT_EQ(Get<Balance>().GetValue(CurrencyType::Gold), gold - price);

    Play("tap openingBanner \n wait 0.2s");
    EXPECT_EQ(site.GetState(), BuildingState::Normal);
    Play("wait 2s \n expect no openingBanner");
}

TEST_F(BuildingSiteTest, OnlyTheMostImportantIconShowsAndAllFollowTheirBuilding) {
    using enum GridTileIconType;
    AnyBuilding& bench = GetMayor().Build("parkBench", {{22, 20}});
    auto& icons = *ObjectOf(bench).GetComponent<GridTileIconManager>();
    // A Ref turns false when its object is destroyed, which the checks below rely on. The arrow is
    // set with false and shows beside the others, while the two balloons compete and the lock
    // wins.
    const engine::Ref<GridTileIcon> level = &icons.SetIcon(BuildingLevelBalloon), lock = &icons.SetIcon(LockBalloon),
                                    arrow = &icons.SetIcon(UpgradeArrowIcon, false);
    const auto getShown = [&] { return std::tuple(lock && lock->IsVisible(), level->IsVisible(), arrow->IsVisible()); };
    EXPECT_EQ(getShown(), std::tuple(true, false, true));

    // With hidden tiles only the level remains. The setting is static and outlives this test, so
    // it must be switched back.
    IsometricGridView::SetTilesHidden(true);
    EXPECT_EQ(getShown(), std::tuple(false, true, false));
    IsometricGridView::SetTilesHidden(false);
    // Hiding and showing the building must bring back the same choice of icons, not all of them.
    GetGridView().HideGridObject(bench);
    GetGridView().ShowGridObject(bench);
    EXPECT_EQ(getShown(), std::tuple(true, false, true));

    Play("wait 1s");
    icons.RemoveIcon(LockBalloon);
    // The removed icon still exists right after the call and is gone only after the wait. That is
    // why getShown checks lock before using it.
    EXPECT_TRUE(lock);
    const float x = level->GetTransform().GetPosition().x;
    // The bench moves from 22 to 24, two tiles along one axis, and its icon has to follow by 100,
    // which is 50 for each tile.
    GetMayor().GetIsland().MoveBuilding(bench, {24, 20}, false);
    Play("wait 0.5s");
    EXPECT_FALSE(lock);
    EXPECT_EQ(getShown(), std::tuple(false, true, true));
    EXPECT_NEAR(level->GetTransform().GetPosition().x, x + 100, 1);

    bench.Destroy();
    // The icons belong to the building and must go with it.
    EXPECT_FALSE(level || arrow);
}

TEST_F(BuildingSiteTest, AProfitInStepsComesByTapsOrAllByHoldingItsBalloon) {
    // The cast is to a reference, so it throws if the bakery yields no profit.
    auto& profits = dynamic_cast<IProfitBuilding&>(GetMayor().Build("bakery", {{24, 22}})).GetProfitCollectionHandler();
    // 700 in 10 steps makes 70 for a tap. After the first tap the balloon shows the remaining 630,
    // and holding it collects all of that at once.
    profits.AddProfit(std::make_shared<MultiTapProfitCollectBehaviour>(Currency::CashCurrency(700),
                                                                       CurrenciesEarnedReason::Unknown, 10));
    const auto cash = Get<Balance>().GetValue(CurrencyType::Cash);
    Play("wait 2s \n tap multiTapProfitBalloon \n expect \"630\"");
    EXPECT_EQ(Get<Balance>().GetValue(CurrencyType::Cash), cash + 70);

    Play("hold multiTapProfitBalloon 2.5s \n expect no multiTapProfitBalloon \n expect no confirmButton");
    EXPECT_EQ(Get<Balance>().GetValue(CurrencyType::Cash), cash + 700);
    EXPECT_FALSE(profits.IsCollecting());
}

TEST_F(BuildingSiteTest, PlingsTellWhatAnEventAddedAndLeaveNothingBehind) {
    AnyBuilding& bench = GetMayor().Build("parkBench", {{22, 20}});
    Play("wait 3s");
    // With a factor of 1.5 the 39 XP are shown as 26 plus the 13 that the event added. The 77 cash
    // appear whole, and the zero gold gets no pling, which leaves two.
    ObjectOf(bench).GetComponent<PlingManager>()->ShowCurrencyPlings(
        GetIslandView().GetOverlayManager().GetPlingParent(),
        {Currency::XPCurrency(39), Currency::GoldCurrency(0), Currency::CashCurrency(77)}, engine::Decimal(3) / 2);
    SpawnCurrencyParticles(ParticleType::Currency_Burst, ObjectOf(bench)).Play(CurrencyType::Gold);
    EXPECT_EQ(FindAll<Pling>().size(), 2u);
    Play("expect \"+26\" \n expect \"+13\" \n expect \"x1.5\" \n expect \"+77\"");
    Play("wait 2s");
    // Both the plings and the burst have to remove themselves when they have finished.
    EXPECT_TRUE(FindAll<Pling>().empty());
    EXPECT_TRUE(FindAll<SpawnedParticles>().empty());
}

TEST_F(BuildingSiteTest, APlingOfPeopleIsUsedAgainAndRisesAnew) {
    engine::SceneObject& layer = GetIslandView().GetOverlayManager().GetPlingParent();
    const auto create = [&] { return &PlingManager::CreatePling(PlingType::BuildingProperty, layer, {}); };
    const engine::Ref<Pling> pling = create();
    const auto getHeight = [&] { return pling->GetObject().Find("row")->GetTransform().GetPosition().y; };
    const float start = getHeight();
    // Two rounds show that the pling can be used again more than once.
    for (int time = 0; time < 2; ++time) {
        pling->Show();
        Play("wait 0.7s");
        EXPECT_GT(getHeight(), start);
        Play("wait 1s");
        EXPECT_FALSE(pling->IsVisible());
        EXPECT_EQ(Pling::GetCount(), 0);
        // The finished pling is handed out again, back at its starting height. This call also
        // takes it for the next round.
        ASSERT_EQ(create(), pling.Get());
        EXPECT_EQ(getHeight(), start);
    }
    // The last round took the pling without showing it, so it is still in use and another one has
    // to be made.
    EXPECT_NE(create(), pling.Get());
}

} // namespace

} // namespace vtl
