/*
 * Draws the four kinds of treasure chest in one row, sets one of them going through its animator
 * and compares the result with a stored picture. The chests come from templates placed 260 units
 * apart under a tilted perspective camera.
 */
#include "Engine/Animation/Animator.h"
#include "ScreenSupport/TestScreen.h"

#include <gtest/gtest.h>

#include <vector>

namespace {

// All four, one of them open, so that one sees at once if light, colours or what hides what are wrong.
TEST(TreasureChestPictureTest, EachKindHasItsOwnLook) {
    tests::TestScreen screen(VTL_CONTENT, {.width = 800, .height = 260});
    engine::SceneObject& scene = screen.ShowText(R"(
        <object name="scene">
            <object name="chestCamera" position="0, 174, -649" degrees="15, 0, 0">
                <Camera isOrthographic="false" fieldOfView="30" near="100" far="3000" background="#35558f"/>
            </object>
            <object name="wooden" position="-390, 0, 0"><use template="chests/chest"/></object>
            <object name="silver" position="-130, 0, 0"><use template="chests/silver"/></object>
            <object name="gold" position="130, 0, 0"><use template="chests/gold"/></object>
            <object name="diamond" position="390, 0, 0"><use template="chests/diamond"/></object>
        </object>)");
    std::vector<engine::Animator*> chests;
    scene.CollectComponents(chests);
    ASSERT_EQ(chests.size(), 4u);
    // Index 2 is the third chest of the scene, the gold one, as long as the animators are
    // collected in scene order. The trigger only starts the movement, so time has to run before
    // the picture.
    chests[2]->SetTrigger("Tapped");
    screen.RunSeconds(1.5);
    tests::ExpectPicture(screen.TakePicture(), VTL_TEST_DATA "/pictures/treasure-chests.png");
}

} // namespace
