/*
 * Plays random games with the lifetime of objects and checks that none are left over. The Stage
 * owns the application and the random numbers; Actors call Stage::Act from their hooks, events,
 * routines and queued calls. Act picks another actor and destroys, switches, subscribes, calls or
 * starts something, which can lead straight back into Act. The test adds actors frame by frame,
 * then clears the scene and compares the counts.
 */
#include "Engine/Scene/Waits.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

#include <random>

using engine::Component;
using engine::Ref;
using engine::Routine;

// Objects that destroy each other, and themselves, in the middle of whatever they are called for. The sanitizers tell
// whether anything that is gone was touched.
namespace {

class Actor;

class Stage {
public:
    explicit Stage(unsigned seed) : _random(seed) {}

    // Both bounds of the distribution are inclusive, hence count - 1. The count must be at least
    // 1, which is why Pick asks for an empty list first.
    int Choose(int count) { return std::uniform_int_distribution(0, count - 1)(_random); }
    Actor& Create();
    Actor* Pick(); // null if all are gone
    void Act(Actor& self);

    tests::TestApplication app;
    int calls = 0;

private:
    std::mt19937 _random;
    // A Ref turns empty when its actor is destroyed, so the list needs no notice from the actors;
    // Pick sweeps out the empty ones.
    std::vector<Ref<Actor>> _actors;
    int _depth = 0;
};

// Belongs to an actor, who may drop it while it is called and while it calls others.
class Hearer : public engine::Subscriber {
public:
    explicit Hearer(Stage& stage) : _stage(stage) {}

    engine::Event<> HeardEvent;

    // Reading the size touches the text, so a text freed during the call would be noticed. Raising
    // the event then touches the hearer itself once more.
    void OnShout(const std::string& text) {
        _stage.calls += int(text.size());
        HeardEvent.Raise();
    }

private:
    Stage& _stage;
};

class Actor : public Component {
public:
    explicit Actor(Stage& stage) : _stage(stage) { ReplaceHearer(); }

    engine::Event<const std::string&> ShoutEvent;
    std::unique_ptr<Hearer> hearer;

    void ReplaceHearer() { hearer = std::make_unique<Hearer>(_stage); }

    void OnShout(const std::string& text) {
        _stage.calls += int(text.size());
        _stage.Act(*this);
    }
    void OnCalled() { _stage.Act(*this); }

    // Each step acts and then waits in one of four ways. A nested Live gets half of the steps
    // left, so the nesting ends: 9, 4, 2, 1, 0, and with 0 the loop is not entered.
    Routine Live(int steps) {
        // Lives in the frame of the coroutine and is read after each wait, which shows whether the
        // frame is still whole.
        const auto held = std::make_shared<std::string>("held by the routine");
        for (; steps > 0; --steps) {
            _stage.Act(*this);
            switch (_stage.Choose(4)) {
            case 0:
                co_yield engine::NextFrame();
                break;
            case 1:
                co_yield engine::EndOfFrame();
                break;
            case 2:
                co_yield Live(steps / 2);
                break;
            default:
                // Shares the string with the condition as well, and goes on waiting in one of
                // three checks on average.
                co_yield engine::WaitWhile([this, held] { return _stage.Choose(3) == 0; });
            }
            _stage.calls += int(held->size());
        }
    }

protected:
    void OnEnabled() override { _stage.Act(*this); }
    void OnUpdate() override { _stage.Act(*this); }
    void OnDisabled() override { _stage.Act(*this); }
    void OnDestroyed() override { _stage.Act(*this); }

private:
    Stage& _stage;
};

Actor& Stage::Create() {
    auto& scenes = app.application.GetScenes();
    // One in three goes below an actor that exists, if there is one, so that destroying a parent
    // takes children along.
    Actor* parent = Choose(3) == 0 ? Pick() : nullptr;
    auto& object = parent ? parent->GetObject().AddChild("Actor") : scenes.CreateObject("Actor");
    auto& actor = object.AddComponent<Actor>(*this);
    // Joins the list after AddComponent has returned; until then Pick cannot choose it, even if
    // its hooks have already run.
    _actors.push_back(&actor);
    return actor;
}

Actor* Stage::Pick() {
    std::erase_if(_actors, [](const Ref<Actor>& actor) { return !actor; });
    return _actors.empty() ? nullptr : _actors[std::size_t(Choose(int(_actors.size())))].Get();
}

void Stage::Act(Actor& self) {
    Actor* other = Pick();
    // Act can call itself through events and hooks. Depths 0 to 6 may act, so at most seven calls
    // are nested and the stack stays small.
    if (_depth > 6 || !other) {
        return;
    }
    ++_depth;
    // The values 14 to 17 do nothing, and the cases that subscribe an actor or raise a shout have
    // two values each, so they come up twice as often.
    switch (Choose(18)) {
    case 0:
        self.GetObject().Destroy();
        break;
    case 1:
        other->GetObject().Destroy();
        break;
    case 2:
        other->Destroy();
        break;
    case 3:
        other->GetObject().SetActive(!other->GetObject().IsActive());
        break;
    case 4:
    case 5:
        self.ShoutEvent.Subscribe(other, &Actor::OnShout);
        break;
    case 6:
        self.ShoutEvent.Subscribe(other->hearer.get(), &Hearer::OnShout);
        break;
    case 7:
        self.ShoutEvent.Unsubscribe(other, &Actor::OnShout);
        break;
    case 8:
    case 9:
        other->ShoutEvent.Raise("text of the sender");
        break;
    case 10:
        // The call waits in a queue, so the actor bound to it may be destroyed before its turn.
        app.application.InvokeOnMainThread(engine::Callback(other, &Actor::OnCalled));
        break;
    case 11:
        other->StartRoutine(other->Live(Choose(10)));
        break;
    case 12:
        self.StartRoutine(other->Live(Choose(10)));
        break; // of another object than its host
    case 13:
        other->StopAllRoutines();
        break;
    default:
        break;
    }
    // Uses the stage alone, since self and other may both be gone by now.
    --_depth;
}

class DestructionTest : public testing::TestWithParam<unsigned> {};

TEST_P(DestructionTest, NothingThatIsGoneIsEverTouched) {
    Stage stage(GetParam());
    auto& scenes = stage.app.application.GetScenes();
    const std::size_t objects = scenes.GetObjectCount();
    for (int frame = 0; frame < 400; ++frame) {
        // Five new actors come with each frame, so the crowd is cleared once it exceeds the start
        // by 100.
        if (scenes.GetObjectCount() > objects + 100) {
            scenes.GetActiveScene().DestroyChildren();
        }
        for (int i = 0; i < 5; ++i) {
            stage.Create();
        }
        stage.app.RunFrames();
    }
    // Counts characters, not calls: a shout adds 18 and a finished wait in Live adds 19. The bound
    // shows that the actors really had something to do.
    EXPECT_GT(stage.calls, 10'000);
    scenes.GetActiveScene().DestroyChildren();
    stage.app.RunFrames(2);
    EXPECT_EQ(scenes.GetObjectCount(), objects);
    EXPECT_EQ(stage.app.application.GetRoutines().GetCount(), 0u);
}

// The end is exclusive, so the seeds are 1 to 10. Each one starts its own sequence of random
// choices.
INSTANTIATE_TEST_SUITE_P(Seeds, DestructionTest, testing::Range(1u, 11u));

} // namespace
