/*
 * Sets up an application without a window, and lets a test build interface objects below one
 * canvas and touch them. The constructor adds the services, loads a small scene and keeps its
 * canvas. Build, Tap and Drag run frames themselves, so a test can look at the result at once.
 */
#include "ScreenSupport/TestInterface.h"

#include "ScreenSupport/TestScreen.h"

namespace tests {
namespace {

// The camera looks at (640, 360) and reaches 360 up and down, which covers 0 to 720 in height.
constexpr std::string_view Scene = R"(<object name="scene">
    <object name="camera" position="640, 360"><Camera orthographicSize="360"/></object>
    <object name="events"><EventSystem/></object>
    <object name="canvas"><RectTransform/><Canvas camera="/camera"/><CanvasRaycaster/><RootCanvas/></object>
</object>)";

engine::Input& AddServices(TestApplication& test, const std::string& content) {
    if (!content.empty()) {
        test.TakeContent(content);
    }
    AddScreenServices(test.application, {}, false);
    return test.application.GetService<engine::Input>();
}

} // namespace

TestInterface::TestInterface(const std::string& content)
    : input(AddServices(*this, content)),
      templates(application.GetService<engine::TemplateLibrary>()) {
    folder.Write("content/scenes/test.xml", Scene);
    canvas = templates.LoadScene("test").Find("canvas");
}

engine::SceneObject& TestInterface::Build(std::string_view xml) {
    folder.Write("content/templates/built.xml", xml);
    // Each build writes the same file, so the template read before has to be forgotten.
    templates.Forget();
    engine::SceneObject& built = templates.Instantiate("built", *canvas);
    RunFrames();
    return built;
}

void TestInterface::Tap(engine::Vector2 place) {
    input.FeedTouch(1, engine::TouchPhase::Began, place);
    input.FeedTouch(1, engine::TouchPhase::Ended, place);
    RunFrames(2);
}

void TestInterface::Drag(engine::Vector2 from, engine::Vector2 to, int frames, bool leaves) {
    input.FeedTouch(1, engine::TouchPhase::Began, from);
    RunFrames();
    for (int frame = 1; frame <= frames; ++frame) {
        // With 10 frames from 0 to 100 the finger is at 10 after the first and at 100 after the
        // last.
        input.FeedTouch(1, engine::TouchPhase::Moved, from + (to - from) * (float(frame) / float(frames)));
        RunFrames();
    }
    if (leaves) {
        input.FeedTouch(1, engine::TouchPhase::Ended, to);
        RunFrames();
    }
}

} // namespace tests
