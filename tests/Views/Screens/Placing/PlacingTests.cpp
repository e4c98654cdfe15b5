/*
 * Places and moves buildings and draws roads with simulated fingers, then checks the grid, the
 * balance and the bar. An order or a held building starts the builder, whose preview is dragged
 * and then confirmed or given up. Road strokes are gathered in a process and reach the grid when
 * they are applied. Tiles become screen points through the current camera, so helpers wait for the
 * view to settle before positions are taken.
 */
#include "App/Script/Hand.h"
#include "App/Script/Stage.h"
#include "Engine/Input/Input.h"
#include "Engine/Interface/Collider.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Buildings/BuildingPreview.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Placement/BuildingBuilderRequestProcessor.h"
#include "Model/World/Roads/IRoadBuilderInputFilter.h"
#include "Model/World/Roads/Road.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/Roads/RoadBuilderProcess.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "ScreenSupport/ShownIsland.h"
#include "Views/World/Builders/BuildingBuilderView.h"
#include "Views/World/Tiles/BuildingView.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace vtl {

namespace {

class PlacingTest : public testing::Test, public tests::ShownIsland {
protected:
    BuildingBuilder& GetBuilder() { return GetMayor().GetIsland().GetBuildingBuilder(); }
    // Needs an active preview, as the pointer is not checked; tests that may not have one assert
    // IsActive first.
    GridArea GetPreviewArea() { return GetBuilder().GetBuildingPreview()->GetArea(); }
    std::int64_t GetCash() { return Get<Balance>().GetValue(CurrencyType::Cash); }
    // The point holds for the present camera position and has to be computed again once the camera
    // has moved.
    engine::Vector2 At(GridIndex tile) { return ToScreen(GridArea{tile, GridSize::One}); }
    bool HasRoad(GridIndex tile) { return GetGridView().GetIsometricGrid().GetGridObject<Road>(tile) != nullptr; }
    // An object can stand in the grid while its view is inactive, as a building does while its
    // preview is being moved.
    bool IsShown(const IGridObject& object) { return ViewOf<GridObjectView>(object).GetObject().IsActive(); }

    // The price is fixed at 120 cash, which the balance checks rely on. The bar shows the seconds,
    // with 0 as "Instant", and allowsMore keeps the builder open for another piece after a
    // confirmation.
    void Order(std::string_view kind, int seconds = 20, bool allowsMore = false) {
        Get<BuildingBuilderRequestProcessor>().RequestBuildingBuilder(
            std::make_shared<ShopBuildingBuilderRequest>(GetMayor().GetKind(kind), BuildingImageData(),
                                                         Currency::CashCurrency(120), seconds, allowsMore),
            true);
        Play("expect confirmButton \n wait 1s");
    }

    // The finger holds the middle of the lot, which lies half a tile in front of where its corner has to be.
    void DragPreviewTo(GridIndex index) {
        const GridArea from = GetPreviewArea();
        // One step along both axes, halved: if the two points lie 60 apart on the screen, the
        // target shifts by 30 from (1, 1) towards (0, 0).
        const engine::Vector2 halfTileBack = (At({0, 0}) - At({1, 1})) / 2;
        Hand(GetStage()).Drag(ToScreen(from), ToScreen(GridArea{index, from.size}) + halfTileBack);
    }

    void StartDrawing(RoadType type = RoadType::Road) {
        GetMayor().GetIsland().GetRoadBuilder().StartProcess(type);
        Play("expect applyButton \n wait 0.5s");
    }
};

TEST_F(PlacingTest, ABuildingIsDraggedToItsPlaceFlippedAndPaidOnlyWhereItFits) {
    GetMayor().Build("cottage", {{21, 25}});
    // Read after the cottage is built, so the bakery's 120 is the sole difference to be found
    // later.
    const auto cash = GetCash();
    Order("bakery");
    Play("expect \"Bakery\" \n expect \"120\" \n expect \"20s\" \n expect no warehouseButton");
    const auto camera = GetCamera().GetCameraPosition();

    DragPreviewTo({24, 23}); // the street
    // The finger drags the preview here, so the ground must not scroll along with it.
    EXPECT_EQ(GetCamera().GetCameraPosition(), camera);
    // Confirming on an occupied place costs nothing and leaves the builder open, with the reason
    // shown instead of the building time.
    Play("tap confirmButton \n expect \"There's something in the way\" \n expect no \"20s\" \n expect confirmButton");
    EXPECT_EQ(GetCash(), cash);

    DragPreviewTo({26, 25});
    Play("expect \"20s\" \n expect no \"in the way\" \n tap flipButton \n tap confirmButton \n expect no confirmButton "
         "\n wait 0.5s");
    const auto* bakery = GetGridView().GetIsometricGrid().GetGridObject<AnyBuilding>({26, 25});
    ASSERT_TRUE(bakery);
    // The lookup finds a building that covers the tile; comparing the index proves that its corner
    // is there too.
    EXPECT_EQ(bakery->GetArea().index, GridIndex(26, 25));
    EXPECT_TRUE(bakery->IsFlipped());
    EXPECT_TRUE(IsShown(*bakery));
    EXPECT_EQ(GetCash(), cash - 120);
}

TEST_F(PlacingTest, AHeldBuildingFollowsTheFingerAndGoesBackIfThePlayerGivesUp) {
    AnyBuilding& home = GetMayor().Build("cottage", {{24, 25}});
    Play("wait 0.5s");
    Hand(GetStage()).Draw(ToScreen(home.GetArea()), At({27, 27}));
    // Stops the test here if the hold didn't start the builder, since reading the preview's area
    // needs a preview.
    ASSERT_TRUE(GetBuilder().IsActive());
    EXPECT_NE(GetPreviewArea(), home.GetArea());
    // The standing building is hidden while its preview is moved, but its own area stays unchanged
    // until the move is confirmed.
    EXPECT_FALSE(IsShown(home));

    Play("tap closeButton \n wait 1s");
    EXPECT_FALSE(GetBuilder().IsActive());
    EXPECT_EQ(home.GetArea().index, GridIndex(24, 25));
    EXPECT_TRUE(IsShown(home));

    Play("hold cottage \n tap warehouseButton \n expect no cottage \n begin");
}

TEST_F(PlacingTest, AGrownBuildingIsAlsoDraggedByItsTop) {
    AnyBuilding& home = GetMayor().Build("cottage", {{24, 25}});
    // Ends when no further upgrade is left, which gives the building its last look.
    while (home.CanUpgrade()) {
        home.StartUpgrade(Currency::CashCurrency(1), true);
    }
    Play("begin \n wait 0.5s");
    const engine::Rect picture = ViewOf<BuildingView>(home).GetCollider().GetBounds();
    // Aims 45 units below the upper edge of the collider, so with a top at 300 the finger lands at
    // 255, inside the picture but far from the lot.
    const engine::Vector2 top = ToScreen(engine::Vector3{picture.GetCenter().x, picture.GetTop() - 45, 0});
    Hand(GetStage()).Draw(top, top + engine::Vector2{150, 0});
    ASSERT_TRUE(GetBuilder().IsActive());
    EXPECT_NE(GetPreviewArea(), home.GetArea());
}

TEST_F(PlacingTest, ABuildingIsMovedOnItsOwnIslandFromWhereverItsPopupIsOpened) {
    AnyBuilding& cafe = GetMayor().Build("cafe", {{26, 25}});
    const auto moveTo = [&](GridIndex place) {
        // The cranes overview leads to the building's popup without a tap on the building itself,
        // so it can be used from any island shown.
        Get<CraneManager>().ShowCranesOverview();
        Play(
            "expect header \n tap infoButton \n tap moveButton \n expect confirmButton \n expect no header \n wait 1s");
        DragPreviewTo(place);
        Play("tap confirmButton \n begin");
        EXPECT_EQ(cafe.GetArea().index, place);
    };
    // The upgrade is left running, so that the cranes overview has the cafe to show.
    cafe.StartUpgrade(Currency::CashCurrency(1), false);
    moveTo({28, 27});
    // The second move begins while another island is shown, yet it has to change the cafe's place
    // on the island where it was built.
    TravelTo(IslandId::IslandC);
    moveTo({28, 30});
}

TEST_F(PlacingTest, TheBarSaysWhatLandABuildingNeeds) {
    Order("beachHut");
    Play("expect \"Buy this land first\"");
    const GridIndex beach = GetPreviewArea().index;
    Play("tap confirmButton \n wait 0.5s");
    // A refused confirmation must leave the preview where it was.
    EXPECT_EQ(GetPreviewArea().index, beach);
    // Moves the preview directly in the model, so neither the finger nor the camera plays a part
    // in which message appears.
    GetBuilder().GetBuildingPreview()->MoveTo({24, 25}, false);
    Play("expect \"Belongs on the beach\"");

    // Ordered while the beach hut is still unconfirmed, so the new preview has to take over the
    // bar.
    Order("parkStation");
    Play("expect \"Needs a path\"");

    Order("houseboat");
    GetBuilder().GetBuildingPreview()->MoveTo({2, 43}, false); // the open sea is never sold
    Play("expect \"There's something in the way\"");
}

TEST_F(PlacingTest, TheCameraMovesWhileThePreviewIsHeldAtAnEdge) {
    Order("cottage");
    const auto camera = GetCamera().GetCameraPosition();
    const auto start = ToScreen(GetPreviewArea());
    // The finger goes to the left edge at an unchanged height, so the camera may move in x but not
    // in y.
    Hand(GetStage()).Drag(start, {100, start.y});
    const auto moved = GetCamera().GetCameraPosition();
    EXPECT_LT(moved.x, camera.x - 20);
    EXPECT_EQ(moved.y, camera.y);
    Play("wait 1s");
    // Once the finger is lifted, the camera has to stand still instead of drifting on.
    EXPECT_EQ(GetCamera().GetCameraPosition(), moved);
}

TEST_F(PlacingTest, ABuildingThatIsLetGoBehindTheBarComesOut) {
    Order("cottage");
    const auto start = ToScreen(GetPreviewArea());
    // A height of 70 puts the finger behind the bar.
    Hand(GetStage()).Drag(start, {start.x, 70});
    const GridArea place = GetPreviewArea();
    Play("wait 1s");
    EXPECT_EQ(GetPreviewArea(), place);
    // The place is converted to the screen again because the camera may have moved. That this drag
    // takes hold of the preview shows that the bar no longer covers it.
    Hand(GetStage()).Drag(ToScreen(place), start);
    EXPECT_NE(GetPreviewArea(), place);
}

TEST_F(PlacingTest, DecorationsArePlacedOneAfterTheOther) {
    const auto cash = GetCash();
    Order("flowerBed", 0, true);
    // Nothing is dragged between the two confirmations, so the next preview has to turn up on a
    // free place by itself. Two pieces at 120 make 240.
    Play("expect \"Instant\" \n tap confirmButton \n wait 1s \n tap confirmButton \n wait 1s \n tap closeButton \n "
         "begin");
    EXPECT_EQ(GetCash(), cash - 240);
    // Closing must not leave a placed building hidden behind a preview that is gone.
    for (const AnyBuilding* building : GetMayor().GetIsland().GetGridObjectCollection().GetBuildings()) {
        EXPECT_TRUE(IsShown(*building));
    }
}

TEST_F(PlacingTest, ARestingFingerDrawsARoadWithoutGapsAndAHastyOneMovesTheCamera) {
    StartDrawing();
    const auto camera = GetCamera().GetCameraPosition();
    // Draw rests before it moves, so it draws a road; Drag sets off at once and moves the camera.
    Hand(GetStage()).Draw(At({22, 22}), At({22, 17}));
    EXPECT_EQ(GetCamera().GetCameraPosition(), camera);
    // Resting on one tile is enough to draw it, even without a stroke.
    Hand(GetStage()).Hold(At({19, 20}), 0.6);
    Hand(GetStage()).Tap(At({25, 23}));
    Hand(GetStage()).Drag(At({25, 20}), At({27, 20}));
    EXPECT_NE(GetCamera().GetCameraPosition(), camera);
    // Until applyButton is tapped, the strokes exist in the road process and not in the grid.
    EXPECT_FALSE(HasRoad({22, 22}));

    Play("tap applyButton \n begin");
    // The stroke went from v 22 to 17, and the tiles the finger merely passed over must be filled
    // as well.
    for (int v = 17; v <= 22; ++v) {
        EXPECT_TRUE(HasRoad({22, v})) << v;
    }
    EXPECT_TRUE(HasRoad({19, 20}));
    EXPECT_FALSE(HasRoad({25, 23}));
    EXPECT_FALSE(HasRoad({25, 20}));
    EXPECT_TRUE(IsShown(*GetGridView().GetIsometricGrid().GetGridObject(GridIndex{24, 23})));
}

TEST_F(PlacingTest, OnlyOneFingerDrawsAndTwoThatRestBeforeAPinchDrawNothing) {
    using enum engine::TouchPhase;
    // The time after each touch decides its meaning: half a second or more counts as resting,
    // while 0.1 seconds merely passes between events.
    const auto touch = [&](int finger, engine::TouchPhase phase, GridIndex tile, double seconds = 0.1) {
        engine::Application::Get().GetService<engine::Input>().FeedTouch(finger, phase, At(tile));
        GetStage().Wait(seconds);
    };
    StartDrawing();
    // Both fingers rest long enough to draw but are cancelled without a stroke, as when a pinch
    // takes over, so neither tile may get a road.
    touch(1, Began, {20, 21});
    touch(2, Began, {26, 21}, 1);
    touch(1, Canceled, {20, 21}, 0);
    touch(2, Canceled, {26, 21});

    // The first finger is already drawing when the second arrives; the second must neither draw
    // nor break off the stroke.
    touch(1, Began, {22, 22}, 0.5);
    touch(1, Moved, {22, 21});
    touch(2, Began, {26, 20});
    touch(2, Moved, {27, 20});
    touch(2, Ended, {27, 20});
    touch(1, Moved, {22, 20});
    touch(1, Ended, {22, 20});

    touch(1, Began, {27, 21}, 0.5); // a thumb that holds the phone
    touch(2, Began, {24, 22}, 0.5);
    touch(2, Moved, {24, 20});
    touch(2, Ended, {24, 20});
    touch(1, Ended, {27, 21});

    Play("tap applyButton \n begin");
    // Checks a whole area rather than the strokes alone, so a road left by the pinch, the second
    // finger or the thumb would fail too.
    for (const GridIndex tile : GridArea{{28, 22}, {10, 3}}.GetIndices()) {
        EXPECT_EQ(HasRoad(tile), tile.u == 22 || tile.u == 24) << ToText(tile);
    }
}

TEST_F(PlacingTest, AFingerThatTremblesDrawsOneRowAndLeavesTheGroundWhereItIs) {
    using enum engine::TouchPhase;
    auto& input = engine::Application::Get().GetService<engine::Input>();
    StartDrawing();
    // Both ends are fixed before the first touch, so the finger's path on the screen doesn't
    // depend on whether the camera moves.
    const engine::Vector2 camera = GetCamera().GetCameraPosition(), from = At({22, 22}), to = At({22, 17});
    input.FeedTouch(1, Began, from);
    for (int frame = 0; frame < 60; ++frame) {
        GetStage().Step();
        const engine::Vector2 tremble{0, frame % 4 < 2 ? 14.0f : -14.0f}; // 1.3 mm
        // For frames 0 to 29 the factor is 0 and the finger rests; then it grows by 1/30 a frame
        // up to 1 at frame 59. Frame 44 is half way. The tremble switches sides every two frames
        // throughout.
        input.FeedTouch(1, Moved, from + (to - from) * (std::max(frame - 29, 0) / 30.0f) + tremble);
    }
    input.FeedTouch(1, Ended, to);
    Play("wait 1s");
    // A small shift is tolerated, but not the ground following the finger.
    EXPECT_LT((GetCamera().GetCameraPosition() - camera).GetLength(), 30);
    Play("tap applyButton \n begin");
    for (const GridIndex tile : GridArea{{23, 22}, {3, 6}}.GetIndices()) {
        EXPECT_EQ(HasRoad(tile), tile.u == 22) << ToText(tile);
    }
}

TEST_F(PlacingTest, ABuildingThatIsPaidLateLeavesThePreviewOfTheNextOneAlone) {
    AnyBuilding& late = GetMayor().Build("cottage", {{21, 25}});
    Order("bakery");
    // Reports the cottage as finished while the bakery is still being placed. The preview must
    // survive this, or the drag below would have nothing to move.
    GetBuilder().FinishBuildingEvent.Raise(late);
    Play("wait 1s");
    DragPreviewTo({26, 25});
    EXPECT_EQ(GetPreviewArea().index, GridIndex(26, 25));
}

TEST_F(PlacingTest, AWonBuildingIsFreeAndOnlyItsTimeCostsGold) {
    auto& warehouse = Get<BuildingWarehouseManager>();
    warehouse.SaveBuilding(GetMayor().GetKind("bakery"), 0, 0, true, BuildingObtainSource::Chest);
    const auto cash = GetCash(), gold = Get<Balance>().GetValue(CurrencyType::Gold);

    // The building itself comes from the warehouse for free; instantButton/buyButton buys off its
    // building time, which costs the one gold checked below.
    Play("tap warehouseButton \n tap placeButton \n tap instantButton/buyButton \n tap confirmButton");
    Play("expect openingBanner \n expect no progressOverlay");
    EXPECT_EQ(warehouse.GetAllBuildingsCount(), 0);
    EXPECT_EQ(GetCash(), cash);
    EXPECT_EQ(Get<Balance>().GetValue(CurrencyType::Gold), gold - 1);
}

TEST_F(PlacingTest, WhoIsSentToDrawALockedRoadReadsWhichLevelBringsIt) {
    StartDrawing(RoadType::River);
    Play("expect \"Reach this level to build it\"");
}

TEST_F(PlacingTest, WhoIsShownWhereARoadIsMissingSeesTheGroundAndOnlyThatBuilding) {
    const auto& home = ViewOf<GridTileView>(GetMayor().Build("cottage", {{21, 20}}));
    const auto& other = ViewOf<GridTileView>(GetMayor().Build("flowerBed", {{23, 21}}));
    // Runs with tiles shown and with tiles hidden, since finding a missing road must work from
    // both settings.
    for (const bool usesMagnifyingGlass : {false, true}) {
        IsometricGridView::SetTilesHidden(usesMagnifyingGlass);
        Play("tap cottage \n tap showMeButton \n expect applyButton");
        EXPECT_TRUE(other.IsHidden());
        EXPECT_FALSE(home.IsHidden());
        Play("tap closeButton \n expect no applyButton \n wait 1s");
        // Closing has to bring back the earlier setting, not simply show everything: with hidden
        // tiles, the cottage disappears again as well.
        EXPECT_EQ(other.IsHidden(), usesMagnifyingGlass);
        EXPECT_EQ(home.IsHidden(), usesMagnifyingGlass);
    }
}

TEST_F(PlacingTest, WhatNoRoadCanReachIsMovedToWhereOneIs) {
    const AnyBuilding& home = GetMayor().Build("cottage", {{21, 20}});
    // The beds go around the enlarged area, which leaves a gap at the cottage but lets no road
    // through to it.
    for (const GridIndex tile : home.GetArea().ExpandFromCenter(1).GetDirectNeighbourIndices()) {
        GetMayor().Build("flowerBed", tile);
    }
    // Nothing is dragged before the confirmation, so the preview itself must already have found a
    // place beside a road.
    Play("tap cottage \n expect \"Move it!\" \n tap showMeButton \n expect confirmButton \n wait 1s");
    Play("expect no \"Needs a road\" \n tap confirmButton \n expect no confirmButton");
    EXPECT_TRUE(home.HasRoad());
}

TEST_F(PlacingTest, DrawnRoadsAreDroppedOnlyAfterAQuestion) {
    StartDrawing();
    // With nothing drawn, back closes at once; the question appears only when there is something
    // to lose.
    Play("back \n expect no applyButton");

    StartDrawing();
    Hand(GetStage()).Tap(At({22, 24}));
    // "No" returns to drawing with the road kept, which is why back has to ask a second time
    // before "Yes" drops it.
    Play("tap closeButton \n tap \"No\" \n expect no \"Drop them\" \n back \n tap \"Yes\" \n expect no applyButton");
    EXPECT_FALSE(HasRoad({22, 24}));
    EXPECT_FALSE(GetMayor().GetIsland().GetRoadBuilder().GetCurrentProcess());
}

TEST_F(PlacingTest, ATutorialDecidesWhereRoadsGoAndWhenTheyAreBuilt) {
    struct Filter : engine::Subscriber, IRoadBuilderInputFilter {
        bool CanInteractWithIndex(GridIndex tile, RoadType) const override { return tile.v > 25; }
        bool CanCancelChanges() const override { return false; }
        bool CanApplyChanges() const override { return isDone; }
        bool isDone = false;
    } filter;
    // The filter is registered by reference, so setting isDone later takes effect on the next tap.
    Get<InputFilters>().RegisterInputFilter(filter);
    StartDrawing();
    // The stroke runs from v 24 to 27, but the filter admits only v above 25, so 26 and 27 remain.
    Hand(GetStage()).Draw(At({22, 24}), At({22, 27}));
    // While the filter forbids both, neither button may end the drawing, and closing must not even
    // ask its question.
    Play("tap applyButton \n tap closeButton \n wait 0.5s \n expect applyButton \n expect no \"Drop them\"");

    filter.isDone = true;
    Play("tap applyButton");
    EXPECT_FALSE(HasRoad({22, 24}) || HasRoad({22, 25}));
    EXPECT_TRUE(HasRoad({22, 26}) && HasRoad({22, 27}));
}

} // namespace

} // namespace vtl
