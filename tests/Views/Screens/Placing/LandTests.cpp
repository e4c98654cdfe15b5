/*
 * Acts out how a player meets land on a shown island: buying it during a sale, opening its chests,
 * previewing a chest's rewards and unlocking a portal. The fixture finds an object in the island's
 * grid, centres the camera on it and taps it, while Play commands drive and check the interface.
 * The tests then compare balances, events and views with each other. Waits stand between an action
 * and its check, because rewards, sprites and views change in the course of an animation.
 */
#include "App/Script/Hand.h"
#include "App/Script/Stage.h"
#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/Sales/ExpansionSaleEvent.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Model/World/Tiles/ExpansionSign.h"
#include "Model/World/Tiles/PortalBuilding.h"
#include "ScreenSupport/ShownIsland.h"
#include "Views/Screens/Land/BuyExpansionPopup.h"
#include "Views/Screens/Land/ExpansionChestPreviewPopup.h"
#include "Views/World/Fixtures/ExpansionChestView.h"
#include "Views/World/Fixtures/PortalBuildingView.h"
#include "Views/World/Overlays/GridTileIconManager.h"

#include <gtest/gtest.h>

namespace vtl {

namespace {

class LandTest : public testing::Test, public tests::ShownIsland {
protected:
    LandTest() : ShownIsland(Texts::Proofread) {}

    std::int64_t GetCash() { return Get<Balance>().GetValue(CurrencyType::Cash); }
    std::int64_t GetGold() { return Get<Balance>().GetValue(CurrencyType::Gold); }
    // The result is dereferenced at once, so the island has to hold a matching object.
    template <class T>
    T& FindOnIsland(const GridObjectFilter<T>& isWanted = {}) {
        return *engine::Ref<T>(GetMayor().GetIsland().GetGridObjectCollection().FindGridObject<T>(isWanted));
    }
    // Tap calls this before it converts the area to a screen point, because moving the camera
    // changes where the object appears.
    void LookAt(const IGridObject& object) {
        GetCamera().SetCameraPosition(GetGridView().GridPointToWorldPosition(object.GetArea().GetCenter()).GetXY());
        GetCamera().Move({0, 40});
        Play("wait 0.3s");
    }
    void Tap(const IGridObject& object) {
        LookAt(object);
        Hand(GetStage()).Tap(ToScreen(object.GetArea()));
    }
};

TEST_F(LandTest, ASaleLowersOnlyThePriceThatItNames) {
    const auto now = AntiCheatDateTime::GetUtcNow();
    // The schedule starts now and lasts a day, so the sale is already running when the sign is
    // tapped.
    Get<LiveOps>().GetLiveOpsEventsManager().AddLiveOpsEvent(std::make_shared<ExpansionSaleEvent>(
        LiveOpsEventSchedule{77, now, now.AddDays(1)}, Get<LiveOpsEventDependencies>(), ExpansionDiscountType::Cash));
    Play("begin");
    auto& sign = FindOnIsland<ExpansionSign>();
    ExpansionBlock& block = *sign.GetExpansionBlock();
    // Both values are read before the purchase changes them. The sale halves the normal cost, so a
    // price of 1000 has to take 500 from the balance.
    const auto cash = GetCash(), price = block.GetCosts().normalCost.GetValue();

    Tap(sign);
    Play("expect cashButton/saleBadge \n expect no goldButton/saleBadge");
    Play("tap cashButton \n expect no cashButton");
    EXPECT_TRUE(block.IsUnlocked());
    EXPECT_EQ(GetCash(), cash - price / 2);
}

TEST_F(LandTest, AChestOnBoughtLandOpensPaysOnceAndGoes) {
    const auto chest = Share(FindOnIsland<ExpansionChest>([](ExpansionChest& chest) { return !chest.IsOpenable(); }));
    // The Ref turns false once the view is destroyed, which is how the end of the chest is noticed
    // below.
    const engine::Ref<GridTileView> view = &ViewOf<ExpansionChestView>(*chest);
    EXPECT_EQ(view->GetSpriteRenderer().GetSprite()->name, "chest/locked-land");
    chest->GetExpansionBlock()->TryPurchase({});
    Play("wait 1s \n begin");
    EXPECT_EQ(view->GetSpriteRenderer().GetSprite()->name, "chest/wooden-00");

    int payments = 0;
    chest->CollectedEvent.Subscribe([&](const auto&...) { ++payments; });
    const auto gold = GetGold();
    Tap(*chest);
    // A second press while the chest is already opening must not pay again, hence the single
    // payment expected at the end.
    chest->OnPressed();
    Play("wait 0.8s");
    EXPECT_GT(GetGold(), gold);
    // The gold arrives while the chest can still be seen; the view goes within the next two
    // seconds.
    EXPECT_TRUE(view);
    Play("wait 2s");
    EXPECT_FALSE(view);
    EXPECT_EQ(payments, 1);
}

TEST_F(LandTest, AChestThatThePlayerLeftWhileItOpenedCanBeOpenedAgain) {
    const auto chest = Share(FindOnIsland<ExpansionChest>());
    chest->GetExpansionBlock()->TryPurchase({});
    chest->OnPressed();
    // Destroying the view right after the press cuts the opening short, as leaving the island in
    // the middle of it would.
    ViewOf<ExpansionChestView>(*chest).GetObject().Destroy();
    TravelTo(IslandId::IslandB);
    TravelTo(IslandId::IslandA);
    Play("wait 2s");

    const auto gold = GetGold();
    Tap(*chest);
    Play("wait 1s");
    EXPECT_GT(GetGold(), gold);
}

TEST_F(LandTest, ThePreviewOfAChestHasACardForEachCurrencyAndEachKindOfBuilding) {
    // This is a copy, so the rewards set below don't change the chest on the island.
    ExpansionChestProperties kind = FindOnIsland<ExpansionChest>().GetExpansionChestProperties();
    // A range with different ends reads "200 - 600", and one with equal ends reads "x5". A single
    // piece gets no "x1", and the same building listed twice shares one card with "x2".
    kind.currencyRewards = {
        {CurrencyType::Cash, {200, 600}}, {CurrencyType::M2M_Ore, {1, 1}}, {CurrencyType::Gold, {5, 5}}};
    kind.buildingRewards = {&GetMayor().GetKind("bakery"), &GetMayor().GetKind("bakery")};
    Get<PopupManager>().RequestSinglePopup(
        std::make_shared<ExpansionChestPreviewPopupRequest>(kind, GameContext::Default));

    Play("expect \"200 - 600\" \n expect \"x5\" \n expect \"x2\" \n expect no \"x1\"");
    Play("tap infoButton \n wait 0.5s");
    EXPECT_EQ(Get<PopupManager>().GetOpenedPopupRequests().size(), 2u);
    Play("begin");
}

TEST_F(LandTest, APortalLeadsFromItsLandToItsIslandAndThenItsVehicleTravels) {
    auto& portal = FindOnIsland<PortalBuilding>([](PortalBuilding& portal) { return portal.IsMainBuilding(); });
    const engine::SceneObject& view = ViewOf<PortalBuildingView>(portal).GetObject();
    // Joins the names of all icons found, so comparing with one name also proves that no other
    // icon is there.
    const auto getIcons = [&] {
        std::string icons;
        for (const auto type : engine::EnumValues<GridTileIconType>()) {
            icons += view.GetComponent<GridTileIconManager>()->FindIcon(type) ? engine::ToText(type) : "";
        }
        return icons;
    };
    EXPECT_EQ(getIcons(), "ExpansionBalloon");
    GetMayor().UnlockAllLand();
    EXPECT_EQ(getIcons(), "LockBalloon");

    Island& island = *Get<IslandsManager>().GetIsland(portal.GetUnlocksIslandId());
    island.StartUnlocking(Currency::CashCurrency(1), false);
    EXPECT_EQ(getIcons(), "ProgressOverlay");
    island.FinishUnlocking();
    EXPECT_EQ(getIcons(), "");

    const engine::Transform& vehicle = view.GetComponentInChildren<PortalBuildingVehicleView>()->GetTransform();
    // The distance is measured from the vehicle's local origin: it has to get beyond 60 and then
    // come back to within 1.
    EXPECT_TRUE(GetStage().WaitUntil([&] { return vehicle.GetLocalPosition().GetLength() > 60; }, 70));
    EXPECT_TRUE(GetStage().WaitUntil([&] { return vehicle.GetLocalPosition().GetLength() < 1; }, 80));
}

} // namespace

} // namespace vtl
