/*
 * Checks how graphics build their meshes, how failures stay contained, when layout calls its
 * elements and how nested canvases sort and batch. Small components made for the tests change a
 * mesh, produce any number of quads or record the rebuild stages. The fixture registers them so
 * that the templates can name them as tags. The tests then change something, mark it dirty where
 * needed, and either ask for the mesh directly or let the registry or a few frames do the work.
 */
#include "Engine/Base/Error.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Interface/Graphic.h"
#include "Engine/Interface/RebuildRegistry.h"
#include "ScreenSupport/TestInterface.h"

#include <gtest/gtest.h>

using engine::Mesh;
using engine::RebuildRegistry;
using engine::RebuildStage;

namespace {

// Multiplies x first and adds the offset afterwards. The values come from the attributes factor
// and offset of the tag.
class Scaler : public engine::Component, public engine::IMeshModifier {
public:
    FIELDS(Component, _factor, _offset)

    void ModifyMesh(Mesh& mesh) override {
        for (engine::Vertex& vertex : mesh.ChangeVertices()) {
            vertex.position.x = vertex.position.x * _factor + _offset;
        }
    }

private:
    float _factor = 1, _offset = 0;
};

// Each quad adds four vertices, all at their defaults because only their number matters. A
// negative number makes building fail. As quads is a plain field, whoever changes it must call
// SetVerticesDirty.
class Crowd : public engine::Graphic {
public:
    int quads = 0;

protected:
    void BuildMesh(Mesh& mesh) override {
        if (quads < 0) {
            throw engine::Error("no such crowd");
        }
        for (int i = 0; i < quads; ++i) {
            mesh.AddQuad({});
        }
    }
};

// Writes down when it is asked to take part in a layout pass, and how wide its object is then.
class Measurer : public engine::InterfaceElement, public engine::IRebuildElement {
public:
    void Rebuild(RebuildStage stage) override {
        EXPECT_TRUE(RebuildRegistry::Get().IsRebuildingLayout());
        stages.push_back(stage);
        // Overwritten at each stage, so what remains is the width seen at the last one.
        width = GetRectTransform().GetSize().x;
    }

    std::vector<RebuildStage> stages;
    float width = 0;
};

class GraphicTest : public testing::Test {
protected:
    GraphicTest() { app.templates.GetRegistry().Add<Scaler, Crowd, Measurer>(); }

    tests::TestInterface app;
};

TEST_F(GraphicTest, ModifiersChangeTheMeshInTheOrderInWhichTheyStand) {
    app.Build(R"(<object name="image"><RectTransform size="20, 20"/><Image/><Scaler factor="2"/></object>)");
    app.Build(R"(<object name="both"><RectTransform size="20, 20"/><Image/><Scaler factor="2" offset="1"/></object>)");
    // Has factor 1 and offset 0, so it must leave the result of the first one as it is.
    app.canvas->Find("both")->AddComponent<Scaler>();
    // The image is 20 wide around its middle, so its first vertex is at -10 and doubles to -20.
    // With the offset it is -10 * 2 + 1 = -19.
    EXPECT_EQ(app.Find<engine::Graphic>("image").UpdateMesh().GetVertices()[0].position.x, -20);
    EXPECT_EQ(app.Find<engine::Graphic>("both").UpdateMesh().GetVertices()[0].position.x, -19);
}

TEST_F(GraphicTest, AMeshThatIsTooLargeIsNotDrawn) {
    app.Build(R"(<object name="crowd"><RectTransform/><Crowd/></object>)");
    auto& crowd = app.Find<Crowd>("crowd");
    // 16250 * 4 = 65000 vertices, exactly the limit and still allowed. One more quad makes 65004,
    // and the whole mesh is left out rather than cut short.
    crowd.quads = 16'250;
    crowd.SetVerticesDirty();
    EXPECT_EQ(crowd.UpdateMesh().GetVertices().size(), engine::Graphic::MaxVertices);
    ++crowd.quads;
    crowd.SetVerticesDirty();
    EXPECT_TRUE(crowd.UpdateMesh().GetVertices().empty());
    EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "'crowd' has more than 65000 vertices"));
}

TEST_F(GraphicTest, AMeshThatFailsLeavesTheOthersAlone) {
    app.Build(R"(<object name="crowd"><RectTransform/><Crowd/></object>)");
    app.Build(R"(<object name="image"><RectTransform/><Image/></object>)");
    app.Find<Crowd>("crowd").quads = -1;
    app.Find<Crowd>("crowd").SetVerticesDirty();
    // Marked after the failing one, so the image is rebuilt only if the exception is caught for
    // each graphic by itself.
    app.Find<engine::Graphic>("image").SetVerticesDirty();
    app.RunFrames(2);
    EXPECT_FALSE(app.Find<engine::Graphic>("image").IsMeshDirty());
    EXPECT_TRUE(app.log.Expect(engine::LogType::Exception, "no such crowd"));
}

TEST_F(GraphicTest, WhoMeasuresComesAfterTheLayout) {
    app.Build(R"(<object name="row"><RectTransform size="300, 50"/><HorizontalLayoutGroup expandsWidth="true"/>
        <object name="measurer"><RectTransform/><Measurer/></object></object>)");
    auto& measurer = app.Find<Measurer>("measurer");
    // The row starts at 300. Only a measurer that is called after the new layout sees 400, since
    // the group stretches its single child to the full width.
    app.Find<engine::RectTransform>("row").SetSize({400, 50});
    RebuildRegistry::Get().Register(&measurer);
    RebuildRegistry::Get().UpdateCanvases();
    // One registration brings one call in each of the two stages, both within the same update.
    EXPECT_EQ(measurer.stages, (std::vector{RebuildStage::Layout, RebuildStage::PostLayout}));
    EXPECT_EQ(measurer.width, 400);
    app.RunFrames(2);
    EXPECT_EQ(measurer.stages.size(), 2u); // once for each time it registers
}

TEST_F(GraphicTest, ACanvasWithItsOwnSortingTakesTouchesInThatOrder) {
    app.Build(R"(<object name="high"><RectTransform size="100, 100"/>
        <Canvas overridesSorting="true" sortingOrder="5"/><CanvasRaycaster/><Image/></object>)");
    app.Build(R"(<object name="later"><RectTransform size="100, 100"/><Image/></object>)");
    // Both objects cover the middle of the screen, and at(0) throws if nothing is hit there at
    // all.
    const auto getTopmost = [] { return engine::EventSystem::Raycast({640, 360}).at(0).object->GetName(); };
    // By its place in the tree the later object would lie on top; the sorting order of 5 lifts the
    // other above it, and -1 puts it below.
    EXPECT_EQ(getTopmost(), "high");
    app.Find<engine::Canvas>("high").SetSortingOrder(-1);
    EXPECT_EQ(getTopmost(), "later");
}

TEST_F(GraphicTest, ACanvasThatGivesUpItsOwnSortingLeavesNoPictureBehind) {
    app.Build(
        R"(<object name="high"><RectTransform size="100, 100"/><Canvas overridesSorting="true"/><Image/></object>)");
    app.RunFrames(1);
    auto& canvas = app.Find<engine::Canvas>("high");
    ASSERT_EQ(canvas.GetBatchCount(), 1);
    canvas.SetOverridesSorting(false);
    app.RunFrames(1);
    // The image now belongs to the canvas above. A batch left here would draw it a second time.
    EXPECT_EQ(canvas.GetBatchCount(), 0);
}

} // namespace
