/*
 * Checks when components are called and what becomes of objects that are switched, moved or
 * destroyed. A Recorder appends a word for each hook to the fixture's string, and the tests
 * compare it after switching objects or running frames. Other components are made for one test and
 * misbehave on purpose: they destroy their parent, throw, or use an object that is gone. Those
 * tests expect the rest of the frame to go on.
 */
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

#include <string>

using engine::Component;
using engine::Ref;
using engine::SceneObject;

namespace {

// Writes to a string that it does not own, so the words can still be read after the component has
// been destroyed.
class Recorder : public Component {
public:
    explicit Recorder(std::string& target) : _story(target) {}

protected:
    void OnCreated() override { _story += "created "; }
    void OnEnabled() override { _story += "enabled "; }
    void OnStart() override { _story += "start "; }
    void OnUpdate() override { _story += "update "; }
    void OnLateUpdate() override { _story += "late "; }
    void OnDisabled() override { _story += "disabled "; }
    void OnDestroyed() override { _story += "destroyed "; }

private:
    std::string& _story;
};

class SceneTest : public testing::Test {
protected:
    std::string story; // outlives what writes into it
    tests::TestApplication app;
    engine::SceneManager& scenes = app.application.GetScenes();

    // Empties the story as it returns it, so each check sees only the hooks called since the one
    // before.
    std::string TakeStory() { return std::exchange(story, {}); }
};

TEST_F(SceneTest, ComponentsLiveThroughTheirHooksInOrder) {
    auto& parent = scenes.CreateObject("parent");
    parent.SetActive(false);
    auto& child = parent.AddChild("child");
    child.AddComponent<Recorder>(story);
    app.RunFrames();
    // Below an inactive parent not even OnCreated is called, however many frames pass.
    EXPECT_EQ(TakeStory(), "");

    parent.SetActive(true);
    EXPECT_EQ(TakeStory(), "created enabled ");
    app.RunFrames(2);
    // OnStart comes once, before the first update, and not already when the object is switched on.
    EXPECT_EQ(TakeStory(), "start update late update late ");

    parent.SetActive(false);
    app.RunFrames();
    parent.SetActive(true);
    // Neither "created" nor "start" comes a second time, and the frame in between added no update.
    EXPECT_EQ(TakeStory(), "disabled enabled ");

    const Ref<SceneObject> remembered = &child;
    parent.Destroy();
    // The Ref is empty straight after Destroy, without waiting for a frame. Destroying the parent
    // has reached the child as well.
    EXPECT_FALSE(remembered);
    EXPECT_EQ(TakeStory(), "disabled destroyed ");
    app.RunFrames();
    EXPECT_EQ(TakeStory(), "");
}

TEST_F(SceneTest, WhoComesDuringAnUpdateStartsInTheNextFrame) {
    class Resting : public Component {
    public:
        explicit Resting(std::string& target) : _story(target) {}

    private:
        void OnStart() override { _story += "start "; }
        std::string& _story;
    };
    // Adds one child from OnStart and another from OnUpdate, both in its first frame, to try the
    // two moments at which newcomers can appear.
    class Maker : public Component {
    public:
        explicit Maker(std::string& target) : _story(target) {}

    private:
        void OnStart() override { GetObject().AddChild("with a start").AddComponent<Resting>(_story); }
        void OnUpdate() override {
            GetObject().AddChild("with an update").AddComponent<Resting>(_story);
            // Without this it would add another child in each frame.
            SetEnabled(false);
        }
        std::string& _story;
    };
    scenes.CreateObject("maker").AddComponent<Maker>(story);
    app.RunFrames();
    // Both children exist by now, but neither has started in the frame that made them.
    EXPECT_EQ(TakeStory(), "");
    app.RunFrames(2);
    // One start for each child; the second of the two frames adds none.
    EXPECT_EQ(TakeStory(), "start start ");
}

TEST_F(SceneTest, WhoIsSwitchedOffByAHookBeforeIsNotCreated) {
    class Switch : public Component {
        void OnEnabled() override { GetObject().SetActive(false); }
    };
    auto& object = scenes.CreateObject("object");
    // Keeps both components asleep until they are in place, so that SetActive below wakes them in
    // the order they were added.
    object.SetActive(false);
    object.AddComponent<Switch>();
    object.AddComponent<Recorder>(story);
    object.SetActive(true);
    // Switch turned the object off from its own OnEnabled, so the Recorder after it is passed over
    // and does not even get OnCreated.
    EXPECT_EQ(TakeStory(), "");
}

TEST_F(SceneTest, ObjectsMayGoInTheMiddleOfTheirOwnUpdate) {
    class Bomb : public Component {
        // Takes away the parent and with it both children, one of which is in the middle of this
        // very call.
        void OnUpdate() override { GetObject().GetParent()->Destroy(); }
    };
    auto& parent = scenes.CreateObject("parent");
    parent.AddChild("a").AddComponent<Bomb>();
    parent.AddChild("b").AddComponent<Bomb>();
    const auto before = scenes.GetObjectCount();
    app.RunFrames(2);
    // The parent and its two children. The count was taken after they were created.
    EXPECT_EQ(scenes.GetObjectCount(), before - 3);
}

TEST_F(SceneTest, AFailingHookStopsNobodyElse) {
    class Broken : public Component {
        void OnUpdate() override { throw std::runtime_error("broken"); }
    };
    scenes.CreateObject("a").AddComponent<Broken>();
    // Created after the broken one, to show that its exception does not keep later components from
    // their hooks.
    scenes.CreateObject("b").AddComponent<Recorder>(story);
    app.RunFrames();
    EXPECT_EQ(TakeStory(), "created enabled start update late ");
    EXPECT_TRUE(app.log.Expect(engine::LogType::Exception, "broken"));
}

TEST_F(SceneTest, WhoUsesWhatIsGoneFailsAndTheFrameGoesOn) {
    class Forgetful : public Component {
    public:
        Ref<SceneObject> friendly;
        int updates = 0;

    private:
        void OnUpdate() override {
            ++updates;
            // An empty Ref throws here instead of following a null pointer. The counter has gone
            // up before, so the failed update counts too.
            friendly->SetName("friend");
        }
    };
    auto& forgetful = scenes.CreateObject("forgetful").AddComponent<Forgetful>();
    forgetful.friendly = &scenes.CreateObject("friend");
    app.RunFrames();
    forgetful.friendly->Destroy();
    app.RunFrames();
    // The first update found the friend, the second failed.
    EXPECT_EQ(forgetful.updates, 2);
    EXPECT_TRUE(app.log.Expect(engine::LogType::Exception, "There is no engine::SceneObject here any more."));
}

TEST_F(SceneTest, WhatIsKeptOutlivesItsScene) {
    auto& scene = scenes.CreateScene("City");
    scenes.SetActiveScene(scene);
    // Both objects are created while City is the active scene and so belong to it; only the first
    // is exempted from its end.
    const Ref<SceneObject> kept = &scenes.CreateObject("music");
    const Ref<SceneObject> gone = &scenes.CreateObject("house");
    kept->KeepAcrossScenes();
    scene.Destroy();
    app.RunFrames();
    EXPECT_TRUE(kept);
    EXPECT_FALSE(gone);
    EXPECT_EQ(scenes.FindScene("City"), nullptr);
}

TEST_F(SceneTest, ChildrenMoveAndTurnWithTheirParent) {
    auto& parent = scenes.CreateObject("parent");
    auto& child = parent.AddChild("child");
    child.GetTransform().SetLocalPosition({10, 0});
    parent.GetTransform().SetLocalDegrees({0, 0, 90});
    parent.GetTransform().SetLocalScale({2, 2, 1});
    // The parent scales first and turns afterwards: (10, 0) times 2 is (20, 0), and a quarter turn
    // about z makes that (0, 20).
    const auto place = child.GetTransform().GetPosition();
    EXPECT_NEAR(place.x, 0, 1e-4);
    EXPECT_NEAR(place.y, 20, 1e-4);

    // A new parent does not move the object: its place stays (0, 20), and the local position is
    // recalculated to match.
    child.SetParent(scenes.GetActiveScene());
    EXPECT_NEAR(child.GetTransform().GetLocalPosition().y, 20, 1e-4);
    // The way back: (0, 20) turned back is (20, 0), and divided by the scale of 2 it is (10, 0).
    const auto local = parent.GetTransform().ToLocal({0, 20});
    EXPECT_NEAR(local.x, 10, 1e-4);
}

} // namespace
