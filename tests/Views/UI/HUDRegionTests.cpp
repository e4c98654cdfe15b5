/*
 * Checks when regions of the HUD are hidden and when they return. The fixture builds a HUD with
 * two regions, map and cash, and the tests send hide and show requests through the updater, which
 * reaches the regions once Register has handed it their group. A region is visible only if it is
 * enabled and no request covers it, unless it is forced to show for a time.
 */
#include "Engine/Interface/Canvas.h"
#include "ScreenSupport/TestInterface.h"
#include "Views/UI/HUD/HUDRegion.h"
#include "Views/UI/HUD/HUDRegionUpdater.h"
#include "Views/UI/Tweens/Tweener.h"

#include <gtest/gtest.h>

#include <optional>

namespace vtl {
namespace {

class HUDRegionTest : public testing::Test, public tests::TestInterface {
protected:
    HUDRegionTest() : TestInterface(VTL_CONTENT) {}

    // The members below look things up in this scene, so it must stay declared before them. Only
    // map has a tweener, and the tests look for the animating states on map alone.
    engine::SceneObject& hud = Build(R"(<object name="hud"><RectTransform/><HUDRegionUpdater/><HUDRegionGroup/>
        <LayoutHUDRegionOrderHandler elementShowDelayInterval="0.1"/>
        <object name="map"><RectTransform/><CanvasGroup/><HUDRegion hudRegionType="MapButton" tweener="."/>
            <Tweener><tracks><CanvasGroupAlpha from="0" to="1" duration="0.2"/></tracks></Tweener></object>
        <object name="cash"><RectTransform/><HUDRegion hudRegionType="CurrencyBars" currencyAnimationTargets="."/>
            <CurrencyAnimationTarget destination="."/></object></object>)");
    HUDRegionUpdater& updater = Find<HUDRegionUpdater>("hud");
    HUDRegion& map = Find<HUDRegion>("map");
    HUDRegion& cash = Find<HUDRegion>("cash");
    const HUDRegionHideRequest all{HUDRegionHideRequestSource::Dialog, HUDRegionFlags::All};

    void Register() { updater.RegisterGroup(Find<HUDRegionGroup>("hud")); }
    // A region without a canvas of its own counts as not above.
    static bool IsAbovePopups(const HUDRegion& region) {
        const auto* canvas = region.GetObject().GetComponent<engine::Canvas>();
        return canvas && canvas->OverridesSorting() && canvas->GetSortingOrder() == 199;
    }
};

TEST_F(HUDRegionTest, ARegionComesBackWhenTheLastRequestIsWithdrawnOrGone) {
    std::optional<HUDRegionHideRequest> bottom(std::in_place, HUDRegionHideRequestSource::Popup,
                                               HUDRegionFlags::Bottom);
    // Asked before the group is registered: a region that joins under a standing request is hidden
    // at once, without animation, although false asks for one.
    updater.RequestHide(*bottom, false);
    Register();
    EXPECT_EQ(map.GetVisibilityState(), VisibilityStatus::Hidden);
    EXPECT_TRUE(cash.IsVisible());

    updater.RequestHide(all, true);
    updater.RequestShow(all, true);
    EXPECT_FALSE(map.IsVisible());
    // Destroying the request withdraws it, with no call to RequestShow.
    bottom.reset();
    EXPECT_EQ(map.GetVisibilityState(), VisibilityStatus::AnimatingToShow);
}

TEST_F(HUDRegionTest, ItShowsOnlyWhileEnabledAndNotCovered) {
    Register();
    map.SetRegionEnabled(false, true);
    updater.RequestHide(all, true);
    updater.RequestShow(all, true);
    EXPECT_FALSE(map.IsVisible());
    // Now the other way round: enabling a region does not uncover it.
    updater.RequestHide(all, true);
    map.SetRegionEnabled(true, true);
    EXPECT_FALSE(map.IsVisible());
}

TEST_F(HUDRegionTest, ItLeavesBelowThePopupThatCoversIt) {
    Register();
    updater.RequestHide(all, false);
    EXPECT_EQ(map.GetVisibilityState(), VisibilityStatus::AnimatingToHide);
    // It must already be below while it is still fading out.
    EXPECT_FALSE(IsAbovePopups(map));
}

TEST_F(HUDRegionTest, OfTwoForcedTimesTheLaterEndHolds) {
    Register();
    updater.RequestHide(all, true);
    cash.ForceShowForDuration(3);
    RunSeconds(1);
    // The first call lasts until second 3, this one would end at second 2. The region is still
    // there at 2.9 and gone at 3.1.
    cash.ForceShowForDuration(1);
    RunSeconds(1.9);
    EXPECT_TRUE(cash.IsVisible());
    RunSeconds(0.2);
    EXPECT_FALSE(cash.IsVisible());
}

TEST_F(HUDRegionTest, EnabledButtonsComeFirstInARow) {
    Find<LayoutHUDRegionOrderHandler>("hud").Initialize();
    map.SetRegionEnabled(false, true);
    EXPECT_EQ(map.GetObject().GetSiblingIndex(), 1u);
    // The delay follows from the place in the row: place 1 times the interval of 0.1.
    EXPECT_EQ(Find<Tweener>("map").GetTracks()[0]->GetDelay(), 0.1f);
    map.SetRegionEnabled(true, true);
    EXPECT_EQ(map.GetObject().GetSiblingIndex(), 0u);
}

} // namespace
} // namespace vtl
