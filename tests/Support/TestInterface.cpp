/*
 * Gives a test an application with a working interface, which it fills from XML and operates by
 * touch. The constructor adds the input, then the other services and the components, and finally
 * writes and loads a small scene. Build puts its objects under that scene's canvas. Build, Tap and
 * Drag run frames themselves, so the interface has had time to react when they return.
 */
#include "Support/TestInterface.h"

#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Interface/InterfaceServices.h"
#include "Views/Components.h"

namespace tests {
namespace {

// The numbers fit the screen set in AddServices: 640, 360 is the middle of 1280 by 720, and 360 is
// half its height.
constexpr std::string_view Scene = R"(<object name="scene">
    <object name="camera" position="640, 360"><Camera orthographicSize="360"/></object>
    <object name="events"><EventSystem/></object>
    <object name="canvas"><RectTransform/><Canvas camera="/camera"/><CanvasRaycaster/><RootCanvas/></object>
</object>)";

// Called from the initializer of templates, so the content is in place before the sprite and
// template libraries are made.
engine::TemplateLibrary& AddServices(TestApplication& test, const std::string& content) {
    if (!content.empty()) {
        test.TakeContent(content);
    }
    engine::Application& application = test.application;
    engine::DeviceFacts& facts = application.GetDevice().ChangeFacts();
    facts.screenWidth = 1280;
    facts.screenHeight = 720;
    facts.safeArea = {0, 0, 1280, 720};
    application.AddService(std::make_unique<engine::SpriteLibrary>(application.GetContent()));
    engine::AddInterfaceServices(application);
    return application.AddService(
        std::make_unique<engine::TemplateLibrary>(application.GetContent(), application.GetScenes()));
}

} // namespace

TestInterface::TestInterface(const std::string& content)
    : input(application.AddService(std::make_unique<engine::Input>(application))),
      templates(AddServices(*this, content)) {
    vtl::AddAllComponents(templates.GetRegistry());
    folder.Write("content/scenes/test.xml", Scene);
    canvas = templates.LoadScene("test").Find("canvas");
}

engine::SceneObject& TestInterface::Build(std::string_view xml) {
    folder.Write("content/templates/built.xml", xml);
    // Each build reuses one template name, so the library has to drop the previous XML before the
    // new one is instantiated.
    templates.Forget();
    engine::SceneObject& built = templates.Instantiate("built", *canvas);
    RunFrames();
    return built;
}

void TestInterface::Tap(engine::Vector2 place) {
    input.FeedTouch(1, engine::TouchPhase::Began, place);
    // No frame runs between the two phases, so the touch begins and ends within the same frame.
    input.FeedTouch(1, engine::TouchPhase::Ended, place);
    RunFrames(2);
}

void TestInterface::Drag(engine::Vector2 from, engine::Vector2 to, int frames, bool leaves) {
    input.FeedTouch(1, engine::TouchPhase::Began, from);
    RunFrames();
    for (int frame = 1; frame <= frames; ++frame) {
        // With 4 frames the touch moves to 1/4, 2/4, 3/4 and 4/4 of the way.
        input.FeedTouch(1, engine::TouchPhase::Moved, from + (to - from) * (float(frame) / float(frames)));
        RunFrames();
    }
    // Otherwise the finger stays down at the end, and touch 1 is still going on.
    if (leaves) {
        input.FeedTouch(1, engine::TouchPhase::Ended, to);
        RunFrames();
    }
}

} // namespace tests
