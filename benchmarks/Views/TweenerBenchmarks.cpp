/*
 * Measures what tweens cost per frame in three ways: a plain loop that eases and sets positions,
 * tweens that are playing, and tweeners that were never played. MakeTweeners builds the same
 * objects for each of them, so that the times can be compared.
 */
#include "ScreenSupport/TestInterface.h"
#include "Views/UI/Tweens/Tweener.h"

#include <benchmark/benchmark.h>

#include <vector>

// 1,000 running tweens may cost at most five times a loop that sets the same values. Idle ones cost nothing: their
// frame is as long as that of an empty scene.
namespace {

// The scene owns the tweeners and has to outlive the pointers. With a count of 0 there is still
// the object "world".
std::vector<vtl::Tweener*> MakeTweeners(tests::TestInterface& scene, std::int64_t count) {
    std::vector<vtl::Tweener*> tweeners;
    auto& world = scene.application.GetScenes().CreateObject("world");
    for (std::int64_t i = 0; i < count; ++i) {
        auto& object = scene.Build(R"(<object><Tweener loop="true">
            <tracks><TransformLocalPosition from="0, 0" to="100, 50" ease="InOutSine"/></tracks></Tweener></object>)");
        object.SetParent(world);
        tweeners.push_back(object.GetComponent<vtl::Tweener>());
    }
    // Lets the new objects go through their first frames before the timing begins.
    scene.RunFrames(2);
    return tweeners;
}

void TweensByHand(benchmark::State& state) {
    tests::TestInterface scene(VTL_CONTENT);
    struct Tween {
        engine::Transform* transform;
        float time = 0;
    };
    std::vector<Tween> tweens;
    for (const vtl::Tweener* tweener : MakeTweeners(scene, 1000)) {
        tweens.push_back({&tweener->GetTransform()});
    }
    for (auto _ : state) {
        for (Tween& tween : tweens) {
            // Time starts again from 0 once it has reached 1, so a round takes about 60 steps,
            // like a looping tween of one second at 60 frames a second.
            tween.time = (tween.time >= 1 ? 0 : tween.time) + 1.0f / 60;
            const float progress = vtl::EaseUtilities::GetEvaluatedTime(vtl::EaseType::InOutSine, tween.time);
            tween.transform->SetLocalPosition(engine::Vector3(100, 50) * progress);
        }
    }
}
BENCHMARK(TweensByHand)->Unit(benchmark::kMicrosecond);

void RunningTweens(benchmark::State& state) {
    tests::TestInterface scene(VTL_CONTENT);
    for (vtl::Tweener* tweener : MakeTweeners(scene, 1000)) {
        tweener->Play();
    }
    for (auto _ : state) {
        scene.RunFrames();
    }
}
BENCHMARK(RunningTweens)->Unit(benchmark::kMicrosecond);

void IdleTweeners(benchmark::State& state) {
    tests::TestInterface scene(VTL_CONTENT);
    MakeTweeners(scene, state.range(0));
    for (auto _ : state) {
        scene.RunFrames();
    }
}
BENCHMARK(IdleTweeners)->Arg(0)->Arg(1000)->Unit(benchmark::kMicrosecond);

} // namespace
