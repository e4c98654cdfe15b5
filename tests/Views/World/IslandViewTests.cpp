/*
 * Changes a running island through its model, or through short scripts given to Play, and checks
 * what the views then draw: sprite names, overlay strengths, border pegs, the opening flight and
 * the cinematic bars. The fixture turns a tile into the picture or overlay strength shown there,
 * so expectations can be written as tile and value. Many views follow the model only after some
 * frames, which is why waits stand between a change and its check. An engine::Ref kept across a
 * change turns false once its view is destroyed, and so proves that nothing old stays.
 */
#include "App/Script/WayHome.h"
#include "Definitions/Buildings/SpecialTiles.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Analytics/ScreenView.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Buildings/BuildingPreview.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/Roads/RoadBuilderProcess.h"
#include "Model/World/Roads/RoadPreview.h"
#include "ScreenSupport/ShownIsland.h"
#include "Support/FindInScenes.h"
#include "Views/UI/HUD/HUDRegionUpdater.h"
#include "Views/World/Grid/GridColorManager.h"
#include "Views/World/Grid/IsometricProjection.h"
#include "Views/World/Grid/LandBorder.h"
#include "Views/World/Islands/IslandCinematicView.h"
#include "Views/World/Roads/RoadDirectionView.h"
#include "Views/World/Roads/RoadPreviewView.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

using tests::FindInScenes;

class IslandViewTest : public testing::Test, public tests::ShownIsland {
protected:
    // The manager type chooses the overlay. It is looked up below the shown island view on each
    // call, so the result follows the island on the screen; keep no reference across a journey.
    template <class Manager>
    GridOverlay& GetOverlay() {
        return GetIslandView().GetObject().GetComponentInChildren<Manager>()->GetGridOverlay();
    }
    template <class Manager>
    int GetAlpha(GridIndex tile) {
        // Turns an alpha of 0 to 255 into percent, so 102 gives 40. Rounding is needed because
        // whole steps rarely hit a percent exactly: 38 / 2.55 is 14.9 and has to count as 15.
        return int(std::lround(GetOverlay<Manager>().GetColor(tile).a / 2.55));
    }
    // The tile has to be occupied, since the found object is dereferenced unchecked.
    std::string GetPicture(GridIndex tile) {
        return ViewOf<GridObjectView>(*GetGridView().FindGridObject(tile)).GetSpriteRenderer().GetSprite()->name;
    }
    template <class T>
    static T& Make(std::string_view name, engine::SceneObject& parent) {
        return engine::Application::Get().GetService<engine::TemplateLibrary>().Instantiate<T>(name, parent);
    }
};

TEST_F(IslandViewTest, WhatThePlayerIsLedToIsInSightWithTheBalloonOverIt) {
    const AnyBuilding* const buildings[] = {&GetMayor().Build("cottage", {{18, 31}}),
                                            &GetMayor().Build("hospital", {{30, 30}})};
    for (const AnyBuilding* building : buildings) {
        // Both buildings stand already, so the balloon looked for depends on where the camera
        // goes. The second of waiting lets it get there before the script looks.
        GetMayor().GetIsland().GetCameraOperator().ScrollTo(*building, ZoomLevel::Max);
        Play("wait 1s \n expect uncovered missingRoadBalloon");
    }
}

TEST_F(IslandViewTest, RoadsAndFencesShowHowTheyJoinTheirNeighbours) {
    GetMayor().DrawRoad({{20, 23}, {20, 20}});
    // The river crosses the street at y = 23, so tile {26, 23} has to become a bridge while its
    // river neighbours join up to it.
    GetMayor().DrawRoad({{26, 21}, {26, 25}}, RoadType::River);
    GetMayor().DrawRoad({{30, 30}});
    GetMayor().Build("picketFence", {{18, 28}});
    GetMayor().Build("picketFence", {{19, 28}});
    // The number in a picture's name adds up the joined sides: 1 for y - 1, 2 for x + 1, 4 for y +
    // 1 and 8 for x - 1. The street at {20, 23} goes on to both sides in x and meets the new road
    // at y = 22, which makes 8 + 2 + 1 = 11. A lone piece such as {30, 30} gets 00.
    const std::pair<GridIndex, const char*> pictures[] = {
        {{16, 23}, "road/road-02"},  {{18, 23}, "road/road-10"},         {{20, 23}, "road/road-11"},
        {{20, 20}, "road/road-04"},  {{30, 30}, "road/road-00"},         {{26, 23}, "road/road-over-water-nw"},
        {{26, 22}, "road/river-05"}, {{18, 28}, "city/picket-fence-02"}, {{19, 28}, "city/picket-fence-08"}};
    for (const auto& [tile, picture] : pictures) {
        EXPECT_EQ(GetPicture(tile), picture);
    }
    // Mirroring swaps the two axes of the isometric grid. The fence joined at x + 1 (02) therefore
    // needs the picture for y + 1 (04), so that it still points at its neighbour once mirrored.
    GetGridView().FindGridObject({18, 28})->Flip(true);
    EXPECT_EQ(GetPicture({18, 28}), "city/picket-fence-04") << "which is shown mirrored";

    // Taken before the erasing, because afterwards there is no object on the tile to look up.
    const engine::Ref<GridObjectView> erased = &ViewOf<GridObjectView>(*GetGridView().FindGridObject({20, 22}));
    GetMayor().DrawRoad({{20, 22}}, RoadType::None);
    EXPECT_FALSE(erased);
    // The neighbour has to redraw itself too: it loses the side worth 1 and goes from 11 to 10.
    EXPECT_EQ(GetPicture({20, 23}), "road/road-10");
}

TEST_F(IslandViewTest, AtSeaRoadsStandOnPiersAndRiversHaveNoBanks) {
    // Blocks are 8 tiles wide, so block {1, 3} begins at tile {8, 24} and holds the road and the
    // river drawn below.
    GetMayor().GetIsland().GetExpansionManager().GetBlock(ExpansionIndex{1, 3})->TryPurchase({});
    GetStage().Wait(1.5); // until the land is cleared
    GetMayor().DrawRoad({{9, 25}, {11, 25}});
    GetMayor().DrawRoad({{10, 24}, {10, 26}}, RoadType::River);
    EXPECT_EQ(GetPicture({10, 24}), "road/current-04");
    EXPECT_EQ(GetPicture({10, 25}), "road/road-10") << "It crosses the whole sea, not only the river.";
    // The pier is a child object of the road's view with a sprite of its own. It carries the same
    // side number as the road above it, here 2 + 8 = 10.
    const auto& parts = ViewOf<GridObjectView>(*GetGridView().FindGridObject({10, 25})).GetObject().GetChildren();
    ASSERT_EQ(parts.size(), 1u);
    EXPECT_EQ(parts[0]->GetComponent<engine::SpriteRenderer>()->GetSprite()->name, "road/pier-road-10");
}

TEST_F(IslandViewTest, ADraftStandsInForItsRoadAndShowsWhatWillBecomeOfIt) {
    // The process takes its road kind from the street at {18, 23}. The cast is unchecked, so that
    // tile has to hold a road.
    RoadBuilderProcess process(GetMayor().GetIsland(), static_cast<const RoadProperties&>(
                                                           GetGridView().FindGridObject({18, 23})->GetProperties()));
    const auto& road = ViewOf<GridObjectView>(*GetGridView().FindGridObject({18, 23}));
    // Builds a draft view for one tile. The process must already have a preview for it, because
    // the pointer is dereferenced; for {18, 23} it has one before anything was changed.
    const auto show = [&](GridIndex tile) -> RoadPreviewView& {
        auto& view = Make<RoadPreviewView>("world/road-preview", GetGridView().GetObject());
        view.Initialize(*process.GetRoadPreview(tile), GetGridView());
        return view;
    };
    RoadPreviewView& draft = show({18, 23});
    // The draft replaces the real road on the screen, so the road's own view is switched off until
    // the draft is destroyed.
    EXPECT_FALSE(road.IsActiveAndEnabled());
    EXPECT_EQ(draft.GetSpriteRenderer().GetColor(), engine::Color::White);
    process.RemoveRoad({18, 23});
    // Compared as bytes, which spares the test from comparing floating-point channels. Only the
    // tint tells of the removal; the picture keeps its joined sides.
    EXPECT_EQ(engine::Color32(draft.GetSpriteRenderer().GetColor()), (engine::Color32{255, 128, 128, 120}));
    EXPECT_EQ(draft.GetSpriteRenderer().GetSprite()->name, "road/road-10");
    draft.DestroyRoadPreview(true);
    EXPECT_TRUE(road.IsActiveAndEnabled());

    process.SetRoadType(RoadType::OneWayRoad);
    process.PlaceRoad({24, 28}, false, false);
    RoadPreviewView& oneWay = show({24, 28});
    // Joins the names of the visible arrows. Since a name has two letters, a size of 2 means
    // exactly one arrow, and an empty string means none.
    const auto getArrow = [&] {
        std::string arrows;
        for (const char* side : {"nw", "ne", "sw", "se"}) {
            arrows += oneWay.GetObject().Find(side)->IsActiveInHierarchy() ? side : "";
        }
        return arrows;
    };
    const std::string before = getArrow();
    // Placing the road again with true turns it. While it turns, no arrow shows and the piece is
    // drawn in the preview layer; half a second later it is back among the roads with a different
    // arrow.
    process.PlaceRoad({24, 28}, true, false);
    EXPECT_EQ(getArrow(), "");
    EXPECT_EQ(oneWay.GetSpriteRenderer().GetSortingLayer(), engine::SortingLayer::BuildingPreview);
    Play("wait 0.5s");
    EXPECT_EQ(getArrow().size(), 2u);
    EXPECT_NE(getArrow(), before);
    EXPECT_EQ(oneWay.GetSpriteRenderer().GetSortingLayer(), engine::SortingLayer::Roads);
    oneWay.DestroyRoadPreview(false);
}

TEST_F(IslandViewTest, OverlaysMarkFreeLandLandForSaleAndWhereABuildingCanGo) {
    using Available = AvailableTilesGridOverlay;
    using Buildable = BuildableTilesGridOverlay;
    using ForSale = ExpansionsGridOverlay;
    // The first two tiles are free neighbours and yet differ in strength, so the check also covers
    // the pattern and not just whether a tile is marked.
    EXPECT_EQ(GetAlpha<Available>({20, 21}), 15);
    EXPECT_EQ(GetAlpha<Available>({20, 20}), 20);
    EXPECT_EQ(GetAlpha<Available>({20, 23}), 0); // the street
    EXPECT_EQ(GetAlpha<ForSale>({20, 20}), 0);
    EXPECT_EQ(GetAlpha<ForSale>({12, 20}), 6);
    EXPECT_EQ(GetAlpha<ForSale>({12, 28}), 4);
    GetMayor().GetIsland().GetExpansionManager().GetBlock(GridIndex{12, 20})->TryShowPopup(false);
    Play("wait 1s");
    EXPECT_EQ(GetAlpha<ForSale>({12, 20}), 60); // while its price is on the screen
    Play("tap closeButton \n wait 1s");
    EXPECT_EQ(GetAlpha<ForSale>({12, 20}), 6);

    AnyBuilding& cottage = GetMayor().Build("cottage", {{20, 20}});
    EXPECT_EQ(GetAlpha<Available>({20, 20}), 0);
    // A hidden building no longer blocks its tile for the buildable overlay, so a building that is
    // being moved can go back to where it stood.
    GetGridView().HideGridObject(cottage);
    EXPECT_EQ(GetAlpha<Buildable>({20, 20}), 40);
    GetGridView().ShowGridObject(cottage);
    // Moving has to update both ends: the old tile is free again and the new one is taken.
    GetMayor().GetIsland().MoveBuilding(cottage, {28, 28}, false);
    EXPECT_EQ(GetAlpha<Available>({20, 20}), 20);
    EXPECT_EQ(GetAlpha<Available>({28, 28}), 0);

    GetMayor().UnlockAllLand();
    EXPECT_EQ(GetAlpha<ForSale>({12, 20}), 0);
    EXPECT_EQ(GetAlpha<Available>({12, 20}), 20);

    // No tile is given to the builder, so the test asks the preview where the houseboat was put.
    // Land that suits a cottage is no place for it, hence 0 at {20, 20}.
    BuildingBuilder& builder = GetMayor().GetIsland().GetBuildingBuilder();
    builder.StartBuilding(
        std::make_shared<BuildingBuilderRequest>(GetMayor().GetKind("houseboat"), BuildingBuilderRequest::Terms()),
        GridIndex::Invalid, false);
    IsometricGridView::SetTilesHidden(true);
    EXPECT_TRUE(GetOverlay<Buildable>().IsVisible());
    EXPECT_FALSE(GetOverlay<Available>().IsVisible() || GetOverlay<ForSale>().IsVisible());
    EXPECT_EQ(GetAlpha<Buildable>({20, 20}), 0);
    EXPECT_EQ(GetAlpha<Buildable>(builder.GetBuildingPreview()->GetArea().index), 40);
    // Ending the process swaps the overlays back, without any further call.
    builder.CancelProcess(false);
    EXPECT_FALSE(GetOverlay<Buildable>().IsVisible());
    EXPECT_TRUE(GetOverlay<Available>().IsVisible());
}

TEST_F(IslandViewTest, AStringRunsAroundTheOwnLandWhereverThatCanGrow) {
    // Counts the sprites below the border afresh on each call, because the border changes with the
    // land.
    const auto countPegs = [this] {
        std::vector<engine::SpriteRenderer*> pegs;
        GetIslandView().GetObject().GetComponentInChildren<LandBorder>()->GetObject().CollectComponents(pegs);
        return pegs.size();
    };
    // One peg per tile edge: the first land is 16 by 16 tiles, and it can grow on all four sides.
    EXPECT_EQ(countPegs(), 4 * 16);
    GetMayor().GetIsland().GetExpansionManager().GetBlock(GridIndex{20, 12})->TryPurchase({});
    Play("wait 0.1s");
    // The new block of 8 by 8 touches the land along one side. That side loses 8 pegs and the
    // other three add 24, so 64 becomes 80.
    EXPECT_EQ(countPegs(), 4 * 16 + 2 * 8);
    GetMayor().UnlockAllLand();
    Play("wait 0.1s");
    // With all land owned there is nowhere left to grow, so no peg remains.
    EXPECT_EQ(countPegs(), 0);
}

TEST_F(IslandViewTest, TheFlightOverANewIslandIsShownUntilItWasSeenToItsEnd) {
    auto& islands = Get<IslandsManager>();
    // Moves the model first and then lets the view catch up. The result tells whether the flight
    // began on arrival.
    const auto arriveAtB = [&] {
        GetMayor().MoveTo(IslandId::IslandB);
        GetIslands().StartLoadingCurrentIsland();
        GetStage().WaitUntil([&] { return !GetIslands().IsLoading(); }, 10);
        return GetIslandView().GetIslandCinematicView().IsShowingCinematic();
    };
    const auto areBarsShown = [] { return FindInScenes<CinematicHUD>().GetObject().Find("bars")->IsActive(); };
    ASSERT_TRUE(arriveAtB());
    Play("wait 0.5s");
    EXPECT_FALSE(IsIslandTakingInput(GetStage()));
    EXPECT_EQ(FindInScenes<HUDRegionUpdater>().GetHiddenRegions(), HUDRegionFlags::All);
    EXPECT_TRUE(areBarsShown());
    // Taken early in the flight, to be compared with the zoom at its end.
    const float widest = GetCamera().GetZoom();

    // Leaving in the middle has to clear the bars and give the HUD back. The flight does not count
    // as seen, so the next arrival starts it again.
    TravelTo(IslandId::IslandA);
    EXPECT_FALSE(areBarsShown());
    EXPECT_NE(FindInScenes<HUDRegionUpdater>().GetHiddenRegions(), HUDRegionFlags::All);
    EXPECT_FALSE(islands.GetIsland(IslandId::IslandB)->GetIslandCinematic().HasShownCinematic());

    ASSERT_TRUE(arriveAtB());
    // Long enough for the whole flight, which ends at the normal zoom above land the player owns.
    Play("wait 3.2s");
    EXPECT_FALSE(GetIslandView().GetIslandCinematicView().IsShowingCinematic());
    EXPECT_NEAR(GetCamera().GetZoom(), IslandCameraOperatorView::CenterZoom, 1);
    EXPECT_GT(widest, 2 * GetCamera().GetZoom());
    const GridIndex seen = GetGridView().WorldPositionToGridIndex(GetCamera().GetCameraPosition());
    EXPECT_TRUE(GetMayor().GetIsland().IsIndexUnlocked(seen));

    // The flight is remembered in the saved game and not just in the running one.
    Play("restart \n begin");
    EXPECT_TRUE(GetMayor().GetIsland().GetIslandCinematic().HasShownCinematic());
    EXPECT_EQ(ScreenView::GetBottomScreenView(), "Island_IslandB");
}

TEST_F(IslandViewTest, TheLatestRequestForTheBarsHoldsAndTheLastOneTakesThemAway) {
    auto& bars = FindInScenes<CinematicHUD>();
    const CinematicHUDRequest first{.titleText = Localization::Literal("Lift-off")};
    const CinematicHUDRequest second{.showInstant = true, .bottomText = Localization::Literal("Catch them")};
    bars.Show(first);
    Play("expect \"Lift-off\"");
    // Requests pile up: the newest is shown, and withdrawing it brings back the one before.
    bars.Show(second);
    Play("expect \"Catch them\" \n expect no \"Lift-off\"");
    bars.Hide(second);
    Play("expect \"Lift-off\" \n expect no \"Catch them\"");
    bars.Hide(first);
    // After the last request the bars are still there for a moment, because they leave with an
    // animation. The script line below waits for its end.
    EXPECT_TRUE(bars.GetObject().Find("bars")->IsActive());
    Play("expect no bars");
}

TEST_F(IslandViewTest, NeitherTheHUDNorAPopupComesBeforeTheBarsAreGone) {
    auto& bars = FindInScenes<CinematicHUD>();
    const auto isHUDHidden = [] { return FindInScenes<HUDRegionUpdater>().GetHiddenRegions() == HUDRegionFlags::All; };
    const CinematicHUDRequest flight{.animationType = CinematicAnimationType::Long};
    bars.Show(flight);
    Play("wait 1s");
    // Requested while the bars are up, so the popup has to wait for them.
    auto news = std::make_shared<GenericPopupRequest>("news");
    Get<PopupManager>().RequestSinglePopup(news);
    bars.Hide(flight);
    // The bars need between 0.5 and 0.9 seconds to leave. HUD and popup are checked on both sides
    // of that moment.
    Play("wait 0.5s");
    EXPECT_TRUE(bars.GetObject().Find("bars")->IsActive());
    EXPECT_TRUE(isHUDHidden());
    EXPECT_FALSE(Get<PopupManager>().IsShowingPopup());
    Play("wait 0.4s");
    EXPECT_FALSE(isHUDHidden());
    EXPECT_EQ(Get<PopupManager>().GetTopPopupRequest(), news);
}

TEST_F(IslandViewTest, TravellingLeavesNothingBehindEvenWhenThePlayerChangesHisMind) {
    // Each move begins so soon after the last that loading may still be under way. The three
    // seconds at home let everything settle before objects are counted.
    const auto travelThereAndBack = [&] {
        for (const IslandId id : {IslandId::IslandB, IslandId::IslandC, IslandId::IslandB}) {
            GetMayor().MoveTo(id);
            GetIslands().StartLoadingCurrentIsland();
            Play(id == IslandId::IslandB ? "wait 0.1s" : "wait 0.03s");
        }
        TravelTo(IslandId::IslandA);
        Play("wait 3s");
        return engine::Application::Get().GetScenes().GetObjectCount();
    };
    // The first trip is the yardstick, so objects that are created once and then kept do not count
    // as left behind.
    const std::size_t objects = travelThereAndBack();
    EXPECT_EQ(travelThereAndBack(), objects);

    const engine::Ref<BaseIslandView> shown = &GetIslandView();
    // Loading the island that is already shown does nothing. Once it has been closed, the same
    // call builds a new view and destroys the old one, even though the island is the same.
    GetIslands().StartLoadingCurrentIsland();
    EXPECT_FALSE(GetIslands().IsLoading());
    Get<IslandsManager>().CloseCurrentIsland();
    GetIslands().StartLoadingCurrentIsland();
    EXPECT_TRUE(GetStage().WaitUntil([&] { return !GetIslands().IsLoading(); }, 1));
    EXPECT_FALSE(shown);
}

} // namespace
} // namespace vtl
