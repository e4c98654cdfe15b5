#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/Graphics.h"
#include "Engine/Graphics/MeshRenderer.h"
#include "Support/TestScreen.h"

#include <GLES3/gl3.h>
#include <gtest/gtest.h>

#include <algorithm>

namespace engine {
namespace {

constexpr int Side = 64;

// How many pixels of the window are neither white nor black.
std::ptrdiff_t CountGreys() {
    Image image(Side, Side);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glReadPixels(0, 0, Side, Side, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
    return std::ranges::count_if(image.pixels, [](Color32 pixel) { return pixel.g > 20 && pixel.g < 235; });
}

TEST(SmoothingTest, EdgesOfMeshesAreSmoothWithSeveralSamples) {
    tests::TestScreen test(VTL_TEST_DATA "/island", {.width = Side, .height = Side});
    SceneObject& scene = test.application.GetScenes().CreateScene("scene");
    scene.AddChild("camera").AddComponent<Camera>().SetOrthographicSize(1);
    auto& square = scene.AddChild("square").AddComponent<MeshRenderer>();
    square.GetMesh().AddQuad({Vertex{{-0.5f, -0.5f}}, {{-0.5f, 0.5f}}, {{0.5f, 0.5f}}, {{0.5f, -0.5f}}});
    square.GetTransform().SetLocalDegrees({0, 0, 20});

    GraphicsDevice& device = test.application.GetService<Graphics>().GetDevice();
    test.RunFrames();
    EXPECT_EQ(CountGreys(), 0);
    device.SetSampleCount(2);
    test.RunFrames();
    EXPECT_GT(CountGreys(), 50);
    device.SetSampleCount(0);
    test.RunFrames();
    EXPECT_EQ(CountGreys(), 0);
}

} // namespace
} // namespace engine
