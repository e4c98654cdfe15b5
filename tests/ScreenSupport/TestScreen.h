#pragma once

#include "Engine/Graphics/Image.h"
#include "Engine/Graphics/Window.h"
#include "Engine/Input/Input.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Support/TestApplication.h"

#include <string>
#include <string_view>

namespace tests {

// Input, fonts, sprites and templates for an application that has none yet; with a window nobody sees if it draws.
void AddScreenServices(engine::Application& application, engine::WindowSettings settings, bool draws = true);

// An application that really draws, with the game's own pictures, fonts and templates.
class TestScreen : public TestApplication {
public:
    // The folder is that of the built content: VTL_CONTENT.
    TestScreen(const std::string& content, const engine::WindowSettings& settings);

    // Opens a scene of the content, or the text of one, and shows some frames of it.
    engine::SceneObject& Show(std::string_view scene);
    engine::SceneObject& ShowText(std::string_view xml);
    engine::Image TakePicture();

    engine::Input& input;
    engine::TemplateLibrary& templates;
};

// Compares with a picture that somebody looked at and found good; a few pixels may differ, as they do between graphics
// drivers. With VTL_KEEP_PICTURES=1 in the environment the new one takes its place.
void ExpectPicture(const engine::Image& picture, const std::string& path);

} // namespace tests
