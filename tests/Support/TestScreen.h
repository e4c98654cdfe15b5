#pragma once

#include "Engine/Graphics/Graphics.h"
#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Graphics/Window.h"
#include "Engine/Input/Input.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Support/TestApplication.h"

#include <string>

namespace tests {

// An application that really draws, in a window that needs no display.
class TestScreen : public TestApplication {
public:
    // The folder holds what the game was delivered with: pictures in art/, fonts in fonts/.
    explicit TestScreen(const std::string& deliveredContent, int width = 1280, int height = 720);

    engine::Image TakeScreenshot() { return graphics.TakeScreenshot(); }

    engine::Input& input;
    engine::Window& window;
    engine::Graphics& graphics;
    engine::SpriteLibrary& sprites;
    engine::TemplateLibrary& templates;
};

// Compares with a picture that somebody looked at. Where it differs, or isn't there yet, the test fails and says where
// the new picture lies; copy it over the old one if it is right.
void ExpectLooksLike(const engine::Image& image, const std::string& referenceFile);

} // namespace tests
