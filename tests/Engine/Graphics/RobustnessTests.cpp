/*
 * Draws a sprite through a camera on a small test screen and checks that the picture survives
 * trouble: a replaced graphics context, low memory, a texture that cannot be decoded and a window
 * without size. The fixture sets up camera and sprite, and the tests mostly judge by the pixels of
 * a picture taken afterwards, so the way from texture to screen is covered as a whole.
 */
#include "Engine/Base/Error.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "ScreenSupport/TestScreen.h"

#include <SDL.h>
#include <gtest/gtest.h>

namespace engine {
namespace {

class RobustnessTest : public testing::Test {
protected:
    RobustnessTest() {
        scene.AddChild("camera").AddComponent<Camera>().SetOrthographicSize(100);
        house.SetSprite(test.application.GetService<SpriteLibrary>().Get("city/cottage"));
    }

    tests::TestScreen test{VTL_TEST_DATA "/island", {.width = 200, .height = 200}};
    SceneObject& scene = test.application.GetScenes().CreateScene("scene");
    // The members depend on each other in this order: the scene comes from the application in
    // test, and the house from the scene.
    SpriteRenderer& house = scene.AddChild("house").AddComponent<SpriteRenderer>();
};

TEST_F(RobustnessTest, ReportsCanNameTheGraphicsSystem) {
    const DeviceFacts& facts = test.device.GetFacts();
    EXPECT_FALSE(facts.graphicsName.empty() || facts.graphicsVendor.empty() || facts.graphicsVersion.empty());
    EXPECT_GE(facts.maxTextureSize, 2048);
}

// What the system does with a phone's game in the background: a new context takes the place of the old one.
TEST_F(RobustnessTest, ALostContextIsFilledAnew) {
    test.RunFrames(2);
    const Image before = test.TakePicture();
    // Makes sure the house is visible at all; otherwise two empty pictures would pass as equal
    // below.
    EXPECT_NE(before.At(100, 120), before.At(2, 2));
    EXPECT_GE(test.device.GetFacts().maxTextureSize, 4096);

    // Halved after the first picture was taken, so the pictures can only match again if the
    // texture is reloaded in full size.
    house.GetSprite()->texture->Halve();
    SDL_Window* window = SDL_GL_GetCurrentWindow();
    SDL_GL_DeleteContext(SDL_GL_GetCurrentContext());
    // SDL makes the new context current. Textures and buffers made in the deleted one do not exist
    // here and must be created again.
    SDL_GL_CreateContext(window);
    SDL_Event event{.type = SDL_RENDER_DEVICE_RESET};
    SDL_PushEvent(&event);
    // Handles the pushed event at once, so the reset is known before the next frame draws.
    test.application.GetService<Window>().HandleEvents();
    test.RunFrames(2);
    EXPECT_EQ(test.TakePicture().pixels, before.pixels);
    EXPECT_FALSE(house.GetSprite()->texture->IsHalved());
    EXPECT_TRUE(test.log.Expect(LogType::Warning, "context was lost"));
}

TEST_F(RobustnessTest, PicturesComeBackAfterMemoryRanLow) {
    const Image before = test.TakePicture();
    test.application.WarnOfLowMemory();
    // The copy on the device is gone, so the next picture has to bring it back by itself.
    EXPECT_FALSE(house.GetSprite()->texture->GetDeviceCopy());
    EXPECT_EQ(test.TakePicture().pixels, before.pixels);
}

TEST_F(RobustnessTest, ADamagedPictureShowsAsPlaceholder) {
    // The loader throws only when it is called, so the failure comes while drawing and not here.
    auto texture = std::make_shared<Texture>("broken", 64, 64, [] { return DecodeImage("no picture"); });
    house.SetSprite(std::make_shared<Sprite>(Sprite{.texture = texture, .rect = {0, 0, 64, 64}}));
    test.RunFrames(2);
    EXPECT_TRUE(test.log.Expect(LogType::Error, "Failed to load 'broken': it is neither PNG nor JPEG."));
    const Color32 pixel = test.TakePicture().At(100, 100);
    EXPECT_EQ(pixel.g, 0);
    EXPECT_GT(pixel.b, 0);
}

TEST_F(RobustnessTest, AWindowWithoutSizeGoesOn) {
    test.device.ChangeFacts().screenWidth = 0;
    test.device.ChangeFacts().screenHeight = 0;
    test.RunFrames(2);
    // A screen of 0 by 0 still yields a picture one pixel wide.
    EXPECT_EQ(test.TakePicture().width, 1);
}

} // namespace
} // namespace engine
