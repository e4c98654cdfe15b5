/*
 * Measures what a frame of the interface costs when nothing changes, when ten texts change and
 * when a long list scrolls. Screen sets up a full application with a null graphics device, a
 * camera and a canvas, and the helpers fill that canvas with boxes and texts. Two yardsticks stand
 * beside these: an empty frame, and a loop that writes as many quads by hand. Most benchmarks here
 * run one frame before their loop, so that the first building of the interface is not timed.
 */
#include "Engine/Graphics/Graphics.h"
#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Input/Input.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/InterfaceServices.h"
#include "Engine/Interface/ScrollRect.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

#include <cmath>
#include <filesystem>
#include <vector>

// An interface of 2,000 elements in which nothing changed may cost next to nothing, one in which ten texts change a
// small part of writing all of it, and a list of 10,000 rows has to scroll without creating anything.
namespace {

using namespace engine;

constexpr int RowCount = 10'000;
constexpr float RowHeight = 40;

// The whole application, only that nobody sees what it draws.
class Screen {
public:
    // Runs after the member initializers, so the application already exists. The canvas pointer
    // set here belongs to the scene and is valid as long as this Screen.
    Screen() {
        application.GetDevice().ChangeFacts().screenWidth = 1280;
        application.GetDevice().ChangeFacts().screenHeight = 720;
        application.AddService(std::make_unique<Input>(application));
        application.AddService(std::make_unique<Graphics>(application, std::make_unique<NullGraphicsDevice>()));
        application.AddService(std::make_unique<SpriteLibrary>(application.GetContent()));
        AddInterfaceServices(application);
        SceneObject& scene = application.GetScenes().CreateScene("scene");
        auto& camera = scene.AddChild("camera").AddComponent<Camera>();
        SceneObject& object = scene.AddChild("canvas");
        object.AddComponent<RectTransform>();
        canvas = &object.AddComponent<Canvas>();
        canvas->SetCamera(&camera);
    }

    // Has to stay above the application, whose initializer reads it.
    std::string folder = (std::filesystem::temp_directory_path() / "vantreel-benchmark").string();
    Application application{{.clock = std::make_unique<SystemClock>(),
                             .files = std::make_unique<DiskFiles>(folder, folder + "/cache"),
                             .device = std::make_unique<DesktopDevice>(),
                             .contentFolder = VTL_CONTENT}};
    Canvas* canvas = nullptr;
};

// Anchors and pivot sit at the parent's top left corner, so a place of {50, -18} means 50 to the
// right and 18 down.
RectTransform& AddElement(SceneObject& parent, Vector2 place, Vector2 size) {
    auto& rect = parent.AddChild("element").AddComponent<RectTransform>();
    rect.SetAnchors({{0, 1}, {0, 1}});
    rect.SetPivot({0, 1});
    rect.SetSizeDelta(size);
    rect.SetAnchoredPosition(place);
    return rect;
}

// Returns the text and not the box. The text is a child of the box, so whoever wants to move both
// has to move the text's parent, as RowList does.
UIText& AddLabelledBox(SceneObject& parent, Vector2 place, Vector2 size) {
    auto& box = AddElement(parent, place, size).GetObject();
    box.AddComponent<UIImage>();
    return AddElement(box, {}, size).GetObject().AddComponent<UIText>();
}

Vector2 GetPlaceOfBox(int index) {
    // 25 boxes in a row: index 26 lands at {50, -18}. A thousand make 40 rows and so cover 1250 by
    // 720, which fits the screen of 1280 by 720.
    return {float(index % 25) * 50, -float(index / 25) * 18};
}

void AddThousandBoxes(Screen& screen) {
    for (int i = 0; i < 1000; ++i) {
        // Box and text are an element each, which makes 2,000 of them.
        AddLabelledBox(screen.canvas->GetObject(), GetPlaceOfBox(i), {48, 16}).SetText(std::to_string(i));
    }
}

void EmptyFrame(benchmark::State& state) {
    Screen screen;
    for (auto _ : state) {
        screen.application.RunFrame();
    }
}
BENCHMARK(EmptyFrame)->Unit(benchmark::kMicrosecond);

void InterfaceWithoutChanges(benchmark::State& state) {
    Screen screen;
    AddThousandBoxes(screen);
    // Everything is new in this frame. Without it the first timed frame would pay for that.
    screen.application.RunFrame();
    for (auto _ : state) {
        screen.application.RunFrame();
    }
    // Read once after the loop, so it tells of the last frame.
    state.counters["draw calls"] = screen.canvas->GetBatchCount();
}
BENCHMARK(InterfaceWithoutChanges)->Unit(benchmark::kMicrosecond);

// As countdowns do.
void TenTextsOfThousandChange(benchmark::State& state) {
    Screen screen;
    std::vector<UIText*> texts;
    for (int i = 0; i < 1000; ++i) {
        auto& place = AddElement(screen.canvas->GetObject(), GetPlaceOfBox(i), {48, 16});
        texts.push_back(&place.GetObject().AddComponent<UIText>());
        texts.back()->SetText(std::to_string(i));
    }
    int frame = 0;
    for (auto _ : state) {
        ++frame;
        // Steps of 100 pick ten texts. In frame 1 text 100 becomes "101", in frame 2 "102", so
        // each of the ten really differs from what it showed before.
        for (int i = 0; i < 1000; i += 100) {
            texts[std::size_t(i)]->SetText(std::to_string((i + frame) % 1000));
        }
        screen.application.RunFrame();
    }
}
BENCHMARK(TenTextsOfThousandChange)->Unit(benchmark::kMicrosecond);

// What it would cost to write the same triangles every frame.
void InterfaceByHand(benchmark::State& state) {
    // The numbers 0 to 999 have 10 + 2 * 90 + 3 * 900 = 2890 digits, with a quad for each, as in
    // AddThousandBoxes.
    constexpr std::size_t QuadCount = 1000 + 2890; // boxes and digits
    std::vector<Vertex> vertices(QuadCount * 4);
    std::vector<std::uint32_t> indices(QuadCount * 6);
    for (auto _ : state) {
        Vertex* vertex = vertices.data();
        std::uint32_t* index = indices.data();
        for (std::size_t i = 0; i < QuadCount; ++i) {
            const float x = float(i % 50) * 20, y = float(i / 50) * 10;
            *vertex++ = {{x, y}, {}, {0, 0}};
            *vertex++ = {{x, y + 8}, {}, {0, 1}};
            *vertex++ = {{x + 18, y + 8}, {}, {1, 1}};
            *vertex++ = {{x + 18, y}, {}, {1, 0}};
            // Two triangles that share the diagonal from corner 0 to corner 2. Quad 1 gets 4, 5,
            // 6, 6, 7, 4.
            for (const std::uint32_t corner : {0, 1, 2, 2, 3, 0}) {
                *index++ = std::uint32_t(i * 4) + corner;
            }
        }
        // Together with ClobberMemory this makes the compiler treat the arrays as read, so the
        // writes can't be dropped.
        benchmark::DoNotOptimize(vertices.data());
        benchmark::DoNotOptimize(indices.data());
        benchmark::ClobberMemory();
    }
}
BENCHMARK(InterfaceByHand)->Unit(benchmark::kMicrosecond);

// Shows its rows in the few views that fit the viewport.
class RowList : public ScrollRect {
public:
    // Needs the content to be set before, and is meant to be called once, as it adds views each
    // time.
    void Fill() {
        GetContent().SetSizeDelta({0, RowCount * RowHeight});
        // One more than fit, because a row may be cut off at both the top and the bottom: a
        // viewport 700 high gives 18 + 1 = 19 views.
        const int visible = int(std::ceil(GetViewport().GetSize().y / RowHeight)) + 1;
        for (int i = 0; i < visible; ++i) {
            _rows.push_back(&AddLabelledBox(GetContent().GetObject(), {}, {600, RowHeight - 2}));
            // No row has the number -1, so the first ShowRows fills every view.
            _numbers.push_back(-1);
        }
        ShowRows();
    }

    // Before Fill there are no views; the loop in ShowRows then has nothing to run over and never
    // divides by their count of zero.
    void SetContentPosition(Vector2 position) override {
        ScrollRect::SetContentPosition(position);
        ShowRows();
    }

private:
    void ShowRows() {
        // Content pulled below its start has a negative position, which must not lead to a
        // negative row.
        const int first = std::max(0, int(GetContent().GetAnchoredPosition().y / RowHeight));
        const int count = int(_rows.size());
        for (int row = first; row < std::min(first + count, RowCount); ++row) {
            // Neighbouring rows fall on different views, and a row keeps its view while it is
            // visible. With 19 views, scrolling from row 0 to row 1 only gives view 0 the new row
            // 19.
            const auto view = std::size_t(row % count);
            // Stores the new number and compares the old one in one go; a view that already shows
            // the row is left untouched, which keeps its text from being written again.
            if (std::exchange(_numbers[view], row) != row) {
                _rows[view]->SetText(fmt::format("Player {}", row));
                _rows[view]->GetRectTransform().GetParent()->SetAnchoredPosition({0, -float(row) * RowHeight});
            }
        }
    }

    std::vector<UIText*> _rows;
    std::vector<int> _numbers;
};

void ListOfTenThousandRows(benchmark::State& state) {
    Screen screen;
    auto& window = AddElement(screen.canvas->GetObject(), {}, {600, 700});
    auto& content = AddElement(window.GetObject(), {}, {600, 100});
    auto& list = window.GetObject().AddComponent<RowList>();
    list.SetContent(content);
    list.Fill();
    screen.application.RunFrame();
    // Counted after the first frame, so that objects made during it are not blamed on scrolling.
    const std::size_t objects = screen.application.GetScenes().GetObjectCount();
    float place = 0;
    for (auto _ : state) {
        // 25 a frame against rows of 40 brings five new rows in eight frames. The place wraps at
        // 9,980 * 40 = 399,200, before the end of the list, and the jump back to the top refills
        // the views.
        place = std::fmod(place + 25, (RowCount - 20) * RowHeight);
        list.SetContentPosition({0, place});
        screen.application.RunFrame();
    }
    if (screen.application.GetScenes().GetObjectCount() != objects) {
        state.SkipWithError("Scrolling created objects.");
    }
}
BENCHMARK(ListOfTenThousandRows)->Unit(benchmark::kMicrosecond);

} // namespace
