/*
 * Draws the same moving field of sprites twice: once with a bare loop over an array, once through
 * scene objects, renderers and a frame of the application. GetPlace serves both, so the two move
 * alike. Both also move half of their sprites inside the timed loop, which makes the cost of
 * moving part of the result. The engine's side uses a null graphics device, so only processor work
 * is compared.
 */
#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/Graphics.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"

#include <benchmark/benchmark.h>

#include <filesystem>

// 10,000 sprites of one atlas, half of them moving. A frame of the engine, which also culls and gathers them, is to
// cost at most four times the processor time of a loop that writes the same triangles from a plain array.
namespace {

using namespace engine;

constexpr int Count = 10'000;
constexpr int Columns = 100;

Vector3 GetPlace(int index, int frame) {
    // Only even indices move, one unit a frame, and they jump back after 50 frames. Index 204 in
    // frame 7 stands at x = 4 * 10 + 7 = 47 and y = 2 * 10 = 20; index 203 stays at x = 30.
    const int moved = index % 2 == 0 ? frame % 50 : 0;
    return {float(index % Columns * 10 + moved), float(index / Columns) * 10};
}

void MovingSpritesByHand(benchmark::State& state) {
    struct Thing {
        Affine place;
        // Ten wide and ten high with the origin in the middle of the lower edge, like the sprite
        // below with its pivot {0.5, 0}.
        Rect area{-5, 0, 10, 10};
        Rect texture{0.1f, 0.1f, 0.2f, 0.2f};
        Color32 color;
    };
    std::vector<Thing> things(Count);
    std::vector<Vertex> vertices(Count * 4);
    std::vector<std::uint32_t> indices(Count * 6);
    for (int i = 0; i < Count; ++i) {
        things[std::size_t(i)].place.origin = GetPlace(i, 0);
    }
    int frame = 0;
    for (auto _ : state) {
        // Counted up before it is used, so the first timed frame already differs from the places
        // set above.
        ++frame;
        for (int i = 0; i < Count; i += 2) {
            things[std::size_t(i)].place.origin = GetPlace(i, frame);
        }
        Vertex* vertex = vertices.data();
        std::uint32_t* index = indices.data();
        std::uint32_t first = 0;
        for (const Thing& thing : things) {
            const Rect& share = thing.texture;
            // The lower left corner after the transform. The other three follow by adding the two
            // transformed edges, which saves three more calls of Apply.
            const Vector3 corner = thing.place.Apply({thing.area.x, thing.area.y});
            const Vector3 right = thing.place.x * thing.area.width, up = thing.place.y * thing.area.height;
            *vertex++ = {corner, thing.color, {share.x, share.y}};
            *vertex++ = {corner + up, thing.color, {share.x, share.GetTop()}};
            *vertex++ = {corner + up + right, thing.color, {share.GetRight(), share.GetTop()}};
            *vertex++ = {corner + right, thing.color, {share.GetRight(), share.y}};
            // Here corner is a number from 0 to 3 that hides the point of the same name above.
            for (const std::uint32_t corner : {0, 1, 2, 2, 3, 0}) {
                *index++ = first + corner;
            }
            // Each thing has four vertices of its own, so the indices of the next one start four
            // higher.
            first += 4;
        }
        benchmark::DoNotOptimize(vertices.data());
        benchmark::DoNotOptimize(indices.data());
        benchmark::ClobberMemory();
    }
}
BENCHMARK(MovingSpritesByHand)->Unit(benchmark::kMicrosecond);

void MovingSprites(benchmark::State& state) {
    const auto folder = (std::filesystem::temp_directory_path() / "vantreel-benchmark").string();
    Application application({.clock = std::make_unique<SystemClock>(),
                             .files = std::make_unique<DiskFiles>(folder, folder + "/cache"),
                             .device = std::make_unique<DesktopDevice>(),
                             .contentFolder = folder});
    application.GetDevice().ChangeFacts().screenWidth = 1280;
    application.GetDevice().ChangeFacts().screenHeight = 720;
    application.AddService(std::make_unique<Graphics>(application, std::make_unique<NullGraphicsDevice>()));

    SceneObject& scene = application.GetScenes().CreateScene("scene");
    // The sprites' origins lie between 0 and 1029 across and between 0 and 990 up. The size of the
    // view decides how many are culled, so changing it changes what is measured.
    scene.AddChild("camera").AddComponent<Camera>().SetOrthographicSize(1000);
    const auto sprite = Sprite::FromImage("sprite", Image(10, 10), {0.5f, 0});
    std::vector<Transform*> transforms;
    for (int i = 0; i < Count; ++i) {
        auto& renderer = scene.AddChild("sprite").AddComponent<SpriteRenderer>();
        renderer.SetSprite(sprite);
        // A hundred different orders, one for each row of a hundred sprites.
        renderer.SetSortingOrder(i / Columns);
        renderer.GetTransform().SetLocalPosition(GetPlace(i, 0));
        // Kept so that the timed loop doesn't have to look the transforms up.
        transforms.push_back(&renderer.GetTransform());
    }
    int frame = 0;
    for (auto _ : state) {
        ++frame;
        for (int i = 0; i < Count; i += 2) {
            transforms[std::size_t(i)]->SetLocalPosition(GetPlace(i, frame));
        }
        application.RunFrame();
    }
}
BENCHMARK(MovingSprites)->Unit(benchmark::kMicrosecond);

} // namespace
