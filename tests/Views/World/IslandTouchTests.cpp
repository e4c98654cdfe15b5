/*
 * Plays taps, holds, drags and pinches on a shown island and checks which building hears of them.
 * TouchedHome writes down the calls it gets, and Take hands over that list and empties it, so a
 * check sees just what happened since the last one. Gestures come from scripts or from Hand, or go
 * straight to Input where something has to happen between press and release. The tests then vary
 * what may receive a touch: pictures in front, hidden tiles, input locks, popups and filters.
 */
#include "App/Script/Hand.h"
#include "Definitions/Buildings/BuildingKinds.h"
#include "Engine/Input/Input.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Buildings/BuildingDependencies.h"
#include "Model/World/Buildings/ResidentialBuilding.h"
#include "Model/World/Grid/IBuildingInputFilter.h"
#include "Model/World/Islands/IslandsManager.h"
#include "ScreenSupport/ShownIsland.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"
#include "Views/World/Tiles/BuildingView.h"

#include <gtest/gtest.h>

#include <functional>

namespace vtl {
namespace {

// Tells what the finger did to it, and does nothing about it.
class TouchedHome : public ResidentialBuilding {
public:
    using ResidentialBuilding::ResidentialBuilding;

    BuildingViewFlags GetBuildingViewFlags() const override { return BuildingViewFlags::CanHide; } // no balloons
    void OnPressDown(engine::Vector2) override { _touches += "down "; }
    void OnPressUp() override { _touches += "up "; }
    void OnPressed() override { _touches += "tap "; }
    void OnLongPressed() override { _touches += "long "; }

    std::string Take() { return std::exchange(_touches, {}); }

private:
    std::string _touches;
};

// Lets touches through to the grid but to one building at most, compared by address. While allowed
// is null, every building is refused.
struct OnlyOneBuilding : engine::Subscriber, IBuildingInputFilter {
    bool CanInteractWithGrid() const override { return true; }
    bool CanInteractWithBuilding(IGridObject& object) const override { return &object == allowed; }

    const IGridObject* allowed = nullptr;
};

class IslandTouchTest : public testing::Test, public tests::ShownIsland {
protected:
    // Makes the home itself instead of asking the mayor, since it has to be a TouchedHome. The key
    // must name a residential building, or the cast throws. The local pointer ends with this
    // method, so the reference is good for as long as the island keeps the home.
    TouchedHome& Build(std::string_view key, GridIndex place) {
        const auto home = std::make_shared<TouchedHome>(
            StorageDictionary(), dynamic_cast<const ResidentialBuildingProperties&>(GetMayor().GetKind(key)), place,
            BuildingObtainSource::Gift, Get<BuildingDependencies>());
        // Free and instant, so a test needs neither cash nor waiting time before it can touch the
        // home.
        home->StartConstruction({.cost = Currency::CashCurrency(0), .instant = true}, {});
        home->FinishConstruction(false);
        home->AddToIsland(&GetMayor().GetIsland());
        return *home;
    }

    Hand hand{GetStage()};
};

TEST_F(IslandTouchTest, AFingerTapsHoldsOrPansButNeverTwoOfThem) {
    TouchedHome& cottage = Build("cottage", {25, 25});
    Play("tap cottage");
    EXPECT_EQ(cottage.Take(), "down up tap ");
    // A quarter of a second is still a tap and half a second is a hold, so the limit lies between
    // the two.
    Play("hold cottage 0.25s \n wait 1s");
    EXPECT_EQ(cottage.Take(), "down up tap ");
    Play("hold cottage 0.5s");
    EXPECT_TRUE(cottage.Take().starts_with("down long up"));

    const engine::Vector2 before = ToScreen(cottage.GetArea()), way{200, 60};
    // Once the finger moves, the press is let go without a tap, and the island has to follow the
    // finger.
    hand.Drag(before, before + way);
    Play("wait 1s");
    EXPECT_EQ(cottage.Take(), "down up ");
    // The cottage should have moved by 200, 60 along with the island. The rest may be off by less
    // than 25.
    EXPECT_LT((ToScreen(cottage.GetArea()) - before - way).GetLength(), 25);
}

TEST_F(IslandTouchTest, AFingerThatRestsDuringAPinchHoldsNothing) {
    TouchedHome& cottage = Build("cottage", {25, 25});
    const engine::Vector2 resting = ToScreen(cottage.GetArea());
    auto& input = engine::Application::Get().GetService<engine::Input>();
    input.FeedTouch(1, engine::TouchPhase::Began, resting);
    input.FeedTouch(2, engine::TouchPhase::Began, resting + engine::Vector2{300, 0});
    // The second finger moves from 300 to 500 away while the first stays down and is never lifted.
    // The press must still end, with neither a tap nor a hold.
    for (int frame = 1; frame <= 20; ++frame) {
        GetStage().Step();
        input.FeedTouch(2, engine::TouchPhase::Moved, resting + engine::Vector2{300 + 10.0f * float(frame), 0});
    }
    EXPECT_EQ(cottage.Take(), "down up ");
}

TEST_F(IslandTouchTest, AFingerHoldsNothingOnceInputIsBlockedOrAnythingCoversTheIsland) {
    TouchedHome& cottage = Build("cottage", {25, 25});
    const engine::Vector2 finger = ToScreen(cottage.GetArea());
    auto& input = engine::Application::Get().GetService<engine::Input>();
    // The change comes 0.1s after the press, too early for a hold. The finger then rests 0.5s
    // more, which would be long enough for one, so a missing "long" is due to the change.
    const auto holdDuring = [&](const std::function<void()>& change) {
        input.FeedTouch(1, engine::TouchPhase::Began, finger);
        Play("wait 0.1s");
        change();
        Play("wait 0.5s");
        input.FeedTouch(1, engine::TouchPhase::Ended, finger);
        Play("wait 0.1s");
        return cottage.Take();
    };
    // Lives outside the lambda, because the lock has to last until the finger is lifted.
    InputLock lock;
    EXPECT_EQ(holdDuring([&] {
                  auto& gate = *GetIslands().GetObject().GetComponentInParents<InputDisableRequestHandler>();
                  lock = gate.Lock({InputDisableRequestSource::Dialog, InputHandlerFlags::IslandAndWorldMap});
              }),
              "down up ");
    // Input has to be free again, or the next press wouldn't reach the cottage at all.
    lock = nullptr;
    const auto popup = std::make_shared<GenericPopupRequest>("test");
    EXPECT_EQ(holdDuring([&] { Get<PopupManager>().RequestSinglePopup(popup); }), "down up ");
    Get<PopupManager>().ClosePopup(popup, true);
    // Gives the popup time to leave, so that it doesn't cover the island in the last case. Closing
    // the island comes last because nothing is left to touch after it.
    Play("wait 1s");
    EXPECT_EQ(holdDuring([&] { Get<IslandsManager>().CloseCurrentIsland(); }), "down up ");
}

TEST_F(IslandTouchTest, WhosePictureIsInFrontTakesTheTap) {
    TouchedHome& tower = Build("skyTower", {26, 26});
    TouchedHome& hidden = Build("cottage", {22, 22});
    // What the tower heard stands before the bar, what the cottage heard after it.
    const auto tapTile = [&](GridIndex tile) {
        hand.Tap(ToScreen(GridArea{tile, GridSize::One}));
        return tower.Take() + "| " + hidden.Take();
    };
    for (const GridIndex behind : {GridIndex{23, 23}, GridIndex{22, 22}}) { // a road, and the cottage
        EXPECT_EQ(tapTile(behind), "down up tap | ");
    }
    // This tile lies beside the picture of the tower, and nobody stands on it.
    EXPECT_EQ(tapTile({19, 25}), "| ");

    // With the tiles hidden, the lot under the finger decides and not the picture in front. The
    // switch is static and outlives this test, so it is turned back below.
    IsometricGridView::SetTilesHidden(true);
    EXPECT_EQ(tapTile({22, 22}), "| down up tap ");
    EXPECT_EQ(tapTile({25, 25}), "down up tap | ");
    IsometricGridView::SetTilesHidden(false);

    // A hidden building takes no touches, neither on its own lot nor for the cottage behind it.
    GetGridView().HideGridObject(tower);
    EXPECT_EQ(tapTile({25, 25}), "| ");
    EXPECT_EQ(tapTile({22, 22}), "| down up tap ");
}

TEST_F(IslandTouchTest, TheAirBesideALadderBelongsToWhoIsSeenThere) {
    const auto& station = GetMayor().Build("fireStation", GridIndex{25, 25});
    // The places below are given in the space of the station's picture, so they stay on the ladder
    // or beside it wherever the station stands.
    const engine::Transform& picture = ViewOf<GridTileView>(station).GetSpriteRenderer().GetTransform();
    const engine::Vector3 ladder = picture.ToWorld({21, 183, 0}), air = picture.ToWorld({48, 168, 0}),
                          edgeOfLot = picture.ToWorld({50, 128, 0}); // of the home behind, beside its picture
    const auto find = [this](engine::Vector3 place) {
        const GridTileView* view = GetGridView().FindTouchedView(place);
        return view ? &view->GetGridObject() : nullptr;
    };
    EXPECT_EQ(find(ladder), &station);
    EXPECT_EQ(find(air), &station); // it needn't be hit exactly
    // The home goes on the very tile that lies under the air beside the ladder. A near miss is
    // enough for the station only while nobody else is seen there, but a hit on the ladder itself
    // still counts first.
    const TouchedHome& behind = Build("cottage", GetGridView().WorldPositionToGridIndex(air));
    EXPECT_EQ(find(ladder), &station);
    EXPECT_EQ(find(air), &behind);
    EXPECT_EQ(find(edgeOfLot), &behind);
}

TEST_F(IslandTouchTest, WhileInputIsBlockedOnlyWhatAFilterAllowsIsTapped) {
    TouchedHome& first = Build("cottage", {25, 25});
    TouchedHome& second = Build("cottage", {21, 28});
    const auto tapBoth = [&] {
        hand.Tap(ToScreen(first.GetArea()));
        hand.Tap(ToScreen(second.GetArea()));
        return first.Take() + "| " + second.Take();
    };
    auto& gate = *GetIslands().GetObject().GetComponentInParents<InputDisableRequestHandler>();
    const InputLock lock = gate.Lock({InputDisableRequestSource::Tutorial, InputHandlerFlags::IslandTutorial});
    // The lock alone stops both taps. It is held to the end of the test, so the filter below has
    // to make its exception against it.
    EXPECT_EQ(tapBoth(), "| ");

    OnlyOneBuilding filter;
    filter.allowed = &second;
    Get<InputFilters>().RegisterInputFilter(filter);
    EXPECT_EQ(tapBoth(), "| down up tap ");
}

TEST_F(IslandTouchTest, WhatAFilterRefusesIsInNobodysWay) {
    TouchedHome& tower = Build("skyTower", {26, 26});
    const TouchedHome& behind = Build("cottage", {22, 22});
    OnlyOneBuilding filter;
    filter.allowed = &tower;
    Get<InputFilters>().RegisterInputFilter(filter);
    // The tap lands on the lot of the cottage, which the filter refuses. The tower's picture
    // covers that tile too, so the tower gets the whole tap.
    hand.Tap(ToScreen(behind.GetArea()));
    EXPECT_EQ(tower.Take(), "down up tap ");
}

} // namespace
} // namespace vtl
