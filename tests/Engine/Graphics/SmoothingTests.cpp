/*
 * Tells whether edges are smoothed by counting pixels of in-between brightness around a tilted
 * square. The single test goes through a fixed order: no samples, two samples in the window, two
 * samples in a render texture, and back to none.
 */
#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/Graphics.h"
#include "Engine/Graphics/MeshRenderer.h"
#include "ScreenSupport/TestScreen.h"

#include <GLES3/gl3.h>
#include <gtest/gtest.h>

#include <algorithm>

namespace engine {
namespace {

constexpr int Side = 64;

// How many pixels are neither white nor black.
std::ptrdiff_t CountGreys(const Image& image) {
    // Green alone is enough for greys, and the margins of 20 keep nearly black and nearly white
    // pixels out of the count.
    return std::ranges::count_if(image.pixels, [](Color32 pixel) { return pixel.g > 20 && pixel.g < 235; });
}
// Reads the window's own framebuffer, which is number 0, directly through GL. A row has 64 * 4 =
// 256 bytes, a multiple of GL's default row alignment of 4, so the rows lie in the image without
// gaps.
std::ptrdiff_t CountGreys() {
    Image window(Side, Side);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glReadPixels(0, 0, Side, Side, GL_RGBA, GL_UNSIGNED_BYTE, window.pixels.data());
    return CountGreys(window);
}

TEST(SmoothingTest, EdgesOfMeshesAreSmoothWithSeveralSamples) {
    tests::TestScreen test(VTL_TEST_DATA "/island", {.width = Side, .height = Side});
    SceneObject& scene = test.application.GetScenes().CreateScene("scene");
    auto& camera = scene.AddChild("camera").AddComponent<Camera>();
    camera.SetOrthographicSize(1);
    auto& square = scene.AddChild("square").AddComponent<MeshRenderer>();
    square.GetMesh().AddQuad({Vertex{{-0.5f, -0.5f}}, {{-0.5f, 0.5f}}, {{0.5f, 0.5f}}, {{0.5f, -0.5f}}});
    // Tilted edges cut through pixels. Upright ones could run along pixel borders and show no grey
    // even with several samples.
    square.GetTransform().SetLocalDegrees({0, 0, 20});

    GraphicsDevice& device = test.application.GetService<Graphics>().GetDevice();
    test.RunFrames();
    EXPECT_EQ(CountGreys(), 0);
    device.SetSampleCount(2);
    test.RunFrames();
    EXPECT_GT(CountGreys(), 50);
    const auto picture = std::make_shared<RenderTexture>("picture", Side, Side);
    camera.SetTarget(picture);
    test.RunFrames();
    EXPECT_GT(CountGreys(device.Read(*picture)), 50);
    // Without this the camera would go on drawing into the texture, and the last count would look
    // at an old window.
    camera.SetTarget(nullptr);
    device.SetSampleCount(0);
    test.RunFrames();
    EXPECT_EQ(CountGreys(), 0);
}

} // namespace
} // namespace engine
