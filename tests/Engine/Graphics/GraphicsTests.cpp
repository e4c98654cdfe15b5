#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/Graphics.h"
#include "Engine/Graphics/Renderer.h"
#include "Support/TestApplication.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace engine {
namespace {

using testing::ElementsAre;

class NamedRenderer : public Renderer {
public:
    explicit NamedRenderer(std::vector<std::string>& drawn) : _drawn(drawn) {}
    void Draw(RenderQueue&) override { _drawn.push_back(GetObject().GetName()); }

private:
    std::vector<std::string>& _drawn;
};

class GraphicsTest : public testing::Test {
protected:
    GraphicsTest() {
        test.device.ChangeFacts().screenWidth = 100;
        test.device.ChangeFacts().screenHeight = 100;
        test.application.AddService(
            std::make_unique<Graphics>(test.application, std::make_unique<NullGraphicsDevice>()));
    }

    SceneObject& Create(std::string name) { return test.application.GetScenes().CreateObject(std::move(name)); }

    Renderer& Add(std::string name, SortingLayer layer, int order, float z = 0) {
        auto& renderer = Create(std::move(name)).AddComponent<NamedRenderer>(drawn);
        renderer.SetSortingLayer(layer);
        renderer.SetSortingOrder(order);
        renderer.GetTransform().SetPosition({0, 0, z});
        return renderer;
    }

    std::vector<std::string> DrawFrame() {
        drawn.clear();
        test.RunFrames();
        return drawn;
    }

    std::vector<std::string> drawn;
    tests::TestApplication test;
};

TEST_F(GraphicsTest, DrawsByLayerThenOrderThenDistance) {
    Create("camera").AddComponent<Camera>();
    Add("interface", SortingLayer::UI, -5);
    Add("near", SortingLayer::GridObjects, 10, -2);
    Add("far", SortingLayer::GridObjects, 10, 7.5f);
    Renderer& behind = Add("behind", SortingLayer::GridObjects, -400);
    Add("ground", SortingLayer::Background, 9);
    EXPECT_THAT(DrawFrame(), ElementsAre("ground", "behind", "far", "near", "interface"));

    behind.SetSortingOrder(11);
    EXPECT_THAT(DrawFrame(), ElementsAre("ground", "far", "near", "behind", "interface"));

    behind.SetEnabled(false);
    Add("new", SortingLayer::Roads, 0);
    EXPECT_THAT(DrawFrame(), ElementsAre("ground", "new", "far", "near", "interface"));
}

TEST_F(GraphicsTest, EachCameraShowsItsLayersInItsTurn) {
    auto& late = Create("camera").AddComponent<Camera>();
    late.SetOrder(1);
    late.SetLayers({ObjectLayer::UI});
    Create("camera").AddComponent<Camera>().SetLayers({ObjectLayer::Default, ObjectLayer::GridObjects});
    Add("button", SortingLayer::Background, 0).GetObject().SetLayer(ObjectLayer::UI);
    Add("house", SortingLayer::GridObjects, 0).GetObject().SetLayer(ObjectLayer::GridObjects);
    Add("crook", SortingLayer::GridObjects, 0).GetObject().SetLayer(ObjectLayer::CatchingCrooks);
    EXPECT_THAT(DrawFrame(), ElementsAre("house", "button"));
}

} // namespace
} // namespace engine
