#pragma once

#include "Engine/Input/Input.h"
#include "Engine/Interface/RectTransform.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Support/TestApplication.h"

#include <string_view>

namespace tests {

// An application with an interface that nobody sees: everything is laid out and can be touched. One unit is one pixel
// of a screen of 1280 x 720.
class TestInterface : public TestApplication {
public:
    TestInterface() : TestInterface(std::string()) {}
    // With the game's own pictures, texts, styles and templates: VTL_CONTENT.
    explicit TestInterface(const std::string& content);

    // Builds an object below the canvas from the text of a template, and lays it out.
    engine::SceneObject& Build(std::string_view xml);
    template <class T>
    T& Find(std::string_view path) {
        return *canvas->Find(path)->template GetComponent<T>();
    }
    // Its rectangle on the screen.
    engine::Rect GetRect(std::string_view path) { return Find<engine::RectTransform>(path).GetWorldRect(); }

    void Tap(engine::Vector2 place);
    void Tap(std::string_view path) { Tap(GetRect(path).GetCenter()); }
    // A finger that moves evenly for so many frames. It stays down unless it is told to leave.
    void Drag(engine::Vector2 from, engine::Vector2 to, int frames = 10, bool leaves = true);

    engine::Input& input;
    engine::TemplateLibrary& templates;
    engine::Ref<engine::SceneObject> canvas;
};

} // namespace tests
