/*
 * Plays a small chest template frame by frame and compares the animator's state, the lid's pose
 * and the calls that reached the chest. The fixture writes the template, registers the components
 * and instantiates the object before a test body runs, so a test only plays a state or sets a
 * trigger, lets frames pass and looks. The expected values fit sixty frames a second: 30 frames
 * are half of a one-second animation.
 */
#include "Engine/Animation/Animator.h"
#include "Engine/Components.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

class Chest : public Component {
public:
    // The template calls these two by name, with the argument either written out, as in
    // SetLight(3), or taken from a track's curve.
    METHODS(Component, OnOpened, SetLight)
    void OnOpened() { ++opened; }
    void SetLight(float value) { light = value; }

    int opened = 0;
    float light = 0;
};

class AnimatorTest : public testing::Test {
protected:
    // Runs while the fixture's members are being initialised, so it may only use test and library,
    // which are declared before animator.
    Animator& Load() {
        AddComponents(library.GetRegistry());
        library.GetRegistry().Add<Chest>();
        test.folder.Write("content/templates/chest.xml", R"xml(<object name="chest">
            <Chest/><object name="lid"/>
            <Animator state="Closed">
                <states>
                    <state name="Closed"/>
                    <state name="Rattling">
                        <events>
                            <event time="0" call="OnOpened"/><event time="0.1" call="SetLight(3)"/>
                            <event time="0.2" call="OnOpened"/>
                        </events>
                    </state>
                    <state name="Opening" length="1">
                        <tracks>
                            <track target="lid" property="Rotation" curve="0 0, 1 90"/>
                            <track target="." property="Call" method="SetLight" curve="0 5, 1 6"/>
                        </tracks>
                        <events><event time="1" call="OnOpened"/></events>
                    </state>
                    <state name="Open">
                        <fades><UpdateAnimatorLayer layerName="Rising" targetValue="1" duration="1"/></fades>
                    </state>
                    <state name="Treasure"><fades><UpdateAnimatorLayer layerName="Rising"/></fades></state>
                </states>
                <layers>
                    <layer name="Rising" length="100">
                        <tracks><track target="lid" property="Y" curve="0 10, 0.01 20, 100 20"/></tracks>
                    </layer>
                </layers>
                <transitions>
                    <transition from="Closed" to="Opening" trigger="Tapped"/>
                    <transition from="Opening" to="Treasure" condition="HasLandmark" atEnd="true"/>
                    <transition from="Opening" to="Open" atEnd="true"/>
                </transitions>
            </Animator></object>)xml");
        return library.Instantiate<Animator>("chest", test.application.GetScenes().GetActiveScene());
    }

    tests::TestApplication test;
    TemplateLibrary library{test.application.GetContent(), test.application.GetScenes()};
    Animator& animator = Load();
    Chest& chest = *animator.GetObject().GetComponent<Chest>();
    SceneObject& lid = *animator.GetObject().Find("lid");
};

TEST_F(AnimatorTest, AStateFadesALayerInAnewEachTimeItBegins) {
    for (int time = 0; time < 2; ++time) {
        animator.Play("Open");
        test.RunFrames(30);
        // The layer's curve has long reached 20, but its weight is only half way to 1: 10 + 0.5 *
        // (20 - 10) = 15.
        EXPECT_NEAR(lid.GetTransform().GetLocalPosition().y, 15, 0.5);
        test.RunFrames(60);
        EXPECT_NEAR(lid.GetTransform().GetLocalPosition().y, 20, 0.01);
        animator.Play("Treasure");
        // The fade of Treasure names no target value or duration and takes the layer back at once,
        // before another frame runs. The second round therefore has to fade in from 10 again.
        EXPECT_FLOAT_EQ(lid.GetTransform().GetLocalPosition().y, 10);
    }
}

TEST_F(AnimatorTest, ATriggerStartsAnAnimationThatEndsWithACall) {
    test.RunFrames(5);
    EXPECT_EQ(animator.GetState(), "Closed");
    animator.SetTrigger("Tapped");
    // About half of Opening: the lid has turned half of 90 degrees, the light is half way from 5
    // to 6, and the event at time 1 is still to come.
    test.RunFrames(31);
    EXPECT_EQ(animator.GetState(), "Opening");
    EXPECT_NEAR(lid.GetTransform().GetLocalDegrees().z, 45, 2);
    EXPECT_NEAR(chest.light, 5.5f, 0.1f);
    EXPECT_EQ(chest.opened, 0);
    test.RunFrames(40);
    EXPECT_EQ(animator.GetState(), "Open");
    EXPECT_EQ(chest.opened, 1);
    EXPECT_FLOAT_EQ(lid.GetTransform().GetLocalDegrees().z, 90);
}

TEST_F(AnimatorTest, EveryEventOfAStateIsCalled) {
    animator.Play("Rattling");
    test.RunFrames(30);
    EXPECT_EQ(chest.opened, 2);
    EXPECT_EQ(chest.light, 3);
}

TEST_F(AnimatorTest, ABoolChoosesTheNextState) {
    animator.SetBool("HasLandmark", true);
    animator.Play("Opening");
    test.RunFrames(70);
    // At the end of Opening both of its transitions apply; the one to Treasure stands first in the
    // template and wins.
    EXPECT_EQ(animator.GetState(), "Treasure");
}

TEST_F(AnimatorTest, AtSpeedZeroAStateShowsItsFirstMoment) {
    lid.GetTransform().SetLocalDegrees({0, 0, 33});
    animator.SetSpeed(0);
    animator.Play("Opening");
    test.RunFrames(90);
    // Time stands still, yet the state is applied: the curve's first key replaces the 33 degrees.
    EXPECT_EQ(lid.GetTransform().GetLocalDegrees().z, 0);
    animator.SetSpeed(1);
    test.RunFrames(70);
    EXPECT_EQ(animator.GetState(), "Open");
    animator.Play("Nowhere");
    EXPECT_TRUE(test.log.Expect(LogType::Error, "no state 'Nowhere'"));
}

TEST_F(AnimatorTest, BeginsAfreshWhenItIsEnabledAgain) {
    animator.Play("Opening");
    animator.SetTrigger("Tapped");
    animator.GetObject().SetActive(false);
    animator.GetObject().SetActive(true);
    test.RunFrames(70);
    // Had the trigger outlived the deactivation, Closed would have led to Opening, and 70 frames
    // would have been enough to finish it and call OnOpened.
    EXPECT_EQ(animator.GetState(), "Closed");
    EXPECT_EQ(chest.opened, 0);
}

} // namespace
} // namespace engine
