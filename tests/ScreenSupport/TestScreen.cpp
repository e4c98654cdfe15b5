/*
 * Draws scenes offscreen and compares them with kept pictures. AddScreenServices fills an
 * application with what an interface needs, either with a window and graphics or with the mere
 * measures of a screen. TestScreen builds on it: a scene is loaded, some frames run, and a
 * screenshot is taken. ExpectPicture then compares the mean colours of small squares instead of
 * single pixels, so that slight differences don't count.
 */
#include "ScreenSupport/TestScreen.h"

#include "Engine/Graphics/Graphics.h"
#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Interface/InterfaceServices.h"
#include "Engine/Scene/SettingsLibrary.h"
#include "Views/Components.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <fstream>

namespace tests {
namespace {

using engine::Image;

// The content has to be there before the services that read their lists from it.
engine::Input& AddScreen(TestApplication& test, const std::string& content, const engine::WindowSettings& settings) {
    test.TakeContent(content);
    AddScreenServices(test.application, settings);
    return test.application.GetService<engine::Input>();
}

// The mean colours of squares, row by row: what is left of a picture when one squints.
std::vector<engine::Color> Squint(const Image& picture) {
    constexpr int Side = 4;
    std::vector<engine::Color> squares;
    // Only whole squares are taken: of a picture 10 pixels wide, the last two columns are left
    // out.
    for (int y = 0; y + Side <= picture.height; y += Side) {
        for (int x = 0; x + Side <= picture.width; x += Side) {
            engine::Color sum{0, 0, 0, 1};
            for (int i = 0; i < Side * Side; ++i) {
                const engine::Color pixel = picture.At(x + i % Side, y + i / Side);
                sum = {sum.r + pixel.r, sum.g + pixel.g, sum.b + pixel.b, 1};
            }
            constexpr float Share = 1.0f / (Side * Side);
            squares.push_back({sum.r * Share, sum.g * Share, sum.b * Share, 1});
        }
    }
    return squares;
}

// The share of squares that look different.
double CompareSquares(const Image& a, const Image& b) {
    // One pixel of 16 that changes by 1 moves the mean by 0.0625 and is not seen; two such pixels
    // move it by 0.125 and are.
    constexpr float Visible = 0.08f;
    const auto first = Squint(a), second = Squint(b);
    int different = 0;
    // Both pictures need the same size, as the count of the first is used for both; ExpectPicture
    // sees to that.
    for (std::size_t i = 0; i < first.size(); ++i) {
        const float difference = std::max({std::abs(first[i].r - second[i].r), std::abs(first[i].g - second[i].g),
                                           std::abs(first[i].b - second[i].b)});
        different += difference > Visible ? 1 : 0;
    }
    // A picture smaller than one square has none, and then the share is 0 rather than a division
    // by zero.
    return double(different) / double(std::max<std::size_t>(1, first.size()));
}

void WriteBytes(const std::filesystem::path& path, const std::string& bytes) {
    std::filesystem::create_directories(path.parent_path());
    std::ofstream(path, std::ios::binary) << bytes;
}

} // namespace

void AddScreenServices(engine::Application& application, engine::WindowSettings settings, bool draws) {
    // The order matters: the window takes the input, and the graphics take the device that the
    // window creates.
    auto& input = application.AddService(std::make_unique<engine::Input>(application));
    if (draws) {
        settings.isOffscreen = true;
        auto& window = application.AddService(std::make_unique<engine::Window>(application, input, settings));
        application.AddService(std::make_unique<engine::Graphics>(application, window.CreateDevice()));
    } else {
        engine::DeviceFacts& facts = application.GetDevice().ChangeFacts();
        // No window tells the size here, so it comes from the settings. A width of 1280 with 40
        // left and right gives a safe area 1200 wide.
        facts.screenWidth = settings.width;
        facts.screenHeight = settings.height;
        facts.safeArea = {settings.left, settings.bottom, float(settings.width) - settings.left - settings.right,
                          float(settings.height) - settings.bottom - settings.top};
    }
    application.AddService(std::make_unique<engine::SpriteLibrary>(application.GetContent()));
    application.AddService(
        std::make_unique<engine::SettingsLibrary>(application.GetContent(), application.GetScenes()));
    engine::AddInterfaceServices(application);
    auto& templates = application.AddService(
        std::make_unique<engine::TemplateLibrary>(application.GetContent(), application.GetScenes()));
    vtl::AddAllComponents(templates.GetRegistry());
}

// input is declared before templates, so AddScreen has added the template library by the time it
// is looked up.
TestScreen::TestScreen(const std::string& content, const engine::WindowSettings& settings)
    : input(AddScreen(*this, content, settings)),
      templates(application.GetService<engine::TemplateLibrary>()) {}

engine::SceneObject& TestScreen::Show(std::string_view scene) {
    engine::SceneObject& shown = templates.LoadScene(scene);
    RunFrames(3);
    return shown;
}

engine::SceneObject& TestScreen::ShowText(std::string_view xml) {
    folder.Write("content/scenes/test.xml", xml);
    return Show("test");
}

Image TestScreen::TakePicture() {
    // One more frame, so that the picture shows what changed since the last one.
    RunFrames();
    return application.GetService<engine::Graphics>().TakeScreenshot();
}

void ExpectPicture(const Image& picture, const std::string& path) {
    const char* keeps = std::getenv("VTL_KEEP_PICTURES");
    if (keeps && std::string_view(keeps) == "1") {
        WriteBytes(path, EncodePng(picture));
        return;
    }
    ASSERT_TRUE(std::filesystem::exists(path)) << path << " is missing: VTL_KEEP_PICTURES=1 makes it.";
    const Image wanted = engine::DecodeImage(engine::ReadFile(path));
    // At 1280 x 720 there are 57600 squares, and 172 of them may differ; the 173rd fails the test.
    constexpr double Tolerance = 0.003;
    const bool hasSameSize = wanted.width == picture.width && wanted.height == picture.height;
    // Another size counts as wholly different, which also keeps CompareSquares from lists of
    // unequal length.
    const double difference = hasSameSize ? CompareSquares(picture, wanted) : 1;
    if (difference > Tolerance) {
        const auto actual = std::filesystem::absolute("build/pictures") / std::filesystem::path(path).filename();
        WriteBytes(actual, EncodePng(picture));
        ADD_FAILURE() << "The picture looks different in " << difference * 100 << " % of its places.\nwanted: " << path
                      << "\nactual: " << actual.string()
                      << "\nIf it is meant to: VTL_KEEP_PICTURES=1 keeps the new one.";
    }
}

} // namespace tests
