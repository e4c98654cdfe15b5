/*
 * Checks how pools hand out, take back and forget instances, both for a pool made directly and for
 * one that is a component in a template. The fixture builds the template pool first and uses its
 * row as the original for the others. Tests compare the number of objects in the scenes before and
 * after, which shows whether an instance was reused or created.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Foundation/SceneObjects/SceneObjectPool.h"
#include "Foundation/SceneObjects/SceneObjectPoolBehaviour.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

using engine::Ref;
using engine::SceneObject;
using engine::TemplateLibrary;

namespace vtl {
namespace {

class Row : public engine::Component, public IObjectPoolElement {
public:
    void Deinitialize() override { ++deinitialized; }
    int deinitialized = 0;
};

class RowPool : public SceneObjectPoolBehaviour<Row> {};

class SceneObjectPoolTest : public testing::Test {
protected:
    RowPool& MakePool() {
        // Both types must be registered before the template is instantiated, since its elements
        // refer to them by name.
        library.GetRegistry().Add<Row, RowPool>();
        app.folder.Write("content/templates/rows.xml",
                         R"(<object name="rows"><RowPool template="row"/><object name="row"><Row/></object></object>)");
        return library.Instantiate<RowPool>("rows", scene);
    }

    tests::TestApplication app;
    TemplateLibrary& library = app.application.AddService(
        std::make_unique<TemplateLibrary>(app.application.GetContent(), app.application.GetScenes()));
    SceneObject& scene = app.application.GetScenes().GetActiveScene();
    // Fields are initialized in the order of their declaration: MakePool needs the library and the
    // scene above, and the original below is looked up inside this pool.
    RowPool& shared = MakePool();
    const Row& original = *shared.GetObject().Find("row")->GetComponent<Row>();
    std::size_t CountObjects() { return app.application.GetScenes().GetObjectCount(); }
};

TEST_F(SceneObjectPoolTest, HandsOutWhatCameBackFirst) {
    // The 2 asks for two instances in advance, which is why the first two calls of Pop leave the
    // number of objects unchanged.
    SceneObjectPool<Row> pool(original, scene, 2);
    SceneObject& list = scene.AddChild("list");
    const std::size_t before = CountObjects();
    SceneObjectPool<Row>::Instances shown;
    Row& a = pool.Pop(list, shown);
    Row& b = pool.Pop(list, shown);
    EXPECT_EQ(CountObjects(), before);
    EXPECT_TRUE(a.GetObject().IsActiveInHierarchy());
    EXPECT_EQ(a.GetObject().GetParent(), &list);

    pool.Push(&b);
    // Pushing an instance that is already back has no effect: it is deinitialized once and is not
    // queued twice.
    pool.Push(&b);
    pool.Push(&a);
    EXPECT_EQ(b.deinitialized, 1);
    EXPECT_FALSE(b.GetObject().IsActive());
    EXPECT_EQ(pool.GetActiveInstanceCount(), 0);
    EXPECT_EQ(&pool.Pop(list), &b);
    EXPECT_EQ(&pool.Pop(list), &a);
    // Both returned rows are out again, so this one has to be created, which adds one object.
    pool.Pop(list);
    EXPECT_EQ(CountObjects(), before + 1);
    // Both returned rows match by now; b is found because it was handed out first this time.
    EXPECT_EQ(pool.FindActiveInstance([&](Row& row) { return row.deinitialized == 1; }), &b);

    // The list still holds a and b. Both go back and the list is emptied, leaving only the third
    // row active.
    pool.PushAll(shown);
    EXPECT_TRUE(shown.empty());
    EXPECT_EQ(pool.GetActiveInstanceCount(), 1);
}

TEST_F(SceneObjectPoolTest, ForgetsWhatWasDestroyed) {
    SceneObjectPool<Row> pool(original, scene);
    const Ref<Row> lost(&pool.Pop(scene));
    const Ref<Row> free(&pool.Pop(scene));
    pool.Push(free);
    lost->GetObject().Destroy();
    free->GetObject().Destroy();
    app.RunFrames();
    // One row was destroyed while in use and the other while waiting in the pool. Returning the
    // first must still clear it from the active ones, and the next Pop must pass over the second.
    pool.Push(lost);
    EXPECT_EQ(pool.GetActiveInstanceCount(), 0);
    EXPECT_FALSE(pool.Pop(scene).IsDestroyed());

    const std::size_t before = CountObjects();
    pool.Release();
    app.RunFrames();
    EXPECT_EQ(CountObjects(), before - 2); // the instance and the pool's own object
}

TEST_F(SceneObjectPoolTest, ASharedPoolTakesBackAFrameLater) {
    Row& row = shared.Pop(scene);
    shared.PushDelayed(&row);
    EXPECT_TRUE(row.GetObject().IsActive());
    app.RunFrames(2);
    EXPECT_FALSE(row.GetObject().IsActive());
    EXPECT_EQ(row.GetObject().GetParent(), &shared.GetObject());

    const RowPool::Instances rows{&shared.Pop(scene), &shared.Pop(scene)};
    // A constant list cannot be emptied, so its rows go back but its entries remain.
    shared.PushAll(rows);
    EXPECT_EQ(rows.size(), 2u);
    EXPECT_FALSE(rows[1]->GetObject().IsActive());
}

} // namespace
} // namespace vtl
