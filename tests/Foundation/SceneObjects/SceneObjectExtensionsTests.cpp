/*
 * Checks the helpers for scene objects, layout rectangles and sprites against small scenes built
 * by the fixture. Objects are created in the test application's scenes, changed through a helper
 * and then read back through the engine's own getters. The singleton test also depends on the
 * order in which objects become active, because that decides which instance is kept.
 */
#include "Foundation/SceneObjects/LayoutRectExtensions.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Foundation/SceneObjects/SingletonBehaviour.h"
#include "Foundation/SceneObjects/SpriteExtensions.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

using engine::LogType;
using engine::RectTransform;
using engine::SceneObject;
using engine::Vector2;

namespace vtl {
namespace {

class Watchtower : public SingletonBehaviour<Watchtower> {};

class SceneObjectExtensionsTest : public testing::Test {
protected:
    SceneObject& Create(std::string name) { return app.application.GetScenes().CreateObject(std::move(name)); }
    // With the pivot at {0, 0} the position is the lower left corner, so the rectangle reaches
    // from position to position + size.
    RectTransform& CreateRect(Vector2 position, Vector2 size) {
        auto& rect = Create("rect").AddComponent<RectTransform>();
        rect.SetPivot({0, 0});
        rect.SetSizeDelta(size);
        rect.SetAnchoredPosition(position);
        return rect;
    }

    tests::TestApplication app;
};

TEST_F(SceneObjectExtensionsTest, ThereIsOnlyOneOfASingleton) {
    EXPECT_EQ(Watchtower::GetInstance(), nullptr);
    EXPECT_TRUE(app.log.Expect(LogType::Warning, "Make sure there is one instance of 'Watchtower'"));
    SceneObject& hidden = Create("hidden");
    // Deactivated before the component is added, so the Watchtower does not register yet. It tries
    // to only when activated below, by which time the first one has taken the place, and its whole
    // object is destroyed.
    hidden.SetActive(false);
    hidden.AddComponent<Watchtower>();
    EXPECT_EQ(Watchtower::GetInstance(), nullptr);
    EXPECT_TRUE(app.log.Expect(LogType::Error, "Please do not call 'Watchtower'"));

    auto& first = Create("first").AddComponent<Watchtower>();
    hidden.SetActive(true);
    EXPECT_TRUE(app.log.Expect(LogType::Error, "Another instance of 'Watchtower' already exists!"));
    EXPECT_TRUE(hidden.IsDestroyed());
    EXPECT_EQ(Watchtower::GetInstance(), &first);
    first.GetObject().Destroy();
    EXPECT_FALSE(Watchtower::IsAvailable());
}

TEST_F(SceneObjectExtensionsTest, ObjectsTellWhereTheyAre) {
    SceneObject& outer = Create("outer");
    const SceneObject& inner = outer.AddChild("inner");
    EXPECT_EQ(GetHierarchyName(inner), app.application.GetScenes().GetActiveScene().GetName() + " -> outer -> inner");

    outer.GetTransform().SetLocalScale({-2, 3});
    // Sets the sign of x instead of toggling it: -2 stays -2 when flipped and becomes 2 when not.
    // The size of x and the other axes are kept.
    SetFlipped(outer.GetTransform(), true);
    EXPECT_EQ(outer.GetTransform().GetLocalScale(), (engine::Vector3{-2, 3}));
    SetFlipped(outer.GetTransform(), false);
    EXPECT_EQ(outer.GetTransform().GetLocalScale(), (engine::Vector3{2, 3}));
}

TEST_F(SceneObjectExtensionsTest, ListsMayHoldObjectsThatAreGone) {
    std::vector<engine::Ref<SceneObject>> objects{&Create("gone"), &Create("there")};
    // Taken out beforehand, because DestroyAll also empties the list. The entry destroyed next
    // stays in the list, and both helpers have to pass over it.
    SceneObject& there = *objects[1];
    objects[0]->Destroy();
    SetAllActive(objects, false);
    EXPECT_FALSE(there.IsActive());
    DestroyAll(objects);
    EXPECT_TRUE(there.IsDestroyed());
    EXPECT_TRUE(objects.empty());
}

TEST_F(SceneObjectExtensionsTest, OffsetsPointInward) {
    auto& rect = CreateRect({}, {100, 100});
    SetAnchors(rect, 0, 1, 0, 1);
    // The order is left, right, top, bottom. Right and top are negated, as they point inward from
    // the upper right corner: 20 and 30 become {-20, -30}.
    SetOffsets(rect, {10, 20, 30, 40});
    EXPECT_EQ(rect.GetOffsetMin(), (Vector2{10, 40}));
    EXPECT_EQ(rect.GetOffsetMax(), (Vector2{-20, -30}));
    SetTop(rect, 5);
    SetLeft(rect, 1);
    EXPECT_EQ(rect.GetOffsetMin(), (Vector2{1, 40}));
    EXPECT_EQ(rect.GetOffsetMax(), (Vector2{-20, -5}));
    // x is left and y is bottom; 100 - 10 - 20 leaves a width of 70, and 50 - 5 - 15 a height of
    // 30.
    EXPECT_EQ((RectOffsetFloat{10, 20, 5, 15}.ToRect(100, 50)), (engine::Rect{10, 15, 70, 30}));
}

TEST_F(SceneObjectExtensionsTest, ARectangleContainsCornersButNotItsUpperAndRightEdge) {
    const auto& box = CreateRect({}, {10, 10});
    EXPECT_FALSE(Contains(box, CreateRect({10, 0}, {10, 10})));
    EXPECT_TRUE(Contains(box, CreateRect({9, 9}, {10, 10})));
    // This rectangle covers the whole box, but its corners lie at -5 and 25, outside it.
    // Overlapping is not enough; a corner has to be inside.
    EXPECT_FALSE(Contains(box, CreateRect({-5, -5}, {30, 30})));
}

TEST_F(SceneObjectExtensionsTest, SpritesHaveASizeInTheWorldAndInTheInterface) {
    engine::Sprite sprite{.rect = {0, 0, 200, 100}, .pixelsPerUnit = 50};
    // 200 / 50 and 100 / 50 give the world size; the interface size is a hundred times that.
    EXPECT_EQ(GetAdjustedWorldSize(sprite), (Vector2{4, 2}));
    EXPECT_EQ(GetAdjustedUISize(sprite), (Vector2{400, 200}));
}

} // namespace
} // namespace vtl
