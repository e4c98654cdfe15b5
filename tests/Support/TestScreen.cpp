/*
 * Sets up an application that draws offscreen and compares its pictures with stored ones. Each
 * service is built from earlier ones: the window takes the input, and the graphics take the
 * window's device. The components follow once the templates exist, because they go into their
 * registry. A comparison fails if too many pixels differ clearly or if there is no stored picture,
 * and in both cases the new picture is kept in a temporary folder.
 */
#include "Support/TestScreen.h"

#include "Engine/Animation/Components.h"
#include "Engine/Graphics/Components.h"
#include "Engine/Interface/Components.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <fstream>

namespace tests {
namespace {

using namespace engine;

// Drivers round differently, most of all at edges.
constexpr int LargestDifference = 24; // of 255
// A picture of 1280 by 720 has 921600 pixels, so up to 1843 of them may differ.
constexpr double LargestShare = 0.002;

// Hands the content back unchanged so that it can be called in the initializer of sprites: the
// links then exist before the library is made.
const Content& Link(const TemporaryFolder& folder, const std::string& deliveredContent, const Content& content) {
    const std::filesystem::path target = folder.GetPath() + "/content";
    std::filesystem::create_directories(target);
    for (const char* name : {"art", "fonts"}) {
        std::filesystem::create_directory_symlink(std::filesystem::path(deliveredContent) / name, target / name);
    }
    return content;
}

// The largest difference of one channel decides, and alpha is ignored. A colour that is off by 24
// in all three channels still passes, one that is off by 25 in a single channel doesn't.
bool LooksDifferent(Color32 a, Color32 b) {
    return std::max({std::abs(a.r - b.r), std::abs(a.g - b.g), std::abs(a.b - b.b)}) > LargestDifference;
}

double GetDifferingShare(const Image& a, const Image& b) {
    if (a.width != b.width || a.height != b.height) {
        // Counts as wholly different. Returning here also keeps the loop from reading past the
        // smaller picture.
        return 1;
    }
    std::size_t count = 0;
    for (std::size_t i = 0; i < a.pixels.size(); ++i) {
        count += LooksDifferent(a.pixels[i], b.pixels[i]);
    }
    return double(count) / double(a.pixels.size());
}

} // namespace

TestScreen::TestScreen(const std::string& deliveredContent, int width, int height)
    : input(application.AddService(std::make_unique<Input>(application))),
      window(application.AddService(std::make_unique<Window>(
          application, input, WindowSettings{.width = width, .height = height, .isOffscreen = true}))),
      graphics(application.AddService(std::make_unique<Graphics>(application, window.CreateDevice()))),
      sprites(application.AddService(
          std::make_unique<SpriteLibrary>(Link(folder, deliveredContent, application.GetContent())))),
      templates(application.AddService(
          std::make_unique<TemplateLibrary>(application.GetContent(), application.GetScenes()))) {
    AddInterfaceServices(application);
    AddAnimationComponents(templates.GetRegistry());
    AddGraphicsComponents(templates.GetRegistry());
    AddInterfaceComponents(templates.GetRegistry());
}

void ExpectLooksLike(const Image& image, const std::string& referenceFile) {
    const auto name = std::filesystem::path(referenceFile).filename();
    const auto copy = std::filesystem::temp_directory_path() / "vantreel-pictures" / name;
    // Writes the picture only when called, so a comparison that passes leaves no file.
    const auto keep = [&] {
        std::filesystem::create_directories(copy.parent_path());
        std::ofstream(copy, std::ios::binary) << EncodePng(image);
        return copy.string();
    };
    if (!std::filesystem::exists(referenceFile)) {
        ADD_FAILURE() << "There is no picture " << referenceFile << " yet. The new one: " << keep();
        return;
    }
    const double share = GetDifferingShare(image, DecodeImage(ReadFile(referenceFile)));
    if (share > LargestShare) {
        ADD_FAILURE() << share * 100 << " % look different than in " << referenceFile
                      << ". The new picture: " << keep();
    }
}

} // namespace tests
