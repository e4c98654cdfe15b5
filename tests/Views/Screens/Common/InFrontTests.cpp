/*
 * Checks on a shown island which of several things lying over each other can be touched, seen and
 * reached by keys. The tests bring screens, bars and tooltips up by script and then ask the sight
 * helper, the list of opened popups or the camera what got through.
 */
#include "App/Script/Sight.h"
#include "Engine/Input/Input.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Popups/PopupManager.h"
#include "ScreenSupport/ShownIsland.h"

#include <gtest/gtest.h>

#include <algorithm>

// What lies in front has the touches, the keys and the player's eyes; what lies behind it has none of them.
namespace {

using namespace vtl;

class InFrontTest : public testing::Test, public tests::ShownIsland {
protected:
    // At once; a script would wait until it can be.
    static bool CanBeTapped(const std::string& name) { return Sight::FindReachable({name}).has_value(); }

    std::size_t CountPopups() { return Get<PopupManager>().GetOpenedPopupRequests().size(); }

    // Whether the island moves or grows while the key is held.
    bool MovesCamera(engine::Key key) {
        // Holds the key for half a second and compares place and zoom with those from before. The
        // two seconds after the release let the camera come to rest, so that a late glide counts
        // for this key and not for the next one.
        auto& input = engine::Application::Get().GetService<engine::Input>();
        const auto position = GetCamera().GetCameraPosition();
        const float zoom = GetCamera().GetZoom();
        input.FeedKey(key, true);
        Play("wait 0.5s");
        input.FeedKey(key, false);
        Play("wait 2s");
        return !(GetCamera().GetCameraPosition() == position) || GetCamera().GetZoom() != zoom;
    }
};

TEST_F(InFrontTest, ABarThatAScreenHidesComesInFrontOfItForWhatFliesThere) {
    Play("tap iapShopButton \n expect no level \n give XP 1 \n expect uncovered levelBar \n expect no levelBar");
}

TEST_F(InFrontTest, ATooltipStaysWithWhatItExplains) {
    Play("tap happinessBar \n expect uncovered \"The happier your city\" \n tap settingsButton \n wait 1s");
    EXPECT_TRUE(CanBeTapped("closeButton"));
    const auto isInFront = [](const auto& shown) { return Sight::IsInFront(shown); };
    // The tooltip may still exist here, as long as none of it is in front of the settings. The one
    // of the bakery below must be gone altogether.
    EXPECT_TRUE(std::ranges::none_of(Sight::Find({"The happier your city", true}), isInFront));
    Play("tap closeButton \n expect no closeButton");

    GetMayor().Build("bakery");
    Play("tap bakery \n expect uncovered \"short of staff\" \n tap actions/demolishButton \n wait 1s");
    EXPECT_TRUE(Sight::Find({"short of staff", true}).empty());
    EXPECT_TRUE(CanBeTapped("acceptButton"));
}

TEST_F(InFrontTest, TheBackKeyGoesToNothingThatCannotBeTouched) {
    // Two presses of the back key must not close the settings underneath, so one popup is still
    // counted. Only once the sheet has been declined does the key reach them.
    Play("tap settingsButton \n tap consentButton \n expect declineButton \n back \n back");
    EXPECT_EQ(CountPopups(), 1u) << "The sheet of the phone has the key.";
    Play("tap declineButton \n back \n expect no closeButton");

    Play("tap mapButton \n back");
    EXPECT_EQ(CountPopups(), 0u) << "The clouds lie in front.";
}

// The settings and the shop stop the camera, while the bar for roads leaves it free. The short
// waits let each of them come up before a key is held.
TEST_F(InFrontTest, OnlyBarsLetTheCameraMoveBehindThem) {
    EXPECT_TRUE(MovesCamera(engine::Key::E));
    Play("tap settingsButton \n wait 0.5s");
    EXPECT_FALSE(MovesCamera(engine::Key::D) || MovesCamera(engine::Key::Q));
    Play("tap closeButton \n tap iapShopButton \n wait 0.5s");
    EXPECT_FALSE(MovesCamera(engine::Key::Q));
    Play("tap closeButton \n tap roadsButton \n wait 0.5s");
    EXPECT_TRUE(MovesCamera(engine::Key::Q));
}

} // namespace
