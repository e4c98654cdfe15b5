/*
 * Compares the start screen with a stored picture for several window shapes, then taps its way
 * into the town and back to the menu. A second test brings up the failure screen and checks that
 * its notice is really drawn.
 */
#include "Engine/Base/Text.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/UIText.h"
#include "Support/TestScreen.h"
#include "Views/Screens/Start/FailureScreen.h"

#include <gtest/gtest.h>

#include <algorithm>

using engine::SceneObject;
using engine::TouchPhase;

namespace vtl {
namespace {

struct Device {
    // Names the picture as well as the test: "small-phone" is compared with start-small-phone.png,
    // but runs as "smallphone", since gtest allows no dashes in test names.
    const char* name;
    engine::WindowSettings window;
};

// gtest finds this by its name and uses it to print the parameter in messages.
void PrintTo(const Device& device, std::ostream* output) {
    *output << device.name;
}

class StartScreenTest : public testing::TestWithParam<Device> {};

// At half the size of the devices, to keep the pictures small.
INSTANTIATE_TEST_SUITE_P(
    Devices, StartScreenTest,
    testing::Values(Device{"small-phone", {.width = 568, .height = 320, .isOffscreen = true}},
                    Device{"tall-phone", {.width = 800, .height = 360, .isOffscreen = true, .left = 33, .bottom = 10}},
                    Device{"tablet", {.width = 512, .height = 384, .isOffscreen = true}}),
    [](const auto& info) { return engine::ReplaceAll(info.param.name, "-", ""); });

TEST_P(StartScreenTest, ShowsTheGameAndLeadsIntoTheTown) {
    tests::TestScreen screen(VTL_CONTENT, GetParam().window);
    SceneObject& scene = screen.Show("start");
    const std::string pictures = VTL_TEST_DATA "/pictures/start-";
    tests::ExpectPicture(screen.TakePicture(), pictures + GetParam().name + ".png");

    // Touches the centre of the named button as the camera sees it, then runs 8 frames of 0.2 s,
    // which gives the screen 1.6 s to change before the caller looks.
    const auto tap = [&](std::string_view name) {
        const auto& button = *scene.Find(name)->GetComponent<engine::RectTransform>();
        const auto place = button.GetCanvas()->GetCamera()->WorldToScreen(button.GetWorldRect().GetCenter());
        screen.input.FeedTouch(1, TouchPhase::Began, place.GetXY());
        screen.input.FeedTouch(1, TouchPhase::Ended, place.GetXY());
        for (int i = 0; i < 8; ++i) { // long frames, since each one is drawn
            screen.clock.Advance(0.2);
            screen.application.RunFrame();
        }
    };
    tap("playButton");
    EXPECT_FALSE(scene.Find("menu")->IsActive());
    EXPECT_TRUE(scene.Find("town")->IsActive());
    tap("backButton");
    EXPECT_TRUE(scene.Find("menu")->IsActive());
}

TEST(FailureScreenTest, SpeaksEvenIfAllScenesAreDamaged) {
    tests::TestScreen screen(VTL_CONTENT, {.width = 400, .height = 180});
    ShowFailureScreen();
    const auto* notice = screen.application.GetScenes().FindComponent<engine::UIText>();
    EXPECT_TRUE(notice->GetText().starts_with("Vantreel 6 couldn't start."));
    // A text component may exist without being visible, so white pixels are looked for too.
    const engine::Image picture = screen.TakePicture();
    EXPECT_TRUE(std::ranges::count(picture.pixels, engine::Color32(255, 255, 255)) > 0);
}

} // namespace
} // namespace vtl
