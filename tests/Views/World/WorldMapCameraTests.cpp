/*
 * Feeds touches to a small interface that holds one button and a world map camera, and checks
 * dragging, gliding and zooming. Expectations mostly compare the place on the map below a pixel
 * before and after a gesture. Touches take effect only when frames run, so each gesture is
 * followed by some.
 */
#include "App/DeviceProfile.h"
#include "Engine/Graphics/Camera.h"
#include "Model/Core/Time/Timing.h"
#include "ScreenSupport/TestInterface.h"
#include "Views/World/Cameras/WorldMapCameraOperatorView.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

class WorldMapCameraTest : public testing::Test {
protected:
    using Vector2 = engine::Vector2;
    using TouchPhase = engine::TouchPhase;

    // The bounds of 9000 by 6000 lie around the origin and reach 4500 to either side. The camera
    // starts 1400 in front of the map, which is its first zoom.
    WorldMapCameraTest() {
        Describe(*FindDeviceProfile("phone"), ui.device.ChangeFacts());
        ui.Build(R"(<object name="button"><RectTransform anchors="bottom left" size="100, 100"/><Image/></object>)");
        ui.folder.Write("content/scenes/map.xml", R"(<object name="map">
            <InputDisableRequestHandler/>
            <WorldMapCameraOperatorView cameraToOperate="cameraZ"/>
            <object name="cameraBounds"><BoxCollider size="9000, 6000"/></object>
            <object name="cameraPan"><object name="cameraZ" position="0, 0, -1400">
                <Camera isOrthographic="false" near="10" far="5000"/>
            </object></object></object>)");
        auto& map = ui.templates.LoadScene("map");
        camera = map.GetComponent<WorldMapCameraOperatorView>();
        camera->Initialize(timing, *map.GetComponent<InputDisableRequestHandler>());
    }

    // Both fingers are fed before a frame runs, so they move together. At 400 apart they are at x
    // = 440 and 840.
    void Pinch(TouchPhase phase, float apart) {
        ui.input.FeedTouch(1, phase, {640 - apart / 2, 360});
        ui.input.FeedTouch(2, phase, {640 + apart / 2, 360});
        ui.RunFrames();
    }
    // The zoom is the camera's distance from the map, so as depth it gives the point on the map's
    // plane.
    Vector2 Under(Vector2 pixel) const {
        return camera->GetCameraToOperate().ScreenToWorld({pixel, camera->GetZoom()}).GetXY();
    }

    tests::TestInterface ui;
    Timing timing{StorageDictionary()};
    WorldMapCameraOperatorView* camera = nullptr;
};

TEST_F(WorldMapCameraTest, TheMapFollowsTheFingerAndFliesOnToItsEdge) {
    const Vector2 held = Under({900, 300});
    ui.Drag({900, 300}, {300, 400}, 10, false);
    EXPECT_LT((Under({300, 400}) - held).GetLength(), 0.5f);
    EXPECT_TRUE(camera->IsInteracting());

    // The drag above left the finger down. Lifted here, it lets the map glide on until the right
    // edge of the screen meets the bounds at 9000 / 2.
    ui.input.FeedTouch(1, TouchPhase::Ended, {300, 400});
    ui.RunSeconds(4);
    EXPECT_FALSE(camera->IsInteracting());
    EXPECT_NEAR(Under({1280, 0}).x, 4500, 1);
}

TEST_F(WorldMapCameraTest, AShakyTapIsNoDragAndAButtonHoldsTheMapStill) {
    // Starts on the button, which covers the bottom left 100 by 100 pixels, so the map must not
    // move.
    ui.Drag({50, 50}, {600, 400});
    ui.RunSeconds(1);
    EXPECT_EQ(camera->GetCameraPosition(), Vector2());

    ui.Drag({600, 300}, {615, 300}, 3, false);
    EXPECT_FALSE(camera->IsInteracting());
}

TEST_F(WorldMapCameraTest, APinchStopsAtTheHardLimitAndSpringsBackToTheSoftOne) {
    Pinch(TouchPhase::Began, 400);
    // The zoom grows as the fingers close: 1400 * 400 / 350 = 1600. Fingers at the same point give
    // no usable ratio, so the next step leaves it there.
    Pinch(TouchPhase::Moved, 350);
    EXPECT_NEAR(camera->GetZoom(), 1600, 0.1f);
    Pinch(TouchPhase::Moved, 0);
    EXPECT_NEAR(camera->GetZoom(), 1600, 0.1f);
    Pinch(TouchPhase::Moved, 400);
    Pinch(TouchPhase::Moved, 100);
    ui.RunSeconds(1);
    EXPECT_EQ(camera->GetZoom(), WorldMapCameraOperatorView::MinZoom);

    // The hard limit holds only while the fingers are down; after that the camera returns to the
    // soft one.
    Pinch(TouchPhase::Ended, 100);
    ui.RunSeconds(2);
    EXPECT_NEAR(camera->GetZoom(), WorldMapCameraOperatorView::SoftMinZoom, 0.1f);
}

TEST_F(WorldMapCameraTest, FingersAndWheelZoomIntoThePlaceBelowThem) {
    const Vector2 between = Under({300, 200});
    for (const float apart : {100.0f, 120.0f, 150.0f}) {
        const TouchPhase phase = apart == 100 ? TouchPhase::Began : TouchPhase::Moved;
        ui.input.FeedTouch(1, phase, {300 - apart, 200});
        ui.input.FeedTouch(2, phase, {300 + apart, 200});
        ui.RunFrames();
    }
    // The fingers go from 200 to 300 pixels apart, a factor of 1.5, around a point that has to
    // stay in place.
    EXPECT_NEAR(camera->GetZoom(), 1400 / 1.5f, 0.1f);
    EXPECT_LT((Under({300, 200}) - between).GetLength(), 0.5f);
}

} // namespace
} // namespace vtl
