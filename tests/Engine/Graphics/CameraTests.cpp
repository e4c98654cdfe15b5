/*
 * Checks the camera's conversions between world, screen and clip space. The fixture uses a screen
 * of 800 by 400 pixels and a camera at (100, 50, -10), so expected values can be worked out by
 * hand. For perspective, points are sent to the screen and back instead.
 */
#include "Engine/Graphics/Camera.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

class CameraTest : public testing::Test {
protected:
    CameraTest() {
        test.device.ChangeFacts().screenWidth = 800;
        test.device.ChangeFacts().screenHeight = 400;
        camera.GetTransform().SetPosition({100, 50, -10});
    }

    void ExpectNear(Vector3 value, Vector3 wanted) {
        EXPECT_LT((value - wanted).GetLength(), 0.01f) << value.x << ", " << value.y << ", " << value.z;
    }

    tests::TestApplication test;
    Camera& camera = test.application.GetScenes().CreateObject("camera").AddComponent<Camera>();
};

TEST_F(CameraTest, AnOrthographicCameraShowsItsSizeAboveAndBelowTheMiddle) {
    camera.SetOrthographicSize(200);
    // Half the height is 200 units on 200 pixels, so a unit is a pixel. The camera's own x and y
    // land in the middle at (400, 200), and z is the distance of 10 from the camera.
    ExpectNear(camera.WorldToScreen({100, 50, 0}), {400, 200, 10});
    ExpectNear(camera.WorldToScreen({100, 250, 0}), {400, 400, 10});
    ExpectNear(camera.ScreenToWorld({0, 0, 10}), {-300, -150, 0});
    ExpectNear(camera.GetMatrix().Project({500, 250, 0}), {1, 1, 0.01f});
}

TEST_F(CameraTest, APerspectiveCameraFindsBackToTheWorld) {
    camera.SetOrthographic(false);
    camera.GetTransform().SetLocalDegrees({20, 30, 5});
    const Vector3 point{130, 40, 60};
    const Vector3 screen = camera.WorldToScreen(point);
    ExpectNear(camera.ScreenToWorld(screen), point);

    const Ray ray = camera.GetRay(screen.GetXY());
    ExpectNear(ray.origin + ray.direction * (point - ray.origin).GetLength(), point);

    const Vector3 picture = camera.GetMatrix().Project(point);
    // Clip space runs from -1 to 1, so adding one and multiplying by half of 800 and 400 gives
    // pixels.
    ExpectNear({(picture.x + 1) * 400, (picture.y + 1) * 200}, {screen.x, screen.y});
}

TEST_F(CameraTest, AScreenWithoutSizeIsNoProblem) {
    test.device.ChangeFacts().screenHeight = 0;
    // With a height of zero, width divided by height would be infinite; an aspect of 1 keeps the
    // results finite.
    EXPECT_EQ(camera.GetAspect(), 1);
    EXPECT_TRUE(std::isfinite(camera.ScreenToWorld({5, 5, 1}).x));
}

} // namespace
} // namespace engine
