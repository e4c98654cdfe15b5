/*
 * Sets made-up device facts on a running interface and checks the scales, sizes and margins that
 * come out. The layout components follow the facts of the device, so the tests change those, run
 * frames and then read the result. Sizes on the canvas are screen pixels divided by its scale
 * factor, which is why the notch test sets that factor itself.
 */
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/LayoutGroup.h"
#include "ScreenSupport/Kit.h"
#include "Views/UI/Layout/SafeAreaListeners.h"
#include "Views/UI/Layout/TouchSizes.h"
#include "Views/UI/Layout/VTLCanvasScaler.h"

namespace vtl {
namespace {

class ScreenFitTest : public tests::Kit {
protected:
    // A reference into the app's device, so a test writes a fact here and the components find it
    // in the next frames.
    engine::DeviceFacts& facts = app.device.ChangeFacts();
};

TEST_F(ScreenFitTest, ALargeScreenShowsMoreInsteadOfLargerThings) {
    auto& scaler = app.canvas->AddComponent<VTLCanvasScaler>();
    const struct {
        int width, height;
        // The first, second and fifth rows share one screen and differ in density: 450 gives 1.5,
        // 400 hardly less, and 10 ends at 0.25. A density of 0 still gives a usable scale.
        float dotsPerInch, scale;
    } screens[] = {{2400, 1080, 450, 1.5f}, {2400, 1080, 400, 1.4996f}, {2560, 1600, 240, 2.001f},
                   {1280, 720, 0, 0.8798f}, {2400, 1080, 10, 0.25f},    {780, 1050, 72, 0.75f}};
    for (const auto& [width, height, dotsPerInch, scale] : screens) {
        facts.screenWidth = width;
        facts.safeArea = {0, 0, float(width), float(height)};
        facts.screenHeight = height;
        facts.dotsPerInch = dotsPerInch;
        app.RunFrames();
        EXPECT_NEAR(app.Find<engine::Canvas>("canvas").GetScaleFactor(), scale, 0.0005) << dotsPerInch;
    }
    // Switching the scaler off gives the canvas its plain scale of 1 back.
    scaler.SetEnabled(false);
    EXPECT_EQ(app.Find<engine::Canvas>("canvas").GetScaleFactor(), 1);
}

TEST_F(ScreenFitTest, ElementsKeepOutOfANotchThatTurnsUpLater) {
    app.Build(R"(<object name="all"><RectTransform anchors="stretch"/>
        <object name="rect"><RectTransform anchors="stretch"/><SafeAreaRect margin="0, 0, 30, 30"/></object>
        <object name="out"><RectTransform anchors="stretch"/><SafeAreaOffset addSafeAreaToPadding="false"/></object>
        <object name="row"><RectTransform/><HorizontalLayoutGroup/><SafeAreaSpacing padding="5" top="false"/></object>
    </object>)");
    // At scale 2 the 1280 by 720 screen is a canvas of 640 by 360, and this area leaves 22 free on
    // the left, 0 on the right, 100 at the top and 10 at the bottom.
    facts.safeArea = {45, 20, 1235, 500};
    app.Find<engine::Canvas>("canvas").SetScaleFactor(2);
    app.RunFrames();
    auto& rect = app.Find<SafeAreaRect>("rect");
    // The element's own margins count towards the safe area: 100 - 30 leaves 70 at the top, and 10
    // - 30 leaves 0, not a negative margin.
    EXPECT_EQ(rect.GetAdjustedSafeAreaMargins(), RectOffsetFloat(22, 0, 70, 0));
    // The offset goes the other way and reaches out over the unsafe edges: 640 + 22 by 360 + 100 +
    // 10.
    EXPECT_EQ(app.Find<engine::RectTransform>("out").GetSize(), (engine::Vector2{662, 470}));
    // The padding of 5 is added to each unsafe edge, 22 + 5 and 10 + 5, but the top stays at 5
    // because it is switched off.
    EXPECT_EQ(app.Find<engine::LayoutGroup>("row").GetPadding(), (engine::RectOffset{27, 5, 5, 15}));
    rect.Toggle(false);
    EXPECT_EQ(rect.GetRectTransform().GetSize(), (engine::Vector2{640, 360}));

    app.application.GetScenes().CreateObject("lost").AddComponent<SafeAreaRect>();
    EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "do not have a RootCanvas component"));
}

TEST_F(ScreenFitTest, TouchAreasAndDragsAreMeasuredInFingers) {
    facts.dotsPerInch = 480;
    auto& target = Build<DPTarget>(R"(<object name="sign"><RectTransform size="60, 200"/>
        <object name="area"><RectTransform/><DPTarget/></object></object>)");
    // The narrow side grows from 60 to 80, while the side of 200 is large enough and stays.
    EXPECT_EQ(target.GetRectTransform().GetSize(), (engine::Vector2{80, 200}));
    EXPECT_EQ(app.canvas->AddComponent<DynamicDragThresholdEventSystem>().GetDragThreshold(), 24);
}

} // namespace
} // namespace vtl
